#include "server/practice/Gear.h"

#include <algorithm>

int FindGear(VHEnum::E_ITEM_SORT sort, int tribe, int level) {
  constexpr int kFirstGear = 10'000, kTier = 1000, kLastTier = 14;  // below it are items of use
  const int first = kFirstGear + kTier * std::clamp(level / 10, 0, kLastTier);
  const VH_ITEM_DATA* item;
  for (int index = first; index < first + 100; ++index) {
    if (VHItemDataTable::TRY_GET_ITEM_DATA(index, item) && item->mSort == sort &&
        (item->mEquipTribe == 1 || item->mEquipTribe == tribe + 1)) {
      return index;
    }
  }
  return 0;
}

VHEnum::E_ITEM_SORT WeaponSort(int tribe, int kind) {
  using enum VHEnum::E_ITEM_SORT;
  constexpr VHEnum::E_ITEM_SORT kSorts[3][3] = {{JUNG_SWORD, JUNG_KNIFE, JUNG_MANDOLIN},
                                                {SAPA_KNIFE, SAPA_SABER, SAPA_MANDOLIN},
                                                {MAKYO_SABER, MAKYO_KNIFE, MAKYO_MANDOLIN}};
  return kSorts[std::clamp(tribe, 1, 3) - 1][std::clamp(kind, 1, 3) - 1];
}
