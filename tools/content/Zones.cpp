/*
 * Plans the zones with their portals, inhabitants, warps, wars and server names, and puts them
 * into the World as table rows. Zones, AllPortals and Destinations build their lists on first use
 * and keep them, so PortalsOf and PeopleOn can answer before MakeZones has run and still agree
 * with what it writes. Zone numbers tie the parts together: portals, warps and wars name zones by
 * number, and nothing here checks that such a zone exists. Places come from counters, so the order
 * in which rows are added decides where somebody stands.
 */
#include <algorithm>
#include <cmath>

#include "client/VHDataTable/VHPortalDataTable.h"
#include "client/VHDataTable/VHSamGunDoDataTable.h"
#include "client/VHDataTable/VHServerNameDataTable.h"
#include "client/VHDataTable/VHTribeDataTable.h"
#include "client/VHDataTable/VHWarZoneDataTable.h"
#include "client/VHDataTable/VHZoneMoveDataTable.h"
#include "client/VHDataTable/VHZoneTeleportDataTable.h"
#include "engine/base/Format.h"
#include "tools/content/Items.h"
#include "tools/content/Lands.h"

using enum VHEnum::E_ZONE_TYPE;

const std::vector<Zone>& Zones() {
  // A zone is a number with a map, and several zones can share one map: the towers of the three
  // tribes are zones 94, 95 and 96, each on kTowerMap. Towns and fields use their own number as
  // the map.
  static const std::vector<Zone> zones = [] {
    static const Words kTribes[] = {{"청풍", "Bluewind", "ลมฟ้า"},
                                    {"자운", "Violetcloud", "เมฆม่วง"},
                                    {"홍련", "Crimsonlotus", "บัวแดง"}};
    static const Words kFields[] = {{"들", "meadows", "ทุ่งหญ้า"},
                                    {"숲", "forest", "ป่า"},
                                    {"늪", "marsh", "หนองน้ำ"},
                                    {"고개", "pass", "ช่องเขา"}};
    std::vector<Zone> all;
    for (int tribe = 1; tribe <= 3; ++tribe) {
      const Words& land = kTribes[tribe - 1];
      all.push_back(
          {TownOf(tribe), FIELD, tribe, TownOf(tribe), land + Words{"성", "town", "เมือง"}});
      for (int field = 1; field <= kNumFields; ++field) {
        const int zone = FieldOf(tribe, field);
        // kFields holds four names, so kNumFields can't go beyond 4 without more of them here.
        all.push_back({zone, FIELD, tribe, zone, land + kFields[field - 1]});
      }
      all.push_back(
          {DungeonOf(tribe), DUNGEON, tribe, kCaveMap, land + Words{"동굴", "cave", "ถ้ำ"}});
      all.push_back(
          {93 + tribe, TOP_9, tribe, kTowerMap, land + Words{"구층탑", "tower", "หอคอย"}});
      all.push_back({100 + tribe, SUPER_BOUNDARY, tribe, kRoomMap,
                     land + Words{"수련장", "training ground", "ลานฝึก"}});
      all.push_back(
          {110 + tribe, TRIBE_HALL, tribe, kHallMap, land + Words{"전당", "hall", "โถง"}});
    }
    // Both ends belong to the range, and a single zone passes the same number twice. The tribe is
    // 0, and the zones of one call share their map and name.
    const auto add = [&](int first, int last, VHEnum::E_ZONE_TYPE type, Map map,
                         const Words& name) {
      for (int zone = first; zone <= last; ++zone) all.push_back({zone, type, 0, map, name});
    };
    add(kMarket, kMarket, TRADE_FIELD, kMarketMap, {"호수 장터", "Lake market", "ตลาดริมทะเลสาบ"});
    add(38, 38, YONG_POG_JIN, kGateMap, {"용폭진", "Dragonfall gate", "ด่านน้ำตกมังกร"});
    add(39, 39, DUNGEON, kGroveMap, {"승자의 숲", "Victors' grove", "ป่าผู้ชนะ"});
    add(90, 90, DUNGEON, kCaveMap, {"승자의 동굴", "Victors' cave", "ถ้ำผู้ชนะ"});
    // MakeWars counts up from 49, one zone for each of its five level bands. The zones 160 to 164
    // below serve it in the same way, so a new band needs a new zone in both ranges.
    add(49, 53, TRIBE_WAR, kArenaMap, {"쟁패전장", "Field of the tribe war", "สนามสงครามเผ่า"});
    add(81, 81, SAMGUNDO, kFortMap, {"삼군도", "Isle of three armies", "เกาะสามทัพ"});
    add(91, 91, TRIBE_WAR, kFortMap, {"삼군 전장", "Fort of the three armies", "ป้อมศึกสามทัพ"});
    add(126, 126, PRIMEMUM_DUNGEON, kValeMap, {"비경", "Hidden vale", "หุบเขาลับ"});
    add(160, 164, TRIBE_WAR, kBattlefieldMap, {"총력전장", "Field of total war", "สนามสงครามใหญ่"});
    add(171, 172, DUNGEON, kValeMap, {"녹산도", "Green isle", "เกาะเขียว"});
    add(201, 210, DUNGEON, kCaveMap, {"생사동", "Cave of trials", "ถ้ำทดสอบ"});
    add(401, 401, DUNGEON, kIsleMap, {"수라도", "Isle of waves", "เกาะคลื่นศึก"});
    add(451, 480, MOOTO, kRoomMap, {"비무장", "Arena", "ลานประลอง"});
    add(481, 482, TRIBE_WAR, kArenaMap, {"변방전장", "Field of the border war", "สนามศึกชายแดน"});
    add(601, 603, RAID, kLairMap, {"문파 토벌지", "Guild raid", "ลานเรดกิลด์"});
    add(801, 801, WORLD_TOTAL_WAR, kBattlefieldMap,
        {"천하대전장", "War of the worlds", "สงครามโลก"});
    add(851, 851, WORLD_RAID, kLairMap, {"천하토벌지", "World raid", "ล่าบอสโลก"});
    return all;
  }();
  return zones;
}

