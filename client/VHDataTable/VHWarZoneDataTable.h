#pragma once

#include <cstdint>
#include <vector>

#include "client/VHDataTable/RowMap.h"

namespace VHEnum {
enum class E_ZONE_WAR_TYPE : std::uint8_t {
  REGULAR = 0,
  TOTAL = 1,
  WORLD_TOTAL = 2,
  WORLD_RAID = 3
};
}  // namespace VHEnum

struct VH_WARZONE_DATA {
  int mIndex = 0;
  int mZoneNumber = 0;
  VHEnum::E_ZONE_WAR_TYPE mZoneWarType = {};
  int mUserLv[2] = {};  // lowest and highest
  int mCondition = 0;   // minutes
  int mRewardInfo[4] = {};
  int mStartHour[6] = {};  // in server time
};

class VHWarZoneDataTable {
 public:
  static const TableFile<VH_WARZONE_DATA> File;
  static RowMap<VH_WARZONE_DATA> WarZoneDataDic;
  // The highest level of each band of a war, ascending.
  static std::vector<int> TotalWarMaxLvArray;
  static std::vector<int> WorldTotalWarMaxLvArray;
  static std::vector<int> WorldRaidWarMaxLvArray;

  static void Setup();
  static bool TRY_GET_WARZONE_DATA(int index, const VH_WARZONE_DATA*& data) {
    return WarZoneDataDic.TryGet(index, data);
  }
};
