/*
 * Finds how far a sphere travels along a line before it touches a triangle or a turned box. A
 * triangle is tried at its flat side first, then at its edges and corners; for a box the way is
 * cut into stretches, each with one equation for the centre's distance. Both refuse a shape that
 * the sphere overlaps at the start. That is judged with inner_, slightly less than the radius, so
 * that mere touching still yields a hit at distance 0.
 */
#include "engine/physics/SphereProbe.h"

#include <algorithm>
#include <cmath>

namespace engine {
namespace {

// The point of the triangle that lies nearest to the origin.
Vec3 NearestToOrigin(Vec3 a, Vec3 b, Vec3 c) {
  const Vec3 ab = b - a, ac = c - a, normal = Cross(ab, ac);
  const auto inside = [&](Vec3 from, Vec3 to) { return Dot(Cross(to - from, -from), normal) >= 0; };
  // If the foot of the perpendicular lies within all three edges, it is the nearest point.
  // Otherwise, or if the triangle has no area, the nearest point lies on an edge.
  if (normal.SqrLength() > 0 && inside(a, b) && inside(b, c) && inside(c, a))
    return normal * (Dot(a, normal) / normal.SqrLength());
  const auto on_edge = [](Vec3 from, Vec3 to) {
    const Vec3 edge = to - from;
    const float square = edge.SqrLength();
    return square > 0 ? from + edge * std::clamp(-Dot(from, edge) / square, 0.f, 1.f) : from;
  };
  return std::min({on_edge(a, b), on_edge(b, c), on_edge(c, a)},
                  [](Vec3 p, Vec3 q) { return p.SqrLength() < q.SqrLength(); });
}

void KeepNearer(std::optional<Touch>& best, const std::optional<Touch>& other) {
  if (other && (!best || other->distance < best->distance)) best = other;
}

}  // namespace

// A radius of 1 gives an inner one of 0.9989. For tiny radii it is 0, and then nothing counts as
// overlapped.
SphereProbe::SphereProbe(Vec3 origin, Vec3 direction, float radius)
    : origin_(origin),
      direction_(direction),
      radius_(radius),
      inner_(std::max(0.f, radius * 0.999f - 1e-4f)),
      to_bounds_(origin, direction) {}

float SphereProbe::Distance(Bounds b) const {
  const Vec3 reach{radius_, radius_, radius_};
  // The grown box contains all places where the centre could touch, and a bit more at its corners,
  // so this may be too near but not too far.
  return to_bounds_({b.min - reach, b.max + reach});
}

std::optional<Touch> SphereProbe::Meet(const Triangle& triangle, float limit) const {
  const Vec3 a = triangle.a - origin_, b = triangle.b - origin_, c = triangle.c - origin_;
  Vec3 normal = Unit(Cross(b - a, c - a));
  if (Dot(normal, a) > 0) normal = -normal;  // towards the sphere
  const float height = -Dot(normal, a), speed = -Dot(normal, direction_);
  // The centre nears the plane by speed per unit of way. With height 5, radius 1, speed 0.5 and
  // limit 6, the gap of 4 exceeds 3, so it can't arrive.
  if (height - radius_ > std::max(0.f, limit * speed)) return {};
  // No point of the triangle is nearer than its plane, so the height spares most of the costlier
  // tests.
  if (height < inner_ && Overlaps(NearestToOrigin(a, b, c).SqrLength())) return {};

  std::optional<Touch> best;
  // If the plane already cuts into the sphere, only an edge or a corner can be met first. A
  // triangle without area has a zero normal, hence speed 0, and goes the same way.
  if (speed > 0 && height >= inner_) {  // first the flat side, if its place there lies inside
    const float distance = std::max(0.f, (height - radius_) / speed);
    const Vec3 at = direction_ * distance - normal * radius_;
    const auto side = [&](Vec3 from, Vec3 to) { return Dot(Cross(to - from, at - from), normal); };
    const float u = side(a, b), v = side(b, c), w = side(c, a);
    if (!((u < 0 || v < 0 || w < 0) && (u > 0 || v > 0 || w > 0))) best = Touch{distance, normal};
  }
  if (!best)
    for (const auto& [from, to] : {std::pair(a, b), {b, c}, {c, a}}) {
      // Taking only the start of each edge covers each corner once.
      KeepNearer(best, MeetEdge(from, to));
      KeepNearer(best, MeetPoint(from));
    }
  return best && best->distance <= limit ? best : std::nullopt;
}

// The round side around an edge; its ends are points.
std::optional<Touch> SphereProbe::MeetEdge(Vec3 a, Vec3 b) const {
  const float length = (b - a).Length();
  if (!(length > 0)) return {};
  const Vec3 along = (b - a) * (1 / length);
  const float slope = Dot(direction_, along), start = -Dot(a, along);
  // With the part along the edge taken out, this is a point moving towards a circle around the
  // edge.
  const Vec3 across = direction_ - along * slope, from = -a - along * start;
  const float square = across.SqrLength();
  // Nearly parallel to the edge, the division by square would be useless; the corners decide
  // instead.
  if (square < 1e-10f) return {};
  const float closest = -Dot(from, across) / square;
  const float room = radius_ * radius_ - (from + across * closest).SqrLength();
  if (room < 0) return {};
  const float distance = std::max(0.f, closest - std::sqrt(room / square));
  const float place = start + slope * distance;
  // Rejects a centre that isn't coming nearer, and a touch past either end, which belongs to
  // MeetPoint.
  if (closest <= 0 || place < 0 || place > length) return {};
  return Touch{distance, Unit(from + across * distance)};
}

std::optional<Touch> SphereProbe::MeetPoint(Vec3 p) const {
  const float closest = Dot(p, direction_);
  // A point 5 ahead and 3 aside, with radius 5, leaves room 25 - 9 = 16, so the distance is 5 - 4
  // = 1.
  const float room = radius_ * radius_ - (direction_ * closest - p).SqrLength();
  if (room < 0 || closest <= 0) return {};
  const float distance = std::max(0.f, closest - std::sqrt(room));
  return Touch{distance, Unit(direction_ * distance - p)};
}

// Seen from the box, the square of the distance to it is the sum of what lies beyond its sides. On
// the way between two sides that is one quadratic equation.
std::optional<Touch> SphereProbe::Meet(const TurnedBox& box, float limit) const {
  const Vec3 from_center = origin_ - box.center;
  const float half[3] = {box.half.x, box.half.y, box.half.z};
  float at[3], speed[3], stops[8] = {0, limit};
  int count = 2;
  for (int i = 0; i < 3; ++i) {
    at[i] = Dot(box.axes[i], from_center);
    speed[i] = Dot(box.axes[i], direction_);
    for (const float side : {-half[i], half[i]}) {
      // Where the centre crosses the plane of a side. Two for each axis, with 0 and limit, fill at
      // most the 8 stops.
      const float stop = (side - at[i]) * SafeInverse(speed[i]);
      if (stop > 0 && stop < limit) stops[count++] = stop;
    }
  }
  std::sort(stops, stops + count);
  for (int stop = 0; stop + 1 < count; ++stop) {
    // Between two stops the centre stays beyond the same sides, and the middle tells which, clear
    // of rounding at the ends. Halving first keeps the sum from overflowing with a huge limit.
    const float begin = stops[stop], middle = begin / 2 + stops[stop + 1] / 2;
    float beyond[3], square = 0, slope = 0, speeds = 0;
    for (int i = 0; i < 3; ++i) {
      const float there = at[i] + speed[i] * middle;
      const float side = std::clamp(there, -half[i], half[i]);
      beyond[i] = side == there ? 0 : at[i] + speed[i] * begin - side;
      if (side == there) continue;
      square += beyond[i] * beyond[i];
      slope += beyond[i] * speed[i];
      speeds += speed[i] * speed[i];
    }
    if (stop == 0 && Overlaps(square)) return {};
    if (!(slope < 0)) return {};  // once it goes away it never comes back
    const float rest = square - radius_ * radius_;
    const float root = slope * slope - speeds * rest;
    if (root < 0) continue;
    // Solves speeds * d * d + 2 * slope * d + rest = 0 for the earlier d. Head-on from 3 away with
    // radius 1, slope is -3 and rest 8, so d = 3 - 1 = 2.
    const float distance = begin + std::max(0.f, (-slope - std::sqrt(root)) / speeds);
    // Past this stretch other sides count, so the next one has to decide.
    if (distance > stops[stop + 1]) continue;
    Vec3 normal;
    for (int i = 0; i < 3; ++i)
      if (beyond[i] != 0) normal += box.axes[i] * (beyond[i] + speed[i] * (distance - begin));
    return Touch{distance, Unit(normal)};
  }
  return {};
}

}  // namespace engine
