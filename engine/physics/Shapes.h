#pragma once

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

}  // namespace engine
