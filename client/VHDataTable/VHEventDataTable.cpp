/*
 * Loads the exchange events from event_info. Most columns map to one field, while each reward
 * column is split over three parallel arrays by a reader and writer made for its slot.
 */
#include "client/VHDataTable/VHEventDataTable.h"

#include "client/VHDataTable/TableFile.h"

using R = VH_EVENT_DATA;

// Reward n has a column of its own: "(item)(count)(price)". What is missing there is 0.
template <int N>
constexpr CellField<R> Reward = {"mEventRewardItem",
                                 [](R& row, std::string_view cell) {
                                   int values[3];
                                   // In slot 2, (1001)(5)(20) sets item 1001, count 5 and price 20
                                   // at position 2 of the three arrays.
                                   Lenient::Read(values, cell);
                                   row.mEventRewardItemIndex[N] = values[0];
                                   row.mEventRewardItemCount[N] = values[1];
                                   row.mEventRewardItemPrice[N] = values[2];
                                   return true;
                                 },
                                 [](const R& row, std::string& cell) {
                                   // The order has to match the reader's, or a written cell would
                                   // come back with its values swapped.
                                   WriteCell(
                                       {row.mEventRewardItemIndex[N], row.mEventRewardItemCount[N],
                                        row.mEventRewardItemPrice[N]},
                                       cell);
                                 }};

// Column 4 + n belongs to reward n, so columns 4 to 11 fill all eight places of the arrays; a
// further reward would need longer arrays too.
const TableFile<R> VHEventDataTable::File = {
    {"VHEventDataTable.Setup", "event_info"},
    {
        {0, Field<&R::mIndex>},
        {1, Field<&R::mStartDate>},
        {2, Field<&R::mEndDate>},
        {3, Field<&R::mEventItemIndex>},
        {4, Reward<0>},
        {5, Reward<1>},
        {6, Reward<2>},
        {7, Reward<3>},
        {8, Reward<4>},
        {9, Reward<5>},
        {10, Reward<6>},
        {11, Reward<7>},
        {12, Field<&R::mNameID>},
    },
};

RowMap<R> VHEventDataTable::EventDataTable;

void VHEventDataTable::Setup() {
  LoadTable(File, EventDataTable);
}
