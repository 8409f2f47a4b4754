/*
 * Holds the state that accounts share, such as zones, shops, market and wars, and moves it on in
 * time. LoadTables fills the data tables from the bundles, and FitToTables then builds the shops
 * and the starting world from them, so it belongs after. That call also switches zones from the
 * one fixed plan to plans of their own, and lets elections and wars run. Zones are made on demand
 * and live only while they have clients; Step drops the empty ones before it advances the rest.
 */
#include "server/practice/PracticeRealm.h"

#include <algorithm>
#include <map>
#include <stdexcept>
#include <tuple>

#include "client/VHCommon/VHUpperRooms.h"
#include "client/VHDataTable/TableFile.h"
#include "client/VHDataTable/VHShopEventDataTable.h"
#include "client/VHDataTable/VHShopGoldDataTable.h"
#include "client/VHDataTable/VHShopPointDataTable.h"
#include "client/VHDataTable/VHShopSilverDataTable.h"
#include "client/VHDataTable/VHTableLoad.h"
#include "engine/assets/Bundle.h"
#include "engine/base/Format.h"
#include "engine/services/File.h"
#include "server/practice/Market.h"
#include "server/practice/PracticeGame.h"

namespace {

// The rows of a shop's table, by the indexes that its list uses too.
template <class Row>
void Fill(auto& offers, bool (*find)(int, const Row*&), auto convert) {
  const Row* row;
  // Table rows count from 1 and offers from 0, so row 1 fills offers[0]. Filling stops at the
  // first missing row, so rows behind a gap are not offered, and rows beyond the size of the list
  // are left out.
  for (int i = 0; i < static_cast<int>(offers.size()) && find(i + 1, row); ++i)
    convert(*row, offers[i]);
}

}  // namespace

void LoadTables(const std::string& content) {
  std::map<std::string, engine::Bundle, std::less<>> bundles;
  for (const std::string_view name : {kGameDataBundle, kClientDataBundle}) {
    const std::string path = engine::Format("{0}/{1}", content, name);
    // This text stands if the file can't be read at all; a bundle that fails to open can replace
    // it through the pointer.
    std::string error = "can't be read";
    const auto bytes = engine::ReadFile(path);
    if (bytes) bundles.emplace(name, engine::Bundle::Open(path, *bytes, &error));
    if (!bytes || !bundles.find(name)->second) throw std::runtime_error(path + ": " + error);
  }
  const auto earlier = VHUpperRooms::BundleText;
  // The tables ask for their text through this hook. It refers to the local bundles, so the
  // earlier hook has to be put back before this function returns.
  VHUpperRooms::BundleText = [&](std::string_view bundle, std::string_view asset) {
    const auto found = bundles.find(bundle);
    const engine::Asset text = found == bundles.end()
                                   ? engine::Asset()
                                   : found->second.Find(engine::AssetType::Text, asset);
    return text ? std::optional<std::string>(text.Bytes()) : std::nullopt;
  };
  VHTableLoad::LoadData();
  VHUpperRooms::BundleText = earlier;
}

PracticeRealm::PracticeRealm(std::string zone_address, int port, unsigned seed)
    : address(std::move(zone_address)), zone_port(port), dice(seed) {
  for (int t = 0; t < 3; ++t) tribe.mTribeMaster_1[t] = "Master" + std::to_string(t + 1);
}

