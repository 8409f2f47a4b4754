#pragma once

#include <vector>

#include "client/VHUtils/VHContentUtils/VHSlotRef.h"

// What the current avatar's storage holds, and what may go in and out.
struct VHStorageRules {
  static constexpr int LEAST_SILVER = 1000;  // to store something

  static std::vector<int> UsedSlots();
  static bool HasRoomFor(const VHSlotRef& item);

  // The text that says why the item can't be moved; 0 if it can. One that has gone meanwhile counts
  // as not chosen.
  static int WhyNotToBag(const VHSlotRef& item);
  static int WhyNotToStorage(const VHSlotRef& item);

  // Asks the server for it, unless something else lies there by now.
  static void Move(const VHSlotRef& item, int count);
};
