/*
 * Moves game time from frame to frame and, for a clock without a source, real and wall time with
 * it.
 */
#include "engine/base/Clock.h"

namespace engine {

void Clock::Advance(double seconds) {
  // Written as a negation so that NaN becomes 0 as well as negative steps.
  if (!(seconds > 0)) seconds = 0;
  ++frame_;
  unscaled_delta_ = static_cast<float>(seconds);
  delta_ = unscaled_delta_ * scale_;
  unscaled_time_ += seconds;
  time_ += seconds * scale_;
  AdvanceReal(seconds);
}

void Clock::AdvanceReal(double seconds) {
  test_real_ += seconds;
  // Rounds to the nearest millisecond: 0.0166 seconds adds 17.
  test_utc_ += static_cast<std::int64_t>(seconds * 1000 + 0.5);
}

Clock& TheClock() {
  static Clock clock;
  return clock;
}

}  // namespace engine
