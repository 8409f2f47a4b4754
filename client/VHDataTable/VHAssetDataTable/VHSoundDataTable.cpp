/*
 * Gathers sound records from the asset_info_sound file and from naming rules into one store keyed
 * by sound id. Setup loads the file, then derives monster, NPC and extra sounds, each passing
 * through Add. The monster and NPC lists must be filled before it runs, since they are walked here
 * once.
 */
#include "client/VHDataTable/VHAssetDataTable/VHSoundDataTable.h"

#include "client/VHDataTable/TableFile.h"
#include "client/VHDataTable/VHAssetDataTable/VHNPCListTable.h"
#include "client/VHDataTable/VHMonsterDataTable.h"
#include "client/VHDefine/VHAssetID/VHSoundID.h"
#include "engine/base/Format.h"

using engine::Format;
using R = VH_SOUND_DATA;

const TableFile<R> VHSoundDataTable::File = {
    {"VHSoundDataTable.AddSoundTableData", "asset_info_sound", kClientDataBundle, "SoundID"},
    {
        {0, Field<&R::mSoundID>},
        {1, Field<&R::mAssetName>},
        {2, Field<&R::mBundleName>},
    },
};

RowMap<R> VHSoundDataTable::_SoundDataDic;

void VHSoundDataTable::Setup() {
  LoadTable(File, _SoundDataDic);
  AddMonsterSoundData();
  AddNpcSoundData();
  AddExtraSoundData();
}

void VHSoundDataTable::Add(int soundID, std::string assetName, std::string bundleName) {
  _SoundDataDic.Add(soundID, {soundID, std::move(assetName), std::move(bundleName)});
}

void VHSoundDataTable::AddMonsterSoundData() {
  // Pairs the motion that goes into the id with the number that ends the asset name: monster 12,
  // motion 5 is m012001006.
  static constexpr struct { int motion, sound; } kSounds[] = {{5, 6}, {6, 9}, {7, 13}};
  // Without a monster list the derived monster sounds are left out, and the later steps still run.
  if (!VHMonsterDataTable::MonsterList) return;
  for (const VH_MONSTER_DATA* monster : *VHMonsterDataTable::MonsterList) {
    const int res = monster->mDataSortNumber;
    for (const auto [motion, sound] : kSounds) {
      Add(VHSoundID::GetMonsterSoundID(res, motion), Format("m{0:D3}001{1:D3}", res, sound),
          Format("monster@m_{0:D3}", res));
    }
  }
}

void VHSoundDataTable::AddNpcSoundData() {
  for (const int res : VHNPCListTable::NPCList) {
    Add(VHSoundID::GetNpcSoundId(res, 2), Format("n{0:D3}001002", res),
        Format("npc@n_{0:D3}", res));
  }
}

void VHSoundDataTable::AddExtraSoundData() {
  // Both bounds are included, so the two calls below add 217 and 14 sounds.
  const auto add = [](int first, int last) {
    for (int i = first; i <= last; ++i) {
      Add(VHSoundID::GetExtraSoundID(i), Format("e{0:D3}001001", i), "sound@extra");
    }
  };
  add(1, 217);
  add(501, 514);
}
