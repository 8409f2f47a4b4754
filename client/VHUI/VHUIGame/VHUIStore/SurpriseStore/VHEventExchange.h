#pragma once

#include <vector>

#include "client/VHDataTable/VHEventDataTable.h"

namespace VHUIDT {

// A reward of an event, and what it costs of the event's currency, which is an item.
struct EVENT_INFO {
  int EventIndex = -100;  // below zero: no reward
  int CurrecnyIndex = 0;
  int RewardItemOrder = 0;  // among the event's rewards
  int RewardItemIndex = 0;
  int RewarditemCount = 0;  // of one exchange
  int RewarditemPrice = 0;  // of one exchange

  bool IsVaild() const { return EventIndex >= 0; }
};

}  // namespace VHUIDT

// Events in which players exchange what they collected for rewards.
struct VHEventExchange {
  static std::vector<int> Running();  // events, in the order of their table
  static bool IsRunning(int event);
  // Those that the client knows; none without a known currency.
  static std::vector<VHUIDT::EVENT_INFO> RewardsOf(int event);

  enum E_RESULT {
    SENT,
    REFUSED,  // the player was told, or must only try again
    OVER,     // the event has ended
    LOST,     // the currency isn't where it was
  };
  static E_RESULT Exchange(const VHUIDT::EVENT_INFO& reward, int count);
};
