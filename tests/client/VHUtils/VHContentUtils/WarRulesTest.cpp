/*
 * Checks the rules that tell which war, contested zone or arena the player may join and what the
 * zone around him allows. The fixtures fill static tables, the avatar and the world's record,
 * Enter puts the player into a zone, and the rules read all of this by themselves. A test changes
 * some of it and asks again, so what it set earlier still counts in later checks.
 */
#include <algorithm>

#include "client/VHApp/VHAppDef.h"
#include "client/VHDataTable/VHContentDataTable.h"
#include "client/VHDataTable/VHLevelInfoDataTable.h"
#include "client/VHDataTable/VHMonsterDataTable.h"
#include "client/VHDataTable/VHSamGunDoDataTable.h"
#include "client/VHUtils/VHContentUtils/VHBattleUtil.h"
#include "client/VHUtils/VHContentUtils/VHZoneUtil.h"
#include "engine/base/Clock.h"
#include "tests/client/VHUtils/VHContentUtils/RulesRig.h"

using B = VHBattleUtil;
using G = VH_GLOBAL_DATA;
using Type = VHEnum::E_ZONE_TYPE;
using War = VHEnum::E_ZONE_WAR_TYPE;

namespace {

struct WarTest : RulesRig {
  G_WORLD_INFO& world = G::G_WORLD_INFO;

  WarTest() {
    Load<VHWarZoneDataTable>({
        {.mIndex = 1,
         .mZoneNumber = 49,
         .mUserLv = {1, 50},
         .mStartHour = {12, 20, 20, 20, 20, 20}},
        {.mIndex = 7, .mZoneNumber = 50, .mUserLv = {50, 90}, .mCondition = 15},
        {.mIndex = 90, .mZoneNumber = 51, .mUserLv = {91, 92}},
        {.mIndex = 10, .mZoneNumber = 160, .mZoneWarType = War::TOTAL, .mUserLv = {80, 100}},
        {.mIndex = 11, .mZoneNumber = 161, .mZoneWarType = War::TOTAL, .mUserLv = {101, 120}},
        {.mIndex = 12, .mZoneNumber = 801, .mZoneWarType = War::WORLD_TOTAL, .mUserLv = {100, 150}},
    });
    Enter(2, Type::FIELD);
    avatar.mTribe[0] = 2;
  }
};

}  // namespace

TEST_CASE_FIXTURE(WarTest, "the war of a level is the first whose range holds it") {
  // 0 stands for no war, and band is the total war's place among its kind, counted from 0. Level
  // 50 lies in the rows of zones 49 and 50 and gets 49, the earlier one.
  const struct {
    int level, tribe_war, total_war, band;
  } cases[] = {{1, 49, 0, -1},   {50, 49, 0, -1},  {51, 50, 0, -1},
               {90, 50, 160, 0}, {100, 0, 160, 0}, {101, 0, 161, 1},
               {120, 0, 161, 1}, {121, 0, 0, -1},  {0, 0, 0, -1}};
  for (const auto& [level, tribe_war, total_war, band] : cases) {
    CAPTURE(level);
    avatar.mLevel = level;
    const VH_WARZONE_DATA* war = nullptr;
    CHECK(B::TRY_GET_MY_ZONE49_WAR_ZONE_DATA(war) == (tribe_war > 0));
    CHECK((war ? war->mZoneNumber : 0) == tribe_war);
    CHECK(B::GetOrderMyZone160War(war) == -1);  // a row of another war
    // At level 1 the pointer still holds the row of zone 49 here, so a failed search has to set it
    // to null.
    CHECK(B::TRY_GET_MY_ZONE160_WAR_ZONE_DATA(war) == (total_war > 0));
    CHECK((war ? war->mZoneNumber : 0) == total_war);
    CHECK(B::GetOrderMyZone160War(war) == band);
    CHECK(B::GetOrderMyZone801War(war) == -1);
    // Level 121 passes by the world total war alone, whose range is 100 to 150.
    CHECK(B::IsMyRegularBattleExist() == (level > 0));
  }
  CHECK_FALSE(B::Is_Zone160_Avaiable());
  // mCondition counts minutes and the result seconds: 15 * 60 = 900.
  CHECK(B::GetWinConditionTime(VHWarZoneDataTable::WarZoneDataDic.Find(7)) == 900);
  CHECK(B::GetWinConditionTime(nullptr) == -1);
}

