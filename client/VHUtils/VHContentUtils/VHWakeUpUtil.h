#pragma once

#include "client/VHUtils/VHContentUtils/VHItemRow.h"

struct VHWakeUpUtil {
  static bool ISWakeUpOk(VHItemRow item) { return item.Grade() == 3 || item.Grade() == 4; }
  // In gold or silver, by the material used; -1 for an item that is none.
  static int GetWakeupPrice(int materialIndex, bool& isgold);
};
