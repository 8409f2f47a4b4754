/*
 * Binds columns 0 to 5 of the eventdate_info table to the fields of a row and loads the rows into
 * the public map. Setup has to run before a lookup can find a period.
 */
#include "client/VHDataTable/VHEventDateDataTable.h"

#include "client/VHDataTable/TableFile.h"

using R = VH_EVENT_DATE_DATA;

const TableFile<R> VHEventDateDataTable::File = {
    {"VHEventDateDataTable.Setup", "eventdate_info"},
    {
        {0, Field<&R::mIndex>},
        {1, Field<&R::mStartDate>},
        {2, Field<&R::mEndDate>},
        {3, Field<&R::mBuyEndDate>},
        {4, Field<&R::mEventType>},
        {5, Field<&R::mEventCondition>},
    },
};

RowMap<R> VHEventDateDataTable::EventDateDataTable;

void VHEventDateDataTable::Setup() {
  LoadTable(File, EventDateDataTable);
}
