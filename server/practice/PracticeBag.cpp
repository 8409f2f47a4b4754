// What the player of an account owns.
#include <algorithm>
#include <utility>

#include "client/VHGame/VHGameDef/VHGameDef.h"
#include "server/practice/Bag.h"
#include "server/practice/PracticeRequests.h"

using ID = VHPacketID;

// The client gets the whole new content of the slot and not a difference, so callers add up counts
// first. An empty item clears the slot.
void PracticeGame::SetBag(int bag_slot, const ITEM_FACTOR& item, int work) {
  Avatar().mInventoryInfo.at(bag_slot) = item;
  Send(ID::R_INVENTORY_INFO, work, bag_slot, item);
}

// Gear is held twice: in the avatar, which lasts, and in me, which EnterZone builds anew from it.
// FitVitals runs last, when both have the new item.
void PracticeGame::SetEquip(int equip_slot, const ITEM_FACTOR& item) {
  Avatar().mEquipInfo.at(equip_slot) = me.mEquipInfo.at(equip_slot) = item;
  Send(ID::R_EQUIP_INFO, 0, equip_slot, item);
  if (zone) zone->Tell(ID::R_OBJECT_EQUIP_INFO, name, equip_slot, item);
  FitVitals();
}

static constexpr std::int64_t kFullPurse = VHGameDef::MAX_SILVER_AMOUNT;

// Adds in 64 bits, so the sum can't overflow before it is cut to a full purse. Only the upper end
// is cut: whoever passes a negative amount must know that the purse holds it.
static int Sum(int owned, std::int64_t more) {
  return static_cast<int>(std::min(owned + more, kFullPurse));
}

void PracticeGame::AddSilver(std::int64_t amount, int work) {
  if (amount == 0) return;
  ITEM_FACTOR money;
  money.mDuplication = Avatar().mInventorySilverMoney = Sum(Avatar().mInventorySilverMoney, amount);
  Send(ID::R_INVENTORY_INFO, work, 0, money);
}

// Gold belongs to the account, so each avatar carries a copy of the member's sum. With 1000 owned,
// AddGold(-300) sends 700 and counts 300 as spent.
void PracticeGame::AddGold(int amount) {
  ITEM_FACTOR money;
  money.mDuplication = member.mGoldMoney = Sum(member.mGoldMoney, amount);
  for (G_AVATAR_INFO& avatar : avatars) avatar.mGoldMoney = member.mGoldMoney;
  Send(ID::R_INVENTORY_INFO, 3, 0, money);
  if (amount < 0) CountSpentGold(*this, -amount);
}

bool PracticeGame::AddItem(ITEM_FACTOR item, int work) {
  const auto& bag = Avatar().mInventoryInfo;
  const int place = PlaceFor(bag, item);
  if (place < 0) return false;
  // If 30 come to a slot that holds 70, SetBag gets 100.
  item.mDuplication += bag[place].mDuplication;
  SetBag(place, item, work);
  return true;
}

// An item that came to no slot: this is how the client hears that there was none.
void PracticeGame::TellBagFull() {
  constexpr int kItemCame = 5, kNoSlot = -1;
  Send(ID::R_INVENTORY_INFO, int{kItemCame}, int{kNoSlot}, ITEM_FACTOR{});
}

// Asked for 10 of a stack of 4, it empties the slot and returns 4, so the caller must look at the
// result for the true count. An empty slot or a negative count gives an empty item, and the client
// hears nothing.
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
  // The change is made to a copy, and storing that through SetEquip or SetBag is what tells the
  // client. If both slots hold an item, the worn one is taken.
  ITEM_FACTOR item = worn ? Avatar().mEquipInfo[equip_slot] : Avatar().mInventoryInfo[bag_slot];
  change(item);
  worn ? SetEquip(equip_slot, item) : SetBag(bag_slot, item);
  return true;
}

void PracticeGame::TryJackpot(int least, int most) {
  constexpr int kPrize = 138, kWon = 19;
  // Odds of 0 turn the jackpot off, and the check comes first so that no dice are rolled for it.
  if (!realm.jackpot_odds || realm.dice.Roll(1, realm.jackpot_odds) != 1) return;
  const ITEM_FACTOR prize = {.mIndex = kPrize, .mDuplication = realm.dice.Roll(least, most)};
  // A full mail box means no prize, and then no news of one either.
  if (!SendMail("JACKPOT_CHANCE_REWARD", prize)) return;
  const G_AVATAR_INFO& winner = Avatar();
  const std::string news =
      MakeMessage(ID::R_NEWS_INFO, int{kWon}, winner.mTribe, wire::Name<42>(winner.mGuildName),
                  wire::Name<42>(winner.mAvatarName), prize.mIndex, prize.mDuplication);
  realm.EachPlayer([&](ZonePlayer& player) { player.Hear(news); });
}

// ---- Trades

bool PracticeGame::HasRoomFor(const Offer& offer) const {
  // Each item needs an empty slot of its own here, even if it could join a stack in the bag.
  const auto items = std::ranges::count_if(offer.items, [](const auto& i) { return i.mIndex > 0; });
  return std::ranges::count(Avatar().mInventoryInfo, 0, &ITEM_FACTOR::mIndex) >= items &&
         Avatar().mInventorySilverMoney + std::int64_t{offer.silver} <= kFullPurse;
}

ZonePlayer::Offer PracticeGame::HandOver() {
  enum { kSilver = 1, kItem = 3 };
  auto& a = Avatar();
  // The trade is emptied as it is read, so a second call hands over nothing.
  const Offer offer{std::exchange(a.mTradeSilverMoney, 0), std::exchange(a.mTradeInfo, {})};
  for (int i = 0; i < static_cast<int>(offer.items.size()); ++i)
    if (offer.items[i].mIndex) Send(ID::R_TRADE_INFO, int{kItem}, i, ITEM_FACTOR{});
  if (offer.silver) Send(ID::R_TRADE_INFO, int{kSilver}, 0, ITEM_FACTOR{});
  return offer;
}

void PracticeGame::Receive(const Offer& offer) {
  for (const ITEM_FACTOR& item : offer.items) {
    if (!item.mIndex || AddItem(item, 9)) continue;
    // What came back finds the bag full. Without any place, it waits as a listing that has ended.
    if (const int free = FreeSlot(Avatar().mStoreInfo, -1); free >= 0)
      SetStore(free, item);
    else if (!SendMail("MARKET_CANCEL_ITEM", item))
      market.push_back({realm.next_listing++, Avatar().mAvatarName, item, 1, 0});
  }
  AddSilver(offer.silver);
}
