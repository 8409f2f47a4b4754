/*
 * Answers questions about skills by combining the fixed index tables, the skill data rows and the
 * state of the current avatar and zone. Learned levels, hotkeys and equipment bonuses are read
 * from the avatar at each call, and nothing is stored here. Amounts run through one path:
 * GET_SKILL_VALUE interpolates a number for a grade, GET_SKILL_ABLILITY_LIST collects the numbers
 * worth showing, and Show turns a number into text through a table indexed by ability. The place
 * functions work in world units, while the data rows hold radii in tenths.
 */
#include "client/VHUtils/VHContentUtils/VHSkillUtil.h"

#include <cmath>
#include <limits>

#include "client/VHApp/VHLayer.h"
#include "client/VHDefine/VHStrID.h"
#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHLocalization/VHStringTable.h"
#include "client/VHUtils/VHContentUtils/VHBattleUtil.h"
#include "client/VHUtils/VHContentUtils/VHItemUtil.h"
#include "client/VHUtils/VHContentUtils/VHQigongUtil.h"
#include "client/VHUtils/VHContentUtils/VHZoneUtil.h"
#include "engine/base/Format.h"

using engine::Vec3;
using G = VH_GLOBAL_DATA;
using Zone = VHZoneUtil;

// The tables hold one row per grade and one column per pair of tribe and weapon, so the grade is
// the offset of the matching row plus 1. Tribe 2 with weapon 1 reads column 3, and a match in the
// third row gives 3.
int VHSkillUtil::GetAttackSkillGradeBySkillIndex(int tribe, int weapon, int skillIndex) {
  const auto* grade = FirstRow(VHSkillIndex::ATTACKS, [&](const auto& skills) {
    return skills[Column(tribe, weapon)] == skillIndex;
  });
  return grade ? static_cast<int>(grade - VHSkillIndex::ATTACKS) + 1 : 0;
}

// A tribe outside 1 to 3 has no common skills here, unlike in the lookups by Column, which treat
// it as 3.
bool VHSkillUtil::IsCommonSkill(int tribe, int skillidx) {
  return (tribe == 1 && Has(_COMMON_SKILL_LIST_JEONG, skillidx)) ||
         (tribe == 2 && Has(_COMMON_SKILL_LIST_SAPA, skillidx)) ||
         (tribe == 3 && Has(_COMMON_SKILL_LIST_MAGYO, skillidx));
}

// ---- The current avatar

static const std::array<int, 2>* FindLearned(int skillIndex) {
  // The result points into the avatar's own list, as a pair of skill index and level; null means
  // not learned.
  return FirstRow(G::CUR_AVATAR().mSkillInfo,
                  [&](const auto& learned) { return learned[0] == skillIndex; });
}

int VHSkillUtil::GetCurrSkillLv(int skillIndex) {
  const auto* learned = FindLearned(skillIndex);
  return learned ? (*learned)[1] : 0;
}
bool VHSkillUtil::IsContainNetSkillInfo(int skillIndex) {
  return FindLearned(skillIndex);
}

// The hotkeys of the three weapons lie one after another, five for each, so weapon 2 owns entries
// 5 to 9. The weapon must be checked before the subspan, because weapon 0 would start it in front
// of the list.
bool VHSkillUtil::IsContainHotkeySkillInfo(int skillIndex) {
  constexpr int kKeysOfWeapon = 5;
  const G_AVATAR_INFO& me = G::CUR_AVATAR();
  if (!IsBetween(me.mWeapon, 1, 3)) return false;
  const std::span keys(me.mSkillHotkeyInfo);
  return Has(keys.subspan((me.mWeapon - 1) * kKeysOfWeapon, kKeysOfWeapon), skillIndex);
}

// Skill 82 has to be let through first, since CheckCommonBuffSkillIndex would refuse it along with
// the other common buffs.
bool VHSkillUtil::IsRegisterableSkillInSkillBtn(int s) {
  const int tribe = G::CUR_AVATAR().RealTribe(), weapon = G::CUR_AVATAR().mWeapon;
  return s == 82 || !(IsOneOf(s, GetRecoverySkillIndex(tribe), GetRunSkillIndex(tribe),
                              GetLongJumpSkillIndex(tribe), GetTribeCommonBuffSkillIndex(tribe),
                              GetWeaponBuffSkillIndex(tribe, weapon)) ||
                      CheckPartySkillIndex(s) || CheckCommonBuffSkillIndex(s));
}

