/*
 * Builds pet model records from the numbers in PetList and keeps them by asset id. Setup makes
 * models 1 to 5 of each listed pet, so the list has to be loaded first; other models are made when
 * a lookup asks for them.
 */
#include "client/VHDataTable/VHAssetDataTable/VHPetAssetDataTable.h"

#include "client/VHDataTable/VHAssetDataTable/VHPetListTable.h"
#include "client/VHDefine/VHAssetID/VHAssetID.h"
#include "engine/base/Format.h"

using engine::Format;

RowMap<VH_ASSET_DATA> VHPetAssetDataTable::_PetAssetDataDic;

void VHPetAssetDataTable::Setup() {
  _PetAssetDataDic.Clear();
  const VH_ASSET_DATA* made = nullptr;
  for (const int res : VHPetListTable::PetList) {
    for (int model = 1; model <= 5; ++model) TRY_GET_PET_ASSET_DATA(res, model, made);
  }
}

bool VHPetAssetDataTable::TRY_GET_PET_ASSET_DATA(int resIdx, int modelIdx,
                                                 const VH_ASSET_DATA*& data) {
  const int id = VHAssetID::GetPetAssetID(resIdx, modelIdx);
  // Pet 7, model 2 becomes p_007_002 in bundle pet@p_007.
  data = &_PetAssetDataDic.FindOrAdd(id, [&] {
    return VH_ASSET_DATA{id, Format("p_{0:D3}_{1:D3}", resIdx, modelIdx),
                         Format("pet@p_{0:D3}", resIdx)};
  });
  return true;
}
