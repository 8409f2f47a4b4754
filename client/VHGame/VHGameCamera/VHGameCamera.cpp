/*
 * Keeps the camera on a line behind its target. Gestures change only the wished rotation and
 * distance and mark them dirty; UpdateEx then eases the shown values toward them, and Place sets
 * the camera back along the view direction, nearer if a sphere swept from the target hits
 * something. While the target stands still and nothing is dirty, the camera stays where it is.
 * SetTarget must come before PrepareGame.
 */
#include "client/VHGame/VHGameCamera/VHGameCamera.h"

#include <algorithm>

#include "client/VHApp/VHLayer.h"
#include "client/VHDefine/VHPPK.h"
#include "client/VHGame/IVHGameUI.h"
#include "client/VHUtils/VHMath.h"
#include "engine/base/Clock.h"
#include "engine/services/Preferences.h"
#include "engine/world/Collider.h"

using engine::Vec3;

COMPONENT(VHGameCamera);

static constexpr std::uint32_t _CollisionLayer =
    VHLayer::Mask(VHLayer::DEFAULT, VHLayer::TERRAIN, VHLayer::FBX, VHLayer::WATER, VHLayer::TREE);

// The shorter way round.
static float AngleBetween(float from, float to) {
  const float delta = VHMath::NormalizeAngle(to - from);
  return delta > 180 ? delta - 360 : delta;
}

void VHGameCamera::OnCreated() {
  _Camera = Owner().GetComponent<engine::Camera>();
}

void VHGameCamera::SetTarget(engine::GameObject& target, float offsetY) {
  _Target = &target;
  _TargetOffsetY = offsetY;
}

void VHGameCamera::PrepareGame() {
  if (!_Target) return;
  const engine::Preferences& kept = engine::ThePreferences();
  _ZoomDist = _CurDist =
      std::clamp(kept.GetFloat(VHPPK::INGAME_CAM_DIST, 20), _ZOOM_MIN_DIST, _ZOOM_MAX_DIST);
  // The pitch is the kept one, but the yaw is the target's own, so the view starts from behind it.
  _TargetRot =
      _CurRot = {kept.GetFloat(VHPPK::INGAME_CAM_ROT_X, 30), _Target->WorldRotation().ToEuler().y};
  _PrevTargetPos = _Target->LocalPosition();
  // Turn goes first, because Place uses the _CamDir that it sets.
  Turn();
  Place();
  _RotDirty = _ZoomDirty = true;  // out again, once nothing stands behind the player
}

void VHGameCamera::UpdateEx() {
  if (!_Target) return;
  TakeGestures();
  // Steps below about 0.0003 units don't count. _PrevTargetPos stays as it was then, so tiny steps
  // add up until they do.
  const bool moved = (_Target->LocalPosition() - _PrevTargetPos).SqrLength() > 1e-7f;
  if (moved) _PrevTargetPos = _Target->LocalPosition();
  if (moved || _RotDirty || _ZoomDirty) {
    const float deltaTime = engine::TheClock().DeltaTime();
    if (_RotDirty) EaseRotation(deltaTime);
    if (_ZoomDirty) EaseZoom(deltaTime);
    Place();
  }
  _NearPlane = _Camera->View().Frustum()[engine::CameraView::kNear];
}

void VHGameCamera::TakeGestures() {
  const VHTouchWish& wish = IVHGameUI::Instance->Touch;
  if (wish.IsRotating) {
    const auto limited = [](float angle) {
      return std::clamp(angle, -_MAX_ROT_DELTA, _MAX_ROT_DELTA);
    };
    if (!_RotXAndZoomLock)
      _TargetRot.x =
          std::clamp(_TargetRot.x + limited(wish.DeltaRotAngle.x), _ROT_MIN_X, _ROT_MAX_X);
    SetRotY(VHMath::NormalizeAngle(_TargetRot.y + limited(wish.DeltaRotAngle.y)));
  }
  if (wish.IsZooming && !_RotXAndZoomLock) {
    // A positive delta brings the camera nearer: from 12, a delta of 3 makes 9.
    _ZoomDist = std::clamp(_ZoomDist - wish.DeltaZoomDist, _ZOOM_MIN_DIST, _ZOOM_MAX_DIST);
    _ZoomDirty = true;
  }
}

void VHGameCamera::SetRotY(float val) {
  _TargetRot.y = val;
  _RotDirty = true;
}

void VHGameCamera::EaseRotation(float deltaTime) {
  const engine::Vec2 rest{AngleBetween(_CurRot.x, _TargetRot.x),
                          AngleBetween(_CurRot.y, _TargetRot.y)};
  // Easing alone would come ever closer without arriving, so the last hundredth of a degree is
  // jumped.
  if (std::abs(rest.x) < 0.01f && std::abs(rest.y) < 0.01f) {
    _CurRot = _TargetRot;
    _RotDirty = false;
  } else {
    // A frame of 1/30 second covers 7/30 of the rest, about 23 percent. The cap at 1 keeps a frame
    // longer than 1/7 second from overshooting.
    _CurRot = _CurRot + rest * std::min(deltaTime * _ROT_SMOOTHING, 1.f);
    _CurRot.y = VHMath::NormalizeAngle(_CurRot.y);
  }
  Turn();
}

void VHGameCamera::EaseZoom(float deltaTime) {
  _CurDist += (_ZoomDist - _CurDist) * std::min(deltaTime * _ZOOM_SMOOTHING, 1.f);
  if (std::abs(_ZoomDist - _CurDist) > 0.001f) return;
  _CurDist = _ZoomDist;
  _ZoomDirty = false;
}

void VHGameCamera::Turn() {
  Owner().SetLocalRotation(engine::Quat::Euler({_CurRot.x, _CurRot.y, 0}));
  _CamDir = Owner().Forward();
}

void VHGameCamera::Place() {
  const Vec3 origin = _PrevTargetPos + Vec3{0, _TargetOffsetY, 0};
  // Swept over the wished distance, not the current one, so something farther back is known before
  // the camera eases out to it.
  const auto hit =
      engine::SweepSphere({origin, _CamDir * -1}, _SPHERE_RADIUS, _ZoomDist, _CollisionLayer);
  if (hit) {
    // A hit at 6 leaves room for 5.75; one nearer than the radius leaves 0.
    const float room = std::max(hit->distance - _SPHERE_RADIUS, 0.f);
    if (_CurDist > room) {
      _CurDist = room;
      _ZoomDirty = true;  // back out once the way is free
    }
  }
  Owner().SetLocalPosition(origin - _CamDir * _CurDist);
}

void VHGameCamera::SaveCameraDist() {
  if (std::abs(_ZoomDist - _SavedDist) < 0.1f) return;
  engine::ThePreferences().SetFloat(VHPPK::INGAME_CAM_DIST, _ZoomDist);
  _SavedDist = _ZoomDist;
}

void VHGameCamera::SaveCameraInfo() {
  engine::Preferences& kept = engine::ThePreferences();
  kept.SetFloat(VHPPK::INGAME_CAM_ROT_X, _TargetRot.x);
  kept.SetFloat(VHPPK::INGAME_CAM_ROT_Y, _TargetRot.y);
  kept.SetFloat(VHPPK::INGAME_CAM_DIST, _ZoomDist);
}
