#pragma once

#include <string>
#include <string_view>

#include "client/VHDataTable/VHWarZoneDataTable.h"
#include "client/VHUtils/VHContentUtils/VHRules.h"
#include "engine/base/DateTime.h"

// A number of the world's record (VH_GLOBAL_DATA::G_WORLD_INFO) at places that tables and the
// server name; 0, which is a war that isn't on, where there is none.
template <class List>
int VHWorldNumber(const List& list, std::int64_t index) {
  return ElementOr(list, index);
}
template <class Grid>
int VHWorldNumber(const Grid& grid, std::int64_t index, std::int64_t column) {
  return ElementOr(ElementOr(grid, index), column);
}

// What the panels and the schedule of the wars say in the same words.
struct VHWarTexts {
  static std::string Clock(int seconds);  // "99:59", also above an hour
  static std::string LevelRange(const VH_WARZONE_DATA& war);
  static std::string Occupier(int tribe, std::string_view guildName, std::string_view avatarName);
  // The time to the next full hour `hour`, given in server time.
  static std::string TimeToStart(int hour);
  static std::string NextZone38Battle();  // when it begins, or that it is on
  // A text with the hours and minutes of a time of day, which may lie a day off.
  static std::string AtTime(int text, engine::TimeSpan time);
};
