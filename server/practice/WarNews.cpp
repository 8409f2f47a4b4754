/*
 * Turns what happens in a war zone into news for the clients and points for the tribes. Kills come
 * from the counter in each player's own record, and WinnerOf picks a tribe from whatever points it
 * is given. Nothing is kept here between calls: the caller of HoldField owns the points and must
 * pass the tribe it got back as the holder of the next call.
 */
#include "server/practice/WarNews.h"

#include <algorithm>
#include <functional>
#include <vector>

#include "server/practice/PracticeRealm.h"

using ID = VHPacketID;

namespace {

struct RankRow {
  int tribe = 0;
  std::string guild, name;
  int points = 0;
  static constexpr auto Wire(auto& r) {
    return wire::Fields(r.tribe, wire::Name<42>(r.guild), wire::Name<42>(r.name), r.points);
  }
};

}  // namespace

void TellOfWar(const PracticeRealm& realm, int work, int index, int value, const ZoneWorld* in) {
  if (in) return in->Tell(ID::R_WORLD_INFO, work, index, value, realm.world);
  const std::string message = MakeMessage(ID::R_WORLD_INFO, work, index, value, realm.world);
  realm.EachPlayer([&](ZonePlayer& player) { player.Hear(message); });
}

void TellRanks(const ZoneWorld& zone, int news) {
  std::vector<RankRow> rows;
  for (const ZonePlayer* player : zone.Players()) {
    const auto& me = player->me;
    rows.push_back({me.mTribe[0], me.mGuildName, me.mAvatarName, me.mKillPlayerPoint[0]});
  }
  std::ranges::stable_sort(rows, std::greater(), &RankRow::points);
  // With fewer than three players this adds blank rows, as the news has room for exactly three.
  rows.resize(3);
  zone.Tell(ID::R_NEWS_INFO, news, rows[0], rows[1], rows[2]);
}

std::array<int, 3> KillsOf(const ZoneWorld& zone) {
  std::array<int, 3> kills{};
  for (const ZonePlayer* player : zone.Players())
    if (const int tribe = player->me.mTribe[0]; tribe >= 1 && tribe <= 3)
      kills[tribe - 1] += player->me.mKillPlayerPoint[0];
  return kills;
}

int WinnerOf(const std::array<int, 3>& points) {
  const auto most = std::ranges::max_element(points);
  // Of equal tribes the lowest wins: {4, 4, 1} gives 1.
  return *most > 0 ? static_cast<int>(most - points.begin()) + 1 : 0;
}

int HoldField(const PracticeRealm& realm, const ZoneWorld& zone, const FieldNews& news, int index,
              int holder, std::array<int, 3>& points) {
  // A champion who has left isn't found, and the old holder goes on earning. If tribe 1 holds and
  // the champion is of tribe 2, the loss of 1 is told first, then 2 gets the point.
  const ZonePlayer* champion = zone.FindPlayer(zone.champion);
  const bool is_new = champion && champion->me.mTribe[0] != holder;
  if (is_new && holder) TellOfWar(realm, news.lost, index, holder, &zone);
  if (is_new) holder = champion->me.mTribe[0];
  if (!holder) return 0;
  ++points[holder - 1];
  TellOfWar(realm, news.held, index, holder, &zone);  // the gauge moves by it
  if (is_new)
    zone.Tell(ID::R_NEWS_INFO, news.who, champion->me.mTribe,
              wire::Name<42>(champion->me.mGuildName), wire::Name<42>(champion->me.mAvatarName), 1);
  return holder;
}
