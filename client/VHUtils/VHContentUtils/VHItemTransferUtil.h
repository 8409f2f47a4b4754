#pragma once

#include "client/VHUtils/VHContentUtils/VHItemUtil.h"

// Carries the growth of one item over to another.
struct VHItemTransferUtil {
  static int GetTransferPrice() { return 10'000'000; }  // in silver

  static bool ISTansferUpOkItem(VHItemRow item) {
    return item.Grade() == 4 && !VHItemUtil::IsBindItem(item);
  }
  static bool ISTansferUpOk(int itemIndex) { return ISTansferUpOkItem(itemIndex); }
  // Only onto an item that is one sin step above the one used up.
  static bool ISTansferUpOkCondition(VHItemRow objectData, VHItemRow matData) {
    return objectData && matData && objectData->mSinStep[0] - matData->mSinStep[0] == 1;
  }
};
