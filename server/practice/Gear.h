#pragma once

#include "client/VHDataTable/VHItemDataTable.h"

// The plainest piece of gear of that sort for a tribe and level, or 0.
int FindGear(VHEnum::E_ITEM_SORT sort, int tribe, int level);
VHEnum::E_ITEM_SORT WeaponSort(int tribe, int kind);
