#pragma once

#include "client/VHDataTable/RowMap.h"

// Keyed by the pet's item.
struct VH_PET_DATA {
  int mIndex = 0;
  int mItemIndex = 0;  // the same number
  int mMaxExp = 0;
  int mMaxStep = 0;
  int mDataNumber3D = 0;  // model
  int mUseStat[4] = {};   // whether it raises attack, defence, life, mana
  int mAddAtk[3] = {};    // by growth, like the next ones
  int mAddDef[3] = {};
  int mAddHp[3] = {};
  int mAddMp[3] = {};
};

class VHPetDataTable {
 public:
  static const TableFile<VH_PET_DATA> File;

  static void Setup();
  static bool TRY_GET_PET_DATA(int index, const VH_PET_DATA*& data) {
    return _PetDataDic.TryGet(index, data);
  }

 private:
  static RowMap<VH_PET_DATA> _PetDataDic;
};
