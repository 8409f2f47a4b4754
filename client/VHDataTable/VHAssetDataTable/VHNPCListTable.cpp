/*
 * Describes the one-column file npc_list and holds the model numbers read from it.
 */
#include "client/VHDataTable/VHAssetDataTable/VHNPCListTable.h"

#include "client/VHDataTable/TableFile.h"

const TableFile<VH_MODEL_DATA> VHNPCListTable::File = {
    {"VHNPCListTable.Setup", "npc_list", kClientDataBundle},
    {{0, Field<&VH_MODEL_DATA::mModel>}},
};

std::vector<int> VHNPCListTable::NPCList;
