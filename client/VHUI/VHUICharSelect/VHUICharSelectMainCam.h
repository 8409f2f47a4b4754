#pragma once

#include "engine/scene/Tween.h"
#include "engine/world/Camera.h"

// The camera of the character screens. It stands at marks, which are objects of the backdrop.
class VHUICharSelectMainCam : public engine::Component {
 public:
  static inline engine::Ref<VHUICharSelectMainCam> Instance;

  void Fields(engine::FieldVisitor& f);
  void OnCreated() override { Instance = this; }
  void OnDestroyed() override;

  void SetLocalPosAndRot(engine::Vec3 position, engine::Quat rotation);
  void MoveToPos(const engine::GameObject& mark);  // takes a second
  void SetFOV(float degrees) { Cam->field_of_view = degrees; }

  engine::Ref<engine::Camera> Cam;

 private:
  engine::TweenHandle _CamTween;
};
