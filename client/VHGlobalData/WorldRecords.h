/*
 * Holds the state of the war zones and contested places in one plain record, together with the
 * layout it has in a message. All members start at zero or empty, so assigning {} resets the
 * record, which is how VH_GLOBAL_DATA clears it. Wire lists the members for the wire code, and the
 * assertion at the end pins the resulting byte count. A new member that is to be transmitted
 * therefore needs an entry in Wire and a new expected size as well.
 */
#pragma once

#include <array>
#include <string>

#include "engine/net/Wire.h"

// The world's scheduled wars and contested places, one group for each kind of war zone. [n] is one
// value for each zone of the kind, [n][3] one for each zone and tribe - 1. State and Time are the
// schedule, Post… the present holder.
struct G_WORLD_INFO {
  // Zones of type 49.
  std::array<int, 30> mZone049TypeState{};
  std::array<int, 30> mZone049TypeTime{};
  // Tribe 2 in the fifth zone is [4][1]. The outer index must stay within 0-29, as operator[]
  // doesn't check it.
  std::array<std::array<int, 3>, 30> mZone049TypeMaxPerson{};
  std::array<std::array<int, 3>, 30> mZone049TypeNowPerson{};
  std::array<int, 30> mZone049TypeRemainTime{};
  std::array<std::array<int, 3>, 30> mZone049TypePoint{};
  std::array<int, 30> mZone049TypeWinTime{};
  std::array<int, 30> mZone049TypeWinTribe{};

  // Zone 38, and who holds it.
  int mZONE_038_BATTLE_STATE = 0;
  int mZONE_038_BATTLE_WIN_TRIBE = 0;
  int mZONE_038_BATTLE_WIN_TIME = 0;
  int mZONE_038_BATTLE_TIME = 0;
  int mZONE_038_BATTLE_OCCUPATION_TRIBE = 0;
  // Both names can have any length in memory, but each has a fixed field of 42 bytes on the wire.
  std::string mZONE_038_BATTLE_OCCUPATION_GUILD_NAME;
  std::string mZONE_038_BATTLE_OCCUPATION_AVATAR_NAME;
  std::array<int, 3> mZONE_038_BATTLE_REMAIN_TIME{};

  // The stones, and the tribe that owns each.
  int mTribeSymbolStoneBattleState = 0;
  // The stones are separate members, not an array, so code that gets a stone number has to pick
  // the member itself.
  int mMonsterStone = 0;
  int mTribeStone_1 = 0;
  int mTribeStone_2 = 0;
  int mTribeStone_3 = 0;

  // Zones of type 94, by tribe.
  std::array<int, 3> mZone094TypeState{};
  std::array<int, 3> mZone094TypeTime{};
  std::array<int, 3> mZone094TypeMaxPerson{};
  std::array<int, 3> mZone094TypeNowPerson{};
  std::array<int, 3> mZone094TypeRemainTime{};
  std::array<std::string, 3> mZone094TypePostAvatarName;
  std::array<int, 3> mZone094TypePoint{};

  // Zones of type 301.
  std::array<int, 100> mZone301TypeState{};

  // Zones of type 160.
  std::array<int, 5> mZone160TypeState{};
  std::array<int, 5> mZone160TypeTime{};
  // Shaped like the arrays of type 49 but with five zones, so an outer index of 12, valid there,
  // is out of range here.
  std::array<std::array<int, 3>, 5> mZone160TypeMaxPerson{};
  std::array<std::array<int, 3>, 5> mZone160TypeNowPerson{};
  std::array<int, 5> mZone160TypeRemainTime{};
  std::array<std::array<int, 3>, 5> mZone160TypePoint{};
  std::array<int, 5> mZone160TypeWinTime{};
  std::array<int, 5> mZone160TypeWinTribe{};

  // Zone 91.
  int mZone091TypeState = 0;
  int mZone091TypeTime = 0;
  // There is only one zone here, so the index 0-2 doesn't select a zone.
  std::array<int, 3> mZone091TypeMaxPerson{};
  std::array<int, 3> mZone091TypeNowPerson{};
  int mZone091TypeRemainTime = 0;
  std::array<int, 3> mZone091TypeGateState{};
  std::array<int, 3> mZone091TypePoint{};
  int mZone091TypeWinTribe = 0;

  // Zones of type 402.
  std::array<int, 30> mZone402TypeState{};
  std::array<int, 30> mZone402TypeTime{};
  // One number for each zone, not split by tribe as in type 49.
  std::array<int, 30> mZone402TypeMaxPerson{};
  std::array<int, 30> mZone402TypeNowPerson{};
  std::array<int, 30> mZone402TypeRemainTime{};
  std::array<int, 30> mZone402TypePostTribe{};

  // Zones of type 451.
  std::array<int, 30> mZone451TypeState{};
  std::array<int, 30> mZone451TypeMaxPerson{};
  std::array<int, 30> mZone451TypeNowPerson{};
  std::array<int, 30> mZone451TypeRemainTime{};
  std::array<int, 30> mZone451TypePostTribe{};
  std::array<int, 30> mZone451TypePostLevel{};
  // These hold pairs: the second index is 0 or 1 and can't be a tribe - 1, which runs to 2.
  std::array<std::array<int, 2>, 30> mZone451TypePlayerInfo_1{};
  std::array<std::array<int, 2>, 30> mZone451TypePlayerInfo_2{};
  std::array<std::array<int, 2>, 30> mZone451TypePoint{};

