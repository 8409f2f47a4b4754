#pragma once

#include "client/VHDataTable/RowMap.h"
#include "client/VHDataTable/VHAssetDataTable/VH_ASSET_DATA.h"

// The models of NPCs. Names follow a rule, so a lookup makes what is missing.
class VHNPCAssetDataTable {
 public:
  static void Setup();
  static bool TRY_GET_NPC_ASSET_DATA(int resIdx, const VH_ASSET_DATA*& data);

 private:
  static RowMap<VH_ASSET_DATA> _NPCAssetDataDic;
};
