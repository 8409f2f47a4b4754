#pragma once

#include "client/VHDefine/VHStrID.h"
#include "client/VHUI/VHUIGame/VHUIZoneInfo/VHUIZoneInfo.h"

// What keeps the player from going somewhere. Each gives the text that says so; 0: nothing does.
struct VHTravelRules {
  static constexpr int SCROLL = 99154;  // the item that carries the player
  static constexpr int UNKNOWN_ZONE = 99929_str, NO_SCROLL = 11209_str;

  static int WalkRefusal(const VHUIZoneInfo& to);
  static int WarpRefusal(const VHUIZoneInfo& to);
  static bool IsStoneWarAbroad();  // it is fought in this zone, which isn't of my tribe
  static bool HasScroll();
};
