// The rankings: neighbours of all tribes, and among them the players who are there.
#include <algorithm>
#include <functional>
#include <memory>

#include "client/VHGlobalData/RankRecords.h"
#include "server/practice/Neighbours.h"
#include "server/practice/PracticeRequests.h"

using Player = RANK_AVATAR_INFO_FACTOR;
using Guild = RANK_GUILD_INFO_FACTOR;

const GuildNearby kGuilds[] = {
    {"WhiteCranes", 5, 235235220, 3, 24},   {"IronLotus", 2, 240120150, 2, 13},
    {"MistyPeak", 4, 120190240, 1, 10},     {"NightTide", 17, 90210200, 5, 38},
    {"SaltWind", 9, 240200120, 4, 36, 1},   {"RedMaple", 11, 230110090, 2, 19, 1},
    {"StoneOxen", 14, 170180190, 5, 47, 2}, {"QuietRain", 20, 130160240, 3, 22, 2},
    {"FirstSnow", 7, 235240250, 1, 6, 2}};
const std::span<const GuildNearby> kGuildsNearby = kGuilds;

// The number is split into three choices of 10, 5 and 6, which gives 300 combinations before they
// repeat. For 77 these are 7, 2 and 1: "Taeminji". It must not be negative, as the remainders are
// used as indices.
std::string NameOf(int neighbour) {
  constexpr const char* kFirst[] = {"Do", "Ha", "Ji", "Mi", "Na", "Ro", "Sa", "Tae", "Yu", "Won"};
  constexpr const char* kMiddle[] = {"ran", "neul", "min", "seok", "hye"};
  constexpr const char* kLast[] = {"", "ji", "sun", "ho", "ra", "bi"};
  return std::string(kFirst[neighbour % 10]) + kMiddle[neighbour / 10 % 5] +
         kLast[neighbour / 50 % 6];
}

// Neighbours of one strength after the other, each in a tribe and some in a guild of it.
static std::vector<Player> Neighbours(const Game& g, int count, int lowest_level) {
  constexpr int kHighestLevel = 145;
  std::vector<Player> players(count);
  for (int i = 0; i < count; ++i) {
    Player& player = players[i];
    // Steps of 77 mix the names along the list. None repeats within kNumNames places as long as
    // kNumNames is divisible by neither 7 nor 11. Adding the count makes lists of different
    // lengths start at different names.
    player.mAvatarName = NameOf((i * 77 + count) % kNumNames);
    // Gives the tribes 1, 3, 1, 2, 1, 2, 3 and then the same again, so tribe 1 has three of every
    // seven neighbours and the others two each.
    player.mTribe_1 = player.mTribe_2 = i * 5 % 7 % 3 + 1;
    // Falls evenly from 145. With 250 neighbours and a lowest level of 10, the last one has 145 -
    // 249 * 135 / 250 = 11.
    player.mLevel = kHighestLevel - i * (kHighestLevel - lowest_level) / count;
    // The square sets the strong far apart from the weak: of 250, the first has 187500 points and
    // the last 7. The remainder is too small to upset the falling order.
    player.mKillPlayerPoint_3 = (count - i) * (count - i) * 3 + i % 7;
    player.mKillPlayerPoint_1 = player.mKillPlayerPoint_3 / 12;
    const GuildNearby& guild = kGuilds[i % std::size(kGuilds)];
    // Every fourth neighbour has no guild, and neither has one whose tribe differs from that of
    // the guild whose turn it is.
    if (i % 4 == 3 || guild.TribeFor(g.me.mTribe[0]) != player.mTribe_1) continue;
    player.mGuildName = guild.name;
    player.mMarkSort = guild.mark;
    player.mMarkColor = guild.color;
  }
  return players;
}

static Player Describe(const G_OBJECT_FOR_AVATAR& player) {
  return {.mTribe_1 = player.mTribe[0],
          .mTribe_2 = player.mTribe[1],
          .mGuildName = player.mGuildName,
          .mMarkSort = player.mGuildMarkSort,
          .mMarkColor = player.mGuildMarkColor,
          .mAvatarName = player.mAvatarName,
          .mLevel = player.mLevel,
          .mKillPlayerPoint_1 = player.mKillPlayerPoint[0],
          .mKillPlayerPoint_3 = player.mKillPlayerPoint[2]};
}

static std::vector<Guild> Guilds(const Game& g) {
  std::vector<Guild> guilds;
  for (const GuildNearby& about : kGuilds)
    guilds.push_back({about.name, about.mark, about.color, about.TribeFor(g.me.mTribe[0]),
                      NameOf(about.mark), about.grade, about.members, about.Score() / 9,
                      about.Score()});
  const G_GUILD_INFO& own = g.Guild();
  // An empty name means that the character has no guild. One that bears the name of a guild nearby
  // isn't listed a second time.
  if (!own.mGuildName.empty() && !std::ranges::count(guilds, own.mGuildName, &Guild::mGuildName))
    guilds.push_back({own.mGuildName, own.mMarkSort, own.mMarkColor, own.mTribe, own.mMaster,
                      own.mGrade, own.mPerson, own.mScore[0], own.mScore[2]});
  return guilds;
}

// One list of all, and one for each tribe.
template <typename Row, typename... Lists>
static void Rank(std::vector<Row> rows, int Row::*points, int Row::*tribe, Lists&... lists) {
  std::ranges::stable_sort(rows, std::greater(), points);
  // Goes up by one with each list filled, so the lists must be passed in the order all, tribe 1,
  // tribe 2, tribe 3. The fold runs them from left to right. Rows beyond the end of a list are
  // dropped.
  int of_tribe = 0;
  const auto fill = [&](auto& list) {
    std::size_t place = 0;
    for (const Row& row : rows)
      if ((of_tribe == 0 || row.*tribe == of_tribe) && place < list.size()) list[place++] = row;
    ++of_tribe;
  };
  (fill(lists), ...);
}

void SendRankings(Game& g) {
  constexpr int kPlayers = 250, kFighters = 120, kLevelOfArena = 140;
  std::vector<Player> players = Neighbours(g, kPlayers, 10);
  if (g.zone)
    for (const ZonePlayer* player : g.zone->Players()) players.push_back(Describe(player->me));
  // Starts out with blank values, so places for which there are too few rows stay blank.
  const auto ranks = std::make_unique<G_RANK_INFO>();
  Rank(players, &Player::mKillPlayerPoint_3, &Player::mTribe_1, ranks->mRANK_TRIBE_0_AVATAR_INFO,
       ranks->mRANK_TRIBE_1_AVATAR_INFO, ranks->mRANK_TRIBE_2_AVATAR_INFO,
       ranks->mRANK_TRIBE_3_AVATAR_INFO);
  // Only neighbours are ranked here, not the players of the zone, and with a single list there is
  // no division by tribe.
  Rank(Neighbours(g, kFighters, kLevelOfArena), &Player::mKillPlayerPoint_3, &Player::mTribe_1,
       ranks->mRANK_TRIBE_0_AVATAR_INFO_FOR_Z_451_TYPE);
  Rank(Guilds(g), &Guild::mScore_3, &Guild::mTribe, ranks->mRANK_TRIBE_0_GUILD_INFO,
       ranks->mRANK_TRIBE_1_GUILD_INFO, ranks->mRANK_TRIBE_2_GUILD_INFO,
       ranks->mRANK_TRIBE_3_GUILD_INFO);
  AddOffices(g.realm, *ranks);
  g.Send(ID::R_RANK_INFO_OK, 0, *ranks);
}
