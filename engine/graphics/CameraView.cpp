/*
 * Converts between the world, the viewport and clip space. HalfSize is the shared measure: points,
 * rays, frustum planes and the projection all scale by it, so they agree on where the edges of the
 * view are. For a perspective view it holds at distance 1 and grows with depth; for an
 * orthographic one it is the same at every depth.
 */
#include "engine/graphics/CameraView.h"

#include <algorithm>

namespace engine {

Vec2 CameraView::HalfSize() const {
  const float height = orthographic ? orthographic_size : std::tan(field_of_view / 2 * kDegToRad);
  // A window without height or a lens without angle must not divide by zero.
  return {std::max(1e-6f, height * aspect), std::max(1e-6f, height)};
}

Vec3 CameraView::WorldToViewport(Vec3 point) const {
  const Vec3 p = rotation.Inverse().Rotate(point - position);
  const Vec2 half = HalfSize();
  const float scale = orthographic ? 1 : p.z;
  if (scale == 0) return {0.5f, 0.5f, 0};  // beside the camera: it shows nowhere
  // With 60 degrees half.y is tan(30°) = 0.577, so a point 0.577 up at depth 1 gives 0.5 + 1 / 2 =
  // 1, the upper edge.
  return {0.5f + p.x / (half.x * scale) / 2, 0.5f + p.y / (half.y * scale) / 2, p.z};
}

Ray CameraView::ViewportRay(Vec2 point) const {
  const Vec2 half = HalfSize();
  const Vec3 offset{(point.x * 2 - 1) * half.x, (point.y * 2 - 1) * half.y, 0};
  const Vec3 forward{0, 0, 1};
  // offset + forward has a depth of exactly 1, so the product lies at the depth of the near plane.
  const Vec3 start = orthographic ? offset + forward * near_plane : (offset + forward) * near_plane;
  const Vec3 direction = orthographic ? forward : (offset + forward).Normalized();
  return {position + rotation.Rotate(start), rotation.Rotate(direction)};
}

std::array<Plane, 6> CameraView::Frustum() const {
  const Vec2 half = HalfSize();
  const auto plane = [&](Vec3 normal, float offset) {  // seen from the camera
    const Vec3 n = rotation.Rotate(normal.Normalized());
    return Plane{n, offset - Dot(n, position)};
  };
  // The sides meet in the camera, or run beside each other.
  const float tilt_x = orthographic ? 0 : half.x, tilt_y = orthographic ? 0 : half.y;
  const float x = orthographic ? half.x : 0, y = orthographic ? half.y : 0;
  return {plane({1, 0, tilt_x}, x),  plane({-1, 0, tilt_x}, x),     plane({0, 1, tilt_y}, y),
          plane({0, -1, tilt_y}, y), plane({0, 0, 1}, -near_plane), plane({0, 0, -1}, far_plane)};
}

Matrix CameraView::ViewMatrix() const {
  // The axes are at right angles and of length 1, so laying them out transposed undoes the
  // rotation; the dot products undo the position.
  const Vec3 x = rotation.Rotate({1, 0, 0}), y = rotation.Rotate({0, 1, 0}),
             z = rotation.Rotate({0, 0, 1});
  // clang-format off
  return {x.x, y.x, z.x, 0,
          x.y, y.y, z.y, 0,
          x.z, y.z, z.z, 0,
          -Dot(x, position), -Dot(y, position), -Dot(z, position), 1};
  // clang-format on
}

Matrix CameraView::ProjectionMatrix() const {
  const Vec2 half = HalfSize();
  const float depth = std::max(1e-6f, far_plane - near_plane);
  const float sum = far_plane + near_plane;
  // clang-format off
  if (orthographic) {
    return {1 / half.x, 0, 0, 0,
            0, 1 / half.y, 0, 0,
            0, 0, 2 / depth, 0,
            0, 0, -sum / depth, 1};
  }
  // The 1 makes w the depth that x, y and z are divided by. At the near plane z becomes (sum - 2 *
  // far_plane) / depth = -1, at the far one 1.
  return {1 / half.x, 0, 0, 0,
          0, 1 / half.y, 0, 0,
          0, 0, sum / depth, 1,
          0, 0, -2 * far_plane * near_plane / depth, 0};
  // clang-format on
}

}  // namespace engine
