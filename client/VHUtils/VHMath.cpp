/*
 * Helpers for angles, facings and interpolation that keep no state. FrontTo and DirOfFront are
 * inverse to each other, apart from rounding.
 */
#include "client/VHUtils/VHMath.h"

#include <algorithm>
#include <cmath>
#include <cstdint>

float VHMath::NormalizeAngle(float ang) {
  if (ang >= 0 && ang < 360) return ang;
  const float units = ang * NAP2;
  // Catches NaN, infinity and values too large for 64 bits, whose conversion would be undefined.
  if (!(std::fabs(units) < 9e18f)) return 0;  // no angle at all
  // The cast to 16 bits does the wrapping: -90 gives -16383 units, then 49153, then about 270.005.
  return static_cast<float>(static_cast<std::uint16_t>(static_cast<std::int64_t>(units))) * NAP1;
}

float VHMath::AbsAngle(float a, float b) {
  const float difference = b - a;
  // Wraps the difference to one turn: from 350 to 10 it is -340, which becomes 20.
  float d = std::clamp(difference - std::floor(difference / 360) * 360, 0.f, 360.f);
  if (d > 180) d -= 360;
  return std::fabs(d);
}

bool VHMath::IsApproximate(engine::Quat q1, engine::Quat q2) {
  const float dot = q1.x * q2.x + q1.y * q2.y + q1.z * q2.z + q1.w * q2.w;
  // A quaternion and its negative are the same rotation, hence the absolute value. Both have to be
  // of unit length.
  return std::fabs(dot) > 0.9999996f;
}

float VHMath::LinearInterpolation(int x1, int x2, int y1, int y2, int x) {
  // Differences in 64 bits: design data may hold numbers of any size.
  const auto minus = [](std::int64_t a, std::int64_t b) { return static_cast<float>(a - b); };
  return minus(x, x1) / minus(x2, x1) * minus(y2, y1) + static_cast<float>(y1);
}

float VHMath::FrontTo(float front, engine::Vec3 from, engine::Vec3 to) {
  const float x = to.x - from.x, z = to.z - from.z;
  if (x == 0 && z == 0) return front;
  const float angle = std::atan2(x, z) / engine::kDegToRad;
  // A tiny negative angle plus 360 would round to 360 itself, so the result is held at the float
  // just below.
  return angle < 0 ? std::min(angle + 360, 359.99997f) : angle;
}

engine::Vec3 VHMath::DirOfFront(float front) {
  return {std::sin(front * engine::kDegToRad), 0, std::cos(front * engine::kDegToRad)};
}

engine::Vec3 VHMath::DirXZ(engine::Vec3 from, engine::Vec3 to) {
  return engine::Vec3{to.x - from.x, 0, to.z - from.z}.Normalized();
}
