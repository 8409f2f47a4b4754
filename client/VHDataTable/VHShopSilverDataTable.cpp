/*
 * Loads shop_silver_info into _ShopSilverDataDic for TRY_GET_SHOP_SILVER_DATA to search.
 */
#include "client/VHDataTable/VHShopSilverDataTable.h"

#include "client/VHDataTable/TableFile.h"

using R = VH_SHOP_SILVER_DATA;

// Neither a price nor a count is read here: mItemIndex is a single number, not a pair.
const TableFile<R> VHShopSilverDataTable::File = {
    {"VHShopSilverDataTable.Setup", "shop_silver_info"},
    {
        {0, Field<&R::mIndex>},
        {1, Field<&R::mCategory>},
        {2, Field<&R::mItemIndex>},
        {3, Field<&R::mDataNumber2D>},
        {4, Field<&R::mDescribe>},
        {5, Field<&R::mServerInfo>},
    },
};

RowMap<R> VHShopSilverDataTable::_ShopSilverDataDic;

void VHShopSilverDataTable::Setup() {
  LoadTable(File, _ShopSilverDataDic);
}
