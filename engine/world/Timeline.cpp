/*
 * Plays clips by sampling them at one shared time. Each update adds the frame's time, shows that
 * moment and stops once the longest track has run out.
 */
#include "engine/world/Timeline.h"

#include <algorithm>

#include "engine/base/Clock.h"

namespace engine {

COMPONENT(Timeline);

void Timeline::Step::Fields(FieldVisitor& f) {
  f(FIELD(wait));
  f(FIELD(clip));
}

double Timeline::Step::Length() const {
  return std::max(wait, 0.0) + (clip ? clip.Get()->length : 0);
}

void Timeline::Track::Fields(FieldVisitor& f) {
  f(FIELD(name));
  f(FIELD(object), optional);
  f(FIELD(steps), 0);
}

void Timeline::Fields(FieldVisitor& f) {
  f(FIELD(tracks), 0);
}

double Timeline::Length() const {
  double longest = 0;
  for (const Track& track : tracks) {
    double length = 0;
    for (const Step& step : track.steps) length += step.Length();
    longest = std::max(longest, length);
  }
  return longest;
}

void Timeline::Play() {
  playing_ = true;
  time_ = 0;
  Evaluate();
}

void Timeline::Stop() {
  playing_ = false;
  // Called through a copy, so the handler may replace or clear `on_stopped` while it runs.
  if (const auto call = on_stopped) call(*this);
}

void Timeline::OnUpdate() {
  if (!playing_) return;
  time_ += TheClock().DeltaTime();
  Evaluate();
  // Comes after Evaluate, so the last poses are in place when `on_stopped` runs.
  if (time_ >= Length()) Stop();
}

void Timeline::Evaluate() {
  for (Track& track : tracks) {
    GameObject& object = track.object ? *track.object : Owner();
    double next = 0;
    for (Step& step : track.steps) {
      // Waits of 0.2 and 0 with clips of one second start the steps at 0.2 and 1.2. A negative
      // wait counts as 0, as in Step::Length.
      const double start = next + std::max(step.wait, 0.0);
      next += step.Length();
      // Those that are over come first, as they may move other parts than the one that plays. The
      // first shows its beginning while it waits.
      if (!step.clip || (start > time_ && &step != &track.steps.front())) continue;
      const AnimationClip& clip = *step.clip.Get();
      step.pose.Take(clip, object,
                     static_cast<float>(std::clamp<double>(time_ - start, 0, clip.length)));
    }
  }
}

}  // namespace engine
