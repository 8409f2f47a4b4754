/*
 * Loads the atlas and sprite names of icons, keyed by IconID; loading again replaces the rows, so
 * pointers from earlier lookups end there.
 */
#include "client/VHDataTable/VHAssetDataTable/VHIconDataTable.h"

#include "client/VHDataTable/TableFile.h"

using R = VH_ICON_DATA;

const TableFile<R> VHIconDataTable::File = {
    {"VHIconDataTable.Setup", "asset_info_icon", kClientDataBundle, "IconID"},
    {
        {0, Field<&R::mIconID>},
        {1, Field<&R::mAtlasName>},
        {2, Field<&R::mSpriteName>},
    },
};

RowMap<R> VHIconDataTable::_IconDataDic;

void VHIconDataTable::Setup() {
  LoadTable(File, _IconDataDic);
}
