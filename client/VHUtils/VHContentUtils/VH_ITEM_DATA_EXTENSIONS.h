#pragma once

#include <string>

#include "client/VHGlobalData/ItemRecords.h"

// What can be said of an item record.
struct VH_ITEM_DATA_EXTENSIONS {
  static std::string GetItemName(const ITEM_FACTOR& item);
  static std::string GetReinforcedName(const ITEM_FACTOR& item);  // "+12(3) name"

  // The same item apart from count and experience.
  static bool IsAuctionEqualItem(const ITEM_FACTOR& myItem, const ITEM_FACTOR& objectItem);

  // ---- Which items of the bag fit a tab of the forge
  static bool IsMeltIEquiptem(const ITEM_FACTOR& item) { return item.mIndex != 0; }
  static bool IsDownWardItem(const ITEM_FACTOR& item);      // without jewels
  static bool IsUnlockSocketItem(const ITEM_FACTOR& item);  // without any socket

  // Whether an item of the bag fills a slot of the weapon collection, and whether it could be grown
  // into one that does. Any item of the same sort, grade, level and tribe will do, but for pets.
  static bool IsCollectionEqualItem_With_Melt_Improve(const ITEM_FACTOR& myItem,
                                                      const ITEM_FACTOR& objectItem);
  static bool IsCollectionEqualItem_None_Melt_Improve(const ITEM_FACTOR& myItem,
                                                      const ITEM_FACTOR& objectItem);
};
