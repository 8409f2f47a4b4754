/*
 * Sells a fixed list of items one after another in the zone given to Open. Open only announces
 * them and sets the first time; Step then starts each item, lets a rival bid and closes the sale,
 * while Bid takes players' offers in between. next_ serves in turn as the start, the end and the
 * pause, and a zone_ of 0 means that no auction runs.
 */
#include "server/practice/FieldAuction.h"

#include "engine/base/Clock.h"
#include "server/practice/PracticeGame.h"

using ID = VHPacketID;

static constexpr int kStep = 100;
static constexpr const char* kRival = "Sora";

void FieldAuction::Open(const ZoneWorld& zone) {
  if (zone_) return;
  zone_ = zone.plan.number;
  items_ = {{90185, 1}, {99251, 10}, {23, 50}};
  current_ = 0;
  is_under_hammer_ = false;
  next_ = engine::TheClock().RealTime() + kBegins;
  zone.Tell(ID::R_NEWS_INFO, int{kOpens});
  for (int i = 0; i < static_cast<int>(items_.size()); ++i)
    zone.Tell(ID::R_NEWS_INFO, int{kItem}, i, items_[i]);
  zone.Tell(ID::R_NEWS_INFO, int{kListed});
}

void FieldAuction::Tell(News news, int seconds) const {
  if (const ZoneWorld* zone = realm_.FindZone(zone_))
    zone->Tell(ID::R_NEWS_INFO, int{news}, items_[current_], wire::Name<42>(bidder_), price_,
               seconds);
}

void FieldAuction::Step(double now) {
  if (!zone_) return;
  const ZoneWorld* zone = realm_.FindZone(zone_);
  if (!zone) {
    zone_ = 0;  // everybody has left
  } else if (is_under_hammer_ && rival_at_ && now >= rival_at_) {
    rival_at_ = 0;
    has_rival_bid_ = true;
    TakeBid(kRival, price_ + kStep, now);
  } else if (now >= next_) {
    if (is_under_hammer_) return End(now);
    if (current_ < items_.size()) return Start(now);
    zone->Tell(ID::R_NEWS_INFO, int{kOver});
    zone_ = 0;
  }
}

void FieldAuction::Start(double now) {
  price_ = 0;
  bidder_.clear();
  rival_at_ = 0;
  has_rival_bid_ = false;
  is_under_hammer_ = true;
  next_ = now + kLasts;
  Tell(kStarts, static_cast<int>(kLasts));
}

void FieldAuction::End(double now) {
  auto* buyer = dynamic_cast<PracticeGame*>(realm_.FindPlayer(bidder_));
  // Gold is checked again, as it may have been spent since the bid, and is taken only once the
  // mail has gone out.
  const bool buys = buyer && buyer->Avatar().mGoldMoney >= price_ &&
                    buyer->SendMail("FIELD_BOSS_AUCTION_ITEM", items_[current_]);
  if (buys) buyer->AddGold(-price_);
  // The rival keeps the item without paying; a player who can't pay or get the mail leaves it
  // unsold.
  if (!buys && bidder_ != kRival) bidder_.clear();
  if (bidder_.empty()) Tell(kUnsold);
  Tell(bidder_.empty() ? kNext : kSold);
  is_under_hammer_ = false;
  ++current_;
  next_ = now + kPause;
}

bool FieldAuction::Bid(PracticeGame& by, int gold) {
  const double now = engine::TheClock().RealTime();
  // At a price of 300 the next bid must be at least 400.
  if (!is_under_hammer_ || !by.zone || by.zone->plan.number != zone_ || gold < price_ + kStep ||
      gold > by.Avatar().mGoldMoney || !by.CheckRoomForMail(1))
    return false;
  TakeBid(by.me.mAvatarName, gold, now);
  // Each bid puts the rival's answer off again, until it has bid once for this item.
  if (!has_rival_bid_) rival_at_ = now + kRivalWaits;
  return true;
}

void FieldAuction::TakeBid(const std::string& bidder, int gold, double now) {
  constexpr double kMore = 10;
  bidder_ = bidder;
  price_ = gold;
  // The end moves to ten seconds after this bid, however much time was left.
  next_ = now + kMore;
  Tell(kBid, static_cast<int>(kMore));
}
