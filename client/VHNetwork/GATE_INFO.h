#pragma once

#include <string>

#include "engine/net/Wire.h"

// One world, as the locator lists it.
struct GATE_INFO {
  int mActiveState = 0;  // 0: not offered
  int mWorldNumber = 0;  // 99: where the worlds meet for war
  std::string mWorldIP;  // of its login server
  int mWorldPort = 0;
  int mPlayerLimitNum = 0;
  int mPlayerPresentNum = 0;
  int mEventExperience = 0;
  int mNewStateInfo = 0;
  int mEventDrop = 0;

  static constexpr auto Wire(auto& r) {
    return wire::Fields(r.mActiveState, r.mWorldNumber, wire::Cp949<16>(r.mWorldIP), r.mWorldPort,
                        r.mPlayerLimitNum, r.mPlayerPresentNum, r.mEventExperience, r.mNewStateInfo,
                        r.mEventDrop);
  }
};
static_assert(wire::Size<GATE_INFO> == 48);
