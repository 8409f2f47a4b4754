#pragma once

#include "client/VHDataTable/VHAssetDataTable/VHModelList.h"

// The models of pets. Their other catalogs are made from it.
class VHPetListTable {
 public:
  static const TableFile<VH_MODEL_DATA> File;
  static std::vector<int> PetList;

  static void Setup() { LoadModelList(File, "Pet", PetList); }
};
