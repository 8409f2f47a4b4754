/*
 * Shows single items on a tab and gives tabs their cycle of opening and closing. Init clears and
 * shows a tab once, then returns false until Close has run.
 */
#include "client/VHUI/VHUIGame/VHUICompose/VHUIComposeTab.h"

#include "client/VHUI/VHUIGame/VHUICompose/VHUIComposeDlg.h"

COMPONENT(VHUIComposeShowingItem);

void VHUIComposeShowingItem::Fields(engine::FieldVisitor& f) {
  f(FIELD(_Item));
  f(FIELD(_Press));
}

void VHUIComposeShowingItem::OnCreated() {
  _Press->on_tap = [this] {
    if (_ItemFactor.mIndex && OnTouch) OnTouch();
  };
  _Press->on_long_press = [this] {
    if (_ItemFactor.mIndex && OnLongPress) OnLongPress(_ItemFactor);
  };
}

void VHUIComposeShowingItem::SetItem(const ITEM_FACTOR* item) {
  _ItemFactor = item ? *item : ITEM_FACTOR();
  _Item->Owner().SetActive(item);
  _Item->InitializeOrReset(_ItemFactor);
}

bool VHUIComposeTab::Init(VHUIComposeDlg* owner) {
  _Owner = owner;
  if (_isInit) return false;
  _isInit = true;
  Clear();
  Owner().SetActive(true);
  return true;
}

// The dialog also closes tabs that were never opened, so Clear must work while _Owner is still
// null.
void VHUIComposeTab::Close() {
  _isInit = false;
  Clear();
  Owner().SetActive(false);
}

void VHUIComposeTab::ResetData() {
  Clear();
  _Owner->OnClearBag();
}
