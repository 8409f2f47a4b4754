#pragma once

#include <string>
#include <vector>

#include "client/VHGlobalData/RankRecords.h"

// The rankings of a server, and what their best get for it.
struct VHRanking {
  enum E_RANK_TYPE { PLAYER = 0, GUILD = 1, MOTO = 2, NONE = 3 };  // MOTO: of the arena

  // Those on a list, best first. Tribe 0: all together; the arena knows no tribes.
  static std::vector<RANK_AVATAR_INFO_FACTOR> PlayersOf(const G_RANK_INFO& ranks, E_RANK_TYPE type,
                                                        int tribe);
  static std::vector<RANK_GUILD_INFO_FACTOR> GuildsOf(const G_RANK_INFO& ranks, int tribe);
  static int MyPoints(E_RANK_TYPE type);

  struct Reward {
    int rank;
    std::string item;          // its name
    int silver = 0, gold = 0;  // for the guild
  };
  static std::vector<Reward> RewardsOf(E_RANK_TYPE type);
};
