/*
 * Checks what the forge answers for a tab and the items laid into it: whether it may start, at
 * what price, and whether the player is asked, refused or let through. A VHForgeWork holds
 * references to slots, not items, so it judges the bag and the money as they are at each call. The
 * cases therefore change the avatar between two questions to the same work. Work supplies the
 * items, and each case loads the tables of its own tab.
 */
#include "client/VHUtils/VHContentUtils/VHForgeWork.h"

#include "client/VHDataTable/VHContentDataTable.h"
#include "client/VHDataTable/VHItemDownwardDataTable.h"
#include "client/VHDataTable/VHItemEnhanceDataTable.h"
#include "client/VHDataTable/VHItemUpwardDataTable.h"
#include "client/VHDataTable/VHItemWakeUpDataTable.h"
#include "tests/client/VHUtils/VHContentUtils/RulesRig.h"

using enum VHEnum::E_FORGE_TYPE;
using Answer = VHForgeAnswer;

namespace {

struct Work : RulesRig {
  // Put uses the number modulo 100 as the slot, so 300 and 400 share slot 0, 301 and 401 slot 1,
  // 302 and 402 slot 2. Laying one of such a pair down overwrites the other.
  enum : int { kSword = 300, kBound, kHigh, kFirst = 400, kSecond, kThird, kStone = 138, kGuard };

  Work() {
    using Grade = VHEnum::E_ITEM_GRADE;
    const auto gear = [](int index, Grade grade, int level, int step) {
      return VH_ITEM_DATA{.mIndex = index, .mType = grade, .mLevel = level, .mSinStep = {step}};
    };
    std::vector<VH_ITEM_DATA> items = {gear(kSword, Grade::GRADE_3, 10, 0),
                                       gear(kBound, Grade::GRADE_3, 10, 0),
                                       gear(kHigh, Grade::GRADE_3, 60, 2),
                                       gear(kFirst, Grade::GRADE_4, 10, 1),
                                       gear(kSecond, Grade::GRADE_4, 10, 2),
                                       gear(kThird, Grade::GRADE_4, 10, 3),
                                       {.mIndex = kStone},
                                       {.mIndex = kGuard}};
    // Goes by position: the second item of the list is kBound.
    items[1].mBoundItemState = 2;
    Load<VHItemDataTable>(items);
    avatar.mLevel = 20;
    avatar.mInventorySilverMoney = 1000;
  }
  // Each item lies in the slot of its own number modulo 100.
  VHSlotRef Put(int item, int count = 1, int level = 0) {
    ITEM_FACTOR& slot = avatar.mInventoryInfo[item % 100];
    // Replaces the whole slot, so a reference taken to an earlier, different item there no longer
    // holds.
    slot = {.mIndex = item, .mDuplication = count, .mImprove = level};
    return VHSlotRef::InBag(item % 100, slot);
  }
  static std::string Told(const Answer& answer) {
    // Indexed by the answer's Do, so the words must keep the order of its enumerators.
    constexpr const char* kWords[] = {"nothing", "go", "ask ", "refuse ", "forbid "};
    return kWords[answer.Do] + answer.Text;
  }
};

}  // namespace

TEST_CASE_FIXTURE(Work, "who enhances is asked exactly when the item may be destroyed") {
  // The row is found by the level the item would reach. The first step costs 10 and destroys
  // nothing; the second costs 990 and may destroy the item unless kGuard is the material. There is
  // no third row, so level 2 can't be enhanced.
  Load<VHItemEnhanceDataTable>({{.mIndex = 1, .mComplete = 1, .mMaterial_1 = {kStone, 0, 10}},
                                {.mIndex = 2,
                                 .mComplete = 1,
                                 .mMaterial_1 = {kStone, 0, 990},
                                 .mMaterial_2 = {kGuard, 0, 20},
                                 .mDestroyRate = 1}});
  const struct {
    int item, level, stone;
    const char* one;
    int risk;
    const char* five;
    bool canFive;
  } cases[] = {
      {kSword, 0, kStone, "go", 12776, "ask 98107_!S", true},  // the run ends after two: 1000
      {kSword, 1, kStone, "ask 12777_!S", 12777, "ask 98107_!S", true},
      {kSword, 1, kGuard, "go", 12778, "go", true},
      {kBound, 1, kStone, "go", 98110, "go", true},
      {kSword, 2, kStone, "forbid 13064_!S", 0, "forbid 13064_!S", false},
  };
  for (const auto& c : cases) {
    CAPTURE(c.level);
    const VHForgeWork work{ENHANCE, Put(c.item, 1, c.level), Put(c.stone, 5), {}};
    CHECK(Told(work.Start()) == c.one);
    CHECK(work.RiskText() == c.risk);
    CHECK(Told(work.StartFive()) == c.five);
    CHECK(work.CanStartFive() == c.canFive);
  }
  // The run from level 0 costs 10 + 990 = 1000, so one silver less stops it, although the first
  // step alone would be affordable.
  avatar.mInventorySilverMoney = 999;
  CHECK(!VHForgeWork{ENHANCE, Put(kSword), Put(kStone, 5), {}}.CanStartFive());
  avatar.mInventorySilverMoney = 1000;
  // Five stones are demanded up front, even though this run ends after two steps. Obstacle gives 0
  // for no obstacle and otherwise the number of the text.
  const VHForgeWork few{ENHANCE, Put(kSword), Put(kStone, 4), {}};
  CHECK(!few.CanStartFive());
  CHECK(few.Obstacle(4) == 0);
  CHECK(few.Obstacle(5) == 98105);

  VHForgeWork refining{MELT, Put(kSword), Put(kHigh), Put(kGuard)};
  CHECK(refining.Obstacle(1) == 0);
  avatar.mInventoryInfo[kGuard % 100] = {};  // it was used elsewhere
  // The work itself was not touched; the reference notices that its slot has been emptied.
  CHECK(refining.Obstacle(1) != 0);
}

