#pragma once

#include <string>

#include "client/VHUtils/VHContentUtils/VHItemAbility.h"
#include "client/VHUtils/VHContentUtils/VHItemRow.h"

// The values in the item information, with the colours of their parts: the item's own, what growth
// adds, what the weapon collections add.
struct VHItemInfoTexts {
  static std::string Ability(const VHItemAbility& ability);
  static std::string Description(VHItemRow item);  // empty: it has none
  // In a store, where the contents of a box always count.
  static std::string DescriptionForSale(VHItemRow item);
  static std::string Level(int level);  // as players count it; empty for none
};
