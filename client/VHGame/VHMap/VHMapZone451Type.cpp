/*
 * Bars a room of the arena until its fight starts. Initialize finds the room's index and opens the
 * door at once if the record shows that the fight has begun; otherwise OnStart does so when a
 * message names this room.
 */
#include "client/VHGame/VHMap/VHMapZone451Type.h"

#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHUtils/VHContentUtils/VHBattleUtil.h"
#include "client/VHUtils/VHContentUtils/VHRules.h"

COMPONENT(VHMapZone451Type);

static constexpr int kStarted = 3;

void VHMapZone451Type::Fields(engine::FieldVisitor& f) {
  f(FIELD(_DoorAnimaton));
  f(FIELD(_DoorCollider), engine::optional);
  f(FIELD(_Fog), engine::optional);
}

void VHMapZone451Type::Initialize() {
  // The barred state comes first, so that it also holds when no index is found.
  if (_DoorCollider) _DoorCollider->SetActive(true);
  if (_Fog) _Fog->SetActive(true);
  if (!VHBattleUtil::TRY_GET_MOTOO_INFOINDEX(_tInfoIndex)) return;
  if (ElementOr(VH_GLOBAL_DATA::G_WORLD_INFO.mZone451TypeState, _tInfoIndex) >= kStarted) Open();
}

void VHMapZone451Type::RegisterMsgListeners(VHMsnLRT val) {
  VHMessenger<int>::RegisterListener(val, VHMsgID::ZONE451_START,
                                     {this, &VHMapZone451Type::OnStart});
}

void VHMapZone451Type::OnStart(int tInfoIndex) {
  // The starts of other rooms arrive here too.
  if (tInfoIndex != _tInfoIndex) return;
  Open();
  if (_Fog) _Fog->SetActive(false);
}

void VHMapZone451Type::Open() {
  Move(_DoorAnimaton, "open");
  // The collider goes as the clip starts, so the way is free before the door has finished moving.
  if (_DoorCollider) _DoorCollider->SetActive(false);
}
