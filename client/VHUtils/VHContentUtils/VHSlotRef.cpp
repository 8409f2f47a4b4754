/*
 * Looks up a remembered slot in the avatar's present lists and compares what it holds with the
 * item seen earlier.
 */
#include "client/VHUtils/VHContentUtils/VHSlotRef.h"

#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHUtils/VHContentUtils/VHRules.h"
#include "client/VHUtils/VHContentUtils/VH_ITEM_DATA_EXTENSIONS.h"

const ITEM_FACTOR* VHSlotRef::Now() const {
  const G_AVATAR_INFO& me = VH_GLOBAL_DATA::CUR_AVATAR();
  const auto find = [this](const auto& list) -> const ITEM_FACTOR* {
    // The default slot of -1 fails this check and gives null.
    return IsBetween(Slot, 0, std::ssize(list) - 1) ? &list[Slot] : nullptr;
  };
  return Place == BAG     ? find(me.mInventoryInfo)
         : Place == EQUIP ? find(me.mEquipInfo)
         : Place == STORE ? find(me.mStoreInfo)
                          : nullptr;
}

bool VHSlotRef::StillThere() const {
  const ITEM_FACTOR* now = Now();
  // An index of 0 or less counts as an empty slot.
  return now && now->mIndex > 0 && VH_ITEM_DATA_EXTENSIONS::IsAuctionEqualItem(*now, Item);
}
