// The part of the practice game that moves and changes items.
#include <algorithm>
#include <utility>

#include "client/VHDataTable/VHItemDataTable.h"
#include "server/practice/PracticeGame.h"

using ID = VHPacketID;
using Message = wire::Reader;

namespace {

// Index 0 marks an empty place, so a slot counts only when it holds an item. The range test comes
// first because slots are passed in straight from messages and may be -1 or past the end, where
// list[index] must not be read.
template <typename List>
bool Has(const List& list, int index) {
  return index >= 0 && index < static_cast<int>(list.size()) && list[index].mIndex != 0;
}

// The slot that was asked for if it is free, else the first free one, or -1.
template <typename List>
int FreeSlot(const List& list, int wanted) {
  // A wish that is out of range or already taken is dropped without an error: with slot 0 filled
  // and slot 1 empty, asking for 0 gives 1. Callers therefore have to use and report the returned
  // slot, not the wanted one.
  if (wanted >= 0 && wanted < static_cast<int>(list.size()) && list[wanted].mIndex == 0)
    return wanted;
  const auto free =
      std::find_if(list.begin(), list.end(), [](const auto& i) { return i.mIndex == 0; });
  return free == list.end() ? -1 : static_cast<int>(free - list.begin());
}

// An unknown item gets one shared default row, so callers can read fields without testing for
// null. The row is static because a reference to it leaves the function.
const VH_ITEM_DATA& DataOf(int item) {
  static const VH_ITEM_DATA kUnknown;
  const VH_ITEM_DATA* data = nullptr;
  return VHItemDataTable::TRY_GET_ITEM_DATA(item, data) ? *data : kUnknown;
}

}  // namespace

// Writes the slot and reports it in one step, so the client hears of each change made through
// here. at() throws for a slot outside the bag, so callers check the slot first.
void PracticeGame::SetBag(int bag_slot, const ITEM_FACTOR& item, int work) {
  Avatar().mInventoryInfo.at(bag_slot) = item;
  Send(ID::R_INVENTORY_INFO, work, bag_slot, item);
}

// The worn item is held twice, in the avatar and in me, and both copies have to change together.
void PracticeGame::SetEquip(int equip_slot, const ITEM_FACTOR& item) {
  Avatar().mEquipInfo.at(equip_slot) = me.mEquipInfo.at(equip_slot) = item;
  Send(ID::R_EQUIP_INFO, 0, equip_slot, item);
  Send(ID::R_OBJECT_EQUIP_INFO, 1, kMe, kMe, equip_slot, item);
}

void PracticeGame::AddSilver(int amount, int work) {
  if (amount == 0) return;
  ITEM_FACTOR money;
  // The report carries the new balance, not the change: 500 silver and an amount of -200 sends
  // 300. The balance isn't tested here, so callers that take silver compare it with the price or
  // offer beforehand.
  money.mDuplication = Avatar().mInventorySilverMoney += amount;
  Send(ID::R_INVENTORY_INFO, work, 0, money);
}

void PracticeGame::AddGold(int amount) {
  ITEM_FACTOR money;
  // Gold is held by the avatar and by the member record. The chain adds once, to the avatar, then
  // copies the sum to the member and into the report.
  money.mDuplication = member.mGoldMoney = Avatar().mGoldMoney += amount;
  Send(ID::R_INVENTORY_INFO, 3, 0, money);
}

bool PracticeGame::AddItem(ITEM_FACTOR item, int work) {
  auto& bag = Avatar().mInventoryInfo;
  // Items that stack join the first stack of their kind: 2 added to 3 rewrites that slot with 5.
  // This needs no free slot, so it also works in a full bag. False comes back only when a new slot
  // is needed and none is free, and then nothing has changed.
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
  // The empty item returned here has index 0, which is how callers tell that nothing was taken.
  if (!Has(bag, bag_slot) || count < 0) return {};
  ITEM_FACTOR taken = bag[bag_slot], left = taken;
  left.mDuplication -= count;
  // From a stack of 5, a count of 2 leaves 3 and returns 2. A count of 8 gives -3, so the slot is
  // emptied and the returned amount is cut to 5. An item whose amount is 0 also leaves the slot
  // when 1 is taken.
  SetBag(bag_slot, left.mDuplication > 0 ? left : ITEM_FACTOR{}, work);
  taken.mDuplication = std::min(taken.mDuplication, count);
  return taken;
}

