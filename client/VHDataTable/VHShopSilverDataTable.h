#pragma once

#include <vector>

#include "client/VHDataTable/RowMap.h"

struct VH_SHOP_SILVER_DATA {
  int mIndex = 0;  // as in the server's list
  int mCategory = 0;
  int mItemIndex = 0;
  int mDataNumber2D = 0;              // picture
  int mDescribe = 0;                  // string id
  std::vector<int> mServerInfo = {};  // world servers that sell it
};

class VHShopSilverDataTable {
 public:
  static const TableFile<VH_SHOP_SILVER_DATA> File;

  static void Setup();
  static bool TRY_GET_SHOP_SILVER_DATA(int index, const VH_SHOP_SILVER_DATA*& data) {
    return _ShopSilverDataDic.TryGet(index, data);
  }

 private:
  static RowMap<VH_SHOP_SILVER_DATA> _ShopSilverDataDic;
};
