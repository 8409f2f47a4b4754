/*
 * Finds the level an item of grade 3 or 4 would come down to and what that costs. Both public
 * methods read the same pair: the current avatar's level picks the table row, and the item's grade
 * picks the reward in it.
 */
#include "client/VHUtils/VHContentUtils/VHDownWardUtil.h"

#include "client/VHDataTable/VHItemDownwardDataTable.h"
#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHUtils/VHContentUtils/VHRules.h"

// Target level and price for the item's grade; null when it can't go down.
static const int* RewardOf(VHItemRow item) {
  if (item.Grade() != 3 && item.Grade() != 4) return nullptr;
  const int level = VH_GLOBAL_DATA::CUR_AVATAR().mLevel;
  const auto* row =
      FirstRow(VHItemDownwardDataTable::ItemDownwardDataDic,
               [&](const VH_ITEM_DOWNWARD_DATA& row) { return InRange(level, row.mUserLevel); });
  return !row ? nullptr : item.Grade() == 3 ? row->mReward1 : row->mReward2;
}

bool VHDownWardUtil::ISDownWardOK(VHItemRow item) {
  const int* reward = RewardOf(item);
  // A grade 4 reward with level 0 means no way down, though DownWardPrice still returns its price.
  if (!reward || (item.Grade() == 4 && reward[0] == 0)) return false;
  return reward[0] < item->mLevel;
}

int VHDownWardUtil::DownWardPrice(VHItemRow item) {
  const int* reward = RewardOf(item);
  return reward ? reward[1] : -1;
}
