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

class TweenHandle {
 public:
  TweenHandle() = default;
  bool IsActive() const;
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
  void Tick(double delta);

 private:
  std::vector<std::shared_ptr<TweenHandle::Running>> running_;
};

}  // namespace engine
