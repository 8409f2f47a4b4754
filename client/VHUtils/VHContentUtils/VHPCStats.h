#pragma once

#include <array>

#include "client/VHUtils/VHContentUtils/VHItemAbility.h"
#include "client/VHUtils/VHContentUtils/VHQigongUtil.h"
#include "client/VHUtils/VHContentUtils/VHWeaponCollectionUtil.h"

struct G_AVATAR_INFO;
struct G_OBJECT_FOR_AVATAR;

// The stats of one character. Looks up what it wears once and then answers for every stat, so a
// screen that shows many of them makes one of these. Keep it no longer than a call.
//
// If no others are named, collections and qigong are those of the current avatar, whatever character
// it is, and the buffs those of the local player in the game scene.
class VHPCStats {
 public:
  explicit VHPCStats(const G_AVATAR_INFO& avatar);
  // Without a player there are no buffs.
  VHPCStats(const G_AVATAR_INFO& avatar, const G_AVATAR_INFO& grown,
            const G_OBJECT_FOR_AVATAR* player);

  using Stat = VHEnum::E_QIQONG_STAT_TYPE;
  int Get(Stat stat, bool isWithBuff = false) const;
  float GetCritical(bool isWithBuff) const { return Sum(Stat::CRITICAL, isWithBuff) * 0.1f; }
  float GetCriticalDefense() const { return Sum(Stat::CRITICAL_DEFENSE, false) * 0.1f; }
  float GetResistance(int VH_ITEM_DATA::*jewelColumn) const;

 private:
  struct Worn {
    int slot;
    const VH_ITEM_DATA* row;
    float enhance, refine;  // what growth adds, as parts of an ability
  };
  float Sum(Stat stat, bool isWithBuff) const;

  float BuffFactor(int line) const;

  const G_AVATAR_INFO& _Avatar;
  const G_OBJECT_FOR_AVATAR* _Player;
  std::array<Worn, VHItemGrowth::kSlots> _Worn;
  std::array<const VH_ITEM_DATA*, VHItemGrowth::kSlots * 5> _Jewels;
  int _NumWorn = 0, _NumJewels = 0;
  std::array<std::int64_t, 4> _Points;  // vitality, ki, strength, wisdom, with those of the items
  VHWeaponCollectionUtil::Rates _Collections;
  VHQigongUtil::Abilities _Qigong;
};
