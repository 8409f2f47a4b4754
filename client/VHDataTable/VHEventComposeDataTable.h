/*
 * Keeps event recipes by index, beside a set of the items they consume. Setup fills both, so
 * lookups and IsMaterialItem depend on it having run.
 */
#pragma once

#include <unordered_set>

#include "client/VHDataTable/RowMap.h"

struct VH_EVENT_COMPOSE_DATA {
  int mIndex = 0;
  int mMaterialID[4] = {};     // the items that the recipe takes
  int mTierCondition[2] = {};  // lowest and highest score
  int mPrice[2] = {};          // currency (0 gold, 1 silver), price
  // One cell of the file fills this array and the next, up to ten entries in each.
  int mRewardItem[10] = {};
  int mRewardProb[10] = {};
};

class VHEventComposeDataTable {
 public:
  static const TableFile<VH_EVENT_COMPOSE_DATA> File;
  static RowMap<VH_EVENT_COMPOSE_DATA> EventComposeDataTable;

  static void Setup();
  static bool IsMaterialItem(int itemIndex);
  static void AddMaterialItem(int itemIndex);
  static bool TRY_GET_EVENT_COMPOSE_DATA(int index, const VH_EVENT_COMPOSE_DATA*& data) {
    return EventComposeDataTable.TryGet(index, data);
  }

 private:
  static std::unordered_set<int> _MaterialSet;
};