// Lays places on a spiral around the origin. The root makes the radius grow ever more slowly,
// which keeps the spacing about even. Number 1 has the angle 2.4 and the radius 25, which rounds
// to x = -18, z = 17. The number must not be negative, or the root is no number.
engine::Vec3 PlaceInZone(int number) {
  const float angle = static_cast<float>(number) * 2.4f;  // never twice the same direction
  const float radius = 15 + 10 * std::sqrt(static_cast<float>(number));
  return {std::round(radius * std::cos(angle)), 0, std::round(radius * std::sin(angle))};
}

static void MakeLands(World& world) {
  std::vector<VH_ZONE_DATA> rows;
  for (const Zone& zone : Zones()) {
    constexpr float size = 400;
    // The loading picture goes by map and the music by zone, so zones on one map share the picture
    // but not the music index.
    rows.push_back({.mIndex = zone.number,
                    .mZoneType = zone.type,
                    .mTribeType = zone.tribe,
                    .mMapIndex = zone.map,
                    .mBGMIndex = zone.number,
                    .mLoadingImgName = engine::Format("z{0:D3}", zone.map),
                    .mTerrainSize = {size, 100, size},
                    .mLoaclizationIndex = world.Text(zone.name),
                    .mMaxY = 100});
  }
  world.Put(VHZoneDataTable::File, rows);
}

// Each way leads back: the second zone has its portal on the opposite side.
static std::map<int, std::vector<VH_PORTAL_DATA>> Ways() {
  std::map<int, std::vector<VH_PORTAL_DATA>> portals;
  // Adds both directions at once, so no portal lacks its way back. The side is a unit vector: {0,
  // 0, 1} puts one portal at z = 180 and the other at z = -180. The distance has to fit the
  // terrain size in MakeLands.
  const auto way = [&](int from, int to, engine::Vec3 side) {
    portals[from].push_back({1, to, side * 180, 100001});
    portals[to].push_back({1, from, side * -180, 100001});
  };
  for (int tribe = 1; tribe <= 3; ++tribe) {
    way(TownOf(tribe), FieldOf(tribe, 1), {0, 0, 1});
    // A chain: each field has the way back at -z and the way onward at +z. The loop stops one
    // short because the last field leads to the cave and the market instead.
    for (int field = 1; field < kNumFields; ++field) {
      way(FieldOf(tribe, field), FieldOf(tribe, field + 1), {0, 0, 1});
    }
    way(FieldOf(tribe, kNumFields), DungeonOf(tribe), {1, 0, 0});
    // 2.1 radians are about a third of a circle, so the three tribes arrive at different edges of
    // the market. For tribe 1 the field's portal is near x = 155, z = -91, and the market's near x
    // = -155, z = 91.
    const float angle = static_cast<float>(tribe) * 2.1f;
    way(FieldOf(tribe, kNumFields), kMarket, {std::sin(angle), 0, std::cos(angle)});
  }
  return portals;
}

