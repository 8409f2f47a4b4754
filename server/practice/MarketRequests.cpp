// The market, and bids in a field auction.
#include <algorithm>
#include <map>

#include "client/VHUtils/VHContentUtils/VHItemUtil.h"
#include "client/VHUtils/VHContentUtils/VHRules.h"
#include "server/practice/Bag.h"
#include "server/practice/Market.h"
#include "server/practice/PracticeRequests.h"

using VHUIDT::AUCTION_INFO;

// In seconds. Listings by players run for 48 hours, and so do those that EndListings renews.
static constexpr int kHour = 3600, kLasts = 48 * kHour;
static constexpr const char* kSellers[] = {"Dalho", "Haneul", "Bina", "Taro", "Yuna"};

// Things that do nothing in this world aren't offered.
static bool IsOfUse(const VH_ITEM_DATA& item) {
  using enum VHEnum::E_ITEM_SORT;
  return !IsOneOf(item.mSort, DECORATION, TUSIN_TICKET, JACKPOT, YOUNG_GONG_DAN) &&
         !VHItemUtil::IsBalSukCar(item.mIndex);
}

// Goes through the item table and lists up to two of each pairing of sort and grade. Skill books
// aren't counted, so every one that may be sold is listed.
void StockMarket(PracticeRealm& realm) {
  using enum VHEnum::E_ITEM_SORT;
  constexpr int kItems = 100'000, kOfAKind = 2, kBound = 2;
  std::map<std::pair<VHEnum::E_ITEM_SORT, VHEnum::E_ITEM_GRADE>, int> stock;
  for (int index = 2; index < kItems; ++index) {
    const VH_ITEM_DATA& item = DataOf(index);
    int& of_its_kind = stock[{item.mSort, item.mType}];
    const bool is_unlike = item.mSort == SKILL_BOOK;  // each teaches something else
    // An index without an item has mIndex 0. Skipped items use up neither a listing number nor a
    // place in the count.
    if (!item.mIndex || item.mBoundItemState == kBound || item.mSort == QUEST || !IsOfUse(item) ||
        of_its_kind == kOfAKind)
      continue;
    const int number = realm.next_listing++, nth = is_unlike ? 1 : ++of_its_kind;
    // At level 30 and grade 2, the first costs 40 * 2 * 1 = 80 and the second 160. A grade of 0
    // would make it free, hence the minimum of 1 below.
    const int price = (10 + item.mLevel) * static_cast<int>(item.mType) * nth;
    // The listing number spreads sellers and end times: number 50 gets the first seller and 1 + 50
    // % 47 = 4 hours. The range is 1 to 47 hours.
    realm.market.push_back({number,
                            kSellers[number % std::size(kSellers)],
                            {index, item.mStacking == 1 ? 20 : 1},
                            std::max(price, 1),
                            Now() + kHour * (1 + number % 47)});
  }
}

// Listings whose seller has no account are left out. The records follow each other without a
// count, which works because they are all of one size.
std::string SaveMarket(const PracticeRealm& realm) {
  std::string saved;
  for (const AUCTION_INFO& listing : realm.market)
    if (realm.AccountOf(listing.tSeller)) wire::Append(saved, listing);
  return saved;
}

void RestoreMarket(PracticeRealm& realm, std::string_view saved) {
  // Stops when less than a whole record is left, so a cut-off end is ignored.
  for (wire::Reader m(saved); m.Left() >= wire::Size<AUCTION_INFO>;) {
    realm.market.push_back(m.Get<AUCTION_INFO>());
    // Saved numbers may be taken by now, and Cancel and Buy find a listing by its number alone.
    realm.market.back().tMarketInfoIndex = realm.next_listing++;
  }
}

// What nobody bought goes back by mail; who has no client offers it again.
static void EndListings(PracticeRealm& realm) {
  // Runs at each search and not by a timer, so an expired listing can stay a while; Buy checks the
  // time itself.
  std::erase_if(realm.market, [&](AUCTION_INFO& listing) {
    if (listing.tPeriod > Now()) return false;
    Game* seller = realm.AccountOf(listing.tSeller);
    if (!seller) listing.tPeriod = Now() + kLasts;
    // Removed only once the mail is accepted. Otherwise the item stays listed and the next search
    // tries again.
    return seller && seller->SendMail("MARKET_TIME_LIMIT", listing.tItemFactor, listing.tSeller);
  });
}

