#pragma once

#include "client/VHDataTable/RowMap.h"
#include "client/VHDataTable/VHAssetDataTable/VH_ASSET_DATA.h"

// The models of monsters. Names follow a rule, so a lookup makes what is missing.
class VHMonsterAssetDataTable {
 public:
  static RowMap<VH_ASSET_DATA> MonsterAssetDataDic;

  static void Setup();
  static bool TRY_GET_MONSTER_ASSET_DATA(int resIdx, int skinIdx, const VH_ASSET_DATA*& data);
};
