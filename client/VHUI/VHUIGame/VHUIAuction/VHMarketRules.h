#pragma once

#include <vector>

#include "client/VHNetwork/VHUIDTRecords.h"
#include "client/VHUI/VHUIGame/VHUIAuction/ItemFilter.h"

// What holds for the goods of the market, whoever shows them.
struct VHMarketRules {
  using AUCTION_INFO = VHUIDT::AUCTION_INFO;

  static bool HasExpired(const AUCTION_INFO& listing);
  static int RemainMinutes(const AUCTION_INFO& listing);
  static std::string RemainText(const AUCTION_INFO& listing);

  // Those that the player looks for and can still buy, by price. Equal prices keep their order.
  static std::vector<AUCTION_INFO> Select(const std::vector<AUCTION_INFO>& listings,
                                          const ItemFilter& filter, bool isAscending);

  static std::int64_t PriceOf(const AUCTION_INFO& listing, int count) {
    return std::int64_t{listing.tGoldMoney} * count;
  }
  // Whether the market takes it. Simple weapons and armour aren't worth its while.
  static bool IsAuctionItem(VHItemRow data);
  // Why an item didn't come from the market: the server doesn't say, but a full bag is a good guess.
  static int WhyNotReceived(int otherwise);
};
