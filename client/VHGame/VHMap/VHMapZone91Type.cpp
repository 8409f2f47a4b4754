/*
 * Opens gates by their index and shows the battle's one objective at a randomly chosen place.
 * Initialize draws the place, and the start, fail and end messages all use it, so the effects stay
 * in one spot for as long as the map lasts.
 */
#include "client/VHGame/VHMap/VHMapZone91Type.h"

#include "client/VHDefine/E_EXTRA_SOUND_TYPE.h"
#include "client/VHSoundManager/VHSoundManager.h"
#include "engine/base/Random.h"

COMPONENT(VHMapZone91Type);

void VHMapZone91Type::Fields(engine::FieldVisitor& f) {
  VHMapObjectives::Fields(f);
  f(FIELD(_DoorAnimators));
}

void VHMapZone91Type::Initialize() {
  VHMapObjectives::Initialize();
  // The remainder is 0, 1 or 2, an index into the effect lists: a draw of 50 gives place 2.
  _Objective = engine::RandomInt(0, 100) % 3;
}

void VHMapZone91Type::RegisterMsgListeners(VHMsnLRT val) {
  VHMessenger<int>::RegisterListener(val, VHMsgID::ZONE91_TYPE_DOOR_OPEN,
                                     {this, &VHMapZone91Type::OnDoor});
  VHMessenger<int, int>::RegisterListener(val, VHMsgID::ZONE91_TYPE_END,
                                          {this, &VHMapZone91Type::OnEnd});
  VHMessenger<int, int>::RegisterListener(val, VHMsgID::ZONE91_TYPE_OCCUPATION_START,
                                          {this, &VHMapZone91Type::OnStart});
  // Only the door message's index matters; the handlers of the others ignore their arguments, as
  // there is just one objective.
  VHMessenger<int>::RegisterListener(val, VHMsgID::ZONE91_TYPE_OCCUPATION_FAIL,
                                     {this, &VHMapZone91Type::OnFail});
}

void VHMapZone91Type::OnOccupation(bool val) {
  // A place without an entry in the list gets no sound either.
  if (_Objective >= std::ssize(_Zone49_Type_OccupayEffect)) return;
  OnTaking(_Objective, val);
  VHSoundManager::PLAY_EXTRA_SOUND(VHEnum::ZONE49TYPE_START);
}
