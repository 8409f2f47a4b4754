#pragma once

#include "server/practice/FightRules.h"
#include "server/practice/Pursuit.h"
#include "server/practice/ZonePlan.h"

class ZonePlayer;
class ZoneWorld;

// One monster: it wanders about its home, goes after whoever hurts it, gives up far from home, dies
// and comes back. Bosses attack on sight.
class Monster {
 public:
  Monster(int number, const ZonePlan::Thing& thing);

  void Appear(ZoneWorld& zone, double now);  // whole again, at home
  void Step(ZoneWorld& zone, double now);
  void Suffer(ZoneWorld& zone, const ObjectName& by, int damage, double now);
  void Stun(ZoneWorld& zone, double until);

  Place PlaceAt(double now) const { return pursuit_.way.At(now); }
  bool IsDead() const { return record.mLifeInfo[1] <= 0; }
  bool IsGone() const { return is_gone_; }  // until it comes back
  bool IsAfter(const ObjectName& player) const { return !IsDead() && foe_ == player; }
  bool IsFree() const { return !IsDead() && foe_.sort == ObjectName::kNobody; }

  ObjectName name;
  G_OBJECT_FOR_MONSTER record;
  const Prey prey;

 private:
  enum Action { kStand = 2, kWalk = 3, kRun = 4, kAttack = 5, kDie = 7 };
  void Do(ZoneWorld& zone, const G_ACTION_INFO& action);
  void Fight(ZoneWorld& zone, ZonePlayer& foe, double now);
  void WalkTo(ZoneWorld& zone, const Place& to, double now);

  const Place home_;
  Pursuit pursuit_;
  ObjectName foe_;
  bool is_gone_ = true;
};
