#pragma once

#include "client/VHDataTable/RowMap.h"

struct VH_QIGONG_DATA {
  int mIndex = 0;
  int mCategory = 0;  // 1 to 3 have 12 pages, the others 8
  int mPage = 0;
  int mOpenLevel = 0;             // player level
  int mMaxStep[2] = {};           // tries of the page, how many of the three ability grids apply
  int mPrice[2] = {};             // of a try, unused
  int mRate[3] = {};              // in millionths
  int mMaterial[5] = {};          // item, count, second item, count, price in silver
  int mGetAbility_1[30][3] = {};  // for each point: unused, ability, value
  int mGetAbility_2[30][3] = {};
  int mGetAbility_3[30][3] = {};
  int mBonusSkill[9][3] = {};  // for each weapon kind and tribe: unused, skill, bonus

  // Summed up when the table is loaded: what all steps up to one add, by kind of ability.
  int mAbilityTotals[30][11] = {};
};

class VHQigongDataTable {
 public:
  static const TableFile<VH_QIGONG_DATA> File;
  static RowMap<VH_QIGONG_DATA> QigongDataDic;

  static void Setup();
  static bool TRY_GET_QIGONG_DATA(int index, const VH_QIGONG_DATA*& data) {
    return QigongDataDic.TryGet(index, data);
  }
};
