/*
 * Loads shop_event_info into _ShopEventDataDic, from which TRY_GET_SHOP_EVENT_DATA serves the rows
 * after Setup.
 */
#include "client/VHDataTable/VHShopEventDataTable.h"

#include "client/VHDataTable/TableFile.h"

using R = VH_SHOP_EVENT_DATA;

// Column 2 fills both the item and its count; column 7 fills a list of varying length.
const TableFile<R> VHShopEventDataTable::File = {
    {"VHShopEventDataTable.Setup", "shop_event_info"},
    {
        {0, Field<&R::mIndex>},
        {1, Field<&R::mCategory>},
        {2, Field<&R::mItemIndex>},
        {3, Field<&R::mDataNumber2D>},
        {4, Field<&R::mPrice>},
        {5, Field<&R::mPurchaseLimitLv>},
        {6, Field<&R::mDescribe>},
        {7, Field<&R::mServerInfo>},
    },
};

RowMap<R> VHShopEventDataTable::_ShopEventDataDic;

void VHShopEventDataTable::Setup() {
  LoadTable(File, _ShopEventDataDic);
}
