#pragma once

#include <array>
#include <vector>

#include "engine/graphics/CameraView.h"
#include "engine/scene/GameObject.h"
#include "engine/world/Draw.h"

namespace engine {

// Looks along its object's forward direction and fills the screen.
class Camera : public Component {
 public:
  void Fields(FieldVisitor& f);
  void OnEnabled() override;
  void OnDisabled() override;

  CameraView View() const;  // as it stands now: viewport points, rays, frustum
  Ray ScreenRay(Vec2 pixels) const;

  float field_of_view = 60;  // degrees from the lower to the upper edge
  float near_plane = 0.3f, far_plane = 1000;
  bool orthographic = false;
  float orthographic_size = 5;  // half the height of the view, in world units
  std::uint32_t layers = ~0u;   // those it shows
  ClearMode clear = ClearMode::Color;
  Color background = Color::Rgb(0x314D79);
  int order = 0;  // a higher one draws over those below

  static const std::vector<Camera*>& Active();  // in drawing order
};

// What all cameras together see, as they stood when somebody last looked.
class Sight {
 public:
  void Look();
  bool Includes(Vec3 center, float radius) const { return SizeOf(center, radius) > 0; }
  // How high a ball looks, in parts of the screen's height; 0 if no camera sees it.
  float SizeOf(Vec3 center, float radius) const;

 private:
  struct Eye {
    std::array<Plane, 6> frustum;
    Vec3 position;
    float scale;  // what is 1 high fills that part of the screen, at a distance of 1
    bool orthographic;
  };
  std::vector<Eye> eyes_;
};

}  // namespace engine
