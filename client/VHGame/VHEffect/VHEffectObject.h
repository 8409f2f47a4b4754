#pragma once

#include "client/VHGame/VHActors/VHSlotActor.h"
#include "client/VHGame/VHEffect/VHEffect.h"

// One of the places for effects that play in the scene. It owns the effect and gives it back to its
// pool; others hold a VHEffectRef at most.
class VHEffectObject : public VHSlotActor {
 public:
  void Initialize();
  // Plays it below the parent (null: the slot itself), at a local offset or at a place in the world.
  // What the slot held before goes.
  void Set(VHEffect& eff, engine::GameObject* parent, engine::Vec3 offset, int priority);
  void SetW(VHEffect& eff, engine::GameObject* parent, engine::Vec3 wPos, int priority);
  void Off();
  void Logic();  // notices the effect's end
  bool IsLoop() const { return _Effect && _Effect->IsLoop; }

  int Priority = 0;
  double CreateTime = 0;

 private:
  void Hold(VHEffect& eff, engine::GameObject* parent, int priority);

  engine::Ref<VHEffect> _Effect;
};
