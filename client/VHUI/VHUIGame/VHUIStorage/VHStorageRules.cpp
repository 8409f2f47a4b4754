/*
 * Decides from the avatar's data whether an item may cross between bag and storage, and sends the
 * request. The WhyNot functions only answer with a text id; Move does the sending and doesn't ask
 * them, so callers have to do that first.
 */
#include "client/VHUI/VHUIGame/VHUIStorage/VHStorageRules.h"

#include <algorithm>
#include <cstdint>

#include "client/VHDefine/VHStrID.h"
#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHNetwork/VH_NETWORK_OBJECT.h"
#include "client/VHUtils/VHContentUtils/VHInvenUtil.h"
#include "client/VHUtils/VHContentUtils/VHItemUtil.h"

// The slot numbers come in rising order, without the free ones: with items in 0, 3 and 7 the list
// is {0, 3, 7}.
std::vector<int> VHStorageRules::UsedSlots() {
  const auto& store = VH_GLOBAL_DATA::CUR_AVATAR().mStoreInfo;
  std::vector<int> slots;
  for (int slot = 0; slot < static_cast<int>(store.size()); ++slot)
    if (store[slot].mIndex > 0) slots.push_back(slot);
  return slots;
}

bool VHStorageRules::HasRoomFor(const VHSlotRef& item) {
  const bool stacks = VHItemUtil::IsDuplicateItem(VHItemRow(item.Item));
  return std::ranges::any_of(VH_GLOBAL_DATA::CUR_AVATAR().mStoreInfo, [&](const auto& stored) {
    // The whole count has to fit into one slot. The sum is 64 bits wide so that it can't overflow
    // before the comparison.
    const std::int64_t together = std::int64_t{stored.mDuplication} + item.CountNow();
    return stored.mIndex == 0 ||
           (stacks && stored.mIndex == item.Item.mIndex && together <= VHInvenUtil::kMaxStack);
  });
}

int VHStorageRules::WhyNotToBag(const VHSlotRef& item) {
  if (item.Place != VHSlotRef::STORE || !item.StillThere()) return 12718_str;
  const int slot = VHInvenUtil::GetAvailableSlotIndexInInven(item.Item.mIndex, item.CountNow());
  return slot < 0 ? VHStrID::BAG_LACKS_SLOTS : 0;
}

// The first obstacle found is the one reported: the choice, then the room, then the silver.
int VHStorageRules::WhyNotToStorage(const VHSlotRef& item) {
  if (item.Place != VHSlotRef::BAG || !item.StillThere()) return 12717_str;
  if (!HasRoomFor(item)) return 12714_str;
  return VHInvenUtil::HaveEnoughSilverMoney(LEAST_SILVER) ? 0 : 12803_str;
}

void VHStorageRules::Move(const VHSlotRef& item, int count) {
  constexpr int kAnySlot = -1;  // the server finds one
  // Checked again here because time may pass between the choice and this call, for instance while
  // the player enters a count.
  if (count <= 0 || !item.StillThere()) return;
  auto& server = VH_NETWORK_OBJECT::Instance();
  if (item.Place == VHSlotRef::STORE) server.T_STORE_TO_INVENTORY(item.Slot, count, kAnySlot);
  if (item.Place == VHSlotRef::BAG) server.T_INVENTORY_TO_STORE(item.Slot, count, kAnySlot);
}
