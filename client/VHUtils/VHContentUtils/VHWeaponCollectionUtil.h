#pragma once

#include <array>

#include "client/VHUtils/VHContentUtils/VHItemAbility.h"

struct G_AVATAR_INFO;
struct ITEM_FACTOR;
struct VH_WEAPON_COLLECTION_DATA;

// Sets of items that the player registers; each complete set raises the abilities of what is worn.
struct VHWeaponCollectionUtil {
  static constexpr int MAX_ITEMS = 6;  // of a set

  static int GetBonusStrID(int bonusIndex);
  static int GET_EXIST_SLOT_COUNT(const VH_WEAPON_COLLECTION_DATA& data);
  // The item that a slot asks for; an empty record for a slot that isn't there.
  static ITEM_FACTOR GetItemFactor(int slotIndex, const VH_WEAPON_COLLECTION_DATA& collectionData);

  // The first slot of the bag with an item that fits the one asked for, or that can be grown into
  // it. -1 when none does.
  static bool IsRealExistCollectionItem(const ITEM_FACTOR& itemFactor, int& slotIndex);
  static bool IsHasMaterialExistCollectionItem(const ITEM_FACTOR& itemFactor, int& slotIndex);

  // What the complete sets of a character add to an ability, as a part of it.
  using Rates = std::array<float, 6>;  // by E_ENHANCE_BOUNS_ABILITY
  static Rates GetBonusRates(const G_AVATAR_INFO& avatar);
  // Of the current avatar.
  static float GET_BOUNUS_ABILITY(VHEnum::E_ENHANCE_BOUNS_ABILITY ability);
};
