/*
 * Pins down the answers of the skill, buff, sound and effect rules for chosen inputs, the edges of
 * their ranges among them. The rules are static functions that read their arguments, the design
 * tables and the global data, so most cases first fill tables and the current avatar through
 * RulesRig and then ask. A case that needs neither runs without the rig. Cases that change the map
 * index, the server event or the string table put them back at their end, so the next case does
 * not inherit them.
 */
#include "client/VHApp/VHLayer.h"
#include "client/VHDataTable/VHItemDataTable.h"
#include "client/VHDataTable/VHWarZoneDataTable.h"
#include "client/VHLocalization/VHStringTable.h"
#include "client/VHUtils/VHContentUtils/VHBuffUtil.h"
#include "client/VHUtils/VHContentUtils/VHEffectUtil.h"
#include "client/VHUtils/VHContentUtils/VHSkillUtil.h"
#include "client/VHUtils/VHContentUtils/VHSoundUtil.h"
#include "tests/client/VHUtils/VHContentUtils/RulesRig.h"

using Ability = VHEnum::E_SKILL_ABILITY;
using engine::Vec3;
using G = VH_GLOBAL_DATA;
using S = VHSkillUtil;

TEST_CASE("which skill plays which role") {
  CHECK(S::GetAttack08SkillIndex(1, 3) == 114);
  CHECK(S::GetAttack08SkillIndex(2, 2) == 115);
  CHECK(S::GetAttack12SkillIndex(0, 0) == 156);
  // The first two arguments matter as much as the skill: 115 is what the pair 2, 2 gives above and
  // has grade 8 there, while for the pair 2, 1 its grade is 0.
  CHECK(S::GetAttackSkillGradeBySkillIndex(2, 2, 115) == 8);
  CHECK(S::GetAttackSkillGradeBySkillIndex(2, 1, 115) == 0);
  CHECK(S::GetLockSkillIndex(2) == 23);
  CHECK(S::GetTribeCommonBuffSkillIndex(3) == 45);
  CHECK(S::GetWeaponBuffSkillIndex(4, 7) == 57);
  // The lookup and this check are separate answers: 57 is what the lookup gives for 4, 7, yet the
  // check says no. One can't be replaced by the other.
  CHECK_FALSE(S::IsThisWeaponBuffSkill(57, 4, 7));
  CHECK(S::IsThisWeaponBuffSkill(34, 2, 1));
  CHECK(S::IsCommonSkill(2, 109));
  CHECK_FALSE(S::IsCommonSkill(4, 111));
  CHECK(S::IsSkillUIBuffSkill(104));
  CHECK_FALSE(S::IsSkillUIBuffSkill(6));
  CHECK(S::IsBuffSkill(6));
}

TEST_CASE_FIXTURE(RulesRig, "which skills go on a skill button") {
  avatar.mTribe[0] = 1;
  avatar.mWeapon = 2;
  const struct {
    int skill;
    bool may;
  } cases[] = {{1, false},  {2, false},  {3, false},   {4, true},    {6, true},   {7, false},
               {15, false}, {11, true},  {76, false},  {81, false},  {82, true},  {83, false},
               {84, true},  {102, true}, {103, false}, {105, false}, {106, true}, {20, true}};
  for (const auto& [skill, may] : cases) {
    // All rows share one CHECK, so the captured number is what tells which row failed.
    CAPTURE(skill);
    CHECK(S::IsRegisterableSkillInSkillBtn(skill) == may);
  }
  // The same hotkey counts with weapon 2 and no longer with 3 or 4. The question is whether the
  // hotkey serves the weapon in hand, not just whether the number is stored.
  avatar.mSkillHotkeyInfo[9] = 12;
  CHECK(S::IsContainHotkeySkillInfo(12));
  avatar.mWeapon = 3;
  CHECK_FALSE(S::IsContainHotkeySkillInfo(12));
  avatar.mWeapon = 4;
  CHECK_FALSE(S::IsContainHotkeySkillInfo(12));
}

