/*
 * Declares the equipment panel, which owns the choice of the open stat page and hides it behind
 * two calls, so that the dialog can reset or compare stats without knowing which page is showing.
 */
#pragma once

#include "client/VHUI/VHUIGame/VHUIInventory/VHUIInventoryItem.h"
#include "client/VHUI/VHUIGame/VHUIInventory/VHUIInventoryStatusInfo.h"

// Only declared, since the dialog's header includes this one.
class VHUIInventoryDlg;

// What the character wears, and below it the pages of its stats.
class VHUIInventoryEquipment : public engine::Component, public IVHUIItemOwner {
 public:
  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;

  void InitializeOrReset(VHUIInventoryDlg* owner);
  void InitializeOrResetStatusInfo() { Status().SetStatusInfo(); }
  void CompareItemStatusInfo(const ITEM_FACTOR& item) { Status().CompareItemStatusInfo(item); }
  void ClickedBorderClear();
  void OnClickEquipMenuBtns(int index);
  void OnStorageBtnClick();
  void NotifyItemListener(int slotIndex, ITEM_FACTOR& itemFactor, bool isEquipInBag) override;

  std::vector<engine::Ref<VHUIButton>> _EquipMenuBtns;
  std::vector<engine::Ref<engine::GameObject>> _EquipMenuOnOffSet, _EquipSections;
  std::vector<engine::Ref<engine::Text>> _EquipMenuTexts;
  std::vector<engine::Ref<VHUIInventoryItem>> _EquipItems;  // by equipment slot
  std::vector<engine::Ref<VHUIInventoryStatusInfo>> _StatusInfos;
  engine::Ref<VHUIButton> _StorageBtn;

 private:
  // Needs the stat pages to be bound and the index to be within them.
  VHUIInventoryStatusInfo& Status() { return *_StatusInfos[_PrevEquipMenuBtnIndex]; }
  void ShowPage(int index, bool isOn);

  VHUIInventoryDlg* _Owner = nullptr;
  // Starts at the first page, which OnCreated shows to match.
  int _PrevEquipMenuBtnIndex = 0;
};
