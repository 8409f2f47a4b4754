#pragma once

#include <vector>

#include "client/VHDataTable/RowMap.h"

// What a character has by its level. Entry t - 1 of a triple belongs to tribe t.
struct VH_LEVEL_DATA {
  int mIndex = 0;          // the level: the row's place in the file
  int mRangeInfo[4] = {};  // experience that fills the level, unused
  int mAttackPower[3] = {};
  int mDefensePower[3] = {};
  int mAttackSuccess[3] = {};
  int mAttackBlock[3] = {};
  int mElementAttackPower[3] = {};
  int mElementDefensePower[3] = {};
  int mLife[3] = {};
  int mMana[3] = {};
  int mStat[4] = {};
};

class VHLevelDataTable {
 public:
  static const TableFile<VH_LEVEL_DATA> File;

  static void Setup();
  static bool TRY_GET_LEVEL_DATA(int level, const VH_LEVEL_DATA*& data);

 private:
  static std::vector<VH_LEVEL_DATA> _LevelData;
};
