/*
 * Reads the shared clock in UTC; local time is that reading plus the clock's offset.
 */
#include "engine/base/DateTime.h"

#include "engine/base/Clock.h"

namespace engine {

DateTime DateTime::UtcNow() {
  return DateTime(Time(TimeSpan(TheClock().UtcMilliseconds())));
}

DateTime DateTime::Now() {
  return UtcNow() + std::chrono::seconds(TheClock().LocalOffsetSeconds());
}

}  // namespace engine
