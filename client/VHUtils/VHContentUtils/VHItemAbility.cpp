/*
 * Builds the lines that show an item's abilities: the value in its table row, what its own growth
 * adds and what weapon collections add. Tables drive this: kAbilities and kJewelAbilities tie an
 * ability to a label and a column, and VHItemGrowth::All says what growth raises in which slot.
 * GetItemAbilityList_DevideImprove walks the columns and looks up the growth for each, and
 * GetItemAbilityList trims that result for one sort. GetItemImproveAbilityList goes the other way,
 * from the growth table to the columns. The last functions answer for jewel effects and bonus
 * skills.
 */
#include "client/VHUtils/VHContentUtils/VHItemAbility.h"

#include "client/VHDefine/VHStrID.h"
#include "client/VHLocalization/VHStringTable.h"
#include "client/VHUtils/VHContentUtils/VHEnhanceUtil.h"
#include "client/VHUtils/VHContentUtils/VHItemUtil.h"
#include "client/VHUtils/VHContentUtils/VHPetUtil.h"
#include "client/VHUtils/VHContentUtils/VHRefineUtil.h"
#include "client/VHUtils/VHContentUtils/VHRules.h"
#include "client/VHUtils/VHContentUtils/VHWeaponCollectionUtil.h"

using Ability = VHEnum::E_ITEM_ABITITY;
using Bonus = VHEnum::E_ENHANCE_BOUNS_ABILITY;
using R = VH_ITEM_DATA;
using VHEnum::E_ITEM_SORT;

// Within a slot, in the order in which the abilities that can be raised are shown.
constexpr VHItemGrowth VHItemGrowth::All[14] = {
    {1, Ability::E6_DEFENCE},
    {1, Ability::E12_CRITICAL_DEFENCE},
    {2, Ability::E6_DEFENCE, Bonus::CLOTH},
    {2, Ability::E13_HEALTH},
    {3, Ability::E10_ELEMENTAL_DEFENCE, Bonus::NECK},
    {4, Ability::E7_ATTACK_SUCCESS, Bonus::GLOVES},
    {4, Ability::E13_HEALTH},
    {5, Ability::E5_ATTACK_POWER, Bonus::WEAPON},
    {6, Ability::E8_EVASION, Bonus::SHOES},
    {6, Ability::E13_HEALTH},
    {8, Ability::E9_ELEMENTAL_POWER, Bonus::RING},
    {8, Ability::E11_CRITICAL, Bonus::RING},
    {9, Ability::E9_ELEMENTAL_POWER, Bonus::RING},
    {9, Ability::E10_ELEMENTAL_DEFENCE, Bonus::NECK},
};

// Where each pair of slot and ability stands among them, counted from 1.
static constexpr auto kPlaces = [] {
  // 25 columns hold ability values up to 24. Pairs that aren't in All stay 0, which is why places
  // count from 1.
  std::array<std::array<std::uint8_t, 25>, VHItemGrowth::kSlots> places{};
  std::uint8_t place = 0;
  for (const VHItemGrowth& g : VHItemGrowth::All) {
    places[g.slot][static_cast<int>(g.ability)] = ++place;
  }
  return places;
}();

// Slot 2 with E13_HEALTH is the fourth row of All, so its place is 4 and the result is &All[3].
// The pointer leads to static data and needs no release.
const VHItemGrowth* VHItemGrowth::Find(int slot, Ability ability) {
  const int place = ElementOr(ElementOr(kPlaces, slot), static_cast<int>(ability));
  return place > 0 ? &All[place - 1] : nullptr;
}

