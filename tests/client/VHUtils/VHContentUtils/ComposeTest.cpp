/*
 * Checks how VHComposeUtil finds a recipe for the items a player puts together, and the price,
 * chance and reward that follow from it. Most tests load a small recipe table over the items of
 * the Recipes fixture, wrap their items with Choose and query the same list several times. Grades
 * and sorts come from the item table, so an index that isn't in it matches no recipe. A missing
 * recipe is mostly reported as -1, with prices of 0 or an empty reward beside it in places.
 */
#include "client/VHDataTable/VHEventComposeDataTable.h"
#include "client/VHDataTable/VHGemComposeDataTable.h"
#include "client/VHDataTable/VHPetComposeTable.h"
#include "client/VHDataTable/VHPetDataTable.h"
#include "client/VHDataTable/VHWeaponComposeDataTable.h"
#include "client/VHUtils/VHContentUtils/VHComposeUtil.h"
#include "tests/client/VHUtils/VHContentUtils/RulesRig.h"

using U = VHComposeUtil;
using Sort = VHEnum::E_ITEM_SORT;

namespace {

using Chosen = std::vector<std::pair<int, ITEM_FACTOR>>;

// Pairs each item with its position in the list. The size is read before the pair is added, so the
// first item gets 0.
Chosen Choose(const std::vector<ITEM_FACTOR>& items) {
  Chosen list;
  for (const ITEM_FACTOR& item : items) list.emplace_back(static_cast<int>(list.size()), item);
  return list;
}

// Items 11 to 14 are swords, 21 to 24 jewels, 31 to 34 pets, each with its grade at the end.
struct Recipes : RulesRig {
  Recipes() {
    // The two dragons have the same sort as the pets 31 to 34, so sort alone can't tell them
    // apart.
    std::vector<VH_ITEM_DATA> items = {{.mIndex = U::RedDragon, .mSort = Sort::MYSTIC},
                                       {.mIndex = U::BlueDragon, .mSort = Sort::MYSTIC}};
    for (const auto& [first, sort] :
         {std::pair(10, Sort::JUNG_SWORD), {20, Sort::JEWEL}, {30, Sort::MYSTIC}}) {
      for (int grade = 1; grade <= 4; ++grade) {
        // The index is the base plus the grade: 10 + 3 gives 13, a sword of grade 3.
        items.push_back({.mIndex = first + grade,
                         .mType = static_cast<VHEnum::E_ITEM_GRADE>(grade),
                         .mSort = sort});
      }
    }
    Load<VHItemDataTable>(items);
  }
};

}  // namespace

