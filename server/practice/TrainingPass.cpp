// The training pass that a player has begun.
#include <algorithm>

#include "client/VHDataTable/VHBattlePassDataTable.h"
#include "server/practice/Bag.h"
#include "server/practice/PracticeRequests.h"

// Runs a training pass as a chain of tasks, held in the first pass record of the avatar.
// StartTraining fills the record, and CountForTraining adds kills, mails the rewards of finished
// tasks and moves on until a task is unfinished or none is left. The client hears the record after
// each such change.
static void Report(Game& g) {
  g.Send(ID::R_BATTLEPASS_INFO_1, g.Avatar().mBattlePassInfo_1[0]);
}

bool StartTraining(Game& g, int item) {
  constexpr int kPasses[] = {90284, 90285, 99735, 99736, 99737};
  auto& pass = g.Avatar().mBattlePassInfo_1[0];
  const auto found = std::ranges::find(kPasses, item);
  if (pass.mBattlePassStatus == 1 || found == std::end(kPasses)) return false;
  // The place in kPasses gives the number of the pass, so 99735 becomes 3.
  pass = {static_cast<int>(found - kPasses) + 1, 1, 0, 1};
  Report(g);
  // Tasks that are met already, such as owning an item, finish at once.
  CountForTraining(g, 0);
  return true;
}

void CountForTraining(Game& g, int kills) {
  enum { kOwn = 8, kJustBeThere = 10 };
  auto& pass = g.Avatar().mBattlePassInfo_1[0];
  if (pass.mBattlePassStatus != 1) return;
  pass.mBattlePassValue += kills;
  const VH_BATTLE_PASS_DATA* task = nullptr;
  const auto is_done = [&] {
    return task->mMissionType == kJustBeThere ||
           (task->mMissionType == kOwn ? SlotOf(g.Avatar().mInventoryInfo, task->mMissionValue) >= 0
                                       : pass.mBattlePassValue >= task->mMissionValue);
  };
  // Each pass has a hundred numbers: task 4 of pass 3 is row 204.
  while (VHBattlePassDataTable::TRY_GET_BATTLE_PASS_DATA(
      (pass.mBattlePassType - 1) * 100 + pass.mBattlePassOrder, task)) {
    if (!is_done()) return Report(g);
    const auto& [item, count, more, more_count] = task->mPremiumRewars;
    // Room for both mails is checked before either is sent, so a reward isn't split.
    if (!g.CheckRoomForMail((count > 0) + (more_count > 0))) {  // until there is, the task waits
      pass.mBattlePassValue = std::min(pass.mBattlePassValue, task->mMissionValue);
      return Report(g);
    }
    for (const ITEM_FACTOR& reward : {ITEM_FACTOR{item, count}, ITEM_FACTOR{more, more_count}})
      if (reward.mDuplication > 0) g.SendMail("BATTLEPASS_PRIMIUM_REWARD", reward);
    ++pass.mBattlePassOrder;
    // Kills beyond the task's need don't count for the next.
    pass.mBattlePassValue = 0;
  }
  pass.mBattlePassStatus = 0;  // all tasks are done
  Report(g);
}
