/*
 * Turns characters, monster levels and skills into plain numbers, and settles a blow from them.
 * Strengths::Of and OfMonster describe the two fighters, Technique::Of gives the factors of the
 * skill, and Settle rolls the dice over all three. Nothing is kept between blows, so the caller
 * has to apply the damage and use up what counts once.
 */
#include "server/practice/Strengths.h"

#include <algorithm>

#include "client/VHDataTable/VHLevelDataTable.h"
#include "client/VHGlobalData/AvatarRecords.h"
#include "client/VHUtils/VHContentUtils/VHBuffUtil.h"
#include "client/VHUtils/VHContentUtils/VHPCStats.h"
#include "client/VHUtils/VHContentUtils/VHSkillUtil.h"

Strengths Strengths::Of(const G_AVATAR_INFO& avatar, const G_OBJECT_FOR_AVATAR& player) {
  using enum VHPCStats::Stat;
  using Buff = VHEnum::E_SERVER_BUFF_IDX;
  const VH_LEVEL_DATA* first;  // beyond the last level, points and gear still count
  // Level 1 only shows whether the table has rows. Without them attack alone grows with the level,
  // 195 at level 10, and the rest keeps its defaults.
  if (!VHLevelDataTable::TRY_GET_LEVEL_DATA(1, first))
    return {.attack = 45 + 15 * static_cast<float>(avatar.mLevel)};
  const VHPCStats stats(avatar, avatar, &player);
  const auto get = [&](VHPCStats::Stat stat) { return static_cast<float>(stats.Get(stat, true)); };
  const auto buff = [&](Buff line) {
    return static_cast<float>(player.mSkillBuffInfo[static_cast<int>(line)][0]);
  };
  const float charge = buff(Buff::CHARGING);  // 150 for half as much again
  // Buffs divided by 10 come in tenths of a percent, so 250 means 25. A charge above 100 is the
  // whole blow, so 150 adds 50, while one of 30 adds 30.
  return {.attack = get(ATTACK_POWER),
          .defence = get(DEFENSE_POWER),
          .accuracy = get(ATTACK_SUCCESS),
          .evasion = get(ATTACK_BLOCK),
          .element_attack = get(ELEMENT_ATTACK_POWER),
          .element_defence = get(ELEMENT_DEFENSE_POWER),
          // The buff counts for itself: it would be nothing as a part of what little most have.
          .critical = stats.GetCritical(false) + buff(Buff::CRITICAL) / 10,
          .critical_defence = stats.GetCriticalDefense(),
          .shield = buff(Buff::HOSIN) / 10,
          .next_blow = charge > 100 ? charge - 100 : charge,
          .deadly = buff(Buff::DESTORY) / 10,
          .reflection = buff(Buff::RETURN) / 10,
          .stun_resistance =
              buff(Buff::LOCKDEFENSE) / 10 + stats.GetResistance(&VH_ITEM_DATA::mSkillStun)};
}

Strengths Strengths::OfMonster(int level) {
  const VH_LEVEL_DATA* row;
  // A level without a row gets attack alone, 24 at level 10. Chances such as critical and shield
  // stay 0 for monsters either way.
  if (!VHLevelDataTable::TRY_GET_LEVEL_DATA(level, row))
    return {.attack = 4 + 2 * static_cast<float>(level)};
  return {.attack = static_cast<float>(row->mAttackPower[0]),
          .defence = static_cast<float>(row->mDefensePower[0]),
          .accuracy = static_cast<float>(row->mAttackSuccess[0]),
          .evasion = static_cast<float>(row->mAttackBlock[0]),
          .element_attack = static_cast<float>(row->mElementAttackPower[0]),
          .element_defence = static_cast<float>(row->mElementDefensePower[0])};
}

Technique Technique::Of(int skill, int grade) {
  const VH_SKILL_DATA* row;
  // A skill without a row or without attack power of its own strikes like the plain blow, with all
  // factors at 1.
  if (!VHSkillDataTable::TRY_GET_SKILL_DATA(skill, row) || row->mAttackPower[0] <= 0) return {};
  const float accuracy = VHSkillUtil::GET_SKILL_ATTACK_SUCCESS_VALUE(row, grade);
  // The values are thousandths. A power of 1500 replaces the factor with 1.5, whereas an element
  // value of 200 is added to 1 and makes 1.2.
  return {.damage = VHSkillUtil::GET_SKILL_ATTACK_POWER_VALUE(row, grade) / 1000,
          .element = 1 + VHSkillUtil::GET_SKILL_ELEMENT_ATTACK_POWER_VALUE(row, grade) / 1000,
          .accuracy = accuracy > 0 ? accuracy / 1000 : 1};
}

// Whoever defends as well as the other attacks takes half. So no defence is perfect, and none is in
// vain.
static float Force(float attack, float defence) {
  // Attack 100 does 50 against defence 100, and 25 against 300. The check for a positive attack
  // also prevents 0 / 0.
  return attack > 0 ? attack * (attack / (attack + std::max(defence, 0.f))) : 0;
}

Blow Settle(const Strengths& by, const Strengths& on, const Technique& technique, Dice& dice) {
  constexpr float kMissed = 10;  // of 100 blows between equals
  constexpr float kCritical = 5, kMostCritical = 75, kMostShield = 90;
  constexpr float kCriticalDamage = 2, kDeadlyDamage = 5, kMostDamage = 1e9f;
  const auto happens = [&](float percent) { return dice.Between(0, 100) < percent; };

  const float accuracy = std::max(by.accuracy * technique.accuracy, 1.f);
  // Accuracy 200 against evasion 100 misses 5 times in 100. The floor of 1 on accuracy prevents a
  // division by zero, and the clamp leaves both sides some chance.
  if (happens(std::clamp(kMissed * on.evasion / accuracy, 1.f, 60.f))) return {};
  float damage = Force(by.attack, on.defence) * technique.damage +
                 Force(by.element_attack, on.element_defence) * technique.element;
  damage *= dice.Between(0.9f, 1.1f) * (1 + by.next_blow / 100);
  damage *= 1 - std::clamp(on.shield, 0.f, kMostShield) / 100;
  const bool is_deadly = happens(by.deadly);
  // With 20 critical against 10 critical defence the chance is 5 + 20 - 10 = 15 percent.
  const bool is_critical =
      happens(std::clamp(kCritical + by.critical - on.critical_defence, 1.f, kMostCritical));
  // A deadly blow takes precedence over a critical one, so the factors don't multiply, and both
  // are reported as kCritical.
  if (is_deadly || is_critical) damage *= is_deadly ? kDeadlyDamage : kCriticalDamage;
  // A hit does at least 1, however strong the shield, and the upper bound keeps the cast within
  // int.
  return {is_deadly || is_critical ? Blow::kCritical : Blow::kHit,
          static_cast<int>(std::clamp(damage, 1.f, kMostDamage))};
}
