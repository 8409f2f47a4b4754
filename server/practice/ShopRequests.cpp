// Shops, mail and rankings.
#include <algorithm>
#include <functional>
#include <memory>

#include "client/VHDataTable/VHEventDataTable.h"
#include "server/practice/Bag.h"
#include "server/practice/PracticeRequests.h"

enum Shops { kSilverShop = 1, kGoldShop, kPointShop, kEventShop };

static void TakeMail(Game& g, Message& m) {
  const auto [place, bag_slot] = m.Get<std::array<int, 2>>();
  MAILBOX_FACTOR* mail = g.MailAt(place);
  bool done = mail != nullptr;
  // A mail without an item carries gold, and its mItemDuplication is the amount. If the bag has no
  // room for an item, the mail stays as it was and can be taken later.
  if (mail) {
    const ITEM_FACTOR item{mail->mItemIndex,       mail->mItemDuplication, mail->mItemImprove,
                           mail->mItemMelt,        mail->mItemSocketCount, mail->mItemSocketInfo,
                           mail->mItemRandomCount, mail->mItemRandomInfo,  mail->mItemExperience,
                           mail->mItemUniqueNumber};
    if (item.mIndex)
      done = g.AddItem(item);
    else
      g.AddGold(item.mDuplication);
    if (done) *mail = {.mReceiver = mail->mReceiver};  // it keeps its place
  }
  g.Send(ID::R_MAILBOX_TO_INVENTORY_OK, done ? 0 : 1, place, bag_slot);
}

static void Sell(Game& g, Message& m) {
  const auto [bag_slot, count] = m.Get<std::array<int, 2>>();
  const ITEM_FACTOR sold = count > 0 ? g.TakeFromBag(bag_slot, count) : ITEM_FACTOR{};
  // Pays for what really left the bag, not for what was asked. A count of 0 in an item stands for
  // a single piece, hence at least 1.
  if (sold.mIndex) g.AddSilver(DataOf(sold.mIndex).mSellCost * std::max(1, sold.mDuplication));
  g.Send(ID::R_INVENTORY_TO_SHOP_OK, sold.mIndex ? 0 : 1, bag_slot, count);
}

// The category of an event shop's row is cast to this type, so the order must not change.
enum Money { kGold, kSilver, kKillPoints };  // as the event shop's tabs

struct Sale {
  ITEM_FACTOR item;
  // Wider than the purse, because a price times the count can exceed an int: 300000 * 10000 is
  // 3000000000.
  std::int64_t price = 0;
  Money money = kSilver;
  int* stock = nullptr;  // null: without end
};

// What a row of a shop gives for so many purchases; no item for one that isn't there.
static Sale SaleOf(PracticeRealm& realm, int shop, int row, int count) {
  // Gives a pointer into the realm's own list, or null. Row 0 is refused outright. The pointer
  // must lead to the original, as the stock of the event shop is lowered through it.
  const auto find = [row](auto& list) {
    const auto found = std::ranges::find_if(list, [row](auto& r) { return r.sIndex == row; });
    return row && found != list.end() ? &*found : nullptr;
  };
  const auto bundle = [count](const std::array<int, 2>& goods, int price, Money money) {
    return Sale{{goods[0], goods[1] * count}, std::int64_t{price} * count, money};
  };
  constexpr int kMost = 10'000;
  // The upper limit also keeps the products of the count within bounds.
  if (count <= 0 || count > kMost) return {};
  if (shop == kSilverShop) {
    // The silver shop sells single pieces, and their price comes from the item's own data instead
    // of the shop's row.
    if (const auto* offer = find(realm.silver_shop.mSHOP_SILVER_FACTOR))
      return bundle({offer->sItemIndex, 1}, DataOf(offer->sItemIndex).mBuyCost, kSilver);
  } else if (shop == kGoldShop) {
    if (const auto* offer = find(realm.gold_shop.mSHOP_GOLD_FACTOR))
      return bundle(offer->sGetItem, offer->sPrice, kGold);
  } else if (shop == kPointShop) {
    if (const auto* offer = find(realm.point_shop.mSHOP_POINT_FACTOR))
      return bundle(offer->sItemIndex, offer->sPrice, kKillPoints);
  } else if (shop == kEventShop) {
    if (auto* offer = find(realm.event_shop.mSHOP_EVENT_FACTOR)) {
      Sale sale = bundle(offer->sItemIndex, offer->sPrice, static_cast<Money>(offer->sCategory));
      sale.stock = &offer->mRemainNum;
      return sale;
    }
  }
  return {};
}

static void Pay(Game& g, Money money, int price) {
  if (money == kSilver) return g.AddSilver(-price);
  if (money == kGold) return g.AddGold(-price);
  // The points are kept twice, in the character and in what the zone shows of it. Both must change
  // together, and the zone then hears the new value.
  g.me.mKillPlayerPoint[1] = g.Avatar().mKillPlayerPoint[1] -= price;
  if (g.zone) g.zone->Tell(ID::R_OBJECT_KILL_PLAYER_POINT_INFO, g.name, g.me.mKillPlayerPoint);
}

