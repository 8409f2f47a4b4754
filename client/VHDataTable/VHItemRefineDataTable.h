#pragma once

#include "client/VHDataTable/RowMap.h"

// One row for each refine step, keyed by the step that an attempt reaches.
struct VH_ITEM_REFINE_DATA {
  int mIndex = 0;
  int mStep = 0;
  int mComplete = 0;  // 1: this step can be reached
  int mTier_1[4] =
      {};  // grade 3: chance, price in silver, raise, chance to lose a step; in millionths
  int mTier_2[4] = {};  // grade 4, the same
};

class VHItemRefineDataTable {
 public:
  static const TableFile<VH_ITEM_REFINE_DATA> File;

  static void Setup();
  static bool TRY_GET_ITEM_REFINE_DATA(int index, const VH_ITEM_REFINE_DATA*& data) {
    return _ItemRefineDataDic.TryGet(index, data);
  }

 private:
  static RowMap<VH_ITEM_REFINE_DATA> _ItemRefineDataDic;
};
