#include "client/VHGame/VHGameCamera/VHGameCamera.h"

#include <algorithm>

#include "client/VHApp/VHLayer.h"
#include "client/VHDefine/VHPPK.h"
#include "engine/base/Clock.h"
#include "engine/services/Preferences.h"
#include "engine/world/Collider.h"

using engine::Vec3;

COMPONENT(VHGameCamera);

static constexpr std::uint32_t kObstacles =
    VHLayer::Mask(VHLayer::DEFAULT, VHLayer::TERRAIN, VHLayer::FBX, VHLayer::WATER, VHLayer::TREE);

void VHGameCamera::SetTarget(engine::GameObject& target, float offsetY) {
  _Target = &target;
  _TargetOffsetY = offsetY;
}

void VHGameCamera::PrepareGame() {
  if (!_Target) return;
  const engine::Preferences& kept = engine::ThePreferences();
  _ZoomDist = _CurDist =
      std::clamp(kept.GetFloat(VHPPK::INGAME_CAM_DIST, 20), _ZOOM_MIN_DIST, _ZOOM_MAX_DIST);
  const float pitch = kept.GetFloat(VHPPK::INGAME_CAM_ROT_X, 30);
  const float yaw = _Target->WorldRotation().ToEuler().y;
  Owner().SetLocalRotation(engine::Quat::Euler({pitch, yaw, 0}));
  _CamDir = Owner().Forward();
  Place();
}

void VHGameCamera::UpdateEx() {
  if (!_Target || (_Target->LocalPosition() == _PrevTargetPos && _CurDist == _ZoomDist)) return;
  const float step = std::min(engine::TheClock().DeltaTime() * _ZOOM_SMOOTHING, 1.f);
  _CurDist += (_ZoomDist - _CurDist) * step;
  if (_ZoomDist - _CurDist < 0.001f) _CurDist = _ZoomDist;
  Place();
}

void VHGameCamera::Place() {
  _PrevTargetPos = _Target->LocalPosition();
  const Vec3 origin = _PrevTargetPos + Vec3{0, _TargetOffsetY, 0};
  const auto hit = engine::CastRay({origin, _CamDir * -1}, _ZoomDist + _SPHERE_RADIUS, kObstacles);
  if (hit) _CurDist = std::min(_CurDist, std::max(hit->distance - 2 * _SPHERE_RADIUS, 0.f));
  Owner().SetLocalPosition(origin - _CamDir * _CurDist);
}
