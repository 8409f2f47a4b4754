#pragma once

#include <string>

#include "client/VHGlobalData/ItemRecords.h"

// Records that replies hand to the screens with their events.
namespace VHUIDT {

struct FRIEND_DATA {
  std::string Name;
  int Lv = 0;
  int ZoneNumber = 0;
  std::string GuildName;
  int MarkSort = 0;
  int MarkColor = 0;
  int mTribe0 = 0;
  int mTribe1 = 0;
};

// One listing of the market.
struct AUCTION_INFO {
  int tMarketInfoIndex = 0;
  std::string tSeller;
  ITEM_FACTOR tItemFactor;
  int tGoldMoney = 0;
  int tPeriod = 0;

  // The same listing, whatever became of it.
  friend bool operator==(const AUCTION_INFO& a, const AUCTION_INFO& b) {
    return a.tMarketInfoIndex == b.tMarketInfoIndex;
  }
  static constexpr auto Wire(auto& r) {
    return wire::Fields(r.tMarketInfoIndex, wire::Name<42>(r.tSeller), r.tItemFactor, r.tGoldMoney,
                        r.tPeriod);
  }
};

struct WORLD_TOTAL_WAR_INFO {
  int tZoneNumber = 0;
  int tSort = 0;
  int tTime = 0;
  int tPoint_1 = 0;
  int tPoint_2 = 0;
  int tPoint_3 = 0;
  int tWinNation = 0;

  static constexpr auto Wire(auto& r) {
    return wire::Fields(r.tZoneNumber, r.tSort, r.tTime, r.tPoint_1, r.tPoint_2, r.tPoint_3,
                        r.tWinNation);
  }
};

}  // namespace VHUIDT
