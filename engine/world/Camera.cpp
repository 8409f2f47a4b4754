/*
 * Keeps the enabled cameras in one shared list, gives their views and screen rays, and measures
 * how large a ball looks on screen. Active sorts the list in place before returning it. Sight
 * copies what it needs in Look, so SizeOf answers for that moment until Look is called again.
 */
#include "engine/world/Camera.h"

#include <algorithm>
#include <cmath>
#include <utility>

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

// Cameras of equal order are not swapped, so they keep the order in which they were enabled.
const std::vector<Camera*>& Camera::Active() {
  std::vector<Camera*>& cameras = Enabled();
  // Few, and mostly in order already.
  for (std::size_t i = 1; i < cameras.size(); ++i)
    for (std::size_t at = i; at > 0 && cameras[at - 1]->order > cameras[at]->order; --at)
      std::swap(cameras[at - 1], cameras[at]);
  return cameras;
}

void Sight::Look() {
  eyes_.clear();
  for (const Camera* camera : Enabled()) {
    const CameraView view = camera->View();
    // Half the height seen at distance 1. For 60 degrees it is tan 30° = 0.577, which makes the
    // scale 0.5 / 0.577 = 0.866.
    const float half =
        view.orthographic ? view.orthographic_size : std::tan(view.field_of_view / 2 * kDegToRad);
    eyes_.push_back(
        {view.Frustum(), view.position, 0.5f / std::max(half, 1e-6f), view.orthographic});
  }
}

float Sight::SizeOf(Vec3 center, float radius) const {
  float size = 0;
  for (const Eye& eye : eyes_) {
    // A ball is left out only if it lies wholly behind one of the planes.
    if (!std::ranges::all_of(eye.frustum,
                             [&](const Plane& p) { return p.Distance(center) >= -radius; }))
      continue;
    const float distance = eye.orthographic ? 1 : (center - eye.position).Length();
    // With the radius as the least distance, a camera inside the ball doesn't blow up the size. A
    // radius of 5 at distance 20 and scale 0.866 gives 0.43.
    size = std::max(size, 2 * radius * eye.scale / std::max(distance, radius));
  }
  return size;
}

}  // namespace engine
