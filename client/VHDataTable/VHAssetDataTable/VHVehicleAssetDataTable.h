#pragma once

#include "client/VHDataTable/RowMap.h"
#include "client/VHDataTable/VHAssetDataTable/VH_ASSET_DATA.h"

// The models of vehicles. Names follow a rule, so a lookup makes what is missing.
class VHVehicleAssetDataTable {
 public:
  static void Setup();
  static bool TRY_GET_VEHICLE_ASSET_DATA(int resIdx, const VH_ASSET_DATA*& data);

 private:
  static RowMap<VH_ASSET_DATA> _VehicleAssetDataDic;
};
