// The bonus for the gold that a character has spent so far.
#include <algorithm>
#include <limits>

#include "client/VHDataTable/VHAccumulatePayInfoDataTable.h"
#include "server/practice/PracticeRequests.h"

enum Counter { kRewardsPaid = 2, kSpent = 3 };  // of the four that each character has
constexpr int kForSpending = 2;                 // the table's other rows are for buying gold

void CountSpentGold(Game& g, int gold) {
  auto& counters = g.Avatar().mGoldEventInfo;
  counters[kSpent] += std::min(gold, std::numeric_limits<int>::max() - counters[kSpent]);
  PaySpentGold(g);
  g.Send(ID::R_GOLD_EVENT_INFO, counters);
}

void PaySpentGold(Game& g) {
  auto& counters = g.Avatar().mGoldEventInfo;
  int reward = 0;
  for (const VH_ACCUMULATE_PAY_INFO_DATA& tier :
       VHAccumulatePayInfoDataTable::AccumulatePayInfoDataDic) {
    if (tier.mCategory != kForSpending || tier.mAccumulate > counters[kSpent]) continue;
    for (const auto& [item, count] : tier.mReward) {
      if (count <= 0 || reward++ < counters[kRewardsPaid]) continue;
      if (!g.SendMail("GOLD_EVENT_2", {item, count})) return;
      ++counters[kRewardsPaid];
    }
  }
}
