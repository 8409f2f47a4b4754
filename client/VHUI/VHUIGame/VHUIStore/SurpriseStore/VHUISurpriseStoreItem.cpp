/*
 * Fills the cells of the reward list and announces taps on them. A row gives each of its items the
 * reward for that place, and the item keeps a copy to broadcast when tapped. The dialog listens
 * for that message, so an item needs no link to it.
 */
#include "client/VHUI/VHUIGame/VHUIStore/SurpriseStore/VHUISurpriseStoreItem.h"

#include "client/VHCommon/VHMessenger/VHMessenger.h"
#include "client/VHUI/VHUIGame/VHUIInventory/VHItemInfoTexts.h"
#include "client/VHUtils/VHContentUtils/VHItemUtil.h"
#include "client/VHUtils/VHContentUtils/VHUIUtil.h"
#include "engine/base/Format.h"

COMPONENT(VHUISurpriseStoreItem);
COMPONENT(VHUISurpriseStoreCellView);

using engine::Format;
using VHUIDT::EVENT_INFO;

void VHUISurpriseStoreItem::Fields(engine::FieldVisitor& f) {
  f(FIELD(_ItemButton));
  f(FIELD(_ShopTitleLabel));
  f(FIELD(_UiItem));
  f(FIELD(_ItemLvLabel));
  f(FIELD(_ItemCostImage));
  f(FIELD(_ItemCostLabel));
}

void VHUISurpriseStoreItem::OnCreated() {
  _ItemButton->onClick = [this] {
    // The listener takes the reward by non-const reference; this copy keeps it from changing the
    // item's own.
    EVENT_INFO reward = _MyEventInfo;
    VHRefMessenger1<EVENT_INFO>::Broadcast(VHMsgID::UI_SURPRISE_EVENT_ITEM_CLICK, reward);
  };
}

void VHUISurpriseStoreItem::SetData(const EVENT_INFO& reward) {
  _MyEventInfo = reward;
  const VHItemRow item = reward.RewardItemIndex, currency = reward.CurrecnyIndex;
  const bool isShown = reward.IsVaild() && item && currency;
  // Set on each call, so an item hidden for lack of a reward reappears when its row is filled
  // again.
  Owner().SetActive(isShown);
  if (!isShown) return;
  _ShopTitleLabel->Set(VHItemUtil::GetCountedName(item, reward.RewarditemCount));
  _ItemLvLabel->Set(VHItemInfoTexts::Level(item->mLevel));
  _UiItem->InitializeOrReset(
      {.mIndex = reward.RewardItemIndex, .mDuplication = reward.RewarditemCount});
  VHUIUtil::SetImageSprite(_ItemCostImage.Get(), currency->mDataNumber2D);
  _ItemCostLabel->Set(Format("{0:n0}", reward.RewarditemPrice));
}

void VHUISurpriseStoreCellView::SetData(const std::vector<EVENT_INFO>& rewards, int startIndex) {
  // Past the end ElementOr gives a default reward, whose EventIndex of -100 hides the item: with 5
  // rewards and a start of 4, the second item asks for number 5 and disappears.
  for (int i = 0; i < std::ssize(_StoreItem); ++i)
    _StoreItem[i]->SetData(ElementOr(rewards, startIndex + i));
}
