#pragma once

#include "client/VHDataTable/VHAssetDataTable/VHModelList.h"

// The models of vehicles. Their other catalogs are made from it.
class VHVehicleListTable {
 public:
  static const TableFile<VH_MODEL_DATA> File;
  static std::vector<int> VehicleList;

  static void Setup() { LoadModelList(File, "Vehicle", VehicleList); }
};
