#pragma once

#include <functional>

#include "engine/scene/Component.h"

// Shows a result while the player can do nothing else: touches are blocked, `show` starts light,
// motion and sound, and when they are over `then` brings the screen up to date. The screen is free
// again in every case, also when the owner is hidden or destroyed meanwhile.
class VHResultSequence {
 public:
  void Play(engine::Component& owner, std::function<void()> show, double seconds,
            std::function<void()> then);
  // For what has several stages: `show` waits by itself.
  void Play(engine::Component& owner, engine::Task<> show, std::function<void()> then);
  void Cancel() { _Task.Stop(); }  // without `then`
  bool IsPlaying() const { return _Task.IsRunning(); }

 private:
  engine::TaskHandle _Task;
};
