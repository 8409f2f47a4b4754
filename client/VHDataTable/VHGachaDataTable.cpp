/*
 * Loads the box contents into the public map.
 */
#include "client/VHDataTable/VHGachaDataTable.h"

#include "client/VHDataTable/TableFile.h"

using R = VH_GACHA_DATA;

// Column 3 fills two arrays, mReward and mItemCount, so a change to its binding affects both.
const TableFile<R> VHGachaDataTable::File = {
    {"VHGachaDataTable.Setup", "gacha_info"},
    {
        {0, Field<&R::mIndex>},
        {1, Field<&R::mUseItemIndex>},
        {2, Field<&R::mSelectCount>},
        {3, Dealt<&R::mReward, nullptr, &R::mItemCount>},
    },
};

RowMap<R> VHGachaDataTable::GachaDataTable;

void VHGachaDataTable::Setup() {
  LoadTable(File, GachaDataTable);
}
