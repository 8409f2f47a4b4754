/*
 * Applies the server's messages about items, from bag, equipment, trade and storage to forge,
 * shops, attendance and passes. An item message is a few numbers and a record: the handler files
 * the record in State and then sends it, or just its slot, to the listeners. Shop lists and
 * attendance are kept in the network object instead. Answers that bring little more than a result
 * have no function here and are handled by templates in the table at the end.
 */
#include "client/VHNetwork/VHReplies.h"

static void R_INVENTORY_INFO(Net&, Message& m) {
  int work, slot;
  ITEM_FACTOR item;
  m.Read(work, slot, item);
  Game().R_INVENTORY_INFO_UI(slot, work, item);  // compares with what is still stored
  // The work number decides where the record goes. With work 3 and slot 12 it goes to the gold
  // setter, which isn't told the slot; with work 5 and slot 12 it is stored in slot 12 of the bag.
  if (work == 1 || work == 2 || work == 8) {
    State::SetCurAvatarInventorySilverMoney(item);
  } else if (work == 3 || work == 4) {
    State::SetCurAvatarGoldMoney(item);
  } else {
    State::SetCurAvatarInventoryInfo(slot, item);
  }
  // Slot first, then work, the reverse of the wire order. Both are int, so a listener that swaps
  // them still compiles.
  VHRefMessenger1<int, int, ITEM_FACTOR>::Broadcast(Event::R_INVENTORY_INFO, slot, work, item);
}

// Stores the item whatever the work number is; that number only goes on to the listeners.
static void R_EQUIP_INFO(Net&, Message& m) {
  int work, slot;
  ITEM_FACTOR item;
  m.Read(work, slot, item);
  State::SetCurAvatarEquipInfo(slot, item);
  VHRefMessenger1<int, int, ITEM_FACTOR>::Broadcast(Event::R_EQUIP_INFO, slot, work, item);
}

static void R_OBJECT_EQUIP_INFO(Net&, Message& m) {
  int sort, index, unique, slot;
  ITEM_FACTOR item;
  m.Read(sort, index, unique, slot, item);
  // Tested after the whole message is read. The player's own equipment in State isn't touched
  // here, that is the part of R_EQUIP_INFO.
  if (sort != 1) return;
  Game().R_OBJECT_EQUIP_INFO(sort, index, unique, slot, item);
  VHRefMessenger1<int, int, int, int, ITEM_FACTOR>::Broadcast(Event::R_OBJECT_EQUIP_INFO, sort,
                                                              index, unique, slot, item);
}

// The partner's offers, other work sorts, are only shown.
static void R_TRADE_INFO(Net&, Message& m) {
  int work, slot;
  ITEM_FACTOR item;
  m.Read(work, slot, item);
  if (work == 3) State::SetCurAvatarTradeInfo(slot, item);
  // Silver travels as an item record too, with the amount in mDuplication; the slot has no meaning
  // for the setter.
  if (work == 1) State::SetCurAvatarTradeSilverInfo(item.mDuplication);
  // Work comes before slot here, unlike in the events of bag and equipment.
  VHRefMessenger1<int, int, ITEM_FACTOR>::Broadcast(Event::R_TRADE_INFO, work, slot, item);
}

// work stands before the slot on the wire and must be read to get at the rest, though nothing here
// depends on it. The event names only the slot, so the item has to be in State before it goes out.
static void R_STORE_INFO(Net&, Message& m) {
  int work, slot;
  ITEM_FACTOR item;
  m.Read(work, slot, item);
  State::SetCurAvatarStoreInfo(slot, item);
  VHMessenger<int>::Broadcast(Event::R_STORE_INFO, slot);
}

static void R_WEAPON_COLLECTION(Net&, Message& m) {
  const auto [entry, row, socket] = m.Get<std::array<int, 3>>();
  State::SetCurAvatarWeaponCollectionInfo(entry, row, socket);
  VHMessenger<int, int, int>::Broadcast(Event::R_WEAPON_COLLECTION, entry, row, socket);
}

