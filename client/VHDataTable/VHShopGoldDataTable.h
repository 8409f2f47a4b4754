#pragma once

#include <vector>

#include "client/VHDataTable/RowMap.h"

struct VH_SHOP_GOLD_DATA {
  int mIndex = 0;     // as in the server's list
  int mCategory = 0;  // tab; 0 is not for sale
  int mLabelType = 0;
  int mGetItem[2] = {};   // item, count
  int mDataNumber2D = 0;  // picture
  int mPrice = 0;
  int mPurchaseLimitLv = 0;
  int mDescribe = 0;                  // string id
  std::vector<int> mServerInfo = {};  // world servers that sell it
  int mOrder = 0;
};

class VHShopGoldDataTable {
 public:
  static const TableFile<VH_SHOP_GOLD_DATA> File;
  static RowMap<VH_SHOP_GOLD_DATA> ShopGoldDataDic;

  static void Setup();
  static bool TRY_GET_SHOP_GOLD_DATA(int index, const VH_SHOP_GOLD_DATA*& data) {
    return ShopGoldDataDic.TryGet(index, data);
  }
};
