/*
 * Loads the attendance rewards from attendance_info into the store that lookups by day read.
 */
#include "client/VHDataTable/VHAttendCheckDataTable.h"

#include "client/VHDataTable/TableFile.h"

using R = VH_ATTEND_CHECK_DATA;

// Columns 2 to 6 each fill one item and count pair, so a day has at most five rewards.
const TableFile<R> VHAttendCheckDataTable::File = {
    {"VHAttendCheckDataTable.Setup", "attendance_info"},
    {
        {0, Field<&R::mIndex>},
        {1, Field<&R::mOrder>},
        {2, Field<&R::mRewardItem_1>},
        {3, Field<&R::mRewardItem_2>},
        {4, Field<&R::mRewardItem_3>},
        {5, Field<&R::mRewardItem_4>},
        {6, Field<&R::mRewardItem_5>},
        {7, Field<&R::mType>},
    },
};

RowMap<R> VHAttendCheckDataTable::_AttendCheckDataDic;

void VHAttendCheckDataTable::Setup() {
  LoadTable(File, _AttendCheckDataDic);
}
