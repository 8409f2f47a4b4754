#pragma once

#include <functional>
#include <memory>
#include <vector>

#include "engine/scene/Ref.h"

namespace engine {

class GameObject;

enum class Ease { Linear, InSine, OutExpo, OutQuad };
float Eased(Ease ease, float t);

enum class Loop { None, Restart, PingPong };

// A value that runs from 0 to 1 over a time and moves something on each step. It ends silently with
// its target. Durations are game time.
struct Tween {
  Ref<GameObject> target;
  double duration = 1;
  Ease ease = Ease::Linear;
  Loop loop = Loop::None;
  std::function<void(float)> step;
  std::function<void()> finished;
};

// Several, one after the other. Each may have a target of its own; the first that is gone ends all.
struct TweenSequence {
  std::vector<Tween> steps;  // their own loops don't count
  bool endless = false;      // begins again, with everything back where it was
  std::function<void()> finished;
};

// A task waits for its end with co_await Ended(handle).
class TweenHandle {
 public:
  TweenHandle() = default;
  bool IsRunning() const;
  void Kill();  // where it is; `finished` does not run

 private:
  friend class Tweens;
  struct Running;
  explicit TweenHandle(std::weak_ptr<Running> r) : running_(std::move(r)) {}
  std::weak_ptr<Running> running_;
};

class Tweens {
 public:
  TweenHandle Start(Tween tween);
  TweenHandle Start(TweenSequence sequence);
  void Tick(double delta);

 private:
  std::vector<std::shared_ptr<TweenHandle::Running>> running_;
};

}  // namespace engine
