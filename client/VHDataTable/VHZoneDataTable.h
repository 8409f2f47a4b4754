/*
 * Describes the zones of the game: their kind, tribe, map, music, loading picture and measures.
 * VHZoneDataTable::Setup fills ZoneDataDic by way of File, and TRY_GET_ZONE_DATA then finds single
 * rows in it, so Setup has to run before the first lookup.
 */
#pragma once

#include <cstdint>
#include <string>

#include "client/VHDataTable/RowMap.h"
#include "engine/base/Math.h"

namespace VHEnum {
// 6, 8, 11 and 12 have no name, yet the type can hold them, so a switch needs a path for unnamed
// values.
enum class E_ZONE_TYPE : std::uint8_t {
  NONE = 0,
  FIELD = 1,
  DUNGEON = 2,
  PRIMEMUM_DUNGEON = 3,
  RAID = 4,
  YONG_POG_JIN = 5,
  SUPER_BOUNDARY = 7,
  TRIBE_WAR = 9,
  SAMGUNDO = 10,
  TRADE_FIELD = 13,
  TRIBE_HALL = 14,
  TOP_9 = 15,
  WORLD_TOTAL_WAR = 16,
  WORLD_RAID = 17,
  MOOTO = 18,
};
}  // namespace VHEnum

struct VH_ZONE_DATA {
  int mIndex = 0;
  VHEnum::E_ZONE_TYPE mZoneType = {};
  int mTribeType = 0;  // 0: no tribe's
  int mMapIndex = 0;
  int mBGMIndex = 0;
  std::string mLoadingImgName = {};
  engine::Vec3 mTerrainSize = {};
  engine::Vec2 mMapCorrectionPos = {};  // offset of the mini map
  int mLoaclizationIndex = 0;           // string id
  float mMaxY = 0;
};

class VHZoneDataTable {
 public:
  static const TableFile<VH_ZONE_DATA> File;
  static RowMap<VH_ZONE_DATA> ZoneDataDic;

  static void Setup();
  // Test the result before using data, which is meant to point to a row only after true.
  static bool TRY_GET_ZONE_DATA(int index, const VH_ZONE_DATA*& data) {
    return ZoneDataDic.TryGet(index, data);
  }
};
