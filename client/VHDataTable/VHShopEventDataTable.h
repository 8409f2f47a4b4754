#pragma once

#include <vector>

#include "client/VHDataTable/RowMap.h"

struct VH_SHOP_EVENT_DATA {
  int mIndex = 0;  // as in the server's list
  int mCategory = 0;
  int mItemIndex[2] = {};  // item, count
  int mDataNumber2D = 0;   // picture
  int mPrice = 0;
  int mPurchaseLimitLv = 0;
  int mDescribe = 0;                  // string id
  std::vector<int> mServerInfo = {};  // world servers that sell it
};

class VHShopEventDataTable {
 public:
  static const TableFile<VH_SHOP_EVENT_DATA> File;

  static void Setup();
  static bool TRY_GET_SHOP_EVENT_DATA(int index, const VH_SHOP_EVENT_DATA*& data) {
    return _ShopEventDataDic.TryGet(index, data);
  }

 private:
  static RowMap<VH_SHOP_EVENT_DATA> _ShopEventDataDic;
};
