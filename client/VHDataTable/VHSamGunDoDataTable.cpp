/*
 * Loads samgundo_info, the settings of the occupation battle, into the public map SamGunDoDataDic.
 */
#include "client/VHDataTable/VHSamGunDoDataTable.h"

#include "client/VHDataTable/TableFile.h"

using R = VH_SAMGUNDO_DATA;

// Columns 5 and 6 each fill a pair of numbers, the reward for winning and for losing.
const TableFile<R> VHSamGunDoDataTable::File = {
    {"VHSamGunDoDataTable.Setup", "samgundo_info"},
    {
        {0, Field<&R::mIndex>},
        {1, Field<&R::mPlayTimeMinute>},
        {2, Field<&R::mUserLeastLv>},
        {3, Field<&R::mOccupyKillPoint>},
        {4, Field<&R::mOccupyTime>},
        {5, Field<&R::mRewardInfoWin>},
        {6, Field<&R::mRewardInfoLose>},
    },
};

RowMap<R> VHSamGunDoDataTable::SamGunDoDataDic;

void VHSamGunDoDataTable::Setup() {
  LoadTable(File, SamGunDoDataDic);
}
