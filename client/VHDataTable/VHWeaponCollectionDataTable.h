#pragma once

#include "client/VHDataTable/RowMap.h"

// Sets of items that give a bonus once all are registered.
struct VH_WEAPON_COLLECTION_DATA {
  int mIndex = 0;
  int mTitle = 0;               // string id
  int mCollectionInfo[2] = {};  // tribe minus one (3: every tribe), grade
  int mListInfo[6] = {};        // the item of each slot, 0 for an unused slot
  int mEnhanceInfo[3] =
      {};  // enhancement, refine step, pet experience in percent (above 0: slots hold pets)
  int mBonusRate[6] = {};  // for each ability, in ten-thousandths
};

class VHWeaponCollectionDataTable {
 public:
  static const TableFile<VH_WEAPON_COLLECTION_DATA> File;
  static RowMap<VH_WEAPON_COLLECTION_DATA> WeaponCollectionDic;

  static void Setup();
  static bool TRY_GET_WEAPON_COLLECTION_DATA(int index, const VH_WEAPON_COLLECTION_DATA*& data) {
    return WeaponCollectionDic.TryGet(index, data);
  }
};
