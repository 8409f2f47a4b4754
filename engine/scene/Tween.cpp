/*
 * Moves values over game time. Both forms of Start make a Running, a single tween being a sequence
 * of one step, and Tick advances it from the next call on. Advance adds the time, and Show passes
 * the eased value to the current step and tells whether that step goes on. Handles hold weak
 * pointers, so `killed` is the one sign of an end, and Tick drops what carries it.
 */
#include "engine/scene/Tween.h"

#include <algorithm>
#include <cmath>

#include "engine/base/Log.h"
#include "engine/base/Math.h"
#include "engine/scene/GameObject.h"

namespace engine {

struct TweenHandle::Running {
  TweenSequence sequence;
  std::size_t at = 0;  // the step that runs
  double elapsed = 0;  // of that step
  bool killed = false;

  void Advance(double delta);

 private:
  bool Show();  // false once the step is over
  void Rewind();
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

// Time left over goes to the next step: with steps of 1 s and 2 s, a first delta of 1.5 shows step
// 0 at 1, then step 1 at 0.5 / 2 = 0.25.
void TweenHandle::Running::Advance(double delta) {
  elapsed += delta;
  // A long frame may end several steps, but no more than one round.
  for (bool again = false; !killed && !Show() && !killed;) {
    const Tween& step = sequence.steps[at];
    elapsed = std::max(elapsed - step.duration, 0.0);
    const bool last = at + 1 == sequence.steps.size(), over = last && !sequence.endless;
    killed = over;  // also for those who ask from inside
    if (step.finished) step.finished();
    if (over && sequence.finished) sequence.finished();
    if (killed) return;
    at = last ? 0 : at + 1;
    if (!last) continue;
    // Without this an endless sequence whose steps all last 0 s would never leave the loop.
    if (again) return;
    again = true;
    Rewind();
  }
}

bool TweenHandle::Running::Show() {
  const Tween& step = sequence.steps[at];
  if (!step.target) {
    killed = true;
    return true;
  }
  // A step without duration counts as complete at once, which also avoids a division by zero.
  double t = step.duration > 0 ? elapsed / step.duration : 1;
  const bool ends = step.loop == Loop::None && t >= 1;
  if (step.loop == Loop::Restart) t -= std::floor(t);
  if (step.loop == Loop::PingPong) {
    // Up, then down: with a duration of 2, an elapsed time of 3 gives 1.5, which becomes 0.5.
    t = std::fmod(t, 2);
    if (t > 1) t = 2 - t;
  }
  // The last call gets exactly 1, however far the frame overshot.
  if (step.step) step.step(Eased(step.ease, static_cast<float>(ends ? 1 : t)));
  return !ends;
}

// Goes from last to first, so where several steps move the same thing, the start of the earliest
// one stays.
void TweenHandle::Running::Rewind() {
  for (std::size_t i = sequence.steps.size(); i-- > 0 && !killed;) {
    const Tween& step = sequence.steps[i];
    if (step.target && step.step) step.step(0);
  }
}

bool TweenHandle::IsRunning() const {
  const auto running = running_.lock();
  return running && !running->killed;
}

void TweenHandle::Kill() {
  if (const auto running = running_.lock()) running->killed = true;
}

TweenHandle Tweens::Start(Tween tween) {
  const auto running = std::make_shared<TweenHandle::Running>();
  running->sequence.steps.push_back(std::move(tween));
  running_.push_back(running);
  return TweenHandle(running);
}

TweenHandle Tweens::Start(TweenSequence sequence) {
  if (sequence.steps.empty()) return {};
  // A looping step never ends and would hold up those after it.
  for (Tween& step : sequence.steps) step.loop = Loop::None;
  const auto running = std::make_shared<TweenHandle::Running>();
  running->sequence = std::move(sequence);
  running_.push_back(running);
  return TweenHandle(running);
}

void Tweens::Tick(double delta) {
  const std::size_t count = running_.size();  // those started by a step wait for the next frame
  for (std::size_t i = 0; i < count; ++i) {
    const auto running = running_[i];
    if (running->killed) continue;
    bool well = false;
    CallSafely("Tweens", [&] {
      running->Advance(delta);
      well = true;
    });
    // A step or callback that throws ends its tween, or it would fail again on each frame.
    if (!well) running->killed = true;
  }
  std::erase_if(running_, [](const auto& running) { return running->killed; });
}

}  // namespace engine
