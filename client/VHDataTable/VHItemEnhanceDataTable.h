#pragma once

#include <unordered_set>

#include "client/VHDataTable/RowMap.h"

// One row for each enhancement level, keyed by the level that an attempt reaches.
struct VH_ITEM_ENHANCE_DATA {
  int mIndex = 0;
  int mStep = 0;
  int mComplete = 0;        // 1: this level can be reached
  int mLevelUpValue = 0;    // raise of the item's abilities, in thousandths
  int mMaterial_1[4] = {};  // item, chance in millionths, price in silver, unused
  int mMaterial_2[4] = {};
  int mMaterial_3[4] = {};
  int mMaterial_4[4] = {};
  int mMaterial_5[4] = {};
  int mDestroyRate = 0;  // chance in millionths that a failure destroys the item
};

class VHItemEnhanceDataTable {
 public:
  static const TableFile<VH_ITEM_ENHANCE_DATA> File;

  static void Setup();
  static bool IsMaterialItem(int itemIndex);
  static void AddMaterialItem(int itemIndex);
  static bool TRY_GET_ITEM_ENHANCE_DATA(int index, const VH_ITEM_ENHANCE_DATA*& data) {
    return _ItemEnhanceDataDic.TryGet(index, data);
  }

 private:
  static RowMap<VH_ITEM_ENHANCE_DATA> _ItemEnhanceDataDic;
  static std::unordered_set<int> _MaterialSet;
};
