#pragma once

#include "client/VHDataTable/VHItemDataTable.h"
#include "tools/content/World.h"

// What the player reads of an item: what it is good for, in a sentence or two. `kind` is the first
// of the items that do the same. Skill books, which name their skill, have theirs from elsewhere.
Words DescribeItem(const VH_ITEM_DATA& item, int kind);
Words DescribeSkillBook(const Words& skill, const Words& weapon);
