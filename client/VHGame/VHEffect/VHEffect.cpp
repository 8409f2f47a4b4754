/*
 * Steps an effect through playing, dying and hidden by adding up the time of each frame. Play
 * starts the time anew, Stop grants a last three seconds, and Kill hides at once.
 */
#include "client/VHGame/VHEffect/VHEffect.h"

#include "client/VHCommon/VHObjectPool/VHObjectPool.h"
#include "engine/base/Clock.h"

COMPONENT(VHEffect);

static constexpr float kDyingTime = 3;

void VHEffect::Fields(engine::FieldVisitor& f) {
  f(FIELD(PlayOnAwake));
  f(FIELD(IsLoop));
  f(FIELD(Duration));
}

void VHEffect::OnEnabled() {
  if (PlayOnAwake) Play();
}

void VHEffect::OnUpdate() {
  UpdateInner(engine::TheClock().DeltaTime());
}

void VHEffect::Play() {
  Owner().SetActive(true);  // the first time this initialises it
  // Has to follow the activation, as Init would set the state back to NONE.
  _InnerState = EState::PLAYING;
  PlayTime = 0;
}

void VHEffect::Stop() {
  if (_InnerState != EState::PLAYING) return;
  _InnerState = EState::DYING;
  // Replaces the duration as the limit: stopped at 1.5, it hides after 4.5.
  _KillTime = PlayTime + kDyingTime;
}

void VHEffect::Kill() {
  _InnerState = EState::NONE;
  Owner().SetActive(false);
}

void VHEffect::UpdateInner(float deltaTime) {
  if (_InnerState == EState::NONE) return;
  PlayTime += deltaTime;
  if (PlayTime <= (_InnerState == EState::DYING ? _KillTime : Duration)) return;
  // A loop without a duration ends here, or it would restart on every update.
  if (_InnerState == EState::PLAYING && IsLoop && Duration > 0)
    Play();
  else
    Kill();
}

void VHEffect::DestroySelf() {
  VHObjectPool::DespawnObject(&Owner());
}
