#pragma once

#include "client/VHDataTable/RowMap.h"
#include "client/VHDataTable/VHAssetDataTable/VHAnimData.h"

// The motions of monsters. Names follow a rule, so a lookup makes what is missing.
class VHMonsterAnimDataTable {
 public:
  static void Setup();
  static bool TRY_GET_MONSTER_ANIM_DATA(int resIdx, int animIdx, const VH_MONSTER_ANIM_DATA*& data);

 private:
  static RowMap<VH_MONSTER_ANIM_DATA> _MonsterAnimDataDic;
};
