/*
 * Ties the vehicle_list table to its single column, the model number, and holds the resulting
 * list.
 */
#include "client/VHDataTable/VHAssetDataTable/VHVehicleListTable.h"

#include "client/VHDataTable/TableFile.h"

const TableFile<VH_MODEL_DATA> VHVehicleListTable::File = {
    {"VHVehicleListTable.Setup", "vehicle_list", kClientDataBundle},
    {{0, Field<&VH_MODEL_DATA::mModel>}},
};

std::vector<int> VHVehicleListTable::VehicleList;
