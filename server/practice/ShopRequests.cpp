// Shops, mail and rankings.
#include <algorithm>
#include <functional>
#include <memory>

#include "client/VHGlobalData/RankRecords.h"
#include "server/practice/Bag.h"
#include "server/practice/PracticeRequests.h"

static void TakeMail(Game& g, Message& m) {
  const auto [index, bag_slot] = m.Get<std::array<int, 2>>();
  const bool there = index >= 0 && index < 50 && !g.member.mMailboxInfo[index].mSender.empty();
  bool done = there;
  if (there) {
    auto& mail = g.member.mMailboxInfo[index];
    ITEM_FACTOR item{mail.mItemIndex,       mail.mItemDuplication, mail.mItemImprove,
                     mail.mItemMelt,        mail.mItemSocketCount, mail.mItemSocketInfo,
                     mail.mItemRandomCount, mail.mItemRandomInfo,  mail.mItemExperience,
                     mail.mItemUniqueNumber};
    if (item.mIndex) {
      done = g.AddItem(item);
    } else {
      g.AddSilver(item.mDuplication, 1);
    }
    if (done) mail = {};
  }
  g.Send(ID::R_MAILBOX_TO_INVENTORY_OK, done ? 0 : 1, index, bag_slot);
}

static void Sell(Game& g, Message& m) {
  const auto [bag_slot, count] = m.Get<std::array<int, 2>>();
  const ITEM_FACTOR sold = g.TakeFromBag(bag_slot, count);
  if (sold.mIndex) g.AddSilver(DataOf(sold.mIndex).mSellCost * std::max(1, sold.mDuplication));
  g.Send(ID::R_INVENTORY_TO_SHOP_OK, sold.mIndex ? 0 : 1, bag_slot, count);
}

static void Buy(Game& g, Message& m) {
  constexpr int kSilverShop = 1;
  const auto [shop, row, count, bag_slot] = m.Get<std::array<int, 4>>();
  const auto find = [row = row](const auto& list) {
    const auto found =
        std::find_if(list.begin(), list.end(), [&](const auto& r) { return r.sIndex == row; });
    return row && found != list.end() ? &*found : nullptr;
  };
  ITEM_FACTOR item;
  std::int64_t price = 0;
  if (shop == kSilverShop) {
    if (const auto* offer = find(g.realm.silver_shop.mSHOP_SILVER_FACTOR)) {
      item.mIndex = offer->sItemIndex;
      item.mDuplication = count;
      price = std::int64_t{DataOf(item.mIndex).mBuyCost} * count;
    }
  } else if (const auto* offer = find(g.realm.gold_shop.mSHOP_GOLD_FACTOR)) {
    item.mIndex = offer->sGetItem[0];
    item.mDuplication = offer->sGetItem[1] * count;
    price = std::int64_t{offer->sPrice} * count;
  }
  const int purse = shop == kSilverShop ? g.Avatar().mInventorySilverMoney : g.Avatar().mGoldMoney;
  const bool possible = item.mIndex && count > 0 && price <= purse && g.AddItem(item, 9);
  if (possible && shop == kSilverShop) g.AddSilver(-static_cast<int>(price));
  if (possible && shop != kSilverShop) g.AddGold(-static_cast<int>(price));
  g.Send(ID::R_SHOP_TO_INVENTORY_OK, possible ? 0 : 1, shop, item.mIndex, count, bag_slot);
}

static void Mailbox(Game& g, Message&) {
  g.Send(ID::R_GET_MAILBOX_INFO_OK, 0, g.member);
}

static void Safe(Game& g, Message&) {
  g.Send(ID::R_TRIBE_SAFE_INFO_OK, 0, G_TRIBE_SAFE_INFO{});
}

static void Shop(Game& g, Message& m) {
  switch (m.Get()) {
    case 1:
      g.Send(ID::R_SHOP_SILVER_INFO, g.realm.silver_shop);
      break;
    case 2:
      g.Send(ID::R_SHOP_GOLD_INFO, g.realm.gold_shop);
      break;
    case 3:
      g.Send(ID::R_SHOP_POINT_INFO, g.realm.point_shop);
      break;
    case 4:
      g.Send(ID::R_SHOP_EVENT_INFO, g.realm.event_shop);
      break;
  }
  g.Send(ID::R_SHOP_INFO_OK, 0);
}

// The strongest of those about.
static void Ranks(Game& g, Message&) {
  std::vector<const G_OBJECT_FOR_AVATAR*> players;
  if (g.zone)
    for (const ZonePlayer* player : g.zone->Players()) players.push_back(&player->me);
  std::ranges::stable_sort(players, std::greater(), &G_OBJECT_FOR_AVATAR::mLevel);
  const auto ranks = std::make_unique<G_RANK_INFO>();
  auto& best = ranks->mRANK_TRIBE_0_AVATAR_INFO;
  for (std::size_t i = 0; i < std::min(players.size(), best.size()); ++i) {
    best[i].mAvatarName = players[i]->mAvatarName;
    best[i].mLevel = players[i]->mLevel;
  }
  g.Send(ID::R_RANK_INFO_OK, 0, *ranks);
}

static constexpr PracticeRequest kRequests[] = {
    {T::T_INVENTORY_TO_SHOP, Sell},        {T::T_SHOP_TO_INVENTORY, Buy},
    {T::T_DEMAND_SHOP_INFO, Shop},         {T::T_DEMAND_TRIBE_SAFE_INFO, Safe},
    {T::T_DEMAND_RANK_INFO, Ranks},        {T::T_GET_MAILBOX_INFO, Mailbox},
    {T::T_MAILBOX_TO_INVENTORY, TakeMail},
};
const std::span<const PracticeRequest> ShopRequests = kRequests;
