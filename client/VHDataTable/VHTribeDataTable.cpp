/*
 * Ties each field of a tribe buff row to its position in tribe_info and loads the rows into the
 * map that TRY_GET_TRIBE_DATA searches.
 */
#include "client/VHDataTable/VHTribeDataTable.h"

#include "client/VHDataTable/TableFile.h"

using R = VH_TRIBE_DATA;

// An array takes a single position: both levels of mUserLv come under 1, the three entries of
// mEXPTribeBuff under 2.
const TableFile<R> VHTribeDataTable::File = {
    {"VHTribeDataTable.Setup", "tribe_info"},
    {
        {0, Field<&R::mIndex>},
        {1, Field<&R::mUserLv>},
        {2, Field<&R::mEXPTribeBuff>},
        {3, Field<&R::mMonTribeBuff>},
        {4, Field<&R::mDropTribeBuff>},
        {5, Field<&R::mSilverTribeBuff>},
    },
};

RowMap<R> VHTribeDataTable::TribeDataDic;

void VHTribeDataTable::Setup() {
  LoadTable(File, TribeDataDic);
}
