/*
 * Runs the tribe war in a circle of phases: closed, open for entry, fought, over, and closed
 * again. Step moves on when next_phase_ is reached, and during the fight it has GoOn update each
 * zone once a second. Points, states and winners lie in the realm's world record, while the
 * holders are kept here. The short wars open and close along with it.
 */
#include "server/practice/TribeWar.h"

#include "server/practice/PracticeRealm.h"
#include "server/practice/WarNews.h"

namespace {

enum Work {
  kOpens = 1,
  kStarts = 3,
  kTimeLeft = 5,
  kEnds = 7,
  kHeld = 9,
  kLost = 10,
};

}  // namespace

void TribeWar::Tell(int work, int war, int value, const ZoneWorld* in) const {
  TellOfWar(realm_, work, war, value, in);
}

void TribeWar::Open(double now) {
  constexpr int kEntryOpen = 5;
  phase_ = kOpen;
  next_phase_ = now + kWaits;
  // All wars are reset before the first is announced.
  for (int war = 0; war < kZones; ++war) {
    realm_.world.mZone049TypeState[war] = 2;
    realm_.world.mZone049TypePoint[war] = {};
    holders_[war] = 0;
  }
  for (int war = 0; war < kZones; ++war) Tell(kOpens, war, kEntryOpen);
  realm_.short_wars.Open();
}

void TribeWar::Start(double now) {
  phase_ = kFought;
  next_phase_ = now + kLasts;
  for (int war = 0; war < kZones; ++war) Tell(kStarts, war, 0);
}

void TribeWar::Step(double now) {
  if (now >= next_phase_) {
    if (phase_ == kClosed) return Open(now);
    if (phase_ == kOpen) return Start(now);
    if (phase_ == kFought) return End(now);
    return Close(now);
  }
  // Only the fight has work between phase changes, and next_second_ limits it to once a second
  // however often Step is called.
  if (phase_ != kFought || now < next_second_) return;
  next_second_ = now + 1;
  // Fractions are cut off, so 12.7 seconds are told as 12.
  const int left = static_cast<int>(next_phase_ - now);
  for (int war = 0; war < kZones; ++war)
    if (ZoneWorld* zone = realm_.FindZone(kFirstZone + war)) GoOn(war, *zone, left);
}

void TribeWar::GoOn(int war, ZoneWorld& zone, int seconds_left) {
  constexpr int kHolderNews = 9, kRankNews = 20, kBetweenRanks = 10;
  // The returned holder is kept, as the next call needs it to see a change.
  holders_[war] = HoldField(realm_, zone, {kHeld, kLost, kHolderNews}, war, holders_[war],
                            realm_.world.mZone049TypePoint[war]);
  Tell(kTimeLeft, war, seconds_left, &zone);
  // Ranks go out at 30, 20 and 10 seconds left, for example.
  if (seconds_left % kBetweenRanks == 0) TellRanks(zone, kRankNews);
}

void TribeWar::End(double now) {
  phase_ = kOver;
  next_phase_ = now + kLeaves;
  auto& world = realm_.world;
  for (int war = 0; war < kZones; ++war) {
    // Without a winner the result is 0, and the tribe that won before stays on record and is
    // announced below.
    if (const int winner = WinnerOf(world.mZone049TypePoint[war]))
      world.mZone049TypeWinTribe[war] = winner;
    world.mZone049TypeState[war] = 0;
  }
  for (int war = 0; war < kZones; ++war) Tell(kEnds, war, world.mZone049TypeWinTribe[war]);
}

void TribeWar::Close(double now) {
  phase_ = kClosed;
  next_phase_ = now + kPause;
  // The short wars get the length of the pause, after which Step opens both again.
  realm_.short_wars.Close(kPause);
  for (int war = 0; war < kZones; ++war)
    if (ZoneWorld* zone = realm_.FindZone(kFirstZone + war))
      for (ZonePlayer* player : zone->Players()) player->GoHome();
}
