#pragma once

#include "client/VHDataTable/RowMap.h"

// What a box item can give.
struct VH_GACHA_DATA {
  int mIndex = 0;
  int mUseItemIndex = 0;     // the box
  int mSelectCount[2] = {};  // (1)(…) gives one reward, (0)(n) gives n, anything else none
  int mReward[50] = {};
  int mItemCount[50] = {};
};

class VHGachaDataTable {
 public:
  static const TableFile<VH_GACHA_DATA> File;
  static RowMap<VH_GACHA_DATA> GachaDataTable;

  static void Setup();
  static bool TRY_GET_GACHA_DATA(int index, const VH_GACHA_DATA*& data) {
    return GachaDataTable.TryGet(index, data);
  }
};
