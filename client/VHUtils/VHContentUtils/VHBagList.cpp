/*
 * Builds lists of the avatar's items for different purposes and sorts them into tabs. Each list
 * comes from one pass over the bag, and for the forge over the worn items too, with a test that
 * decides which filled slots are taken. The forge tests depend on the chosen tab and differ for
 * worn items, items in the bag and materials. ByTab then divides a finished list by kind of item
 * and puts higher grades first.
 */
#include "client/VHUtils/VHContentUtils/VHBagList.h"

#include <algorithm>

#include "client/VHDataTable/VHItemDownwardDataTable.h"
#include "client/VHDataTable/VHItemEnhanceDataTable.h"
#include "client/VHDataTable/VHItemUpwardDataTable.h"
#include "client/VHDataTable/VHItemWakeUpDataTable.h"
#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHUtils/VHContentUtils/VHItemTransferUtil.h"
#include "client/VHUtils/VHContentUtils/VHItemUtil.h"
#include "client/VHUtils/VHContentUtils/VHWakeUpUtil.h"
#include "client/VHUtils/VHContentUtils/VH_ITEM_DATA_EXTENSIONS.h"

using Forge = VHEnum::E_FORGE_TYPE;
using enum VHEnum::E_FORGE_TYPE;

// Keeps the slot's index in the source, not its place in the result: if only slots 0 and 3 fit,
// the entries still carry 0 and 3. Slots whose item yields no row are passed over before the test
// is asked.
template <class List, class Fits>
static void Add(VHBagList::Entries& to, const List& from, bool isWorn, Fits fits) {
  for (int slot = 0; slot < static_cast<int>(from.size()); ++slot) {
    const VHItemRow row = from[slot];
    if (row && fits(from[slot], row)) to.push_back({slot, from[slot], isWorn});
  }
}

VHBagList::Entries VHBagList::All() {
  Entries list;
  Add(list, VH_GLOBAL_DATA::CUR_AVATAR().mInventoryInfo, false, [](auto&, auto) { return true; });
  return list;
}

VHBagList::Entries VHBagList::Tradable() {
  Entries list;
  Add(list, VH_GLOBAL_DATA::CUR_AVATAR().mInventoryInfo, false,
      [](auto&, VHItemRow row) { return !VHItemUtil::IsBindItem(row); });
  return list;
}

// ---- The forge

static bool IsLow(VHItemRow row) {
  return IsBetween(row.Grade(), 1, 2);
}
static bool IsCloak(VHItemRow row) {
  return row.Sort() == VHEnum::E_ITEM_SORT::CLOAK;
}

// What the tab itself asks of an item that is to grow.
static bool CanGrow(const ITEM_FACTOR& item, VHItemRow row, Forge tab) {
  constexpr int kLeastWakeUpLevel = 45;
  switch (tab) {
    case WAKEUP:
      return row->mLevel >= kLeastWakeUpLevel && VHWakeUpUtil::ISWakeUpOk(row);
    case DownWard:
      return VH_ITEM_DATA_EXTENSIONS::IsDownWardItem(item);
    case TRANSFER:
      return VHItemTransferUtil::ISTansferUpOkItem(row);
    // The remaining tabs make no demand of their own here; their callers have already applied the
    // general rules.
    default:
      return true;
  }
}

static bool FitsWorn(const ITEM_FACTOR& item, VHItemRow row, Forge tab) {
  if (!VHItemUtil::IsAbleToEnhanceItem(row->mSort)) return false;
  // Enhancing takes worn items of any grade, so this must come before the refusal of low grades.
  if (tab == ENHANCE) return true;
  if (IsLow(row)) return false;
  if (IsOneOf(tab, UpWard, DownWard, WAKEUP, TRANSFER) && VHItemUtil::IsBindItem(row)) return false;
  if (IsOneOf(tab, UpWard, DownWard, JEWEL, WAKEUP) && IsCloak(row)) return false;
  return CanGrow(item, row, tab);
}

