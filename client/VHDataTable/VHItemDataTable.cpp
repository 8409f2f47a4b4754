/*
 * Loads the item table in batches, so that the work can be spread over several calls.
 * PreloadItemInfo empties the map, opens the text and works out the size of a batch; each
 * LoadItemInfo then adds one batch to the map until it returns true. The open text is the state
 * between the two, as it exists only while a load is under way. A lookup during that time can miss
 * items whose rows are still to come.
 */
#include "client/VHDataTable/VHItemDataTable.h"

#include <algorithm>

#include "client/VHDataTable/TableFile.h"

using R = VH_ITEM_DATA;

// Numbers left out here, such as 8, 9 and 12, are columns that no field takes.
const TableFile<R> VHItemDataTable::File = {
    {"VHItemDataTable.LoadItemInfo", "item_info"},
    {
        {0, Field<&R::mIndex>},
        {1, Field<&R::mNameID>},
        {2, Field<&R::mType>},
        {3, Field<&R::mSort>},
        {4, Field<&R::mDataNumber2D>},
        {5, Field<&R::mDataNumber3D>},
        {6, Field<&R::mLevel>},
        {7, Field<&R::mEquipTribe>},
        {10, Field<&R::mBuyCost>},
        {11, Field<&R::mSellCost>},
        {13, Field<&R::mGainSkillNumber>},
        {16, Field<&R::mStrength>},
        {17, Field<&R::mWisdom>},
        {18, Field<&R::mVitality>},
        {19, Field<&R::mKi>},
        {21, Field<&R::mAttackPower>},
        {22, Field<&R::mDefensePower>},
        {23, Field<&R::mElementAttackPower>},
        {24, Field<&R::mElementDefensePower>},
        {25, Field<&R::mAttackSuccess>},
        {26, Field<&R::mAttackBlock>},
        {27, Field<&R::mCritical>},
        {28, Field<&R::mBonusSkillNumber>},
        {29, Field<&R::mBonusSkillSize>},
        {31, Field<&R::mPotionType>},
        {36, Field<&R::mBoundItemState>},
        {39, Field<&R::mCriticalDefense>},
        {40, Field<&R::mBonusAllSkillSize>},
        {42, Field<&R::mDescribe>},
        {43, Field<&R::mSkillNoPotion>},
        {44, Field<&R::mSkillStun>},
        {45, Field<&R::mSkillSlow>},
        {46, Field<&R::mSkillAttDown>},
        {47, Field<&R::mSkillDefDown>},
        {48, Field<&R::mSkillCriDown>},
        {49, Field<&R::mHealth>},
        {50, Field<&R::mMana>},
        {51, Field<&R::mSinStep>},
        {52, Field<&R::mLifePotionCoolTime>},
        {53, Field<&R::mStacking>},
    },
};

RowMap<R> VHItemDataTable::_ItemDataDic;
std::unique_ptr<TableText> VHItemDataTable::_ItemInfoCSV;
std::size_t VHItemDataTable::_NumLoadingItemsAtOnce = 0;

void VHItemDataTable::PreloadItemInfo(int itemLoadingCount) {
  _ItemDataDic.Clear();
  _ItemInfoCSV = std::make_unique<TableText>();
  _ItemInfoCSV->Open(File.info, "VHItemDataTable.PreloadItemInfo");
  // A count of zero or less becomes one step, which also keeps the division below from dividing by
  // zero.
  const std::size_t steps = std::max(itemLoadingCount, 1);
  // Rounds up so that the requested steps are enough: 1001 rows in 10 steps give (1001 + 9) / 10 =
  // 101 rows, where 100 would leave one row over.
  _NumLoadingItemsAtOnce = (_ItemInfoCSV->RowCount() + steps - 1) / steps;
}

bool VHItemDataTable::LoadItemInfo() {
  // No open text means that the load is finished or was never begun; both count as complete.
  if (!_ItemInfoCSV) return true;
  const bool complete = _ItemInfoCSV->Read(
      [](CsvFields fields) { AddTableRow(File, _ItemDataDic, fields); }, _NumLoadingItemsAtOnce);
  if (complete) _ItemInfoCSV.reset();
  return complete;
}
