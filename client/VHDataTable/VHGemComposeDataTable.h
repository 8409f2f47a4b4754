#pragma once

#include "client/VHDataTable/RowMap.h"

// Jewel recipes. The first row whose range holds the jewels' score applies.
struct VH_GEM_COMPOSE_DATA {
  int mIndex = 0;
  int wTierCondition[2] = {};  // lowest and highest score
  int mPrice = 0;
  int mReward = 0;
};

class VHGemComposeDataTable {
 public:
  static const TableFile<VH_GEM_COMPOSE_DATA> File;
  static RowMap<VH_GEM_COMPOSE_DATA> GemComposeDic;

  static void Setup();
  static bool TRY_GET_GEM_COMPOSE_DATA(int index, const VH_GEM_COMPOSE_DATA*& data) {
    return GemComposeDic.TryGet(index, data);
  }
};
