#pragma once

#include <span>
#include <string>

#include "client/VHUtils/VHContentUtils/VHItemRow.h"

// What the market trades in, and what the player looks for in it.
class ItemFilter {
 public:
  using E_ITEM_SORT = VHEnum::E_ITEM_SORT;

  // The five categories in the order in which they are shown and asked for.
  struct Category {
    std::span<const E_ITEM_SORT> Sorts;  // the first is NONE, which stands for no choice
    E_ITEM_SORT ItemFilter::*Chosen;
  };
  static const std::span<const Category> Categories;

  static std::string GetAuctionSortName(E_ITEM_SORT sort);
  static bool IsTraded(E_ITEM_SORT sort);  // whether any category has it

  // The server has searched for the sort itself: here its category is enough.
  bool IsFilterItem(VHItemRow data) const;
  E_ITEM_SORT GetCurrFilterSort() const;  // the chosen one, or NONE
  void ClearFilter() { *this = {}; }
  void ClearSortOption();

  E_ITEM_SORT WeaponSort{}, ArmorSort{}, DecoSort{}, ETCSort{}, PotionSort{};
  VHEnum::E_ITEM_GRADE Grade{};  // NONE: any
  std::string SearchStr;         // a part of the name, with its capitals
};
