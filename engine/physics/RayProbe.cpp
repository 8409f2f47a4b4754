/*
 * Finds where a ray meets a triangle or a turned box. The constructor sets up two axes across the
 * ray, in which the triangle test becomes flat; the box test cuts the ray with three pairs of
 * parallel sides. Both return a normal that faces the ray's origin, and nothing beyond the limit.
 */
#include "engine/physics/RayProbe.h"

#include <cmath>

namespace engine {

// Crossing with y would give almost nothing for a ray that runs nearly along y, so x takes over
// there.
RayProbe::RayProbe(Vec3 origin, Vec3 direction)
    : origin_(origin),
      direction_(direction),
      right_(Unit(Cross(direction, std::fabs(direction.y) < 0.9f ? Vec3{0, 1, 0} : Vec3{1, 0, 0}))),
      up_(Cross(direction, right_)),
      to_bounds_(origin, direction) {}

// Looks along the ray, where the triangle is flat and the ray a point. A corner gets the same
// place for each triangle that shares it, so no ray slips through a seam.
std::optional<Touch> RayProbe::Meet(const Triangle& triangle, float limit) const {
  const auto flat = [&](Vec3 p) {
    p = p - origin_;
    return Vec3{Dot(right_, p), Dot(up_, p), Dot(direction_, p)};
  };
  const Vec3 a = flat(triangle.a), b = flat(triangle.b), c = flat(triangle.c);
  const float u = b.x * c.y - b.y * c.x, v = c.x * a.y - c.y * a.x, w = a.x * b.y - a.y * b.x;
  // Mixed signs mean that the ray passes outside. Either sign alone is a hit, which makes both
  // sides solid, and a zero on an edge counts as inside.
  if ((u < 0 || v < 0 || w < 0) && (u > 0 || v > 0 || w > 0)) return {};
  const float sum = u + v + w;
  if (sum == 0) return {};
  const float distance = (u / sum) * a.z + (v / sum) * b.z + (w / sum) * c.z;
  if (!(distance >= 0 && distance <= limit)) return {};
  const Vec3 normal = Unit(Cross(triangle.b - triangle.a, triangle.c - triangle.a));
  return Touch{distance, Dot(normal, direction_) > 0 ? -normal : normal};
}

std::optional<Touch> RayProbe::Meet(const TurnedBox& box, float limit) const {
  const Vec3 to_center = box.center - origin_;
  float enter = -Bounds::kMost, leave = Bounds::kMost;
  Vec3 normal;
  const auto slab = [&](Vec3 axis, float half) {
    const float middle = Dot(axis, to_center), inverse = SafeInverse(Dot(axis, direction_));
    const float from = middle * inverse - half * std::fabs(inverse);
    if (from > enter) {
      enter = from;
      normal = axis;
    }
    leave = std::min(leave, middle * inverse + half * std::fabs(inverse));
  };
  slab(box.axes[0], box.half.x);
  slab(box.axes[1], box.half.y);
  slab(box.axes[2], box.half.z);
  // From inside the box, enter is negative, so there is no hit.
  if (!(enter >= 0 && enter <= leave && enter <= limit)) return {};
  return Touch{enter, Dot(normal, direction_) > 0 ? -normal : normal};
}

}  // namespace engine
