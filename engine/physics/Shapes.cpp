/*
 * Checks and scales vectors, and prepares the inverse direction for testing a line against many
 * bounds.
 */
#include "engine/physics/Shapes.h"

#include <cmath>

namespace engine {

bool IsFinite(Vec3 v) {
  return std::isfinite(v.x) && std::isfinite(v.y) && std::isfinite(v.z);
}

Vec3 Unit(Vec3 v) {
  const float largest = std::max({std::fabs(v.x), std::fabs(v.y), std::fabs(v.z)});
  if (!IsFinite(v) || largest == 0) return {};
  // Without this step the squares in Length could overflow or vanish.
  v = {v.x / largest, v.y / largest, v.z / largest};
  return v * (1 / v.Length());
}

LineToBounds::LineToBounds(Vec3 origin, Vec3 direction)
    : origin_(origin),
      inverse_{SafeInverse(direction.x), SafeInverse(direction.y), SafeInverse(direction.z)} {}

}  // namespace engine
