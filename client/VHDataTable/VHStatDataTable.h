#pragma once

#include "client/VHDataTable/RowMap.h"

// Each pair is the gain from a stat point and from a potion.
struct VH_STAT_DATA {
  int mIndex = 0;
  float mGetLife[2] = {};
  float mGetMana[2] = {};
  float mGetAttackPower[2] = {};
  float mGetDefensePower[2] = {};
  float mGetAttackSuccess[2] = {};
  float mGetAttackBlock[2] = {};
  float mGetElementAttackPower[2] = {};
  float mGetElementAttackBlock[2] = {};
};

class VHStatDataTable {
 public:
  static const TableFile<VH_STAT_DATA> File;
  static RowMap<VH_STAT_DATA> StatDataDic;

  static void Setup();
  static bool TRY_GET_STAT_DATA(int index, const VH_STAT_DATA*& data) {
    return StatDataDic.TryGet(index, data);
  }
};
