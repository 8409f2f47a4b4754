#pragma once

#include "client/VHGame/VHEffect/VHEffect.h"

class VHPlayerActor;

class VHPartySkillEffect : public VHEffect {
 public:
  void ResetEffect(VHPlayerActor&) {}
};
