/*
 * Makes NPC motions by rule and keeps them by animation id. Setup prepares motions 1 and 2 for
 * each model in NPCList, so that list is loaded first; an empty one leaves everything to the
 * lookups.
 */
#include "client/VHDataTable/VHAssetDataTable/VHNPCAnimDataTable.h"

#include "client/VHDataTable/VHAssetDataTable/VHNPCListTable.h"
#include "client/VHDefine/VHActorID/VHAnimID.h"
#include "client/VHDefine/VHAssetID/VHSoundID.h"
#include "engine/base/Format.h"

using engine::Format;

RowMap<VH_NPC_ANIM_DATA> VHNPCAnimDataTable::_NPCAnimDataDic;

void VHNPCAnimDataTable::Setup() {
  _NPCAnimDataDic.Clear();
  const VH_NPC_ANIM_DATA* made = nullptr;
  for (const int res : VHNPCListTable::NPCList) {
    for (const int anim : {1, 2}) TRY_GET_NPC_ANIM_DATA(res, anim, made);
  }
}

bool VHNPCAnimDataTable::TRY_GET_NPC_ANIM_DATA(int resIdx, int animIdx,
                                               const VH_NPC_ANIM_DATA*& data) {
  // A motion outside 0 to 9999 shares the entry of motion 0.
  animIdx = KnownMotion(animIdx);
  const int id = VHNPCAnimID::Get(resIdx, animIdx);
  data = &_NPCAnimDataDic.FindOrAdd(id, [&] {
    // The 0 is the effect: made NPC motions have a sound id but no effect.
    return VH_NPC_ANIM_DATA{{id, Format("a_{0:D3}", animIdx), Format("npc@n_{0:D3}", resIdx), 0,
                             VHSoundID::GetNpcSoundId(resIdx, animIdx)}};
  });
  return true;
}
