#pragma once

#include "engine/world/Collider.h"

// The box that others bump into and fingers meet: as wide as its actor, from its feet up.
class SolidBody {
 public:
  void Make(engine::GameObject& actor, int layer) {
    actor.SetLayer(layer);
    _BoxCollider = &actor.AddComponent<engine::BoxCollider>();
    SetSize({0.5f, 1.8f, 0.5f});
  }
  void SetSize(engine::Vec3 size) { _BoxCollider->Set({0, size.y * 0.5f, 0}, size); }

 private:
  engine::Ref<engine::BoxCollider> _BoxCollider;
};
