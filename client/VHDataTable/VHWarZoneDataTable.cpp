/*
 * Loads the war zones and derives from them, for three kinds of war, a sorted list of the highest
 * level of each band. Setup has to fill WarZoneDataDic first, because MaxLevels reads the rows
 * from there. The lists hold copies of the numbers, so a changed row doesn't reach them until
 * Setup succeeds again.
 */
#include "client/VHDataTable/VHWarZoneDataTable.h"

#include <algorithm>

#include "client/VHDataTable/TableFile.h"

using R = VH_WARZONE_DATA;

// The positions needn't follow each other: 4, 6 to 10, 12 and 13 have no field here.
const TableFile<R> VHWarZoneDataTable::File = {
    {"VHWarZoneDataTable.Setup", "warzone_info"},
    {
        {0, Field<&R::mIndex>},
        {1, Field<&R::mZoneNumber>},
        {2, Field<&R::mZoneWarType>},
        {3, Field<&R::mUserLv>},
        {5, Field<&R::mCondition>},
        {11, Field<&R::mRewardInfo>},
        {14, Field<&R::mStartHour>},
    },
};

RowMap<R> VHWarZoneDataTable::WarZoneDataDic;
std::vector<int> VHWarZoneDataTable::TotalWarMaxLvArray;
std::vector<int> VHWarZoneDataTable::WorldTotalWarMaxLvArray;
std::vector<int> VHWarZoneDataTable::WorldRaidWarMaxLvArray;

// Takes mUserLv[1] of each row of the given type. Rows with the upper levels 120 and 100 give
// {100, 120}; equal levels stay as separate entries, and a type without rows gives an empty list.
static std::vector<int> MaxLevels(VHEnum::E_ZONE_WAR_TYPE type) {
  std::vector<int> levels;
  for (const R& row : VHWarZoneDataTable::WarZoneDataDic) {
    if (row.mZoneWarType == type) levels.push_back(row.mUserLv[1]);
  }
  std::ranges::sort(levels);
  return levels;
}

void VHWarZoneDataTable::Setup() {
  if (!LoadTable(File, WarZoneDataDic)) return;  // the bands of the last load stay
  TotalWarMaxLvArray = MaxLevels(VHEnum::E_ZONE_WAR_TYPE::TOTAL);
  WorldTotalWarMaxLvArray = MaxLevels(VHEnum::E_ZONE_WAR_TYPE::WORLD_TOTAL);
  WorldRaidWarMaxLvArray = MaxLevels(VHEnum::E_ZONE_WAR_TYPE::WORLD_RAID);
}