static void Register(Game& g, Message& m) {
  enum { kDone, kNotForSale, kTooMany };
  constexpr int kMost = 10, kBound = 2;
  const auto [bag_slot, count, price] = m.Get<std::array<int, 3>>();
  const auto& bag = g.Avatar().mInventoryInfo;
  int result = kDone;
  // Has comes first, as the other tests read the slot. The price is for one piece, since Buy
  // multiplies it by the count.
  if (!Has(bag, bag_slot) || !IsBetween(count, 1, bag[bag_slot].mDuplication) || price <= 0 ||
      DataOf(bag[bag_slot].mIndex).mBoundItemState == kBound)
    result = kNotForSale;
  else if (std::ranges::count(g.market, g.Avatar().mAvatarName, &AUCTION_INFO::tSeller) >= kMost)
    result = kTooMany;
  else
    g.market.push_back({g.realm.next_listing++, g.Avatar().mAvatarName,
                        g.TakeFromBag(bag_slot, count), price, Now() + kLasts});
  g.Send(ID::R_MARKET_REGISTER_OK, result);
}

static void Search(Game& g, Message& m) {
  const int sort = m.Get();
  EndListings(g.realm);
  g.Send(ID::R_MARKET_SEARCH_START);
  for (const AUCTION_INFO& listing : g.market) {
    const bool is_own = listing.tSeller == g.Avatar().mAvatarName;
    const int its_sort = static_cast<int>(DataOf(listing.tItemFactor.mIndex).mSort);
    // Sort 0 asks for the player's own listings, any other for those of others. If the realm isn't
    // fitted, the sort is ignored and all of theirs are shown.
    if (sort == 0 ? is_own : !is_own && (its_sort == sort || !g.realm.IsFitted()))
      g.Send(ID::R_MARKET_SEARCH_ITEM, listing);
  }
  g.Send(ID::R_MARKET_SEARCH_END);
}

static void Cancel(Game& g, Message& m) {
  const int number = m.Get();
  const auto found = std::ranges::find(g.market, number, &AUCTION_INFO::tMarketInfoIndex);
  // The item is added last, after the owner is checked, and the listing goes only if that worked.
  // With no room, it stays for sale.
  const bool done = found != g.market.end() && found->tSeller == g.Avatar().mAvatarName &&
                    g.AddItem(found->tItemFactor, 9);
  if (done) g.market.erase(found);
  g.Send(ID::R_MARKET_CANCEL_OK, done ? 0 : 1, number);
}

static void Buy(Game& g, Message& m) {
  const auto [number, period, count] = m.Get<std::array<int, 3>>();
  const auto found = std::ranges::find(g.market, number, &AUCTION_INFO::tMarketInfoIndex);
  bool done = false;
  // The end time has to be the one the buyer was shown, so a listing renewed since then is refused
  // until the next search.
  if (found != g.market.end() && found->tSeller != g.Avatar().mAvatarName &&
      found->tPeriod == period && period > Now() &&
      IsBetween(count, 1, found->tItemFactor.mDuplication)) {
    // In 64 bits, as 2,000,000 * 2,000 is already too much for an int.
    const std::int64_t price = std::int64_t{found->tGoldMoney} * count;
    ITEM_FACTOR bought = found->tItemFactor;
    bought.mDuplication = count;
    // Gold is checked before the item is added, and paid only afterwards, so a full bag costs
    // nothing.
    done = price <= g.Avatar().mGoldMoney && g.AddItem(bought, 9);
    if (done) {
      g.AddGold(-static_cast<int>(price));
      const ITEM_FACTOR gold{.mDuplication = static_cast<int>(price)};
      Game* seller = g.realm.AccountOf(found->tSeller);
      // If the mail isn't accepted, the gold goes straight to the seller. Sellers without an
      // account are paid nothing.
      if (seller && !seller->SendMail("MARKET_SELL_ITEM", gold, found->tSeller))
        seller->AddGold(gold.mDuplication);
      // Buying 5 of 20 leaves 15 for sale under the same number. After the erase, found is no
      // longer valid, so the answer uses number.
      found->tItemFactor.mDuplication -= count;
      if (found->tItemFactor.mDuplication <= 0) g.market.erase(found);
    }
  }
  g.Send(ID::R_MARKET_BUY_OK, done ? 0 : 1, number);
}

static void Bid(Game& g, Message& m) {
  g.Send(ID::R_AUCTION_OK, g.realm.auction.Bid(g, m.Get()) ? 0 : 1);
}

static constexpr PracticeRequest kRequests[] = {
    {T::T_MARKET_REGISTER, Register}, {T::T_MARKET_SEARCH, Search}, {T::T_MARKET_CANCEL, Cancel},
    {T::T_MARKET_BUY, Buy},           {T::T_AUCTION, Bid},
};
const std::span<const PracticeRequest> MarketRequests = kRequests;