void PracticeRealm::FitToTables() {
  // Zone and Step look at this flag: until it is set, zones use the common plan, and election, war
  // and short wars stand still.
  is_fitted_ = true;
  Fill(silver_shop.mSHOP_SILVER_FACTOR, VHShopSilverDataTable::TRY_GET_SHOP_SILVER_DATA,
       [](const VH_SHOP_SILVER_DATA& row, SHOP_SILVER_FACTOR& offer) {
         offer = {row.mIndex, row.mCategory, row.mItemIndex};
       });
  Fill(gold_shop.mSHOP_GOLD_FACTOR, VHShopGoldDataTable::TRY_GET_SHOP_GOLD_DATA,
       [](const VH_SHOP_GOLD_DATA& row, SHOP_GOLD_FACTOR& offer) {
         offer = {row.mIndex,
                  row.mCategory,
                  {row.mGetItem[0], row.mGetItem[1]},
                  row.mPrice,
                  row.mPurchaseLimitLv};
       });
  Fill(point_shop.mSHOP_POINT_FACTOR, VHShopPointDataTable::TRY_GET_SHOP_POINT_DATA,
       [](const VH_SHOP_POINT_DATA& row, SHOP_POINT_FACTOR& offer) {
         offer = {row.mIndex, row.mCategory, {row.mItemIndex[0], row.mItemIndex[1]}, row.mPrice};
       });
  Fill(event_shop.mSHOP_EVENT_FACTOR, VHShopEventDataTable::TRY_GET_SHOP_EVENT_DATA,
       [](const VH_SHOP_EVENT_DATA& row, SHOP_EVENT_FACTOR& offer) {
         offer = {row.mIndex, row.mCategory,        {row.mItemIndex[0], row.mItemIndex[1]},
                  row.mPrice, row.mPurchaseLimitLv, 10};
       });

  // Each tribe holds its own stone and won a war of each kind.
  std::tie(world.mTribeStone_1, world.mTribeStone_2, world.mTribeStone_3) = std::tuple(1, 2, 3);
  world.mMonsterStone = 1;
  tribe_points = {3200, 1800, 2500};
  for (int t = 0; t < 3; ++t) {
    safe.mTribeSafeInfo[t] = {250'000'000, 1'000'000'000, 99'999'999, 100'000'000};
    tribe.mTribeMaster_2[t][0] = "Seojun";
    tribe.mTribeMaster_2[t][1] = "Narin";
  }
  for (int war = 0; war < 5; ++war) {
    // The wars 0 to 4 go to the tribes 1, 2, 3, 1 and 2, so no tribe is without a victory.
    world.mZone049TypeWinTribe[war] = world.mZone160TypeWinTribe[war] = war % 3 + 1;
    world.mZone049TypeMaxPerson[war] = {100, 100, 100};
  }
  world.mZONE_038_BATTLE_WIN_TRIBE = 1;
  world.mZone301TypeState.fill(1);  // the missions are open
  StockMarket(*this);
}

ZoneWorld& PracticeRealm::Zone(int number, int level) {
  auto& zone = zones_[number];
  // A zone that its last client has left is built anew even if Step hasn't dropped it yet, so
  // whoever enters next finds it fresh. References to the old one end here.
  if (!zone || !zone->HasClients()) {
    ZonePlan found = is_fitted_ ? PlanZone(number, level) : plan;
    // The common plan is copied and may carry another number, so the one asked for is set in
    // either case.
    found.number = number;
    zone = std::make_unique<ZoneWorld>(std::move(found), dice);
  }
  return *zone;
}

// Unlike Zone, this creates nothing, and it treats a zone without clients as absent, even if it is
// still in the map.
ZoneWorld* PracticeRealm::FindZone(int number) const {
  const auto found = zones_.find(number);
  return found == zones_.end() || !found->second->HasClients() ? nullptr : found->second.get();
}

ZonePlayer* PracticeRealm::FindPlayer(const std::string& name) const {
  ZonePlayer* found = nullptr;
  EachPlayer([&](ZonePlayer& player) {
    if (player.me.mAvatarName == name) found = &player;
  });
  return found;
}

PracticeGame* PracticeRealm::AccountOf(const std::string& avatar) const {
  const auto found = std::ranges::find_if(accounts, [&](const PracticeGame* account) {
    // The test for an empty name keeps it from matching a character place without a name.
    // Characters that aren't being played count too, so the account found may be playing another
    // one.
    return !avatar.empty() &&
           std::ranges::count(account->avatars, avatar, &G_AVATAR_INFO::mAvatarName);
  });
  return found == accounts.end() ? nullptr : *found;
}

// A name is also taken while a companion bears it or an offer in the market has it as seller;
// otherwise a new character could be confused with either.
bool PracticeRealm::IsNameFree(const std::string& name) const {
  return !AccountOf(name) && !Companion::IsNamed(name) &&
         !std::ranges::count(market, name, &VHUIDT::AUCTION_INFO::tSeller);
}

// The zones are walked directly, so a call must not remove one from the map. It can't end the walk
// early either, which is why FindPlayer goes on after a match.
void PracticeRealm::EachPlayer(const std::function<void(ZonePlayer&)>& call) const {
  for (const auto& [number, zone] : zones_)
    for (ZonePlayer* player : zone->Players()) call(*player);
}

void PracticeRealm::Step() {
  // Pointers and references to a zone must not be kept across a step, since a zone without clients
  // is destroyed here.
  std::erase_if(zones_, [](const auto& zone) { return !zone.second->HasClients(); });
  for (const auto& [number, zone] : zones_) zone->Step();
  const double now = engine::TheClock().RealTime();
  parties.Step(now);
  auction.Step(now);
  if (!is_fitted_) return;
  election.Step(now);
  war.Step(now);
  short_wars.Step(now);
}
