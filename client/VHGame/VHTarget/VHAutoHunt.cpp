/*
 * Stores a changed mode in the preferences and then broadcasts it; setting the mode it already has
 * does neither.
 */
#include "client/VHGame/VHTarget/VHAutoHunt.h"

#include "client/VHCommon/VHMessenger/VHMessenger.h"
#include "client/VHDefine/VHPPK.h"
#include "engine/services/Preferences.h"

void VHAutoHunt::TurnAutoHuntMode(bool val) {
  if (val == IsAutoHuntMode) return;
  IsAutoHuntMode = val;
  engine::ThePreferences().SetInt(VHPPK::AUTO_HUNT_MODE, val);
  VHMessenger<bool>::Broadcast(VHMsgID::AUTO_HUNT_MODE_CHANGED, val);
}
