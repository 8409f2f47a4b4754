/*
 * Offers the field boss table in two ways, a row by its index and a yes or no by monster number,
 * both answered from the private map that Setup fills.
 */
#pragma once

#include "client/VHDataTable/RowMap.h"

struct VH_FIELD_BOSS_DATA {
  int mIndex = 0;
  int mMonsterIndex = 0;
  int mZoneNum = 0;
};

class VHFieldBossDataTable {
 public:
  static const TableFile<VH_FIELD_BOSS_DATA> File;

  static void Setup();
  static bool IS_FIELD_BOSS(int monsterIndex);
  static bool TRY_GET_FIELD_BOSS_DATA(int index, const VH_FIELD_BOSS_DATA*& data) {
    return _FieldBossDataDic.TryGet(index, data);
  }

 private:
  static RowMap<VH_FIELD_BOSS_DATA> _FieldBossDataDic;
};
