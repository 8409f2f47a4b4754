#pragma once

#include "tools/content/Items.h"

// Items that share a sort but not a use have a picture of their own, so that a bag can be read
// without its texts.
struct ItemSign {
  int item;           // the first of those that do the same
  const char* glyph;  // of the art's small drawings
  unsigned color;     // in place of its main one; 0: as it is drawn
};

constexpr ItemSign kItemSigns[] = {
    {23, "potion", 0xD9534A},
    {29, "potion", 0x4F8FD9},
    {128, "wall", 0},
    {99300, "call", 0xF2B84B},
    {99505, "flame", 0xF2B84B},
    {138, "mountain", 0x9A958A},
    {139, "shield", 0x9CCBEA},
    {99251, "mountain", 0xF2B84B},
    {99672, "drop", 0x3FA9A5},
    {150, "scroll", 0},
    {99154, "feather", 0x9CCBEA},
    {99153, "guard", 0xF2B84B},
    {99149, "flame", 0x9CCBEA},
    {132, "pill", 0xD9534A},
    {133, "pill", 0x9CCBEA},
    {134, "pill", 0xEE8A3C},
    {135, "pill", 0x3FA9A5},
    {136, "pill", 0xE58BAA},
    {137, "pill", 0x4F8FD9},
    {99707, "fist", 0xD9534A},
    {99708, "eye", 0x9CCBEA},
    {99709, "flame", 0xEE8A3C},
    {99710, "shield", 0x3FA9A5},
    {99711, "heart", 0xE58BAA},
    {99712, "drop", 0x4F8FD9},
    {99317, "flower", 0},
    {90033, "whirl", 0x9A958A},
    {90034, "whirl", 0x5BB56A},
    {90035, "moon", 0xF7F3E8},
    {99323, "bolt", 0xEE8A3C},
    {99326, "whirl", 0xF2B84B},
    {99327, "book", 0x9A958A},
    {99194, "people", 0xF2B84B},
    {99195, "banner", 0xE58BAA},
    {99196, "eye", 0x9B6BD3},
    {99235, "key", 0},
    {99663, "skull", 0xF7F3E8},
    {2501, "moon", 0xE58BAA},
    {90011, "gold", 0},
    {kFirstJewel, "gem", 0xD9534A},
    {kFirstJewel + 1, "gem", 0x4F8FD9},
    {kFirstJewel + 2, "gem", 0x5BB56A},
    {kFirstJewel + 3, "gem", 0xF2B84B},
    {kFirstJewel + 4, "gem", 0x9B6BD3},
    {kFirstJewel + 5, "gem", 0xEE8A3C},
    {kFirstJewel + 6, "gem", 0xE58BAA},
    {kFirstJewel + 7, "gem", 0xC9D3DE},
    {kFirstPet, "paw", 0xB9794A},
    {kFirstPet + 1, "paw", 0xEE8A3C},
    {kFirstPet + 2, "feather", 0xF7F3E8},
    {kFirstPet + 3, "paw", 0x9A958A},
    {kFirstPet + 4, "claws", 0xF2B84B},
    {kFirstPet + 5, "wing", 0xD9534A},
};

constexpr int kFirstSignIcon = 3200, kNumGrades = 4;
constexpr int kNumSigns = static_cast<int>(std::size(kItemSigns));
constexpr int SignIcon(int sign, int grade) {
  return kFirstSignIcon + sign * kNumGrades + grade - 1;
}

inline void GiveSign(VH_ITEM_DATA& item, int kind) {
  for (int sign = 0; sign < kNumSigns; ++sign)
    if (kItemSigns[sign].item == kind)
      item.mDataNumber2D = SignIcon(sign, static_cast<int>(item.mType));
}
