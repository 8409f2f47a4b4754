/*
 * Runs the inventory dialog: it ties the worn equipment, the bag, the item popup, the sale popup
 * and the result pages together with callbacks that are set once in OnCreated. A tap travels from
 * a cell through its panel to the dialog, which fills the item popup and, during a sale, also
 * offers the item to the sale popup. Replies arrive as messages; most end in a notice and a fresh
 * reset of the views from the current data. Since items can go away between a tap and its reply,
 * later steps ask a VHSlotRef whether the item is still there.
 */
#include "client/VHUI/VHUIGame/VHUIInventory/VHUIInventoryDlg.h"

#include "client/VHDefine/E_EXTRA_SOUND_TYPE.h"
#include "client/VHDefine/VHStrID.h"
#include "client/VHGame/VHGame.h"
#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHLocalization/VHStringTable.h"
#include "client/VHSoundManager/VHSoundManager.h"
#include "client/VHUI/VHUIGame/VHUIGame/VHUIGame.h"
#include "client/VHUtils/VHContentUtils/VHItemUtil.h"

COMPONENT(VHUIInventoryDlg);

static void Tell(int text) {
  TheRulesScene.ShowCommonMsg(VHStringTable::Get(text));
}
static void Warn(int text) {
  TheRulesScene.ShowErrorMsg(VHStringTable::Get(text));
}

void VHUIInventoryDlg::Fields(engine::FieldVisitor& f) {
  VHUIDlgBox::Fields(f);
  f(FIELD(_InventoryEquipment));
  f(FIELD(_InventoryBag));
  f(FIELD(_ItemInfoPopup));
  f(FIELD(_DisposeItemPopup));
  f(FIELD(_VHUICalculater));
  f(FIELD(_BulkDisposeBtn));
  f(FIELD(_GachaResultPage));
  f(FIELD(_GachaBlindObj));
  f(FIELD(_JackPotResultPage));
}

void VHUIInventoryDlg::OnCreated() {
  _BulkDisposeBtn->onClick = [this] { OnBulkDisposeBtnClick(); };
  _ItemInfoPopup->OnInfoPopupCloseAction = [this] { ItemInfoPopupOff(); };
  _ItemInfoPopup->OnDlgPopupCloseAction = [this] { Close(0); };
  _ItemInfoPopup->OnRenameAction = [this] { _NamePreCheck.Begin(); };
  // The popups get their partners from here, so these links must stand before either popup is
  // used.
  _ItemInfoPopup->DisposeItemPopup = _DisposeItemPopup;
  _DisposeItemPopup->Bag = _InventoryBag;
  _DisposeItemPopup->Keypad = _VHUICalculater;
  _DisposeItemPopup->OnChanged = [this] { OnSaleChanged(); };
  _GachaResultPage->OnCloseAction = [this] { _GachaBlindObj->SetActive(false); };
  // The scene change waits half a second after the name check reports that it is free, and only
  // then does LeaveToRename finish the check.
  _NamePreCheck.OnFree = [this] {
    CallLater("GotoCharSelectScene", 0.5, [this] { LeaveToRename(); });
  };
}

void VHUIInventoryDlg::OnOpen() {
  _GachaResultPage->Initialize();
  // A dialog that was closed with a popup or result page showing would otherwise open again with
  // it, so all of them are hidden before the views are filled.
  for (engine::GameObject* part :
       {&_GachaResultPage->Owner(), &_ItemInfoPopup->Owner(), &_DisposeItemPopup->Owner(),
        &_JackPotResultPage->Owner(), _GachaBlindObj.Get()})
    part->SetActive(false);
  InitializeOrResetEquip();
  InitializeOrResetBag();
  _BulkDisposeBtn->Owner().SetActive(_InventoryBag->MenuType() != VHBagList::ETC);
  if (VHUIGame::Instance)
    VHUIGame::Instance->OpenTopMenuBar(*this, VHStringTable::Get(11359_str),
                                       VHUITopMenuBar::E_BAR_TYPE::TYPE0);
}

void VHUIInventoryDlg::OnReopen() {  // much may have changed below another dialog
  InitializeOrResetEquip();
  InitializeOrResetBag();
}

