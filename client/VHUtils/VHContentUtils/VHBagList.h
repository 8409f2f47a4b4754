#pragma once

#include <array>
#include <vector>

#include "client/VHDefine/E_FORGE_TYPE.h"
#include "client/VHUtils/VHContentUtils/VHItemRow.h"

// What a grid of the current avatar's items lists.
struct VHBagList {
  enum E_BAG_TYPE { WEAPON = 0, ARMOR = 1, ACCESSORIE = 2, ETC = 3, COUNT = 4 };  // the tabs

  struct Entry {
    int Slot;  // of the bag, or of the equipment if it is worn
    ITEM_FACTOR Item;
    bool IsWorn = false;
  };
  using Entries = std::vector<Entry>;

  static Entries All();                               // the bag
  static Entries Tradable();                          // … without what is bound
  static Entries ForForge(VHEnum::E_FORGE_TYPE tab);  // what can grow there, and its materials

  static E_BAG_TYPE TabOf(VHItemRow item);
  // By tab, the best first. Items without a row are left out.
  static std::array<Entries, COUNT> ByTab(const Entries& entries);
};