namespace {

struct AbilityInfo {
  Ability kind;
  int label;  // string id
  // A pointer to a member of the row, so that one loop can read a different column for each
  // ability.
  int R::*column;
  bool not_jewel = false;  // a jewel shows it further below
};

// The lines are shown in this order, which isn't that of the enum: health follows vitality and
// mana follows ki.
constexpr AbilityInfo kAbilities[] = {
    {Ability::E1_VITALITY, 11411_str, &R::mVitality},
    {Ability::E13_HEALTH, 10165_str, &R::mHealth, true},
    {Ability::E2_KI, 10401_str, &R::mKi},
    {Ability::E14_MANA, 10166_str, &R::mMana, true},
    {Ability::E3_POWER, 11412_str, &R::mStrength},
    {Ability::E4_AGILITY, 11413_str, &R::mWisdom},
    {Ability::E5_ATTACK_POWER, 10394_str, &R::mAttackPower},
    {Ability::E6_DEFENCE, 10443_str, &R::mDefensePower},
    {Ability::E7_ATTACK_SUCCESS, 10395_str, &R::mAttackSuccess},
    {Ability::E8_EVASION, 11407_str, &R::mAttackBlock},
    {Ability::E9_ELEMENTAL_POWER, 11408_str, &R::mElementAttackPower},
    {Ability::E10_ELEMENTAL_DEFENCE, 11409_str, &R::mElementDefensePower},
    {Ability::E11_CRITICAL, 10444_str, &R::mCritical},
    {Ability::E12_CRITICAL_DEFENCE, 90020_str, &R::mCriticalDefense},
};

// Health and mana read the same columns as in kAbilities, but under kinds and labels of their own.
constexpr AbilityInfo kJewelAbilities[] = {
    {Ability::E23_HEALTH, 90031_str, &R::mHealth},
    {Ability::E24_MANA, 90032_str, &R::mMana},
    {Ability::E17_SKILL_NO_POTION, 90025_str, &R::mSkillNoPotion},
    {Ability::E18_SKILL_STUN, 90026_str, &R::mSkillStun},
    {Ability::E19_SKILL_SLOW, 90027_str, &R::mSkillSlow},
    {Ability::E20_SKILL_ATT_DOWN, 90028_str, &R::mSkillAttDown},
    {Ability::E21_SKILL_DEF_DOWN, 90029_str, &R::mSkillDefDown},
    {Ability::E22_SKILL_CRI_DOWN, 90030_str, &R::mSkillCriDown},
};

// The kind must be in kAbilities, because the search result is dereferenced unchecked. That holds
// for the abilities in VHItemGrowth::All and for the four pet kinds; an ability added to either
// needs an entry in the table too.
constexpr const AbilityInfo& InfoOf(Ability kind) {
  return *FirstRow(kAbilities, [&](const AbilityInfo& info) { return info.kind == kind; });
}

VHItemAbility Grown(const AbilityInfo& info, const VHItemGrowth* growth, const ITEM_FACTOR& item,
                    const R& row) {
  // Without a growth row both bonuses stay 0. Otherwise both start from the bare table value, so
  // neither one feeds the other.
  VHItemAbility line{info.kind, info.label, row.*info.column};
  if (growth) {
    line.Growth = VHItemUtil::GetSum_ImproveMelt(line.Value, item);
    line.Collection =
        VHItemUtil::GetSum_ImproveMelt_With_Collect(line.Value, item, growth->collection);
  }
  return line;
}

}  // namespace

std::vector<VHItemAbility> VHItemUtil::GetItemAbilityList_DevideImprove(const ITEM_FACTOR& item,
                                                                        VHItemRow row) {
  std::vector<VHItemAbility> list;
  if (!row) return list;
  const bool is_jewel = IsJewelItem(row->mSort);
  const int slot = GetItemEquipmentSlotIndex(row->mSort);
  for (const AbilityInfo& info : kAbilities) {
    if ((*row).*info.column <= 0 || (is_jewel && info.not_jewel)) continue;
    list.push_back(Grown(info, VHItemGrowth::Find(slot, info.kind), item, *row));
    // Only the list of what can be raised counts collections for this decoration.
    if (row->mSort == E_ITEM_SORT::DECORATION_01) list.back().Collection = 0;
  }
  if (is_jewel) {
    for (const AbilityInfo& info : kJewelAbilities) {
      if (const int value = (*row).*info.column; value > 0) {
        list.push_back({info.kind, info.label, value});
      }
    }
  }
  if (row->mSort == E_ITEM_SORT::MYSTIC) {
    // Pet values come from the item record and are added after the column lines, so a kind is
    // listed twice if the row has a value for it as well.
    for (Ability kind :
         {Ability::E5_ATTACK_POWER, Ability::E6_DEFENCE, Ability::E13_HEALTH, Ability::E14_MANA}) {
      if (const float value = VHPetUtil::GetPetAbility(kind, item); value > 0) {
        list.push_back({kind, InfoOf(kind).label, Truncated(value)});
      }
    }
  }
  return list;
}

