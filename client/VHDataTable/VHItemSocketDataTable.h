#pragma once

#include "client/VHDataTable/RowMap.h"

struct VH_ITEM_SOCKET_DATA {
  int mIndex = 0;
  int mPrice[5] =
      {};  // open (silver), reset (gold), set (silver), remove (silver), take out whole (gold)
  int mSocketPiercing[5][2] = {};  // for each socket; the second value is the chance to open it
};

class VHItemSocketDataTable {
 public:
  static const TableFile<VH_ITEM_SOCKET_DATA> File;
  static RowMap<VH_ITEM_SOCKET_DATA> ItemSocketDataDic;

  static void Setup();
  static bool TRY_GET_ITEM_SOCKET_DATA(int index, const VH_ITEM_SOCKET_DATA*& data) {
    return ItemSocketDataDic.TryGet(index, data);
  }
};
