#pragma once

#include <string>

#include "client/VHDataTable/VHMonsterDataTable.h"
#include "client/VHUtils/VHContentUtils/VHRules.h"
#include "engine/base/Math.h"

// Kinds and names of monsters.
struct VHMonsterUtil {
  static std::string GetMonsterName(const VH_MONSTER_DATA* mobData);
  static bool IsBossMonster(int) { return false; }  // switched off
  static bool IsEventMonster(int mobIndex) { return IsBetween(mobIndex, 1525, 1531); }
  static bool IsHolyStone(int mobIndex) { return IsBetween(mobIndex, 242, 244); }  // of a tribe
  static bool IsCatapult(int mobIndex) { return IsBetween(mobIndex, 1111, 1114); }
  static bool IsGuardMonster(VHEnum::E_MONSTER_TYPE mobType) {
    using enum VHEnum::E_MONSTER_TYPE;
    return IsOneOf(mobType, GUARD_JEONGPA, GUARD_SAPA, GUARD_MAGYO);
  }
  static bool IsGuardMonster(int mobIndex) {
    const VH_MONSTER_DATA* row = nullptr;
    return VHMonsterDataTable::TRY_GET_MONSTER_DATA(mobIndex, row) && IsGuardMonster(row->mType);
  }
  // How it compares with me: far below, below, equal or above.
  static engine::Color GetMonsterNameColorByLevel(int mobLevel);
};
