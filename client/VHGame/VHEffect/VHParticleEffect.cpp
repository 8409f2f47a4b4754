/*
 * Ties an effect's length and playback to one particle system, the assigned one or else one found
 * among its children.
 */
#include "client/VHGame/VHEffect/VHParticleEffect.h"

COMPONENT(VHParticleEffect);

void VHParticleEffect::Fields(engine::FieldVisitor& f) {
  VHEffect::Fields(f);
  f(FIELD(_PS), engine::optional);
}

void VHParticleEffect::Init() {
  VHEffect::Init();
  if (!_PS) _PS = Owner().GetComponentInChildren<engine::ParticleEffect>();
  Duration = _PS ? _PS->duration : 0;
}

void VHParticleEffect::Play() {
  // Read before the base Play, which may change the state.
  const bool goes_on = _InnerState == EState::PLAYING && _PS && _PS->loop;
  VHEffect::Play();
  if (_PS && !goes_on) _PS->Play();
}

void VHParticleEffect::Stop() {
  VHEffect::Stop();
  if (_PS) _PS->Stop();
}
