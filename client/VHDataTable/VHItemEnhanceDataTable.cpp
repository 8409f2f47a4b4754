/*
 * Loads the enhancement levels and collects the materials they list. Setup fills the map and the
 * set in one pass, and IsMaterialItem answers from the set and a few fixed items.
 */
#include "client/VHDataTable/VHItemEnhanceDataTable.h"

#include "client/VHDataTable/TableFile.h"

using R = VH_ITEM_ENHANCE_DATA;

const TableFile<R> VHItemEnhanceDataTable::File = {
    {"VHItemEnhanceDataTable.Setup", "item_enhance_info"},
    {
        {0, Field<&R::mIndex>},
        {1, Field<&R::mStep>},
        {2, Field<&R::mComplete>},
        {3, Field<&R::mLevelUpValue>},
        {4, Field<&R::mMaterial_1>},
        {5, Field<&R::mMaterial_2>},
        {6, Field<&R::mMaterial_3>},
        {7, Field<&R::mMaterial_4>},
        {8, Field<&R::mMaterial_5>},
        {9, Field<&R::mDestroyRate>},
    },
};

RowMap<R> VHItemEnhanceDataTable::_ItemEnhanceDataDic;
std::unordered_set<int> VHItemEnhanceDataTable::_MaterialSet;

void VHItemEnhanceDataTable::Setup() {
  // Drops the materials of an earlier load, since the callback below only adds.
  _MaterialSet.clear();
  LoadTable(File, _ItemEnhanceDataDic, [](const R& row) {
    for (const int* material :
         {row.mMaterial_1, row.mMaterial_2, row.mMaterial_3, row.mMaterial_4, row.mMaterial_5}) {
      // Entry 0 is the item; the chance and price after it are not item numbers. Materials shared
      // by several levels are kept once.
      AddMaterialItem(material[0]);
    }
  });
}

bool VHItemEnhanceDataTable::IsMaterialItem(int itemIndex) {
  // Three materials serve every level, listed or not.
  if (itemIndex == 99334 || itemIndex == 99335 || itemIndex == 99338) return true;
  // Holds what the last Setup collected, plus items added by hand through AddMaterialItem since
  // then.
  return _MaterialSet.contains(itemIndex);
}

void VHItemEnhanceDataTable::AddMaterialItem(int itemIndex) {
  // Skips unused material columns, whose item is 0.
  if (itemIndex > 0) _MaterialSet.insert(itemIndex);
}
