#pragma once

#include "client/VHUtils/VHContentUtils/VHItemRow.h"

// Moves an item of grade 3 or 4 up to the next item level.
struct VHUpWardUtil {
  static bool ISUpWardOK(VHItemRow item);         // by the current avatar
  static int GetUpWardNextLevel(VHItemRow item);  // -1: there is none
  static int UpWardPrice(VHItemRow item);         // in silver, or -1
};
