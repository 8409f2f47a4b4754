/*
 * Runs a duel second by second: Step counts down, switches both players to fighting, and ends the
 * duel when one is gone or too far away. Players are kept by name and looked up anew each time, so
 * one who has left is simply skipped.
 */
#include "server/practice/Duel.h"

#include "server/practice/ZoneWorld.h"

static constexpr int kArranged = 1, kFighting = 3;

Duel::Duel(ZoneWorld& zone, ZonePlayer& a, ZonePlayer& b, double now)
    : zone_(zone), a_(a.name), b_(b.name), next_(now + 1) {
  Engage(kArranged);
}

void Duel::Engage(int state) {
  for (const auto& [name, other] : {std::pair{a_, b_}, {b_, a_}})
    if (ZonePlayer* player = zone_.FindPlayer(name))
      zone_.Engage(*player, state, zone_.FindPlayer(other));
}

void Duel::TellBoth(int result, const ObjectName& about) {
  constexpr int kAnswerDuel = 3;
  for (const ObjectName& name : {a_, b_}) {
    if (ZonePlayer* player = zone_.FindPlayer(name))
      player->Send(VHPacketID::R_COMMUNITY_OK, result, kAnswerDuel, about.index, about.unique);
  }
}

void Duel::Step(double now) {
  constexpr float kArena = 40;
  if (is_over_) return;
  const ZonePlayer *a = zone_.FindPlayer(a_), *b = zone_.FindPlayer(b_);
  if (!a || !b) return End(a ? a_ : b_);
  if (Distance(a->PlaceAt(now), b->PlaceAt(now)) > kArena) return End(b_);
  if (now < next_ || step_ > kStart) return;
  next_ += 1;
  // step_ goes from 7 to 12, one a second: 12 opens the fight, five seconds after the first count.
  if (step_ == kStart) Engage(kFighting);
  TellBoth(step_++, b_);
}

void Duel::End(const ObjectName& winner) {
  if (is_over_) return;
  is_over_ = true;
  Engage(0);
  TellBoth(kEnd, winner);
}
