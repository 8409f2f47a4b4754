/*
 * Puts the camera at a mark at once, or lets it glide there from wherever it stands, even from the
 * middle of an earlier glide. Both ways stop the running tween first, or it would go on writing
 * its own positions.
 */
#include "client/VHUI/VHUICharSelect/VHUICharSelectMainCam.h"

#include <cmath>

#include "engine/scene/Engine.h"

using engine::Vec3;

COMPONENT(VHUICharSelectMainCam);

void VHUICharSelectMainCam::Fields(engine::FieldVisitor& f) {
  f(FIELD(Cam));
}

void VHUICharSelectMainCam::OnDestroyed() {
  if (Instance == this) Instance = nullptr;
}

void VHUICharSelectMainCam::SetLocalPosAndRot(Vec3 position, engine::Quat rotation) {
  _CamTween.Kill();
  Owner().SetLocalPosition(position);
  Owner().SetLocalRotation(rotation);
}

void VHUICharSelectMainCam::MoveToPos(const engine::GameObject& mark) {
  _CamTween.Kill();
  // Brings a turn into -180 to 180 degrees: from 350 to 10 the difference is -340, which becomes
  // 20.
  const auto shortest = [](float angle) { return std::remainder(angle, 360.f); };
  const Vec3 from = Owner().LocalPosition(), way = mark.LocalPosition() - from;
  const Vec3 angles = Owner().LocalRotation().ToEuler(),
             turn = mark.LocalRotation().ToEuler() - angles;
  const Vec3 turn_way{shortest(turn.x), shortest(turn.y), shortest(turn.z)};
  engine::GameObject* camera = &Owner();
  _CamTween = engine::Engine::Get().TheTweens().Start(
      {.target = camera, .ease = engine::Ease::OutExpo, .step = [=](float t) {
         camera->SetLocalPosition(from + way * t);
         camera->SetLocalRotation(engine::Quat::Euler(angles + turn_way * t));
       }});
}