std::vector<VHItemAbility> VHItemUtil::GetItemAbilityList(const ITEM_FACTOR& item, VHItemRow row) {
  std::vector<VHItemAbility> list = GetItemAbilityList_DevideImprove(item, row);
  if (row.Sort() == E_ITEM_SORT::DECORATION_01) {
    // The collection share of this sort is already 0, so clearing the growth leaves Bonus() at 0
    // and shows only the item's own value.
    for (VHItemAbility& line : list) line.Growth = 0;
  }
  return list;
}

std::vector<VHItemAbility> VHItemUtil::GetItemImproveAbilityList(const ITEM_FACTOR& item,
                                                                 VHItemRow row) {
  std::vector<VHItemAbility> list;
  const int slot = GetItemEquipmentSlotIndex(row.Sort());
  // The order is that of the growth table, so clothes in slot 2 list defence before health, while
  // the full list has health first.
  for (const VHItemGrowth& growth : VHItemGrowth::All) {
    if (growth.slot != slot) continue;
    const AbilityInfo& info = InfoOf(growth.ability);
    if ((*row).*info.column > 0) list.push_back(Grown(info, &growth, item, *row));
  }
  return list;
}

float VHItemUtil::GetSum_ImproveMelt(int itemAbility, const ITEM_FACTOR& item) {
  const float ability = static_cast<float>(itemAbility);
  // Both ratios apply to the base value and are added, not compounded: 200 with ratios of 0.5 and
  // 0.25 gives 100 + 50 = 150. The result is the increase alone, without the 200.
  return VHEnhanceUtil::GetEnhanceUpRatio(item) * ability +
         VHRefineUtil::GetRefineUpRatio(item) * ability;
}

// Gives the collection share alone and ignores the item record. The enhancement and refining share
// comes from GetSum_ImproveMelt, and VHItemAbility::Bonus() adds the two.
float VHItemUtil::GetSum_ImproveMelt_With_Collect(int itemAbility, const ITEM_FACTOR&,
                                                  Bonus ability) {
  return VHWeaponCollectionUtil::GET_BOUNUS_ABILITY(ability) * static_cast<float>(itemAbility);
}

bool VHItemUtil::IsSpecialItemAbility(Ability ability) {
  return IsBetween(ability, Ability::E17_SKILL_NO_POTION, Ability::E22_SKILL_CRI_DOWN);
}

std::string VHItemUtil::GetSpecialItemAbilityScription(Ability ability) {
  constexpr int kTexts[] = {130242_str, 130243_str, 130244_str, 130245_str, 130246_str, 130247_str};
  // This has to come before the lookup, which subtracts 17 to index the six texts: E19_SKILL_SLOW
  // gives 2, the third text. E23_HEALTH would land at 6, past the end.
  if (!IsSpecialItemAbility(ability)) return "";
  return VHStringTable::Get(
      kTexts[static_cast<int>(ability) - static_cast<int>(Ability::E17_SKILL_NO_POTION)]);
}

int VHItemUtil::GET_BONUS_SIKLL_NUMBER(VHItemRow item, int skillIndex) {
  if (!item) return -1;
  const auto& skills = item->mBonusSkillNumber;
  const int* found = std::find(std::begin(skills), std::end(skills), skillIndex);
  return found == std::end(skills) ? -1 : static_cast<int>(found - skills);
}

int VHItemUtil::GET_BONUS_SKILL_SIZE(VHItemRow item, int skillIndex) {
  const int place = GET_BONUS_SIKLL_NUMBER(item, skillIndex);
  // The sizes run parallel to the skill numbers, so the place found in one list is used in the
  // other. A missing item gives place -1 and so 0, before the row is touched.
  return place < 0 ? 0 : ElementOr(item->mBonusSkillSize, place);
}
