/*
 * Works out what a zone holds before anybody enters it. PlanZone takes the type and the listed
 * places from the tables, turns the places into people and monsters, and then adds the rest:
 * monsters for an empty dungeon, stones, the time of a mission and the number of other players.
 * The later steps look at what the earlier ones put in, so their order counts. The other functions
 * answer questions about portals, towns and camps and can be called at any time.
 */
#include "server/practice/ZonePlan.h"

#include <algorithm>
#include <cstdlib>

#include "client/VHDataTable/VHMissionDungeonDataTable.h"
#include "client/VHDataTable/VHMonsterDataTable.h"
#include "client/VHDataTable/VHPortalDataTable.h"
#include "client/VHDataTable/VHZoneDataTable.h"
#include "client/VHDataTable/VHZoneMoveDataTable.h"

namespace {

Place PlaceOf(const engine::Vec3& v) {
  return {v.x, v.y, v.z};
}

// Some of the same kind in a circle, in no order that one could see.
void AddGroup(ZonePlan& plan, int monster, const Place& middle, int count) {
  for (int i = 0; i < count; ++i) {
    // A turn of 2.4 radians is close to the golden angle, so neighbours in the count don't line
    // up. The first stands in the middle, and the radii then go 6, 8, 4, 6 and so on.
    const float angle = static_cast<float>(i) * 2.4f;
    const float radius = i == 0 ? 0 : 4 + static_cast<float>(i % 3) * 2;
    plan.monsters.push_back(
        {monster,
         {middle[0] + radius * std::sin(angle), middle[1], middle[2] + radius * std::cos(angle)}});
  }
}

// Monsters of about that level in a ring around the entrance.
void FillDungeon(ZonePlan& plan, int level) {
  std::vector<const VH_MONSTER_DATA*> kinds;
  for (const VH_MONSTER_DATA& monster : VHMonsterDataTable::MonsterDataDic)
    if (!monster.mCollision && monster.mTribe == 0) kinds.push_back(&monster);
  // Kinds at the same distance from the level keep the order of the table, so a dungeon gets the
  // same four each time.
  std::ranges::stable_sort(kinds, {}, [&](const auto* m) { return std::abs(m->mLevel - level); });
  kinds.resize(std::min<std::size_t>(kinds.size(), 4));
  for (std::size_t i = 0; i < kinds.size(); ++i) {
    // The groups stand at 45, 135, 225 and 315 degrees, 30 from the middle, which leaves the
    // middle itself free.
    const float angle = static_cast<float>(i) * engine::kPi / 2 + engine::kPi / 4;
    AddGroup(plan, kinds[i]->mIndex, {30 * std::sin(angle), 0, 30 * std::cos(angle)}, 5);
  }
}

// Each tribe guards one behind its camp.
void AddStones(ZonePlan& plan, int first) {
  for (int tribe = 1; tribe <= 3; ++tribe) {
    const auto [x, y, z] = CampOf(tribe);
    // The camp is 40 from the middle, so the stone is 56 from it in the same direction. The three
    // stones have numbers in a row, by tribe.
    plan.monsters.push_back({first + tribe - 1, {x * 1.4f, y, z * 1.4f}});
  }
}

const std::vector<VH_PORTAL_DATA>& PortalsOf(int zone) {
  // Callers get a list to loop over even for a zone without portals. It is static because a
  // reference to it is returned.
  static const std::vector<VH_PORTAL_DATA> kNone;
  const std::vector<VH_PORTAL_DATA>* portals;
  return VHPortalDataTable::TRY_GET_PORTAL_DATA_LIST(zone, portals) ? *portals : kNone;
}

}  // namespace

