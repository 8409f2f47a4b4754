/*
 * Loads what a character has at each level into a vector, where the place of a row gives its
 * level. The file must therefore list the levels in order from 1, without gaps.
 */
#include "client/VHDataTable/VHLevelDataTable.h"

#include "client/VHDataTable/TableFile.h"

using R = VH_LEVEL_DATA;

const TableFile<R> VHLevelDataTable::File = {
    {"VHLevelDataTable.Setup", "level_info"},
    {
        {1, Field<&R::mRangeInfo>},
        {2, Field<&R::mAttackPower>},
        {3, Field<&R::mDefensePower>},
        {4, Field<&R::mAttackSuccess>},
        {5, Field<&R::mAttackBlock>},
        {6, Field<&R::mElementAttackPower>},
        {7, Field<&R::mElementDefensePower>},
        {8, Field<&R::mLife>},
        {9, Field<&R::mMana>},
        {10, Field<&R::mStat>},
    },
};

std::vector<R> VHLevelDataTable::_LevelData;

void VHLevelDataTable::Setup() {
  TableText text;
  if (!text.Open(File.info)) return;  // the levels of the last load stay
  _LevelData.clear();
  text.Read([](CsvFields fields) {
    R row = ReadTableRow(File, fields);
    // The size is taken before the row goes in, so the first row gets 0 + 1 = 1.
    row.mIndex = static_cast<int>(_LevelData.size()) + 1;
    _LevelData.push_back(row);
  });
}

bool VHLevelDataTable::TRY_GET_LEVEL_DATA(int level, const R*& data) {
  const bool found = level >= 1 && level <= std::ssize(_LevelData);
  // The pointer leads into the vector, so it must not be kept across another Setup, which refills
  // it.
  data = found ? &_LevelData[level - 1] : nullptr;
  return found;
}