void PracticeGame::UseItem(Message& m) {
  const auto asked = m.Get<std::array<int, 3>>();
  const ITEM_FACTOR used = TakeFromBag(asked[0], 1);
  Send(ID::R_USE_INVENTORY_ITEM_OK, used.mIndex ? 0 : 1, asked);
}

void PracticeGame::Equip(Message& m) {
  const auto [bag_slot, equip_slot] = m.Get<std::array<int, 2>>();
  auto& a = Avatar();
  const bool possible = Has(a.mInventoryInfo, bag_slot) && equip_slot >= 0 && equip_slot < 12;
  if (possible) {
    // This copy has to be made before SetBag, which overwrites the bag slot with whatever was
    // worn. If nothing was worn, the empty item put there frees the slot.
    const ITEM_FACTOR item = a.mInventoryInfo[bag_slot];
    SetBag(bag_slot, a.mEquipInfo[equip_slot]);
    SetEquip(equip_slot, item);
  }
  Send(ID::R_INVENTORY_TO_EQUIP_OK, possible ? 0 : 1, bag_slot, equip_slot);
}

void PracticeGame::Unequip(Message& m) {
  const auto [equip_slot, bag_slot] = m.Get<std::array<int, 2>>();
  auto& a = Avatar();
  const int free = FreeSlot(a.mInventoryInfo, bag_slot);
  const bool possible = Has(a.mEquipInfo, equip_slot) && free >= 0;
  if (possible) {
    // The bag gets its copy before SetEquip clears the worn place; the other way round the item
    // would be lost.
    SetBag(free, a.mEquipInfo[equip_slot]);
    SetEquip(equip_slot, {});
  }
  Send(ID::R_EQUIP_TO_INVENTORY_OK, possible ? 0 : 1, equip_slot, free);
}

void PracticeGame::Store(Message& m) {
  const auto [bag_slot, count, wanted] = m.Get<std::array<int, 3>>();
  auto& store = Avatar().mStoreInfo;
  const int free = FreeSlot(store, wanted);
  const bool possible = free >= 0 && Has(Avatar().mInventoryInfo, bag_slot);
  if (possible) {
    // The item goes to a free place of its own and isn't merged with a stack already in the store.
    store[free] = TakeFromBag(bag_slot, count, 0);
    Send(ID::R_STORE_INFO, 0, free, store[free]);
  }
  Send(ID::R_INVENTORY_TO_STORE_OK, possible ? 0 : 1, bag_slot, count, free);
}

void PracticeGame::Unstore(Message& m) {
  const auto [store_slot, count, wanted] = m.Get<std::array<int, 3>>();
  auto& store = Avatar().mStoreInfo;
  const bool possible =
      Has(store, store_slot) && count > 0 && count <= store[store_slot].mDuplication;
  if (possible) {
    ITEM_FACTOR taken = store[store_slot];
    taken.mDuplication = count;
    // The bag is tried before the store is touched, so a full bag ends the request with the store
    // unchanged. Otherwise, 4 taken from 10 puts 4 in the bag and leaves 6 here.
    if (!AddItem(taken, 0)) return Send(ID::R_STORE_TO_INVENTORY_OK, 1, store_slot, count, wanted);
    store[store_slot].mDuplication -= count;
    if (store[store_slot].mDuplication == 0) store[store_slot] = {};
    Send(ID::R_STORE_INFO, 0, store_slot, store[store_slot]);
  }
  Send(ID::R_STORE_TO_INVENTORY_OK, possible ? 0 : 1, store_slot, count, wanted);
}

void PracticeGame::OfferTrade(Message& m) {
  const auto [bag_slot, count, wanted] = m.Get<std::array<int, 3>>();
  auto& a = Avatar();
  ITEM_FACTOR offered;
  const int free = FreeSlot(a.mTradeInfo, wanted);
  bool possible = false;
  if (bag_slot == -1) {  // silver
    possible = count >= 0 && count <= a.mInventorySilverMoney;
    if (possible) {
      AddSilver(-count);
      // Offers of silver add up, and the partner message carries the sum: 100 and then 50 reports
      // 150. The same silver has already left the purse through AddSilver.
      offered.mDuplication = a.mTradeSilverMoney += count;
      SendTradeItem(kOwnSilver, 0, offered);
    }
  } else if (free >= 0 && Has(a.mInventoryInfo, bag_slot)) {
    possible = true;
    a.mTradeInfo[free] = offered = TakeFromBag(bag_slot, count, 0);
    SendTradeItem(kOwnItem, free, offered);
  }
  Send(ID::R_INVENTORY_TO_TRADE_OK, possible ? 0 : 1, bag_slot, count, free);
}

