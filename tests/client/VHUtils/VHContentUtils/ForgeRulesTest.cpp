/*
 * Checks the rules for changing a piece of equipment: whether a step is open, what it costs and
 * what it brings. The tests load a few rows over the items of the Forge fixture, and the utilities
 * look up the item's grade and level together with the row that applies. Moving between levels
 * depends on the avatar's level too, so that test changes it between checks. A price or
 * probability that can't be found is -1, never 0.
 */
#include "client/VHDataTable/VHItemDownwardDataTable.h"
#include "client/VHDataTable/VHItemEnhanceDataTable.h"
#include "client/VHDataTable/VHItemRefineDataTable.h"
#include "client/VHDataTable/VHItemUpwardDataTable.h"
#include "client/VHDataTable/VHItemWakeUpDataTable.h"
#include "client/VHUtils/VHContentUtils/VHDownWardUtil.h"
#include "client/VHUtils/VHContentUtils/VHEnhanceUtil.h"
#include "client/VHUtils/VHContentUtils/VHItemTransferUtil.h"
#include "client/VHUtils/VHContentUtils/VHJewelUtil.h"
#include "client/VHUtils/VHContentUtils/VHRefineUtil.h"
#include "client/VHUtils/VHContentUtils/VHUpWardUtil.h"
#include "client/VHUtils/VHContentUtils/VHWakeUpUtil.h"
#include "client/VHUtils/VHContentUtils/VH_ITEM_DATA_EXTENSIONS.h"
#include "tests/client/VHUtils/VHContentUtils/RulesRig.h"

using VHEnum::E_ITEM_GRADE;

namespace {

struct Forge : RulesRig {
  // The index tells grade and level: 340 is of grade 3 and level 40.
  Forge() {
    // Indices outside this set, such as 999, stand for unknown items in the tests below.
    std::vector<VH_ITEM_DATA> items;
    for (int grade : {2, 3, 4}) {
      for (int level : {1, 40, 60}) {
        items.push_back({.mIndex = grade * 100 + level,
                         .mType = static_cast<E_ITEM_GRADE>(grade),
                         .mLevel = level});
      }
    }
    Load<VHItemDataTable>(items);
  }
};

}  // namespace

TEST_CASE_FIXTURE(Forge, "enhancement") {
  // An item at +1 is judged by row 2, the step it would take next. At +2 there is no row 3, so the
  // step isn't open and the price and destroy rate are -1.
  Load<VHItemEnhanceDataTable>({{.mIndex = 1, .mComplete = 1, .mLevelUpValue = 90},
                                {.mIndex = 2,
                                 .mComplete = 1,
                                 .mLevelUpValue = 100,
                                 .mMaterial_1 = {139, 1, 20},
                                 .mMaterial_4 = {138, 1, 30},
                                 .mDestroyRate = 7}});
  using U = VHEnhanceUtil;
  CHECK(U::IsEnhanceOK(1));
  CHECK_FALSE(U::IsEnhanceOK(2));
  // At +0 nothing has been gained yet, although row 1 holds 90. At +1 the ratio is 0.1, which is
  // row 2's 100 taken as thousandths.
  CHECK(U::GetEnhanceUpRatio({.mIndex = 340, .mImprove = 0}) == 0);
  CHECK(U::GetEnhanceUpRatio({.mIndex = 340, .mImprove = 1}) == 0.1f);
  // Material 99334 isn't named in the row but is priced like 138, from mMaterial_4.
  CHECK(U::EnhancePrice(1, 99334) == 30);
  CHECK(U::EnhancePrice(1, 139) == 20);
  // A stone can count as a prevent material, as 99251 does below, and still have no price in this
  // row.
  CHECK(U::EnhancePrice(1, 99251) == -1);
  CHECK(U::EnhancePrice(1, 5) == -1);
  CHECK(U::EnhancePrice(2, 138) == -1);
  CHECK(U::EnhanceDestoryRate(1) == 7);
  CHECK(U::EnhanceDestoryRate(2) == -1);
  for (int stone : {139, 99335, 99251, 99338}) CHECK(U::IsPreventMaterial(stone));
  CHECK_FALSE(U::IsPreventMaterial(99334));
}

TEST_CASE_FIXTURE(Forge, "refining is for grades 3 and 4") {
  // With an mMelt of 2 the row with index 3 applies. Grade 3 reads mTier_1 and grade 4 reads
  // mTier_2, where the second number is the price and the third the gain in millionths: 100'000
  // gives 0.1.
  Load<VHItemRefineDataTable>(
      {{.mIndex = 3, .mComplete = 1, .mTier_1 = {0, 10, 100'000}, .mTier_2 = {0, 20, 200'000}}});
  using U = VHRefineUtil;
  const struct {
    int item, price;
    float ratio;
  } cases[] = {{240, -1, 0}, {340, 10, 0.1f}, {440, 20, 0.2f}, {999, -1, 0}};
  for (const auto& [item, price, ratio] : cases) {
    const ITEM_FACTOR record{.mIndex = item, .mMelt = 2};
    CHECK(U::RefinePrice(record) == price);
    CHECK(U::GetRefineUpRatio(record) == ratio);
  }
  // The next step would need row 4, so the price is missing even though the grade is right.
  CHECK(U::RefinePrice({.mIndex = 340, .mMelt = 3}) == -1);
  CHECK(U::IsRefineOK(2));
  CHECK_FALSE(U::IsRefineOK(3));
}

