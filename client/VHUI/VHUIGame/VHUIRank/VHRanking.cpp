/*
 * Picks the lists of a ranking out of the server's record and works out the rewards for each
 * place. PlayersOf and GuildsOf copy the entries in use and keep their order, so that an entry's
 * index gives its place. RewardsOf takes guild rewards from the content table, but those of
 * players and the arena from fixed item lists.
 */
#include "client/VHUI/VHUIGame/VHUIRank/VHRanking.h"

#include <algorithm>
#include <array>
#include <iterator>
#include <span>

#include "client/VHDataTable/VHContentDataTable.h"
#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHUtils/VHContentUtils/VHBattleUtil.h"
#include "client/VHUtils/VHContentUtils/VHItemUtil.h"

using Reward = VHRanking::Reward;

// ---- Lists

std::vector<RANK_AVATAR_INFO_FACTOR> VHRanking::PlayersOf(const G_RANK_INFO& ranks,
                                                          E_RANK_TYPE type, int tribe) {
  // Pointers, so that choosing a tribe copies none of the lists.
  const std::array byTribe = {&ranks.mRANK_TRIBE_0_AVATAR_INFO, &ranks.mRANK_TRIBE_1_AVATAR_INFO,
                              &ranks.mRANK_TRIBE_2_AVATAR_INFO, &ranks.mRANK_TRIBE_3_AVATAR_INFO};
  const bool isArena = type == MOTO;
  // The arena passes with any tribe; a guild ranking, or a tribe outside 0 to 3, gives an empty
  // list.
  if (!isArena && (type != PLAYER || tribe < 0 || tribe >= std::ssize(byTribe))) return {};
  const auto& all = isArena ? ranks.mRANK_TRIBE_0_AVATAR_INFO_FOR_Z_451_TYPE : *byTribe[tribe];
  const int lowest = isArena ? VHBattleUtil::GET_SERVER_MOTOO_LV() : 0;
  std::vector<RANK_AVATAR_INFO_FACTOR> list;
  // Entries without a name are left out, and for the arena also players below the server's level
  // for it.
  std::ranges::copy_if(all, std::back_inserter(list), [lowest](const auto& player) {
    return !player.mAvatarName.empty() && player.mLevel >= lowest;
  });
  return list;
}

std::vector<RANK_GUILD_INFO_FACTOR> VHRanking::GuildsOf(const G_RANK_INFO& ranks, int tribe) {
  const std::array byTribe = {&ranks.mRANK_TRIBE_0_GUILD_INFO, &ranks.mRANK_TRIBE_1_GUILD_INFO,
                              &ranks.mRANK_TRIBE_2_GUILD_INFO, &ranks.mRANK_TRIBE_3_GUILD_INFO};
  std::vector<RANK_GUILD_INFO_FACTOR> list;
  if (tribe < 0 || tribe >= std::ssize(byTribe)) return list;
  std::ranges::copy_if(*byTribe[tribe], std::back_inserter(list),
                       [](const auto& guild) { return !guild.mGuildName.empty(); });
  return list;
}

int VHRanking::MyPoints(E_RANK_TYPE type) {
  const G_AVATAR_INFO& me = VH_GLOBAL_DATA::CUR_AVATAR();
  return type == MOTO ? me.mZ451_KillPlayerPoint[2] : me.mKillPlayerPoint[2];
}

// ---- Rewards

static std::vector<Reward> GuildRewards() {
  std::vector<Reward> rewards;
  const VH_CONTENT_DATA* content = nullptr;
  // Without an active content row guilds get nothing, and the list stays empty.
  if (!VHContentDataTable::TRY_GET_CONTENT_DATA(VH_CONTENT_KEY::USE_GUILD_REWARD, content) ||
      !content->mActive)
    return rewards;
  // A missing or negative entry counts as 0, so the two lists may differ in length.
  const auto amount = [](const std::vector<int>& list, int i) {
    return i < std::ssize(list) ? std::max(list[i], 0) : 0;
  };
  // The longer list sets the number of ranks. With silver {100, 0, 50} and gold {5}, rank 1 gets
  // 100 and 5, rank 2 is left out and rank 3 gets 50 silver.
  const auto ranks = std::max(content->mIParams1.size(), content->mIParams2.size());
  for (int i = 0; i < static_cast<int>(ranks); ++i) {
    const Reward reward{i + 1, "", amount(content->mIParams1, i), amount(content->mIParams2, i)};
    if (reward.silver || reward.gold) rewards.push_back(reward);
  }
  return rewards;
}

std::vector<Reward> VHRanking::RewardsOf(E_RANK_TYPE type) {
  if (type == GUILD) return GuildRewards();
  constexpr int kRanks = 30;
  // Each entry is the last rank of a group. The item lists below need one entry for each group,
  // and the last group must end at kRanks, or the search would run past them.
  constexpr int kLastRanks[] = {1, 2, 3, 5, 10, 15, 20, 25, kRanks};  // that share an item
  constexpr int kForPlayers[] = {90265, 90266, 90267, 90268, 90269, 90270, 90271, 90272, 90272};
  constexpr int kForArena[] = {90310, 90311, 90312, 90313, 90314, 90315, 90316, 90317, 90318};
  std::vector<Reward> rewards;
  if (type != PLAYER && type != MOTO) return rewards;
  const std::span<const int> items = type == PLAYER ? kForPlayers : kForArena;
  for (int rank = 1; rank <= kRanks; ++rank) {
    // Finds the first group that ends at or after the rank: rank 4 falls to the group ending at 5,
    // position 3, which is item 90268 for players and 90313 for the arena.
    const VHItemRow item = items[std::ranges::lower_bound(kLastRanks, rank) - kLastRanks];
    // A rank whose item is not found stays in the list, with an empty name.
    rewards.push_back({rank, item ? VHItemUtil::GetItemName(item) : ""});
  }
  return rewards;
}
