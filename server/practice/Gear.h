#pragma once

#include "client/VHDataTable/VHItemDataTable.h"

// The plainest piece of gear of that sort for a tribe and level, or 0.
int FindGear(VHEnum::E_ITEM_SORT sort, int tribe, int level);
VHEnum::E_ITEM_SORT WeaponSort(int tribe, int kind);

// What another tribe has in place of that piece, of the same level and quality; 0: nothing.
int GearOfTribe(const VH_ITEM_DATA& piece, VHEnum::E_ITEM_SORT sort, int tribe);

// The same piece for another level, and the next better one of its level; 0: there is none.
int GearOfLevel(const VH_ITEM_DATA& piece, int level);
int NextLineOf(const VH_ITEM_DATA& piece);