// One function serves the four shop lists. list is a pointer to a member of Net, so shop is the
// stored list itself and the read fills it in place. The listeners get that same object, not a
// copy. decltype(shop) is a reference type, which is why the reference is stripped before it names
// the messenger.
template <auto list, Event event>
static void ShopList(Net& net, Message& m) {
  auto& shop = net.*list;
  m.Read(shop);
  VHRefMessenger1<std::remove_reference_t<decltype(shop)>>::Broadcast(event, shop);
}

// Board 1 is one calendar, and any other number means the event calendar: 0, 7, 3, 2 sets the
// event date to 7 and its count to 3. A refusal ends the wait but changes neither calendar and
// sends no event.
static void R_ATTENDANCE_OK(Net& net, Message& m) {
  const auto [result, date, count, board] = m.Get<std::array<int, 4>>();
  net.ClearWait(I);
  if (result != 0) return;
  auto& member = net.mG_MEMBER_INFO_FOR_PACKET;
  (board == 1 ? member.mAttendanceDate : member.mEventAttendanceDate) = date;
  (board == 1 ? member.mAttendanceCount : member.mEventAttendanceCount) = count;
  VHMessenger<>::Broadcast(Event::UI_ATTENDACNE_CHECK);
  VHMessenger<>::Broadcast(Event::UPDATE_NEW_MARKS);
}

// A pass is bought like any goods, and this may be the only answer.
static void R_BUY_BATTLEPASS_OK(Net& net, Message& m) {
  // Must not read from the message, because Result below starts at its first number.
  net.ConditionalHideNetProcessIndicator(static_cast<int>(ID::R_SHOP_TO_INVENTORY_OK));
  Result<I, Event::R_BUY_BATTLEPASS_OK, 0>(net, m);
}

// The message has no result in front, so it is stored unconditionally. No event follows.
static void R_BATTLEPASS_INFO_1(Net& net, Message& m) {
  const auto [type, order, value, status] = m.Get<std::array<int, 4>>();
  net.ClearWait(I);
  State::SetCurAvatarBattlePassInfo(type, order, value, status);
}

static void R_GOLD_EVENT_INFO(Net&, Message& m) {
  const auto v = m.Get<std::array<int, 4>>();
  State::SetCurAvatarCumulativeInfo(v[0], v[1], v[2], v[3]);
}

