/*
 * Works out what can be done with the chosen socket of an item, and sends it to the server.
 * Everything hangs on State, which is derived anew at each call from the chosen item and socket,
 * so there is nothing to refresh after a change. Start gives a question or a refusal; after a yes,
 * Obstacle tells whether the things are still in place, and Send makes the request without
 * repeating those checks. Nothing here changes the item itself.
 */
#include "client/VHUtils/VHContentUtils/VHJewelWork.h"

#include <algorithm>

#include "client/VHDefine/VHStrID.h"
#include "client/VHLocalization/VHStringTable.h"
#include "client/VHNetwork/VH_NETWORK_OBJECT.h"
#include "client/VHUtils/VHContentUtils/VHInvenUtil.h"
#include "client/VHUtils/VHContentUtils/VHItemUtil.h"
#include "client/VHUtils/VHContentUtils/VHJewelUtil.h"
#include "client/VHUtils/VHContentUtils/VHShopUtil.h"
#include "client/VHUtils/VHContentUtils/VH_ITEM_DATA_EXTENSIONS.h"
#include "engine/base/Format.h"

using Answer = VHForgeAnswer;
constexpr int kSockets = VHJewelUtil::MAX_SOCKET_SIZE;

static Answer Refuse(int text) {
  return {Answer::REFUSE, VHStringTable::Get(text)};
}
template <class... T>
static Answer Ask(int text, const T&... parts) {
  return {Answer::ASK, engine::Format(VHStringTable::Get(text), parts...)};
}

int VHJewelWork::OpenSockets() const {
  // The count is held to 0 to 5, so that a larger one in the record can't make sockets appear that
  // don't exist.
  return Object ? std::clamp(Object.Item.mSocketCount, 0, kSockets) : 0;
}

int VHJewelWork::JewelIn(int socket) const {
  return Object ? ElementOr(Object.Item.mSocketInfo, socket) : 0;
}

VHJewelWork::E_SOCKET VHJewelWork::State() const {
  if (!Object || !IsBetween(Socket, 0, kSockets - 1)) return NONE;
  // Sockets open from the front: with 2 open, sockets 0 and 1 are usable and 2 to 4 are closed.
  if (Socket >= OpenSockets()) return CLOSED;
  return JewelIn(Socket) > 0 ? FILLED : FREE;
}

int VHJewelWork::RefusalOfJewel() const {
  // The places follow E_SOCKET, so a new state needs a text here. FREE has 0 because it is the one
  // state that takes a jewel.
  constexpr int kTexts[] = {99719_str, 13008_str, 0, 99715_str};
  return kTexts[State()];
}

int VHJewelWork::ClashWith(VHItemRow jewel) const {
  const auto abilities = [](VHItemRow row) {
    // The record carries nothing but the index, so the list holds what the jewel gives by its row,
    // without any growth.
    auto list = row ? VHItemUtil::GetItemAbilityList(ITEM_FACTOR{.mIndex = row->mIndex}, row)
                    : std::vector<VHItemAbility>();
    std::erase_if(list, [](const auto& a) { return VHItemUtil::IsSpecialItemAbility(a.Kind); });
    return list;
  };
  // Jewels are compared by the kind of ability, not by its amount: two that raise the same kind
  // clash even if one is much stronger.
  const auto raised = abilities(jewel);
  for (int socket = 0; socket < kSockets; ++socket)
    for (const VHItemAbility& there : abilities(JewelIn(socket)))
      if (std::ranges::count(raised, there.Kind, &VHItemAbility::Kind) > 0) return there.LabelID;
  return 0;
}

// ---- Actions

bool VHJewelWork::IsOffered(E_ACTION action) const {
  switch (action) {
    case OPEN:
      // With NONE the action is still offered, but CanStart then says no. If a closed socket is
      // chosen, the number of open ones decides between this and DRAW_ANEW, so the two are never
      // offered together.
      return State() == NONE || (State() == CLOSED && OpenSockets() == 0);
    case DRAW_ANEW:
      return State() == CLOSED && OpenSockets() > 0;
    case SET:
      return State() == FREE;
    // REMOVE and TAKE_BACK are offered side by side, and the player chooses between them by price
    // and by what becomes of the jewel.
    default:
      return State() == FILLED;
  }
}

VHJewelWork::Price VHJewelWork::PriceOf(E_ACTION action) {
  switch (action) {
    case OPEN:
      return {VHJewelUtil::GetSocketing_SilverPrice(), 0};
    // The one action that costs both: the silver of an opening and gold on top.
    case DRAW_ANEW:
      return {VHJewelUtil::GetSocketing_SilverPrice(),
              VHShopUtil::GET_WORLD_PRICE(VHJewelUtil::GetSocketReset_GoldPrice())};
    case SET:
      return {VHJewelUtil::GetEquipJewel_SilverPrice(), 0};
    case REMOVE:
      return {VHJewelUtil::GetRemoveJewel_SilverPrice(), 0};
    default:
      return {0, VHJewelUtil::GetUnEquipJewel_GoldPrice()};
  }
}

