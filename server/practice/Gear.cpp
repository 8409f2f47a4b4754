#include "server/practice/Gear.h"

#include <algorithm>

// Gear is numbered by tiers of ten levels, then by lines of quality, then by piece.
static constexpr int kFirstGear = 10'000, kTier = 1000, kLine = 100, kLastTier = 14;

static int FindInLine(int first, VHEnum::E_ITEM_SORT sort, int tribe) {
  const VH_ITEM_DATA* item;
  for (int index = first; index < first + kLine; ++index) {
    // An mEquipTribe of 1 fits all tribes; otherwise it is the tribe plus one.
    if (VHItemDataTable::TRY_GET_ITEM_DATA(index, item) && item->mSort == sort &&
        (item->mEquipTribe == 1 || item->mEquipTribe == tribe + 1)) {
      return index;
    }
  }
  return 0;
}

int FindGear(VHEnum::E_ITEM_SORT sort, int tribe, int level) {
  // Level 37 searches 13,000 to 13,099; levels from 140 on share the last tier.
  return FindInLine(kFirstGear + kTier * std::clamp(level / 10, 0, kLastTier), sort, tribe);
}

int GearOfTribe(const VH_ITEM_DATA& piece, VHEnum::E_ITEM_SORT sort, int tribe) {
  // The division cuts off the piece within its line: 13,205 searches from 13,200.
  return piece.mIndex < kFirstGear ? 0 : FindInLine(piece.mIndex / kLine * kLine, sort, tribe);
}

static int GearAt(const VH_ITEM_DATA& piece, int index) {
  const VH_ITEM_DATA* found;
  const bool is_same = piece.mIndex >= kFirstGear &&
                       VHItemDataTable::TRY_GET_ITEM_DATA(index, found) &&
                       found->mSort == piece.mSort;
  return is_same ? index : 0;
}

int GearOfLevel(const VH_ITEM_DATA& piece, int level) {
  // Only full tens count: 13,205 of level 30 becomes 15,205 for level 55.
  return GearAt(piece, piece.mIndex + kTier * (level / 10 - piece.mLevel / 10));
}

int NextLineOf(const VH_ITEM_DATA& piece) {
  return GearAt(piece, piece.mIndex + kLine);
}

VHEnum::E_ITEM_SORT WeaponSort(int tribe, int kind) {
  using enum VHEnum::E_ITEM_SORT;
  constexpr VHEnum::E_ITEM_SORT kSorts[3][3] = {{JUNG_SWORD, JUNG_KNIFE, JUNG_MANDOLIN},
                                                {SAPA_KNIFE, SAPA_SABER, SAPA_MANDOLIN},
                                                {MAKYO_SABER, MAKYO_KNIFE, MAKYO_MANDOLIN}};
  return kSorts[std::clamp(tribe, 1, 3) - 1][std::clamp(kind, 1, 3) - 1];
}
