/*
 * Loads the asset and bundle names of dropped items by asset id; a repeated or non-positive id
 * ends the load, and the rows before it stay.
 */
#include "client/VHDataTable/VHAssetDataTable/VHDropItemAssetDataTable.h"

#include "client/VHDataTable/TableFile.h"

using R = VH_ASSET_DATA;

const TableFile<R> VHDropItemAssetDataTable::File = {
    {"VHDropItemAssetDataTable.Setup", "asset_info_drop_item", kClientDataBundle, "index"},
    {
        {0, Field<&R::mAssetID>},
        {1, Field<&R::mAssetName>},
        {2, Field<&R::mBundleName>},
    },
};

RowMap<R> VHDropItemAssetDataTable::_DropItemDataDic;

void VHDropItemAssetDataTable::Setup() {
  LoadTable(File, _DropItemDataDic);
}
