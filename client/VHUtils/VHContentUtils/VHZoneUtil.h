#pragma once

#include <string>

#include "client/VHDataTable/VHZoneDataTable.h"
#include "client/VHDataTable/VHZoneTeleportDataTable.h"
#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHUtils/VHContentUtils/VHRules.h"

// Facts about zones. What is said of a zone without a row is "no", 0 or an empty text.
class VHZoneUtil {
  using Type = VHEnum::E_ZONE_TYPE;

 public:
  // ---- Kinds of zones
  static constexpr bool IsDungeon(Type t) { return t == Type::DUNGEON; }
  static constexpr bool IsRaidDungeon(Type t) { return t == Type::RAID; }
  static constexpr bool IsYongPokZone(Type t) { return t == Type::YONG_POG_JIN; }
  static constexpr bool IsSuperBoundary(Type t) { return t == Type::SUPER_BOUNDARY; }
  static constexpr bool IsTribeBattleZone(Type t) { return t == Type::TRIBE_WAR; }
  static constexpr bool IsTradeField(Type t) { return t == Type::TRADE_FIELD; }
  static constexpr bool IsTribeHallZone(Type t) { return t == Type::TRIBE_HALL; }
  static constexpr bool IsZone94Type(Type t) { return t == Type::TOP_9; }
  static constexpr bool IsWorldTotalBattleZone(Type t) { return t == Type::WORLD_TOTAL_WAR; }
  static constexpr bool IsWorldRaidZone(Type t) { return t == Type::WORLD_RAID; }
  static constexpr bool IsMootoZone(Type t) { return t == Type::MOOTO; }

  // ---- The current zone
  static Type CurZoneType() {
    return VH_GLOBAL_DATA::CUR_ZONE_DATA ? VH_GLOBAL_DATA::CUR_ZONE_DATA->mZoneType : Type::NONE;
  }
  static bool IsWorldWarZone() {
    return IsOneOf(CurZoneType(), Type::WORLD_TOTAL_WAR, Type::WORLD_RAID);
  }
  static bool IsRegionSkillRestrictZone() {
    return IsOneOf(CurZoneType(), Type::YONG_POG_JIN, Type::TRIBE_WAR);
  }
  static bool IsUseJumSkillZone() {
    return IsOneOf(CurZoneType(), Type::FIELD, Type::YONG_POG_JIN);
  }
  static bool IsUserInteractionZone() {
    return VH_GLOBAL_DATA::CUR_ZONE_DATA && !IsRegionSkillRestrictZone() && !IsWorldWarZone();
  }
  static bool IsMyTribeZone();
  static bool IsCurZoneIS91Type();   // the occupation battle
  static bool IsCurZoneIS481Type();  // my section of the sectioned war
  static bool IsTongHabZone();       // the total war of my level
  static bool IsTribeStoneWarZone();
  static bool IsUseBalSukCarZone() { return IsTribeStoneWarZone(); }
  static bool IsUseBalSukCarGround();  // flat enough around the local player for a siege cart

  // ---- Zones by number, and towns of the tribes
  static bool IsCurZoneNokSanDo(int zoneNumber);
  static bool IsSengSaDong(int zoneNumber);
  static int GetZoneTribe(int zoneNumber);
  static std::string GetMapName(int zoneNumber);
  static int GetHomeTownZoneNumber(int tribe) { return IsTribe(tribe) ? tribe * 5 - 4 : 38; }
  static int GetZone101TypeZoneNumber(int tribe) { return IsTribe(tribe) ? tribe + 100 : 38; }
  static int GetZoneTelePortStrID(VHEnum::E_ZONE_TELEPORT_TYPE telePortType);

 private:
  static constexpr bool IsTribe(int tribe) { return IsBetween(tribe, 1, 3); }
};
