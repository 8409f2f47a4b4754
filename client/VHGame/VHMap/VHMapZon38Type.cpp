/*
 * Shows the capture of a single objective as messages report it. Progress starts the occupation
 * effect, failure ends it, and success replaces it with another effect and a sound at that spot.
 * Both effects are used unchecked, so the scene must provide them.
 */
#include "client/VHGame/VHMap/VHMapZon38Type.h"

#include "client/VHGame/VHGame.h"

COMPONENT(VHMapZon38Type);

static constexpr int kTaken = 91;  // sound

void VHMapZon38Type::Fields(engine::FieldVisitor& f) {
  f(FIELD(_Zone38_OccupayEffect));
  f(FIELD(_Zone38_OccupaySucessEffect));
}

void VHMapZon38Type::Initialize() {
  _Zone38_OccupayEffect->Kill();
  _Zone38_OccupaySucessEffect->Kill();
}

void VHMapZon38Type::RegisterMsgListeners(VHMsnLRT val) {
  VHMessenger<int>::RegisterListener(val, VHMsgID::ZONE38_TYPE_OCCUPATION_PROGRESS,
                                     {this, &VHMapZon38Type::OnProgress});
  VHMessenger<>::RegisterListener(val, VHMsgID::ZONE38_TYPE_OCCUPATION_FAIL,
                                  {this, &VHMapZon38Type::OnFail});
  VHMessenger<int>::RegisterListener(val, VHMsgID::ZONE38_TYPE_OCCUPATION_SUCESS,
                                     {this, &VHMapZon38Type::OnSuccess});
}

void VHMapZon38Type::OnProgress(int) {
  // Progress can be reported again while the effect runs; starting only a stopped one keeps it
  // from beginning anew each time.
  if (!_Zone38_OccupayEffect->IsPlaying()) _Zone38_OccupayEffect->Play();
}

void VHMapZon38Type::OnFail() {
  _Zone38_OccupayEffect->Kill();
}

void VHMapZon38Type::OnSuccess(int) {
  _Zone38_OccupaySucessEffect->Play();
  // The sound needs the game object's sound player; without it the effects still change.
  if (VHGame::Instance)
    VHGame::Instance->Sound.PLAY_EXTRA_SOUND_3D(
        kTaken, _Zone38_OccupaySucessEffect->Owner().WorldPosition());
  _Zone38_OccupayEffect->Kill();
}
