/*
 * Loads the tier-up rows and collects their materials in a set, so that IsMaterialItem can answer
 * without walking the rows.
 */
#include "client/VHDataTable/VHItemUpwardDataTable.h"

#include "client/VHDataTable/TableFile.h"

using R = VH_ITEM_UPWARD_DATA;

const TableFile<R> VHItemUpwardDataTable::File = {
    {"VHItemUpwardDataTable.Setup", "item_upward_info"},
    {
        {0, Field<&R::mIndex>},
        {1, Field<&R::mTier>},
        {2, Field<&R::mItemLevel>},
        {3, Field<&R::mComplete>},
        {4, Field<&R::mReward>},
        {5, Field<&R::mMaterial>},
        {6, Field<&R::mMaterial_2>},
    },
};

RowMap<R> VHItemUpwardDataTable::ItemUpwardDataDic;
std::unordered_set<int> VHItemUpwardDataTable::_MaterialSet;

void VHItemUpwardDataTable::Setup() {
  // Without this, materials that a newly loaded table no longer lists would still count.
  _MaterialSet.clear();
  LoadTable(File, ItemUpwardDataDic, [](const R& row) {
    // Each material array has three entries, but only the first two go into the set as items.
    for (const int* material : {row.mMaterial, row.mMaterial_2}) {
      AddMaterialItem(material[0]);
      AddMaterialItem(material[1]);
    }
  });
}

bool VHItemUpwardDataTable::IsMaterialItem(int itemIndex) {
  return _MaterialSet.contains(itemIndex);
}

void VHItemUpwardDataTable::AddMaterialItem(int itemIndex) {
  // An entry left at 0 means no material, so IsMaterialItem(0) stays false.
  if (itemIndex > 0) _MaterialSet.insert(itemIndex);
}
