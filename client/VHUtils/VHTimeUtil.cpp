/*
 * Converts between UTC, server time and the device's local time, and between dates and plain
 * numbers. GetTimeDiffWithServer also stores the selected server's offset in VHAppDef::UTC_OFFSET,
 * from which GetServerTime without a country then counts. The conversions to local time subtract
 * VHApp::TIME_DIFF_WITH_SVR, so they depend on that being up to date.
 */
#include "client/VHUtils/VHTimeUtil.h"

#include <cmath>

#include "client/VHApp/VHApp.h"
#include "client/VHApp/VHAppDef.h"
#include "client/VHCommon/VHUpperRooms.h"
#include "client/VHDefine/E_COUNTRY_CODE.h"
#include "client/VHDefine/VHStrID.h"
#include "client/VHLocalization/VHStringTable.h"
#include "engine/base/Clock.h"
#include "engine/base/Format.h"

using engine::DateTime;
using engine::TimeSpan;

namespace {

// In hours. The world's number only tells whether the list counts; the entry goes by country.
float UtcOffset(int country, int world) {
  const auto offsets = VHUpperRooms::ServerTimeOffsets();
  // Without a usable entry the offset in force stays.
  if (!offsets || offsets->hours.size() != offsets->tenths.size()) return VHAppDef::UTC_OFFSET;
  const auto size = static_cast<int>(offsets->hours.size());
  if (size < world || country < 0 || country >= size) return VHAppDef::UTC_OFFSET;
  // Hours 5 and tenths 5 give 5.5; west of UTC both parts must be negative.
  return static_cast<float>(offsets->hours[country]) +
         static_cast<float>(offsets->tenths[country]) * 0.1f;
}

TimeSpan Hours(float hours) {
  return TimeSpan(std::llround(hours * 3'600'000.0));
}

TimeSpan ServerOffset() {
  return Hours(VHAppDef::UTC_OFFSET);
}

}  // namespace

DateTime VHTimeUtil::GetServerTime() {
  return DateTime::UtcNow() + ServerOffset();
}

DateTime VHTimeUtil::GetServerTime(int country) {
  // World 0 passes the size check with any list, so only the country's index decides.
  return DateTime::UtcNow() + Hours(UtcOffset(country, 0));
}

TimeSpan VHTimeUtil::GetTimeDiffWithServer() {
  VHAppDef::UTC_OFFSET =
      UtcOffset(static_cast<int>(VHCountry::COUNTRY_CODE), VHUpperRooms::SelectedServerNumber());
  // Not of two looks at a clock that runs on: a millisecond less shows 20:00 as 19:59.
  return ServerOffset() - std::chrono::seconds(engine::TheClock().LocalOffsetSeconds());
}

DateTime VHTimeUtil::ServerToLocalDateTime(DateTime svrTime) {
  return svrTime - VHApp::TIME_DIFF_WITH_SVR;
}

TimeSpan VHTimeUtil::ServerToLocalTime(int h, int m, int s) {
  return ServerToLocalTime(std::chrono::hours(h) + std::chrono::minutes(m) +
                           std::chrono::seconds(s));
}

TimeSpan VHTimeUtil::ServerToLocalTime(TimeSpan time) {
  // Not wrapped to a day: 01:00 with a difference of two hours gives minus one hour.
  return time - VHApp::TIME_DIFF_WITH_SVR;
}

TimeSpan VHTimeUtil::GetRemainTime(int seconds) {
  // Negative once the moment has passed.
  return DateTime::FromUnixSeconds(seconds) - DateTime::UtcNow();
}

TimeSpan VHTimeUtil::GetPastTime(int seconds) {
  return -GetRemainTime(seconds);
}

std::string VHTimeUtil::GetTimefromMinute(int minute) {
  return engine::Format(VHStringTable::Get(10913_str), minute / 60, minute % 60);
}

int VHTimeUtil::GetDateTo8Int(DateTime date) {
  return date.Year() * 10000 + date.Month() * 100 + date.Day();
}

DateTime VHTimeUtil::GetDateTimeForCSV(int date) {
  const int year = date / 10000, month = date / 100 % 100, day = date % 100;
  // Numbers that form no date, such as 0, give the present time instead.
  if (year < 1000 || !DateTime::IsValidDate(year, month, day)) return DateTime::Now();
  return DateTime(year, month, day);
}