TEST_CASE_FIXTURE(RulesRig, "levels of a skill: learned, and added by items and qigong") {
  // The pair is the skill's number and its learned level. The entries before index 99 are empty,
  // so a search that stops at the first gap would miss it.
  avatar.mSkillInfo[99] = {12, 7};
  CHECK(S::GetCurrSkillLv(12) == 7);
  CHECK(S::IsContainNetSkillInfo(12));
  CHECK(S::GetCurrSkillLv(13) == 0);
  CHECK_FALSE(S::IsContainNetSkillInfo(13));

  Load<VHItemDataTable>({{.mIndex = 5,
                          .mBonusSkillNumber = {11, 12},
                          .mBonusSkillSize = {1, 2},
                          .mBonusAllSkillSize = 3}});
  avatar.mEquipInfo[0].mIndex = avatar.mEquipInfo[11].mIndex = 5;
  // Each of the two worn items adds 2 for skill 12 by its number and 3 for whatever skill is
  // asked: 2 * (2 + 3) = 10. Skill 13 gets 2 * 3 = 6. The learned level 7 is not part of the sum.
  CHECK(S::GetSpecialSkillLevel(12) == 10);
  CHECK(S::GetSpecialSkillLevel(13) == 6);
}

TEST_CASE_FIXTURE(RulesRig, "reach, and the places of a party around the caster") {
  // The second radius counts, in tenths: 40 gives the reach of 4 below, and the places of the
  // party lie 4 away from the caster too.
  Load<VHSkillDataTable>({{.mIndex = 76, .mCenterRadius = {99, 40}}});
  const VH_SKILL_DATA* skill = nullptr;
  VHSkillDataTable::TRY_GET_SKILL_DATA(76, skill);
  CHECK(S::GetAttackRadius(2, 1, 0) == 1.5f);
  CHECK(S::GetAttackRadius(2, 9, 0) == 2);
  CHECK(S::GetAttackRadius(1, 3, 0) == 1.5f);
  // With a skill the reach comes from its row. A number without a row, 77, and a negative one give
  // 0 and don't fall back to the 1.5 or 2 of a plain attack.
  CHECK(S::GetAttackRadius(1, 1, 76) == 4);
  CHECK(S::GetAttackRadius(1, 1, 77) == 0);
  CHECK(S::GetAttackRadius(1, 1, -1) == 0);

  // The lambda holds this by reference, so the change to WATER further down reaches it without a
  // new hook.
  int layer = VHLayer::TERRAIN;
  // The search for ground must start 10 above the caster, at 5 + 10 = 15. The height it reports,
  // 3, becomes the y of each place, whatever the caster's own height is.
  TheRulesScene.GroundBelow = [&](Vec3 from, float) {
    CHECK(from.y == 15);
    return std::optional(VHRulesScene::Ground{3, layer});
  };
  const G_ACTION_INFO caster{.mFront = 90, .mCoord_1 = {10, 5, 20}};  // looks along +x
  const Vec3 places[] = {{14, 3, 20}, {10, 3, 16}, {6, 3, 20}, {10, 3, 24}};
  Vec3 place;
  for (int i = 0; i < 4; ++i) {
    CHECK(S::TRY_GET_PARTY_SKILL_MEMBER_LOCATION(skill, i + 1, caster, place));
    // The places are worked out from an angle, so they are compared with a small tolerance and not
    // for equality.
    CHECK((place - places[i]).Length() < 1e-4f);
  }
  CHECK_FALSE(S::TRY_GET_PARTY_SKILL_MEMBER_LOCATION(skill, 5, caster, place));
  // A refusal zeroes the place, so the fourth one from the loop does not linger in it.
  CHECK(place == Vec3{});
  CHECK_FALSE(S::TRY_GET_PARTY_SKILL_MEMBER_LOCATION(nullptr, 1, caster, place));
  // Ground is still found at the same height, but water is no place to put a member.
  layer = VHLayer::WATER;
  CHECK_FALSE(S::TRY_GET_PARTY_SKILL_MEMBER_LOCATION(skill, 1, caster, place));
}

