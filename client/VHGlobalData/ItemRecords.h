#pragma once

#include <array>

#include "engine/net/Wire.h"

// One item instance, wherever it lies.
struct ITEM_FACTOR {
  int mIndex = 0;
  int mDuplication = 0;  // count; money reports carry the amount here
  int mImprove = 0;
  int mMelt = 0;
  int mSocketCount = 0;  // all five sockets are carried, whatever the count
  std::array<int, 5> mSocketInfo{};
  int mRandomCount = 0;
  std::array<int, 5> mRandomInfo{};
  int mExperience = 0;  // a pet's experience, for a pet
  int mUniqueNumber = 0;

  friend bool operator==(const ITEM_FACTOR&, const ITEM_FACTOR&) = default;
  static constexpr auto Wire(auto& r) {
    return wire::Fields(r.mIndex, r.mDuplication, r.mImprove, r.mMelt, r.mSocketCount,
                        r.mSocketInfo, r.mRandomCount, r.mRandomInfo, r.mExperience,
                        r.mUniqueNumber);
  }
};
static_assert(wire::Size<ITEM_FACTOR> == 72);

// One row of the weapon collection and which of its sockets are filled (1).
struct WEAPON_COLLECTION {
  int mIndex = 0;
  std::array<int, 6> mSocket{};

  static constexpr auto Wire(auto& r) { return wire::Fields(r.mIndex, r.mSocket); }
};
static_assert(wire::Size<WEAPON_COLLECTION> == 28);

struct BATTLEPASS_INFO {
  int mBattlePassType = 0;
  int mBattlePassOrder = 0;   // current mission step
  int mBattlePassValue = 0;   // progress of that mission
  int mBattlePassStatus = 0;  // while 1, no other pass can be bought

  static constexpr auto Wire(auto& r) {
    return wire::Fields(r.mBattlePassType, r.mBattlePassOrder, r.mBattlePassValue,
                        r.mBattlePassStatus);
  }
};
static_assert(wire::Size<BATTLEPASS_INFO> == 16);
