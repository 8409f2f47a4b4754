#pragma once

#include <vector>

#include "client/VHDataTable/VHPortalDataTable.h"
#include "client/VHDataTable/VHZoneDataTable.h"
#include "tools/content/World.h"

// The lands of the three tribes lie alike: a town, four fields behind each other and a dungeon.
constexpr int kNumFields = 4;
constexpr int TownOf(int tribe) {
  return tribe * 5 - 4;
}
constexpr int FieldOf(int tribe, int field) {
  return TownOf(tribe) + field;
}
constexpr int DungeonOf(int tribe) {
  return 15 + tribe;
}
constexpr int kMarket = 37;  // where the three lands meet

// Who lives there. Monsters come in four kinds, counted from 1; the last is the boss.
constexpr int kMonsterKinds = 4;
constexpr int MonsterOf(int zone, int kind) {
  return zone * 10 + kind;
}
// The dungeon counts as the field behind the last.
constexpr int MonsterLevel(int field, int kind) {
  return field * 28 - 34 + kind * 7;
}
constexpr int kStorekeepers[] = {9, 30, 49};
constexpr int kStewards[] = {86, 87, 88};
constexpr int ElderOf(int tribe) {
  return 100 + tribe;
}
constexpr int SmithOf(int tribe) {
  return 110 + tribe;
}
// One in each field.
constexpr int ScoutOf(int zone) {
  return 120 + zone;
}
constexpr int kHeralds[] = {210, 211, 212, 213};

constexpr int kNumNPCModels = 6;
constexpr int kFirstShopFlag = 301;  // of three; they count as models of NPCs
constexpr int kNumVehicleModels = 3;
// Fields and dungeon have four models each, then come gatekeepers, stones, goblins and siege carts.
enum MonsterModel { kGatekeeper = 21, kTribeStone = 22, kGoblin = 23, kSiegeCart = 115 };
std::vector<int> MonsterModels();

// The lands of the tribes have scenes of their own, with the numbers of their zones. Of the others,
// some serve many zones.
enum Map {
  kCaveMap = 16,
  kMarketMap = 37,
  kGateMap = 38,
  kGroveMap = 39,
  kArenaMap = 49,
  kFortMap = 91,
  kTowerMap = 94,
  kHallMap = 111,
  kValeMap = 126,
  kBattlefieldMap = 160,
  kIsleMap = 401,
  kRoomMap = 451,
  kLairMap = 601,
};

struct Zone {
  int number;
  VHEnum::E_ZONE_TYPE type;
  int tribe;  // 0: nobody's
  int map;
  Words name;
};
const std::vector<Zone>& Zones();

// The ways to other zones.
const std::vector<VH_PORTAL_DATA>& PortalsOf(int zone);

// Where something stands: places lie in rings around the middle of a zone.
engine::Vec3 PlaceInZone(int number);
// Where somebody stands all day, in any of the zones that the scene serves.
std::vector<engine::Vec2> PeopleOn(int map);
