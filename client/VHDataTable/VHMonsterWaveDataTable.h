/*
 * Keeps the monster wave dungeons, found by row index or by player level. A row serves its own
 * level and those above it, and IsExistMyZoneLv tells a real match from the default zone.
 */
#pragma once

#include "client/VHDataTable/RowMap.h"

struct VH_MONSTER_WAVE_DATA {
  int mIndex = 0;
  int mDummyZoneNo = 0;  // instance zone to enter
  int mUserLv = 0;
  int mWaveAppear = 0;
};

class VHMonsterWaveDataTable {
 public:
  static const TableFile<VH_MONSTER_WAVE_DATA> File;
  static RowMap<VH_MONSTER_WAVE_DATA> MonsterWaveDataDic;

  static void Setup();
  static int GetZoneNumByUserLv(int userLv);
  static bool IsExistMyZoneLv(int userLv);
  static bool TRY_GET_MONSTER_WAVE_DATA(int index, const VH_MONSTER_WAVE_DATA*& data) {
    return MonsterWaveDataDic.TryGet(index, data);
  }
};
