#include "client/VHUtils/VHContentUtils/VHRefineUtil.h"

#include "client/VHDataTable/VHItemRefineDataTable.h"

// The row of a step prices the way to the next one.
static const VH_ITEM_REFINE_DATA* RowOf(int step) {
  const VH_ITEM_REFINE_DATA* row = nullptr;
  VHItemRefineDataTable::TRY_GET_ITEM_REFINE_DATA(static_cast<int>(step + 1u), row);
  return row;
}

// The values for the item's grade; null for an item that can't be refined.
static const int* TierOf(int step, VHItemRow item) {
  const auto* row = RowOf(step);
  if (!row) return nullptr;
  return item.Grade() == 4 ? row->mTier_2 : item.Grade() == 3 ? row->mTier_1 : nullptr;
}

bool VHRefineUtil::IsRefineOK(int tStep) {
  const auto* row = RowOf(tStep);
  return row && row->mComplete == 1;
}

float VHRefineUtil::GetRefineUpRatio(const ITEM_FACTOR& itemFactor) {
  if (itemFactor.mMelt <= 0) return 0;
  const int* tier = TierOf(itemFactor.mMelt, itemFactor);
  return tier ? static_cast<float>(tier[2]) / 1'000'000 : 0;
}

int VHRefineUtil::RefinePrice(int tStep, VHItemRow item) {
  const int* tier = TierOf(tStep, item);
  return tier ? tier[1] : -1;
}
