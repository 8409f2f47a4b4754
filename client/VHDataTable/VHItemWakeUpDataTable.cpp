/*
 * Loads the wake-up costs and collects the material of each row for IsMaterialItem.
 */
#include "client/VHDataTable/VHItemWakeUpDataTable.h"

#include "client/VHDataTable/TableFile.h"

using R = VH_ITEM_WAKEUP_DATA;

const TableFile<R> VHItemWakeUpDataTable::File = {
    {"VHItemWakeUpDataTable.Setup", "item_wakeup_info"},
    {
        {0, Field<&R::mIndex>},
        {1, Field<&R::mMeans>},
    },
};

RowMap<R> VHItemWakeUpDataTable::ItemWakeUpDataDic;
std::unordered_set<int> VHItemWakeUpDataTable::_MaterialSet;

void VHItemWakeUpDataTable::Setup() {
  // Cleared before the load, as the callback adds to the set row by row.
  _MaterialSet.clear();
  // Only entry 0 is an item; the others are currency and price.
  LoadTable(File, ItemWakeUpDataDic, [](const R& row) { AddMaterialItem(row.mMeans[0]); });
}

bool VHItemWakeUpDataTable::IsMaterialItem(int itemIndex) {
  return _MaterialSet.contains(itemIndex);
}

void VHItemWakeUpDataTable::AddMaterialItem(int itemIndex) {
  if (itemIndex > 0) _MaterialSet.insert(itemIndex);
}
