#pragma once

#include "client/VHDataTable/VHZoneDataTable.h"
#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHUtils/VHContentUtils/VHRules.h"

// Facts about zones. Those without an argument speak of the current one.
struct VHZoneUtil {
  static bool IsWorldWarZone() {
    const VH_ZONE_DATA* zone = VH_GLOBAL_DATA::CUR_ZONE_DATA;
    using Type = VHEnum::E_ZONE_TYPE;
    return zone && IsOneOf(zone->mZoneType, Type::WORLD_TOTAL_WAR, Type::WORLD_RAID);
  }
};
