#pragma once

#include "client/VHDataTable/RowMap.h"
#include "client/VHDataTable/VHAssetDataTable/VHAnimData.h"

// The motions of NPCs. Names follow a rule, so a lookup makes what is missing.
class VHNPCAnimDataTable {
 public:
  static void Setup();
  static bool TRY_GET_NPC_ANIM_DATA(int resIdx, int animIdx, const VH_NPC_ANIM_DATA*& data);

 private:
  static RowMap<VH_NPC_ANIM_DATA> _NPCAnimDataDic;
};
