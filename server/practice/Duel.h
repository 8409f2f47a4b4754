#pragma once

#include "server/practice/Message.h"

class ZonePlayer;
class ZoneWorld;

// Two players who agreed to fight: five seconds to get ready, then until one would fall, leaves or
// runs away.
class Duel {
 public:
  Duel(ZoneWorld& zone, ZonePlayer& a, ZonePlayer& b, double now);

  void Step(double now);
  void End(const ObjectName& winner);
  bool IsOver() const { return is_over_; }
  bool IsFought() const { return !is_over_ && step_ > kStart; }
  bool Has(const ObjectName& player) const { return player == a_ || player == b_; }
  const ObjectName& Other(const ObjectName& player) const { return player == a_ ? b_ : a_; }

 private:
  enum { kCountdown = 7, kStart = 12, kEnd = 13 };  // results of the answer to the question
  void TellBoth(int result, const ObjectName& about);
  void Engage(int state);

  ZoneWorld& zone_;
  const ObjectName a_, b_;
  int step_ = kCountdown;
  double next_;
  bool is_over_ = false;
};
