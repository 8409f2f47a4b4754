/*
 * Compares the ways a CameraView describes the same view: viewport points, rays, frustum planes
 * and the matrices for drawing. A ray is sent through a viewport point, and a point along it must
 * come back to that place both through WorldToViewport and through the matrices. This runs for
 * perspective and orthographic views with a turned camera, so that a wrong sign or order of axes
 * shows up.
 */
#include "engine/graphics/CameraView.h"

#include <doctest/doctest.h>

using namespace engine;

namespace {

// Allows a distance of 0.002 for float rounding.
void CheckNear(Vec3 a, Vec3 b) {
  INFO(a.x, " ", a.y, " ", a.z);
  CHECK((a - b).Length() < 2e-3f);
}

// What the graphics card makes of a point: x, y and depth, each -1..1 inside the view.
Vec3 Project(const CameraView& view, Vec3 p) {
  float v[4] = {p.x, p.y, p.z, 1};
  for (const Matrix& m : {view.ViewMatrix(), view.ProjectionMatrix()}) {
    float r[4];
    // Matrices are stored by columns, so the translation sits in elements 12 to 14. The result
    // goes to r first, since each row still needs the old v.
    for (int i = 0; i < 4; ++i)
      r[i] = m[i] * v[0] + m[4 + i] * v[1] + m[8 + i] * v[2] + m[12 + i] * v[3];
    std::copy(r, r + 4, v);
  }
  // Dividing by the fourth component brings the perspective; in an orthographic view it stays 1.
  return {v[0] / v[3], v[1] / v[3], v[2] / v[3]};
}

}  // namespace

TEST_CASE("a camera maps the world to its viewport") {
  CameraView view{.position = {10, 2, 0}, .field_of_view = 90, .aspect = 2};
  CheckNear(view.WorldToViewport({10, 2, 5}), {0.5f, 0.5f, 5});
  // At 90 degrees the view reaches 5 up at depth 5, and 10 to the side with an aspect of 2. The
  // point lies at +10 and +5, which is the upper right corner.
  CheckNear(view.WorldToViewport({20, 7, 5}), {1, 1, 5});  // +x is right, +y is up
  CHECK(view.WorldToViewport({10, 3, -5}).z == doctest::Approx(-5));
  CHECK(view.WorldToViewport({11, 2, 0}).z == 0);

  view.rotation = Quat::Euler({0, 90, 0});  // looks along +x, so +z lies to the left
  // Depth is 5 and the point lies 5 to the left of a half width of 10, so x is 0.5 - 0.25.
  CheckNear(view.WorldToViewport({15, 2, 5}), {0.25f, 0.5f, 5});
}

TEST_CASE("projection, rays, frustum and drawing agree") {
  for (bool orthographic : {false, true}) {
    CAPTURE(orthographic);
    const CameraView view{.position = {3, 4, -5},
                          .rotation = Quat::Euler({30, 200, 10}),
                          .field_of_view = 50,
                          .near_plane = 1,
                          .far_plane = 100,
                          .aspect = 1.5f,
                          .orthographic = orthographic};
    const auto frustum = view.Frustum();
    // Fifty ahead, between the planes at 1 and 100, so this point must be inside all six sides.
    const Vec3 middle = view.position + view.rotation.Rotate({0, 0, 50});
    for (Vec2 at : {Vec2{0.5f, 0.5f}, Vec2{0.1f, 0.8f}, Vec2{1, 0}}) {
      const Ray ray = view.ViewportRay(at);
      CHECK(frustum[4].Distance(ray.origin) == doctest::Approx(0).epsilon(1e-3));
      const Vec3 point = ray.origin + ray.direction * 20;
      const Vec3 seen = view.WorldToViewport(point);
      CheckNear({seen.x, seen.y, 0}, {at.x, at.y, 0});
      const Vec3 drawn = Project(view, point);
      // The viewport runs from 0 to 1 and the drawn picture from -1 to 1, hence the doubling.
      CheckNear({drawn.x, drawn.y, 0}, {at.x * 2 - 1, at.y * 2 - 1, 0});
      CHECK(Project(view, ray.origin).z == doctest::Approx(-1).epsilon(1e-3));
    }
    // One point just outside each side, in the order of the planes.
    const Vec3 outside[] = {view.ViewportRay({-0.1f, 0.5f}).origin,
                            view.ViewportRay({1.1f, 0.5f}).origin,
                            view.ViewportRay({0.5f, -0.1f}).origin,
                            view.ViewportRay({0.5f, 1.1f}).origin,
                            view.position,
                            middle + view.rotation.Rotate({0, 0, 51})};
    for (int side = 0; side < 6; ++side) {
      CAPTURE(side);
      CHECK(frustum[side].Distance(middle) > 0);
      CHECK(frustum[side].normal.Length() == doctest::Approx(1));
      for (int i = 0; i < 6; ++i) {
        // Their distance to the near plane is zero but for rounding, so its sign says nothing.
        if (i < 4 && side == CameraView::kNear) continue;  // those lie on the near plane
        CHECK((frustum[side].Distance(outside[i]) < 0) == (i == side));
      }
    }
  }
}

TEST_CASE("a window without size gives finite numbers") {
  // No opening angle and an aspect that isn't a number would spread through the divisions unless
  // they are replaced first.
  const CameraView view{.field_of_view = 0, .aspect = std::nanf("")};
  const Vec3 seen = view.WorldToViewport({1, 1, 1});
  CHECK(std::isfinite(seen.x));
  CHECK(std::isfinite(seen.y));
  CHECK(std::isfinite(view.ProjectionMatrix()[0]));
}