int VHSkillUtil::GetSpecialSkillLevel(int checkSkillIndex) {
  return GetSpecialSkillLevel(checkSkillIndex, G::CUR_AVATAR());
}

// Sums the qigong bonus for this skill, one more level when all qigong is cleared, and from each
// equipped item both its bonus for this skill and its bonus for all skills. The learned level is
// not part of the sum.
int VHSkillUtil::GetSpecialSkillLevel(int checkSkillIndex, const G_AVATAR_INFO& avatar) {
  int levels = VHQigongUtil::GetSkillBounsForQiqong(checkSkillIndex, avatar);
  if (VHQigongUtil::ISQiqongAllClear(avatar)) ++levels;
  for (const ITEM_FACTOR& item : avatar.mEquipInfo) {
    const VHItemRow row = item;
    levels += VHItemUtil::GET_BONUS_SKILL_SIZE(row, checkSkillIndex) +
              VHItemUtil::GET_BOUNS_ALL_SKILL_SIZE(row);
  }
  return levels;
}

// ---- Places

float VHSkillUtil::GetAttackRadius(int tribe, int weapon, int skillIndex) {
  // A plain attack has no data row, so its reach comes from a table with a line per tribe and a
  // column per weapon: tribe 2 with weapon 1 reaches 1.5.
  if (skillIndex == 0) {
    constexpr float kReach[3][3] = {{2, 2.5f, 1.5f}, {1.5f, 2.5f, 2}, {2, 2.5f, 1.5f}};
    return kReach[Column(tribe)][Column(weapon)];
  }
  // Starts as null because a null row is a valid input below and gives a radius of 0. A stored 35
  // becomes 3.5 units.
  const R* skill = nullptr;
  VHSkillDataTable::TRY_GET_SKILL_DATA(skillIndex, skill);
  return GET_SKILL_CENTER_RADIUS_VALUE(skill) * 0.1f;
}

bool VHSkillUtil::TRY_GET_PARTY_SKILL_MEMBER_LOCATION(const R* skillData, int locationSort,
                                                      const G_ACTION_INFO& actionInfo,
                                                      Vec3& outPos) {
  // Cleared before the checks, so every refusal leaves the zero vector behind.
  outPos = {};
  if (!skillData || !IsBetween(locationSort, 1, 4)) return false;
  // Each place is a quarter turn further on from the caster's front. With a front of 0, place 2
  // lies at 90 degrees, where the sine is 1 and the offset goes entirely along x.
  const float angle =
      (actionInfo.mFront + static_cast<float>(locationSort - 1) * 90) * engine::kDegToRad;
  const float radius = GET_SKILL_CENTER_RADIUS_VALUE(skillData) * 0.1f;
  const auto& [x, y, z] = actionInfo.mCoord_1;
  const Vec3 place = {x + radius * std::sin(angle), y, z + radius * std::cos(angle)};
  // The search starts 10 above the caster's height, so that ground somewhat higher than the caster
  // is found too, and has no limit downwards.
  const auto ground =
      TheRulesScene.GroundBelow({place.x, y + 10, place.z}, std::numeric_limits<float>::infinity());
  if (!ground || ground->layer == VHLayer::WATER) return false;
  outPos = {place.x, ground->y, place.z};
  return true;
}

// A map without a contested place gives false and the zero vector, which must not be taken for a
// real place.
bool VHSkillUtil::GetPointDominationMyZone(int mapNumber, Vec3& pos) {
  static constexpr struct {
    int map;
    Vec3 place;
  } kPlaces[] = {{49, MAP49_OCCUPY_REGION},
                 {91, MAP091_OCCUPY_REGION},
                 {110, MAP110_OCCUPY_REGION},
                 {115, MAP115_OCCUPY_REGION}};
  const auto* found = FirstRow(kPlaces, [&](const auto& p) { return p.map == mapNumber; });
  pos = found ? found->place : Vec3{};
  return found;
}

