#pragma once

#include <optional>

#include "engine/physics/Shapes.h"

namespace engine {

// A sphere that moves along a line, and where it meets single shapes. Those that it overlaps at
// the start it never meets; one that it merely touches there, it meets if it moves towards it.
class SphereProbe {
 public:
  SphereProbe(Vec3 origin, Vec3 direction, float radius);  // a direction of length 1
  float Distance(Bounds bounds) const;
  std::optional<Touch> Meet(const Triangle& triangle, float limit) const;
  std::optional<Touch> Meet(const TurnedBox& box, float limit) const;

 private:
  std::optional<Touch> MeetEdge(Vec3 a, Vec3 b) const;
  std::optional<Touch> MeetPoint(Vec3 p) const;
  bool Overlaps(float square_distance) const { return square_distance < inner_ * inner_; }

  Vec3 origin_, direction_;
  float radius_, inner_;  // the inner one leaves room for rounding
  LineToBounds to_bounds_;
};

}  // namespace engine
