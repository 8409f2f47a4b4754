#pragma once

#include "client/VHDataTable/VHItemDataTable.h"
#include "client/VHGlobalData/ItemRecords.h"

// The row of an item, which rules take by itself, by its index or by an item record. It may be
// missing: an index from the server need not be in the table.
class VHItemRow {
 public:
  VHItemRow(const VH_ITEM_DATA* row) : _Row(row) {}
  VHItemRow(const VH_ITEM_DATA& row) : _Row(&row) {}
  VHItemRow(int index) { VHItemDataTable::TRY_GET_ITEM_DATA(index, _Row); }
  VHItemRow(const ITEM_FACTOR& item) : VHItemRow(item.mIndex) {}

  explicit operator bool() const { return _Row; }
  const VH_ITEM_DATA* operator->() const { return _Row; }
  const VH_ITEM_DATA& operator*() const { return *_Row; }

  int Grade() const { return _Row ? static_cast<int>(_Row->mType) : 0; }
  VHEnum::E_ITEM_SORT Sort() const { return _Row ? _Row->mSort : VHEnum::E_ITEM_SORT::NONE; }

 private:
  const VH_ITEM_DATA* _Row = nullptr;
};
