#include "engine/physics/Shapes.h"

#include <cmath>

namespace engine {

bool IsFinite(Vec3 v) {
  return std::isfinite(v.x) && std::isfinite(v.y) && std::isfinite(v.z);
}

Vec3 Unit(Vec3 v) {
  const float largest = std::max({std::fabs(v.x), std::fabs(v.y), std::fabs(v.z)});
  if (!IsFinite(v) || largest == 0) return {};
  v = {v.x / largest, v.y / largest, v.z / largest};
  return v * (1 / v.Length());
}

LineToBounds::LineToBounds(Vec3 origin, Vec3 direction)
    : origin_(origin),
      inverse_{SafeInverse(direction.x), SafeInverse(direction.y), SafeInverse(direction.z)} {}

float LineToBounds::operator()(const Bounds& b) const {
  float enter = 0, leave = Bounds::kMost;
  const auto slab = [&](float from, float inverse, float min, float max) {
    const bool forward = inverse > 0;
    enter = std::max(enter, ((forward ? min : max) - from) * inverse);
    leave = std::min(leave, ((forward ? max : min) - from) * inverse);
  };
  slab(origin_.x, inverse_.x, b.min.x, b.max.x);
  slab(origin_.y, inverse_.y, b.min.y, b.max.y);
  slab(origin_.z, inverse_.z, b.min.z, b.max.z);
  // A little slack, so that rounding doesn't lose a flat triangle.
  return enter <= leave * 1.000001f ? enter : std::numeric_limits<float>::infinity();
}

}  // namespace engine
