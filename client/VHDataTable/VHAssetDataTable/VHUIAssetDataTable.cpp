/*
 * Loads the dialog layouts from asset_info_ui in the client data bundle. The first three columns
 * give the id, asset name and bundle name.
 */
#include "client/VHDataTable/VHAssetDataTable/VHUIAssetDataTable.h"

#include "client/VHDataTable/TableFile.h"

using R = VH_ASSET_DATA;

const TableFile<R> VHUIAssetDataTable::File = {
    {"VHUIAssetDataTable.Setup", "asset_info_ui", kClientDataBundle, "AssetID"},
    {
        {0, Field<&R::mAssetID>},
        {1, Field<&R::mAssetName>},
        {2, Field<&R::mBundleName>},
    },
};

RowMap<R> VHUIAssetDataTable::_UIAssetDataDic;

void VHUIAssetDataTable::Setup() {
  LoadTable(File, _UIAssetDataDic);
}