  // Zones of type 481.
  std::array<int, 5> mZone481TypeState{};
  std::array<int, 5> mZone481TypeTime{};
  std::array<std::array<int, 3>, 5> mZone481TypeMaxPerson{};
  std::array<std::array<int, 3>, 5> mZone481TypeNowPerson{};
  std::array<int, 5> mZone481TypeRemainTime{};
  std::array<std::array<int, 3>, 5> mZone481TypePoint{};
  std::array<std::array<int, 3>, 5> mZone481TypeBuffInfo_1{};
  std::array<std::array<int, 3>, 5> mZone481TypeBuffInfo_2{};
  // This kind has no WinTime, unlike types 49 and 160, so their field lists don't fit it.
  std::array<int, 5> mZone481TypeWinTribe{};

  // Zones of type 601.
  std::array<int, 150> mZone601TypeState{};
  std::array<int, 150> mZone601TypeTime{};
  std::array<int, 150> mZone601TypeMaxPerson{};
  std::array<int, 150> mZone601TypeNowPerson{};
  std::array<int, 150> mZone601TypeRemainTime{};
  // The largest block on the wire: 150 names of 42 bytes take 6,300 of the 14,598 bytes.
  std::array<std::string, 150> mZone601TypePostGuildName;

  // The order in this list is what counts for the message, not the order of declaration. A member
  // left out here still compiles, but is not transferred.
  static constexpr auto Wire(auto& r) {
    // Strings need a wrapper that fixes their width; numbers go in bare at 4 bytes each. The guild
    // names of type 601 use Cp949 where the others use Name, so equal width doesn't make the two
    // interchangeable.
    return wire::Fields(
        r.mZone049TypeState, r.mZone049TypeTime, r.mZone049TypeMaxPerson, r.mZone049TypeNowPerson,
        r.mZone049TypeRemainTime, r.mZone049TypePoint, r.mZone049TypeWinTime,
        r.mZone049TypeWinTribe, r.mZONE_038_BATTLE_STATE, r.mZONE_038_BATTLE_WIN_TRIBE,
        r.mZONE_038_BATTLE_WIN_TIME, r.mZONE_038_BATTLE_TIME, r.mZONE_038_BATTLE_OCCUPATION_TRIBE,
        wire::Name<42>(r.mZONE_038_BATTLE_OCCUPATION_GUILD_NAME),
        wire::Name<42>(r.mZONE_038_BATTLE_OCCUPATION_AVATAR_NAME), r.mZONE_038_BATTLE_REMAIN_TIME,
        r.mTribeSymbolStoneBattleState, r.mMonsterStone, r.mTribeStone_1, r.mTribeStone_2,
        r.mTribeStone_3, r.mZone094TypeState, r.mZone094TypeTime, r.mZone094TypeMaxPerson,
        r.mZone094TypeNowPerson, r.mZone094TypeRemainTime,
        wire::Name<42>(r.mZone094TypePostAvatarName), r.mZone094TypePoint, r.mZone301TypeState,
        r.mZone160TypeState, r.mZone160TypeTime, r.mZone160TypeMaxPerson, r.mZone160TypeNowPerson,
        r.mZone160TypeRemainTime, r.mZone160TypePoint, r.mZone160TypeWinTime,
        r.mZone160TypeWinTribe, r.mZone091TypeState, r.mZone091TypeTime, r.mZone091TypeMaxPerson,
        r.mZone091TypeNowPerson, r.mZone091TypeRemainTime, r.mZone091TypeGateState,
        r.mZone091TypePoint, r.mZone091TypeWinTribe, r.mZone402TypeState, r.mZone402TypeTime,
        r.mZone402TypeMaxPerson, r.mZone402TypeNowPerson, r.mZone402TypeRemainTime,
        r.mZone402TypePostTribe, r.mZone451TypeState, r.mZone451TypeMaxPerson,
        r.mZone451TypeNowPerson, r.mZone451TypeRemainTime, r.mZone451TypePostTribe,
        r.mZone451TypePostLevel, r.mZone451TypePlayerInfo_1, r.mZone451TypePlayerInfo_2,
        r.mZone451TypePoint, r.mZone481TypeState, r.mZone481TypeTime, r.mZone481TypeMaxPerson,
        r.mZone481TypeNowPerson, r.mZone481TypeRemainTime, r.mZone481TypePoint,
        r.mZone481TypeBuffInfo_1, r.mZone481TypeBuffInfo_2, r.mZone481TypeWinTribe,
        r.mZone601TypeState, r.mZone601TypeTime, r.mZone601TypeMaxPerson, r.mZone601TypeNowPerson,
        r.mZone601TypeRemainTime, wire::Cp949<42>(r.mZone601TypePostGuildName));
  }
};
// Sums the wire fields, not the struct in memory. Type 49, for example, gives 5 x 120 + 3 x 360 =
// 1,680 bytes. Swapping two fields of equal size keeps the sum, so the order isn't checked here.
static_assert(wire::Size<G_WORLD_INFO> == 14'598);
