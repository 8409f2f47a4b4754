/*
 * Opens one compose tab at a time over a shared bag and carries touches from the bag to that tab.
 * _CurUIType names the open tab, and the bag's filter, the touches and the closing of the result
 * page all follow it. The tab answers whether it takes a touched item, and that decides between
 * setting the slot's mark and redrawing the slot. OnOpen makes the dialog the bag's owner, without
 * which touches would end in the bag.
 */
#include "client/VHUI/VHUIGame/VHUICompose/VHUIComposeDlg.h"

#include "client/VHDataTable/VHContentDataTable.h"
#include "client/VHDefine/VHStrID.h"
#include "client/VHLocalization/VHStringTable.h"
#include "client/VHUI/VHUIGame/VHUIGame/VHUIGame.h"
#include "client/VHUtils/VHContentUtils/VHRules.h"

COMPONENT(VHUIComposeDlg);

void VHUIComposeDlg::Fields(engine::FieldVisitor& f) {
  VHUIDlgBox::Fields(f);
  f(FIELD(_Bag));
  f(FIELD(_PetCombine));
  f(FIELD(_EquipCombine));
  f(FIELD(_MaterialCombine));
  f(FIELD(_SkillCombine));
  f(FIELD(_JewelCombine));
  f(FIELD(_EventCombine));
  f(FIELD(_PetCombineBtn));
  f(FIELD(_EquipCombineBtn));
  f(FIELD(_MaterialCombineBtn));
  f(FIELD(_SkillCombineBtn));
  f(FIELD(_JewelComposeBtn));
  f(FIELD(_EventComposeBtn));
  f(FIELD(_ItemInfoPopup));
  f(FIELD(_Probability));
  f(FIELD(_GachaResultPage));
  f(FIELD(_JackPotResultPage));
}

// The order must match the enum's numbers and the buttons in OnCreated: 0 is pets, 3 is skills. A
// number outside 0 to 5 gives null, which callers take as no tab.
VHUIComposeTab* VHUIComposeDlg::Tab(int type) const {
  VHUIComposeTab* const tabs[kTabs] = {_PetCombine.Get(),      _EquipCombine.Get(),
                                       _MaterialCombine.Get(), _SkillCombine.Get(),
                                       _JewelCombine.Get(),    _EventCombine.Get()};
  return ElementOr(tabs, type);
}

// Off only if the row exists and is inactive; without a row jewels stay available.
static bool AreJewelsOff() {
  const VH_CONTENT_DATA* jewels = nullptr;
  return VHContentDataTable::TRY_GET_CONTENT_DATA(VH_CONTENT_KEY::USE_COMBINE_JEWEL, jewels) &&
         !jewels->mActive;
}

void VHUIComposeDlg::OnCreated() {
  int type = 0;  // the place of a button is the number of its tab
  for (const auto& button : {_PetCombineBtn, _EquipCombineBtn, _MaterialCombineBtn,
                             _SkillCombineBtn, _JewelComposeBtn, _EventComposeBtn}) {
    _ButtonGroup.RegisterButtonGroup(button.Get());
    // The lambda copies type, because the counter goes on changing and is gone by the time of a
    // click.
    button->SetButton(
        &_ButtonGroup, [this, type = static_cast<TYPE>(type)] { OpenUI(type); }, -1);
    ++type;
  }
  _GachaResultPage->OnCloseAction = [this] {
    if (VHUIComposeTab* tab = CurTab()) tab->OnResultClosed();
  };
}

void VHUIComposeDlg::OnOpen() {
  _Bag->Init(this);
  _GachaResultPage->Initialize();
  _JewelComposeBtn->Owner().SetActive(!AreJewelsOff());
  // The pointer form of any_cast gives null instead of throwing if DlgValue is empty or holds no
  // int. OpenUI then gets None, finds no tab and closes the dialog.
  const int* type = std::any_cast<int>(&DlgValue);
  if (VHUIGame::Instance)
    VHUIGame::Instance->OpenTopMenuBar(*this, VHStringTable::Get(92002_str),
                                       VHUITopMenuBar::E_BAR_TYPE::TYPE0);
  _ButtonGroup.RefreshGroupUI(type ? *type : -1);
  OpenUI(type ? static_cast<TYPE>(*type) : TYPE::None);
}

void VHUIComposeDlg::OnReopen() {  // the bag may have changed below another dialog
  if (VHUIComposeTab* tab = CurTab()) tab->ResetData();
}

void VHUIComposeDlg::OpenUI(TYPE type) {
  // Hiding the button is not enough, since DlgValue can ask for this tab too.
  if (type == TYPE::Jewel_Combine && AreJewelsOff()) return;
  SetOffItemInfoPopup();
  VHUIComposeTab* opened = Tab(static_cast<int>(type));
  // Set before Init and OnClearBag, because the bag is listed by _CurUIType.
  _CurUIType = opened ? type : TYPE::None;
  if (!opened) return Close(0);
  // The event tab is closed even when it is the one being opened, so its Init starts afresh and
  // the bag is listed again. Another tab that is already open is left alone.
  for (int i = 0; i < kTabs; ++i)
    if (Tab(i) != opened || type == TYPE::Event_Combine) Tab(i)->Close();
  if (opened->Init(this)) OnClearBag();
}

void VHUIComposeDlg::OnBagItemClick(int slotIndex, const ITEM_FACTOR& itemFactor) {
  VHUIComposeTab* tab = CurTab();
  if (!tab) return;
  // The cell has flipped its own mark before this call, so a touch during the wait is undone by
  // restoring what the tab has chosen.
  if (tab->IsWaiting()) return SetClickEffect(slotIndex, tab->IsChosen(slotIndex));
  // An item that is refused or given back goes to the else branch, where redrawing its slot also
  // takes the mark off.
  if (tab->SetOnObjectItem(slotIndex, itemFactor))
    SetClickEffect(slotIndex, tab->IsChosen(slotIndex));
  else
    OnRestBagItem(slotIndex, itemFactor);
}

void VHUIComposeDlg::SetOnItemInfoPopup(const ITEM_FACTOR& itemFactor) {
  _ItemInfoPopup->Owner().SetActive(true);
  _ItemInfoPopup->SetInfo(-1, itemFactor, VHEnum::E_ITEM_INFO_FROM::COMPOSE);
}

bool VHUIComposeDlg::OnABB() {
  // While the jackpot's button can't be pressed nothing closes, yet the result is still true, so
  // the pages beneath stay open as well.
  if (_JackPotResultPage->Owner().IsActive()) {
    if (_JackPotResultPage->_CloseBtn->IsInteractable()) _JackPotResultPage->OnCloseBtnClick();
  } else if (_GachaResultPage->Owner().IsActive()) {
    _GachaResultPage->OnCloseBtnClick();
  } else if (_Probability->IsActive()) {
    _Probability->Close();
  } else if (_ItemInfoPopup->IsActive()) {
    SetOffItemInfoPopup();
  } else {
    return VHUIDlgBox::OnABB();
  }
  return true;
}
