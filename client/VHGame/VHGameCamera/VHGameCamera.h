#pragma once

#include "engine/world/Camera.h"

// Follows its target from behind and above, turns and zooms as the fingers ask, and comes closer
// when something stands between. It eases toward each change; a closer place it takes at once.
class VHGameCamera : public engine::Component {
 public:
  static constexpr float _ZOOM_MAX_DIST = 20, _ZOOM_MIN_DIST = 0;
  static constexpr float _ROT_MIN_X = -30, _ROT_MAX_X = 60;        // degrees
  static constexpr float _MAX_ROT_DELTA = 15;                      // in one frame
  static constexpr float _ROT_SMOOTHING = 7, _ZOOM_SMOOTHING = 5;  // a second
  static constexpr float _SPHERE_RADIUS = 0.25f;

  void OnCreated() override;

  void SetTarget(engine::GameObject& target, float offsetY);  // the height that it looks at
  void PrepareGame();  // takes its place, with the distance and the pitch that the player left
  void UpdateEx();     // after the target has moved
  void SetRotY(float val);
  void LockRotXAndZoom(bool val) { _RotXAndZoomLock = val; }

  void SaveCameraDist();  // after a pinch
  void SaveCameraInfo();  // before a move to another zone

  bool RotXAndZoomLock() const { return _RotXAndZoomLock; }
  float CurRot_y() const { return _CurRot.y; }
  float CurDist() const { return _CurDist; }
  engine::Plane NearPlane() const { return _NearPlane; }  // as of this frame
  engine::Vec3 Position() const { return Owner().LocalPosition(); }
  engine::Camera& Cam() const { return *_Camera; }

 private:
  void TakeGestures();
  void EaseRotation(float deltaTime);
  void EaseZoom(float deltaTime);
  void Turn();
  void Place();

  engine::Ref<engine::Camera> _Camera;
  engine::Ref<engine::GameObject> _Target;
  float _TargetOffsetY = 0;
  engine::Vec3 _PrevTargetPos, _CamDir;
  engine::Vec2 _CurRot, _TargetRot;  // pitch and yaw, as shown and as wished
  float _CurDist = 0, _ZoomDist = 0;
  float _SavedDist = 0;
  bool _RotDirty = false, _ZoomDirty = false;
  bool _RotXAndZoomLock = false;
  engine::Plane _NearPlane;
};