// A name check that is still waiting must not go on without its dialog, and the scene's touch
// block is lifted so that it can't outlast the dialog.
void VHUIInventoryDlg::OnDisabled() {
  VHUIDlgBox::OnDisabled();
  _NamePreCheck.Cancel();
  if (VHUIScene* scene = VHUIScene::Current()) scene->ActivateTouchBlockObj(false);
}

// One press closes one layer, tested from the top down. With the keypad, the sale popup and the
// item popup all open, the keypad takes the press and the other two are not asked. Only when none
// of these layers is open does the base class decide.
bool VHUIInventoryDlg::OnABB() {
  if (_JackPotResultPage->Owner().IsActive()) {
    // While the close button is locked the press is still used up: the method returns true, so
    // nothing beneath the page reacts.
    if (_JackPotResultPage->_CloseBtn->IsInteractable()) _JackPotResultPage->OnCloseBtnClick();
  } else if (_GachaResultPage->Owner().IsActive()) {
    _GachaResultPage->OnCloseBtnClick();
  } else if (_VHUICalculater->IsActive()) {
    _VHUICalculater->OnCancleBtnClick();
  } else if (_DisposeItemPopup->IsActive()) {
    _DisposeItemPopup->OnClickCloseBtn();
  } else if (_ItemInfoPopup->IsActive()) {
    _ItemInfoPopup->OnClickCloseBtn();
  } else {
    return VHUIDlgBox::OnABB();
  }
  return true;
}

void VHUIInventoryDlg::RegisterMsgListeners(VHMsnLRT val) {
  using Dlg = VHUIInventoryDlg;
  VHMessenger<int, int>::RegisterListener(val, VHMsgID::R_INVENTORY_TO_EQUIP_OK,
                                          {this, &Dlg::R_INVENTORY_TO_EQUIP_OK});
  VHMessenger<int, int>::RegisterListener(val, VHMsgID::R_EQUIP_TO_INVENTORY_OK,
                                          {this, &Dlg::R_EQUIP_TO_INVENTORY_OK});
  VHRefMessenger1<int, int, ITEM_FACTOR>::RegisterListener(val, VHMsgID::R_INVENTORY_INFO,
                                                           {this, &Dlg::R_INVENTORY_INFO});
  VHRefMessenger1<int, int, int, ITEM_FACTOR>::RegisterListener(val, VHMsgID::UI_R_INVENTORY_INFO,
                                                                {this, &Dlg::UI_R_INVENTORY_INFO});
  VHMessenger<int, int, int, int>::RegisterListener(val, VHMsgID::R_USE_INVENTORY_ITEM_OK,
                                                    {this, &Dlg::R_USE_INVENTORY_ITEM_OK});
  VHMessenger<>::RegisterListener(val, VHMsgID::UI_GHCHA_END, {this, &Dlg::UI_GHCHA_END});
  VHMessenger<std::string, int, int>::RegisterListener(val, VHMsgID::UI_R_JACKPOT_INFO,
                                                       {this, &Dlg::UI_R_JACKPOT_INFO});
  VHMessenger<int>::RegisterListener(val, VHMsgID::R_INVENTORY_TO_SHOP_OK,
                                     {this, &Dlg::R_INVENTORY_TO_SHOP_OK});
  _NamePreCheck.RegisterMsgListeners(val);
}

// ---- Views

void VHUIInventoryDlg::InitializeOrResetBag() {
  _InventoryBag->InitializeOrReset(this, VHEnum::E_DLG_ID::INVENTORY);
  // Resetting a cell clears its sale mark, even if its item is unchanged, so an open sale has to
  // put its marks back after each reset of the bag.
  if (_DisposeItemPopup->IsActive()) _DisposeItemPopup->ShowMarks();
}

