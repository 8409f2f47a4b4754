/*
 * Declares the settings row and its table. There is no lookup method here, so readers go to
 * SamGunDoDataDic itself, after Setup.
 */
#pragma once

#include "client/VHDataTable/RowMap.h"

// Settings of the occupation battle.
struct VH_SAMGUNDO_DATA {
  int mIndex = 0;
  int mPlayTimeMinute = 0;
  int mUserLeastLv = 0;
  int mOccupyKillPoint = 0;
  int mOccupyTime = 0;
  int mRewardInfoWin[2] = {};
  int mRewardInfoLose[2] = {};
};

class VHSamGunDoDataTable {
 public:
  static const TableFile<VH_SAMGUNDO_DATA> File;
  static RowMap<VH_SAMGUNDO_DATA> SamGunDoDataDic;

  static void Setup();
};
