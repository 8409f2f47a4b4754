/*
 * Loads stat_info into the public map StatDataDic, which TRY_GET_STAT_DATA searches by index.
 */
#include "client/VHDataTable/VHStatDataTable.h"

#include "client/VHDataTable/TableFile.h"

using R = VH_STAT_DATA;

// Columns 1 to 8 each fill a pair of floats, so a gain for one point can be a fraction.
const TableFile<R> VHStatDataTable::File = {
    {"VHStatDataTable.Setup", "stat_info"},
    {
        {0, Field<&R::mIndex>},
        {1, Field<&R::mGetLife>},
        {2, Field<&R::mGetMana>},
        {3, Field<&R::mGetAttackPower>},
        {4, Field<&R::mGetDefensePower>},
        {5, Field<&R::mGetAttackSuccess>},
        {6, Field<&R::mGetAttackBlock>},
        {7, Field<&R::mGetElementAttackPower>},
        {8, Field<&R::mGetElementAttackBlock>},
    },
};

RowMap<R> VHStatDataTable::StatDataDic;

void VHStatDataTable::Setup() {
  LoadTable(File, StatDataDic);
}
