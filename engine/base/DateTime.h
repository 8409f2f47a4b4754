/*
 * Keeps a moment as a single count of milliseconds since 1970 and works out the calendar from it
 * on each call. The date getters and the weekday go through Midnight(), which cuts off the time of
 * day, while comparison and arithmetic use the count alone.
 */
#pragma once

#include <chrono>
#include <compare>
#include <optional>

namespace engine {

// A length of time; parts of it read like this: span / 1h, span % 1h / 1min (std::chrono_literals).
using TimeSpan = std::chrono::milliseconds;

// A date and a time of day. It knows no zone: who makes it says whose time it is.
class DateTime {
 public:
  constexpr DateTime() = default;  // 1970-01-01 00:00
  // Nothing is checked here. The time parts are simply added, so hour 24 gives midnight of the
  // next day.
  constexpr DateTime(int year, int month, int day, int hour = 0, int minute = 0, int second = 0)
      : time_(std::chrono::sys_days(Date(year, month, day)) + std::chrono::hours(hour) +
              std::chrono::minutes(minute) + std::chrono::seconds(second)) {}
  static constexpr DateTime FromUnixSeconds(std::int64_t seconds) {
    return DateTime(Time(std::chrono::seconds(seconds)));
  }
  // The ranges come first because Date() casts to unsigned and chrono keeps months and days in a
  // byte. ok() then knows the length of the month: 2023-02-29 fails, 2024-02-29 passes.
  static constexpr bool IsValidDate(int year, int month, int day) {
    return year >= 1 && year <= 9999 && month >= 1 && month <= 12 && day >= 1 && day <= 31 &&
           Date(year, month, day).ok();
  }
  static DateTime UtcNow();
  static DateTime Now();  // the device's local time

  constexpr int Year() const { return static_cast<int>(Date().year()); }
  constexpr int Month() const { return static_cast<int>(static_cast<unsigned>(Date().month())); }
  constexpr int Day() const { return static_cast<int>(static_cast<unsigned>(Date().day())); }
  constexpr int DayOfWeek() const {  // 0: Sunday
    return static_cast<int>(std::chrono::weekday(Midnight()).c_encoding());
  }
  constexpr TimeSpan TimeOfDay() const { return time_ - Midnight(); }

  friend constexpr auto operator<=>(DateTime, DateTime) = default;
  friend constexpr TimeSpan operator-(DateTime a, DateTime b) { return a.time_ - b.time_; }
  friend constexpr DateTime operator+(DateTime a, TimeSpan b) { return DateTime(a.time_ + b); }
  friend constexpr DateTime operator-(DateTime a, TimeSpan b) { return DateTime(a.time_ - b); }

 private:
  using Time = std::chrono::sys_time<TimeSpan>;
  constexpr explicit DateTime(Time time) : time_(time) {}

  static constexpr std::chrono::year_month_day Date(int year, int month, int day) {
    return {std::chrono::year(year), std::chrono::month(static_cast<unsigned>(month)),
            std::chrono::day(static_cast<unsigned>(day))};
  }
  // Floor, since a cast would round towards zero before 1970: an hour before the epoch belongs to
  // day -1, and TimeOfDay() gives 23 h instead of -1 h.
  constexpr std::chrono::sys_days Midnight() const {
    return std::chrono::floor<std::chrono::days>(time_);
  }
  constexpr std::chrono::year_month_day Date() const { return Midnight(); }

  Time time_{};
};

}  // namespace engine
