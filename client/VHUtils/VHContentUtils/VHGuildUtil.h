#pragma once

#include <string>

#include "engine/base/Math.h"

// Guilds: grades, marks, what my role allows, and the raid that guilds sign up for.
struct VHGuildUtil {
  static std::string GetGuildGradeName(int grade);
  static int GetGuildMemberMaxAmount(int grade) {
    return grade >= 1 && grade <= 4 ? grade * 10 : 50;
  }
  // 0, which has no icon, for what can't be a mark.
  static int GetGuildSymbolIconId(int marksort) {
    return marksort < 500'000 ? 500'000 + marksort : 0;
  }
  static engine::Color GetGuildMarkColor(int colorData);  // from decimal digits RRRGGGBBB
  static engine::Color GetGuildMarkBGColor(int tribe);

  static bool HasGuildMemberPower(int index);  // my role is this one
  static bool IsGuildMaster();

  // ---- The raid. An entry is a place in the world's list; -1: my guild has none.
  static int GetMyGuildRaidInfo();  // the stage, 1 to 3, of an entry in state 1, else the entry
  static int GetMyBeforeStartGuildRaidInfo();
  static int GetMyAfterStartGuildRaidInfo();
  static bool IS_OK_Participation_Zone601Type();
};
