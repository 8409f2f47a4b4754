/*
 * Keeps the mission dungeons, found by row index or by player level. GetZoneNumByUserLv returns a
 * zone even for a level without a row, so call IsExistMyZoneLv where the difference matters.
 */
#pragma once

#include "client/VHDataTable/RowMap.h"

struct VH_MISSION_DUNGEON_DATA {
  int mIndex = 0;
  int mUserLv = 0;
  int mPlayTime = 0;
  int mDummyZoneNo = 0;  // instance zone to enter
  int mTargetIndex = 0;
};

class VHMissionDungeonDataTable {
 public:
  static const TableFile<VH_MISSION_DUNGEON_DATA> File;
  static RowMap<VH_MISSION_DUNGEON_DATA> MissionDungeonDataDic;

  static void Setup();
  static int GetZoneNumByUserLv(int userLv);
  static bool IsExistMyZoneLv(int userLv);
  static bool TRY_GET_MISSION_DUNGEON_DATA(int index, const VH_MISSION_DUNGEON_DATA*& data) {
    return MissionDungeonDataDic.TryGet(index, data);
  }
};