// The cases are tried in order and the first that applies decides, so moving one changes the
// outcome for zones that fit several.
bool VHSkillUtil::CanUseRegionSkill(Vec3 myPos) {
  // Compares squared lengths to save the root: 900 means 30 units and 2500 means 50. Standing
  // exactly at the limit is still too near.
  const auto is_outside = [&](Vec3 place, float dist_sq) {
    return (myPos - place).SqrLength() > dist_sq;
  };
  // Outside the tribe battle zones, zone 38 is the one with a restriction.
  if (!Zone::IsTribeBattleZone(Zone::CurZoneType())) {
    return G::CUR_ZONE_NUMBER != 38 || is_outside(ZONE38_OCCUPY_REGION, REGION_SKILL_DIST);
  }

  Vec3 place;
  // The place is found by map index, while the war data below is matched by zone number.
  const bool has_place = GetPointDominationMyZone(G::CUR_ZONE_MAP_INDEX, place);
  const VH_WARZONE_DATA* war = nullptr;
  if (has_place && VHBattleUtil::TRY_GET_MY_ZONE49_WAR_ZONE_DATA(war) &&
      war->mZoneNumber == G::CUR_ZONE_NUMBER) {
    return is_outside(place, REGULAR_REGION_SKILL_DIST);
  }
  if (Zone::IsTongHabZone()) return true;
  if (has_place && Zone::IsCurZoneIS91Type() && VHBattleUtil::IS_OK_Participation_Zone91Type()) {
    return is_outside(place, REGULAR_REGION_SKILL_DIST);
  }
  // What remains is refused except for these two kinds of zone, where no distance is asked for.
  return Zone::IsCurZoneNokSanDo(G::CUR_ZONE_NUMBER) || Zone::IsCurZoneIS481Type();
}

// ---- Values

float VHSkillUtil::GET_SKILL_VALUE(const R* skillData, std::span<const int> valRange,
                                   int skillGrade) {
  // Draws a straight line from the first value at the learning grade to the second at the highest
  // grade. With grades 1 to 11 and values 100 to 200, grade 6 gives 150 and grade 13 gives 220.
  // Grades below the learning grade get the first value.
  if (!skillData || valRange.size() < 2) return 0;
  const int learned = skillData->mLearnSkillPoint, highest = skillData->mMaxUpgradePoint;
  const auto first = static_cast<float>(valRange[0]);
  if (skillGrade <= learned) return first;
  // Also keeps the division below from dividing by zero.
  if (highest == learned) return static_cast<float>(valRange[1]);  // there is no line to follow
  return first + static_cast<float>(skillGrade - learned) / static_cast<float>(highest - learned) *
                     static_cast<float>(valRange[1] - valRange[0]);
}

// ---- Texts

namespace {

// How a value is shown. One above `base` is a percentage of the normal, of which the rise counts.
struct ValueText {
  // Argument 0 is the scaled value, argument 1 the text of the unit.
  std::string_view format = "{0:0.0}";
  float scale = 1;
  float base = 0;
  int unit = 0;  // string id
};
// For kRise a value of 1250 loses its base of 1000 and is scaled by 0.1, which shows 25.0%.
constexpr ValueText kPlain,
    kWhole = {"{0:0}"}, kPercent = {"{0:0.0}%", 0.1f}, kRise = {"{0:0.0}%", 0.1f, 1000},
    kCharge = {"{0:0.0}%", 1, 100}, kTime = {"{0:0.0}{1}", 1, 0, 10260_str},
    kRun = {"{0:0.0}{1}", 0.1f, 0, 95104_str}, kJump = {"{0:0.0}{1}", 0.1f, 0, 95103_str};
// Indexed by the number of the ability, so the entries must stay in the order of the enum.
constexpr ValueText kValueTexts[] = {
    kWhole,   kRise,    kTime,    kPercent, kPercent,  // from MANAUSE
    kRun,     kJump,    kTime,    kCharge,  kPlain,    // from FASTRUNSPEED
    kPercent, kPercent, kPercent, kTime,               // from ATTACKPOWER
    kRise,    kRise,    kRise,    kRise,    kRise,    kRise, kRise, kRise, kRise,  // ATTACKPOWERUP
    kPercent, kRise,    kPercent, kPlain,   kPlain,  // from RETURNPROABILITY
};
// Catches a missing or surplus entry, but not two that changed places.
static_assert(std::size(kValueTexts) == 28);

std::string Show(VHEnum::E_SKILL_ABILITY ability, float value, bool isOnlyRise) {
  const ValueText text = ElementOr(kValueTexts, static_cast<int>(ability));
  // The base is taken off before scaling, as it is in raw units. A value at or below the base
  // stays whole: 900 shows as 90.0%.
  if (isOnlyRise && text.base > 0 && value > text.base) value -= text.base;
  return engine::Format(text.format, value * text.scale,
                        text.unit ? VHStringTable::Get(text.unit) : "");
}

}  // namespace