TEST_CASE_FIXTURE(Recipes, "equipment: the recipe follows grade and enhancement") {
  // Items of grade 3 look for rows of wTier 2, and those of grade 2 for wTier 1. Rows 3 and 4 have
  // the same tier and bounds, so a score of 39 fits both and the earlier one has to win.
  Load<VHWeaponComposeDataTable>({
      {.mIndex = 1, .wTier = 1, .wEnhancePoint = {0, 0, 500'000}, .mPrice = 10},
      {.mIndex = 2, .wTier = 2, .wEnhancePoint = {0, 38, 0}, .mPrice = 20},
      {.mIndex = 3,
       .wTier = 2,
       .wEnhancePoint = {39, 99, 250'000},
       .mPrice = 30,
       .wReward = {11, 12}},
      {.mIndex = 4, .wTier = 2, .wEnhancePoint = {39, 99, 0}, .mPrice = 40},
  });
  // The score is the sum of mImprove: 10 + 10 + 10 + 9 = 39, exactly the lower bound of row 3. One
  // less would fall into row 2, which ends at 38.
  const Chosen four = Choose({{.mIndex = 13, .mImprove = 10, .mMelt = 4},
                              {.mIndex = 13, .mImprove = 10, .mMelt = 7},
                              {.mIndex = 13, .mImprove = 10, .mMelt = 8},
                              {.mIndex = 13, .mImprove = 9, .mMelt = 3}});
  CHECK(U::GetWeaponScore(four) == 39);
  CHECK(U::GetWeaponIndex(four) == 3);
  CHECK(U::GetWeaponComposePrice(four) == 30);
  CHECK(U::GetWeaponComposeReward(four)[1] == 12);
  // The row's 250'000 in a million make 25, and the expected 29 is above that, so the items
  // themselves add to the chance.
  CHECK(U::GetMyEquipSuccessProbability(four) == 29);

  // A recipe takes four items. With three, both index and chance are -1 and the reward is empty.
  const Chosen three(four.begin(), four.begin() + 3);
  CHECK(U::GetWeaponIndex(three) == -1);
  CHECK(U::GetMyEquipSuccessProbability(three) == -1);
  CHECK(U::GetWeaponComposeReward(three).empty());
  const Chosen second =
      Choose(std::vector<ITEM_FACTOR>(4, {.mIndex = 12, .mImprove = 9, .mMelt = 80}));
  // The score is 36, outside row 1's bounds of 0 and 0, and the row is found nevertheless.
  CHECK(U::GetWeaponIndex(second) == 1);
  // The row gives 50 here and the high mMelt of the items adds to it, but the chance stops at 100.
  CHECK(U::GetMyEquipSuccessProbability(second) == 100);
  // One item of another grade among the four spoils the recipe, and so does one that the item
  // table doesn't know.
  Chosen mixed = second;
  mixed[2].second.mIndex = 13;
  CHECK(U::GetWeaponIndex(mixed) == -1);
  mixed[2].second.mIndex = 999;
  CHECK(U::GetWeaponIndex(mixed) == -1);

  CHECK(U::IsEquipCombineItem(13));
  CHECK_FALSE(U::IsEquipCombineItem(14));
  CHECK_FALSE(U::IsEquipCombineItem(33));
}

TEST_CASE_FIXTURE(Recipes, "event items: one recipe takes them all") {
  // The first list below fits both rows, since row 2 accepts the same materials and a wider range
  // of scores. The earlier row is taken. The first number of mPrice picks the currency, 0 for gold
  // and 1 for silver, and the second is the amount.
  Load<VHEventComposeDataTable>({
      {.mIndex = 1, .mMaterialID = {11, 12}, .mTierCondition = {4, 5}, .mPrice = {0, 7}},
      {.mIndex = 2,
       .mMaterialID = {11, 12, 13},
       .mTierCondition = {4, 10},
       .mPrice = {1, 8},
       .mRewardItem = {5}},
  });
  const auto four = [](int a, int b, int c, int d) {
    return Choose({{.mIndex = a}, {.mIndex = b}, {.mIndex = c}, {.mIndex = d}});
  };
  const struct {
    Chosen list;
    int recipe, gold, silver;
  } cases[] = {{four(11, 11, 11, 12), 1, 7, 0},
               {four(11, 11, 11, 13), 2, 0, 8},
               {four(13, 13, 13, 13), -1, 0, 0},  // beyond every score
               {four(11, 11, 11, 14), -1, 0, 0},
               {Choose({{.mIndex = 13}}), -1, 0, 0}};
  for (const auto& [list, recipe, gold, silver] : cases) {
    CHECK(U::GetEventComposeIndex(list) == recipe);
    CHECK(U::GetEventGoldComposePrice(list) == gold);
    CHECK(U::GetEventSilverComposePrice(list) == silver);
    // Row 1 names no reward items, yet its reward isn't empty. An empty result stands for a
    // missing recipe, not for a recipe without a reward.
    CHECK(U::GetEventComposeRewardItem(list).empty() == (recipe < 0));
  }
  // This holds for the same single item that found no recipe above, so a yes here doesn't promise
  // one.
  CHECK(U::IsEventComposeOk(Choose({{.mIndex = 13}})));
  CHECK(U::IsEventComposeItem(13));
}

TEST_CASE_FIXTURE(Recipes, "jewels") {
  // The grades 1 to 4 add up to 10, but a row for exactly 15 is found, so the score of jewels
  // isn't the plain sum of their grades.
  Load<VHGemComposeDataTable>({{.mIndex = 7, .wTierCondition = {15, 15}}});
  int index = -5;
  const Chosen five =
      Choose({{.mIndex = 21}, {.mIndex = 22}, {.mIndex = 23}, {.mIndex = 24}, {.mIndex = 11}});
  CHECK(U::GetGemIndex(five, index));  // the fifth doesn't count
  CHECK(index == 7);
  Chosen wrong = five;
  wrong[0].second.mIndex = 11;
  // Both functions overwrite the index when they fail, but with different values: 0 here for a
  // wrong item, -1 below for a score without a row. Callers should go by the returned bool.
  CHECK_FALSE(U::GetGemIndex(wrong, index));
  CHECK(index == 0);
  CHECK_FALSE(U::GetMyGemIndex(16, index));
  CHECK(index == -1);
}

TEST_CASE_FIXTURE(Recipes, "pets: each group of four is priced, the first one sets the recipe") {
  Load<VHPetComposeTable>({
      {.mIndex = 1, .mTier = 0, .cExpCondition = {0, 9}, .mPrice = 100, .cJackpot = {0, 3, 4}},
      {.mIndex = 2, .mTier = 0, .cExpCondition = {10, 99}, .mPrice = 1000},
      {.mIndex = 3, .mTier = 1, .cExpCondition = {0, 99}, .mPrice = 5},
  });
  const ITEM_FACTOR young{.mIndex = 33, .mExperience = 19'999},
      old{.mIndex = 33, .mExperience = 50'000};
  // Experience counts in whole 10'000s: 19'999 gives 1 and 50'000 gives 5. The six score 4 * 1 + 2
  // * 5 = 14, which would be row 2, but the first four alone score 4 and set row 1.
  const Chosen six = Choose({young, young, young, young, old, old});
  CHECK(U::GetPetIndex(six) == 1);
  CHECK(U::GetPetComPoseJackPotMin(six) == 3);
  CHECK(U::GetPetComPoseJackPotMax(six) == 4);
  CHECK(U::GetPetComposeScore(six) == 14);
  // The two left over don't make a group and cost nothing. With eight, the second group scores 4 *
  // 5 = 20 and adds row 2's price: 100 + 1000.
  CHECK(U::GetPetComposePrice(six) == 100);
  CHECK(U::GetPetComposePrice(Choose({young, young, young, young, old, old, old, old})) == 1100);
  CHECK(U::GetPetIndex(Choose(std::vector<ITEM_FACTOR>(4, {.mIndex = 34}))) == 3);
}

TEST_CASE_FIXTURE(Recipes, "dragons keep half of their experience, up to the next one's most") {
  // The cap belongs to the dragon that comes out, so the blue one is the only row needed.
  Load<VHPetDataTable>({{.mIndex = U::BlueDragon, .mItemIndex = U::BlueDragon, .mMaxExp = 1000}});
  int next = 0;
  const auto dragons = [](int index, int experience) {
    return Choose(std::vector<ITEM_FACTOR>(4, {.mIndex = index, .mExperience = experience}));
  };
  CHECK(U::IsSpecialPetItem(dragons(U::RedDragon, 0), next));
  CHECK(next == U::BlueDragon);
  CHECK(U::IsSpecialPetItem(dragons(U::BlueDragon, 0), next));
  CHECK(next == U::FireDragon);
  CHECK_FALSE(U::IsSpecialPetItem(dragons(33, 0), next));
  CHECK(next == 0);
  // Halving comes before adding: 101 / 2 is 50, and four times 50 is 200. Halving the sum of 404
  // would give 202.
  CHECK(U::GetSpecialPetItemExp(dragons(U::RedDragon, 101), U::BlueDragon) == 200);
  // Even half of this sum, 4'000'000'000, is beyond a 32-bit int, so it must not wrap before the
  // cap of 1000 is applied.
  CHECK(U::GetSpecialPetItemExp(dragons(U::RedDragon, 2'000'000'000), U::BlueDragon) == 1000);
  CHECK_FALSE(U::IsPetCombineItem(U::RedDragon));
  CHECK(U::IsPetCombineItem(33));
}

// These results need no table, so the test runs without the fixture. Different materials may lead
// to the same result.
TEST_CASE("materials have a fixed result") {
  const int results[][2] = {{138, 139},     {99334, 99335}, {90034, 99326}, {99341, 99326},
                            {99325, 90343}, {99352, 99543}, {137, 99317},   {99344, 99317}};
  for (const auto& [material, result] : results) {
    CHECK(U::IsMaterialCombineItem(material));
    CHECK(U::GetMaterialNextItemFactor(material) ==
          ITEM_FACTOR{.mIndex = result, .mDuplication = 1});
  }
  // Being a combine item doesn't guarantee a result: 99326 is one, but its next item has index -1.
  CHECK(U::IsMaterialCombineItem(99326));
  CHECK(U::GetMaterialNextItemFactor(99326).mIndex == -1);
  CHECK_FALSE(U::IsMaterialCombineItem(99543));
  CHECK_FALSE(U::IsMaterialCombineItem(139));
}
