#pragma once

#include <functional>
#include <set>

#include "client/VHCommon/VHMessenger/VHMessenger.h"

// A character with goods on the market can't change its name, so the market is asked for them
// first. Hears only the search that it began itself.
class VHNamePreCheck : public VHListener {
 public:
  std::function<void()> OnFree;  // nothing lies there: the name can be changed

  void Begin();
  void Cancel();
  void Finish() { _IsPending = false; }  // the character leaves for its new name
  void RegisterMsgListeners(VHMsnLRT val);

 private:
  void R_MARKET_SEARCH_START();
  void R_MARKET_SEARCH_ITEM(VHUIDT::AUCTION_INFO& entry);
  void R_MARKET_SEARCH_END();

  bool _IsPending = false;
  std::set<int> _AuctionItems;
};
