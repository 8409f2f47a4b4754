/*
 * Holds the item ids and recipe tables that the composition tests share. LoadRecipes fills the
 * tables of a rig, and the tests then compose these items by id. Their expected prices and chances
 * follow from the numbers here, so a change to a recipe must be carried over to them.
 */
#pragma once

#include "client/VHDataTable/VHEventComposeDataTable.h"
#include "client/VHDataTable/VHGemComposeDataTable.h"
#include "client/VHDataTable/VHPetComposeTable.h"
#include "client/VHDataTable/VHPetDataTable.h"
#include "client/VHDataTable/VHWeaponComposeDataTable.h"
#include "client/VHUtils/VHContentUtils/VHComposeUtil.h"
#include "tests/client/VHUtils/VHContentUtils/RulesRig.h"

// Items to compose, and a recipe for each kind.
enum : int {
  // The tests spell these values out in their expected strings, as in "31:75.00" for kPet.
  kRing = 11,
  kFineRing,
  kJewel = 21,
  kPet = 31,
  kDivinePet,
  kEventItem = 41,
  kBook = 40,
  kOre = 138,
};

inline void LoadRecipes(RulesRig& rules) {
  using enum VHEnum::E_ITEM_SORT;
  // The index doubles as the name id, and the grade is a plain number cast to the enum.
  const auto item = [](int index, VHEnum::E_ITEM_SORT sort, int grade) {
    return VH_ITEM_DATA{.mIndex = index,
                        .mNameID = index,
                        .mType = static_cast<VHEnum::E_ITEM_GRADE>(grade),
                        .mSort = sort};
  };
  rules.Load<VHItemDataTable>({item(kRing, RING, 1), item(kFineRing, RING, 2),
                               item(kJewel, JEWEL, 1), item(kPet, MYSTIC, 3),
                               item(kDivinePet, MYSTIC, 4), item(kEventItem, QUEST, 1),
                               item(kBook, SKILL_BOOK, 1), item(kOre, QUEST, 1),
                               item(139, QUEST, 1), item(VHComposeUtil::RedDragon, MYSTIC, 4)});
  // The weights are out of a million: 750'000 is shown as 75.00 for kPet and 250'000 as 25.00 for
  // kDivinePet. The middle reward is 0, no item, and doesn't appear among the expected chances.
  rules.Load<VHPetComposeTable>({{.mIndex = 1,
                                  .mTier = 0,
                                  .cExpCondition = {0, 1000},
                                  .mPrice = 300,
                                  .cReward = {kPet, 0, kDivinePet},
                                  .cProbablity = {750'000, 1, 250'000},
                                  .cJackpot = {0, 5, 9}}});
  // The 305'000 is again out of a million: 30.50 for the fine ring, and the remaining 69.50 for
  // the plain one.
  rules.Load<VHWeaponComposeDataTable>({{.mIndex = 1,
                                         .wEnhancePoint = {0, 9, 305'000},
                                         .mPrice = 200,
                                         .wReward = {kFineRing, kRing}}});
  rules.Load<VHGemComposeDataTable>(
      {{.mIndex = 3, .wTierCondition = {4, 4}, .mPrice = 100, .mReward = kJewel}});
  // These weights count against their own sum: 1, 1 and 2 of 4 give 25, 25 and 50 percent. The
  // price of 7 is expected in gold, unlike those of the other recipes.
  rules.Load<VHEventComposeDataTable>({{.mIndex = 1,
                                        .mMaterialID = {kEventItem},
                                        .mTierCondition = {4, 4},
                                        .mPrice = {0, 7},
                                        .mRewardItem = {kRing, kPet, kFineRing},
                                        .mRewardProb = {1, 1, 2}}});
  rules.Load<VHPetDataTable>({{.mIndex = kPet, .mItemIndex = kPet, .mMaxExp = 10'000},
                              {.mIndex = kDivinePet, .mItemIndex = kDivinePet, .mMaxExp = 40'000}});
}
