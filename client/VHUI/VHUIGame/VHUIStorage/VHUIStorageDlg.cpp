/*
 * Joins storage, bag and item popup into one dialog. A tap on either side opens the popup and
 * hands the item to the storage view, which keeps the one choice for both. The move itself starts
 * in that view; its outcome comes back as a message and ends in EndMove, while separate messages
 * about slots refill the bag or the storage.
 */
#include "client/VHUI/VHUIGame/VHUIStorage/VHUIStorageDlg.h"

#include "client/VHDefine/VHStrID.h"
#include "client/VHLocalization/VHStringTable.h"
#include "client/VHUI/VHUIGame/VHUIGame/VHUIGame.h"
#include "client/VHUtils/VHContentUtils/VHRules.h"

COMPONENT(VHUIStorageDlg);

void VHUIStorageDlg::Fields(engine::FieldVisitor& f) {
  VHUIDlgBox::Fields(f);
  f(FIELD(_Storage));
  f(FIELD(_InventoryBag));
  f(FIELD(_ItemInfoPopup));
}

void VHUIStorageDlg::OnOpen() {
  ItemInfoPopupOff();
  // This also gives the storage view its owner, without which it ignores taps.
  InitializeOrResetStorage();
  InitializeOrResetBag();
  _Storage->ClearChoice();
  if (VHUIGame::Instance)
    VHUIGame::Instance->OpenTopMenuBar(*this, VHStringTable::Get(12600_str),
                                       VHUITopMenuBar::E_BAR_TYPE::TYPE0);
}

// Closes one layer per call: the calculator, then the popup, and only then is the base class
// asked.
bool VHUIStorageDlg::OnABB() {
  if (_Storage->_VHUICalculater->IsActive())
    _Storage->_VHUICalculater->OnCancleBtnClick();
  else if (_ItemInfoPopup->IsActive())
    ItemInfoPopupOff();
  else
    return VHUIDlgBox::OnABB();
  return true;
}

void VHUIStorageDlg::RegisterMsgListeners(VHMsnLRT val) {
  using Dlg = VHUIStorageDlg;
  VHRefMessenger1<int, int, ITEM_FACTOR>::RegisterListener(val, VHMsgID::R_INVENTORY_INFO,
                                                           {this, &Dlg::R_INVENTORY_INFO});
  VHMessenger<int>::RegisterListener(val, VHMsgID::R_STORE_INFO, {this, &Dlg::R_STORE_INFO});
  VHMessenger<int>::RegisterListener(val, VHMsgID::R_STORE_TO_INVENTORY_OK,
                                     {this, &Dlg::R_STORE_TO_INVENTORY_OK});
  VHMessenger<int>::RegisterListener(val, VHMsgID::R_INVENTORY_TO_STORE_OK,
                                     {this, &Dlg::R_INVENTORY_TO_STORE_OK});
}

// ---- Views

void VHUIStorageDlg::InitializeOrResetBag() {
  _InventoryBag->InitializeOrReset(this, VHEnum::E_DLG_ID::INVENTORY_STORAGE);
}

void VHUIStorageDlg::OnStorageItemClick(int slotIndex, ITEM_FACTOR& itemFactor) {
  // The bag's mark has to go by hand. The storage's own marks are renewed by the reload in
  // OnItemClicked.
  _InventoryBag->ItemClickedBorderClear();
  ItemInfoPopupOn(slotIndex, itemFactor, VHEnum::E_ITEM_INFO_FROM::STORAGE);
  _Storage->OnItemClicked(VHSlotRef::Stored(slotIndex, itemFactor));
}

void VHUIStorageDlg::OnBagItemClick(int slotIndex, ITEM_FACTOR& itemFactor, bool) {
  ItemInfoPopupOn(slotIndex, itemFactor, VHEnum::E_ITEM_INFO_FROM::STORAGE_BAG);
  // This takes the mark off the storage as well, since its rows only mark a choice that lies in
  // the storage.
  _Storage->OnItemClicked(VHSlotRef::InBag(slotIndex, itemFactor));
}

void VHUIStorageDlg::ItemInfoPopupOn(int slotIndex, const ITEM_FACTOR& itemFactor,
                                     VHEnum::E_ITEM_INFO_FROM isFrom) {
  _ItemInfoPopup->Owner().SetActive(true);
  _ItemInfoPopup->SetInfo(slotIndex, itemFactor, isFrom);
}

// ---- Replies

void VHUIStorageDlg::R_INVENTORY_INFO(int slot, int, ITEM_FACTOR&) {
  // A negative slot names no place in the bag, so nothing is drawn anew.
  if (slot >= 0) InitializeOrResetBag();
}

void VHUIStorageDlg::R_STORE_INFO(int) {
  InitializeOrResetStorage();
}

void VHUIStorageDlg::R_STORE_TO_INVENTORY_OK(int result) {
  EndMove(result, 12716_str);
}

void VHUIStorageDlg::R_INVENTORY_TO_STORE_OK(int result) {
  EndMove(result, 12802_str);
}

// Both directions end here, with 0 as success. The popup closes either way, but after a failure
// the choice and its marks remain, so the player can try again without another tap. The contents
// aren't redrawn here; the slot messages do that.
void VHUIStorageDlg::EndMove(int result, int success) {
  ItemInfoPopupOff();
  if (result != 0)  // the choice stays
    return TheRulesScene.ShowErrorMsg(VHStringTable::Get(99718_str));
  _Storage->ClearChoice();
  _InventoryBag->ItemClickedBorderClear();
  TheRulesScene.ShowCommonMsg(VHStringTable::Get(success));
}
