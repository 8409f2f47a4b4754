/*
 * Shows the storage in rows of five and moves the chosen item across. InitializeOrReset takes the
 * list of used slots, and the rows are filled from it without gaps, so a cell's position differs
 * from its slot; NotifyItemListener translates back. The dialog answers a tap by calling
 * OnItemClicked, for bag items too, so _Selected covers both sides. The two buttons check that
 * choice and send it, after asking for a count if the item stacks.
 */
#include "client/VHUI/VHUIGame/VHUIStorage/VHUIStorage.h"

#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHLocalization/VHStringTable.h"
#include "client/VHUI/VHUIGame/VHUIStorage/VHStorageRules.h"
#include "client/VHUI/VHUIGame/VHUIStorage/VHUIStorageDlg.h"
#include "client/VHUtils/VHContentUtils/VHItemUtil.h"
#include "client/VHUtils/VHContentUtils/VHRules.h"
#include "engine/base/Format.h"

COMPONENT(VHUIStorageCellView);
COMPONENT(VHUIStorage);

// ---- A row

void VHUIStorageCellView::Fields(engine::FieldVisitor& f) {
  f(FIELD(_RowStorageItemCellView), VHUIStorage::NUMBER_OF_CELLS_PER_ROW);
  f(FIELD(_EmptyImgs), VHUIStorage::NUMBER_OF_CELLS_PER_ROW);
}

void VHUIStorageCellView::SetData(IVHUIItemOwner* owner, int dataIndex,
                                  const std::vector<int>& storageItemIndexList) {
  const auto& store = VH_GLOBAL_DATA::CUR_AVATAR().mStoreInfo;
  // Each place shows either its item or the empty picture. Positions behind the end of the list
  // switch the cell off, since a row may still carry what it showed before.
  for (int i = 0; i < static_cast<int>(_RowStorageItemCellView.size()); ++i) {
    const int position = dataIndex + i;
    const bool isUsed = position < static_cast<int>(storageItemIndexList.size());
    VHUIInventoryItem& cell = *_RowStorageItemCellView[i];
    cell.Owner().SetActive(isUsed);
    _EmptyImgs[i]->SetActive(!isUsed);
    if (isUsed)
      cell.InitializeOrReset(owner, position, store[storageItemIndexList[position]],
                             VHEnum::E_ITEM_INFO_FROM::STORAGE, false);
  }
}

// ---- The list

void VHUIStorage::Fields(engine::FieldVisitor& f) {
  f(FIELD(_VHUICalculater));
  f(FIELD(_StorageCountTxt));
  f(FIELD(_GoToBagBtn));
  f(FIELD(_GoToStorageBtn));
  f(FIELD(_GoToBagOn));
  f(FIELD(_GoToStorageOn));
  f(FIELD(_Scroller));
  f(FIELD(_Row));
}

void VHUIStorage::OnCreated() {
  _GoToBagBtn->onClick = [this] { OnGoToBagBtnClick(); };
  _GoToStorageBtn->onClick = [this] { OnGoToStorageBtnClick(); };
  _Scroller->SetSource(this);
}

// Has to run before taps can count, as NotifyItemListener drops them while there is no owner. The
// choice is left alone, so a refresh keeps it.
void VHUIStorage::InitializeOrReset(VHUIStorageDlg* owner) {
  _Owner = owner;
  _StorageItemIndexList = VHStorageRules::UsedSlots();
  _StorageCountTxt->Set(engine::Format("{0}/{1}", _StorageItemIndexList.size(),
                                       VH_GLOBAL_DATA::CUR_AVATAR().mStoreInfo.size()));
  _Scroller->ReloadInPlace();
}

// Counts the whole storage, not just the used slots, so free places are drawn too: 50 slots make
// 10 rows even if 3 are used.
int VHUIStorage::GetNumberOfCells() {
  return static_cast<int>(VH_GLOBAL_DATA::CUR_AVATAR().mStoreInfo.size()) / NUMBER_OF_CELLS_PER_ROW;
}

engine::Component* VHUIStorage::GetCellView(int dataIndex) {
  VHUIStorageCellView* row = _Scroller->TakeRow(_Row);
  // Row 2 starts at position 10 and covers 10 to 14.
  const int first = dataIndex * NUMBER_OF_CELLS_PER_ROW;
  row->Owner().SetName(
      engine::Format("Cell {0} to {1}", first, first + NUMBER_OF_CELLS_PER_ROW - 1));
  row->SetData(this, first, _StorageItemIndexList);
  // Only a stored item is marked here, and only while it still lies in its slot; otherwise the
  // mark would land on whatever took its place.
  if (_Selected.Place != VHSlotRef::STORE || !_Selected.StillThere()) return row;
  // The list holds slots, so the cell is found by comparing slots. Positions behind the end give
  // -1, which is no slot.
  for (int i = 0; i < NUMBER_OF_CELLS_PER_ROW; ++i)
    if (ElementOr(_StorageItemIndexList, first + i, -1) == _Selected.Slot)
      row->_RowStorageItemCellView[i]->SetClickedBorder(true);
  return row;
}

// ---- The choice

void VHUIStorage::NotifyItemListener(int position, ITEM_FACTOR& itemFactor, bool) {
  // The range check also covers an empty list, whose upper bound is -1.
  if (!IsBetween(position, 0, std::ssize(_StorageItemIndexList) - 1) || !_Owner) return;
  // With used slots {0, 3, 7}, position 1 reports slot 3.
  _Owner->OnStorageItemClick(_StorageItemIndexList[position], itemFactor);
}

void VHUIStorage::OnItemClicked(const VHSlotRef& item) {
  _Selected = item;
  // An item from the storage can only go to the bag, and the other way round.
  _GoToBagOn->SetActive(item.Place == VHSlotRef::STORE);
  _GoToStorageOn->SetActive(item.Place == VHSlotRef::BAG);
  _Scroller->ReloadInPlace();  // for the mark
}

// ---- The ways across

void VHUIStorage::OnGoToBagBtnClick() {
  Move(VHStorageRules::WhyNotToBag(_Selected));
}

void VHUIStorage::OnGoToStorageBtnClick() {
  Move(VHStorageRules::WhyNotToStorage(_Selected));
}

// A refusal other than 0 is the id of the text to show. An item that doesn't stack goes at once
// with a count of 1; for others the calculator asks how many, up to what lies there now.
void VHUIStorage::Move(int refusal) {
  if (refusal) return TheRulesScene.ShowCommonMsg(VHStringTable::Get(refusal));
  if (!VHItemUtil::IsDuplicateItem(VHItemRow(_Selected.Item)))
    return VHStorageRules::Move(_Selected, 1);
  // The callback holds its own copy of the choice, so a later tap can't change which item is sent.
  // VHStorageRules::Move then checks that it is still there.
  _VHUICalculater->Initialize(_Selected.CountNow(), VHCalculaterValues::STORAGE,
                              std::function<void(int)>([item = _Selected](int count) {
                                VHStorageRules::Move(item, count);
                              }));
}