// Shows the tapped item and compares it with what is worn. While a sale is open, the same tap also
// goes on to the sale popup.
void VHUIInventoryDlg::OnBagItemClick(int slotIndex, ITEM_FACTOR& itemFactor, bool) {
  _InventoryEquipment->ClickedBorderClear();
  ItemInfoPopupOn(slotIndex, itemFactor, VHEnum::E_ITEM_INFO_FROM::BAG);
  _InventoryEquipment->CompareItemStatusInfo(itemFactor);
  VHUIDisposeItemPopup& sale = *_DisposeItemPopup;
  if (!sale.IsActive()) return;
  // This slot has already passed the check, so it goes straight to the sale popup without a second
  // one.
  if (sale.Packs().contains(slotIndex)) return sale.AddDisposeItem(slotIndex, itemFactor);
  // The callback may run after this call has returned. It therefore captures a reference to the
  // popup and a slot reference instead of itemFactor, which is only the caller's local copy, and
  // it tests again that the sale is open and the item is in its place. Now() then hands over the
  // item as it is at that moment.
  VHUIDisposeItemPopup::CheckSale(
      itemFactor, [sale = _DisposeItemPopup, item = VHSlotRef::InBag(slotIndex, itemFactor)] {
        if (sale && sale->IsActive() && item.StillThere())
          sale->AddDisposeItem(item.Slot, *item.Now());
      });
}

void VHUIInventoryDlg::OnBagMenuChanged(int index) {
  _BulkDisposeBtn->Owner().SetActive(index != VHBagList::ETC);
  ItemInfoPopupOff();
}

// Turns to the bag tab that holds replacements for the tapped slot: slot 5 leads to WEAPON, slot 2
// to ARMOR and slot 0 to ACCESSORIE. The table is in the order of the equipment slots, with ETC as
// the fallback for a slot without an entry.
void VHUIInventoryDlg::OnEquipSlotItemClick(int slotIndex) {
  using enum VHBagList::E_BAG_TYPE;
  constexpr VHBagList::E_BAG_TYPE kTabs[] = {ACCESSORIE, ARMOR,      ARMOR,      ACCESSORIE,
                                             ARMOR,      WEAPON,     ARMOR,      ACCESSORIE,
                                             ACCESSORIE, ACCESSORIE, ACCESSORIE, ACCESSORIE};
  _InventoryBag->OnBagMenuBtnClickByEquip(ElementOr(kTabs, slotIndex, ETC));
  _InventoryBag->ItemClickedBorderClear();
  // Asked after the switch, so that the button follows the new tab and not the one before.
  _BulkDisposeBtn->Owner().SetActive(_InventoryBag->MenuType() != VHBagList::ETC);
}

void VHUIInventoryDlg::ItemInfoPopupOn(int slotIndex, const ITEM_FACTOR& itemFactor,
                                       VHEnum::E_ITEM_INFO_FROM isFrom) {
  // The panel is switched on before it is filled, because SetInfo switches it off again for an
  // item without a data row. The other way round, such an item would leave the panel open with old
  // contents.
  _ItemInfoPopup->Owner().SetActive(true);
  _ItemInfoPopup->SetInfo(slotIndex, itemFactor, isFrom);
}

// Ends all that hangs on the selected item, an open sale included. Resetting the equipment also
// redraws the stats, which removes the comparison left by OnBagItemClick.
void VHUIInventoryDlg::ItemInfoPopupOff() {
  _ItemInfoPopup->Owner().SetActive(false);
  _DisposeItemPopup->Owner().SetActive(false);
  InitializeOrResetEquip();
  _InventoryEquipment->ClickedBorderClear();
  _InventoryBag->ItemClickedBorderClear();
}

void VHUIInventoryDlg::OnBulkDisposeBtnClick() {
  _DisposeItemPopup->Initialize(true, _InventoryBag->MenuType());
}

// The sale popup calls this when its sale has changed something, which can be after the dialog has
// closed; hence the first test.
void VHUIInventoryDlg::OnSaleChanged() {
  if (!IsActive()) return;
  InitializeOrResetBag();
  const VHSlotRef& shown = _ItemInfoPopup->Shown();
  // If the item on show was among those sold, only its own panel goes. ItemInfoPopupOff would not
  // do here, as it would also close the sale popup.
  if (_ItemInfoPopup->IsActive() && !shown.StillThere()) {
    _ItemInfoPopup->Owner().SetActive(false);
    _InventoryEquipment->InitializeOrResetStatusInfo();
  }
}

