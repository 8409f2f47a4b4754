/*
 * Loads the event recipes and, row by row, collects their materials into a set, so that
 * IsMaterialItem need not search the recipes.
 */
#include "client/VHDataTable/VHEventComposeDataTable.h"

#include "client/VHDataTable/TableFile.h"

using R = VH_EVENT_COMPOSE_DATA;

const TableFile<R> VHEventComposeDataTable::File = {
    {"VHEventComposeDataTable.Setup", "event_compose_info"},
    {
        {0, Field<&R::mIndex>},
        {1, Field<&R::mMaterialID>},
        {2, Field<&R::mTierCondition>},
        {3, Field<&R::mPrice>},
        {4, Dealt<&R::mRewardItem, &R::mRewardProb>},
    },
};

RowMap<R> VHEventComposeDataTable::EventComposeDataTable;
std::unordered_set<int> VHEventComposeDataTable::_MaterialSet;

void VHEventComposeDataTable::Setup() {
  // Items are otherwise only added, so without this a second Setup would keep materials of earlier
  // recipes.
  _MaterialSet.clear();
  LoadTable(File, EventComposeDataTable, [](const R& row) {
    for (const int item : row.mMaterialID) AddMaterialItem(item);
  });
}

bool VHEventComposeDataTable::IsMaterialItem(int itemIndex) {
  return _MaterialSet.contains(itemIndex);
}

void VHEventComposeDataTable::AddMaterialItem(int itemIndex) {
  // Unused material slots hold 0 and must not count as an item.
  if (itemIndex > 0) _MaterialSet.insert(itemIndex);
}
