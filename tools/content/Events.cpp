/*
 * Fills the tables of events: exchanges of collected items, the battle pass, attendance gifts,
 * rewards for accumulated payments, and the dates on which these features run. MakeEvents calls
 * the three larger parts and then writes the dates and the payment tiers itself. The pass and the
 * attendance take their gifts from one shared list, so a change to it shows in both. Exchanges and
 * dates use the same first and last day.
 */
#include <tuple>

#include "client/VHDataTable/VHAccumulatePayInfoDataTable.h"
#include "client/VHDataTable/VHAttendCheckDataTable.h"
#include "client/VHDataTable/VHBattlePassDataTable.h"
#include "client/VHDataTable/VHEventDataTable.h"
#include "client/VHDataTable/VHEventDateDataTable.h"
#include "tools/content/Items.h"
#include "tools/content/World.h"

// Everything runs for as long as this world is played.
constexpr int kFirstDay = 20250101, kLastDay = 20991231;

// What the gifts of a week and the steps of a pass bring in turn, so that one looks forward to them.
static constexpr struct {
  // Read in turn and from the start again after the last, so the list may grow or shrink without
  // other changes; a length of seven makes a round fit a week.
  int item, count;
} kGifts[] = {{138, 3}, {25, 20}, {90033, 2}, {150, 5}, {99154, 3}, {132, 1}, {139, 5}};
constexpr int kNumGifts = std::size(kGifts);

// What is collected in an event, and what it brings: item, count, price.
static void MakeExchange(World& world) {
  using Rewards = std::vector<std::tuple<int, int, int>>;
  // What the other four events give out and the lantern festival takes in: a red egg brings 8 of
  // them, and 5 buy the festival's first reward.
  constexpr int kCoin = 90011;
  const Rewards of_eggs = {{138, 5, 1}, {25, 20, 1}, {kCoin, 8, 1}, {99251, 1, 3}};
  std::vector<VH_EVENT_DATA> rows;
  // Adds one event. The row is created first, so its index is the new size and counts from 1. The
  // reward arrays in the row need room for the longest list, which has eight entries.
  const auto add = [&](int item, const Words& name, const Rewards& rewards) {
    VH_EVENT_DATA& row = rows.emplace_back();
    row.mIndex = static_cast<int>(rows.size());
    row.mStartDate = kFirstDay;
    row.mEndDate = kLastDay;
    row.mEventItemIndex = item;
    for (std::size_t i = 0; i < rewards.size(); ++i)
      std::tie(row.mEventRewardItemIndex[i], row.mEventRewardItemCount[i],
               row.mEventRewardItemPrice[i]) = rewards[i];
    row.mNameID = world.Text(name);
  };
  add(kCoin, {"등불 축제", "Lantern festival", "เทศกาลโคมไฟ"},
      {{138, 10, 5},
       {139, 5, 10},
       {25, 50, 3},
       {31, 50, 3},
       {99251, 1, 20},
       {2501, 1, 15},
       {99314, 1, 50},
       {kPets[1], 1, 100}});
  add(2501, {"붉은 알", "Red eggs", "ไข่แดง"}, of_eggs);
  add(2502, {"푸른 알", "Blue eggs", "ไข่ฟ้า"}, of_eggs);
  add(2503, {"황금 알", "Golden eggs", "ไข่ทอง"}, of_eggs);
  add(2094, {"수박 잔치", "Melon feast", "งานฉลองแตงโม"},
      {{25, 30, 1}, {31, 30, 1}, {139, 3, 1}, {kCoin, 10, 1}});
  world.Put(VHEventDataTable::File, rows);
}

