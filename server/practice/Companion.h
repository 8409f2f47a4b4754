#pragma once

#include "server/practice/Pursuit.h"
#include "server/practice/ZonePlan.h"
#include "server/practice/ZonePlayer.h"

// A player whom the server plays. The first of a zone waits for company at the entrance, the others
// hunt monsters or, in a war, the other tribes. All agree to everything.
class Companion : public ZonePlayer {
 public:
  // The company of the first player who comes.
  Companion(const ZonePlan& plan, int number, const ZonePlayer& first, const Place& entrance);
  static bool IsNamed(const std::string& name);  // one of them

  void Step(double now) override;
  Place PlaceAt(double now) const override { return pursuit_.way.At(now); }
  void Died(int monster) override;
  Strengths FightsWith() override { return strengths_; }

 private:
  void Rest(double now, double seconds);
  void RunTo(const Place& to, double now);
  void Fight(const ObjectName& foe, const Place& there, float radius, double now);
  void Talk();
  void Hunt(double now);
  const ZonePlayer* Caller(double now) const;  // begins an array near by; null: nobody does
  void JoinArray(const ZonePlayer& caller, double now);

  Strengths strengths_;
  const int number_;
  const bool hunts_;
  const Place home_;
  Pursuit pursuit_;
  ObjectName foe_;
  bool is_down_ = false, is_called_ = false;
};
