#pragma once

#include "client/VHDataTable/VHItemDataTable.h"

// Gear comes in tiers, each for a further ten levels, and in lines: the four grades, and two more
// steps of the highest one.
constexpr int kNumTiers = 15;
constexpr int kNumLines = 6;
constexpr int kMaxLevel = 145;
constexpr int TierLevel(int tier) {
  return tier == 0 ? 1 : tier * 10;
}

// What a set of gear is made of, in the order of its item indexes.
enum Piece {
  kWeapons = 0,  // nine: three kinds for each tribe
  kClothes = 9,  // cloth, gloves and boots for each tribe
  kCloak = 18,   // the rest is for all tribes
  kNecklace,
  kRing,
  kNumPieces,
};
constexpr int GearIndex(int tier, int line, int piece) {
  return 10000 + tier * 1000 + line * 100 + piece;
}

// Gear has five models, from plain to splendid. All wear this one where tribes make war.
constexpr int kNumGearModels = 5;
constexpr int kUniformModel = 6;

// Other ranges of item indexes.
constexpr int kFirstCostume = 30000;
constexpr int kFirstDecoration = 30100;  // three sorts
constexpr int kFirstJewel = 30200;       // eight effects in four grades
constexpr int kFirstPet = 30300;
constexpr int kFirstQuestItem = 30400;
constexpr int kNumQuestItems = 10;
constexpr int kFirstOtherSort = 30500;  // plus the sort

// Their place here, from 1, is the number of their model. The dragons and the toad can't be
// composed.
constexpr int kPets[] = {kFirstPet,     kFirstPet + 1, kFirstPet + 2, kFirstPet + 3, kFirstPet + 4,
                         kFirstPet + 5, 90185,         90186,         90358,         99695};

// Skill books: 36 that can be composed, on their fixed indexes, and one for each other skill.
int SkillBookIndex(int skill);

// Not every number up to the last is a sort.
constexpr bool IsItemSort(int sort) {
  return (sort >= 1 && sort <= 22) || sort == 28 || (sort >= 75 && sort <= 100);
}
// Things of the quick slots, which one has to tell apart in a fight, have icons of their own. Potions
// come in three sizes, from 0.
constexpr int kReturnIcon = 3120, kTravelIcon = 3121;
constexpr int PotionIcon(bool mana, int size) {
  return 3100 + mana * 10 + size;
}

constexpr int ItemIcon(VHEnum::E_ITEM_SORT sort, VHEnum::E_ITEM_GRADE grade) {
  return 2000 + static_cast<int>(sort) * 10 + static_cast<int>(grade);
}