TEST_CASE_FIXTURE(Forge, "up to the next level and down by the avatar's") {
  // Rows of mTier 0 are for grade 3 and those of mTier 1 for grade 4. The item's own level has to
  // equal mItemLevel, and mReward holds the next level and the price.
  Load<VHItemUpwardDataTable>(
      {{.mIndex = 1, .mTier = 1, .mItemLevel = 40, .mComplete = 1, .mReward = {60, 500}},
       {.mIndex = 2, .mTier = 0, .mItemLevel = 60, .mComplete = 0, .mReward = {70, 600}}});
  // The avatar must have reached the level that the item moves up to: 60 is enough for row 1, and
  // 59 isn't.
  avatar.mLevel = 60;
  CHECK(VHUpWardUtil::GetUpWardNextLevel(340) == -1);  // there is one for the other grade only
  CHECK(VHUpWardUtil::UpWardPrice(340) == -1);
  CHECK_FALSE(VHUpWardUtil::ISUpWardOK(340));
  CHECK(VHUpWardUtil::UpWardPrice(440) == 500);
  CHECK(VHUpWardUtil::ISUpWardOK(440));
  avatar.mLevel = 59;
  CHECK_FALSE(VHUpWardUtil::ISUpWardOK(440));
  // The high level rules out the avatar as the reason, which leaves the row's mComplete of 0.
  avatar.mLevel = 99;
  CHECK_FALSE(VHUpWardUtil::ISUpWardOK(360));  // closed

  // Both ends of mUserLevel belong to the range, so 20 still uses row 1 and 21 already row 2,
  // while 9 and 31 find nothing. Grade 3 takes its price from mReward1 and grade 4 from mReward2.
  Load<VHItemDownwardDataTable>({
      {.mIndex = 1, .mUserLevel = {10, 20}, .mReward1 = {0, 5}, .mReward2 = {0, 6}},
      {.mIndex = 2, .mUserLevel = {21, 30}, .mReward1 = {40, 7}, .mReward2 = {40, 8}},
  });
  const struct {
    // Price and permission are separate answers. Item 440 at avatar level 20 has a price of 6 and
    // is still refused, so a price alone must not be read as consent.
    int level, item, price;
    bool ok;
  } cases[] = {{9, 340, -1, false},  {20, 301, 5, true},  {20, 440, 6, false},
               {21, 340, 7, false},  {30, 460, 8, true},  {30, 260, -1, false},
               {31, 460, -1, false}, {30, 999, -1, false}};
  for (const auto& [level, item, price, ok] : cases) {
    CAPTURE(level);
    CAPTURE(item);
    avatar.mLevel = level;
    CHECK(VHDownWardUtil::ISDownWardOK(item) == ok);
    CHECK(VHDownWardUtil::DownWardPrice(item) == price);
  }
}

TEST_CASE_FIXTURE(Forge, "wake-up, transfer and sockets") {
  // In mMeans the first number is what gets looked up, the second the currency and the third the
  // price. A currency of 0 sets the gold flag, and 2 clears it.
  Load<VHItemWakeUpDataTable>(
      {{.mIndex = 1, .mMeans = {50, 0, 10}}, {.mIndex = 2, .mMeans = {51, 2, 20}}});
  bool gold = false;
  CHECK(VHWakeUpUtil::GetWakeupPrice(50, gold) == 10);
  CHECK(gold);
  CHECK(VHWakeUpUtil::GetWakeupPrice(51, gold) == 20);
  CHECK_FALSE(gold);
  CHECK(VHWakeUpUtil::GetWakeupPrice(52, gold) == -1);
  CHECK(VHWakeUpUtil::ISWakeUpOk(340));
  CHECK_FALSE(VHWakeUpUtil::ISWakeUpOk(240));

  const VH_ITEM_DATA step0, step1{.mSinStep = {1}}, step2{.mSinStep = {2}};
  // A difference of one in mSinStep is accepted, and a difference of two isn't.
  CHECK(VHItemTransferUtil::ISTansferUpOkCondition(step1, step0));
  CHECK_FALSE(VHItemTransferUtil::ISTansferUpOkCondition(step2, step0));
  CHECK_FALSE(VHItemTransferUtil::ISTansferUpOkCondition(step1, 999));
  CHECK(VHItemTransferUtil::ISTansferUpOk(440));
  CHECK_FALSE(VHItemTransferUtil::ISTansferUpOk(340));

  // This has to come before the socket table is loaded below, because it checks the answer without
  // any row.
  CHECK(VHJewelUtil::GetSocketing_SilverPrice() == -1);
  Load<VHItemSocketDataTable>({{.mIndex = 1,
                                .mPrice = {1, 2, 3, 4, 5},
                                .mSocketPiercing = {{0, 11}, {0, 12}, {0, 13}, {0, 14}, {0, 15}}}});
  CHECK(VHJewelUtil::GetSocketReset_GoldPrice() == 2);
  CHECK(VHJewelUtil::GetUnEquipJewel_GoldPrice() == 5);
  // Sockets are counted from 1, so 5 reads the last of the five entries, and 0 and 6 lie outside.
  CHECK(VHJewelUtil::GetSoketProb(0) == -1);
  CHECK(VHJewelUtil::GetSoketProb(5) == 15);
  CHECK(VHJewelUtil::GetSoketProb(6) == -1);

  using X = VH_ITEM_DATA_EXTENSIONS;
  // Item 1 isn't among the items of the fixture, so these answers rest on the record itself. The
  // -1 in mSocketInfo turns the first answer to no and the second to yes.
  CHECK(X::IsDownWardItem({.mIndex = 1, .mSocketCount = 2}));
  CHECK_FALSE(X::IsDownWardItem({.mIndex = 1, .mSocketInfo = {0, -1}}));
  CHECK_FALSE(X::IsDownWardItem({}));
  CHECK(X::IsUnlockSocketItem({.mIndex = 1, .mSocketInfo = {0, -1}}));
  CHECK_FALSE(X::IsUnlockSocketItem({.mIndex = 1, .mSocketCount = 1}));
}
