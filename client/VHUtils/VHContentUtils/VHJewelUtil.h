#pragma once

#include "client/VHDataTable/VHItemSocketDataTable.h"
#include "client/VHUtils/VHContentUtils/VHRules.h"

// What opening sockets and setting jewels costs; -1 without design data.
struct VHJewelUtil {
  static constexpr int MAX_SOCKET_SIZE = 5;  // of an item

  static int GetSocketing_SilverPrice() { return Price(0); }
  static int GetSocketReset_GoldPrice() { return Price(1); }
  static int GetEquipJewel_SilverPrice() { return Price(2); }
  static int GetRemoveJewel_SilverPrice() { return Price(3); }
  static int GetUnEquipJewel_GoldPrice() { return Price(4); }
  static int GetSoketProb(int socket) {  // chance to open the first, second, … socket
    const VH_ITEM_SOCKET_DATA* row = Row();
    return row && IsBetween(socket, 1, MAX_SOCKET_SIZE) ? row->mSocketPiercing[socket - 1][1] : -1;
  }

 private:
  static const VH_ITEM_SOCKET_DATA* Row() {
    const VH_ITEM_SOCKET_DATA* row = nullptr;
    VHItemSocketDataTable::TRY_GET_ITEM_SOCKET_DATA(1, row);
    return row;
  }
  static int Price(int kind) { return Row() ? Row()->mPrice[kind] : -1; }
};
