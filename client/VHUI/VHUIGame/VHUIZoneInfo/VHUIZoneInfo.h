#pragma once

#include <string>
#include <vector>

#include "client/VHDataTable/VHZoneMoveDataTable.h"
#include "client/VHGlobalData/StateRecords.h"

// A place to go to, as a row of the list of places shows it.
struct VHUIZoneInfo {
  using E_DEST = VHEnum::E_AUTO_MOVE_DEST_TYPE;
  enum E_ICON { NO_ICON = 0, NPC_ICON = 1, MONSTER_ICON = 2, BOSS_ICON = 3 };
  static constexpr int HEADING = -1;  // the zone number of a row that only names those below

  int Key = 0;  // of its icon on the map; 0: it has none
  E_DEST DestType = E_DEST::NONE;
  int InfoIndex = 0;   // its row among the moves, or for another zone among the teleports
  int ZoneNumber = 0;  // 0: this one
  int DestObjIndex = 0;
  engine::Vec3 DestPos;
  std::string ZoneName;
  E_ICON IconType = NO_ICON;
  bool IsSelected = false;
  int mLevelLimit = 0;  // who is below it can't be carried there

  // ---- The lists. Those of this zone come from its rows among the moves.
  using Moves = std::vector<VH_ZONE_MOVE_DATA*>;
  static std::vector<VHUIZoneInfo> NPCs(const Moves& moves);  // moves the rows to where they stand
  static std::vector<VHUIZoneInfo> Monsters(const Moves& moves);
  static std::vector<VHUIZoneInfo> OtherZones();  // for my tribe, each kind under its heading

  static int GetMapObjKey(E_DEST destType, int dataIndex) {
    return dataIndex + static_cast<int>(destType) * 100'000'000;
  }
};
