/*
 * Loads the tier-down rows and collects the items they give back, so that IsMaterialItem needs one
 * set lookup instead of a walk over the rows.
 */
#include "client/VHDataTable/VHItemDownwardDataTable.h"

#include "client/VHDataTable/TableFile.h"

using R = VH_ITEM_DOWNWARD_DATA;

const TableFile<R> VHItemDownwardDataTable::File = {
    {"VHItemDownwardDataTable.Setup", "item_downward_info"},
    {
        {0, Field<&R::mIndex>},
        {1, Field<&R::mUserLevel>},
        {2, Field<&R::mReward1, Lenient>},
        {3, Field<&R::mReward2, Lenient>},
    },
};

RowMap<R> VHItemDownwardDataTable::ItemDownwardDataDic;
std::unordered_set<int> VHItemDownwardDataTable::_MaterialSet;

void VHItemDownwardDataTable::Setup() {
  // The callback only adds, so items of an earlier load would stay without this.
  _MaterialSet.clear();
  LoadTable(File, ItemDownwardDataDic, [](const R& row) {
    for (const int* reward : {row.mReward1, row.mReward2}) {
      // Entries 0 and 1 are a level bound and a price, which must not get into the set.
      AddMaterialItem(reward[3]);
      AddMaterialItem(reward[4]);
    }
  });
}

bool VHItemDownwardDataTable::IsMaterialItem(int itemIndex) {
  return _MaterialSet.contains(itemIndex);
}

void VHItemDownwardDataTable::AddMaterialItem(int itemIndex) {
  // Unfilled entries are 0 and name no item.
  if (itemIndex > 0) _MaterialSet.insert(itemIndex);
}
