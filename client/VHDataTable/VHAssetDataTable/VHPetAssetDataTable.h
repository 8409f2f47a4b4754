#pragma once

#include "client/VHDataTable/RowMap.h"
#include "client/VHDataTable/VHAssetDataTable/VH_ASSET_DATA.h"

// The models of pets. Names follow a rule, so a lookup makes what is missing.
class VHPetAssetDataTable {
 public:
  static void Setup();
  static bool TRY_GET_PET_ASSET_DATA(int resIdx, int modelIdx, const VH_ASSET_DATA*& data);

 private:
  static RowMap<VH_ASSET_DATA> _PetAssetDataDic;
};
