#pragma once

#include "client/VHGame/VHEffect/VHEffect.h"

// A hold on an effect that somebody else owns. It is empty once the effect went back to its pool,
// even while it plays for another.
class VHEffectRef {
 public:
  VHEffectRef() = default;
  VHEffectRef(VHEffect* effect) : _Effect(effect), _NumReturns(effect ? effect->NumReturns : 0) {}

  VHEffect* Get() const {
    VHEffect* effect = _Effect.Get();
    return effect && effect->NumReturns == _NumReturns ? effect : nullptr;
  }
  void Stop() {
    if (VHEffect* effect = Get()) effect->Stop();
    *this = {};
  }
  void Kill() {
    if (VHEffect* effect = Get()) effect->Kill();
    *this = {};
  }

 private:
  engine::Ref<VHEffect> _Effect;
  int _NumReturns = 0;
};
