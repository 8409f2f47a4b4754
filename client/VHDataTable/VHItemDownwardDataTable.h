#pragma once

#include <unordered_set>

#include "client/VHDataTable/RowMap.h"

// Tier-down. The rules look for the row whose levels hold the player's.
struct VH_ITEM_DOWNWARD_DATA {
  int mIndex = 0;
  int mUserLevel[2] = {};  // lowest and highest, both included
  int mReward1[5] = {};    // grade 3: item level bound, price, unused, two items given back
  int mReward2[5] = {};    // grade 4, the same
};

class VHItemDownwardDataTable {
 public:
  static const TableFile<VH_ITEM_DOWNWARD_DATA> File;
  static RowMap<VH_ITEM_DOWNWARD_DATA> ItemDownwardDataDic;

  static void Setup();
  static bool IsMaterialItem(int itemIndex);
  static void AddMaterialItem(int itemIndex);
  static bool TRY_GET_ITEM_DOWNWARD_DATA(int index, const VH_ITEM_DOWNWARD_DATA*& data) {
    return ItemDownwardDataDic.TryGet(index, data);
  }

 private:
  static std::unordered_set<int> _MaterialSet;
};
