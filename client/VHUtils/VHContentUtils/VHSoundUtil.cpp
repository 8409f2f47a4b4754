/*
 * Maps zone numbers and action numbers to sound numbers by fixed ranges.
 */
#include "client/VHUtils/VHContentUtils/VHSoundUtil.h"

#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHUtils/VHContentUtils/VHRules.h"

int VHSoundUtil::GetBGMIndex() {
  static constexpr struct {
    int first, last, music;  // 0: the one with the zone's number
  } kZones[] = {{0, 8, 0},    {9, 9, 5},   {10, 10, 2}, {11, 11, 0}, {12, 12, 3},
                {13, 13, 4},  {14, 14, 5}, {15, 15, 2}, {37, 38, 0}, {43, 43, 0},
                {44, 45, 43}, {55, 55, 0}, {81, 81, 0}, {91, 91, 0}, {143, 145, 143}};
  const int number = VH_GLOBAL_DATA::CUR_ZONE_NUMBER;
  const auto* zone =
      FirstRow(kZones, [&](const auto& z) { return IsBetween(number, z.first, z.last); });
  // Zone 7 plays 7, zone 10 plays 2, and zone 20, which is in no range, gives -1.
  return !zone ? -1 : zone->music ? zone->music : number;
}

int VHSoundUtil::GetHitSoundIndexFromPCAction(int hitActionIndex) {
  // The sounds repeat every ten actions: 66 gives 2, 75 gives 11 and 76 gives 2 again.
  if (IsBetween(hitActionIndex, 66, 95)) return (hitActionIndex - 66) % 10 + 2;  // skills
  // Three series of three plain attacks, with a gap behind each.
  return IsBetween(hitActionIndex, 16, 26) && hitActionIndex % 4 != 3 ? 1 : 0;
}