TEST_CASE_FIXTURE(RulesRig, "region skills are refused near contested places") {
  using Type = VHEnum::E_ZONE_TYPE;
  Load<VHWarZoneDataTable>({{.mIndex = 1, .mZoneNumber = 50, .mUserLv = {1, 200}},
                            {.mIndex = 2,
                             .mZoneNumber = 160,
                             .mZoneWarType = VHEnum::E_ZONE_WAR_TYPE::TOTAL,
                             .mUserLv = {1, 200}}});
  Load<VHZoneDataTable>({{.mIndex = 171}});
  // Lies inside both level ranges of the war table, so no refusal below comes from the level.
  avatar.mLevel = 100;
  const Vec3 gate = S::ZONE38_OCCUPY_REGION, place = S::MAP49_OCCUPY_REGION;
  // The border itself is refused: 30 from the gate is too near, 30.01 is not. Distance is taken in
  // space, so 18 aside and 40 up makes about 43.9 and is far enough. In the war of zone 50 the
  // radius around the place is 50, while in the TOTAL war of zone 160 even the place itself is
  // allowed.
  const struct {
    int zone;
    Type type;
    int map;
    Vec3 at;
    bool may;
  } cases[] = {
      {38, Type::YONG_POG_JIN, 38, gate + Vec3{30, 0, 0}, false},
      {38, Type::YONG_POG_JIN, 38, gate + Vec3{30.01f, 0, 0}, true},
      {38, Type::YONG_POG_JIN, 38, gate + Vec3{18, 40, 0}, true},  // height counts
      {50, Type::TRIBE_WAR, 49, place + Vec3{0, 0, 50}, false},
      {50, Type::TRIBE_WAR, 49, place + Vec3{0, 0, 51}, true},
      {50, Type::TRIBE_WAR, 7, place + Vec3{0, 0, 51}, false},  // a map without such a place
      {160, Type::TRIBE_WAR, 49, place, true},
      {91, Type::TRIBE_WAR, 91, Vec3{500, 0, 0}, false},  // can't take part
      {171, Type::TRIBE_WAR, 7, {}, true},
      {482, Type::TRIBE_WAR, 7, {}, true},
      {481, Type::TRIBE_WAR, 7, {}, false},
      {5, Type::FIELD, 49, place, true},
  };
  for (const auto& [number, type, map, at, may] : cases) {
    CAPTURE(number);
    CAPTURE(at.z);
    Enter(number, type);
    // Enter sets the zone's number and data but not the map, and the rule needs both: zone 50 is
    // judged differently on map 49 and on map 7.
    G::CUR_ZONE_MAP_INDEX = map;
    CHECK(S::CanUseRegionSkill(at) == may);
  }
  G::CUR_ZONE_MAP_INDEX = 0;
}

TEST_CASE("values rise from the grade where a skill is learned, beyond the highest too") {
  // Ten grades lead from 10 to 60, so each adds 5: grade 6 gives 10 + 5 * 5 = 35, and grade 12
  // goes on to 65. Below the learning grade the value stays at 10.
  VH_SKILL_DATA skill{.mLearnSkillPoint = 1, .mMaxUpgradePoint = 11, .mManaUse = {10, 60}};
  const int values[][2] = {{0, 10}, {1, 10}, {6, 35}, {11, 60}, {12, 65}};
  for (const auto& [grade, value] : values) {
    CHECK(S::GET_SKILL_MANA_USE_VALUE(&skill, grade) == value);
  }
  CHECK(S::GET_SKILL_MANA_USE_VALUE(nullptr, 5) == 0);
  CHECK(S::GET_SKILL_MANA_USE_VALUE(12345, 5) == 0);
  // Learning grade and highest grade now coincide, which leaves no span to divide by. The second
  // value, 60, is the answer then.
  skill.mMaxUpgradePoint = 1;
  CHECK(S::GET_SKILL_MANA_USE_VALUE(&skill, 5) == 60);
}