// ---- Replies

void VHUIInventoryDlg::TellEquipChange(int result, int slot, int failure) {
  // The same slot that leads to the WEAPON tab in OnEquipSlotItemClick; the others share one
  // sound.
  constexpr int kWeaponSlot = 5;
  if (result != 0) return Warn(failure);
  Tell(100392_str);
  VHSoundManager::PLAY_EXTRA_SOUND(slot == kWeaponSlot ? VHEnum::EXTRA_SOUND_505
                                                       : VHEnum::EXTRA_SOUND_506);
  ItemInfoPopupOff();
}

void VHUIInventoryDlg::R_INVENTORY_TO_EQUIP_OK(int result, int slot) {
  TellEquipChange(result, slot, 100391_str);
}

void VHUIInventoryDlg::R_EQUIP_TO_INVENTORY_OK(int result, int slot) {
  TellEquipChange(result, slot, 100393_str);
}

// Follows a change of one bag slot. Changes without a slot and those counted as money are left
// out, and so are those that arrive while a sale is running, since OnSaleChanged resets the bag
// for them.
void VHUIInventoryDlg::R_INVENTORY_INFO(int slot, int workSort, ITEM_FACTOR& item) {
  const bool isMoney = IsOneOf(workSort, 1, 2, 3, 4, 8);
  if (slot < 0 || isMoney || _DisposeItemPopup->IsSelling()) return;
  const VHSlotRef& shown = _ItemInfoPopup->Shown();
  // A count below 1 means that the slot has been emptied. If the popup shows bag slot 7 and slot 7
  // arrives with 0, the popup closes; the same number in the equipment doesn't count, hence the
  // test of the place.
  if (item.mDuplication < 1 && shown.Place == VHSlotRef::BAG && shown.Slot == slot)
    ItemInfoPopupOff();
  InitializeOrResetBag();
}

void VHUIInventoryDlg::UI_R_INVENTORY_INFO(int workSort, int, int count, ITEM_FACTOR& item) {
  if (!_ItemInfoPopup->IsUsing()) return;  // it came from elsewhere
  // The blind stays up while the results of a run gather on the page. UI_GHCHA_END takes it down,
  // and so does closing the page.
  _GachaBlindObj->SetActive(true);
  _GachaResultPage->SetItem(workSort, item, count);
}

void VHUIInventoryDlg::R_USE_INVENTORY_ITEM_OK(int result, int slot1, int, int) {
  // The popup knows whether the reply belongs to its own request; replies to others get neither a
  // notice nor a redraw.
  if (!_ItemInfoPopup->OnUseReply(result, slot1)) return;
  if (result != 0) return Tell(95147_str);
  _InventoryEquipment->InitializeOrResetStatusInfo();  // it may have made the character stronger
}

void VHUIInventoryDlg::UI_GHCHA_END() {
  // The kind of reveal depends on the box that was used, not on what came out of it. It is set
  // before the page's own end step, so that this step can go by it.
  const bool isDragon = VHItemUtil::IsGaChaDragonItem(_ItemInfoPopup->Used().Item.mIndex);
  _GachaBlindObj->SetActive(false);
  _GachaResultPage->CurGachaDirectType = isDragon ? VHUIGachaResultPage::IN_REVEAL_DLG : 0;
  _GachaResultPage->UI_GHCHA_END();
}

void VHUIInventoryDlg::UI_R_JACKPOT_INFO(std::string text, int itemIndex, int itemCount) {
  _JackPotResultPage->ShowJackPot(text, itemIndex, itemCount, 50, 101);
}

void VHUIInventoryDlg::R_INVENTORY_TO_SHOP_OK(int result) {
  result == 0 ? Tell(100394_str) : Warn(100395_str);
  // The sale popup hears of failures too, as it is the one that keeps the list and must know how
  // its request ended.
  _DisposeItemPopup->UpdateDisposeItemList(result == 0);
}

void VHUIInventoryDlg::LeaveToRename() {
  _NamePreCheck.Finish();
  if (VHGame::Instance) VHGame::Instance->ZoneMove.GotoCharSelectScene();
}
