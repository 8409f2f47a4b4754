/*
 * A name bar for monsters, which adds only a pointer to its actor.
 */
#pragma once

#include "client/VHGame/VHInfoBar/VHUICharInfoBar.h"

class VHMonsterActor;

class VHUIMonsterInfoBar : public VHUICharInfoBar {
 public:
  void ResetInfo(VHMonsterActor& owner) { _Owner = &owner; }

 private:
  VHMonsterActor* _Owner = nullptr;
};
