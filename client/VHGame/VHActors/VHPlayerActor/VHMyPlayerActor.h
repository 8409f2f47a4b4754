#pragma once

#include "client/VHGame/VHActors/VHPlayerActor/VHPlayerActor.h"
#include "client/VHGame/VHActors/VHPlayerActor/VHPlayerAuto.h"
#include "client/VHGame/VHActors/VHPlayerActor/VHPlayerCommands.h"

// The character that the player controls.
class VHMyPlayerActor : public VHPlayerActor {
 public:
  bool IsBattleState = false;
  engine::Vec3 AutoHuntPostCoord;  // where automatic hunting returns to

  VHPlayerCommands Commands{*this};
  VHPlayerAuto Auto{*this};

  void SetBattleState(bool val) override { IsBattleState = val; }
  void Logic(float deltaTime) override {
    VHPlayerActor::Logic(deltaTime);
    View.LoadStep();
  }
};
