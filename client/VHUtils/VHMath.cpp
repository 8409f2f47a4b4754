#include "client/VHUtils/VHMath.h"

#include <algorithm>
#include <cmath>
#include <cstdint>

float VHMath::NormalizeAngle(float ang) {
  if (ang >= 0 && ang < 360) return ang;
  const float units = ang * NAP2;
  if (!(std::fabs(units) < 9e18f)) return 0;  // no angle at all
  return static_cast<float>(static_cast<std::uint16_t>(static_cast<std::int64_t>(units))) * NAP1;
}

float VHMath::AbsAngle(float a, float b) {
  const float difference = b - a;
  float d = std::clamp(difference - std::floor(difference / 360) * 360, 0.f, 360.f);
  if (d > 180) d -= 360;
  return std::fabs(d);
}

bool VHMath::IsApproximate(engine::Quat q1, engine::Quat q2) {
  const float dot = q1.x * q2.x + q1.y * q2.y + q1.z * q2.z + q1.w * q2.w;
  return std::fabs(dot) > 0.9999996f;
}

float VHMath::LinearInterpolation(int x1, int x2, int y1, int y2, int x) {
  // Differences in 64 bits: design data may hold numbers of any size.
  const auto minus = [](std::int64_t a, std::int64_t b) { return static_cast<float>(a - b); };
  return minus(x, x1) / minus(x2, x1) * minus(y2, y1) + static_cast<float>(y1);
}
