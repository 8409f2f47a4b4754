#pragma once

#include <string>

#include "engine/base/DateTime.h"

// The server runs on its own wall clock; schedules are in its time, the device shows local time.
struct VHTimeUtil {
  static engine::DateTime GetServerTime();
  static engine::DateTime GetServerTime(int country);  // whatever world is chosen here
  static engine::TimeSpan GetTimeDiffWithServer();     // after a look at the design data's offset
  static engine::DateTime ServerToLocalDateTime(engine::DateTime svrTime);
  // Of a time of day: may leave the day at either end.
  static engine::TimeSpan ServerToLocalTime(int h, int m, int s);
  static engine::TimeSpan ServerToLocalTime(engine::TimeSpan time);

  // From now until a moment in Unix seconds, and since one.
  static engine::TimeSpan GetRemainTime(int seconds);
  static engine::TimeSpan GetPastTime(int seconds);

  static std::string GetTimefromMinute(int minute);     // as hours and minutes
  static int GetDateTo8Int(engine::DateTime date);      // yyyymmdd
  static engine::DateTime GetDateTimeForCSV(int date);  // now, for a number that is no date
};
