/*
 * Loads shop_gold_info into ShopGoldDataDic, which is public, so the goods can be looked up by
 * index or walked through directly.
 */
#include "client/VHDataTable/VHShopGoldDataTable.h"

#include "client/VHDataTable/TableFile.h"

using R = VH_SHOP_GOLD_DATA;

// mOrder is read from the last column, after the list of servers in column 8.
const TableFile<R> VHShopGoldDataTable::File = {
    {"VHShopGoldDataTable.Setup", "shop_gold_info"},
    {
        {0, Field<&R::mIndex>},
        {1, Field<&R::mCategory>},
        {2, Field<&R::mLabelType>},
        {3, Field<&R::mGetItem>},
        {4, Field<&R::mDataNumber2D>},
        {5, Field<&R::mPrice>},
        {6, Field<&R::mPurchaseLimitLv>},
        {7, Field<&R::mDescribe>},
        {8, Field<&R::mServerInfo>},
        {9, Field<&R::mOrder>},
    },
};

RowMap<R> VHShopGoldDataTable::ShopGoldDataDic;

void VHShopGoldDataTable::Setup() {
  LoadTable(File, ShopGoldDataDic);
}
