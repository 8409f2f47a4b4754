// What the player of an account owns.
#include <algorithm>
#include <utility>

#include "server/practice/Bag.h"
#include "server/practice/PracticeGame.h"

using ID = VHPacketID;

void PracticeGame::SetBag(int bag_slot, const ITEM_FACTOR& item, int work) {
  Avatar().mInventoryInfo.at(bag_slot) = item;
  Send(ID::R_INVENTORY_INFO, work, bag_slot, item);
}

void PracticeGame::SetEquip(int equip_slot, const ITEM_FACTOR& item) {
  Avatar().mEquipInfo.at(equip_slot) = me.mEquipInfo.at(equip_slot) = item;
  Send(ID::R_EQUIP_INFO, 0, equip_slot, item);
  if (zone) zone->Tell(ID::R_OBJECT_EQUIP_INFO, name, equip_slot, item);
  FitVitals();
}

void PracticeGame::AddSilver(int amount, int work) {
  if (amount == 0) return;
  ITEM_FACTOR money;
  money.mDuplication = Avatar().mInventorySilverMoney += amount;
  Send(ID::R_INVENTORY_INFO, work, 0, money);
}

void PracticeGame::AddGold(int amount) {
  ITEM_FACTOR money;
  money.mDuplication = member.mGoldMoney += amount;
  for (G_AVATAR_INFO& avatar : avatars) avatar.mGoldMoney = member.mGoldMoney;
  Send(ID::R_INVENTORY_INFO, 3, 0, money);
}

bool PracticeGame::AddItem(ITEM_FACTOR item, int work) {
  auto& bag = Avatar().mInventoryInfo;
  if (DataOf(item.mIndex).mStacking == 1) {
    const auto stack = std::find_if(bag.begin(), bag.end(),
                                    [&](const auto& i) { return i.mIndex == item.mIndex; });
    if (stack != bag.end()) {
      item.mDuplication += stack->mDuplication;
      SetBag(static_cast<int>(stack - bag.begin()), item, work);
      return true;
    }
  }
  const int free = FreeSlot(bag, -1);
  if (free >= 0) SetBag(free, item, work);
  return free >= 0;
}

ITEM_FACTOR PracticeGame::TakeFromBag(int bag_slot, int count, int work) {
  auto& bag = Avatar().mInventoryInfo;
  if (!Has(bag, bag_slot) || count < 0) return {};
  ITEM_FACTOR taken = bag[bag_slot], left = taken;
  left.mDuplication -= count;
  SetBag(bag_slot, left.mDuplication > 0 ? left : ITEM_FACTOR{}, work);
  taken.mDuplication = std::min(taken.mDuplication, count);
  return taken;
}

bool PracticeGame::ChangeObject(int equip_slot, int bag_slot,
                                const std::function<void(ITEM_FACTOR&)>& change) {
  const bool worn = Has(Avatar().mEquipInfo, equip_slot);
  if (!worn && !Has(Avatar().mInventoryInfo, bag_slot)) return false;
  ITEM_FACTOR item = worn ? Avatar().mEquipInfo[equip_slot] : Avatar().mInventoryInfo[bag_slot];
  change(item);
  worn ? SetEquip(equip_slot, item) : SetBag(bag_slot, item);
  return true;
}

void PracticeGame::TryJackpot(int least, int most) {
  constexpr int kPrize = 138, kWon = 19;
  if (!realm.jackpot_odds || realm.dice.Roll(1, realm.jackpot_odds) != 1) return;
  const ITEM_FACTOR prize = {.mIndex = kPrize, .mDuplication = realm.dice.Roll(least, most)};
  if (!SendMail("JACKPOT_CHANCE_REWARD", prize)) return;
  const G_AVATAR_INFO& winner = Avatar();
  const std::string news =
      MakeMessage(ID::R_NEWS_INFO, int{kWon}, winner.mTribe, wire::Name<42>(winner.mGuildName),
                  wire::Name<42>(winner.mAvatarName), prize.mIndex, prize.mDuplication);
  realm.EachPlayer([&](ZonePlayer& player) { player.Hear(news); });
}

// ---- Trades

bool PracticeGame::HasRoomFor(const Offer& offer) const {
  const auto items = std::ranges::count_if(offer.items, [](const auto& i) { return i.mIndex > 0; });
  return std::ranges::count(Avatar().mInventoryInfo, 0, &ITEM_FACTOR::mIndex) >= items;
}

ZonePlayer::Offer PracticeGame::HandOver() {
  enum { kSilver = 1, kItem = 3 };
  auto& a = Avatar();
  const Offer offer{std::exchange(a.mTradeSilverMoney, 0), std::exchange(a.mTradeInfo, {})};
  for (int i = 0; i < static_cast<int>(offer.items.size()); ++i)
    if (offer.items[i].mIndex) Send(ID::R_TRADE_INFO, int{kItem}, i, ITEM_FACTOR{});
  if (offer.silver) Send(ID::R_TRADE_INFO, int{kSilver}, 0, ITEM_FACTOR{});
  return offer;
}

void PracticeGame::Receive(const Offer& offer) {
  for (const ITEM_FACTOR& item : offer.items) {
    if (!item.mIndex || AddItem(item, 9)) continue;
    // What came back finds the bag full.
    if (const int free = FreeSlot(Avatar().mStoreInfo, -1); free >= 0)
      SetStore(free, item);
    else
      SendMail("MARKET_CANCEL_ITEM", item);
  }
  AddSilver(offer.silver);
}
