/*
 * Offers the level caps in two ways: TRY_GET_LEVEL_LIMIT_DATA tells whether the world has a row,
 * while GET_SERVER_MAX_LEVEL gives a number even when it has none.
 */
#pragma once

#include "client/VHDataTable/RowMap.h"

// Level caps, keyed by the world server's number.
struct VH_LEVEL_INFO_DATA {
  int mIndex = 0;
  int mWorld = 0;
  int mMaxLevel = 0;
  int mDisCount = 0;
};

class VHLevelInfoDataTable {
 public:
  static const TableFile<VH_LEVEL_INFO_DATA> File;
  static RowMap<VH_LEVEL_INFO_DATA> LevelInfoDataDic;

  static void Setup();
  static bool TRY_GET_LEVEL_LIMIT_DATA(int index, const VH_LEVEL_INFO_DATA*& data) {
    return LevelInfoDataDic.TryGet(index, data);
  }
  static int GET_SERVER_MAX_LEVEL(int tWorldNumber);
};
