#pragma once

#include <string>

#include "server/practice/Message.h"

class PracticeRealm;
class ZoneWorld;

// The regular war of the tribes, a short one, in all its zones at once. It opens every few minutes.
// The tribe of whoever brought down another player last holds the field, and wins by holding it
// longest.
class TribeWar {
 public:
  explicit TribeWar(PracticeRealm& realm) : realm_(realm) {}

  bool IsOpen() const { return phase_ == kOpen || phase_ == kFought; }
  void Open(double now);
  void Step(double now);

 private:
  enum Phase { kClosed, kOpen, kFought, kOver };
  static constexpr int kZones = 5, kFirstZone = 49;
  static constexpr double kPause = 300, kWaits = 60, kLasts = 240, kLeaves = 15;

  // Tells everybody, or those of one zone.
  void Tell(int work, int war, int value, const ZoneWorld* in = nullptr) const;
  void Start(double now);
  void GoOn(int war, ZoneWorld& zone, int seconds_left);
  void End(double now);
  void Close(double now);

  PracticeRealm& realm_;
  Phase phase_ = kClosed;
  double next_phase_ = kPause;
  double next_second_ = 0;
  int holders_[kZones] = {};  // tribes
};
