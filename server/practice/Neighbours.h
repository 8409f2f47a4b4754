#pragma once

#include <span>
#include <string>

// The people that the server makes up, so that a player alone finds a living world.
struct GuildNearby {
  const char* name;
  int mark, color, grade, members;
  int tribe = 0;  // 0: that of the player, 1 and 2: the others

  int TribeFor(int player_tribe) const { return (player_tribe % 3 + 2 + tribe) % 3 + 1; }
  int Score() const { return grade * 41'300 + members * 977; }
};
extern const std::span<const GuildNearby> kGuildsNearby;

constexpr int kNumNames = 300;
std::string NameOf(int neighbour);  // another one for each number below kNumNames
