#pragma once

#include "engine/base/Clock.h"

// Counts in unscaled time, so that slow motion doesn't lengthen a cool-down.
class VHItemCoolTimer {
 public:
  explicit VHItemCoolTimer(float coolTime = 0) : ItemCoolTime(coolTime) {}

  void Init(float coolTime) { ItemCoolTime = coolTime; }
  void Start() { StartTime = Now(); }
  void Stop() { StartTime = 0; }
  bool IsInCoolTime() const { return StartTime > 0 && Now() - StartTime < ItemCoolTime; }

  float ItemCoolTime;
  float StartTime = 0;  // 0: not running

 private:
  static float Now() { return static_cast<float>(engine::TheClock().UnscaledTime()); }
};