TEST_CASE_FIXTURE(WarTest, "the next war starts later today, or else with the first of tomorrow") {
  avatar.mLevel = 20;
  engine::Clock& clock = engine::TheClock();
  const auto before = clock.UtcMilliseconds();
  // Noon itself already gives 20, since a war that starts this minute is not the next one. From
  // 20:00 on the answer is tomorrow's 12.
  const struct {
    int minutes, next;
  } cases[] = {{0, 12},       {11 * 60 + 59, 12}, {12 * 60, 20}, {19 * 60 + 59, 20},
               {20 * 60, 12}, {23 * 60 + 30, 12}};
  for (const auto& [minutes, next] : cases) {
    CAPTURE(minutes);
    const auto offset = static_cast<int>(VHAppDef::UTC_OFFSET * 60);
    // The base is a midnight in UTC. Taking the offset off makes the server's clock show the
    // wanted minutes: if it is 8 hours ahead, its midnight is 16:00 UTC of the day before.
    clock.SetUtc(1'767'225'600'000 + (minutes - offset) * 60'000LL);
    int hour = -1;
    CHECK(B::GetNextZone49HourInServer(hour));
    CHECK(hour == next);
    // Level 20 has no world total war, and the failure overwrites the hour with 0.
    CHECK_FALSE(B::GetNextZone801HourInServer(hour));
    CHECK(hour == 0);
  }
  clock.SetUtc(before);
}

TEST_CASE_FIXTURE(WarTest, "wars open by the state of the world, and not from inside another war") {
  avatar.mLevel = 85;  // row 7 of the tribe wars, first band of the total wars
  // A tribe war's state lies at its row's mIndex less one, so row 7 uses element 6, while a total
  // war's lies at its band. State 2 opens both.
  world.mZone049TypeState[6] = 2;
  world.mZone160TypeState[0] = 2;
  CHECK(B::Is_Zone49_Avaiable());
  CHECK(B::Is_Zone160_Avaiable());
  CHECK_FALSE(B::Is_Zone49_Playing());
  // The states stay open, so only the zone's type closes the wars here.
  for (const Type type : {Type::TRIBE_WAR, Type::WORLD_TOTAL_WAR, Type::WORLD_RAID}) {
    Enter(50, type);
    CHECK_FALSE(B::Is_Zone49_Avaiable());
    CHECK_FALSE(B::Is_Zone160_Avaiable());
    CHECK(B::Is_Zone49_Playing() == (type == Type::TRIBE_WAR));
  }
  Enter(2, Type::FIELD);
  world.mZone049TypeState[6] = world.mZone160TypeState[0] = 1;
  CHECK_FALSE(B::Is_Zone49_Avaiable());
  CHECK_FALSE(B::Is_Zone160_Avaiable());
  avatar.mLevel = 91;  // the world's record ends before this row
  CHECK_FALSE(B::Is_Zone49_Avaiable());

  avatar.mLevel = 100;
  CHECK(B::Is_Zone801_Avaiable());
  Enter(801, Type::WORLD_TOTAL_WAR);
  CHECK_FALSE(B::Is_Zone801_Avaiable());
}

TEST_CASE_FIXTURE(WarTest, "the contested zones: who may enter, by state, level and victor") {
  // A row serves from its least level upwards. Level 49 reaches neither and gets time 0, while 99
  // misses the row of 100 and takes the 20 of the other.
  Load<VHSamGunDoDataTable>({{.mIndex = 1, .mUserLeastLv = 100, .mOccupyTime = 30},
                             {.mIndex = 2, .mUserLeastLv = 50, .mOccupyTime = 20}});
  int time = -1;
  avatar.mLevel = 49;
  CHECK_FALSE(B::Get_Zone91_OccupyTime(time));
  CHECK(time == 0);
  avatar.mLevel = 99;
  CHECK(B::Get_Zone91_OccupyTime(time));
  CHECK(time == 20);

  avatar.mLevel = 145;
  // What passes in the states 0 to 3.
  const struct {
    const char* what;
    // Refers into the world's record, so that the loop below sets what the rule reads. The last
    // two rules share one field and differ in state 1, which allows signing up but not entering.
    int& state;
    bool (*may)();
    std::vector<int> open;
  } rules[] = {
      {"occupation battle", world.mZone091TypeState, B::Is_Zone91_Avaiable, {1}},
      {"zone 38", world.mZONE_038_BATTLE_STATE, B::Is_Zone38_Avaiable, {1, 2}},
      {"stones", world.mTribeSymbolStoneBattleState, B::Is_Tribe_StoneWar_Avaiable, {1, 2}},
      {"sign-up", world.mZone481TypeState[1], B::IS_OK_Participation_Zone481Type, {1, 2}},
      {"entrance", world.mZone481TypeState[1], B::IS_OK_Entrance_Zone481Type, {2}},
  };
  for (const auto& [what, state, may, open] : rules) {
    CAPTURE(what);
    for (int s = 0; s <= 3; ++s) {
      state = s;
      CHECK(may() == (std::ranges::count(open, s) > 0));
    }
    // The state is open here, so the refusal at level 1 comes from the level alone. The last rule
    // leaves its state at 2, which the entrance checks after the loop rely on.
    state = open.back();
    avatar.mLevel = 1;
    CHECK_FALSE(may());
    avatar.mLevel = 145;
  }
  Enter(482, Type::TRIBE_WAR);
  CHECK_FALSE(B::IS_OK_Entrance_Zone481Type());  // is there already
  Enter(481, Type::TRIBE_WAR);
  CHECK(B::IS_OK_Entrance_Zone481Type());

  world.mZONE_038_BATTLE_WIN_TRIBE = 2;
  // With the player's own tribe as victor, the first reward takes levels 70 to 112 and the second
  // starts at 113. Neither is open to a player already standing in its zone, 39 or 90.
  const struct {
    int level, zone;
    bool first, second;
  } rewards[] = {{69, 2, false, false},   {70, 2, true, false},  {112, 2, true, false},
                 {112, 39, false, false}, {113, 2, false, true}, {113, 90, false, false}};
  for (const auto& [level, number, first, second] : rewards) {
    avatar.mLevel = level;
    Enter(number, Type::DUNGEON);
    CHECK(B::Is_Zone38_Reward_39_Avaiable() == first);
    CHECK(B::Is_Zone38_Reward_90_Avaiable() == second);
  }
  avatar.mTribe[0] = 1;
  CHECK_FALSE(B::Is_Zone38_Reward_90_Avaiable());
}

TEST_CASE_FIXTURE(WarTest,
                  "arenas want a level near the world's highest and a ticket of either kind") {
  // Before a server is chosen the level is 142. After that it is the server's highest level less
  // the parameter of content row 10, 150 - 10 = 140, although that row is not active.
  CHECK(B::GET_SERVER_MOTOO_LV() == 142);
  G::SelectedServerNumber = 3;
  Load<VHLevelInfoDataTable>({{.mIndex = 3, .mMaxLevel = 150}});
  Load<VHContentDataTable>({{.mIndex = 10, .mActive = false, .mIParams1 = {10}}});
  CHECK(B::GET_SERVER_MOTOO_LV() == 140);

  avatar.mLevel = 140;
  CHECK_FALSE(B::Is_Zone451_Avaiable());
  avatar.mInventoryInfo[99] = {.mIndex = 90320, .mDuplication = 1};
  CHECK(B::Is_Zone451_Avaiable());
  avatar.mLevel = 139;
  CHECK_FALSE(B::Is_Zone451_Avaiable());
  G::SelectedServerNumber = 0;

  int index = 0;
  CHECK_FALSE(B::TRY_GET_MOTOO_INFOINDEX(index));
  CHECK(index == -1);
  // The index counts the arenas from zone 451, so 480 gives 29, the last one. Outside them it is
  // set to -1.
  Enter(480, Type::MOOTO);
  CHECK(B::TRY_GET_MOTOO_INFOINDEX(index));
  CHECK(index == 29);
  Enter(481, Type::MOOTO);
  CHECK_FALSE(B::TRY_GET_MOTOO_INFOINDEX(index));

  CHECK_FALSE(B::CheckCanGoMotoRegion());
  // An arena needs state 1 and room: 2 of 2 is full, 1 of 2 is not. One such arena is enough.
  world.mZone451TypeState[5] = 1;
  world.mZone451TypeNowPerson[5] = world.mZone451TypeMaxPerson[5] = 2;
  CHECK_FALSE(B::CheckCanGoMotoRegion());
  world.mZone451TypeNowPerson[5] = 1;
  CHECK(B::CheckCanGoMotoRegion());
}

TEST_CASE_FIXTURE(WarTest, "what kind of zone the player is in") {
  using Z = VHZoneUtil;
  // World war, no region skills, long jumps, dealings with others, my tribe's.
  using Facts = std::array<bool, 5>;
  // The avatar is of tribe 2, so a field of tribe 1 is foreign, while the zones of tribe 0 here
  // count as his own.
  const struct {
    Type type;
    int tribe;
    Facts facts;
  } cases[] = {
      {Type::FIELD, 2, {false, false, true, true, true}},
      {Type::FIELD, 1, {false, false, true, true, false}},
      {Type::TRADE_FIELD, 0, {false, false, false, true, true}},
      {Type::YONG_POG_JIN, 0, {false, true, true, false, true}},
      {Type::TRIBE_WAR, 0, {false, true, false, false, true}},
      {Type::WORLD_TOTAL_WAR, 0, {true, false, false, false, true}},
      {Type::WORLD_RAID, 0, {true, false, false, false, true}},
  };
  for (const auto& [type, tribe, facts] : cases) {
    CAPTURE(static_cast<int>(type));
    Enter(5, type, tribe);
    CHECK(Facts{Z::IsWorldWarZone(), Z::IsRegionSkillRestrictZone(), Z::IsUseJumSkillZone(),
                Z::IsUserInteractionZone(), Z::IsMyTribeZone()} == facts);
  }
  // The towns are 1, 6, 11 and 16, which leaves 2 to 5, 7 to 10 and 12 to 15 as war zones.
  for (int number = 0; number <= 16; ++number) {
    Enter(number, Type::FIELD);
    const bool is_town = number % 5 == 1;
    CHECK(Z::IsTribeStoneWarZone() == (number > 0 && number < 16 && !is_town));
  }
  Enter(91, Type::SAMGUNDO);
  CHECK_FALSE(Z::IsCurZoneIS91Type());
  Enter(91, Type::TRIBE_WAR);
  CHECK(Z::IsCurZoneIS91Type());
  avatar.mLevel = 101;
  CHECK_FALSE(Z::IsTongHabZone());
  Enter(161, Type::TRIBE_WAR);
  CHECK(Z::IsTongHabZone());
}

TEST_CASE_FIXTURE(RulesRig, "zones by number, and the towns of tribes") {
  using Z = VHZoneUtil;
  Load<VHZoneDataTable>({{.mIndex = 172, .mTribeType = 3, .mLoaclizationIndex = 700},
                         {.mIndex = 201, .mLoaclizationIndex = 701}});
  CHECK(Z::IsCurZoneNokSanDo(172));
  CHECK_FALSE(Z::IsCurZoneNokSanDo(171));  // has no row
  CHECK(Z::IsSengSaDong(201));
  CHECK_FALSE(Z::IsSengSaDong(172));
  CHECK(Z::GetZoneTribe(172) == 3);
  CHECK(Z::GetZoneTribe(5) == 0);
  CHECK(Z::GetMapName(201) == "701_!S");
  CHECK(Z::GetMapName(5).empty());
  CHECK(Z::GetMapName(0).empty());
  // Home towns lie five apart, (tribe - 1) * 5 + 1, and training zones at 100 + tribe, so tribe 2
  // has 6 and 102. Tribes outside 1 to 3 get zone 38 for both.
  const int towns[][3] = {{0, 38, 38}, {1, 1, 101}, {2, 6, 102}, {3, 11, 103}, {4, 38, 38}};
  for (const auto& [tribe, home, training] : towns) {
    CHECK(Z::GetHomeTownZoneNumber(tribe) == home);
    CHECK(Z::GetZone101TypeZoneNumber(tribe) == training);
  }
  using Teleport = VHEnum::E_ZONE_TELEPORT_TYPE;
  CHECK(Z::GetZoneTelePortStrID(Teleport::PRIEMUN_DUNGEON) == 99112);
  CHECK(Z::GetZoneTelePortStrID(Teleport::NEUTRAL) == 12632);
}

TEST_CASE_FIXTURE(RulesRig, "a siege cart stands only on even ground") {
  const auto allowed = VHZoneUtil::IsUseBalSukCarGround;
  std::vector<engine::Vec3> probes;
  float step = 0;  // the ground to the right of the player lies this much higher
  bool hole = false;
  TheRulesScene.MyPlayerCoord = [] { return engine::Vec3{100, 20, 50}; };
  TheRulesScene.GroundBelow = [&](engine::Vec3 point,
                                  float distance) -> std::optional<VHRulesScene::Ground> {
    CHECK(point.y == 22);
    CHECK(distance == 1002);
    probes.push_back(point);
    // Only the probe at x 98, z 53 falls into this corner, and a single one without ground refuses
    // the cart.
    if (hole && point.x < 100 && point.z > 50) return std::nullopt;
    return VHRulesScene::Ground{point.x > 100 ? 20 + step : 20};
  };
  CHECK(allowed());  // the restriction is off
  CHECK(probes.empty());

  Load<VHContentDataTable>({{.mIndex = 7, .mActive = true, .mIParams1 = {3}}});
  CHECK_FALSE(allowed());  // no cart in the table
  // Half of the size 3 is 1.5 and becomes 2, half of 5 is 2.5 and becomes 3. The eight probes go
  // round the player at x 98, 100, 102 and z 47, 50, 53, without the middle.
  Load<VHMonsterDataTable>({{.mIndex = 1113, .mSize = {3, 1, 5}}});
  CHECK(allowed());
  REQUIRE(probes.size() == 8);
  CHECK(probes[0] == engine::Vec3{102, 22, 50});
  CHECK(probes[7] == engine::Vec3{98, 22, 47});

  step = 1;  // three of the eight: 3 in all, which is not below the limit
  CHECK_FALSE(allowed());
  // Three probes 0.9 higher add up to 2.7, below the limit of 3.
  step = 0.9f;
  CHECK(allowed());
  // The raised ground lies at 20.9, above this ceiling, which refuses the cart.
  G::CUR_ZONE_MAX_Y = 20.5f;
  CHECK_FALSE(allowed());
  G::CUR_ZONE_MAX_Y = 21;
  CHECK(allowed());
  hole = true;
  CHECK_FALSE(allowed());
}
