#pragma once

#include "client/VHCommon/VHMessenger/VHMessenger.h"

// Turns each report of a war of the world into what the player sees and hears: a banner, a sound,
// and the events that the panels of the wars listen to.
class VHWorldNotices : public VHListener {
 public:
  void RegisterMsgListeners(VHMsnLRT val);

  // What happened (tWorkSort), in which of the wars of its kind, and a number that goes with it.
  void R_WORLD_INFO(int tWorkSort, int tInfoIndex, int tInfoValue);
  void R_NEWS_INFO_World_TotalWar_1(int tZoneNumber, int tSort, int tTime);
  void R_NEWS_INFO_World_TotalWar_2(VHUIDT::WORLD_TOTAL_WAR_INFO& worldinfo);
};
