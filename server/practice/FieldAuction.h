#pragma once

#include <string>
#include <vector>

#include "client/VHGlobalData/ItemRecords.h"

class PracticeGame;
class PracticeRealm;
class ZoneWorld;

// After a field boss has fallen, some items are sold one by one to the highest bidder in the zone.
// Somebody always bids against the first bid for an item, once. What is won comes by mail.
class FieldAuction {
 public:
  explicit FieldAuction(PracticeRealm& realm) : realm_(realm) {}

  void Open(const ZoneWorld& zone);  // not while another one runs
  void Step(double now);
  bool Bid(PracticeGame& by, int gold);

 private:
  enum News { kOpens = 25, kItem, kListed, kStarts, kBid = 30, kNext, kUnsold, kSold, kOver };
  static constexpr double kBegins = 5, kLasts = 20, kPause = 4, kRivalWaits = 3;

  void Tell(News news, int seconds = 0) const;
  void TakeBid(const std::string& bidder, int gold, double now);
  void Start(double now);
  void End(double now);

  PracticeRealm& realm_;
  int zone_ = 0;  // 0: no auction
  std::vector<ITEM_FACTOR> items_;
  std::size_t current_ = 0;
  bool is_under_hammer_ = false;
  int price_ = 0;
  std::string bidder_;
  double next_ = 0, rival_at_ = 0;  // 0: it has bid already, or has no reason yet
  bool has_rival_bid_ = false;
};
