/*
 * Lists the events of the day with their rewards, and trades event items from the bag for a
 * reward. Exchange checks what the client can know and then asks the server; its result tells the
 * caller how far that got.
 */
#include "client/VHUI/VHUIGame/VHUIStore/SurpriseStore/VHEventExchange.h"

#include "client/VHDefine/VHStrID.h"
#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHLocalization/VHStringTable.h"
#include "client/VHNetwork/VH_NETWORK_OBJECT.h"
#include "client/VHUtils/VHContentUtils/VHEventUtil.h"
#include "client/VHUtils/VHContentUtils/VHInvenUtil.h"
#include "client/VHUtils/VHContentUtils/VHItemRow.h"
#include "client/VHUtils/VHContentUtils/VHRules.h"

using VHUIDT::EVENT_INFO;

// Null stands for an event without a row; RewardsOf relies on that.
static const VH_EVENT_DATA* RowOf(int event) {
  const VH_EVENT_DATA* row = nullptr;
  VHEventDataTable::TRY_GET_EVENT_DATA(event, row);
  return row;
}

std::vector<int> VHEventExchange::Running() {
  std::vector<int> events;
  for (const VH_EVENT_DATA& row : VHEventDataTable::EventDataTable)
    if (VHEventUtil::CheckIsEventDay(&row)) events.push_back(row.mIndex);
  return events;
}

bool VHEventExchange::IsRunning(int event) {
  return VHEventUtil::CheckIsEventDay(RowOf(event));
}

std::vector<EVENT_INFO> VHEventExchange::RewardsOf(int event) {
  std::vector<EVENT_INFO> rewards;
  const VH_EVENT_DATA* row = RowOf(event);
  if (!row || !VHItemRow(row->mEventItemIndex)) return rewards;
  // The place in the row goes along as the order, because the server is asked by it. If only
  // places 0 and 2 hold known items, the orders stay 0 and 2.
  for (int i = 0; i < std::ssize(row->mEventRewardItemIndex); ++i)
    if (VHItemRow(row->mEventRewardItemIndex[i]))
      rewards.push_back({event, row->mEventItemIndex, i, row->mEventRewardItemIndex[i],
                         row->mEventRewardItemCount[i], row->mEventRewardItemPrice[i]});
  return rewards;
}

VHEventExchange::E_RESULT VHEventExchange::Exchange(const EVENT_INFO& reward, int count) {
  const auto refuse = [](int text) {
    TheRulesScene.ShowCommonMsg(VHStringTable::Get(text));
    return REFUSED;
  };
  // Multiplied in 64 bits: 50000 times 50000 is 2.5 billion, too much for a 32-bit int.
  if (count <= 0 || VHInvenUtil::GetItemTotalAmountInInven(reward.CurrecnyIndex) <
                        std::int64_t{reward.RewarditemPrice} * count)
    return refuse(10829_str);
  // A free slot is required even if the reward could join a stack.
  if (VHInvenUtil::GetEmptySlotCountInInven() == 0) return refuse(VHStrID::BAG_LACKS_SLOTS);
  const int stack = VHInvenUtil::GetItemSlotIndexInInven(reward.RewardItemIndex);
  // With 10 in the bag and 3 times 5 to come, 25 must not exceed kMaxStack. A negative index means
  // there is no stack to check.
  if (stack >= 0 && VH_GLOBAL_DATA::CUR_AVATAR().mInventoryInfo[stack].mDuplication +
                            std::int64_t{reward.RewarditemCount} * count >
                        VHInvenUtil::kMaxStack)
    return refuse(96032_str);
  // OVER and LOST show no text here, unlike the refusals above, so telling the player is up to the
  // caller.
  if (!IsRunning(reward.EventIndex)) return OVER;
  const int currency = VHInvenUtil::GetItemSlotIndexInInven(reward.CurrecnyIndex);
  if (currency < 0) return LOST;
  // SENT only says that the request went out, not that the reward has arrived.
  return VH_NETWORK_OBJECT::Instance().T_EVENT_REWARD_TO_INVENTORY(
             reward.EventIndex, reward.RewardItemOrder, count, currency)
             ? SENT
             : REFUSED;
}
