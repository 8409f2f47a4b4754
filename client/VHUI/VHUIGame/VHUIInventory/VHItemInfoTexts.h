#pragma once

#include <string>

#include "client/VHUtils/VHContentUtils/VHItemAbility.h"
#include "client/VHUtils/VHContentUtils/VHItemRow.h"

// The values in the item information, with the colours of their parts: the item's own, what growth
// adds, what the weapon collections add.
struct VHItemInfoTexts {
  static std::string Ability(const VHItemAbility& ability);
  static std::string Description(VHItemRow item);  // empty: it has none
};
