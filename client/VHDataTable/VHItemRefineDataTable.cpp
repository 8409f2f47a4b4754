/*
 * Loads the refine steps into a private map, with one column of four values for each grade. An
 * attempt to go from step 4 to step 5 reads row 5, not row 4.
 */
#include "client/VHDataTable/VHItemRefineDataTable.h"

#include "client/VHDataTable/TableFile.h"

using R = VH_ITEM_REFINE_DATA;

const TableFile<R> VHItemRefineDataTable::File = {
    {"VHItemRefineDataTable.Setup", "item_refine_info"},
    {
        {0, Field<&R::mIndex>},
        {1, Field<&R::mStep>},
        {2, Field<&R::mComplete>},
        {3, Field<&R::mTier_1>},
        {4, Field<&R::mTier_2>},
    },
};

RowMap<R> VHItemRefineDataTable::_ItemRefineDataDic;

void VHItemRefineDataTable::Setup() {
  LoadTable(File, _ItemRefineDataDic);
}
