// What the player of an account owns.
#include <algorithm>
#include <utility>

#include "client/VHDataTable/VHGachaDataTable.h"
#include "client/VHUtils/VHContentUtils/VHItemUtil.h"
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
  money.mDuplication = member.mGoldMoney = Avatar().mGoldMoney += amount;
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

bool PracticeGame::SendMail(const std::string& title, const ITEM_FACTOR& item) {
  constexpr int kMonth = 30 * 86'400;
  auto& box = member.mMailboxInfo;
  const auto free = std::ranges::find(box, "", &MAILBOX_FACTOR::mSender);
  if (free == box.end()) return false;
  *free = {"Orvanel",
           title,
           static_cast<int>(engine::TheClock().UtcMilliseconds() / 1000),
           kMonth,
           Avatar().mAvatarName,
           item.mIndex,
           item.mDuplication,
           item.mImprove,
           item.mMelt,
           item.mSocketCount,
           item.mSocketInfo,
           item.mRandomCount,
           item.mRandomInfo,
           item.mExperience,
           item.mUniqueNumber};
  Send(ID::R_NEW_MAIL_SIGNAL);
  return true;
}

void PracticeGame::TryJackpot(int least, int most) {
  constexpr int kPrize = 138, kWon = 19;
  if (!realm.jackpot_odds || realm.dice.Roll(1, realm.jackpot_odds) != 1) return;
  const ITEM_FACTOR prize = {.mIndex = kPrize, .mDuplication = realm.dice.Roll(least, most)};
  if (!SendMail("JACKPOT_CHANCE_REWARD", prize)) return;
  const G_AVATAR_INFO& winner = Avatar();
  const std::string news =
      MakeMessage(ID::R_NEWS_INFO, int{kWon}, winner.mTribe, wire::Utf16<42>(winner.mGuildName),
                  wire::Utf16<42>(winner.mAvatarName), prize.mIndex, prize.mDuplication);
  realm.EachPlayer([&](ZonePlayer& player) { player.Hear(news); });
}

static constexpr int kSilver = 1;

static const VH_GACHA_DATA* DrawOf(int box) {
  const auto& draws = VHGachaDataTable::GachaDataTable;
  const auto draw = std::ranges::find(draws, box, &VH_GACHA_DATA::mUseItemIndex);
  return draw == draws.end() ? nullptr : &*draw;
}

bool PracticeGame::HasRoomForBox(int box) const {
  const VH_GACHA_DATA* draw = DrawOf(box);
  return !draw || draw->mReward[0] == kSilver ||
         std::ranges::count(Avatar().mInventoryInfo, 0, &ITEM_FACTOR::mIndex) >=
             draw->mSelectCount[1];
}

// What a box gives is reported before the answer to its use.
void PracticeGame::OpenBox(int box) {
  constexpr int kMoneyFromBox = 8, kFromBox = 9;
  const VH_GACHA_DATA* draw = DrawOf(box);
  if (!draw) return;
  if (VHItemUtil::IsGaChaDragonItem(box)) TryJackpot(50, 100);
  const int choices = static_cast<int>(std::ranges::find(draw->mReward, 0) - draw->mReward);
  for (int left = draw->mSelectCount[1]; left > 0 && choices > 0; --left) {
    const int choice = realm.dice.Roll(0, choices - 1);
    const int item = draw->mReward[choice], count = draw->mItemCount[choice];
    if (item == kSilver)
      AddSilver(count, kMoneyFromBox);
    else
      AddItem({.mIndex = item, .mDuplication = count}, kFromBox);
  }
}

bool PracticeGame::UseItem(int bag_slot) {
  enum { kLife = 1, kLifePercent, kMana, kManaPercent, kBothPercent };
  constexpr int kHomeScrolls[] = {150, 99266}, kGoingHome = 111;
  constexpr double kCastsFor = 10;
  constexpr int kTrainingGround = 101, kWorldRaid = 851, kHour = 60;
  if (!Has(Avatar().mInventoryInfo, bag_slot) || (zone && IsDead())) return false;
  const int index = Avatar().mInventoryInfo[bag_slot].mIndex;
  const VH_ITEM_DATA& item = DataOf(index);
  if (item.mSort == VHEnum::E_ITEM_SORT::SKILL_BOOK &&
      (GradeOf(item.mGainSkillNumber) > 0 || !Learn(item.mGainSkillNumber, 1))) {
    return false;
  }
  if (!HasRoomForBox(index)) return false;
  TakeFromBag(bag_slot, 1);
  OpenBox(index);
  if (!zone) return true;
  if (item.mSort == VHEnum::E_ITEM_SORT::SUPER_BOUNDARY) AddTimeInside(kTrainingGround, kHour);
  if (item.mSort == VHEnum::E_ITEM_SORT::WORLD_RAID) AddTimeInside(kWorldRaid, kHour);
  if (std::ranges::count(kHomeScrolls, index)) {
    zone->Act(*this, Standing(kGoingHome, me.mG_ACTION_INFO.mCoord_1, me.mG_ACTION_INFO.mFront));
    home_at_ = engine::TheClock().RealTime() + kCastsFor;
  }
  if (item.mSort == VHEnum::E_ITEM_SORT::POTION) {
    const auto [kind, size, unused] = item.mPotionType;
    const int life = me.mLifeInfo[0] * size / 100, mana = me.mManaInfo[0] * size / 100;
    Heal(kind == kLife                                  ? size
         : kind == kLifePercent || kind == kBothPercent ? life
                                                        : 0,
         kind == kMana                                  ? size
         : kind == kManaPercent || kind == kBothPercent ? mana
                                                        : 0);
  }
  return true;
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
    if (const int free = FreeSlot(Avatar().mStoreInfo, -1); free >= 0) SetStore(free, item);
  }
  AddSilver(offer.silver);
}
