#pragma once

#include <cstdint>

#include "client/VHGlobalData/ItemRecords.h"

// The current avatar's purses and bag.
struct VHInvenUtil {
  static constexpr int kMaxSilver = 2'000'000'000;
  static constexpr int kMaxStack = 999'999;  // of one slot

  static bool HaveEnoughSilverMoney(int cost);
  static bool HaveEnoughGoldMoney(int gold);
  static bool HaveEnoughKillPoint(int killPoint);

  static std::int64_t GetItemTotalAmountInInven(int itemIndex);
  static bool HasEnoughItem(int itemIndex, int itemcount) {
    return GetItemTotalAmountInInven(itemIndex) >= itemcount;
  }
  static int GetEmptySlotCountInInven();

  // ---- Slots; -1: none
  static int GetEmptySlotIndexInInven();
  static int GetItemSlotIndexInInven(int itemIndex);
  static int GetAvailableSlotIndexInInven(int ItemIndex, int itemCount);  // where they would go
  static int GetAvailableSlotIndexForDpItemInInven(int itemIndex, int itemCount);  // that stack

  static bool CheckInvenSpace(const ITEM_FACTOR& itemFactor);  // whether the bag can take it
};
