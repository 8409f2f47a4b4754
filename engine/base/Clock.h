#pragma once

#include <cstdint>

namespace engine {

// Where real time comes from: the system in the window, a number in tests.
class TimeSource {
 public:
  virtual ~TimeSource() = default;
  virtual double RealSeconds() const = 0;       // since some fixed moment, never backwards
  virtual std::int64_t UtcMilliseconds() const = 0;  // since 1970-01-01
  virtual int LocalOffsetSeconds() const = 0;   // local time minus UTC
};

// The one clock of the process. Frame times stand still within a frame; real and wall time run on.
// Without a time source it is a test clock: real and wall time move with Advance alone.
class Clock {
 public:
  explicit Clock(const TimeSource* source = nullptr) : source_(source) {}

  double Time() const { return time_; }                    // scaled game time
  double UnscaledTime() const { return unscaled_time_; }
  float DeltaTime() const { return delta_; }
  float UnscaledDeltaTime() const { return unscaled_delta_; }
  std::int64_t FrameCount() const { return frame_; }
  double RealTime() const { return source_ ? source_->RealSeconds() : test_real_; }
  std::int64_t UtcMilliseconds() const { return source_ ? source_->UtcMilliseconds() : test_utc_; }
  int LocalOffsetSeconds() const { return source_ ? source_->LocalOffsetSeconds() : test_offset_; }

  void SetTimeScale(float scale) { scale_ = scale; }
  // Starts the next frame, `seconds` after the last one.
  void Advance(double seconds);

  void UseSource(const TimeSource* source) { source_ = source; }
  // For tests, without a time source.
  void SetUtc(std::int64_t milliseconds) { test_utc_ = milliseconds; }
  void SetLocalOffset(int seconds) { test_offset_ = seconds; }
  void AdvanceReal(double seconds);  // real and wall time only, within a frame
  // Starts anew; a time source stays.
  void Reset() { *this = Clock(source_); }

 private:
  const TimeSource* source_;
  double time_ = 0, unscaled_time_ = 0, test_real_ = 0;
  float delta_ = 0, unscaled_delta_ = 0, scale_ = 1;
  std::int64_t frame_ = 0;
  std::int64_t test_utc_ = 1'767'225'600'000;  // 2026-01-01 00:00
  int test_offset_ = 0;
};

Clock& TheClock();

}  // namespace engine
