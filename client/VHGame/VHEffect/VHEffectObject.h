#pragma once

#include "client/VHGame/VHActors/VHSlotActor.h"
#include "client/VHGame/VHEffect/VHEffect.h"

#pragma GCC diagnostic push
#pragma GCC diagnostic ignored "-Wunused-parameter"  // being built

// One of the places for effects that play in the scene. It owns the effect and gives it back to its
// pool; others hold an engine::Ref at most.
class VHEffectObject : public VHSlotActor {
 public:
  void Initialize() {}
  // Plays it below the parent (null: the slot itself), at a local offset.
  void Set(VHEffect& eff, engine::GameObject* parent, engine::Vec3 offset, int priority) {}
  void SetW(VHEffect& eff, engine::GameObject* parent, engine::Vec3 wPos, int priority) {}
  void Off() { FreeSlot(); }
  void Logic() {}

  bool IsLoop() const { return false; }
  int Priority = 0;
  double CreateTime = 0;
};

#pragma GCC diagnostic pop
