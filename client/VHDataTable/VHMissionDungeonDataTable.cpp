/*
 * Loads the mission dungeons and finds the one for a player's level. Both level questions go
 * through FindByLevel, so they agree on which row applies.
 */
#include "client/VHDataTable/VHMissionDungeonDataTable.h"

#include "client/VHDataTable/TableFile.h"

using R = VH_MISSION_DUNGEON_DATA;

const TableFile<R> VHMissionDungeonDataTable::File = {
    {"VHMissionDungeonDataTable.Setup", "missiondungeon_info"},
    {
        {0, Field<&R::mIndex>},
        {1, Field<&R::mUserLv>},
        {2, Field<&R::mPlayTime>},
        {3, Field<&R::mDummyZoneNo>},
        {4, Field<&R::mTargetIndex>},
    },
};

RowMap<R> VHMissionDungeonDataTable::MissionDungeonDataDic;

void VHMissionDungeonDataTable::Setup() {
  LoadTable(File, MissionDungeonDataDic);
}

// The row made for exactly this level.
static const R* FindByLevel(int userLv) {
  // The level is not the lookup index, so the rows are walked; if two share a level, the first one
  // reached wins.
  for (const R& row : VHMissionDungeonDataTable::MissionDungeonDataDic) {
    if (row.mUserLv == userLv) return &row;
  }
  return nullptr;
}

int VHMissionDungeonDataTable::GetZoneNumByUserLv(int userLv) {
  const R* row = FindByLevel(userLv);
  // Zone 201 stands in when no row fits, so only IsExistMyZoneLv tells whether the level has its
  // own dungeon.
  return row ? row->mDummyZoneNo : 201;
}

bool VHMissionDungeonDataTable::IsExistMyZoneLv(int userLv) {
  return FindByLevel(userLv) != nullptr;
}