static const std::map<int, std::vector<VH_PORTAL_DATA>>& AllPortals() {
  static const auto portals = Ways();
  return portals;
}

// The reference stays valid to the end of the program, also for a zone without portals, which gets
// the shared empty list.
const std::vector<VH_PORTAL_DATA>& PortalsOf(int zone) {
  static const std::vector<VH_PORTAL_DATA> none;
  const auto found = AllPortals().find(zone);
  return found == AllPortals().end() ? none : found->second;
}

static void MakePortals(World& world) {
  // The asset name is a pattern that takes the zone number, so each zone with portals gets a table
  // of its own and the others get none.
  for (const auto& [zone, list] : AllPortals()) {
    world.Put(VHPortalDataTable::File, list,
              engine::Format(VHPortalDataTable::File.info.asset, zone));
  }
}

// Whom the zone map leads to.
static std::vector<VH_ZONE_MOVE_DATA> PlanDestinations() {
  std::vector<VH_ZONE_MOVE_DATA> moves;
  // Each new row takes the next free place of its zone, found by counting the rows that zone has
  // already. In a field the scout gets place 1 and the monsters get 2 and up. Another call put in
  // front moves everybody behind it in that zone.
  const auto move = [&](int zone, int kind, int index) {
    const int in_zone =
        static_cast<int>(std::ranges::count(moves, zone, &VH_ZONE_MOVE_DATA::mZoneData));
    const engine::Vec3 place = PlaceInZone(in_zone + 1);
    // Ids count from 1 across the zones, as the size is read before the row is added.
    moves.push_back(
        {static_cast<int>(moves.size()) + 1, zone, {kind, index}, {place.x, place.y, place.z}});
  };
  const auto monsters = [&](int zone) {
    for (int kind = 1; kind <= kMonsterKinds; ++kind) move(zone, 1, MonsterOf(zone, kind));
  };
  for (int tribe = 1; tribe <= 3; ++tribe) {
    for (const int npc :
         {kStorekeepers[tribe - 1], kStewards[tribe - 1], ElderOf(tribe), SmithOf(tribe)}) {
      move(TownOf(tribe), 0, npc);
    }
    for (int field = 1; field <= kNumFields; ++field) {
      const int zone = FieldOf(tribe, field);
      move(zone, 0, ScoutOf(zone));
      monsters(zone);
    }
    monsters(DungeonOf(tribe));
  }
  for (const int herald : kHeralds) move(kMarket, 0, herald);
  return moves;
}

static const std::vector<VH_ZONE_MOVE_DATA>& Destinations() {
  static const auto moves = PlanDestinations();
  return moves;
}

// Goes from map to zones, so a map used by several zones gives the people of each of them. Rows of
// kind 1 are monsters and are left out. The result holds x and z; the height is dropped.
std::vector<engine::Vec2> PeopleOn(int map) {
  std::vector<engine::Vec2> people;
  for (const VH_ZONE_MOVE_DATA& row : Destinations()) {
    const bool is_here = std::ranges::any_of(
        Zones(), [&](const Zone& z) { return z.number == row.mZoneData && z.map == map; });
    if (is_here && row.mAreaType[0] == 0) people.push_back({row.mAutoMove[0], row.mAutoMove[2]});
  }
  return people;
}

// Where the player can warp.
static void MakeWarps(World& world) {
  using enum VHEnum::E_ZONE_TELEPORT_TYPE;
  std::vector<VH_ZONE_TELEPORT_DATA> warps;
  const auto warp = [&](int tribe, VHEnum::E_ZONE_TELEPORT_TYPE kind, int zone, int level) {
    // The level is written twice, as the lower end of a range up to kMaxLevel and as mLevelCheck.
    // The zone number travels as a float in mAutoMove[0].
    VH_ZONE_TELEPORT_DATA row(static_cast<int>(warps.size()) + 1, static_cast<int>(kind));
    row.mTribe = tribe;
    row.mZoneType[1] = row.mLevelCheck = level;
    row.mZoneType[2] = kMaxLevel;
    row.mAutoMove[0] = static_cast<float>(zone);
    warps.push_back(row);
  };
  for (int tribe = 1; tribe <= 3; ++tribe) {
    warp(tribe, VHEnum::E_ZONE_TELEPORT_TYPE::FIELD, TownOf(tribe), 1);
    for (int field = 1; field <= kNumFields; ++field)
      warp(tribe, VHEnum::E_ZONE_TELEPORT_TYPE::FIELD, FieldOf(tribe, field),
           MonsterLevel(field, 1));
    warp(tribe, VHEnum::E_ZONE_TELEPORT_TYPE::DUNGEON, DungeonOf(tribe), MonsterLevel(5, 1));
    // The plain numbers from here on repeat those in Zones and have to change together with them.
    warp(tribe, VHEnum::E_ZONE_TELEPORT_TYPE::TRIBE_HALL, 110 + tribe, 30);
    warp(tribe, WAR_FIELD, 38, 70);
    warp(tribe, NEUTRAL, kMarket, 1);
    warp(tribe, MIDDLEAREA, 171, 70);
    warp(tribe, PRIEMUN_DUNGEON, 126, 50);
  }
  world.Put(VHZoneTeleportDataTable::File, warps);
}