// The two moves between bag and equipment pass A | I, two wait marks joined in one mask, where
// other entries pass one mark or 0. The event for R_REGISTER_WEAPON_COLLECTION_OK is spelled with
// WEAFON, so a search for the message's name doesn't find its listeners.
static constexpr VHReply kReplies[] = {
    // Bag, equipment, trade, storage
    {ID::R_INVENTORY_INFO, R_INVENTORY_INFO},
    {ID::R_EQUIP_INFO, R_EQUIP_INFO},
    {ID::R_OBJECT_EQUIP_INFO, R_OBJECT_EQUIP_INFO},
    {ID::R_TRADE_INFO, R_TRADE_INFO},
    {ID::R_STORE_INFO, R_STORE_INFO},
    {ID::R_USE_INVENTORY_ITEM_OK, Result<I, Event::R_USE_INVENTORY_ITEM_OK, 0, 1, 2, 3>},
    {ID::R_INVENTORY_TO_EQUIP_OK, Result<A | I, Event::R_INVENTORY_TO_EQUIP_OK, 0, 2>},
    {ID::R_EQUIP_TO_INVENTORY_OK, Result<A | I, Event::R_EQUIP_TO_INVENTORY_OK, 0, 1>},
    {ID::R_INVENTORY_TO_TRADE_OK, Result<I, Event::R_INVENTORY_TO_TRADE_OK, 0>},
    {ID::R_TRADE_TO_INVENTORY_OK, Result<I, Event::R_TRADE_TO_INVENTORY_OK>},
    {ID::R_INVENTORY_TO_STORE_OK, Result<I, Event::R_INVENTORY_TO_STORE_OK, 0>},
    {ID::R_STORE_TO_INVENTORY_OK, Result<I, Event::R_STORE_TO_INVENTORY_OK, 0>},

    // Forge, compose, collection
    {ID::R_ITEM_IMPROVE_OK, Result<I, Event::R_ITEM_IMPROVE_OK, 0>},
    {ID::R_ITEM_MELT_OK, Result<I, Event::R_ITEM_MELT_OK, 0>},
    {ID::R_ITEM_UPGRADE_OK, Result<I, Event::R_ITEM_UPGRADE_OK, 0>},
    {ID::R_ITEM_DOWNGRADE_OK, Result<I, Event::R_ITEM_DOWNGRADE_OK, 0>},
    {ID::R_ITEM_WAKEUP_OK, Result<I, Event::R_ITEM_WAKEUP_OK, 0>},
    {ID::R_ITEM_TRANSITION_OK, Result<I, Event::R_ITEM_TRANSITION_OK, 0>},
    {ID::R_ITEM_HOLE_OK, Result<I, Event::R_ITEM_HOLE_OK, 0, 1>},
    {ID::R_ITEM_HOLE_PLUS_OK, Result<I, Event::R_ITEM_HOLE_PLUS_OK, 0, 1, 2>},
    {ID::R_ITEM_HOLE_MINUS_OK, Result<I, Event::R_ITEM_HOLE_MINUS_OK, 0, 1>},
    {ID::R_PET_COMPOSE_OK, Result<I, Event::R_PET_COMPOSE_OK, 0>},
    {ID::R_WEAPON_COMPOSE_OK, Result<I, Event::R_WEAPON_COMPOSE_OK, 0>},
    {ID::R_BOOK_COMPOSE_OK, Result<I, Event::R_BOOK_COMPOSE_OK, 0>},
    {ID::R_GEM_COMPOSE_OK, Result<I, Event::R_GEM_COMPOSE_OK, 0>},
    {ID::R_EVENT_COMPOSE_OK, Result<I, Event::R_EVENT_COMPOSE_OK, 0>},
    {ID::R_REGISTER_WEAPON_COLLECTION_OK, Result<I, Event::R_REGISTER_WEAFON_COLLECTION_OK, 0>},
    {ID::R_WEAPON_COLLECTION, R_WEAPON_COLLECTION},

    // Shops and events
    {ID::R_SHOP_INFO_OK, Result<0, Event::R_SHOP_INFO_OK, 0>},
    {ID::R_SHOP_SILVER_INFO,
     ShopList<&Net::mG_SHOP_SILVER_INFO_FOR_PACKET, Event::R_SHOP_SILVER_INFO_OK>},
    {ID::R_SHOP_GOLD_INFO,
     ShopList<&Net::mG_SHOP_GOLD_INFO_FOR_PACKET, Event::R_SHOP_GOLD_INFO_OK>},
    {ID::R_SHOP_POINT_INFO,
     ShopList<&Net::mG_SHOP_POINT_INFO_FOR_PACKET, Event::R_SHOP_POINT_INFO_OK>},
    {ID::R_SHOP_EVENT_INFO,
     ShopList<&Net::mG_SHOP_EVENT_INFO_FOR_PACKET, Event::R_SHOP_EVENT_INFO_OK>},
    {ID::R_INVENTORY_TO_SHOP_OK, Result<I, Event::R_INVENTORY_TO_SHOP_OK, 0>},
    {ID::R_SHOP_TO_INVENTORY_OK, Result<I, Event::R_SHOP_TO_INVENTORY_OK, 0, 2>},
    {ID::R_ATTENDANCE_OK, R_ATTENDANCE_OK},
    {ID::R_EVENT_REWARD_TO_INVENTORY_OK, Result<I, Event::R_EVENT_REWARD_TO_INVENTORY_OK, 0>},
    {ID::R_BATTLEPASS_INFO_1, R_BATTLEPASS_INFO_1},
    {ID::R_BUY_BATTLEPASS_OK, R_BUY_BATTLEPASS_OK},
    {ID::R_GOLD_EVENT_INFO, R_GOLD_EVENT_INFO},
    {ID::R_USE_COUPON_OK, Result<I, Event::R_USE_COUPON_OK, 0>},
};
// The length comes from the array, so a new entry needs no count to be changed.
const std::span<const VHReply> VHItemReplies = kReplies;
