#pragma once

#include <vector>

#include "client/VHDataTable/RowMap.h"

namespace VHEnum {
enum class E_ZONE_TELEPORT_TYPE : int {
  FIELD = 1,
  DUNGEON = 2,
  WAR_FIELD = 3,
  TRIBE_HALL = 4,
  NEUTRAL = 5,
  MIDDLEAREA = 98,
  PRIEMUN_DUNGEON = 99,
};
}  // namespace VHEnum

// Where players can warp to.
struct VH_ZONE_TELEPORT_DATA {
  VH_ZONE_TELEPORT_DATA() = default;
  VH_ZONE_TELEPORT_DATA(int index, int zoneType) : mIndex(index), mZoneType{zoneType} {}

  int mIndex = 0;
  int mTribe = 0;
  int mZoneType[3] = {};    // E_ZONE_TELEPORT_TYPE, lowest level, highest level
  float mAutoMove[4] = {};  // zone number, unused
  int mLevelCheck = 0;
};

class VHZoneTeleportDataTable {
 public:
  static const TableFile<VH_ZONE_TELEPORT_DATA> File;

  static void Setup();
  // The rows of a tribe and kind that don't lead to where the player is; always true.
  static bool TRY_GET_ZONE_TELEPORT_DATA(int tribe, int zoneType,
                                         std::vector<const VH_ZONE_TELEPORT_DATA*>& dataList);

  // Set by the game state: the number of the zone that the player is in.
  static int (*CurZoneNumber)();

 private:
  static RowMap<VH_ZONE_TELEPORT_DATA> _ZoneTeleportDataDic;
};
