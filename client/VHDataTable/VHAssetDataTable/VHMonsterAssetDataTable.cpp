/*
 * Makes the model entries of monsters by rule and keeps them by asset id. Setup empties the map
 * and prepares the skins of each monster in the list, which must be there first; later lookups add
 * what is still lacking.
 */
#include "client/VHDataTable/VHAssetDataTable/VHMonsterAssetDataTable.h"

#include "client/VHDataTable/VHMonsterDataTable.h"
#include "client/VHDefine/VHAssetID/VHAssetID.h"
#include "engine/base/Format.h"
#include "engine/base/Log.h"

using engine::Format;

RowMap<VH_ASSET_DATA> VHMonsterAssetDataTable::MonsterAssetDataDic;

void VHMonsterAssetDataTable::Setup() {
  MonsterAssetDataDic.Clear();
  if (!VHMonsterDataTable::MonsterList) {
    engine::LogError("VHMonsterAssetDataTable.Setup> There is no monster list");
    return;
  }
  for (const VH_MONSTER_DATA* monster : *VHMonsterDataTable::MonsterList) {
    // Type WOMAN gets skins 0 to 3 in advance, the others just skin 0.
    const int skins = monster->mType == VHEnum::E_MONSTER_TYPE::WOMAN ? 4 : 1;
    const VH_ASSET_DATA* made = nullptr;
    for (int skin = 0; skin < skins; ++skin) {
      TRY_GET_MONSTER_ASSET_DATA(monster->mDataSortNumber, skin, made);
    }
  }
}

// It returns true even for a model no list names, so success doesn't mean that the asset exists.
// Model 12 with skin 2 gives m_012_002_object in monster@m_012.
bool VHMonsterAssetDataTable::TRY_GET_MONSTER_ASSET_DATA(int resIdx, int skinIdx,
                                                         const VH_ASSET_DATA*& data) {
  const int id = VHAssetID::GetMonsterAssetID(resIdx, skinIdx);
  data = &MonsterAssetDataDic.FindOrAdd(id, [&] {
    return VH_ASSET_DATA{id, Format("m_{0:D3}_{1:D3}_object", resIdx, skinIdx),
                         Format("monster@m_{0:D3}", resIdx)};
  });
  return true;
}
