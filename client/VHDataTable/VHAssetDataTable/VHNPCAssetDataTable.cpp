/*
 * Makes NPC model entries by rule, in advance for the models in NPCList and otherwise on first
 * lookup. The list must be loaded before Setup.
 */
#include "client/VHDataTable/VHAssetDataTable/VHNPCAssetDataTable.h"

#include "client/VHDataTable/VHAssetDataTable/VHNPCListTable.h"
#include "client/VHDefine/VHAssetID/VHAssetID.h"
#include "engine/base/Format.h"

using engine::Format;

RowMap<VH_ASSET_DATA> VHNPCAssetDataTable::_NPCAssetDataDic;

void VHNPCAssetDataTable::Setup() {
  _NPCAssetDataDic.Clear();
  const VH_ASSET_DATA* made = nullptr;
  for (const int res : VHNPCListTable::NPCList) TRY_GET_NPC_ASSET_DATA(res, made);
}

// Always true, as a miss adds an entry: model 7 gives n_007_000_object in npc@n_007.
bool VHNPCAssetDataTable::TRY_GET_NPC_ASSET_DATA(int resIdx, const VH_ASSET_DATA*& data) {
  const int id = VHAssetID::GetNPCAssetID(resIdx);
  data = &_NPCAssetDataDic.FindOrAdd(id, [&] {
    return VH_ASSET_DATA{id, Format("n_{0:D3}_000_object", resIdx), Format("npc@n_{0:D3}", resIdx)};
  });
  return true;
}
