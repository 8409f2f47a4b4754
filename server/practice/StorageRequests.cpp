// The storage: one for all characters of an account.
#include <algorithm>

#include "server/practice/Bag.h"
#include "server/practice/PracticeRequests.h"

// Keeps the account's storage alike in all avatars: SetStore writes a place into each avatar's own
// copy and tells the client. Store and Unstore check a request, move the items between bag and
// storage, and answer with 0 for done or 1 for refused. Vacate clears a character, its listings,
// mails and guild, but not the storage.
static constexpr int kFee = 1000;  // silver, for storing

void PracticeGame::Vacate(int which) {
  G_AVATAR_INFO& avatar = avatars[which];
  if (const std::string name = avatar.mAvatarName; !name.empty()) {
    std::erase_if(market, [&](const auto& listing) { return listing.tSeller == name; });
    std::erase_if(mails, [&](const auto& mail) { return mail.mReceiver == name; });
  }
  // The other characters still share these items, so this copy has to outlive the wipe.
  const auto store = avatar.mStoreInfo;
  avatar = {};
  avatar.mStoreInfo = store;
  guilds[which] = {};
}

void PracticeGame::SetStore(int store_slot, const ITEM_FACTOR& item) {
  for (G_AVATAR_INFO& avatar : avatars) avatar.mStoreInfo.at(store_slot) = item;
  Send(ID::R_STORE_INFO, 0, store_slot, item);
}

static void Store(Game& g, Message& m) {
  const auto [bag_slot, count, wanted] = m.Get<std::array<int, 3>>();
  const auto& a = g.Avatar();
  int place = -1;
  // A single item may have a duplication of 0, so it counts as one.
  if (Has(a.mInventoryInfo, bag_slot) && count > 0 &&
      count <= std::max(a.mInventoryInfo[bag_slot].mDuplication, 1) &&
      a.mInventorySilverMoney >= kFee) {
    ITEM_FACTOR item = a.mInventoryInfo[bag_slot];
    item.mDuplication = count;
    place = PlaceFor(a.mStoreInfo, item, wanted);
    if (place >= 0) {
      g.TakeFromBag(bag_slot, count, 0);
      // SetStore overwrites the place, so what lies there is added first: 50 onto 300 makes 350.
      item.mDuplication += a.mStoreInfo[place].mDuplication;
      g.SetStore(place, item);
      g.AddSilver(-kFee);
    }
  }
  g.Send(ID::R_INVENTORY_TO_STORE_OK, place >= 0 ? 0 : 1, bag_slot, count, place);
}

static void Unstore(Game& g, Message& m) {
  const auto [store_slot, count, wanted] = m.Get<std::array<int, 3>>();
  const auto& store = g.Avatar().mStoreInfo;
  bool done = false;
  if (Has(store, store_slot) && count > 0 && count <= std::max(store[store_slot].mDuplication, 1)) {
    ITEM_FACTOR taken = store[store_slot], left = taken;
    taken.mDuplication = count;
    left.mDuplication -= count;
    // The storage changes only once the bag has taken the items, so a full bag loses nothing. For
    // a duplication of 0, left falls to -1 and the place is emptied.
    done = g.AddItem(taken, 0);
    if (done) g.SetStore(store_slot, left.mDuplication > 0 ? left : ITEM_FACTOR{});
  }
  g.Send(ID::R_STORE_TO_INVENTORY_OK, done ? 0 : 1, store_slot, count, wanted);
}

static constexpr PracticeRequest kRequests[] = {
    {T::T_INVENTORY_TO_STORE, Store},
    {T::T_STORE_TO_INVENTORY, Unstore},
};
const std::span<const PracticeRequest> StorageRequests = kRequests;