ZonePlan PlanZone(int number, int level) {
  using enum VHEnum::E_ZONE_TYPE;
  using Company = ZonePlan::Company;
  constexpr int kIsleOfWaves = 401, kFort = 91, kStonesOfFort = 1382;
  constexpr int kFieldOfMerit = 482, kStonesOfMerit = 1517;
  constexpr int kHighestLevel = 1000;  // beyond any that the tables know
  level = std::clamp(level, 1, kHighestLevel);
  ZonePlan plan{
      .number = number, .tribe = 0, .level = level, .hunters = 0, .npcs = {}, .monsters = {}};
  const VH_ZONE_DATA* zone;
  // Some dungeons have a number for each run, and one row for all.
  const auto type = VHZoneDataTable::TRY_GET_ZONE_DATA(number, zone) ? zone->mZoneType : DUNGEON;
  if (zone) plan.tribe = zone->mTribeType;

  std::vector<VH_ZONE_MOVE_DATA*> places;
  VHZoneMoveDataTable::TRY_GET_ZONE_MOVE_DATA(number, places);
  for (const VH_ZONE_MOVE_DATA* place : places) {
    const auto [kind, index] = place->mAreaType;
    const auto [x, y, z] = place->mAutoMove;
    const VH_MONSTER_DATA* monster;
    if (kind == 0) {
      plan.npcs.push_back({index, {x, y, z}});
    } else if (VHMonsterDataTable::TRY_GET_MONSTER_DATA(index, monster)) {
      AddGroup(plan, index, {x, y, z}, monster->mCollision ? 1 : 6);
      // The last such monster in the list sets the level of the players about. The level asked for
      // stays if there is none.
      if (!monster->mCollision) plan.level = monster->mLevel + 2;
    }
  }
  plan.is_war =
      type == TRIBE_WAR || type == YONG_POG_JIN || type == SAMGUNDO || type == WORLD_TOTAL_WAR;
  plan.is_between_worlds = type == WORLD_TOTAL_WAR;
  if (type == DUNGEON || type == RAID || type == WORLD_RAID) plan.company = Company::kFriends;
  if (type == MOOTO) plan.company = Company::kRivals;
  plan.has_waves = number == kIsleOfWaves;
  const bool is_peaceful = type == TRIBE_HALL || type == TRADE_FIELD || type == MOOTO;
  // A zone with any listed place is left as it is, even if it lists nothing but people.
  if (places.empty() && !plan.is_war && !is_peaceful) FillDungeon(plan, level);
  if (number == kFort) AddStones(plan, kStonesOfFort);
  if (number == kFieldOfMerit) AddStones(plan, kStonesOfMerit);
  constexpr int kFirstMission = 301, kLastMission = 400;
  const VH_MISSION_DUNGEON_DATA* mission;
  // The row is found by level, not by the number of the zone. Without one seconds stays 0, and the
  // zone doesn't close.
  if (number >= kFirstMission && number <= kLastMission &&
      VHMissionDungeonDataTable::TRY_GET_MISSION_DUNGEON_DATA(level, mission)) {
    plan.seconds = mission->mPlayTime;
  }
  // This has to wait until all monsters are in, since an empty list means fewer hunters.
  plan.hunters = plan.is_war ? 8 : plan.monsters.empty() ? 2 : 3;
  return plan;
}

Place EntranceOf(int zone, int from) {
  constexpr float kSteps = 20;  // the portal's sign isn't between the player and the camera
  // The step goes towards the middle: a portal at x = 100 lets the player arrive at x = 80.
  for (const VH_PORTAL_DATA& portal : PortalsOf(zone))
    if (portal.mZoneNumber == from) return PlaceOf(portal.mPos - portal.mPos.Normalized() * kSteps);
  return {};
}

Place CampOf(int tribe) {
  // The camps are 120 degrees apart, with that of tribe 3 straight ahead on z.
  const float angle = static_cast<float>(tribe) * 2 * engine::kPi / 3;
  return {40 * std::sin(angle), 0, 40 * std::cos(angle)};
}

bool HasPortal(int from, int to) {
  return std::ranges::count(PortalsOf(from), to, &VH_PORTAL_DATA::mZoneNumber) > 0;
}

int HomeTownOf(int tribe) {
  // The first row of the tribe counts, so the order of the table decides. Zone 1 serves a tribe
  // that has none.
  for (const VH_ZONE_DATA& zone : VHZoneDataTable::ZoneDataDic)
    if (zone.mTribeType == tribe) return zone.mIndex;
  return 1;
}

bool IsOpenLand(int zone) {
  const VH_ZONE_DATA* row;
  return VHZoneDataTable::TRY_GET_ZONE_DATA(zone, row) &&
         (row->mZoneType == VHEnum::E_ZONE_TYPE::FIELD ||
          row->mZoneType == VHEnum::E_ZONE_TYPE::TRADE_FIELD);
}
