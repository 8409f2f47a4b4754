#pragma once

#include <algorithm>
#include <array>
#include <cmath>

#include "client/VHGlobalData/ObjectRecords.h"
#include "engine/base/Math.h"

using Place = std::array<float, 3>;  // as messages carry it

inline float Distance(const Place& a, const Place& b) {
  return std::hypot(a[0] - b[0], a[2] - b[2]);
}
// A client may name any numbers, and some that are none.
inline bool IsInWorld(const Place& place) {
  constexpr float kFarthest = 100'000;
  return std::ranges::all_of(place, [=](float v) { return std::abs(v) <= kFarthest; });
}
// The point on the way from one to the other that lies `step` from the first.
inline Place Toward(const Place& from, const Place& to, float step) {
  const float way = Distance(from, to);
  const float part = way > 0 ? step / way : 0;
  return {std::lerp(from[0], to[0], part), std::lerp(from[1], to[1], part),
          std::lerp(from[2], to[2], part)};
}
inline float FrontTo(const Place& from, const Place& to) {  // in degrees, 0 looks along +z
  const float angle = std::atan2(to[0] - from[0], to[2] - from[2]) / engine::kDegToRad;
  return angle < 0 ? angle + 360 : angle;
}

// The action of a player who has just come to a place, and hunts there from now on.
constexpr int kArriving = 1;

// What stands somewhere, or turns to a place from there.
inline G_ACTION_INFO Standing(int action, const Place& at, float front = 0) {
  return {.mIndex = action, .mFront = front, .mCoord_1 = at, .mCoord_2 = at};
}
inline G_ACTION_INFO Walking(int action, const Place& from, const Place& to, float speed) {
  return {.mIndex = action,
          .mFront = FrontTo(from, to),
          .mCoord_1 = from,
          .mCoord_2 = to,
          .mSpeed = speed};
}

// A straight way that somebody walks evenly. Without speed it stands at its start.
struct Walk {
  Place from{}, to{};
  float speed = 0;
  double start = 0;

  double End() const { return speed > 0 ? start + Distance(from, to) / speed : start; }
  Place At(double now) const {
    if (speed <= 0) return from;
    const float walked = speed * static_cast<float>(now - start);
    return walked < Distance(from, to) ? Toward(from, to, walked) : to;
  }
};
