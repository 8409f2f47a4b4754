/*
 * Answers what enhancing an item takes and risks, from the table row of its current level.
 * Materials go through GetRealMaterialIndex first, so a stone and its twin get the same answer
 * everywhere. A level without a row gives false, 0 or -1, depending on the method.
 */
#include "client/VHUtils/VHContentUtils/VHEnhanceUtil.h"

#include "client/VHDataTable/VHItemEnhanceDataTable.h"
#include "client/VHGlobalData/ItemRecords.h"
#include "client/VHUtils/VHContentUtils/VHRules.h"

// The row of a level prices the way to the next one.
static const VH_ITEM_ENHANCE_DATA* RowOf(int level) {
  const VH_ITEM_ENHANCE_DATA* row = nullptr;
  // Level 0 reads row 1. The sum is unsigned so that the largest int can't overflow.
  VHItemEnhanceDataTable::TRY_GET_ITEM_ENHANCE_DATA(static_cast<int>(level + 1u), row);
  return row;
}

bool VHEnhanceUtil::IsEnhanceOK(int tImprove) {
  const auto* row = RowOf(tImprove);
  return row && row->mComplete == 1;
}

float VHEnhanceUtil::GetEnhanceUpRatio(const ITEM_FACTOR& itemFactor) {
  if (itemFactor.mImprove <= 0) return 0;
  const auto* row = RowOf(itemFactor.mImprove);
  // The table holds thousandths: 150 becomes 0.15.
  return row ? static_cast<float>(row->mLevelUpValue) / 1000 : 0;
}

int VHEnhanceUtil::GetRealMaterialIndex(int materialIndex) {
  switch (materialIndex) {
    case R_EnhanceMaterial_Bon:
      return EnhanceMaterial_Bon;
    case R_EnhanceMaterial_Bo:
      return EnhanceMaterial_Bo;
    case R_EnhanceMaterial_ManYunBak:
      return EnhanceMaterial_ManYunBak;
    case EnhanceMaterial_Bon:
    case EnhanceMaterial_Bo:
    case EnhanceMaterial_ManYunBak:
      return materialIndex;
    default:
      return -1;
  }
}

int VHEnhanceUtil::EnhancePrice(int tImprove, int materialIndex) {
  const int stone = GetRealMaterialIndex(materialIndex);
  // The slots are compared with the stone itself, so 99334 has to be 138 by now. Entry 0 of a slot
  // is the stone and entry 2 its price.
  if (const auto* row = RowOf(tImprove); row && stone > 0) {
    for (const int* material : {row->mMaterial_1, row->mMaterial_2, row->mMaterial_3,
                                row->mMaterial_4, row->mMaterial_5}) {
      if (material[0] == stone) return material[2];
    }
  }
  return -1;
}

int VHEnhanceUtil::EnhanceDestoryRate(int tImprove) {
  const auto* row = RowOf(tImprove);
  return row ? row->mDestroyRate : -1;
}

bool VHEnhanceUtil::IsManYunBeockGum(int itemIndex) {
  return GetRealMaterialIndex(itemIndex) == EnhanceMaterial_ManYunBak;
}

bool VHEnhanceUtil::IsPreventMaterial(int itemIndex) {
  return IsOneOf(GetRealMaterialIndex(itemIndex), EnhanceMaterial_Bo, EnhanceMaterial_ManYunBak);
}
