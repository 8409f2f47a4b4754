#pragma once

#include <functional>
#include <vector>

#include "client/VHCommon/VHMessenger/VHMessenger.h"
#include "client/VHUI/VHUIGame/VHUIStore/VHShopOffers.h"

class VHUIStore;

// A kind of goods within a shop.
struct VHShopMenu {
  int Label;  // string id
  std::function<bool(const VHUIDT::SHOP_ITEM_INFO& offer)> Shows;
};

// All by which the shops of the store differ.
struct VHShopKind {
  VHEnum::E_SHOP_CLASS_TYPE Type;
  std::vector<VHShopMenu> (*Menus)();              // for the current avatar
  int VHUIDT::SHOP_ITEM_INFO::*Order = nullptr;    // null: as the server lists them
  void (*Listen)(VHUIStore& store, VHMsnLRT val);  // to the list that the server sends
  bool ShowsMenusWithoutGoods = true;
  double PollSeconds = 0;  // how often the list is asked for again; 0: never

  static const VHShopKind Silver, Gold, KillPoint, Event;
};
