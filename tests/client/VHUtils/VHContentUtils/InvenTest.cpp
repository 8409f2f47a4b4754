/*
 * Checks how much fits into the bag, what a box draws and when an event runs. The bag case is one
 * running story: it fills every slot, then changes a few of them, and each later check depends on
 * the slots left by the earlier ones. The event case moves the engine's clock and the offset to
 * the server, both global, and resets them before it ends.
 */
#include "client/VHApp/VHApp.h"
#include "client/VHDataTable/VHEventDataTable.h"
#include "client/VHDataTable/VHItemDataTable.h"
#include "client/VHUtils/VHContentUtils/VHEventUtil.h"
#include "client/VHUtils/VHContentUtils/VHGachaTableUtil.h"
#include "client/VHUtils/VHContentUtils/VHInvenUtil.h"
#include "engine/base/Clock.h"
#include "tests/client/VHUtils/VHContentUtils/RulesRig.h"

using U = VHInvenUtil;
using namespace std::chrono_literals;

TEST_CASE_FIXTURE(RulesRig, "what fits into the bag") {
  Load<VHItemDataTable>({{.mIndex = 1, .mStacking = 1},
                         {.mIndex = 5, .mSort = VHEnum::E_ITEM_SORT::POTION, .mStacking = 1},
                         {.mIndex = 6, .mSort = VHEnum::E_ITEM_SORT::CLOAK},
                         {.mIndex = 7}});
  const auto fits = [](int item, int count) {
    return U::CheckInvenSpace({.mIndex = item, .mDuplication = count});
  };
  // Item 1 goes to the purse, which holds 2'000'000'000 at most: 10 more fill it exactly and 11
  // are refused though the bag has room. Adding 2'000'000'000 would exceed an int, so the sum
  // mustn't be trusted to stay positive.
  avatar.mInventorySilverMoney = 1'999'999'990;
  CHECK(fits(1, 10));
  CHECK_FALSE(fits(1, 11));
  CHECK_FALSE(fits(1, 2'000'000'000));

  avatar.mInventoryInfo.fill({.mIndex = 6, .mDuplication = 1});
  // A stack ends at 999'999, so 9 more still fit here and 10 don't.
  avatar.mInventoryInfo[40] = {.mIndex = 5, .mDuplication = 999'990};
  CHECK(fits(5, 9));
  CHECK_FALSE(fits(5, 10));
  CHECK_FALSE(fits(6, 1));  // the same equipment never shares a slot
  CHECK(U::GetAvailableSlotIndexInInven(5, 9) == 40);
  CHECK(U::GetAvailableSlotIndexInInven(5, 10) == -1);

  avatar.mInventoryInfo[41] = {.mIndex = 7, .mDuplication = 1};
  CHECK(fits(7, 1));  // though no slot would be chosen for it
  CHECK(U::GetAvailableSlotIndexInInven(7, 1) == -1);

  // An index of 0 and one of -1 both mean an empty slot, hence the two empty slots below. The 96
  // of item 6 are the 100 filled slots less 40, 41, 50 and 51.
  avatar.mInventoryInfo[50] = {};
  avatar.mInventoryInfo[51].mIndex = -1;
  CHECK(fits(6, 1));
  // There is room, but an item without a row in the table is refused.
  CHECK_FALSE(fits(999, 1));
  CHECK(U::GetAvailableSlotIndexInInven(5, 10) == 50);
  CHECK(U::GetAvailableSlotIndexInInven(999, 1) == -1);
  CHECK(U::GetEmptySlotCountInInven() == 2);
  CHECK(U::GetItemSlotIndexInInven(7) == 41);
  CHECK(U::GetItemSlotIndexInInven(0) == -1);
  CHECK(U::GetItemTotalAmountInInven(6) == 96);
  CHECK(U::GetItemTotalAmountInInven(0) == 0);
  CHECK(U::HasEnoughItem(6, 96));
  CHECK_FALSE(U::HasEnoughItem(6, 97));
}

TEST_CASE_FIXTURE(RulesRig, "draws of a box") {
  // Two rows use item 5, and the first of them is found. A first count of 1 gives 1, a first count
  // of 0 gives the second count, here 9, and a first count of 2 gives 0.
  Load<VHGachaDataTable>({{.mIndex = 3, .mUseItemIndex = 5, .mSelectCount = {1, 9}},
                          {.mIndex = 4, .mUseItemIndex = 5, .mSelectCount = {0, 9}},
                          {.mIndex = 5, .mUseItemIndex = 6, .mSelectCount = {2, 9}}});
  using G = VHGachaTableUtil;
  CHECK(G::GetMyGachaTableIndex(5) == 3);
  CHECK(G::GetMyGachaTableIndex(7) == -1);
  const int amounts[] = {1, 9, 0};
  for (int i = 0; i < 3; ++i) {
    CHECK(G::GetGachaRewardAmount(VHGachaDataTable::GachaDataTable.Find(3 + i)) == amounts[i]);
  }
  CHECK(G::GetGachaRewardAmount(nullptr) == -1);
}

TEST_CASE_FIXTURE(RulesRig, "an event ends as its last day begins, in server time") {
  VHApp::TIME_DIFF_WITH_SVR = 1h;  // the server's day begins an hour earlier here
  // Both bounds are midnights in server time, and neither belongs to the event. With the offset of
  // 1h, 23:00:00 UTC on the 9th is the start itself and doesn't count yet; 23:00:00 on the 11th is
  // already the 12th, so the event is over.
  const VH_EVENT_DATA event{
      .mIndex = 1, .mStartDate = 20260110, .mEndDate = 20260112, .mEventItemIndex = 5};
  const auto runs_at = [&](engine::DateTime utc) {
    engine::TheClock().SetUtc((utc - engine::DateTime()) / 1ms);
    return VHEventUtil::CheckIsEventDay(&event);
  };
  CHECK_FALSE(runs_at({2026, 1, 9, 23, 0, 0}));
  CHECK(runs_at({2026, 1, 9, 23, 0, 1}));
  CHECK(runs_at({2026, 1, 11, 22, 59, 59}));
  CHECK_FALSE(runs_at({2026, 1, 11, 23, 0, 0}));
  CHECK_FALSE(VHEventUtil::CheckIsEventDay(nullptr));
  engine::TheClock().Reset();
  VHApp::TIME_DIFF_WITH_SVR = 0s;

  Load<VHEventDataTable>({event});
  CHECK(VHEventUtil::GET_EVENT_ENDDATE(5) == 20260112);
  CHECK(VHEventUtil::GET_EVENT_ENDDATE(6) == -1);
}