static void MakeWars(World& world) {
  using enum VHEnum::E_ZONE_WAR_TYPE;
  constexpr int kBands[] = {30, 60, 90, 112, kMaxLevel};  // highest levels
  std::vector<VH_WARZONE_DATA> rows;
  const auto war = [&](VHEnum::E_ZONE_WAR_TYPE type, int zone, int first, int last, int hour) {
    // The six starts lie three hours apart, so a first hour of 1 gives 1, 4, 7, 10, 13 and 16. It
    // can't be above 8, or the last start would pass 23.
    rows.push_back({.mIndex = static_cast<int>(rows.size()) + 1,
                    .mZoneNumber = zone,
                    .mZoneWarType = type,
                    .mUserLv = {first, last},
                    .mCondition = 4,  // minutes, as long as the war itself
                    .mRewardInfo = {138, 10, 139, 2},
                    .mStartHour = {hour, hour + 3, hour + 6, hour + 9, hour + 12, hour + 15}});
  };
  for (const auto type : {REGULAR, TOTAL}) {
    // Each band begins one above the end of the one before: 10-30, 31-60, 61-90, 91-112 and 113 to
    // kMaxLevel. Regular war for levels 61 to 90 is thus in zone 51, total war in 162. First hours
    // 1, 2 and 3 keep regular, total and world wars from starting together.
    int first = 10;
    for (int band = 0; band < std::ssize(kBands); ++band) {
      war(type, (type == REGULAR ? 49 : 160) + band, first, kBands[band], type == REGULAR ? 1 : 2);
      first = kBands[band] + 1;
    }
  }
  war(WORLD_TOTAL, 801, 113, kMaxLevel, 3);
  war(VHEnum::E_ZONE_WAR_TYPE::WORLD_RAID, 851, 113, kMaxLevel, 3);
  world.Put(VHWarZoneDataTable::File, rows);
  world.Put(VHSamGunDoDataTable::File, {{1, 30, 70, 100, 60, {139, 20}, {138, 20}}});

  std::vector<VH_TRIBE_DATA> buffs;
  // The same bands, but from level 1 instead of 10, so that players too low for a war have a row
  // too.
  int first = 1;
  for (const int last : kBands) {
    buffs.push_back({static_cast<int>(buffs.size()) + 1,
                     {first, last},
                     {0, 10, 20},
                     {0, 5, 10},
                     {0, 5, 10},
                     {0, 10, 20}});  // the weakest gets most
    first = last + 1;
  }
  world.Put(VHTribeDataTable::File, buffs);
}

// Ten worlds for each country.
static void MakeServerNames(World& world) {
  std::vector<VH_SERVER_NAME_DATA> names = {
      {world.Text({"아침", "Morning", "อรุณ"})},      {world.Text({"한낮", "Noon", "เที่ยงวัน"})},
      {world.Text({"저녁", "Evening", "สนธยา"})},    {world.Text({"달빛", "Moonlight", "แสงจันทร์"})},
      {world.Text({"별빛", "Starlight", "แสงดาว"})}, {world.Text({"바람", "Wind", "สายลม"})},
      {world.Text({"구름", "Cloud", "เมฆา"})},       {world.Text({"소나무", "Pine", "ต้นสน"})},
      {world.Text({"강물", "River", "สายน้ำ"})},      {world.Text({"산봉", "Summit", "ยอดเขา"})}};
  // From i = 10 on this reads the copies it has just added, so the ten names stand three times:
  // row 23 equals row 13, which equals row 3.
  for (int i = 0; i < 20; ++i) names.push_back(names[i]);
  world.Put(VHServerNameDataTable::File, names);
}

void MakeZones(World& world) {
  MakeLands(world);
  MakePortals(world);
  world.Put(VHZoneMoveDataTable::File, Destinations());
  MakeWarps(world);
  MakeWars(world);
  MakeServerNames(world);
}