// Only the bag is held to the avatar's tribe.
static bool FitsFromBag(const ITEM_FACTOR& item, VHItemRow row, Forge tab) {
  const bool changesLevel = IsOneOf(tab, UpWard, DownWard);
  if (IsLow(row)) return false;
  if ((changesLevel || tab == WAKEUP) && (VHItemUtil::IsBindItem(row) || IsCloak(row)))
    return false;
  // The item's tribe number is one above the avatar's: an avatar of tribe 0 needs items with 1,
  // one of tribe 2 needs 3.
  if (changesLevel && row->mEquipTribe != VH_GLOBAL_DATA::CUR_AVATAR().RealTribe() + 1)
    return false;
  return CanGrow(item, row, tab);
}

static bool IsMaterial(int index, Forge tab) {
  constexpr int kMeltMaterial = 99672;
  switch (tab) {
    case ENHANCE:
      return VHItemEnhanceDataTable::IsMaterialItem(index);
    case MELT:
      return index == kMeltMaterial;
    case UpWard:
      return VHItemUpwardDataTable::IsMaterialItem(index);
    case DownWard:
      return VHItemDownwardDataTable::IsMaterialItem(index);
    case WAKEUP:
      return VHItemWakeUpDataTable::IsMaterialItem(index);
    // JEWEL lands here as well, because its stones are recognised by sort in FitsBag and not by
    // index.
    default:
      return false;
  }
}

// Separates items to be worked on from what is used up on them. Whatever can be enhanced is judged
// by the rules for items; the rest gets in only as a material of this tab, or as a jewel for
// JEWEL.
static bool FitsBag(const ITEM_FACTOR& item, VHItemRow row, Forge tab) {
  const bool canEnhance = VHItemUtil::IsAbleToEnhanceItem(row->mSort);
  if (tab == ENHANCE) return canEnhance || IsMaterial(item.mIndex, tab);
  if (tab == JEWEL)
    return canEnhance ? !IsLow(row) && !IsCloak(row) : VHItemUtil::IsJewelItem(row->mSort);
  return canEnhance ? FitsFromBag(item, row, tab) : IsMaterial(item.mIndex, tab);
}

VHBagList::Entries VHBagList::ForForge(Forge tab) {
  const G_AVATAR_INFO& me = VH_GLOBAL_DATA::CUR_AVATAR();
  Entries list;
  // Worn items are added first, so they come before those from the bag, and ByTab keeps that order
  // among equal ranks.
  Add(list, me.mEquipInfo, true, [=](auto& item, auto row) { return FitsWorn(item, row, tab); });
  Add(list, me.mInventoryInfo, false,
      [=](auto& item, auto row) { return FitsBag(item, row, tab); });
  return list;
}

// ---- Tabs

VHBagList::E_BAG_TYPE VHBagList::TabOf(VHItemRow item) {
  const auto sort = item.Sort();
  // The first test that matches decides, and whatever matches none ends up in ETC.
  return VHItemUtil::IsWeaponItem(sort)       ? WEAPON
         : VHItemUtil::IsArmorItem(sort)      ? ARMOR
         : VHItemUtil::IsAccessorieItem(sort) ? ACCESSORIE
                                              : ETC;
}

std::array<VHBagList::Entries, VHBagList::COUNT> VHBagList::ByTab(const Entries& entries) {
  struct Ranked {
    int rank;
    // Points into the caller's list, which stays unchanged during the call. The entries are copied
    // into the result only after sorting.
    const Entry* entry;
  };
  std::array<std::vector<Ranked>, COUNT> ranked;
  for (const Entry& entry : entries) {
    const VHItemRow row = entry.Item;
    if (!row) continue;
    const E_BAG_TYPE tab = TabOf(row);
    const int sort = tab == ETC ? static_cast<int>(row.Sort()) : 0;
    // Grade outweighs sort as long as sorts stay below 1000: in ETC, grade 3 with sort 25 gives
    // 3025 and precedes grade 2 with sort 40, at 2040. In the other tabs grade alone counts.
    ranked[tab].push_back({row.Grade() * 1000 + sort, &entry});
  }
  std::array<Entries, COUNT> tabs;
  for (int tab = 0; tab < COUNT; ++tab) {
    // Highest rank first. The sort is stable, so items of equal rank keep the order in which they
    // were listed.
    std::ranges::stable_sort(ranked[tab], std::greater(), &Ranked::rank);
    for (const Ranked& item : ranked[tab]) tabs[tab].push_back(*item.entry);
  }
  return tabs;
}
