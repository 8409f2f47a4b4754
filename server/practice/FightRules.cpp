/*
 * Turns rows of the design tables into the numbers a fight needs: what a monster has and brings, a
 * player's life and mana, and the cost, stun and buff of a skill. Nothing is kept between calls;
 * each function looks up its row anew. A missing row is not an error but gives a fixed fallback,
 * so a fight can go on without the tables. Skill values go through AtGrade, which draws a straight
 * line between first and last grade.
 */
#include "server/practice/FightRules.h"

#include <algorithm>

#include "client/VHDataTable/VHLevelDataTable.h"
#include "client/VHDataTable/VHMonsterDataTable.h"
#include "client/VHDataTable/VHSkillDataTable.h"
#include "client/VHGlobalData/AvatarRecords.h"
#include "client/VHUtils/VHContentUtils/VHPCStats.h"

namespace FightRules {

namespace {

// Skills hold the value of their first and of their last grade.
int AtGrade(const VH_SKILL_DATA& skill, const int (&value)[2], int grade) {
  // At least 2, or the division by last - 1 would be by zero for a skill with a single grade.
  const int last = std::max(skill.mMaxUpgradePoint, 2);
  // With values 10 and 50 and five grades, grade 3 gives 10 + 40 * 2 / 4 = 30. Grades outside the
  // range count as the nearest end, and fractions are cut off.
  return value[0] + (value[1] - value[0]) * (std::clamp(grade, 1, last) - 1) / (last - 1);
}

}  // namespace

// A monster with collision is a stone if it has a tribe, else a boss. At level 10 the base life is
// 600: 3000 for a boss, 6000 for a stone. Experience starts from at least 100, which also covers
// the last level, where ExperienceOfLevel gives 0; all but bosses bring a quarter of it.
Prey PreyOf(int monster_index) {
  const VH_MONSTER_DATA* monster;
  if (!VHMonsterDataTable::TRY_GET_MONSTER_DATA(monster_index, monster)) return {};
  const int level = std::max(monster->mLevel, 1);
  const bool is_stone = monster->mCollision && monster->mTribe != 0;
  const bool is_boss = monster->mCollision && !is_stone;
  Strengths strengths = Strengths::OfMonster(level);
  if (is_boss) strengths.attack *= 2;
  return {.level = level,
          .life = (100 + 50 * level) * (is_stone  ? 10
                                        : is_boss ? 5
                                                  : 1),
          .strengths = strengths,
          .radius = monster->ObjectRadius(),
          .experience = std::max(ExperienceOfLevel(level), 100.f) / (is_boss ? 1 : 4),
          .silver = 20 + 5 * level,
          .is_boss = is_boss,
          .shoots = monster->mAttackType == 3 || monster->mAttackType == 4,
          .is_stone = is_stone};
}

Vitals VitalsOf(const G_AVATAR_INFO& avatar) {
  using Stat = VHPCStats::Stat;
  // The row itself isn't used. It only shows whether the level table is loaded, before VHPCStats
  // is asked.
  const VH_LEVEL_DATA* first;
  if (!VHLevelDataTable::TRY_GET_LEVEL_DATA(1, first)) return {};
  const VHPCStats stats(avatar, avatar, nullptr);
  return {std::max(stats.Get(Stat::LIFE), 1), std::max(stats.Get(Stat::MANA), 0)};
}

int ManaFor(int skill, int grade) {
  const VH_SKILL_DATA* row;
  return VHSkillDataTable::TRY_GET_SKILL_DATA(skill, row) ? AtGrade(*row, row->mManaUse, grade) : 0;
}

float StunChance(int skill, int grade, bool frees) {
  const VH_SKILL_DATA* row;
  if (!VHSkillDataTable::TRY_GET_SKILL_DATA(skill, row)) return 100;
  // The table counts in tenths of a percent: 125 becomes 12.5. The cast comes before the division
  // to keep the fraction.
  return static_cast<float>(AtGrade(*row, frees ? row->mStunDefense : row->mStunAttack, grade)) /
         10;
}

double StunSeconds(int skill, int grade) {
  const VH_SKILL_DATA* row;
  const bool known = VHSkillDataTable::TRY_GET_SKILL_DATA(skill, row);
  return std::max(2, known ? AtGrade(*row, row->mRunTime, grade) : 0);
}

float ExperienceOfLevel(int level) {
  const VH_LEVEL_DATA *row, *next;
  return VHLevelDataTable::TRY_GET_LEVEL_DATA(level, row) &&
                 VHLevelDataTable::TRY_GET_LEVEL_DATA(level + 1, next)
             ? static_cast<float>(row->mRangeInfo[0])
             : 0;
}

// A skill gives one buff at most: the first slot in the order of kBuffs whose strength at this
// grade is above 0.
Buff BuffOf(int skill, int grade) {
  using Value = int(VH_SKILL_DATA::*)[2];
  constexpr struct {
    int slot;
    Value value;
  } kBuffs[] = {{0, &VH_SKILL_DATA::mChargingDamageUp},    {1, &VH_SKILL_DATA::mAttackPowerUp},
                {2, &VH_SKILL_DATA::mDefensePowerUp},      {3, &VH_SKILL_DATA::mAttackSuccessUp},
                {4, &VH_SKILL_DATA::mAttackBlockUp},       {5, &VH_SKILL_DATA::mElementAttackUp},
                {6, &VH_SKILL_DATA::mElementDefenseUp},    {7, &VH_SKILL_DATA::mCriticalRatio},
                {8, &VH_SKILL_DATA::mRunSpeedUp},          {9, &VH_SKILL_DATA::mShieldLife},
                {10, &VH_SKILL_DATA::mDestroyProbability}, {11, &VH_SKILL_DATA::mReturnProbability},
                {12, &VH_SKILL_DATA::mStunDefenseUp}};
  const VH_SKILL_DATA* row;
  if (!VHSkillDataTable::TRY_GET_SKILL_DATA(skill, row)) return {};
  for (const auto& [slot, value] : kBuffs) {
    const int strength = AtGrade(*row, row->*value, grade);
    if (strength <= 0) continue;
    // The duration is the run time, or the charging time for skills whose first run time is 0. A
    // strength above 1000 counts only by its excess: 1200 becomes 200, while 1000 stays.
    const int seconds =
        AtGrade(*row, row->mRunTime[0] > 0 ? row->mRunTime : row->mChargingTime, grade);
    return {slot, strength > 1000 ? strength - 1000 : strength, seconds};
  }
  return {};
}

}  // namespace FightRules
