#pragma once

#include <array>
#include <cstdint>

#include "client/VHDataTable/VHItemDataTable.h"

namespace VHEnum {
enum class E_ITEM_ABITITY : std::uint8_t {
  NONE = 0,
  E1_VITALITY = 1,
  E2_KI = 2,
  E3_POWER = 3,
  E4_AGILITY = 4,
  E5_ATTACK_POWER = 5,
  E6_DEFENCE = 6,
  E7_ATTACK_SUCCESS = 7,
  E8_EVASION = 8,
  E9_ELEMENTAL_POWER = 9,
  E10_ELEMENTAL_DEFENCE = 10,
  E11_CRITICAL = 11,
  E12_CRITICAL_DEFENCE = 12,
  E13_HEALTH = 13,
  E14_MANA = 14,
  E15_MOVE_SPEED = 15,
  E17_SKILL_NO_POTION = 17,  // the effects that only jewels have
  E18_SKILL_STUN = 18,
  E19_SKILL_SLOW = 19,
  E20_SKILL_ATT_DOWN = 20,
  E21_SKILL_DEF_DOWN = 21,
  E22_SKILL_CRI_DOWN = 22,
  E23_HEALTH = 23,  // of a jewel
  E24_MANA = 24,
};

// What completed weapon collections raise.
enum class E_ENHANCE_BOUNS_ABILITY {
  NONE = -1,
  WEAPON = 0,
  CLOTH = 1,
  GLOVES = 2,
  SHOES = 3,
  NECK = 4,
  RING = 5,
};
}  // namespace VHEnum

// One line in the list of an item's abilities.
struct VHItemAbility {
  VHEnum::E_ITEM_ABITITY Kind = {};
  int LabelID = 0;       // string id
  int Value = 0;         // of the item itself
  float Growth = 0;      // added by its enhancement and refining
  float Collection = 0;  // added by the avatar's weapon collections

  float Bonus() const { return Growth + Collection; }
  friend bool operator==(const VHItemAbility&, const VHItemAbility&) = default;
};

// How growth raises the abilities of worn items. Item lists and character stats both go by this.
struct VHItemGrowth {
  static constexpr int kSlots = 12;  // of the equipment

  int slot;
  VHEnum::E_ITEM_ABITITY ability;
  VHEnum::E_ENHANCE_BOUNS_ABILITY collection = VHEnum::E_ENHANCE_BOUNS_ABILITY::NONE;

  static const VHItemGrowth All[14];
  // Null for an ability that growth doesn't raise in this slot.
  static const VHItemGrowth* Find(int slot, VHEnum::E_ITEM_ABITITY ability);
};
