/*
 * Makes monster motions from naming rules and keeps them by animation id. Setup prepares motions 1
 * to 7 of each listed monster, so the monster list must exist by then; the lookup makes others
 * when first asked for.
 */
#include "client/VHDataTable/VHAssetDataTable/VHMonsterAnimDataTable.h"

#include "client/VHDataTable/VHMonsterDataTable.h"
#include "client/VHDefine/VHActorID/VHAnimID.h"
#include "client/VHDefine/VHAssetID/VHEffectID.h"
#include "client/VHDefine/VHAssetID/VHSoundID.h"
#include "engine/base/Format.h"
#include "engine/base/Log.h"

using engine::Format;

RowMap<VH_MONSTER_ANIM_DATA> VHMonsterAnimDataTable::_MonsterAnimDataDic;

void VHMonsterAnimDataTable::Setup() {
  _MonsterAnimDataDic.Clear();
  if (!VHMonsterDataTable::MonsterList) {
    engine::LogError("VHMonsterAnimDataTable.Setup> There is no monster list");
    return;
  }
  for (const VH_MONSTER_DATA* monster : *VHMonsterDataTable::MonsterList) {
    // The pointer is only there to satisfy the lookup; the call is made for the entry it adds.
    const VH_MONSTER_ANIM_DATA* made = nullptr;
    for (int anim = 1; anim <= 7; ++anim) {
      TRY_GET_MONSTER_ANIM_DATA(monster->mDataSortNumber, anim, made);
    }
  }
}

bool VHMonsterAnimDataTable::TRY_GET_MONSTER_ANIM_DATA(int resIdx, int animIdx,
                                                       const VH_MONSTER_ANIM_DATA*& data) {
  // Limiting the motion before the id is formed keeps id and name in step: 12000 becomes 0 and
  // gives a_000.
  animIdx = KnownMotion(animIdx);
  const int id = VHMonsterAnimID::Get(resIdx, animIdx);
  // The lambda runs only on a miss, so a known motion costs no formatting.
  data = &_MonsterAnimDataDic.FindOrAdd(id, [&] {
    VH_MONSTER_ANIM_DATA anim{
        {id, Format("a_{0:D3}", animIdx), Format("monster@m_{0:D3}", resIdx)}};
    // Motions 5 and 7 get an effect, and 5 to 7 a sound: motion 6 is heard but has no effect.
    if (animIdx == 5 || animIdx == 7) {
      anim.mEffectID = VHEffectID::GetMonsterEffectID(resIdx, animIdx);
    }
    if (animIdx >= 5 && animIdx <= 7) {
      anim.mSoundID = VHSoundID::GetMonsterSoundID(resIdx, animIdx);
    }
    return anim;
  });
  return true;
}
