#pragma once

#include <optional>

#include "engine/physics/Shapes.h"

namespace engine {

// A ray, and where it meets single shapes.
class RayProbe {
 public:
  RayProbe(Vec3 origin, Vec3 direction);  // of length 1
  float Distance(const Bounds& bounds) const { return to_bounds_(bounds); }
  std::optional<Touch> Meet(const Triangle& triangle, float limit) const;
  std::optional<Touch> Meet(const TurnedBox& box, float limit) const;

 private:
  Vec3 origin_, direction_, right_, up_;
  LineToBounds to_bounds_;
};

}  // namespace engine
