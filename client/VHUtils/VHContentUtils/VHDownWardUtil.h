#pragma once

#include "client/VHUtils/VHContentUtils/VHItemRow.h"

// Moves an item of grade 3 or 4 down to a level that the current avatar's level sets.
struct VHDownWardUtil {
  static bool ISDownWardOK(VHItemRow item);
  static int DownWardPrice(VHItemRow item);  // in silver, or -1
};
