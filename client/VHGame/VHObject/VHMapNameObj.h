#pragma once

#include "engine/scene/GameObject.h"

// The name of a place, which stands over it in the zone and turns to the camera.
class VHMapNameObj : public engine::Component {
 public:
  static constexpr float DIST = 22500;  // squared: farther off it is hidden

  void Fields(engine::FieldVisitor& f);
  void OnCreated() override { SetNameObject(false); }
  void OnUpdate() override;
  void SetNameObject(bool ison);

  engine::Ref<engine::GameObject> _NameObject;
};
