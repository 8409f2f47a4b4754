/*
 * Builds vehicle motion records by naming rule and keeps them by animation id. Setup makes motions
 * 1 and 2 of each listed vehicle, so VehicleList has to be loaded first; another motion is made at
 * its first lookup.
 */
#include "client/VHDataTable/VHAssetDataTable/VHVehicleAnimDataTable.h"

#include "client/VHDataTable/VHAssetDataTable/VHVehicleListTable.h"
#include "client/VHDefine/VHActorID/VHAnimID.h"
#include "engine/base/Format.h"

using engine::Format;

RowMap<VH_VEHICLE_ANIM_DATA> VHVehicleAnimDataTable::_VehicleAnimDataDic;

void VHVehicleAnimDataTable::Setup() {
  _VehicleAnimDataDic.Clear();
  const VH_VEHICLE_ANIM_DATA* made = nullptr;
  for (const int res : VHVehicleListTable::VehicleList) {
    for (const int anim : {1, 2}) TRY_GET_VEHICLE_ANIM_DATA(res, anim, made);
  }
}

bool VHVehicleAnimDataTable::TRY_GET_VEHICLE_ANIM_DATA(int dataIndex, int motionIndex,
                                                       const VH_VEHICLE_ANIM_DATA*& data) {
  const int id = VHVehicleAnimID::Get(dataIndex, motionIndex);
  // Vehicle 4, motion 2 becomes a_002 in bundle beast@b_004.
  data = &_VehicleAnimDataDic.FindOrAdd(id, [&] {
    return VH_VEHICLE_ANIM_DATA{
        {id, Format("a_{0:D3}", motionIndex), Format("beast@b_{0:D3}", dataIndex)}};
  });
  return true;
}
