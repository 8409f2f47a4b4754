#include <algorithm>
#include <utility>

#include "server/practice/Bag.h"
#include "server/practice/PracticeRequests.h"

static void Use(Game& g, Message& m) {
  const auto asked = m.Get<std::array<int, 3>>();
  g.Send(ID::R_USE_INVENTORY_ITEM_OK, g.UseItem(asked[0]) ? 0 : 1, asked);
}

static void UseHotkey(Game& g, Message& m) {
  constexpr int kItem = 2;
  const int key = m.Get();
  const auto& a = g.Avatar();
  int bag_slot = -1;
  if (key >= 0 && key < 14 && a.mItemHotkeyInfo[key][0] == kItem)
    bag_slot = SlotOf(a.mInventoryInfo, a.mItemHotkeyInfo[key][1]);
  g.Send(ID::R_USE_ITEM_HOTKEY_OK, g.UseItem(bag_slot) ? 0 : 1, key);
}

static void Equip(Game& g, Message& m) {
  const auto [bag_slot, equip_slot] = m.Get<std::array<int, 2>>();
  auto& a = g.Avatar();
  const bool possible = Has(a.mInventoryInfo, bag_slot) && equip_slot >= 0 && equip_slot < 12;
  if (possible) {
    const ITEM_FACTOR item = a.mInventoryInfo[bag_slot];
    g.SetBag(bag_slot, a.mEquipInfo[equip_slot]);
    g.SetEquip(equip_slot, item);
  }
  g.Send(ID::R_INVENTORY_TO_EQUIP_OK, possible ? 0 : 1, bag_slot, equip_slot);
}

static void Unequip(Game& g, Message& m) {
  const auto [equip_slot, bag_slot] = m.Get<std::array<int, 2>>();
  auto& a = g.Avatar();
  const int free = FreeSlot(a.mInventoryInfo, bag_slot);
  const bool possible = Has(a.mEquipInfo, equip_slot) && free >= 0;
  if (possible) {
    g.SetBag(free, a.mEquipInfo[equip_slot]);
    g.SetEquip(equip_slot, {});
  }
  g.Send(ID::R_EQUIP_TO_INVENTORY_OK, possible ? 0 : 1, equip_slot, free);
}

static void Store(Game& g, Message& m) {
  const auto [bag_slot, count, wanted] = m.Get<std::array<int, 3>>();
  auto& store = g.Avatar().mStoreInfo;
  const int free = FreeSlot(store, wanted);
  const bool possible = free >= 0 && Has(g.Avatar().mInventoryInfo, bag_slot);
  if (possible) {
    store[free] = g.TakeFromBag(bag_slot, count, 0);
    g.Send(ID::R_STORE_INFO, 0, free, store[free]);
  }
  g.Send(ID::R_INVENTORY_TO_STORE_OK, possible ? 0 : 1, bag_slot, count, free);
}

static void Unstore(Game& g, Message& m) {
  const auto [store_slot, count, wanted] = m.Get<std::array<int, 3>>();
  auto& store = g.Avatar().mStoreInfo;
  const bool possible =
      Has(store, store_slot) && count > 0 && count <= store[store_slot].mDuplication;
  if (possible) {
    ITEM_FACTOR taken = store[store_slot];
    taken.mDuplication = count;
    if (!g.AddItem(taken, 0))
      return g.Send(ID::R_STORE_TO_INVENTORY_OK, 1, store_slot, count, wanted);
    store[store_slot].mDuplication -= count;
    if (store[store_slot].mDuplication == 0) store[store_slot] = {};
    g.Send(ID::R_STORE_INFO, 0, store_slot, store[store_slot]);
  }
  g.Send(ID::R_STORE_TO_INVENTORY_OK, possible ? 0 : 1, store_slot, count, wanted);
}

// The used materials are reported first, then the new item, then the result.
template <ID reply, int work>
static void Compose(Game& g, Message& m) {
  ITEM_FACTOR made;
  for (const int material : m.Get<std::array<int, 4>>()) {
    const ITEM_FACTOR used = g.TakeFromBag(material, 1);
    if (!made.mIndex) made = used;
  }
  if (made.mIndex) g.AddItem(made, work);
  g.Send(reply, made.mIndex ? 0 : 1);
}

static constexpr PracticeRequest kRequests[] = {
    {T::T_USE_INVENTORY_ITEM, Use},
    {T::T_USE_ITEM_HOTKEY, UseHotkey},
    {T::T_INVENTORY_TO_EQUIP, Equip},
    {T::T_EQUIP_TO_INVENTORY, Unequip},
    {T::T_INVENTORY_TO_STORE, Store},
    {T::T_STORE_TO_INVENTORY, Unstore},
    {T::T_PET_COMPOSE, Compose<ID::R_PET_COMPOSE_OK, 11>},
    {T::T_WEAPON_COMPOSE, Compose<ID::R_WEAPON_COMPOSE_OK, 12>},
    {T::T_BOOK_COMPOSE, Compose<ID::R_BOOK_COMPOSE_OK, 13>},
    {T::T_GEM_COMPOSE, Compose<ID::R_GEM_COMPOSE_OK, 14>},
    {T::T_EVENT_COMPOSE, Compose<ID::R_EVENT_COMPOSE_OK, 15>},
};
const std::span<const PracticeRequest> ItemRequests = kRequests;