// Makes 5 passes of 20 steps with the same missions and gifts in each.
static void MakePass(World& world) {
  const int hunt =
      world.Text({"몬스터 처치 {0}/{1}", "Defeat monsters {0}/{1}", "กำจัดมอนสเตอร์ {0}/{1}"});
  const int own = world.Text({"{0} 보유", "Own: {0}", "มี {0}"});
  const int start = world.Text({"접속하기", "Log in", "เข้าสู่เกม"});
  std::vector<VH_BATTLE_PASS_DATA> rows;
  for (int pass = 1; pass <= 5; ++pass) {
    for (int step = 1; step <= 20; ++step) {
      VH_BATTLE_PASS_DATA row;
      // Leaves a hundred numbers to each pass: step 3 of pass 2 is 103.
      row.mIndex = (pass - 1) * 100 + step;
      row.mPassType = pass;
      row.mMissionOrder = step;
      // The first step asks only to log in, every fifth to own an item, the rest to hunt. Type,
      // text and value repeat the same conditions and must change together.
      row.mMissionType = step == 1 ? 10 : step % 5 == 0 ? 8 : 1;
      row.mMissionStr = step == 1 ? start : step % 5 == 0 ? own : hunt;
      // The meaning depends on the mission: an item's index where something must be owned,
      // otherwise the number of monsters, such as 350 at step 7.
      row.mMissionValue = step == 1 ? 0 : step % 5 == 0 ? 138 : step * 50;
      const auto& [gift, count] = kGifts[(step - 1) % kNumGifts];
      // Every fourth step adds one 99251; on the others both its index and its count are 0.
      const int rewards[] = {gift, count, step % 4 == 0 ? 99251 : 0, step % 4 == 0};
      std::copy(std::begin(rewards), std::end(rewards), row.mPremiumRewars);
      rows.push_back(row);
    }
  }
  world.Put(VHBattlePassDataTable::File, rows);
}

static void MakeAttendance(World& world) {
  std::vector<VH_ATTEND_CHECK_DATA> rows;
  // The key tells the rows apart, while the number picks the gift. Counts grow with each round:
  // gift one is 3 on day 1, 6 on day 8 and 9 on day 15. The second reward is a single 99251 on
  // every seventh day.
  const auto day = [&](int key, int number, int type) {
    const auto& [gift, count] = kGifts[(number - 1) % kNumGifts];
    rows.push_back({.mIndex = key,
                    .mOrder = number,
                    .mRewardItem_1 = {gift, count * (1 + (number - 1) / kNumGifts)},
                    .mRewardItem_2 = {number % 7 == 0 ? 99251 : 25, number % 7 == 0 ? 1 : 10},
                    .mType = type});
  };
  for (int number = 1; number <= 21; ++number) day(number, number, 1);
  // The keys start at 101 to keep clear of the 21 days above.
  for (int number = 1; number <= 7; ++number) day(100 + number, number, 2);
  world.Put(VHAttendCheckDataTable::File, rows);
}

void MakeEvents(World& world) {
  MakeExchange(world);
  MakePass(world);
  MakeAttendance(world);

  enum Feature { kPass = 1, kAccumulation = 2, kAttendance = 3 };
  std::vector<VH_EVENT_DATE_DATA> dates;
  // The second number picks the variant; for attendance it is the type that MakeAttendance writes,
  // 1 for 21 days and 2 for seven.
  for (const auto& [feature, variant] :
       {std::pair{kPass, 1}, {kAccumulation, 1}, {kAttendance, 1}, {kAttendance, 2}}) {
    dates.push_back(
        {static_cast<int>(dates.size()) + 1, kFirstDay, kLastDay, kLastDay, feature, variant});
  }
  world.Put(VHEventDateDataTable::File, dates);

  std::vector<VH_ACCUMULATE_PAY_INFO_DATA> tiers;
  for (int page = 1; page <= 2; ++page) {
    for (int tier = 1; tier <= 6; ++tier) {
      // The index runs on over both pages, 1 to 12. The threshold grows with the square of the
      // tier, from 500 to 18,000, while the gifts grow evenly.
      tiers.push_back({static_cast<int>(tiers.size()) + 1,
                       page,
                       500 * tier * tier,
                       {{139, 5 * tier}, {99251, tier}}});
    }
  }
  world.Put(VHAccumulatePayInfoDataTable::File, tiers);
}
