/*
 * Gives a monster's name, and a colour for it that compares its level with that of the current
 * avatar.
 */
#include "client/VHUtils/VHContentUtils/VHMonsterUtil.h"

#include "client/VHGame/VHGameDef/VHGameDef.h"
#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHLocalization/VHStringTable.h"
#include "engine/ui/Theme.h"

std::string VHMonsterUtil::GetMonsterName(const VH_MONSTER_DATA* mobData) {
  return mobData ? VHStringTable::Get(mobData->mNameID) : "";
}

engine::Color VHMonsterUtil::GetMonsterNameColorByLevel(int mobLevel) {
  constexpr engine::Color kGrey = {0.5f, 0.5f, 0.5f}, kWhite, kYellow = {1, 235 / 255.f, 4 / 255.f};
  constexpr int kBand = VHGameDef::MAX_SEONG_LV;  // monsters of the first band are easy above it
  const int level = VH_GLOBAL_DATA::CUR_AVATAR().mLevel;
  if (level < mobLevel) return engine::theme::kDanger;
  if (level == mobLevel) return kYellow;
  const bool is_above_band = level > kBand;
  const int tolerance = is_above_band ? 3 : 5;
  // Above the band a monster 3 levels lower is white and one 4 lower is grey, as is any from
  // within the band; up to it the limit is 5. The subtraction is in 64 bits so that an extreme
  // level can't overflow.
  const bool is_easy =
      std::int64_t{level} - mobLevel > tolerance || (is_above_band && mobLevel <= kBand);
  return is_easy ? kGrey : kWhite;
}
