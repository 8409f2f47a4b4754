/*
 * Times a press from down to up: OnUpdate reports a long one while the finger still rests, and
 * OnPointerUp decides on a tap before it reports the end.
 */
#include "engine/ui/PressGesture.h"

#include "engine/base/Clock.h"

namespace engine {
namespace {

// Runs a copy: the action may replace itself or end the object.
template <typename... A>
void Run(const std::function<void(A...)> action, A... arguments) {
  if (action) action(arguments...);
}

}  // namespace

COMPONENT(PressGesture);

void PressGesture::Fields(FieldVisitor& f) {
  f(FIELD(long_after));
  f(FIELD(tap_within));
  f(FIELD(tap_reach));
}

void PressGesture::OnPointerDown(const Pointer& p) {
  down_ = true;
  was_long_ = false;
  since_ = TheClock().RealTime();
  start_ = p.position;
}

void PressGesture::OnUpdate() {
  if (!down_ || was_long_ || TheClock().RealTime() - since_ <= long_after) return;
  was_long_ = true;
  Run(on_long_press);
}

void PressGesture::OnPointerUp(const Pointer& p) {
  // Being disabled during the press has cleared this, so the late up reports nothing.
  if (!down_) return;
  down_ = false;
  const Vec2 moved = p.position - start_;
  const bool tap =
      !was_long_ && TheClock().RealTime() - since_ < tap_within && moved.Length() < tap_reach;
  // The tap action may destroy this component; on_end is then no longer touched.
  const Ref<PressGesture> self = this;
  if (tap) Run(on_tap);
  if (self) Run(on_end, moved);
}

}  // namespace engine
