#pragma once

#include "client/VHUtils/VHContentUtils/VHItemRow.h"

// Refining, also called melting: raises items of grade 3 and 4 step by step.
struct VHRefineUtil {
  static constexpr int All_SUCCESS_ITEM = 99672;  // the bonus item of a refining

  static bool IsRefineOK(int tStep);                  // whether the step after this one is open
  static int RefinePrice(int tStep, VHItemRow item);  // in silver; -1: not to be refined
  static int RefinePrice(const ITEM_FACTOR& itemFactor) {
    return RefinePrice(itemFactor.mMelt, itemFactor);
  }

  // What the item's step adds to its abilities, as a part of them.
  static float GetRefineUpRatio(const ITEM_FACTOR& itemFactor);
};
