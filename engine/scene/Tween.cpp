#include "engine/scene/Tween.h"

#include <cmath>

#include "engine/base/Log.h"
#include "engine/base/Math.h"
#include "engine/scene/GameObject.h"

namespace engine {

struct TweenHandle::Running {
  Tween tween;
  double elapsed = 0;
  bool killed = false;
};

float Eased(Ease ease, float t) {
  switch (ease) {
    case Ease::InSine:
      return 1 - std::cos(t * kPi / 2);
    case Ease::OutExpo:
      return t >= 1 ? 1 : 1 - std::pow(2.f, -10 * t);
    case Ease::OutQuad:
      return t * (2 - t);
    case Ease::Linear:
      break;
  }
  return t;
}

bool TweenHandle::IsActive() const {
  const auto running = running_.lock();
  return running && !running->killed;
}

void TweenHandle::Kill() {
  if (const auto running = running_.lock()) running->killed = true;
}

TweenHandle Tweens::Start(Tween tween) {
  auto running = std::make_shared<TweenHandle::Running>(TweenHandle::Running{std::move(tween)});
  running_.push_back(running);
  return TweenHandle(running);
}

void Tweens::Tick(double delta) {
  const std::size_t count = running_.size();  // those started by a step wait for the next frame
  for (std::size_t i = 0; i < count; ++i) {
    const auto running = running_[i];
    Tween& tween = running->tween;
    if (!tween.target) running->killed = true;
    if (running->killed) continue;
    running->elapsed += delta;
    double t = tween.duration > 0 ? running->elapsed / tween.duration : 1;
    const bool ends = tween.loop == Loop::None && t >= 1;
    if (tween.loop == Loop::Restart) t -= std::floor(t);
    if (tween.loop == Loop::PingPong) {
      t = std::fmod(t, 2);
      if (t > 1) t = 2 - t;
    }
    bool well = false;
    CallSafely("Tweens", [&] {
      if (tween.step) tween.step(Eased(tween.ease, static_cast<float>(ends ? 1 : t)));
      well = true;
    });
    const bool finished = ends && well && !running->killed;
    if (ends || !well) running->killed = true;
    if (finished && tween.finished) CallSafely("Tweens", tween.finished);
  }
  std::erase_if(running_, [](const auto& running) { return running->killed; });
}

}  // namespace engine
