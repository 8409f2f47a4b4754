#pragma once

#include <vector>

#include "client/VHDataTable/RowMap.h"

struct VH_SHOP_POINT_DATA {
  int mIndex = 0;  // as in the server's list
  int mCategory = 0;
  int mItemIndex[2] = {};             // item, count
  int mDataNumber2D = 0;              // picture
  int mPrice = 0;                     // in kill points
  int mDescribe = 0;                  // string id
  std::vector<int> mServerInfo = {};  // world servers that sell it
};

class VHShopPointDataTable {
 public:
  static const TableFile<VH_SHOP_POINT_DATA> File;

  static void Setup();
  static bool TRY_GET_SHOP_POINT_DATA(int index, const VH_SHOP_POINT_DATA*& data) {
    return _ShopPointDataDic.TryGet(index, data);
  }

 private:
  static RowMap<VH_SHOP_POINT_DATA> _ShopPointDataDic;
};
