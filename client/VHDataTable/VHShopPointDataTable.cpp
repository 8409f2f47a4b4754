/*
 * Loads shop_point_info, the goods sold for kill points, into _ShopPointDataDic for
 * TRY_GET_SHOP_POINT_DATA.
 */
#include "client/VHDataTable/VHShopPointDataTable.h"

#include "client/VHDataTable/TableFile.h"

using R = VH_SHOP_POINT_DATA;

// No column for a level limit here, unlike the gold and event shops.
const TableFile<R> VHShopPointDataTable::File = {
    {"VHShopPointDataTable.Setup", "shop_point_info"},
    {
        {0, Field<&R::mIndex>},
        {1, Field<&R::mCategory>},
        {2, Field<&R::mItemIndex>},
        {3, Field<&R::mDataNumber2D>},
        {4, Field<&R::mPrice>},
        {5, Field<&R::mDescribe>},
        {6, Field<&R::mServerInfo>},
    },
};

RowMap<R> VHShopPointDataTable::_ShopPointDataDic;

void VHShopPointDataTable::Setup() {
  LoadTable(File, _ShopPointDataDic);
}
