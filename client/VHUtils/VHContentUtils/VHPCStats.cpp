/*
 * Adds up the stats of an avatar. The constructor gathers once what all stats share: worn items
 * with their growth ratios, jewels, points, collections and qigong. Sum then picks the columns for
 * one stat from kStats and adds the parts in a fixed order, which decides what a buff multiplies.
 * The object keeps pointers to item rows and to the player, so these must outlive it.
 */
#include "client/VHUtils/VHContentUtils/VHPCStats.h"

#include <algorithm>

#include "client/VHDataTable/VHLevelDataTable.h"
#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHUtils/VHContentUtils/VHComposeUtil.h"
#include "client/VHUtils/VHContentUtils/VHEnhanceUtil.h"
#include "client/VHUtils/VHContentUtils/VHPCUtil.h"
#include "client/VHUtils/VHContentUtils/VHPetUtil.h"
#include "client/VHUtils/VHContentUtils/VHRefineUtil.h"
#include "client/VHUtils/VHContentUtils/VHRules.h"

using Ability = VHEnum::E_ITEM_ABITITY;
using Gain = VHEnum::E_STAT_STAT_TYPE;
using Item = VH_ITEM_DATA;
using Level = VH_LEVEL_DATA;
using VHEnum::E_ENHANCE_BOUNS_ABILITY;

namespace {

struct StatInfo {
  Ability ability;
  int Item::*column;
  int buff = -1;  // its line in the grid of buffs
  int (Level::*by_level)[3] = nullptr;
  Gain gain = {};
};

// Sum uses the stat as an index, so the order must be that of Stat. The empty first entry has no
// column and only fills place 0, which must not be asked for.
constexpr StatInfo kStats[] = {
    {},
    {Ability::E5_ATTACK_POWER, &Item::mAttackPower, 1, &Level::mAttackPower, Gain::AttackPower},
    {Ability::E6_DEFENCE, &Item::mDefensePower, 2, &Level::mDefensePower, Gain::Defense},
    {Ability::E13_HEALTH, &Item::mHealth, -1, &Level::mLife, Gain::Life},
    {Ability::E14_MANA, &Item::mMana, -1, &Level::mMana, Gain::Mana},
    {Ability::E7_ATTACK_SUCCESS, &Item::mAttackSuccess, 3, &Level::mAttackSuccess,
     Gain::AttackSuccess},
    {Ability::E8_EVASION, &Item::mAttackBlock, 4, &Level::mAttackBlock, Gain::AttackBlck},
    {Ability::E9_ELEMENTAL_POWER, &Item::mElementAttackPower, 5, &Level::mElementAttackPower,
     Gain::ElementAttackPower},
    {Ability::E10_ELEMENTAL_DEFENCE, &Item::mElementDefensePower, 6, &Level::mElementDefensePower,
     Gain::ElementAttackBlock},
    {Ability::E11_CRITICAL, &Item::mCritical, 7},
    {Ability::E12_CRITICAL_DEFENCE, &Item::mCriticalDefense},
};

}  // namespace

VHPCStats::VHPCStats(const G_AVATAR_INFO& avatar)
    : VHPCStats(avatar, VH_GLOBAL_DATA::CUR_AVATAR(), TheRulesScene.MyPlayer()) {}

// Equipment, points and level come from the first avatar, collections and qigong from the second,
// so the two may differ.
VHPCStats::VHPCStats(const G_AVATAR_INFO& avatar, const G_AVATAR_INFO& grown,
                     const G_OBJECT_FOR_AVATAR* player)
    : _Avatar(avatar),
      _Player(player),
      _Points{avatar.mVitality, avatar.mKi, avatar.mStrength, avatar.mWisdom},
      _Collections(VHWeaponCollectionUtil::GetBonusRates(grown)),
      _Qigong(VHQigongUtil::GetAbilities(grown)) {
  for (int slot = 0; slot < VHItemGrowth::kSlots; ++slot) {
    const ITEM_FACTOR& item = avatar.mEquipInfo[slot];
    if (const VHItemRow row = item; item.mIndex > 0 && row) {
      _Worn[_NumWorn++] = {slot, &*row, VHEnhanceUtil::GetEnhanceUpRatio(item),
                           VHRefineUtil::GetRefineUpRatio(item)};
      // The points of items join those of the avatar before Sum converts any of them into a stat.
      // Their order is the one in which Sum passes them on.
      _Points[0] += row->mVitality;
      _Points[1] += row->mKi;
      _Points[2] += row->mStrength;
      _Points[3] += row->mWisdom;
    }
    // Jewels count even in a slot whose item is gone.
    const int sockets = std::min<int>(item.mSocketCount, item.mSocketInfo.size());
    for (int i = 0; i < sockets; ++i) {
      const VHItemRow jewel = item.mSocketInfo[i];
      if (item.mSocketInfo[i] > 0 && jewel) _Jewels[_NumJewels++] = &*jewel;
    }
  }
}

