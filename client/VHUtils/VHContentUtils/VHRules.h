#pragma once

#include <cstdint>
#include <functional>
#include <iterator>
#include <limits>
#include <optional>
#include <span>
#include <string>
#include <type_traits>
#include <utility>

#include "client/VHGlobalData/ObjectRecords.h"
#include "engine/base/Math.h"

// What all rule classes share. A rule reads the design tables, the records, the texts and the
// clock, and nothing else; what it needs of the running scene it asks here.

// The running scene, as far as rules know it. The scenes put their answers in when they start;
// until then, and in a test, the answers are neutral.
struct VHRulesScene {
  std::function<void(const std::string& msg)> ShowCommonMsg = [](const std::string&) {};
  std::function<void(const std::string& msg)> ShowErrorMsg = [](const std::string&) {};
  std::function<void()> OpenZoneInfoDlg = [] {};

  // The local player: the record of its actor, null without one.
  std::function<const G_OBJECT_FOR_AVATAR*()> MyPlayer = [] { return nullptr; };
  std::function<engine::Vec3()> MyPlayerCoord = [] { return engine::Vec3{}; };
  std::function<bool()> IsMyPlayerInBattle = [] { return false; };
  std::function<bool()> IsMyPlayerStunned = [] { return false; };

  // The ground below a point: the nearest hit within a distance of what counts for height checks.
  struct Ground {
    float y = 0;
    int layer = 0;
  };
  std::function<std::optional<Ground>(engine::Vec3 point, float distance)> GroundBelow =
      [](engine::Vec3, float) { return std::nullopt; };
};
inline VHRulesScene TheRulesScene;

// An element of a list at an index that comes from outside; `otherwise` where there is none.
template <class List, class T = std::remove_cvref_t<decltype(std::declval<const List&>()[0])>>
constexpr T ElementOr(const List& list, std::int64_t index,
                      std::type_identity_t<T> otherwise = {}) {
  return index >= 0 && index < std::ssize(list) ? list[index] : otherwise;
}

// The first row in file order that meets the condition, or null.
template <class Rows, class Condition>
constexpr auto FirstRow(const Rows& rows, Condition meets) -> decltype(&*std::begin(rows)) {
  for (const auto& row : rows) {
    if (meets(row)) return &row;
  }
  return nullptr;
}

constexpr bool IsOneOf(auto value, auto... choices) {
  return ((value == choices) || ...);
}
constexpr bool IsBetween(auto value, auto low, auto high) {  // both included
  return low <= value && value <= high;
}

// Whether a value lies between the first two entries of a table's range, both included.
constexpr bool InRange(auto value, std::span<const int> range) {
  return IsBetween(value, range[0], range[1]);
}

// The whole part of a number that a table or the server may have made too large for an int.
constexpr int Truncated(double value) {
  constexpr int kMost = std::numeric_limits<int>::max(), kLeast = std::numeric_limits<int>::min();
  return value >= kMost ? kMost : value > kLeast ? static_cast<int>(value) : kLeast;
}
