/*
 * Ties the pet_list table to its single column, the model number, and holds the resulting list.
 */
#include "client/VHDataTable/VHAssetDataTable/VHPetListTable.h"

#include "client/VHDataTable/TableFile.h"

const TableFile<VH_MODEL_DATA> VHPetListTable::File = {
    {"VHPetListTable.Setup", "pet_list", kClientDataBundle},
    {{0, Field<&VH_MODEL_DATA::mModel>}},
};

std::vector<int> VHPetListTable::PetList;
