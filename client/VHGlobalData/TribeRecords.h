#pragma once

#include <array>
#include <string>

#include "engine/net/Wire.h"

// Election and offices of the three tribes; rows are tribe - 1.
struct G_TRIBE_INFO {
  int mTribeVoteState = 0;  // 1 candidates register, 3 voting, 4 sub-masters can't be changed
  std::array<std::array<std::string, 10>, 3> mTribeVoteName;
  std::array<std::array<int, 10>, 3> mTribeVoteLevel{};
  std::array<std::array<int, 10>, 3> mTribeVoteKillPlayerPoint{};
  std::array<std::array<int, 10>, 3> mTribeVotePoint{};
  std::array<std::string, 3> mTribeMaster_1;                  // the masters
  std::array<std::array<std::string, 12>, 3> mTribeMaster_2;  // their sub-masters

  static constexpr auto Wire(auto& r) {
    return wire::Fields(r.mTribeVoteState, wire::Name<42>(r.mTribeVoteName), r.mTribeVoteLevel,
                        r.mTribeVoteKillPlayerPoint, r.mTribeVotePoint,
                        wire::Name<42>(r.mTribeMaster_1), wire::Name<42>(r.mTribeMaster_2));
  }
};
static_assert(wire::Size<G_TRIBE_INFO> == 3'262);

// The silver in the ten safe slots of each tribe.
struct G_TRIBE_SAFE_INFO {
  std::array<std::array<int, 10>, 3> mTribeSafeInfo{};

  static constexpr auto Wire(auto& r) { return wire::Fields(r.mTribeSafeInfo); }
};
static_assert(wire::Size<G_TRIBE_SAFE_INFO> == 120);
