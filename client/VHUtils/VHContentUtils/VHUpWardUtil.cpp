/*
 * Finds the table row for moving an item up and reads the needed avatar level, the price and the
 * open state from it. All three questions go through RowOf, so they agree on which items have a
 * row.
 */
#include "client/VHUtils/VHContentUtils/VHUpWardUtil.h"

#include "client/VHDataTable/VHItemUpwardDataTable.h"
#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHUtils/VHContentUtils/VHRules.h"

static const VH_ITEM_UPWARD_DATA* RowOf(VHItemRow item) {
  // Grade 3 is tier 0 and grade 4 is tier 1; other grades have no row.
  const int tier = item.Grade() - 3;
  if (tier != 0 && tier != 1) return nullptr;
  return FirstRow(VHItemUpwardDataTable::ItemUpwardDataDic, [&](const VH_ITEM_UPWARD_DATA& row) {
    return row.mItemLevel == item->mLevel && row.mTier == tier;
  });
}

bool VHUpWardUtil::ISUpWardOK(VHItemRow item) {
  const auto* row = RowOf(item);
  return row && VH_GLOBAL_DATA::CUR_AVATAR().mLevel >= row->mReward[0] && row->mComplete == 1;
}

int VHUpWardUtil::GetUpWardNextLevel(VHItemRow item) {
  const auto* row = RowOf(item);
  return row ? row->mReward[0] : -1;
}

int VHUpWardUtil::UpWardPrice(VHItemRow item) {
  const auto* row = RowOf(item);
  return row ? row->mReward[1] : -1;
}
