#pragma once

#include "engine/scene/Engine.h"

// Keeps touches away while an answer of the server is awaited. Only a longer wait shows its
// spinner.
class VHUINetProcessPanel : public engine::Component {
 public:
  void Fields(engine::FieldVisitor& f) { f(FIELD(IndicatorObj)); }
  void OnEnabled() override;
  void OnUpdate() override;

  static constexpr float ROT_SPEED = 700;  // degrees a second
  static constexpr float SHOW_DELAY = 0.5f;

  engine::Ref<engine::GameObject> IndicatorObj;

 private:
  float _ElapTime = 0;
  float _RotZ = 0;
};
