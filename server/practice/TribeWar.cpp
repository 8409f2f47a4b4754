#include "server/practice/TribeWar.h"

#include <algorithm>
#include <functional>
#include <vector>

#include "server/practice/PracticeRealm.h"

using ID = VHPacketID;

namespace {

enum Work {
  kOpens = 1,
  kStarts = 3,
  kTimeLeft = 5,
  kEnds = 7,
  kHeld = 9,
  kLost = 10,
};

struct RankRow {
  int tribe = 0;
  std::string guild, name;
  int points = 0;
  static constexpr auto Wire(auto& r) {
    return wire::Fields(r.tribe, wire::Utf16<42>(r.guild), wire::Utf16<42>(r.name), r.points);
  }
};

}  // namespace

void TribeWar::Tell(int work, int war, int value, const ZoneWorld* in) const {
  if (in) return in->Tell(ID::R_WORLD_INFO, work, war, value, realm_.world);
  const std::string message = MakeMessage(ID::R_WORLD_INFO, work, war, value, realm_.world);
  realm_.EachPlayer([&](ZonePlayer& player) { player.Hear(message); });
}

void TribeWar::Open(double now) {
  constexpr int kEntryOpen = 5;
  phase_ = kOpen;
  next_phase_ = now + kWaits;
  for (int war = 0; war < kZones; ++war) {
    realm_.world.mZone049TypeState[war] = 2;
    realm_.world.mZone049TypePoint[war] = {};
    holders_[war] = 0;
  }
  Tell(kOpens, 0, kEntryOpen);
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
  if (phase_ != kFought || now < next_second_) return;
  next_second_ = now + 1;
  const int left = static_cast<int>(next_phase_ - now);
  for (int war = 0; war < kZones; ++war)
    if (ZoneWorld* zone = realm_.FindZone(kFirstZone + war)) GoOn(war, *zone, left);
}

void TribeWar::GoOn(int war, ZoneWorld& zone, int seconds_left) {
  constexpr int kHolderNews = 9, kBetweenRanks = 10;
  int& holder = holders_[war];
  auto& points = realm_.world.mZone049TypePoint[war];
  const ZonePlayer* champion = zone.FindPlayer(zone.champion);
  if (champion && champion->me.mTribe[0] != holder) {
    if (holder) Tell(kLost, war, holder, &zone);
    holder = champion->me.mTribe[0];
    Tell(kHeld, war, holder, &zone);
    zone.Tell(ID::R_NEWS_INFO, int{kHolderNews}, champion->me.mTribe,
              wire::Utf16<42>(champion->me.mGuildName), wire::Utf16<42>(champion->me.mAvatarName),
              1);
  } else if (holder) {
    Tell(kHeld, war, holder, &zone);  // the gauge moves by it
  }
  if (holder) ++points[holder - 1];
  Tell(kTimeLeft, war, seconds_left, &zone);
  if (seconds_left % kBetweenRanks == 0) TellRanks(zone);
}

void TribeWar::TellRanks(const ZoneWorld& zone) const {
  constexpr int kRankNews = 20;
  std::vector<RankRow> rows;
  for (const ZonePlayer* player : zone.Players()) {
    const auto& me = player->me;
    rows.push_back({me.mTribe[0], me.mGuildName, me.mAvatarName, me.mKillPlayerPoint[0]});
  }
  std::ranges::stable_sort(rows, std::greater(), &RankRow::points);
  rows.resize(3);
  zone.Tell(ID::R_NEWS_INFO, int{kRankNews}, rows[0], rows[1], rows[2]);
}

void TribeWar::End(double now) {
  phase_ = kOver;
  next_phase_ = now + kLeaves;
  auto& world = realm_.world;
  for (int war = 0; war < kZones; ++war) {
    const auto& points = world.mZone049TypePoint[war];
    const auto most = std::ranges::max_element(points);
    if (*most > 0) world.mZone049TypeWinTribe[war] = static_cast<int>(most - points.begin()) + 1;
    world.mZone049TypeState[war] = 0;
  }
  for (int war = 0; war < kZones; ++war) Tell(kEnds, war, world.mZone049TypeWinTribe[war]);
}

void TribeWar::Close(double now) {
  phase_ = kClosed;
  next_phase_ = now + kPause;
  for (int war = 0; war < kZones; ++war)
    if (ZoneWorld* zone = realm_.FindZone(kFirstZone + war))
      for (ZonePlayer* player : zone->Players()) player->GoHome();
}
