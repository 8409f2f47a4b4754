/*
 * Declares the row of the accumulated payment table and its lookup by index, which finds nothing
 * until Setup has run.
 */
#pragma once

#include "client/VHDataTable/RowMap.h"

struct VH_ACCUMULATE_PAY_INFO_DATA {
  int mIndex = 0;
  int mCategory = 0;       // page
  int mAccumulate = 0;     // amount to reach
  int mReward[2][2] = {};  // item and count of each reward
};

class VHAccumulatePayInfoDataTable {
 public:
  static const TableFile<VH_ACCUMULATE_PAY_INFO_DATA> File;
  static RowMap<VH_ACCUMULATE_PAY_INFO_DATA> AccumulatePayInfoDataDic;

  static void Setup();
  // An unknown index gives false and sets data to null; a found row is valid until the next Setup.
  static bool TRY_GET_ACCUMULATE_PAY_INFO_DATA(int index,
                                               const VH_ACCUMULATE_PAY_INFO_DATA*& data) {
    return AccumulatePayInfoDataDic.TryGet(index, data);
  }
};
