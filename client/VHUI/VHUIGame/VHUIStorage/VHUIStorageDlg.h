/*
 * The dialog stands between its two lists: it passes itself to both as their owner, gets their
 * taps back through OnStorageItemClick and OnBagItemClick, and keeps no choice of its own. The
 * replies of the server arrive through the private handlers.
 */
#pragma once

#include "client/VHUI/VHUICommon/VHUIDlgBox.h"
#include "client/VHUI/VHUIGame/VHUIInventory/VHUIInventoryBag.h"
#include "client/VHUI/VHUIGame/VHUIInventory/VHUIInventoryItemInfoPopup.h"
#include "client/VHUI/VHUIGame/VHUIStorage/VHUIStorage.h"

// The storage beside the bag: the player taps an item on either side and sends it to the other.
class VHUIStorageDlg : public VHUIDlgBox, public IVHUIBagOwner {
 public:
  void Fields(engine::FieldVisitor& f);
  bool OnABB() override;  // closes what lies on top first

  // The index is a slot of the storage; VHUIStorage has already translated it from the position in
  // its list.
  void OnStorageItemClick(int slotIndex, ITEM_FACTOR& itemFactor);
  void OnBagItemClick(int slotIndex, ITEM_FACTOR& itemFactor, bool isEquipInBag) override;
  void ItemInfoPopupOn(int slotIndex, const ITEM_FACTOR& itemFactor,
                       VHEnum::E_ITEM_INFO_FROM isFrom);
  void ItemInfoPopupOff() { _ItemInfoPopup->Owner().SetActive(false); }
  void InitializeOrResetStorage() { _Storage->InitializeOrReset(this); }
  void InitializeOrResetBag();

  engine::Ref<VHUIStorage> _Storage;
  engine::Ref<VHUIInventoryBag> _InventoryBag;
  engine::Ref<VHUIInventoryItemInfoPopup> _ItemInfoPopup;

 protected:
  void OnOpen() override;
  void RegisterMsgListeners(VHMsnLRT val) override;

 private:
  void R_INVENTORY_INFO(int slot, int workSort, ITEM_FACTOR& item);
  void R_STORE_INFO(int slot);
  void R_STORE_TO_INVENTORY_OK(int result);
  void R_INVENTORY_TO_STORE_OK(int result);
  // `result` is 0 on success, and `success` is the id of the text shown then.
  void EndMove(int result, int success);
};
