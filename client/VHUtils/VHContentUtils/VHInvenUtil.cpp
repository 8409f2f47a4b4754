/*
 * Compares the current avatar's purses with a price and looks through the bag for items and for
 * room. The slot searches run through FirstSlot, so they give the lowest place that meets a
 * condition, or -1. Finding a place and checking for space both rely on FitsStack, which keeps the
 * stack limit the same for the two. Nothing is reserved or changed, so a slot that was found is
 * good only until the bag changes.
 */
#include "client/VHUtils/VHContentUtils/VHInvenUtil.h"

#include <algorithm>

#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHUtils/VHContentUtils/VHItemUtil.h"

static constexpr int kSilverItem = 1;  // goes to the purse

template <class Condition>
static int FirstSlot(Condition meets) {
  const auto& bag = VH_GLOBAL_DATA::CUR_AVATAR().mInventoryInfo;
  const auto found = std::find_if(bag.begin(), bag.end(), meets);
  return found == bag.end() ? -1 : static_cast<int>(found - bag.begin());
}

static bool FitsStack(const ITEM_FACTOR& slot, int itemIndex, int count) {
  // Added in 64 bits so that a large count can't overflow. With 999,990 in the slot, 9 more fit
  // and 10 don't.
  return slot.mIndex == itemIndex &&
         std::int64_t{slot.mDuplication} + count <= VHInvenUtil::kMaxStack;
}

bool VHInvenUtil::HaveEnoughSilverMoney(int cost) {
  return VH_GLOBAL_DATA::CUR_AVATAR().mInventorySilverMoney >= cost;
}

bool VHInvenUtil::HaveEnoughGoldMoney(int gold) {
  return VH_GLOBAL_DATA::CUR_AVATAR().mGoldMoney >= gold;
}

bool VHInvenUtil::HaveEnoughKillPoint(int killPoint) {
  return VH_GLOBAL_DATA::CUR_AVATAR().mKillPlayerPoint[1] >= killPoint;
}

std::int64_t VHInvenUtil::GetItemTotalAmountInInven(int itemIndex) {
  std::int64_t total = 0;
  for (const ITEM_FACTOR& slot : VH_GLOBAL_DATA::CUR_AVATAR().mInventoryInfo) {
    if (slot.mIndex > 0 && slot.mIndex == itemIndex) total += slot.mDuplication;
  }
  return total;
}

int VHInvenUtil::GetEmptySlotCountInInven() {
  return static_cast<int>(std::ranges::count_if(VH_GLOBAL_DATA::CUR_AVATAR().mInventoryInfo,
                                                [](const auto& slot) { return slot.mIndex <= 0; }));
}

int VHInvenUtil::GetEmptySlotIndexInInven() {
  return FirstSlot([](const ITEM_FACTOR& slot) { return slot.mIndex == 0; });
}

int VHInvenUtil::GetItemSlotIndexInInven(int itemIndex) {
  if (itemIndex <= 0) return -1;
  return FirstSlot([&](const ITEM_FACTOR& slot) { return slot.mIndex == itemIndex; });
}

int VHInvenUtil::GetAvailableSlotIndexInInven(int ItemIndex, int itemCount) {
  const VHItemRow item = ItemIndex;
  if (!item) return -1;
  return VHItemUtil::IsDuplicateItem(item)
             ? GetAvailableSlotIndexForDpItemInInven(ItemIndex, itemCount)
             : GetEmptySlotIndexInInven();
}

int VHInvenUtil::GetAvailableSlotIndexForDpItemInInven(int itemIndex, int itemCount) {
  // The count is never split over stacks: 10 more don't fit on 999,995, so they go to another
  // stack with room or to an empty slot.
  const int stack =
      FirstSlot([&](const ITEM_FACTOR& slot) { return FitsStack(slot, itemIndex, itemCount); });
  return stack >= 0 ? stack : GetEmptySlotIndexInInven();
}

bool VHInvenUtil::CheckInvenSpace(const ITEM_FACTOR& itemFactor) {
  const VHItemRow item = itemFactor;
  if (!item) return false;
  if (itemFactor.mIndex == kSilverItem) {
    // Silver needs no slot, so only the purse after the gain counts: 1,999,999,990 plus 10 just
    // reaches the limit and is accepted.
    const std::int64_t silver = VH_GLOBAL_DATA::CUR_AVATAR().mInventorySilverMoney;
    return IsBetween(silver + itemFactor.mDuplication, 1, kMaxSilver);
  }
  if (GetEmptySlotIndexInInven() >= 0) return true;
  // From here on no slot is empty. Equipment then has nowhere to go, while other items may still
  // fit on a stack.
  if (VHItemUtil::IsEquipItem(item->mSort)) return false;
  return FirstSlot([&](const ITEM_FACTOR& slot) {
           return FitsStack(slot, itemFactor.mIndex, itemFactor.mDuplication);
         }) >= 0;
}
