/*
 * Keeps the wake-up costs by row index and, beside them, the set of items they use, both filled by
 * Setup.
 */
#pragma once

#include <unordered_set>

#include "client/VHDataTable/RowMap.h"

struct VH_ITEM_WAKEUP_DATA {
  int mIndex = 0;
  int mMeans[3] = {};  // material item, currency (0 gold, else silver), price
};

class VHItemWakeUpDataTable {
 public:
  static const TableFile<VH_ITEM_WAKEUP_DATA> File;
  static RowMap<VH_ITEM_WAKEUP_DATA> ItemWakeUpDataDic;

  static void Setup();
  static bool IsMaterialItem(int itemIndex);
  // Can also be called from outside, but the next Setup clears what was added that way.
  static void AddMaterialItem(int itemIndex);
  static bool TRY_GET_ITEM_WAKEUP_DATA(int index, const VH_ITEM_WAKEUP_DATA*& data) {
    return ItemWakeUpDataDic.TryGet(index, data);
  }

 private:
  static std::unordered_set<int> _MaterialSet;
};
