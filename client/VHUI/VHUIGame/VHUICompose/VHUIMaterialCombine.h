/*
 * Keeps one stack from the bag as the current choice and offers to combine it, showing the stack
 * beside what it turns into. Setting and clearing the choice both pass through Choose.
 */
#pragma once

#include "client/VHUI/VHUIGame/VHUICompose/VHUIComposeTab.h"
#include "client/VHUtils/VHContentUtils/VHSlotRef.h"

// Four pieces of one material become something better, again and again while the stack lasts.
class VHUIMaterialCombine : public VHUIComposeTab {
 public:
  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;
  void OnDisabled() override;

  bool SetOnObjectItem(int slotIndex, const ITEM_FACTOR& itemFactor) override;
  // Goes by the slot number alone, not by which item lies there.
  bool IsChosen(int slotIndex) const override { return _Chosen.Slot == slotIndex; }
  void OnClickCombineBtn();

  engine::Ref<VHUIComposeShowingItem> _CombineObjectItems;  // the material
  engine::Ref<VHUIComposeShowingItem> _CombineNextItems;    // what becomes of it
  engine::Ref<VHUIButton> _CombinebBtn;

 protected:
  void RegisterMsgListeners(VHMsnLRT val) override;
  // Emptying the tab means choosing an empty reference, so Choose must accept one that points to
  // no stack.
  void Clear() override { Choose({}); }

 private:
  void Choose(const VHSlotRef& stack);
  bool OnCombine();
  void R_INVENTORY_INFO(int inventoryIndex, int workSort, ITEM_FACTOR& itemFactor);
  void R_USE_INVENTORY_ITEM_OK(int tResult, int tInventoryInfoIndex_1, int tInventoryInfoIndex_2,
                               int tEquipInfoIndex);

  VHSlotRef _Chosen;
};
