#pragma once

#include "client/VHDataTable/RowMap.h"
#include "client/VHDataTable/VHAssetDataTable/VHAnimData.h"

// The motions of vehicles. Names follow a rule, so a lookup makes what is missing.
class VHVehicleAnimDataTable {
 public:
  static void Setup();
  static bool TRY_GET_VEHICLE_ANIM_DATA(int dataIndex, int motionIndex,
                                        const VH_VEHICLE_ANIM_DATA*& data);

 private:
  static RowMap<VH_VEHICLE_ANIM_DATA> _VehicleAnimDataDic;
};