void PracticeGame::Sell(Message& m) {
  const auto [bag_slot, count] = m.Get<std::array<int, 2>>();
  const ITEM_FACTOR sold = TakeFromBag(bag_slot, count);
  // An item with an amount of 0 still sells as one piece, hence the lower bound of 1.
  if (sold.mIndex) AddSilver(DataOf(sold.mIndex).mSellCost * std::max(1, sold.mDuplication));
  Send(ID::R_INVENTORY_TO_SHOP_OK, sold.mIndex ? 0 : 1, bag_slot, count);
}

void PracticeGame::Buy(Message& m) {
  constexpr int kSilverShop = 1;
  const auto [shop, row, count, bag_slot] = m.Get<std::array<int, 4>>();
  const auto find = [row = row](const auto& list) {
    const auto found =
        std::find_if(list.begin(), list.end(), [&](const auto& r) { return r.sIndex == row; });
    // Row 0 is refused because unfilled offers may carry that index, and a match with one would
    // sell nothing real.
    return row && found != list.end() ? &*found : nullptr;
  };
  ITEM_FACTOR item;
  std::int64_t price = 0;
  if (shop == kSilverShop) {
    if (const auto* offer = find(silver_shop.mSHOP_SILVER_FACTOR)) {
      item.mIndex = offer->sItemIndex;
      item.mDuplication = count;
      // The product is taken in 64 bits: a cost of 3,000,000 times 1,000 is 3,000,000,000, which
      // an int can't hold. Once the price is known to fit the purse, the casts to int below lose
      // nothing.
      price = std::int64_t{DataOf(item.mIndex).mBuyCost} * count;
    }
  } else if (const auto* offer = find(gold_shop.mSHOP_GOLD_FACTOR)) {
    item.mIndex = offer->sGetItem[0];
    item.mDuplication = offer->sGetItem[1] * count;
    price = std::int64_t{offer->sPrice} * count;
  }
  const int purse = shop == kSilverShop ? Avatar().mInventorySilverMoney : Avatar().mGoldMoney;
  // AddItem comes last because it changes the bag; it must run only when the other tests have
  // passed. A full bag makes it fail, and then no money is taken.
  const bool possible = item.mIndex && count > 0 && price <= purse && AddItem(item, 9);
  if (possible && shop == kSilverShop) AddSilver(-static_cast<int>(price));
  if (possible && shop != kSilverShop) AddGold(-static_cast<int>(price));
  Send(ID::R_SHOP_TO_INVENTORY_OK, possible ? 0 : 1, shop, item.mIndex, count, bag_slot);
}

bool PracticeGame::ChangeObject(int equip_slot, int bag_slot,
                                const std::function<void(ITEM_FACTOR&)>& change) {
  const bool worn = Has(Avatar().mEquipInfo, equip_slot);
  if (!worn && !Has(Avatar().mInventoryInfo, bag_slot)) return false;
  // A worn item wins over the bag slot. The change is made on a copy and written back through
  // SetEquip or SetBag, so that the client is told; changing the stored item directly would skip
  // the report.
  ITEM_FACTOR item = worn ? Avatar().mEquipInfo[equip_slot] : Avatar().mInventoryInfo[bag_slot];
  change(item);
  worn ? SetEquip(equip_slot, item) : SetBag(bag_slot, item);
  return true;
}

void PracticeGame::Improve(Message& m) {
  const auto asked = m.Get<std::array<int, 4>>();
  TakeFromBag(asked[2], 1);
  const bool done = ChangeObject(asked[0], asked[1], [](ITEM_FACTOR& i) { ++i.mImprove; });
  Send(ID::R_ITEM_IMPROVE_OK, done ? 0 : 1, asked);
}

void PracticeGame::Melt(Message& m) {
  const auto asked = m.Get<std::array<int, 4>>();
  TakeFromBag(asked[2], 1);
  const bool done = ChangeObject(asked[0], asked[1], [](ITEM_FACTOR& i) { ++i.mMelt; });
  Send(ID::R_ITEM_MELT_OK, done ? 0 : 1, asked);
}

void PracticeGame::OpenSocket(Message& m) {
  const auto [equip_slot, bag_slot] = m.Get<std::array<int, 2>>();
  int sockets = 0;
  const bool done = ChangeObject(equip_slot, bag_slot, [&](ITEM_FACTOR& i) {
    // The count stops at 5: an item with 4 sockets gets 5, and one with 5 stays as it is and still
    // counts as done.
    sockets = i.mSocketCount = std::min(i.mSocketCount + 1, 5);
  });
  Send(ID::R_ITEM_HOLE_OK, done ? 0 : 1, sockets);
}