TEST_CASE("a value with its unit") {
  // The units are looked up by number; without these entries they would read as "10260_!S" and the
  // like.
  VHStringTable::Set(10260, "s");
  VHStringTable::Set(95103, "m");
  VHStringTable::Set(95104, "m/s");
  // The same number reads differently in the two places. For a skill, 1250 of attack power is the
  // surplus over 1000, so 25.0%, and a charging damage of 150 is the surplus over 100, so 50.0%; a
  // server buff shows the whole, 125.0% and 150.0%. The stun abilities show the whole in both.
  // Speeds are in tenths, and an unknown ability gets one decimal and no unit.
  const struct {
    Ability ability;
    float value;
    const char *skill, *buff;
  } cases[] = {
      {Ability::MANAUSE, 35, "35", "35"},
      {Ability::SHELDLIFE, 1250, "25.0%", ""},
      {Ability::ATTACKPOWERUP, 1250, "25.0%", "125.0%"},
      {Ability::ATTACKPOWERUP, 250, "25.0%", "25.0%"},
      {Ability::STUNDEFENSEUP, 1000, "100.0%", "100.0%"},
      {Ability::STUNATTACK, 1250, "125.0%", "125.0%"},
      {Ability::CHARGINGDAMAGEUP, 150, "50.0%", "150.0%"},
      {Ability::RUNTIME, 2.5f, "2.5s", "2.5s"},
      {Ability::FASTRUNSPEED, 85, "8.5m/s", "8.5m/s"},
      {Ability::FASTRUNSPEED_JUMP, 85, "8.5m", "8.5m"},
      {Ability::RECOVERLIFESIZE, 10, "10.0", "10.0"},
      {static_cast<Ability>(99), 10, "10.0", "10.0"},
  };
  for (const auto& [ability, value, skill, buff] : cases) {
    CAPTURE(static_cast<int>(ability));
    CHECK(S::GetSkillEndWord(ability, value) == skill);
    CHECK(S::GetServerBuffEndWord(ability, value) == buff);
  }
  // The table is shared, and other cases expect texts of the form "5_!S".
  VHStringTable::Init();
}

TEST_CASE_FIXTURE(RulesRig, "the description of a skill") {
  avatar.mTribe[0] = 1;
  // Each pair runs from level 1 to level 11, so level 2 is a tenth of the way: run time 11, speed
  // 90, mana use 0.5 and recovered mana -4. The negative one makes no line either.
  VH_SKILL_DATA skill{.mIndex = 2,
                      .mLearnSkillPoint = 1,
                      .mMaxUpgradePoint = 11,
                      .mManaUse = {0, 5},
                      .mFastRunSpeed = {80, 180},
                      .mRunTime = {10, 20},
                      .mRecoverManaSize = {-5, 5}};
  // Starts with three blank lines and is used again by each call, so the comparisons also show
  // that the list is emptied before it is filled.
  std::vector<VHSkillAbility> lines(3);
  const auto describe = [&](int index, int level, int added) {
    skill.mIndex = index;
    S::GET_SKILL_ABLILITY_LIST(&skill, level, added, lines);
    return lines;
  };
  using Lines = std::vector<VHSkillAbility>;
  // At level 2 the mana use is one half, and that counts as none.
  CHECK(describe(2, 2, 0) ==
        Lines{{Ability::RUNTIME, 100171, 11, 0}, {Ability::FASTRUNSPEED, 90005, 90, 0}});
  // The last number is the value with the added levels: run time 10 at level 1, 11 at level 1 + 1.
  // With nothing added it is 0.
  CHECK(describe(3, 1, 1) ==
        Lines{{Ability::RUNTIME, 100171, 10, 11}, {Ability::FASTRUNSPEED_JUMP, 95105, 80, 90}});
  // Skill 4 has its own text for the run time and no speed line, although the row holds a speed.
  CHECK(describe(4, 1, 0) == Lines{{Ability::RUNTIME, 100172, 10, 0}});
  CHECK(describe(21, 1, 0) == Lines{{Ability::RUNTIME, 100171, 10, 0}});  // of another tribe
  // Recovered mana has risen from -5 to 5 at level 11, so its line now appears, at the end.
  CHECK(describe(4, 11, 0).back() == VHSkillAbility{Ability::RECOVERMANASIZE, 100299, 5, 0});
  S::GET_SKILL_ABLILITY_LIST(nullptr, 1, 0, lines);
  CHECK(lines.empty());
}

