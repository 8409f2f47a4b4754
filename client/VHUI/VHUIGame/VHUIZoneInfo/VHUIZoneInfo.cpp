/*
 * Builds the rows for the list of places, from the zone's moves for NPCs and monsters and from the
 * teleport table for other zones. The first two pick their kind out of the same moves and share
 * InThisZone for key, index and position. Other zones come grouped, each group behind a heading
 * row. Each call returns a new list, but NPCs also writes into the move rows it is given, so code
 * that needs the NPCs' present places from those rows has to run after it.
 */
#include "client/VHUI/VHUIGame/VHUIZoneInfo/VHUIZoneInfo.h"

#include <algorithm>

#include "client/VHDataTable/VHNPCDataTable.h"
#include "client/VHDefine/VHStrID.h"
#include "client/VHGame/VHGame.h"
#include "client/VHLocalization/VHStringTable.h"
#include "client/VHUtils/VHContentUtils/VHMonsterUtil.h"
#include "client/VHUtils/VHContentUtils/VHPCUtil.h"
#include "client/VHUtils/VHContentUtils/VHZoneUtil.h"
#include "engine/base/Format.h"

using engine::Format;
using List = std::vector<VHUIZoneInfo>;

namespace {

constexpr int kNPC = 0, kMonster = 1;  // kinds of the rows

VHUIZoneInfo InThisZone(VHUIZoneInfo::E_DEST type, const VH_ZONE_MOVE_DATA& move) {
  const auto& [x, y, z] = move.mAutoMove;
  VHUIZoneInfo info;
  // The key joins type and index, so that rows of different types never share one while indexes
  // stay below 100000000. Index 57 with a type of value 2 gives 200000057.
  info.Key = VHUIZoneInfo::GetMapObjKey(type, move.mIndex);
  info.DestType = type;
  info.InfoIndex = move.mIndex;
  info.DestObjIndex = move.mAreaType[1];
  info.DestPos = {x, y, z};
  return info;
}

std::string NPCName(int npc) {
  const VH_NPC_DATA* row = nullptr;
  // An NPC without a data row gets an empty name but keeps its place in the list.
  if (!VHNPCDataTable::TRY_GET_NPC_DATA(npc, row)) return "";
  const std::string name = VHStringTable::Get(row->mNameID);
  const bool keepsStorage = IsOneOf(npc, 9, 30, 49);
  return keepsStorage ? name + " <color=yellow>(" + VHStringTable::Get(12600_str) + ")</color>"
                      : name;
}

VHUIZoneInfo Heading(const std::string& kind) {
  VHUIZoneInfo info;
  info.ZoneNumber = VHUIZoneInfo::HEADING;
  info.ZoneName = kind;
  return info;
}

VHUIZoneInfo OtherZone(const VH_ZONE_TELEPORT_DATA& row) {
  VHUIZoneInfo info;
  info.DestType = VHUIZoneInfo::E_DEST::OTHER_ZONE;
  info.InfoIndex = row.mIndex;
  // In a teleport row the first number of mAutoMove is the target zone, not a coordinate. Key is
  // left at 0, so choosing such a row focuses no icon on the map.
  info.ZoneNumber = static_cast<int>(row.mAutoMove[0]);
  info.mLevelLimit = row.mLevelCheck;
  const VH_ZONE_DATA* zone = nullptr;
  const bool isKnown = VHZoneDataTable::TRY_GET_ZONE_DATA(info.ZoneNumber, zone);
  info.ZoneName =
      Format("{0}\n{1}: {2} ~ {3}", isKnown ? VHStringTable::Get(zone->mLoaclizationIndex) : "",
             VHStringTable::Get(13301_str), VHPCUtil::GetLevelText(row.mZoneType[1]),
             VHPCUtil::GetLevelText(row.mZoneType[2]));
  return info;
}

}  // namespace

List VHUIZoneInfo::NPCs(const Moves& moves) {
  List list;
  for (VH_ZONE_MOVE_DATA* move : moves) {
    if (move->mAreaType[0] != kNPC) continue;
    // This must come before InThisZone, which copies the coordinates into the new row. An NPC that
    // isn't found keeps the place given in the table.
    if (const VHNPCActor* npc = VHGame::Instance->Objects.FindNPCByIndex(move->mAreaType[1]))
      std::ranges::copy(npc->NPCInfo.mG_ACTION_INFO.mCoord_1, move->mAutoMove);
    VHUIZoneInfo& info = list.emplace_back(InThisZone(E_DEST::NPC, *move));
    info.ZoneName = NPCName(move->mAreaType[1]);
    info.IconType = NPC_ICON;
  }
  return list;
}

List VHUIZoneInfo::Monsters(const Moves& moves) {
  List list;
  for (const VH_ZONE_MOVE_DATA* move : moves) {
    if (move->mAreaType[0] != kMonster) continue;
    VHUIZoneInfo& info = list.emplace_back(InThisZone(E_DEST::MONSTER, *move));
    info.IconType = VHMonsterUtil::IsBossMonster(move->mAreaType[1]) ? BOSS_ICON : MONSTER_ICON;
    const VH_MONSTER_DATA* row = nullptr;
    if (VHMonsterDataTable::TRY_GET_MONSTER_DATA(move->mAreaType[1], row))
      info.ZoneName = VHStringTable::Get(row->mNameID) + " " + VHPCUtil::GetLevelText(row->mLevel);
  }
  return list;
}

List VHUIZoneInfo::OtherZones() {
  using enum VHEnum::E_ZONE_TELEPORT_TYPE;
  List list;
  std::vector<const VH_ZONE_TELEPORT_DATA*> rows;
  for (const auto type :
       {FIELD, DUNGEON, WAR_FIELD, TRIBE_HALL, NEUTRAL, MIDDLEAREA, PRIEMUN_DUNGEON}) {
    // The vector is shared by all the kinds, so the lookup has to leave it empty for a kind
    // without teleports; otherwise the rows of the kind before would appear again under a new
    // heading.
    VHZoneTeleportDataTable::TRY_GET_ZONE_TELEPORT_DATA(VH_GLOBAL_DATA::CUR_AVATAR().RealTribe(),
                                                        static_cast<int>(type), rows);
    if (rows.empty()) continue;
    const std::string kind = VHStringTable::Get(VHZoneUtil::GetZoneTelePortStrID(type));
    list.push_back(Heading(kind));
    for (const VH_ZONE_TELEPORT_DATA* row : rows) list.push_back(OtherZone(*row));
  }
  return list;
}
