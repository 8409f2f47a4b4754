#pragma once

#include "client/VHUI/VHUICommon/VHUIDlgBox.h"
#include "client/VHUI/VHUIGame/VHUIInventory/VHUIInventoryItemInfoPopup.h"

// A dialog of an event that shows rewards: a tap on one tells all about it.
class VHUIRewardBoard : public VHUIDlgBox, public IVHUIItemOwner {
 public:
  void Fields(engine::FieldVisitor& f);
  bool OnABB() override;  // closes what is told first

  // A reward is an item and its count. What is none, or not in the table, is hidden.
  static bool IsReward(const int (&reward)[2]);
  void ShowReward(VHUIInventoryItem& cell, const int (&reward)[2]);
  void NotifyItemListener(int slot, ITEM_FACTOR& item, bool isEquipInBag) override;

  engine::Ref<VHUIInventoryItemInfoPopup> _ItemInfoPopup;

 protected:
  void OnOpen() override { _ItemInfoPopup->Owner().SetActive(false); }
};
