/*
 * Ties the store window together: four tabs switch the shop that _Store runs, a tapped item opens
 * the buy popup, and the server's answers to a purchase close that popup and tell the result. The
 * lists themselves are heard by _Store, which calls Fail when there is none to show.
 */
#include "client/VHUI/VHUIGame/VHUIStore/VHUIStoreDlg.h"

#include "client/VHDefine/E_EXTRA_SOUND_TYPE.h"
#include "client/VHDefine/VHStrID.h"
#include "client/VHLocalization/VHStringTable.h"
#include "client/VHSoundManager/VHSoundManager.h"
#include "client/VHUI/VHUIGame/VHUIGame/VHUIGame.h"
#include "client/VHUtils/VHContentUtils/VHRules.h"

COMPONENT(VHUIStoreDlg);

static void Tell(int text) {
  TheRulesScene.ShowCommonMsg(VHStringTable::Get(text));
}

void VHUIStoreDlg::Fields(engine::FieldVisitor& f) {
  VHUIDlgBox::Fields(f);
  f(FIELD(_FundamentalStoreUI));
  f(FIELD(_StoreBuyPopup));
  f(FIELD(_TopMenuTrans));
  f(FIELD(_SilverStoreButton));
  f(FIELD(_GoldStoreButton));
  f(FIELD(_PointStoreButton));
  f(FIELD(_EventStoreButton));
}

void VHUIStoreDlg::OnCreated() {
  VHUIDlgBox::OnCreated();
  // Silver is registered first, to match OnOpen, which refreshes the group with 0 and opens the
  // silver shop. Each click keeps its own copy of the kind's pointer, as the loop variable is gone
  // by then.
  for (const auto& [button, kind] : {std::pair{_SilverStoreButton, &VHShopKind::Silver},
                                     {_GoldStoreButton, &VHShopKind::Gold},
                                     {_PointStoreButton, &VHShopKind::KillPoint},
                                     {_EventStoreButton, &VHShopKind::Event}}) {
    _MenuConvertButtonGroup.RegisterButtonGroup(button.Get());
    button->SetButton(
        &_MenuConvertButtonGroup, [this, shop = kind] { _Store.Open(*shop); }, -1);
  }
}

void VHUIStoreDlg::OnOpen() {
  if (VHUIGame::Instance)
    VHUIGame::Instance->OpenTopMenuBar(*this, VHStringTable::Get(11353_str),
                                       VHUITopMenuBar::E_BAR_TYPE::TYPE0, _TopMenuTrans.Get());
  _MenuConvertButtonGroup.RefreshGroupUI(0);
  _Store.Open(VHShopKind::Silver);
}

void VHUIStoreDlg::OnDisabled() {
  VHUIDlgBox::OnDisabled();
  // May follow the call in OnClose; the second one returns at once, because the store is no longer
  // open.
  _Store.Close();
}

void VHUIStoreDlg::RegisterMsgListeners(VHMsnLRT val) {
  using Dlg = VHUIStoreDlg;
  VHRefMessenger1<VHUIDT::SHOP_ITEM_INFO>::RegisterListener(val, VHMsgID::UI_SHOP_ITEM_CLICK,
                                                            {this, &Dlg::UI_SHOP_ITEM_CLICK});
  VHMessenger<int, int>::RegisterListener(val, VHMsgID::R_SHOP_TO_INVENTORY_OK,
                                          {this, &Dlg::R_SHOP_TO_INVENTORY_OK});
  VHMessenger<int>::RegisterListener(val, VHMsgID::R_BUY_BATTLEPASS_OK,
                                     {this, &Dlg::R_BUY_BATTLEPASS_OK});
}

void VHUIStoreDlg::Fail() {
  Tell(VHStrID::NO_LIST);
  Close(0);
}

// ---- How a purchase went

void VHUIStoreDlg::R_SHOP_TO_INVENTORY_OK(int tResult, int) {
  // An event offer's popup is still up here, since the buy click leaves it open until the answer.
  _StoreBuyPopup->Owner().SetActive(false);
  if (tResult == 0) VHSoundManager::PLAY_EXTRA_SOUND(VHEnum::EXTRA_SOUND_504);
  // Results 1 and 2 get this message besides the general one for a failure below.
  if (IsOneOf(tResult, 1, 2)) Tell(100380_str);
  Tell(tResult == 0 ? 10339_str : 10340_str);
}

void VHUIStoreDlg::R_BUY_BATTLEPASS_OK(int result) {
  _StoreBuyPopup->Owner().SetActive(false);
  if (result == 0) return Tell(10339_str);
  // Other results leave text at 0 and close the popup without a message.
  const int text = result == 1 ? 11041_str : result == 2 ? 98130_str : 0;
  if (text) TheRulesScene.ShowErrorMsg(VHStringTable::Get(text));
}
