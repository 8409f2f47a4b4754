/*
 * Handles using, equipping and taking off items, and lists the handlers in a table by packet. Each
 * handler reads its numbers in the order they were sent, checks the slots, changes the avatar and
 * answers 0 for done or 1 for refused.
 */
#include <algorithm>
#include <utility>

#include "client/VHUtils/VHContentUtils/VHItemUtil.h"
#include "server/practice/Bag.h"
#include "server/practice/PracticeRequests.h"

static void Use(Game& g, Message& m) {
  constexpr int kCompose = 2;
  const auto asked = m.Get<std::array<int, 3>>();
  const bool composes = m.Get() == kCompose;
  const auto& bag = g.Avatar().mInventoryInfo;
  // What the item is gets settled before anything is done with it, as the slot may be empty or
  // hold something else afterwards.
  const bool is_pet =
      Has(bag, asked[0]) && DataOf(bag[asked[0]].mIndex).mSort == VHEnum::E_ITEM_SORT::MYSTIC;
  const int item = Has(bag, asked[0]) ? bag[asked[0]].mIndex : 0;
  const bool changes_tribe =
      item && (item == VHItemUtil::ReTribeItem || item == VHItemUtil::ReTribeItem_NA);
  // The first match wins: an item that changes the tribe does so even if composing was asked for.
  // Only then does asked[1] count, as the tribe to join.
  const bool done = changes_tribe ? JoinTribe(g, asked[0], asked[1])
                    : composes    ? ComposeMaterial(g, asked[0])
                    : is_pet      ? FeedPet(g, asked[0])
                                  : g.UseItem(asked[0]);
  g.Send(ID::R_USE_INVENTORY_ITEM_OK, done ? 0 : 1, asked);
  if (done && changes_tribe && g.zone) g.GoTo(HomeTownOf(asked[1]));
}

static void UseHotkey(Game& g, Message& m) {
  constexpr int kItem = 2;
  const int key = m.Get();
  const auto& a = g.Avatar();
  // A hotkey holds the item's index, not its place in the bag, so the slot is looked up at each
  // use. It stays -1 for a key outside 0 to 13 or one that holds no item.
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
    // A copy, because SetBag overwrites this slot with what was worn. If nothing was worn, the
    // slot becomes empty.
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
  // Reports the slot really used, which may differ from the one asked for.
  g.Send(ID::R_EQUIP_TO_INVENTORY_OK, possible ? 0 : 1, equip_slot, free);
}

static constexpr PracticeRequest kRequests[] = {
    {T::T_USE_INVENTORY_ITEM, Use},
    {T::T_USE_ITEM_HOTKEY, UseHotkey},
    {T::T_INVENTORY_TO_EQUIP, Equip},
    {T::T_EQUIP_TO_INVENTORY, Unequip},
};
const std::span<const PracticeRequest> ItemRequests = kRequests;
