#pragma once

#include "engine/world/Camera.h"

// Follows its target from behind and above, and comes closer when something stands between.
class VHGameCamera : public engine::Component {
 public:
  static constexpr float _ZOOM_MAX_DIST = 20, _ZOOM_MIN_DIST = 0;
  static constexpr float _ZOOM_SMOOTHING = 5;  // a second
  static constexpr float _SPHERE_RADIUS = 0.25f;

  void SetTarget(engine::GameObject& target, float offsetY);  // the height that it looks at
  void PrepareGame();  // takes its place, with the distance and the pitch that the player left
  void UpdateEx();     // after the target has moved

 private:
  engine::Vec3 Origin() const;
  void Place();

  engine::Ref<engine::GameObject> _Target;
  float _TargetOffsetY = 0;
  engine::Vec3 _PrevTargetPos, _CamDir;
  float _ZoomDist = 0, _CurDist = 0;  // wished, and as it is now
};
