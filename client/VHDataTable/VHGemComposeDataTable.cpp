/*
 * Loads the jewel recipes into a public map. TRY_GET_GEM_COMPOSE_DATA takes a row index, not a
 * score, so finding the range means walking the rows.
 */
#include "client/VHDataTable/VHGemComposeDataTable.h"

#include "client/VHDataTable/TableFile.h"

using R = VH_GEM_COMPOSE_DATA;

const TableFile<R> VHGemComposeDataTable::File = {
    {"VHGemComposeDataTable.Setup", "gem_compose_info"},
    {
        {0, Field<&R::mIndex>},
        {1, Field<&R::wTierCondition>},
        {2, Field<&R::mPrice>},
        {3, Field<&R::mReward>},
    },
};

RowMap<R> VHGemComposeDataTable::GemComposeDic;

void VHGemComposeDataTable::Setup() {
  LoadTable(File, GemComposeDic);
}
