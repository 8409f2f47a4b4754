#pragma once

#include <vector>

#include "client/VHDataTable/RowMap.h"

// Where the zone map can send the player on foot.
struct VH_ZONE_MOVE_DATA {
  int mIndex = 0;
  int mZoneData = 0;        // zone number
  int mAreaType[2] = {};    // kind (0 NPC, 1 monster), its index
  float mAutoMove[3] = {};  // position; the zone map moves it to where the NPC stands now
};

class VHZoneMoveDataTable {
 public:
  static const TableFile<VH_ZONE_MOVE_DATA> File;

  static void Setup();
  // The rows of a zone, in file order; always true.
  static bool TRY_GET_ZONE_MOVE_DATA(int zoneIndex, std::vector<VH_ZONE_MOVE_DATA*>& dataList);

 private:
  static RowMap<VH_ZONE_MOVE_DATA> _ZoneMoveDataDic;
};
