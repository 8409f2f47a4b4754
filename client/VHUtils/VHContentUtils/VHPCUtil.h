#pragma once

#include <cstdint>
#include <string>

#include "client/VHUtils/VHContentUtils/VHPCStats.h"

namespace VHEnum {
enum class E_STAT_STAT_TYPE {
  Life = 1,
  Mana = 2,
  AttackPower = 3,
  Defense = 4,
  AttackSuccess = 5,
  AttackBlck = 6,
  ElementAttackPower = 7,
  ElementAttackBlock = 8,
};
}  // namespace VHEnum

// The numbers of a character as the client shows them. For many of them at once take VHPCStats.
class VHPCUtil {
  using A = const G_AVATAR_INFO&;
  using Stat = VHPCStats::Stat;
  using R = VH_ITEM_DATA;

 public:
  static int GetPCDisplayLevel(int lv);       // counted anew in each band
  static std::string GetPCGradeName(int lv);  // of the band
  static std::string GetLevelText(int lv);    // both, as every screen writes a level

  static int GET_LIFE_FROM_MY_CHAR(A avatar) { return VHPCStats(avatar).Get(Stat::LIFE); }
  static int GET_MANA_FROM_MY_CHAR(A avatar) { return VHPCStats(avatar).Get(Stat::MANA); }
  static int GET_ATTACK_POWER_FROM_MY_CHAR(A avatar, bool isWithBuff) {
    return VHPCStats(avatar).Get(Stat::ATTACK_POWER, isWithBuff);
  }
  static int GET_DEFENSE_POWER_FROM_MY_CHAR(A avatar, bool isWithBuff) {
    return VHPCStats(avatar).Get(Stat::DEFENSE_POWER, isWithBuff);
  }
  static int GET_ATTACK_SUCCESS_FROM_MY_CHAR(A avatar, bool isWithBuff) {
    return VHPCStats(avatar).Get(Stat::ATTACK_SUCCESS, isWithBuff);
  }
  static int GET_ATTACK_BLOCK_FROM_MY_CHAR(A avatar, bool isWithBuff) {
    return VHPCStats(avatar).Get(Stat::ATTACK_BLOCK, isWithBuff);
  }
  static int GET_ELEMENT_ATTACK_POWER_FROM_MY_CHAR(A avatar, bool isWithBuff) {
    return VHPCStats(avatar).Get(Stat::ELEMENT_ATTACK_POWER, isWithBuff);
  }
  static int GET_ELEMENT_DEFENSE_POWER_FROM_MY_CHAR(A avatar, bool isWithBuff) {
    return VHPCStats(avatar).Get(Stat::ELEMENT_DEFENSE_POWER, isWithBuff);
  }
  static float GET_CRITICAL_FROM_MY_CHAR_BY_FLOAT(A avatar, bool isWithBuff) {
    return VHPCStats(avatar).GetCritical(isWithBuff);
  }
  static float GET_CRITICAL_DEFENSE_FROM_MY_CHAR_FLOAT(A avatar) {
    return VHPCStats(avatar).GetCriticalDefense();
  }

  static float GET_SKILL_NO_POTION(A avatar) { return Resistance(avatar, &R::mSkillNoPotion); }
  static float GET_SKILL_STUN(A avatar) { return Resistance(avatar, &R::mSkillStun); }
  static float GET_SKILL_SLOW(A avatar) { return Resistance(avatar, &R::mSkillSlow); }
  static float GET_SKILL_ATT_DOWN(A avatar) { return Resistance(avatar, &R::mSkillAttDown); }
  static float GET_SKILL_DEF_DOWN(A avatar) { return Resistance(avatar, &R::mSkillDefDown); }
  static float GET_SKILL_CRI_DOWN(A avatar) { return Resistance(avatar, &R::mSkillCriDown); }

  // What stat points and the avatar's potions give.
  static float GET_STATINFO_FOR_STAT(std::int64_t Vitality, std::int64_t Ki, std::int64_t Strength,
                                     std::int64_t Wisdom, A avatar,
                                     VHEnum::E_STAT_STAT_TYPE StatType);

  // Whether the current character may change its name (or its tribe). A refusal is shown.
  static bool IsOkReAvatarTribeOrName(A avatarInfo, bool rename);
  static bool CanUseTribeChangeItem(A avatarInfo);

 private:
  static float Resistance(A avatar, int R::*jewelColumn) {
    return VHPCStats(avatar).GetResistance(jewelColumn);
  }
};
