#pragma once

#include <map>
#include <memory>
#include <string>
#include <vector>

#include "client/VHGlobalData/ShopRecords.h"
#include "client/VHGlobalData/TribeRecords.h"
#include "client/VHGlobalData/WorldRecords.h"
#include "client/VHNetwork/VHUIDTRecords.h"
#include "engine/base/Clock.h"
#include "server/practice/FieldAuction.h"
#include "server/practice/Parties.h"
#include "server/practice/ShortWars.h"
#include "server/practice/TribeElection.h"
#include "server/practice/TribeWar.h"
#include "server/practice/ZoneWorld.h"

class PracticeGame;

// As messages and records carry it: in seconds since 1970.
inline int Now() {
  return static_cast<int>(engine::TheClock().UtcMilliseconds() / 1000);
}

// Reads the design tables from the folder of the packed content; throws if they can't be read.
void LoadTables(const std::string& content);

// What all players of the practice server share.
class PracticeRealm {
 public:
  PracticeRealm(std::string zone_address, int port, unsigned seed);

  // From now on shops, zones and newcomers are as in the design tables, which must be loaded.
  void FitToTables();
  bool IsFitted() const { return is_fitted_; }

  // The world of a zone. It lasts while a client is there; the next one finds it new.
  ZoneWorld& Zone(int number, int level);
  ZoneWorld* FindZone(int number) const;                  // null while nobody is there
  ZonePlayer* FindPlayer(const std::string& name) const;  // in any zone
  void EachPlayer(const std::function<void(ZonePlayer&)>& call) const;
  PracticeGame* AccountOf(const std::string& avatar) const;  // played or not; null: nobody's
  bool IsNameFree(const std::string& name) const;
  void Step();

  const std::string address;  // of every zone
  const int zone_port;
  Dice dice;
  ZonePlan plan;  // of every zone until FitToTables
  G_WORLD_INFO world;
  G_TRIBE_INFO tribe;
  G_TRIBE_SAFE_INFO safe;
  std::array<int, 3> tribe_points{};
  G_SHOP_SILVER_INFO silver_shop;
  G_SHOP_GOLD_INFO gold_shop;
  G_SHOP_POINT_INFO point_shop;
  G_SHOP_EVENT_INFO event_shop;
  std::vector<PracticeGame*> accounts;  // each adds itself
  std::vector<VHUIDT::AUCTION_INFO> market;
  int next_listing = 1;
  int jackpot_odds = 100;  // one draw in so many wins; 0: none does
  FieldAuction auction{*this};
  TribeElection election{*this};
  TribeWar war{*this};
  ShortWars short_wars{*this};
  Parties parties{[this](const std::string& name) { return FindPlayer(name); }};

 private:
  std::map<int, std::unique_ptr<ZoneWorld>> zones_;
  bool is_fitted_ = false;
};
