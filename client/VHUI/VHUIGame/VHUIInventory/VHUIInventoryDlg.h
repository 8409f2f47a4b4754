/*
 * Declares the dialog that stands between the item views and the replies. It is the owner that the
 * bag and the equipment panel report taps to, and it alone decides which popup opens or closes.
 * The views are references bound through Fields, which OnCreated then links to each other.
 */
#pragma once

#include "client/VHUI/VHUICommon/VHUIDlgBox.h"
#include "client/VHUI/VHUIGame/VHUIInventory/VHNamePreCheck.h"
#include "client/VHUI/VHUIGame/VHUIInventory/VHUIDisposeItemPopup.h"
#include "client/VHUI/VHUIGame/VHUIInventory/VHUIGachaResultPage.h"
#include "client/VHUI/VHUIGame/VHUIInventory/VHUIInventoryBag.h"
#include "client/VHUI/VHUIGame/VHUIInventory/VHUIInventoryEquipment.h"
#include "client/VHUI/VHUIGame/VHUIInventory/VHUIInventoryItemInfoPopup.h"
#include "client/VHUI/VHUIGame/VHUIInventory/VHUIInventoryJackPot.h"

// The player's items: what is worn, the bag, and all about the one that was tapped. The popup
// starts the actions; their outcomes arrive here.
class VHUIInventoryDlg : public VHUIDlgBox, public IVHUIBagOwner {
 public:
  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;
  void OnDisabled() override;
  bool OnABB() override;  // closes what lies on top first

  void OnBagItemClick(int slotIndex, ITEM_FACTOR& itemFactor, bool isEquipInBag) override;
  void OnBagMenuChanged(int index) override;
  void OnEquipSlotItemClick(int slotIndex);  // shows its tab of the bag
  void ItemInfoPopupOn(int slotIndex, const ITEM_FACTOR& itemFactor,
                       VHEnum::E_ITEM_INFO_FROM isFrom);
  void ItemInfoPopupOff();
  void OnBulkDisposeBtnClick();
  // Also makes the dialog the owner of the panel; until this has run once, taps on worn items are
  // dropped there.
  void InitializeOrResetEquip() { _InventoryEquipment->InitializeOrReset(this); }
  void InitializeOrResetBag();

  engine::Ref<VHUIInventoryEquipment> _InventoryEquipment;
  engine::Ref<VHUIInventoryBag> _InventoryBag;
  engine::Ref<VHUIInventoryItemInfoPopup> _ItemInfoPopup;
  engine::Ref<VHUIDisposeItemPopup> _DisposeItemPopup;
  // Used by the sale popup, but closed from here by OnABB, as it lies above that popup.
  engine::Ref<VHUICalculater> _VHUICalculater;
  engine::Ref<VHUIButton> _BulkDisposeBtn;
  engine::Ref<VHUIGachaResultPage> _GachaResultPage;
  engine::Ref<engine::GameObject> _GachaBlindObj;  // while results come in
  engine::Ref<VHUIInventoryJackPot> _JackPotResultPage;

 protected:
  void OnOpen() override;
  void OnReopen() override;
  void RegisterMsgListeners(VHMsnLRT val) override;

 private:
  void R_INVENTORY_TO_EQUIP_OK(int result, int slot);
  void R_EQUIP_TO_INVENTORY_OK(int result, int slot);
  // The slot comes first here but second in UI_R_INVENTORY_INFO. Both are plain ints, so the
  // compiler won't notice if they are swapped.
  void R_INVENTORY_INFO(int slot, int workSort, ITEM_FACTOR& item);
  void UI_R_INVENTORY_INFO(int workSort, int slot, int count, ITEM_FACTOR& item);
  void R_USE_INVENTORY_ITEM_OK(int result, int slot1, int slot2, int equipSlot);
  void UI_GHCHA_END();
  void UI_R_JACKPOT_INFO(std::string text, int itemIndex, int itemCount);
  void R_INVENTORY_TO_SHOP_OK(int result);

  // A result of 0 is success; failure is the string id to show otherwise.
  void TellEquipChange(int result, int slot, int failure);
  void OnSaleChanged();
  void LeaveToRename();

  // Lives as long as the dialog and shares its message registration. OnDisabled cancels it.
  VHNamePreCheck _NamePreCheck;
};
