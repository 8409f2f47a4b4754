/*
 * Prices a wake-up by the first table row that uses the given material.
 */
#include "client/VHUtils/VHContentUtils/VHWakeUpUtil.h"

#include "client/VHDataTable/VHItemWakeUpDataTable.h"
#include "client/VHUtils/VHContentUtils/VHRules.h"

int VHWakeUpUtil::GetWakeupPrice(int materialIndex, bool& isgold) {
  isgold = false;
  if (!VHItemWakeUpDataTable::IsMaterialItem(materialIndex)) return -1;
  const auto* row =
      FirstRow(VHItemWakeUpDataTable::ItemWakeUpDataDic,
               [&](const VH_ITEM_WAKEUP_DATA& row) { return row.mMeans[0] == materialIndex; });
  if (!row) return -1;
  // A row with mMeans {700, 0, 50} asks 50 gold for material 700; a second number other than 0
  // means silver.
  isgold = row->mMeans[1] == 0;
  return row->mMeans[2];
}
