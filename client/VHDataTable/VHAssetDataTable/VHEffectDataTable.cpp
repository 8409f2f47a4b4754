/*
 * Gathers effects from asset_info_effect and adds two for each listed monster, named by its model
 * number. The monster list has to be filled before Setup; without it only the file's effects are
 * there.
 */
#include "client/VHDataTable/VHAssetDataTable/VHEffectDataTable.h"

#include "client/VHDataTable/TableFile.h"
#include "client/VHDataTable/VHMonsterDataTable.h"
#include "client/VHDefine/VHAssetID/VHEffectID.h"
#include "engine/base/Format.h"

using engine::Format;
using R = VH_EFFECT_DATA;

const TableFile<R> VHEffectDataTable::File = {
    {"VHEffectDataTable.AddEffectTableData", "asset_info_effect", kClientDataBundle, "EffectID"},
    {
        {0, Field<&R::mEffectID>},
        {1, Field<&R::mAssetName>},
        {2, Field<&R::mBundleName>},
    },
};

RowMap<R> VHEffectDataTable::_EffectDataDic;

void VHEffectDataTable::Setup() {
  // This goes first because it clears the map. A file row also wins over a made one with the same
  // id, since Add keeps what is there.
  LoadTable(File, _EffectDataDic);
  AddMonsterEffectData();
}

void VHEffectDataTable::AddMonsterEffectData() {
  if (!VHMonsterDataTable::MonsterList) return;
  for (const VH_MONSTER_DATA* monster : *VHMonsterDataTable::MonsterList) {
    const int res = monster->mDataSortNumber;
    // Model 12 with motion 5 gives e012005 in monster@m_012.
    for (const int motion : {5, 7}) {
      const int id = VHEffectID::GetMonsterEffectID(res, motion);
      _EffectDataDic.Add(
          id, {id, Format("e{0:D3}{1:D3}", res, motion), Format("monster@m_{0:D3}", res)});
    }
  }
}
