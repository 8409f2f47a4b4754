/*
 * Checks date arithmetic across a leap day and before 1970, then reads the current time from a
 * clock set by hand.
 */
#include "engine/base/DateTime.h"

#include <doctest/doctest.h>

#include "engine/base/Clock.h"

using namespace engine;
using namespace std::chrono_literals;

TEST_CASE("dates count like a calendar") {
  const DateTime eve(2024, 2, 28, 23, 59, 30);
  const DateTime next = eve + 45s;
  // 30 s + 45 s passes midnight into the leap day, a Thursday, which is 4 when Sunday is 0.
  CHECK(next == DateTime(2024, 2, 29, 0, 0, 15));
  CHECK(next.Day() == 29);
  CHECK(next.DayOfWeek() == 4);
  CHECK(next.TimeOfDay() == 15s);
  CHECK(next - eve == 45s);
  CHECK(DateTime(1969, 12, 31, 23).TimeOfDay() == 23h);  // before the epoch too
  CHECK(DateTime::IsValidDate(2024, 2, 29));
  CHECK_FALSE(DateTime::IsValidDate(2023, 2, 29));
  CHECK_FALSE(DateTime::IsValidDate(2023, 0, 1));
  CHECK_FALSE(DateTime::IsValidDate(2023, 1, 99));
}

TEST_CASE("now is read from the clock") {
  TheClock().Reset();
  // UTC is set in milliseconds, the offset in seconds: nine hours turn midnight into 09:00. The
  // clock is shared, hence the Reset at both ends.
  TheClock().SetUtc(1'767'225'600'000);
  TheClock().SetLocalOffset(9 * 3600);
  CHECK(DateTime::UtcNow() == DateTime(2026, 1, 1));
  CHECK(DateTime::Now() == DateTime(2026, 1, 1, 9));
  TheClock().Reset();
}
