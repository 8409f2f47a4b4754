/*
 * Fills the four shop tables: silver, gold, points and events. Each shop gathers its rows in a
 * vector, numbers them from 1 by the size of that vector, and hands them to the world in one Put.
 * The shops share nothing but the server list, so they can be made in any order, but the order of
 * the rows within a shop decides their indexes.
 */
#include "client/VHDataTable/VHShopEventDataTable.h"
#include "client/VHDataTable/VHShopGoldDataTable.h"
#include "client/VHDataTable/VHShopPointDataTable.h"
#include "client/VHDataTable/VHShopSilverDataTable.h"
#include "tools/content/Items.h"
#include "tools/content/World.h"

// Goes into every row of all four shops, so a server added here gets the whole range.
static const std::vector<int> kServers = {1, 2, 11, 12, 21, 22, 99};

// Makes 191 rows: ten consumables, 180 pieces of gear and one item for the war tab.
static void MakeSilverShop(World& world) {
  enum { kConsumables, kWeaponTab, kClothesTab, kWar };
  std::vector<VH_SHOP_SILVER_DATA> rows;
  const auto sell = [&](int tab, int item) {
    // The size is read before the row is added, so the first index is 1. An item sold earlier in
    // the sequence shifts the index of all that follow.
    rows.push_back({.mIndex = static_cast<int>(rows.size()) + 1,
                    .mCategory = tab,
                    .mItemIndex = item,
                    .mServerInfo = kServers});
  };
  for (const int item : {23, 24, 25, 29, 30, 31, 150, 99154, 99153, 138}) sell(kConsumables, item);
  for (int tier = 0; tier < 10; ++tier) {
    for (int piece = kWeapons; piece < kCloak; ++piece) {
      sell(piece < kClothes ? kWeaponTab : kClothesTab, GearIndex(tier, 0, piece));
    }
  }
  sell(kWar, kFirstOtherSort + static_cast<int>(VHEnum::E_ITEM_SORT::POTION));  // the elixir
  world.Put(VHShopSilverDataTable::File, rows);
}

static void MakeGoldShop(World& world) {
  struct Offer {
    int tab, item, count, price, level;
  };
  std::vector<Offer> offers = {
      {1, 139, 10, 100, 1},     {1, 99251, 5, 300, 50},        {1, 99672, 1, 500, 50},
      {1, 99153, 10, 50, 1},    {2, 90033, 10, 100, 1},        {2, 90034, 10, 200, 113},
      {2, 90035, 10, 150, 1},   {2, 132, 1, 80, 10},           {1, 99314, 1, 500, 1},
      {4, kPets[0], 1, 300, 1}, {3, kFirstCostume, 1, 900, 1}, {2, 99194, 1, 500, 1},
      {2, 99195, 1, 1000, 1},   {2, 99196, 1, 500, 1},         {5, 99235, 1, 100, 113},
  };
  constexpr int kTrainingPass =
      kFirstOtherSort + static_cast<int>(VHEnum::E_ITEM_SORT::SUPER_BOUNDARY);
  constexpr int kRaidWrit = kFirstOtherSort + static_cast<int>(VHEnum::E_ITEM_SORT::WORLD_RAID);
  offers.push_back({4, kTrainingPass, 1, 100, 1});
  offers.push_back({4, kRaidWrit, 1, 300, 113});
  for (const int pass : {90284, 90285, 99735, 99736, 99737})
    offers.push_back({5, pass, 1, 1500, 1});
  std::vector<VH_SHOP_GOLD_DATA> rows;
  for (const Offer& offer : offers) {
    const int index = static_cast<int>(rows.size()) + 1;
    // The label goes by place and not by item: of the 22 offers, numbers 1, 5, 9, 13, 17 and 21
    // have it, and an offer inserted before them moves it to others. mDataNumber2D goes by tab, so
    // tab 3 gets 5003.
    rows.push_back({.mIndex = index,
                    .mCategory = offer.tab,
                    .mLabelType = index % 4 == 1 ? 1 : 0,  // "new"
                    .mGetItem = {offer.item, offer.count},
                    .mDataNumber2D = 5000 + offer.tab,
                    .mPrice = offer.price,
                    .mPurchaseLimitLv = offer.level,
                    .mServerInfo = kServers,
                    .mOrder = index});
  }
  world.Put(VHShopGoldDataTable::File, rows);
}

void MakeShops(World& world) {
  MakeSilverShop(world);
  MakeGoldShop(world);

  std::vector<VH_SHOP_POINT_DATA> points;
  for (const auto& [item, count, price] : {std::array{139, 5, 100},
                                           {99251, 1, 300},
                                           {90319, 1, 200},
                                           {GearIndex(9, 2, kRing), 1, 5000}}) {
    points.push_back({.mIndex = static_cast<int>(points.size()) + 1,
                      .mItemIndex = {item, count},
                      .mDataNumber2D = 5000,
                      .mPrice = price,
                      .mServerInfo = kServers});
  }
  world.Put(VHShopPointDataTable::File, points);

  std::vector<VH_SHOP_EVENT_DATA> events;
  for (const auto& [tab, item, price] :  // paid in gold, silver, kill points
       {std::array{0, 99314, 400}, {0, 99251, 50}, {1, 2094, 50'000}, {2, 90320, 150}}) {
    // The tab decides the currency, so prices can't be compared across tabs. The count is fixed at
    // 1, unlike in the points shop.
    events.push_back({.mIndex = static_cast<int>(events.size()) + 1,
                      .mCategory = tab,
                      .mItemIndex = {item, 1},
                      .mDataNumber2D = 5000,
                      .mPrice = price,
                      .mPurchaseLimitLv = 1,
                      .mServerInfo = kServers});
  }
  world.Put(VHShopEventDataTable::File, events);
}
