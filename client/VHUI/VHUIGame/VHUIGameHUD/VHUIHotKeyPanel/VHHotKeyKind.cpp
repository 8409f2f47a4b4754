/*
 * Sorts an item or a skill into the kind of key it makes: which keys it rests with and for how
 * long, whether it can be used now, and whether automatic use is offered. Whatever depends on the
 * weapon is worked out for the one passed in, so a kind must be made again when the weapon
 * changes.
 */
#include "client/VHUI/VHUIGame/VHUIGameHUD/VHUIHotKeyPanel/VHHotKeyKind.h"

#include <algorithm>

#include "client/VHUtils/VHContentUtils/VHBuffUtil.h"
#include "client/VHUtils/VHContentUtils/VHItemUtil.h"
#include "client/VHUtils/VHContentUtils/VHSkillUtil.h"

using Skill = VHSkillUtil;

VHHotKeyKind VHHotKeyKind::OfItem(const VH_ITEM_DATA& item, bool hasAny) {
  constexpr int kZoneMoveScroll = 99154;
  // Indexed by the first potion type: 1 and 2 give the HP bit, 3 and 4 the MP bit, and 5 gives
  // both, 2 | 4 = 6.
  constexpr int kPotions[] = {NONE,           ITEM_HP_POTION, ITEM_HP_POTION,
                              ITEM_MP_POTION, ITEM_MP_POTION, ITEM_HP_POTION | ITEM_MP_POTION};
  VHHotKeyKind kind = {.CoolTime = DEF_COOL_TIME, .IsUsable = hasAny};
  if (VHItemUtil::IsReturnHomeItem(item.mIndex))
    kind.KeyType = ITEM_RETURN_HOME;
  else if (item.mIndex == kZoneMoveScroll)
    kind.KeyType = ITEM_ZONE_MOVE;
  else
    kind.KeyType = ElementOr(kPotions, item.mPotionType[0]);
  // The table can only lengthen the rest: 0 stays at 0.7, 5 becomes 5. A potion with both bits
  // isn't equal to ITEM_HP_POTION and keeps 0.7.
  if (kind.KeyType == ITEM_HP_POTION)
    kind.CoolTime = std::max(kind.CoolTime, static_cast<float>(item.mLifePotionCoolTime));
  kind.IsAutoUsable = IsOneOf(kind.KeyType, ITEM_HP_POTION, ITEM_MP_POTION);
  return kind;
}

static constexpr int kHosin = 82;

// The first match wins, so the special skills must be tested before the broad question whether it
// is a buff. NONE has no bit, so such a key rests with no other.
static int TypeOf(int skill, int tribe, int weapon) {
  using K = VHHotKeyKind;
  if (skill == Skill::GetRecoverySkillIndex(tribe)) return K::SKILL_RECOVERY;
  if (skill == kHosin) return K::SKILL_HOSIN;
  if (Skill::CheckPartySkillIndex(skill)) return K::SKILL_PARTY;
  if (skill == Skill::GetLongJumpSkillIndex(tribe)) return K::SKILL_LONG_JUMP;
  if (skill == Skill::GetRunSkillIndex(tribe)) return K::SKILL_FAST_RUN;
  const bool buff = IsOneOf(skill, Skill::GetDamageSkillIndex(tribe),
                            Skill::GetTribeCommonBuffSkillIndex(tribe)) ||
                    Skill::IsThisWeaponBuffSkill(skill, tribe, weapon) ||
                    Skill::CheckCommonBuffSkillIndex(skill);
  return buff ? K::SKILL_BUFF : K::NONE;
}

static int BuffOf(int skill, int tribe) {
  using Buff = VHEnum::E_SERVER_BUFF_IDX;
  static constexpr struct {
    int skill;
    Buff buff;
  } kBuffs[] = {{79, Buff::HOSIN},        {82, Buff::HOSIN},         {83, Buff::CRITICAL},
                {105, Buff::DESTORY},     {103, Buff::RETURN},       {104, Buff::LOCKDEFENSE},
                {7, Buff::ELEMENTATTACK}, {26, Buff::ELEMENTATTACK}, {45, Buff::ELEMENTATTACK}};
  constexpr Buff kWeaponBuffs[] = {Buff::DEFENSE, Buff::ATTACK, Buff::RUNSPEED};
  if (skill == Skill::GetDamageSkillIndex(tribe)) return static_cast<int>(Buff::CHARGING);
  // Looks through all three weapons, not just the one in hand: the buff of weapon 2 is ATTACK
  // whatever is held.
  for (int weapon = 1; weapon <= 3; ++weapon) {
    if (Skill::IsThisWeaponBuffSkill(skill, tribe, weapon))
      return static_cast<int>(kWeaponBuffs[weapon - 1]);
  }
  const auto* found = FirstRow(kBuffs, [=](const auto& row) { return row.skill == skill; });
  return found ? static_cast<int>(found->buff) : -1;
}

VHHotKeyKind VHHotKeyKind::OfSkill(int skill, int tribe, int weapon) {
  VHHotKeyKind kind = {.KeyType = TypeOf(skill, tribe, weapon), .CoolTime = DEF_COOL_TIME};
  kind.BuffIndex = BuffOf(skill, tribe);
  // TypeOf counts the damage skill as a buff, so it has to be taken out by its number.
  kind.IsAutoUsable = (kind.KeyType & (SKILL_BUFF | SKILL_LONG_JUMP | SKILL_FAST_RUN)) &&
                      skill != Skill::GetDamageSkillIndex(tribe);
  // A buff of another weapon stays on its key but can't be used.
  kind.IsUsable =
      !Skill::IsWeaponBuffSkill(skill) || Skill::IsThisWeaponBuffSkill(skill, tribe, weapon);
  return kind;
}
