/*
 * Finds the draw that belongs to a box item and how many rewards it gives.
 */
#pragma once

#include "client/VHDataTable/VHGachaDataTable.h"
#include "client/VHUtils/VHContentUtils/VHRules.h"

// The draw that a box item opens.
struct VHGachaTableUtil {
  static const VH_GACHA_DATA* FindDraw(int itemIndex) {
    return FirstRow(VHGachaDataTable::GachaDataTable,
                    [&](const VH_GACHA_DATA& row) { return row.mUseItemIndex == itemIndex; });
  }
  static int GetMyGachaTableIndex(int itemIndex) {  // -1: no draw
    const VH_GACHA_DATA* draw = FindDraw(itemIndex);
    return draw ? draw->mIndex : -1;
  }
  static int GetGachaRewardAmount(const VH_GACHA_DATA* gachaData) {
    if (!gachaData) return -1;
    const auto& [single, amount] = gachaData->mSelectCount;
    // A first value of 1 means one reward and 0 means the amount in the second; anything else
    // gives 0. Without a draw the result is -1.
    return single == 1 ? 1 : single == 0 ? amount : 0;
  }
};
