#pragma once

#include <cmath>
#include <vector>

#include "engine/physics/BoundsTree.h"

// What bodies are made of, as they stand in the world.

namespace engine {

struct Triangle {
  Vec3 a, b, c;
};

struct TurnedBox {
  Vec3 center, half, axes[3];
};

struct TriangleMesh {
  std::vector<Triangle> triangles;
  BoundsTree tree;
};

// Where something that moves along a line meets a shape.
struct Touch {
  float distance = 0;
  Vec3 normal;
};

bool IsFinite(Vec3 v);
// Keeps its direction however short or long the vector is; zero if it has none.
Vec3 Unit(Vec3 v);
// 1 / d, but never infinite, so that no product with it is NaN.
inline float SafeInverse(float d) {
  return std::fabs(d) > 1e-20f ? 1 / d : 1e20f;
}

// How far away a line comes into a box along the world axes, infinity if it passes.
class LineToBounds {
 public:
  LineToBounds(Vec3 origin, Vec3 direction);
  float operator()(const Bounds& bounds) const;

 private:
  Vec3 origin_, inverse_;
};

inline float LineToBounds::operator()(const Bounds& b) const {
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
