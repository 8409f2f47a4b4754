#pragma once

#include "tools/content/Items.h"

constexpr int kBooks = -100;  // stands for the manuals, which are many

// Items that share a sort but not a use have a picture of their own, so that a bag can be read
// without its texts.
struct ItemSign {
  int item;                    // the first of those that do the same
  const char* glyph;           // of the art's small drawings
  unsigned color;              // in place of its main one; 0: as it is drawn
  const char* mark = nullptr;  // a sign that it carries
};

constexpr ItemSign kItemSigns[] = {
    {23, "potion", 0xD9534A},
    {29, "potion", 0x4F8FD9},
    {128, "catapult", 0},
    {99300, "horn", 0},
    {99505, "incense", 0xD9534A},
    {138, "whetstone", 0},
    {139, "whetstone", 0x4F8FD9, "shield"},
    {99251, "whetstone", 0xF2B84B, "star"},
    {99672, "vial", 0},
    {150, "rolled scroll", 0, "gate"},
    {99154, "rolled scroll", 0x9CCBEA, "feather"},
    {99153, "talisman", 0},
    {99149, "incense", 0},
    {132, "small pill", 0xD9534A, "fist"},
    {133, "small pill", 0x9B6BD3, "eye"},
    {134, "small pill", 0xEE8A3C, "flame"},
    {135, "small pill", 0x3FA9A5, "shield"},
    {136, "small pill", 0xE58BAA, "heart"},
    {137, "small pill", 0x4F8FD9, "drop"},
    {99707, "fine pill", 0xD9534A, "fist"},
    {99708, "fine pill", 0x9B6BD3, "eye"},
    {99709, "fine pill", 0xEE8A3C, "flame"},
    {99710, "fine pill", 0x3FA9A5, "shield"},
    {99711, "fine pill", 0xE58BAA, "heart"},
    {99712, "fine pill", 0x4F8FD9, "drop"},
    {99317, "five pills", 0},
    {90033, "breath stone", 0},
    {90034, "jade ring", 0},
    {90035, "pearl", 0},
    {99323, "cracked stone", 0},
    {99326, "spirit orb", 0},
    {90343, "spirit orb", 0xF2B84B},
    {99327, "page", 0},
    {99543, "map", 0xF2B84B, "chest"},
    {99194, "rolled scroll", 0, "person"},
    {99195, "rolled scroll", 0xE58BAA, "banner"},
    {99196, "mask", 0},
    {99235, "key", 0},
    {99663, "pass", 0x7D8B9C, "skull"},
    {99314, "box", 0x9B6BD3, "dragon"},
    {90265, "box", 0x3FA9A5, "cup"},
    {90310, "box", 0, "twin swords"},
    {2094, "melon", 0},
    {2501, "egg", 0xD9534A},
    {2502, "egg", 0x4F8FD9},
    {2503, "egg", 0xF2B84B},
    {90011, "coin", 0},
    {kFirstJewel, "gem", 0xD9534A},
    {kFirstJewel + 1, "gem", 0x4F8FD9},
    {kFirstJewel + 2, "round gem", 0x5BB56A},
    {kFirstJewel + 3, "round gem", 0xF2B84B},
    {kFirstJewel + 4, "round gem", 0x9B6BD3},
    {kFirstJewel + 5, "long gem", 0xEE8A3C},
    {kFirstJewel + 6, "long gem", 0xE58BAA},
    {kFirstJewel + 7, "long gem", 0xC9D3DE},
    {kPets[0], "squirrel", 0},
    {kPets[1], "fox", 0},
    {kPets[2], "crane", 0},
    {kPets[3], "wolf", 0},
    {kPets[4], "tiger", 0},
    {kPets[5], "phoenix", 0},
    {kPets[6], "dragon", 0},
    {kPets[7], "dragon", 0x4F8FD9},
    {kPets[8], "dragon", 0xEE8A3C},
    {kPets[9], "toad", 0},
    // Of all tribes, then of each
    {kBooks, "manual", 0x3FA9A5, "lotus"},
    {kBooks + 1, "manual", 0x4F8FD9, "cloud"},
    {kBooks + 2, "manual", 0x9B6BD3, "moon"},
    {kBooks + 3, "manual", 0xD9534A, "lotus"},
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
