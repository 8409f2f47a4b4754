#pragma once

#include <algorithm>
#include <cmath>
#include <cstdint>

#include "client/VHUtils/VHContentUtils/VHShopUtil.h"

// How many of a thing a player wants, between none and what the purse pays for. The number counts;
// the slider only shows it, and changes it when the player moves it.
struct VHStoreAmount {
  int Price = 0;  // of one
  int Most = 0;
  int Count = 0;

  static VHStoreAmount Of(std::int64_t purse, int price, bool isStacking) {
    if (purse < price) return {price, 0, 0};
    if (!isStacking) return {price, 1, 1};
    const std::int64_t most = price > 0 ? purse / price : 0;
    return {price, static_cast<int>(std::min<std::int64_t>(most, VHShopUtil::MAX_AMOUNT)), 1};
  }

  void Slide(float share) {
    Count = std::clamp(static_cast<int>(std::ceil(double{share} * Most)), 0, Most);
  }
  void Enter(int count) { Count = std::clamp(count, 0, Most); }
  float Share() const { return Most ? static_cast<float>(Count) / static_cast<float>(Most) : 0; }
  std::int64_t Total() const { return std::int64_t{Price} * Count; }
};