TEST_CASE_FIXTURE(Work, "up and down by the avatar's level") {
  Load<VHItemUpwardDataTable>(
      {{.mIndex = 1, .mItemLevel = 10, .mComplete = 1, .mReward = {20, 50}, .mMaterial = {kStone}},
       {.mIndex = 2, .mItemLevel = 60, .mReward = {20, 50}}});
  Load<VHItemDownwardDataTable>(
      {{.mIndex = 1, .mUserLevel = {1, 99}, .mReward1 = {9, 60, 0, kStone}},
       {.mIndex = 2, .mUserLevel = {100, 199}, .mReward1 = {90, 60, 0, kStone}}});
  // The second number, 20, is the level that matters here: at 19 going up is forbidden, and going
  // down starts at 21.
  Load<VHContentDataTable>(
      {{.mIndex = VH_CONTENT_KEY::SIN_ITEM_LEVEL_LIMIT, .mActive = 1, .mIParams1 = {5, 20}}});
  const struct {
    VHEnum::E_FORGE_TYPE tab;
    int item, level;
    const char* told;
    int price;
  } cases[] = {
      {UpWard, kSword, 20, "go", 50},
      {UpWard, kSword, 19, "forbid 12825_!S", 50},
      {UpWard, kHigh, 20, "forbid 12821_!S", 50},
      {UpWard, kFirst, 20, "nothing", -1},
      {DownWard, kSword, 20, "refuse 991165_!S", 60},  // it can be worn already
      {DownWard, kHigh, 20, "refuse 96710_!S", 60},
      {DownWard, kHigh, 21, "go", 60},
      {DownWard, kHigh, 100, "refuse 991165_!S", 60},  // … and lies below what comes of it
  };
  for (const auto& c : cases) {
    CAPTURE(c.told);
    avatar.mLevel = c.level;
    VHForgeWork work{c.tab, Put(c.item), {}, {}};
    CHECK(work.PlaceOf(Put(kStone)) == VHForgeWork::MATERIAL);
    // The price depends on the object alone, so it can be shown early. It is -1 where no row fits.
    CHECK(work.Price().Amount == c.price);  // before the material lies there
    work.Material = Put(kStone);
    CHECK(Told(work.Start()) == c.told);
    // Who may tap is told why not.
    const std::string told = c.told;
    // A refusal does not by itself disable the button: with 12825 it can still be tapped and Start
    // gives the reason, while 12821 disables it.
    CHECK(work.CanStart() == (told != "nothing" && told != "forbid 12821_!S"));
  }
  CHECK(VHForgeWork{.Tab = UpWard}.RefusalOf(int{kFirst}) == 12821);  // never goes up
}

TEST_CASE_FIXTURE(Work, "awakening costs silver or gold, passing on wants neighbours") {
  // The second number chooses the currency, 1 for silver and 0 for gold, and the third is the
  // price. The 1000 silver cover 700; of gold, 29 is too little and exactly 30 is enough.
  Load<VHItemWakeUpDataTable>(
      {{.mIndex = 1, .mMeans = {kStone, 1, 700}}, {.mIndex = 2, .mMeans = {kGuard, 0, 30}}});
  avatar.mGoldMoney = 29;
  VHForgeWork work{WAKEUP, Put(kSword), Put(kStone), {}};
  CHECK(work.CanStart());
  work.Material = Put(kGuard);
  CHECK(work.Price().IsGold);
  CHECK(!work.CanStart());
  avatar.mGoldMoney = 30;
  CHECK(work.CanStart());

  work = {TRANSFER, {}, {}, {}};
  // With no object chosen, an item of step 1 is refused, since no lower step exists to serve as
  // its material.
  CHECK(work.RefusalOf(int{kFirst}) == 96708);
  CHECK(work.RefusalOf(int{kSecond}) == 0);
  work.Object = Put(kSecond);
  // With an object of step 2, one of step 1 becomes the material, and one of step 3 takes the
  // object's place.
  CHECK(work.PlaceOf(Put(kFirst)) == VHForgeWork::MATERIAL);
  CHECK(work.PlaceOf(Put(kThird)) == VHForgeWork::OBJECT);
  work.Material = Put(kFirst);
  // Step 3 is two away from the material of step 1, so they are no neighbours.
  CHECK(work.RefusalOf(int{kThird}) == 96705);
  CHECK(!work.CanStart());
  avatar.mInventorySilverMoney = 10'000'000;
  CHECK(work.CanStart());
  CHECK(Told(work.Start()) == "ask 96712_!S");
}
