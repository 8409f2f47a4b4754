#pragma once

#include "client/VHDataTable/RowMap.h"

// Buffs by player level and tribe rank; entry r - 1 of a triple belongs to rank r.
struct VH_TRIBE_DATA {
  int mIndex = 0;
  int mUserLv[2] = {};  // lowest and highest
  int mEXPTribeBuff[3] = {};
  int mMonTribeBuff[3] = {};
  int mDropTribeBuff[3] = {};
  int mSilverTribeBuff[3] = {};
};

class VHTribeDataTable {
 public:
  static const TableFile<VH_TRIBE_DATA> File;
  static RowMap<VH_TRIBE_DATA> TribeDataDic;

  static void Setup();
  static bool TRY_GET_TRIBE_DATA(int index, const VH_TRIBE_DATA*& data) {
    return TribeDataDic.TryGet(index, data);
  }
};
