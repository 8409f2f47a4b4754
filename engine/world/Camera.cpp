#include "engine/world/Camera.h"

#include <algorithm>

#include "engine/ui/Canvas.h"

namespace engine {

COMPONENT(Camera);

namespace {

std::vector<Camera*>& Enabled() {
  static std::vector<Camera*> cameras;
  return cameras;
}

}  // namespace

void Camera::Fields(FieldVisitor& f) {
  f(FIELD(field_of_view));
  f(FIELD(near_plane));
  f(FIELD(far_plane));
  f(FIELD(orthographic));
  f(FIELD(orthographic_size));
  f(FIELD(layers));
  f(FIELD(clear));
  f(FIELD(background));
  f(FIELD(order));
}

void Camera::OnEnabled() {
  Enabled().push_back(this);
}

void Camera::OnDisabled() {
  std::erase(Enabled(), this);
}

CameraView Camera::View() const {
  const Vec2 screen = Canvas::ScreenSize();
  return {Owner().WorldPosition(),
          Owner().WorldRotation(),
          field_of_view,
          near_plane,
          far_plane,
          screen.y > 0 ? screen.x / screen.y : 1,
          orthographic,
          orthographic_size};
}

Ray Camera::ScreenRay(Vec2 pixels) const {
  const Vec2 screen = Canvas::ScreenSize();
  return View().ViewportRay({pixels.x / screen.x, pixels.y / screen.y});
}

std::vector<Camera*> Camera::Active() {
  std::vector<Camera*> cameras = Enabled();
  std::ranges::stable_sort(cameras, {}, &Camera::order);
  return cameras;
}

Sight::Sight() {
  for (const Camera* camera : Enabled()) frustums_.push_back(camera->View().Frustum());
}

bool Sight::Includes(Vec3 center, float radius) const {
  return std::ranges::any_of(frustums_, [&](const auto& planes) {
    return std::ranges::all_of(planes,
                               [&](const Plane& p) { return p.Distance(center) >= -radius; });
  });
}

}  // namespace engine
