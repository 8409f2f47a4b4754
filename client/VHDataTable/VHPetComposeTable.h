#pragma once

#include "client/VHDataTable/RowMap.h"

struct VH_PET_COMPOSE_DATA {
  int mIndex = 0;
  int mTier = 0;  // 0 for pets of grade 3, 1 for the others
  int mStepNo = 0;
  int cExpCondition[2] = {};  // lowest and highest score; every 10,000 experience of a pet counts 1
  int mPrice = 0;
  int cReward[30] = {};      // pet items, 0 for an empty entry
  int cProbablity[30] = {};  // in millionths
  int cJackpot[3] = {};      // unused, least, greatest
};

class VHPetComposeTable {
 public:
  static const TableFile<VH_PET_COMPOSE_DATA> File;
  static RowMap<VH_PET_COMPOSE_DATA> PetComposeDic;

  static void Setup();
  static bool TRY_GET_PET_DATA(int index, const VH_PET_COMPOSE_DATA*& data) {
    return PetComposeDic.TryGet(index, data);
  }
};
