#pragma once

#include "client/VHGlobalData/ItemRecords.h"

// A slot of the current avatar together with the item that the player saw in it. Whatever spends,
// moves or sells that item asks first whether it is still there.
struct VHSlotRef {
  enum E_PLACE { NONE, BAG, EQUIP, STORE };

  E_PLACE Place = NONE;
  int Slot = -1;
  ITEM_FACTOR Item;

  static VHSlotRef InBag(int slot, const ITEM_FACTOR& item) { return {BAG, slot, item}; }
  static VHSlotRef Worn(int slot, const ITEM_FACTOR& item) { return {EQUIP, slot, item}; }
  static VHSlotRef Stored(int slot, const ITEM_FACTOR& item) { return {STORE, slot, item}; }

  explicit operator bool() const { return Place != NONE; }
  const ITEM_FACTOR* Now() const;  // what the slot holds; null for a slot that isn't there
  // The same item, whatever became of its count and experience.
  bool StillThere() const;
  int CountNow() const { return StillThere() ? Now()->mDuplication : 0; }
};