void PracticeGame::SetGem(Message& m) {
  const auto [equip_slot, bag_slot, socket, gem_slot] = m.Get<std::array<int, 4>>();
  const bool possible = socket >= 0 && socket < 5 && Has(Avatar().mInventoryInfo, gem_slot);
  // The gem's index has to be kept here, since its bag slot may be empty once it has been taken.
  const int gem = possible ? TakeFromBag(gem_slot, 1).mIndex : 0;
  const bool done = possible && ChangeObject(equip_slot, bag_slot, [&, s = socket](ITEM_FACTOR& i) {
                      i.mSocketInfo[s] = gem;
                    });
  Send(ID::R_ITEM_HOLE_PLUS_OK, done ? 0 : 1, socket, gem);
}

void PracticeGame::RemoveGem(Message& m) {
  const auto [equip_slot, bag_slot, socket, money] = m.Get<std::array<int, 4>>();
  ITEM_FACTOR gem;
  const bool done = socket >= 0 && socket < 5 &&
                    ChangeObject(equip_slot, bag_slot, [&, s = socket](ITEM_FACTOR& i) {
                      // The exchange empties the socket and keeps what was in it. For an empty
                      // socket the gem's index stays 0, so nothing is added to the bag, though the
                      // request still counts as done.
                      gem.mIndex = std::exchange(i.mSocketInfo[s], 0);
                      gem.mDuplication = 1;
                    });
  if (gem.mIndex) AddItem(gem, 9);
  Send(ID::R_ITEM_HOLE_MINUS_OK, done ? 0 : 1, socket);
}

// The used materials are reported first, then the new item, then the result.
void PracticeGame::Compose(Message& m) {
  constexpr struct {
    VHRequestID request;
    ID reply;
    int work;
  } kKinds[] = {
      {VHRequestID::T_PET_COMPOSE, ID::R_PET_COMPOSE_OK, 11},
      {VHRequestID::T_WEAPON_COMPOSE, ID::R_WEAPON_COMPOSE_OK, 12},
      {VHRequestID::T_BOOK_COMPOSE, ID::R_BOOK_COMPOSE_OK, 13},
      {VHRequestID::T_GEM_COMPOSE, ID::R_GEM_COMPOSE_OK, 14},
      {VHRequestID::T_EVENT_COMPOSE, ID::R_EVENT_COMPOSE_OK, 15},
  };
  // The result is dereferenced without a test for the end, so this may run only for requests
  // listed in kKinds. A new kind of composing needs its row there first.
  const auto& kind = *std::find_if(std::begin(kKinds), std::end(kKinds),
                                   [&](const auto& k) { return k.request == request_; });
  ITEM_FACTOR made;
  for (const int material : m.Get<std::array<int, 4>>()) {
    const ITEM_FACTOR used = TakeFromBag(material, 1);
    // The first material found becomes the product and later ones are only used up. If slots 3,
    // -1, 5 and 7 are sent, the item from 3 comes back and those from 5 and 7 are gone; -1 yields
    // an empty item and is passed over.
    if (!made.mIndex) made = used;
  }
  if (made.mIndex) AddItem(made, kind.work);
  Send(kind.reply, made.mIndex ? 0 : 1);
}

void PracticeGame::TakeMail(Message& m) {
  const auto [index, bag_slot] = m.Get<std::array<int, 2>>();
  const bool there = index >= 0 && index < 50 && !member.mMailboxInfo[index].mSender.empty();
  bool done = there;
  if (there) {
    auto& mail = member.mMailboxInfo[index];
    ITEM_FACTOR item{mail.mItemIndex,       mail.mItemDuplication, mail.mItemImprove,
                     mail.mItemMelt,        mail.mItemSocketCount, mail.mItemSocketInfo,
                     mail.mItemRandomCount, mail.mItemRandomInfo,  mail.mItemExperience,
                     mail.mItemUniqueNumber};
    // A mail without an item index carries silver, with the sum in the amount field.
    if (item.mIndex) {
      done = AddItem(item);
    } else {
      AddSilver(item.mDuplication, 1);
    }
    // The mail is cleared only after its content has been handed over, so a full bag leaves it to
    // be taken later. Clearing also empties the sender, which stops a second taking.
    if (done) mail = {};
  }
  Send(ID::R_MAILBOX_TO_INVENTORY_OK, done ? 0 : 1, index, bag_slot);
}
