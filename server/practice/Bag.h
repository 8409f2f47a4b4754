#pragma once

#include <algorithm>
#include <cstdint>
#include <initializer_list>

#include "client/VHDataTable/VHItemDataTable.h"
#include "client/VHGlobalData/ItemRecords.h"

// Lists of items: a bag, the gear, a store, the offer of a trade. An item without index is a free slot.

inline constexpr int kScrollOfTravel = 99154;

template <typename List>
bool Has(const List& list, int slot) {
  return slot >= 0 && slot < static_cast<int>(list.size()) && list[slot].mIndex != 0;
}

template <typename List>
int SlotOf(const List& list, int item) {  // -1: not there
  const auto found = std::ranges::find(list, item, &ITEM_FACTOR::mIndex);
  return found == list.end() ? -1 : static_cast<int>(found - list.begin());
}

// The slot that was asked for if it is free, else the first free one, or -1.
template <typename List>
int FreeSlot(const List& list, int wanted) {
  const bool is_free =
      wanted >= 0 && wanted < static_cast<int>(list.size()) && list[wanted].mIndex == 0;
  return is_free ? wanted : SlotOf(list, 0);
}

inline const VH_ITEM_DATA& DataOf(int item) {
  static const VH_ITEM_DATA kUnknown;
  const VH_ITEM_DATA* data = nullptr;
  return VHItemDataTable::TRY_GET_ITEM_DATA(item, data) ? *data : kUnknown;
}

// The slot that was asked for, else a stack of the same, or a free one; -1 for none.
template <typename List>
int PlaceFor(const List& list, const ITEM_FACTOR& item, int wanted = -1) {
  constexpr int kMostInStack = 999'999;
  const auto stack = std::ranges::find_if(list, [&](const ITEM_FACTOR& there) {
    return there.mIndex == item.mIndex &&
           std::int64_t{there.mDuplication} + item.mDuplication <= kMostInStack;
  });
  const bool stacks = wanted < 0 && DataOf(item.mIndex).mStacking == 1 && stack != list.end();
  return stacks ? static_cast<int>(stack - list.begin()) : FreeSlot(list, wanted);
}

// Whether all of them find a place; the list is a copy, to try it.
template <typename List>
bool Fits(List list, std::initializer_list<ITEM_FACTOR> items) {
  for (ITEM_FACTOR item : items) {
    if (!item.mIndex) continue;
    const int place = PlaceFor(list, item);
    if (place < 0) return false;
    item.mDuplication += list[place].mDuplication;
    list[place] = item;
  }
  return true;
}
