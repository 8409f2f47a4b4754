/*
 * Checks the trials that play growth through step by step and add up attempts, silver, failures
 * and losses. Chances are given in millionths, and the tests use just 0 and 1'000'000, so the
 * outcome is certain whatever the dice show. A trial keeps its state between calls, so the
 * expected counts build on the calls before them.
 */
#include "client/VHUtils/VHContentUtils/VHGrowthSimulation.h"

#include "client/VHDataTable/VHItemEnhanceDataTable.h"
#include "client/VHDataTable/VHItemRefineDataTable.h"
#include "client/VHDataTable/VHQigongDataTable.h"
#include "tests/client/VHUtils/VHContentUtils/RulesRig.h"

TEST_CASE_FIXTURE(RulesRig, "failures cost levels only from +6 on, and not with every material") {
  std::vector<VH_ITEM_ENHANCE_DATA> rows;
  for (int i = 1; i <= 8; ++i) {
    // Row i is the step to +i. The first six steps can't fail with a full chance, and the last two
    // can't succeed.
    const int chance = i <= 6 ? 1'000'000 : 0;
    rows.push_back({.mIndex = i,
                    .mMaterial_1 = {0, chance, 10},
                    .mMaterial_2 = {0, 0, 1},
                    .mMaterial_5 = {0, chance, 10},
                    .mDestroyRate = 1'000'000});
  }
  Load<VHItemEnhanceDataTable>(rows);
  VHDice dice;
  VHForgeTrial trial;
  // Materials count from 0, so 1 means mMaterial_2, with no chance and a price of 1. The call
  // returns true because a try took place, not because it succeeded.
  CHECK(trial.Enhance(1, dice));  // fails at +0
  CHECK(trial.Attempts == 1);
  CHECK(trial.Failures == 0);
  CHECK(trial.Silver == 1);
  // Six tries reach +6 and the seventh fails there. With material 4 the level stays despite the
  // certain mDestroyRate, while material 0 below loses one.
  for (int i = 0; i < 7; ++i) trial.Enhance(4, dice);
  CHECK(trial.Level == 6);
  CHECK(trial.Failures == 1);
  CHECK(trial.Breaks == 0);
  trial.Enhance(0, dice);
  CHECK(trial.Level == 5);
  CHECK(trial.Breaks == 1);
  trial.Level = 8;
  CHECK_FALSE(trial.Enhance(0, dice));  // no more rows
}

TEST_CASE_FIXTURE(RulesRig, "refining loses a step only when it drops") {
  Load<VHItemRefineDataTable>(
      {{.mIndex = 1, .mTier_1 = {0, 5, 0, 0}, .mTier_2 = {1'000'000, 7}},
       {.mIndex = 2, .mTier_1 = {0, 5, 0, 0}, .mTier_2 = {0, 7, 0, 1'000'000}}});
  VHDice dice;
  VHForgeTrial trial;
  // The first argument picks the tier and the level picks the row. The four calls are a failure, a
  // success to 1, a failure without a drop and a failure with a certain drop. Silver adds up to 5
  // + 7 + 5 + 7 = 24.
  trial.Refine(0, dice);
  CHECK(trial.Failures == 0);
  trial.Refine(1, dice);
  CHECK(trial.Level == 1);
  trial.Refine(0, dice);
  CHECK(trial.Level == 1);
  trial.Refine(1, dice);
  CHECK(trial.Level == 0);
  CHECK(trial.Failures == 1);
  CHECK(trial.Silver == 24);
}

TEST_CASE("the upward row of an item") {
  const int rows[][3] = {{1, 118, 23}, {0, 115, 9},  {0, 45, 1},   {0, 46, 2},
                         {0, 142, 18}, {1, 100, 20}, {1, 139, 30}, {1, 140, 31}};
  for (const auto& [type, level, row] : rows) CHECK(VHForgeTrial::UpwardRow(type, level) == row);
}

TEST_CASE("a page of qigong starts again when its attempts are used up") {
  VHDice dice;
  const VH_QIGONG_DATA page{
      .mMaxStep = {10}, .mPrice = {5}, .mRate = {0, 0, 1'000'000}, .mMaterial = {0, 2, 0, 3, 4}};
  VHQigongTrial trial;
  // All ten attempts are used with just 7 of 10 points open, so the page is reset for 5 gold
  // before the next try. Ten certain successes then fill it, costing 10 * 3 of the sub material
  // and 10 * 4 silver.
  trial.Points = 7, trial.PageAttempts = 10;
  while (trial.Open(page, dice)) {
  }
  CHECK(trial.Attempts == 10);
  CHECK(trial.Resets == 1);
  CHECK(trial.ResetGold == 5);
  CHECK(trial.SubMaterial == 30);
  CHECK(trial.Silver == 40);
}
