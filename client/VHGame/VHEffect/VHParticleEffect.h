#pragma once

#include "client/VHGame/VHEffect/VHEffect.h"
#include "engine/world/ParticleEffect.h"

// Lasts as long as its particles are sent out.
class VHParticleEffect : public VHEffect {
 public:
  void Fields(engine::FieldVisitor& f);
  void Init() override;
  void Play() override;
  void Stop() override;

 private:
  engine::Ref<engine::ParticleEffect> _PS;
};
