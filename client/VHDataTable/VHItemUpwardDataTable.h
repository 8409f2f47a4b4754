#pragma once

#include <unordered_set>

#include "client/VHDataTable/RowMap.h"

// Tier-up. The rules look for the item's level and tier, not for the key.
struct VH_ITEM_UPWARD_DATA {
  int mIndex = 0;
  int mTier = 0;  // 0 for items of grade 3, 1 for grade 4
  int mItemLevel = 0;
  int mComplete = 0;    // 1: the tier-up is open
  int mReward[5] = {};  // player level needed, price in silver, unused
  int mMaterial[3] = {};
  int mMaterial_2[3] = {};
};

class VHItemUpwardDataTable {
 public:
  static const TableFile<VH_ITEM_UPWARD_DATA> File;
  static RowMap<VH_ITEM_UPWARD_DATA> ItemUpwardDataDic;

  static void Setup();
  static bool IsMaterialItem(int itemIndex);
  static void AddMaterialItem(int itemIndex);
  static bool TRY_GET_ITEM_UPWARD_DATA(int index, const VH_ITEM_UPWARD_DATA*& data) {
    return ItemUpwardDataDic.TryGet(index, data);
  }

 private:
  static std::unordered_set<int> _MaterialSet;
};