static void Buy(Game& g, Message& m) {
  const auto [shop, row, count, bag_slot] = m.Get<std::array<int, 4>>();
  const Sale sale = SaleOf(g.realm, shop, row, count);
  const auto& me = g.Avatar();
  // A category that is neither gold nor silver is paid in kill points, here as in Pay.
  const int purse = sale.money == kSilver ? me.mInventorySilverMoney
                    : sale.money == kGold ? me.mGoldMoney
                                          : me.mKillPlayerPoint[1];
  // AddItem has to come last: it is the one condition that changes something, and it must run only
  // when price and stock are in order. If it fails, nothing is paid.
  const bool possible = sale.item.mIndex && sale.price <= purse &&
                        (!sale.stock || *sale.stock >= count) && g.AddItem(sale.item, 9);
  // The cast loses nothing, since the price was found to be no higher than the purse, which is an
  // int.
  if (possible) Pay(g, sale.money, static_cast<int>(sale.price));
  // The stock counts purchases, not pieces: buying 2 bundles of 10 lowers it by 2.
  if (possible && sale.stock) *sale.stock -= count;
  g.Send(ID::R_SHOP_TO_INVENTORY_OK, possible ? 0 : 1, shop, sale.item.mIndex, count, bag_slot);
}

// What was collected in an event for one of its rewards.
static void Exchange(Game& g, Message& m) {
  constexpr int kDone = 0, kFailed = 1, kBagFull = 2;
  const auto [event, order, count, bag_slot] = m.Get<std::array<int, 4>>();
  const VH_EVENT_DATA* row = nullptr;
  VHEventDataTable::TRY_GET_EVENT_DATA(event, row);
  // The order is tested before it is used as an index, and a reward of 0 means that the row has
  // none in that place.
  const bool known = row && order >= 0 && order < std::ssize(row->mEventRewardItemIndex) &&
                     row->mEventRewardItemIndex[order] && count > 0 && count <= 10'000;
  // A reference, so the loop below sees the bag as it is after each piece taken.
  const auto& bag = g.Avatar().mInventoryInfo;
  std::int64_t owned = 0,
               price = known ? std::int64_t{row->mEventRewardItemPrice[order]} * count : 0;
  for (const ITEM_FACTOR& item : bag)
    if (known && item.mIndex == row->mEventItemIndex) owned += item.mDuplication;
  if (!known || owned < price) return g.Send(ID::R_EVENT_REWARD_TO_INVENTORY_OK, kFailed);
  // The reward goes in before the price is taken, so a full bag costs the player nothing. The
  // price can't fail afterwards, as enough was counted above.
  if (!g.AddItem({row->mEventRewardItemIndex[order], row->mEventRewardItemCount[order] * count}, 9))
    return g.Send(ID::R_EVENT_REWARD_TO_INVENTORY_OK, kBagFull);
  // The price may lie in several stacks. For 30, with stacks of 20 and 15, the first round takes
  // 20 and the second the remaining 10.
  while (price > 0) {
    const int slot = SlotOf(bag, row->mEventItemIndex);
    price -= g.TakeFromBag(slot, static_cast<int>(price)).mDuplication;
  }
  g.Send(ID::R_EVENT_REWARD_TO_INVENTORY_OK, kDone);
}

static void Mailbox(Game& g, Message&) {
  g.Send(ID::R_GET_MAILBOX_INFO_OK, 0, g.MemberWithMail());
}

// The goods go out before the confirmation. A shop of unknown number gets the confirmation alone.
static void Shop(Game& g, Message& m) {
  switch (m.Get()) {
    case kSilverShop:
      g.Send(ID::R_SHOP_SILVER_INFO, g.realm.silver_shop);
      break;
    case kGoldShop:
      g.Send(ID::R_SHOP_GOLD_INFO, g.realm.gold_shop);
      break;
    case kPointShop:
      g.Send(ID::R_SHOP_POINT_INFO, g.realm.point_shop);
      break;
    case kEventShop:
      g.Send(ID::R_SHOP_EVENT_INFO, g.realm.event_shop);
      break;
  }
  g.Send(ID::R_SHOP_INFO_OK, 0);
}

static void Ranks(Game& g, Message&) {
  SendRankings(g);
}

static constexpr PracticeRequest kRequests[] = {
    {T::T_INVENTORY_TO_SHOP, Sell},
    {T::T_SHOP_TO_INVENTORY, Buy},
    {T::T_DEMAND_SHOP_INFO, Shop},
    {T::T_DEMAND_RANK_INFO, Ranks},
    {T::T_GET_MAILBOX_INFO, Mailbox},
    {T::T_MAILBOX_TO_INVENTORY, TakeMail},
    {T::T_EVENT_REWARD_TO_INVENTORY, Exchange},
};
const std::span<const PracticeRequest> ShopRequests = kRequests;