// Shows the rise alone, so 1250 for ATTACKPOWERUP becomes 25.0%.
std::string VHSkillUtil::GetSkillEndWord(A ability, float tValue) {
  return Show(ability, tValue, true);
}
// Keeps the base in the number, so the same 1250 reads 125.0%. SHELDLIFE gets no text at all.
std::string VHSkillUtil::GetServerBuffEndWord(A ablity, float tValue) {
  return ablity == A::SHELDLIFE ? "" : Show(ablity, tValue, false);
}

void VHSkillUtil::GET_SKILL_ABLILITY_LIST(const R* data, int skillLv, int addSkillLv,
                                          std::vector<VHSkillAbility>& abilityList) {
  // The order of these rows is the order of the lines in the result. The member pointer names the
  // pair of values to interpolate.
  static constexpr struct {
    A kind;
    int label;
    int (R::*column)[2];
  } kLines[] = {
      {A::MANAUSE, 90000_str, &R::mManaUse},
      {A::STUNATTACK, 90003_str, &R::mStunAttack},
      {A::STUNDEFENSE, 90004_str, &R::mStunDefense},
      {A::RUNTIME, 100171_str, &R::mRunTime},
      {A::SHELDLIFE, 90001_str, &R::mShieldLife},
      {A::MANARECOVER, 90002_str, &R::mManaRecoverSize},
      {A::FASTRUNSPEED, 90005_str, &R::mFastRunSpeed},
      {A::FASTRUNSPEED_JUMP, 95105_str, &R::mFastRunSpeed},
      {A::CHARGINGDAMAGEUP, 90007_str, &R::mChargingDamageUp},
      {A::ATTACKPOWER, 90009_str, &R::mAttackPower},
      {A::ELEMENTATTACKPOWER, 90010_str, &R::mElementAttackPower},
      {A::ATTACKPOWERUP, 100326_str, &R::mAttackPowerUp},
      {A::DEFENSEPOWERUP, 100327_str, &R::mDefensePowerUp},
      {A::ELEMENTATTACKUP, 90011_str, &R::mElementAttackUp},
      {A::ELEMENTDEFENSEUP, 90012_str, &R::mElementDefenseUp},
      {A::ATTACKSUCCESSUP, 90013_str, &R::mAttackSuccessUp},
      {A::ATTACKBLOCKUP, 90014_str, &R::mAttackBlockUp},
      {A::RUNSPEEDUP, 90015_str, &R::mRunSpeedUp},
      {A::LUCKRATIO, 90016_str, &R::mLuckRatio},
      {A::CRITICAL, 100332_str, &R::mCriticalRatio},
      {A::RETURNPROABILITY, 90017_str, &R::mReturnProbability},
      {A::STUNDEFENSEUP, 90018_str, &R::mStunDefenseUp},
      {A::DESTORYPROBABILITY, 90019_str, &R::mDestroyProbability},
      {A::RECOVERLIFESIZE, 100298_str, &R::mRecoverLifeSize},
      {A::RECOVERMANASIZE, 100299_str, &R::mRecoverManaSize},
  };
  constexpr int kTimeOfLock = 100172_str;

  // Emptied before the null check, so a missing row never leaves the lines of an earlier skill.
  abilityList.clear();
  if (!data) return;
  const int tribe = G::CUR_AVATAR().RealTribe();
  // Added as double, because the sum of two ints could overflow.
  const int next_level = Truncated(static_cast<double>(skillLv) + addSkillLv);
  for (const auto& [kind, label, column] : kLines) {
    // Two rows read mFastRunSpeed; these checks keep the one that fits the role of the skill for
    // the avatar's tribe, or neither.
    if (kind == A::FASTRUNSPEED && data->mIndex != GetRunSkillIndex(tribe)) continue;
    if (kind == A::FASTRUNSPEED_JUMP && data->mIndex != GetLongJumpSkillIndex(tribe)) continue;
    const auto value_at = [&](int level) {
      const float value = GET_SKILL_VALUE(data, data->*column, level);
      // Mana is cut to a whole number before the test for zero, so a cost of 0.6 gets no line.
      return kind == A::MANAUSE ? std::trunc(value) : value;
    };
    const float value = value_at(skillLv);
    if (value <= 0) continue;
    const bool is_lock = kind == A::RUNTIME && data->mIndex == GetLockSkillIndex(tribe);
    // The last field is the full value at the raised level, not the difference, and 0 when no
    // levels are added.
    abilityList.push_back(
        {kind, is_lock ? kTimeOfLock : label, value, addSkillLv >= 1 ? value_at(next_level) : 0});
  }
}
