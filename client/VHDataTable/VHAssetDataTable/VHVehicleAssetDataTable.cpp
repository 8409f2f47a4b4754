/*
 * Builds one model record for each vehicle in VehicleList, which has to be loaded before Setup. A
 * vehicle outside the list gets its record at its first lookup.
 */
#include "client/VHDataTable/VHAssetDataTable/VHVehicleAssetDataTable.h"

#include "client/VHDataTable/VHAssetDataTable/VHVehicleListTable.h"
#include "client/VHDefine/VHAssetID/VHAssetID.h"
#include "engine/base/Format.h"

using engine::Format;

RowMap<VH_ASSET_DATA> VHVehicleAssetDataTable::_VehicleAssetDataDic;

void VHVehicleAssetDataTable::Setup() {
  _VehicleAssetDataDic.Clear();
  const VH_ASSET_DATA* made = nullptr;
  for (const int res : VHVehicleListTable::VehicleList) TRY_GET_VEHICLE_ASSET_DATA(res, made);
}

bool VHVehicleAssetDataTable::TRY_GET_VEHICLE_ASSET_DATA(int resIdx, const VH_ASSET_DATA*& data) {
  const int id = VHAssetID::GetVehicleAssetID(resIdx);
  // The asset name pads to three digits, the bundle to two: 7 gives b_007 in b07.
  data = &_VehicleAssetDataDic.FindOrAdd(id, [&] {
    return VH_ASSET_DATA{id, Format("b_{0:D3}", resIdx), Format("b{0:D2}", resIdx)};
  });
  return true;
}