TEST_CASE_FIXTURE(RulesRig, "buffs from stones, party and world") {
  using B = VHBuffUtil;
  auto& world = G::G_WORLD_INFO;
  avatar.mTribe[0] = 1;
  CHECK(B::GetStoneBuffInfo() == std::pair(false, -10));
  // Holding the three other stones is worth nothing while the tribe's own is not held: the penalty
  // of -10 stays. With the own stone the three add up to 30, and without them it gives 0.
  world.mTribeStone_2 = world.mTribeStone_3 = world.mMonsterStone = 1;
  CHECK(B::GetStoneBuffInfo() == std::pair(false, -10));  // without the own one
  world.mTribeStone_1 = 1;
  CHECK(B::GetStoneBuffInfo() == std::pair(true, 30));
  world.mTribeStone_2 = world.mTribeStone_3 = world.mMonsterStone = 2;
  CHECK(B::GetStoneBuffInfo() == std::pair(false, 0));
  avatar.mTribe[0] = 0;  // a damaged record
  CHECK(B::GetStoneBuffInfo() == std::pair(false, -10));

  CHECK(B::GetPartyBuffEXP(4) == 10);
  CHECK(B::GetPartyBuffEXP(5) == 0);
  G::SelectedServerEventExperience = 2;
  // The last level that still gets the server's bonus; 113 is the first without it.
  avatar.mLevel = 112;
  CHECK(B::IsServerExpBuffState());
  avatar.mLevel = 113;
  CHECK_FALSE(B::IsServerExpBuffState());
  G::SelectedServerEventExperience = 0;

  // Each line of the grid in its place, with the ability that gives its unit.
  int index = 0;
  for (const B::ServerBuff& buff : B::GetServerBuffInfo()) {
    CHECK(static_cast<int>(buff.Buff) == index++);
    // The check above has already moved index on by one, so 14 to 18 here mean the buffs numbered
    // 13 to 17.
    CHECK(B::IsItemEffect(buff.Buff) == (index >= 14 && index <= 18));
  }
  // The grid needs exactly one line for each entry of the avatar's buff array.
  CHECK(index == std::ssize(G_OBJECT_FOR_AVATAR().mSkillBuffInfo));
  using Server = VHEnum::E_SERVER_BUFF_IDX;
  CHECK(B::GET_SKILL_TYPE_BY_SERVERBUFFIDX(Server::ATTACKSUCCESS) == Ability::ATTACKSUCCESSUP);
  CHECK(B::GET_SKILL_TYPE_BY_SERVERBUFFIDX(Server::LOCKDEFENSE) == Ability::STUNDEFENSEUP);
  CHECK(B::GET_SKILL_TYPE_BY_SERVERBUFFIDX(Server::_21) == Ability::RECOVERMANASIZE);
  CHECK(B::GetClientBuffInfos(VHEnum::E_CLIENT_BUFF_IDX::TRIBE_BUFF_SILVER).NameID == 99965);
  CHECK(B::GetClientBuffInfos(static_cast<VHEnum::E_CLIENT_BUFF_IDX>(19)).NameID == 12816);
}

TEST_CASE_FIXTURE(RulesRig, "music of zones, and sounds and effects of actions") {
  // Pairs of zone number and music index. Several zones borrow the music of another, such as 9
  // that of 14, and -1 means that the zone has none.
  const int music[][2] = {{0, 0},   {8, 8},   {9, 5},    {10, 2},    {11, 11},  {12, 3},
                          {13, 4},  {14, 5},  {15, 2},   {16, -1},   {38, 38},  {44, 43},
                          {55, 55}, {91, 91}, {142, -1}, {144, 143}, {146, -1}, {-1, -1}};
  for (const auto& [number, index] : music) {
    CAPTURE(number);
    G::CUR_ZONE_NUMBER = number;
    CHECK(VHSoundUtil::GetBGMIndex() == index);
  }
  const int sounds[][2] = {{15, 0}, {16, 1}, {18, 1},  {19, 0}, {20, 1},  {23, 0}, {26, 1},
                           {27, 0}, {66, 2}, {75, 11}, {76, 2}, {95, 11}, {96, 0}, {-1, 0}};
  for (const auto& [action, sound] : sounds) {
    CAPTURE(action);
    CHECK(VHSoundUtil::GetHitSoundIndexFromPCAction(action) == sound);
  }
  // Skills 76 to 81 have effects numbered 10'000'000 + skill - 75. Their neighbours on both sides
  // give 0.
  CHECK(VHEffectUtil::GetPartySkillEffectID(75) == 0);
  CHECK(VHEffectUtil::GetPartySkillEffectID(76) == 10'000'001);
  CHECK(VHEffectUtil::GetPartySkillEffectID(81) == 10'000'006);
  CHECK(VHEffectUtil::GetPartySkillEffectID(82) == 0);
}
