/*
 * Runs one monster by time. Step does nothing before pursuit_.next, then brings the monster back,
 * removes its body, lets it fight or lets it wander. Suffer and Stun come from outside and rewrite
 * pursuit_, and so decide when Step acts again. Each movement is a walk in pursuit_ from which
 * PlaceAt works out the place at a given time, while Do keeps the record equal to the action that
 * the zone was told.
 */
#include "server/practice/Monster.h"

#include <algorithm>

#include "server/practice/ZoneWorld.h"

using ID = VHPacketID;

Monster::Monster(int number, const ZonePlan::Thing& thing)
    : name{ObjectName::kMonster, number},
      prey(FightRules::PreyOf(thing.index)),
      home_(thing.place) {
  record.mIndex = thing.index;
}

void Monster::Appear(ZoneWorld& zone, double now) {
  // Each life gets its own unique number, so a name kept from an earlier life no longer equals
  // this one.
  name.unique = zone.NextUnique();
  record.mLifeInfo = {prey.life, prey.life};
  record.mG_ACTION_INFO = Standing(kStand, home_, zone.dice.Between(0, 359));
  pursuit_ = {.way = {home_}, .next = now + zone.dice.Between(1, 8)};
  foe_ = {};
  is_gone_ = false;
  zone.Tell(ID::R_INSERT_MONSTER_OBJECT, name.index, name.unique, record);
}

void Monster::Step(ZoneWorld& zone, double now) {
  constexpr float kSight = 12, kLeash = 35, kFar = 200;
  constexpr double kGone = 8;
  if (now < pursuit_.next) return;
  const bool attacks = zone.plan.has_waves;
  if (is_gone_) return attacks ? void() : Appear(zone, now);
  // Killed at 100, it is deleted at 104, because Suffer waits 4 seconds, and without waves it
  // appears again at 112.
  if (IsDead()) {
    is_gone_ = true;
    pursuit_.next = now + kGone;
    return zone.Tell(ID::R_DELETE_MONSTER_OBJECT, name.index, name.unique);
  }
  if (prey.is_stone) return;
  const Place here = PlaceAt(now);
  ZonePlayer* foe = zone.FindPlayer(foe_);
  if (!foe && (prey.is_boss || attacks)) foe = zone.NearestPlayer(here, attacks ? kFar : kSight);
  // Only the local pointer is cleared. foe_ still names the one it hunted, which is how the code
  // below knows to heal it and send it home.
  if (foe && (foe->IsDead() || Distance(here, home_) > (attacks ? kFar : kLeash))) foe = nullptr;
  if (foe) return Fight(zone, *foe, now);

  if (foe_.sort) {  // it goes home and gets well
    foe_ = {};
    record.mLifeInfo[1] = record.mLifeInfo[0];
    zone.Tell(ID::R_OBJECT_LIFE_INFO, name, record.mLifeInfo);
    return WalkTo(zone, home_, now);
  }
  WalkTo(zone, {home_[0] + zone.dice.Between(-5, 5), home_[1], home_[2] + zone.dice.Between(-5, 5)},
         now);
}

void Monster::Do(ZoneWorld& zone, const G_ACTION_INFO& action) {
  record.mG_ACTION_INFO = action;
  zone.Tell(ID::R_G_ACTION_INFO_OK, name, action);
}

void Monster::WalkTo(ZoneWorld& zone, const Place& to, double now) {
  constexpr float kSpeed = 2;
  // PlaceAt still reads the old way here, so a walk that is cut short goes on from where the
  // monster is.
  pursuit_.way = {PlaceAt(now), to, kSpeed, now};
  pursuit_.next = pursuit_.way.End() + zone.dice.Between(2, 7);
  Do(zone, Walking(kWalk, pursuit_.way.from, to, kSpeed));
}

void Monster::Fight(ZoneWorld& zone, ZonePlayer& foe, double now) {
  constexpr float kSpeed = 4;  // players run away from it
  foe_ = foe.name;
  const Place there = foe.PlaceAt(now);
  // With a radius of 1, one that shoots reaches 9 and one that doesn't reaches 2.5.
  const float reach = prey.radius + (prey.shoots ? 8 : 1.5f);
  switch (pursuit_.Decide(now, there, reach, kSpeed)) {
    case Pursuit::Move::Run:
      return Do(zone, Walking(kRun, pursuit_.way.from, pursuit_.way.to, kSpeed));
    case Pursuit::Move::Swing:
      return Do(zone, Attacking(kAttack, pursuit_.way.from, there, foe.name));
    case Pursuit::Move::Strike:
      // A client tells itself when a bullet reaches its player.
      if (!prey.shoots || !foe.IsClient()) zone.StrikePlayer(foe, *this);
  }
}

void Monster::Suffer(ZoneWorld& zone, const ObjectName& by, int damage, double now) {
  const Place here = PlaceAt(now);
  record.mLifeInfo[1] = std::max(0, record.mLifeInfo[1] - damage);
  zone.Tell(ID::R_OBJECT_LIFE_INFO, name, record.mLifeInfo);
  if (IsDead()) {
    constexpr double kLies = 4;
    pursuit_ = {.way = {here}, .next = now + kLies};
    Do(zone, Standing(kDie, here, record.mG_ACTION_INFO.mFront));
  } else if (!foe_.sort) {
    foe_ = by;
    // A monster at rest or on a long walk turns on its foe soon; min never puts off a step that is
    // due earlier.
    pursuit_.next = std::min(pursuit_.next, now + 0.3);
  }
}

void Monster::Stun(ZoneWorld& zone, double until) {
  const Place here = PlaceAt(engine::TheClock().RealTime());
  // foe_ is kept, so the hunt can go on when the time is up.
  pursuit_ = {.way = {here}, .next = until};
  Do(zone, Standing(kStand, here, record.mG_ACTION_INFO.mFront));
}
