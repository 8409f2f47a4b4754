/*
 * Loads the warp targets and lists those that suit a tribe and a kind of zone. The list also
 * depends on CurZoneNumber, which the game state has to set before the player's own zone can be
 * left out.
 */
#include "client/VHDataTable/VHZoneTeleportDataTable.h"

#include "client/VHDataTable/TableFile.h"

using R = VH_ZONE_TELEPORT_DATA;

const TableFile<R> VHZoneTeleportDataTable::File = {
    {"VHZoneTeleportDataTable.Setup", "zone_teleport_info"},
    {
        {0, Field<&R::mIndex>},
        {1, Field<&R::mTribe>},
        {2, Field<&R::mZoneType>},
        {3, Field<&R::mAutoMove>},
        {4, Field<&R::mLevelCheck>},
    },
};

RowMap<R> VHZoneTeleportDataTable::_ZoneTeleportDataDic;

void VHZoneTeleportDataTable::Setup() {
  LoadTable(File, _ZoneTeleportDataDic);
}

// Stands in until the game state sets its function, so that a call never meets a null pointer.
// Meanwhile the current zone counts as 0.
int (*VHZoneTeleportDataTable::CurZoneNumber)() = [] { return 0; };

bool VHZoneTeleportDataTable::TRY_GET_ZONE_TELEPORT_DATA(int tribe, int zoneType,
                                                         std::vector<const R*>& dataList) {
  dataList.clear();
  // mAutoMove holds the zone number as a float. The cast makes both sides floats, and whole
  // numbers of this size are exact in them, so != is reliable here.
  const auto here = static_cast<float>(CurZoneNumber());
  for (const R& row : _ZoneTeleportDataDic) {
    // The level limits in mZoneType[1] and [2] aren't checked here; callers still get rows outside
    // the player's level.
    if (row.mTribe == tribe && row.mZoneType[0] == zoneType && row.mAutoMove[0] != here) {
      dataList.push_back(&row);
    }
  }
  return true;
}
