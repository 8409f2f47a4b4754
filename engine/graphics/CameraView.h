#pragma once

#include <array>

#include "engine/base/Ray.h"

namespace engine {

// Points with Distance >= 0 lie on the side that the normal points to.
struct Plane {
  Vec3 normal;
  float offset = 0;
  float Distance(Vec3 p) const { return Dot(normal, p) + offset; }
};

// What a camera sees. Viewport points run from (0, 0) at the lower left to (1, 1).
struct CameraView {
  Vec3 position{};
  Quat rotation{};           // unturned it looks along +z, with +x to its right
  float field_of_view = 60;  // degrees from the lower to the upper edge
  float near_plane = 0.3f, far_plane = 1000;
  float aspect = 16 / 9.f;  // width / height
  bool orthographic = false;
  float orthographic_size = 5;  // half the height of the view, in world units

  // x, y: the viewport point; z: how far in front of the camera, not above 0 if it isn't.
  Vec3 WorldToViewport(Vec3 point) const;
  Ray ViewportRay(Vec2 point) const;  // starts on the near plane; the direction has length 1

  enum FrustumSide { kLeft, kRight, kBottom, kTop, kNear, kFar };
  std::array<Plane, 6> Frustum() const;  // normals point inwards

  // For drawing: world to view, and view to clip space with a depth of -1 (near) to 1 (far).
  Matrix ViewMatrix() const;
  Matrix ProjectionMatrix() const;

 private:
  Vec2 HalfSize() const;  // of the view; at a distance of 1 if it's a perspective one
};

}  // namespace engine
