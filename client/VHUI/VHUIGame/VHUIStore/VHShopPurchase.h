#pragma once

#include "client/VHUI/VHUIGame/VHUIStore/VHShopOffers.h"

// A purchase in one of the shops.
struct VHShopPurchase {
  // Asks the server for so many of an offer. Nothing is sent if something stands against it; that
  // is shown to the player.
  static bool Buy(const VHUIDT::SHOP_ITEM_INFO& offer, int count);
};
