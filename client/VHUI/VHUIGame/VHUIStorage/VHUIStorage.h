#pragma once

#include "client/VHUI/VHUIGame/VHUIInventory/VHUICalculater.h"
#include "client/VHUI/VHUIGame/VHUIInventory/VHUIInventoryItem.h"
#include "client/VHUtils/VHContentUtils/VHSlotRef.h"
#include "engine/ui/ListView.h"

class VHUIStorageDlg;

// A row of the storage.
class VHUIStorageCellView : public engine::Component {
 public:
  void Fields(engine::FieldVisitor& f);

  // Shows what the slots hold from position `dataIndex` on. Places behind the last are empty, and
  // nothing of a row's last use can be tapped there.
  void SetData(IVHUIItemOwner* owner, int dataIndex, const std::vector<int>& storageItemIndexList);

  std::vector<engine::Ref<VHUIInventoryItem>> _RowStorageItemCellView;
  std::vector<engine::Ref<engine::GameObject>> _EmptyImgs;
};

// The storage as a list of rows, and the item that the player chose there or in the bag, with the
// two buttons that move it across.
class VHUIStorage : public engine::Component, public IVHUIItemOwner, public engine::ListSource {
 public:
  static constexpr int NUMBER_OF_CELLS_PER_ROW = 5;

  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;

  void InitializeOrReset(VHUIStorageDlg* owner);
  // A cell names its position in the list, not a slot.
  void NotifyItemListener(int position, ITEM_FACTOR& itemFactor, bool isEquipInBag) override;
  void OnItemClicked(const VHSlotRef& item);
  void ClearChoice() { OnItemClicked({}); }
  void OnGoToBagBtnClick();
  void OnGoToStorageBtnClick();

  int GetNumberOfCells() override;
  float GetCellViewSize(int) override { return 100; }
  engine::Component* GetCellView(int dataIndex) override;

  engine::Ref<VHUICalculater> _VHUICalculater;
  engine::Ref<engine::Text> _StorageCountTxt;
  engine::Ref<VHUIButton> _GoToBagBtn, _GoToStorageBtn;
  engine::Ref<engine::GameObject> _GoToBagOn, _GoToStorageOn;  // the way that the choice can go
  engine::Ref<engine::ListView> _Scroller;
  engine::Ref<VHUIStorageCellView> _Row;

 private:
  void Move(int refusal);

  VHUIStorageDlg* _Owner = nullptr;
  std::vector<int> _StorageItemIndexList;  // the slots that hold something
  VHSlotRef _Selected;
};
