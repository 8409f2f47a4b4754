/*
 * Loads the targets of the zone map and picks out those of one zone. The map is private, so other
 * classes reach the rows through TRY_GET_ZONE_MOVE_DATA.
 */
#include "client/VHDataTable/VHZoneMoveDataTable.h"

#include "client/VHDataTable/TableFile.h"

using R = VH_ZONE_MOVE_DATA;

const TableFile<R> VHZoneMoveDataTable::File = {
    {"VHZoneMoveDataTable.Setup", "zone_move_info"},
    {
        {0, Field<&R::mIndex>},
        {1, Field<&R::mZoneData>},
        {2, Field<&R::mAreaType>},
        {3, Field<&R::mAutoMove>},
    },
};

RowMap<R> VHZoneMoveDataTable::_ZoneMoveDataDic;

void VHZoneMoveDataTable::Setup() {
  LoadTable(File, _ZoneMoveDataDic);
}

// Compares zoneIndex with mZoneData, not with the row's own mIndex. The pointers aren't const and
// lead to the table's rows, so a position changed through them is still changed at the next call.
// A zone without rows leaves the list empty.
bool VHZoneMoveDataTable::TRY_GET_ZONE_MOVE_DATA(int zoneIndex, std::vector<R*>& dataList) {
  dataList.clear();
  for (R& row : _ZoneMoveDataDic) {
    if (row.mZoneData == zoneIndex) dataList.push_back(&row);
  }
  return true;
}