float VHPCStats::BuffFactor(int line) const {
  // A factor of 1 leaves the sum as it is, for an avatar without a player object or a stat without
  // a buff line.
  if (!_Player || line < 0) return 1;
  // The buff is in thousandths: 150 gives a factor of 1.15.
  return 1 + static_cast<float>(ElementOr(_Player->mSkillBuffInfo, line)[0]) / 1000;
}

// In single precision and in this order, so that the numbers are those of the server.
float VHPCStats::Sum(Stat stat, bool isWithBuff) const {
  const StatInfo& info = kStats[static_cast<int>(stat)];
  float sum = 0;
  const VH_LEVEL_DATA* level = nullptr;
  if (info.by_level && VHLevelDataTable::TRY_GET_LEVEL_DATA(_Avatar.mLevel, level)) {
    // Tribes count from 1 and the columns from 0. Without a row for the level the base stays 0.
    sum = static_cast<float>(ElementOr(level->*info.by_level, _Avatar.RealTribe() - 1));
  }
  for (const Worn& item : std::span(_Worn).first(_NumWorn)) {
    const float value = static_cast<float>(item.row->*info.column);
    sum += value;
    if (const VHItemGrowth* growth = VHItemGrowth::Find(item.slot, info.ability)) {
      // Each growth is taken from the plain value, not from the result of the one before. With a
      // value of 200, enhancement 0.3 and refining 0.1, the item gives 200 + 60 + 20 = 280.
      sum += item.enhance * value + item.refine * value;
      if (growth->collection != E_ENHANCE_BOUNS_ABILITY::NONE) {
        sum += _Collections[static_cast<int>(growth->collection)] * value;
      }
    }
  }
  // A stat without a column by level, such as the critical ones, gets nothing from points either.
  if (info.by_level) {
    sum += VHPCUtil::GET_STATINFO_FOR_STAT(_Points[0], _Points[1], _Points[2], _Points[3], _Avatar,
                                           info.gain);
  }

  // A pet adds at most what the character has without it, but for two dragons.
  const ITEM_FACTOR& pet = _Avatar.mEquipInfo[0];
  float from_pet = VHPetUtil::GetPetAbility(info.ability, pet);
  if (from_pet > sum && !IsOneOf(pet.mIndex, VHComposeUtil::RedDragon, VHComposeUtil::BlueDragon)) {
    from_pet = sum;
  }
  // Must stay between the pet's limit and the additions below: the limit is measured without the
  // buff, and pet, jewels and qigong aren't multiplied. With a sum of 1000, a pet of 1200 and a
  // factor of 1.1, the pet is cut to 1000 and the result is 1100 + 1000 = 2100.
  if (isWithBuff) sum *= BuffFactor(info.buff);
  sum += from_pet;

  for (const VH_ITEM_DATA* jewel : std::span(_Jewels).first(_NumJewels)) {
    sum += static_cast<float>(jewel->*info.column);
  }
  return sum + static_cast<float>(_Qigong[static_cast<int>(stat)]);
}

int VHPCStats::Get(Stat stat, bool isWithBuff) const {
  // Fractions are kept through the whole sum and dropped once, at the end.
  return Truncated(Sum(stat, isWithBuff));
}

float VHPCStats::GetResistance(int VH_ITEM_DATA::*jewelColumn) const {
  std::int64_t sum = 0;
  for (const VH_ITEM_DATA* jewel : std::span(_Jewels).first(_NumJewels)) sum += jewel->*jewelColumn;
  // Jewels alone count here, and their column is in hundredths: a sum of 250 gives 2.5.
  return static_cast<float>(sum) * 0.01f;
}