bool VHJewelWork::CanStart(E_ACTION action) const {
  const auto [silver, gold] = PriceOf(action);
  // Looks at no more than the choice and the money. What else an action needs is found by Start,
  // which can give the reason.
  return State() != NONE && VHInvenUtil::HaveEnoughSilverMoney(silver) &&
         VHInvenUtil::HaveEnoughGoldMoney(gold);
}

VHForgeAnswer VHJewelWork::Start(E_ACTION action) const {
  const auto [silver, gold] = PriceOf(action);
  const bool lacksSilver = !VHInvenUtil::HaveEnoughSilverMoney(silver),
             lacksGold = !VHInvenUtil::HaveEnoughGoldMoney(gold);
  if (!VHItemRow(Object.Item) || State() == NONE) return {};
  switch (action) {
    case OPEN:
      // The item is judged before the money, so the player isn't told to find silver for an item
      // that can't have sockets.
      if (!VH_ITEM_DATA_EXTENSIONS::IsUnlockSocketItem(Object.Item)) return Refuse(13022_str);
      if (lacksSilver) return {Answer::FORBID, VHStringTable::Get(VHStrID::NOT_ENOUGH_SILVER)};
      return Ask(13026_str, engine::Format("{0:n0}", silver));
    case DRAW_ANEW:
      if (OpenSockets() == 0) return {};
      // One jewel in any socket blocks the draw, not just one in the chosen socket.
      if (std::ranges::any_of(Object.Item.mSocketInfo, [](int i) { return i > 0; }))
        return Refuse(99701_str);
      // If both are lacking, gold is the one that is named.
      if (lacksGold) return Refuse(VHStrID::NOT_ENOUGH_GOLD);
      if (lacksSilver) return Refuse(10526_str);
      return Ask(99702_str, engine::Format("{0:n0}", gold), engine::Format("{0:n0}", silver));
    case SET:
      if (lacksSilver) return Refuse(VHStrID::NOT_ENOUGH_SILVER);
      if (!Jewel) return Refuse(99709_str);
      if (!VHItemRow(Jewel.Item)) return {};
      // The clash is the text id of an ability. Ask serves here just to put its name into the
      // message; its text is taken and the answer stays a refusal.
      if (const int ability = ClashWith(Jewel.Item))
        return {Answer::REFUSE, Ask(99714_str, VHStringTable::Get(ability)).Text};
      return Ask(13050_str, VHItemUtil::GetItemName(Jewel.Item));
    case REMOVE:
      if (lacksSilver) return Refuse(VHStrID::NOT_ENOUGH_SILVER);
      return State() == FILLED ? Answer{Answer::ASK, VHStringTable::Get(13051_str), true}
                               : Refuse(99710_str);
    default:
      if (lacksGold) return Refuse(VHStrID::NOT_ENOUGH_GOLD);
      // The jewel returns to the bag and needs a free slot there. REMOVE has no such test because
      // its jewel is lost.
      if (VHInvenUtil::GetEmptySlotCountInInven() == 0) return Refuse(100541_str);
      return State() == FILLED ? Ask(99700_str) : Refuse(99710_str);
  }
}

int VHJewelWork::Obstacle(E_ACTION action) const {
  // The bag can change while the question is open. The jewel matters to SET alone, so one that was
  // chosen earlier and has gone doesn't hold up the other actions.
  const bool isThere = Object.StillThere() && (action != SET || Jewel.StillThere());
  return isThere ? 0 : VHStrID::NOT_NOW;
}

bool VHJewelWork::Send(E_ACTION action) const {
  constexpr int kSilver = 1, kGold = 2;
  VH_NETWORK_OBJECT& net = VH_NETWORK_OBJECT::Instance();
  // The request has a field for either place, and -1 marks the one that doesn't apply.
  const int worn = Object.Place == VHSlotRef::EQUIP ? Object.Slot : -1,
            bag = Object.Place == VHSlotRef::BAG ? Object.Slot : -1;
  // Both are the same request and carry no socket, since they concern the item as a whole.
  if (action == OPEN || action == DRAW_ANEW) return net.T_ITEM_HOLE(worn, bag);
  if (action == SET) return net.T_ITEM_HOLE_PLUS(worn, bag, Socket, Jewel.Slot);
  // The currency is what tells the server whether the jewel is destroyed or given back.
  return net.T_ITEM_HOLE_MINUS(worn, bag, Socket, action == REMOVE ? kSilver : kGold);
}
