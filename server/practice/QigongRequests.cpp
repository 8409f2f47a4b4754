// Qigong: tries open up to three points of a page, by the chances in the design table.
#include <algorithm>

#include "client/VHDataTable/VHQigongDataTable.h"
#include "server/practice/PracticeRequests.h"

namespace {

constexpr int kPoints = 30, kMostAtOnce = 3;

int CountInBag(Game& g, int item) {
  int count = 0;
  for (const ITEM_FACTOR& each : g.Avatar().mInventoryInfo)
    if (each.mIndex == item) count += each.mDuplication;
  return count;
}

struct Need {
  int item, twin, count;  // the twin is the same, bound to its owner
  // An item of 0 asks for nothing and counts as met. Pieces of both kinds add up: 2 of the item
  // and 3 of its twin meet a count of 5.
  bool IsMet(Game& g) const {
    return !item || CountInBag(g, item) + (twin ? CountInBag(g, twin) : 0) >= count;
  }
  // Expects that IsMet held. Bound pieces go first, then the others, across as many slots as it
  // takes to bring what is left to 0.
  void Take(Game& g) const {
    int left = item ? count : 0;
    for (const int each : {twin, item})
      for (int slot = 0; slot < std::ssize(g.Avatar().mInventoryInfo) && left > 0; ++slot) {
        const ITEM_FACTOR& there = g.Avatar().mInventoryInfo[slot];
        // Without the test for 0, an item that has no twin would match the empty slots, whose
        // index is 0 too.
        if (!each || there.mIndex != each) continue;
        const int taken = std::min(left, there.mDuplication);
        g.TakeFromBag(slot, taken);
        left -= taken;
      }
  }
};

int BoundTwin(int item) {
  constexpr std::pair<int, int> kTwins[] = {{90033, 99339}, {90034, 99340}, {90035, 99341}};
  const auto* pair = std::ranges::find(kTwins, item, &std::pair<int, int>::first);
  return pair == std::end(kTwins) ? 0 : pair->second;
}

// The bounds add up from three points downwards. With rates of 200000, 50000 and 10000 for one,
// two and three points, a roll of 40000 is above 10000 but within 60000 and opens two; a roll
// above 260000 opens none.
int PointsOpened(Game& g, const VH_QIGONG_DATA& page) {
  const int roll = g.realm.dice.Roll(1, 1'000'000);
  int chance = 0;
  for (int points = kMostAtOnce; points > 0; --points)
    if (roll <= (chance += page.mRate[points - 1])) return points;
  return 0;
}

// The special stone takes the place of the second material, and always succeeds.
bool Try(Game& g, const VH_QIGONG_DATA& page, std::array<int, 2>& progress, int special) {
  auto& [tries, opened] = progress;
  const auto& [first, first_count, second, second_count, silver] = page.mMaterial;
  const Need needs[] = {{first, BoundTwin(first), first_count},
                        special == 0   ? Need{second, BoundTwin(second), second_count}
                        : special == 1 ? Need{99323, 99325, 1}
                                       : Need{90335, 90336, 1}};
  // All conditions are tested before anything is taken, so a refused try costs nothing.
  if (g.Avatar().mLevel < page.mOpenLevel || tries >= page.mMaxStep[0] || opened >= kPoints ||
      g.Avatar().mInventorySilverMoney < silver || !needs[0].IsMet(g) || !needs[1].IsMet(g))
    return false;
  for (const Need& need : needs) need.Take(g);
  g.AddSilver(-silver);
  ++tries;
  // A roll that opens nothing has still used up the materials, the silver and one try. The sum
  // stops at a full page: 29 and 3 make 30.
  opened = std::min(opened + (special ? kMostAtOnce : PointsOpened(g, page)), kPoints);
  return true;
}

bool Reset(Game& g, const VH_QIGONG_DATA& page, std::array<int, 2>& progress) {
  if (progress[1] >= kPoints || g.Avatar().mGoldMoney < page.mPrice[0]) return false;
  g.AddGold(-page.mPrice[0]);
  // The count of tries goes back to 0 together with the points, so the page can be tried up to its
  // limit again.
  progress = {};
  return true;
}

void TryQigong(Game& g, Message& m) {
  constexpr int kReset = 2;
  const auto [sort, slot, special] = m.Get<std::array<int, 3>>();
  const VH_QIGONG_DATA* page = nullptr;
  auto& all = g.Avatar().mQigongInfo;
  // The bounds of the slot come first, since both the lookup and all[slot] rely on them. The table
  // numbers its pages from 1, the character's list from 0.
  const bool done =
      slot >= 0 && slot < std::ssize(all) &&
      VHQigongDataTable::TRY_GET_QIGONG_DATA(slot + 1, page) &&
      (sort == kReset ? Reset(g, *page, all[slot]) : Try(g, *page, all[slot], special));
  if (done) {
    g.Send(ID::R_QIGONG_INFO, slot, all[slot]);
    g.FitVitals();
  }
  g.Send(ID::R_TRY_QIGONG_OK, done ? 0 : 1, sort, slot);
}

constexpr PracticeRequest kRequests[] = {{T::T_TRY_QIGONG, TryQigong}};

}  // namespace

const std::span<const PracticeRequest> QigongRequests = kRequests;
