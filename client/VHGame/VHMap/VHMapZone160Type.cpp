/*
 * Opens all gates once the war of the player's level has started. Initialize covers players who
 * enter when it is already running, by the state kept in the world's record; OnStart covers those
 * who wait inside.
 */
#include "client/VHGame/VHMap/VHMapZone160Type.h"

#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHUtils/VHContentUtils/VHBattleUtil.h"
#include "client/VHUtils/VHContentUtils/VHRules.h"

COMPONENT(VHMapZone160Type);

static constexpr int kStarted = 4;

// Looked up anew on each call, so nothing has to be kept between messages.
static int MyOrder() {  // -1: none
  const VH_WARZONE_DATA* mine = nullptr;
  return VHBattleUtil::TRY_GET_MY_ZONE160_WAR_ZONE_DATA(mine)
             ? VHBattleUtil::GetOrderMyZone160War(mine)
             : -1;
}

void VHMapZone160Type::Initialize() {
  if (ElementOr(VH_GLOBAL_DATA::G_WORLD_INFO.mZone160TypeState, MyOrder()) >= kStarted)
    Move(_DoorAnimators, "open");
}

void VHMapZone160Type::RegisterMsgListeners(VHMsnLRT val) {
  VHMessenger<int>::RegisterListener(val, VHMsgID::ZONE160_TYPE_START,
                                     {this, &VHMapZone160Type::OnStart});
}

void VHMapZone160Type::OnStart(int value) {
  // Without the first test, a message with -1 would match a player who has no war.
  if (const int order = MyOrder(); order >= 0 && order == value) Move(_DoorAnimators, "open");
}
