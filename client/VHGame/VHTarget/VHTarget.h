#pragma once

#include "client/VHGame/VHActors/IVHTargetableActor.h"
#include "engine/scene/GameObject.h"

class VHGame;
class VHSlotActor;

#pragma GCC diagnostic push
#pragma GCC diagnostic ignored "-Wunused-parameter"  // being built

// Whom the player fights, talks to or picks up: the choice that the game makes in each frame, and
// its mark in the world and on the screen.
class VHTarget {
 public:
  explicit VHTarget(VHGame& game) : _Game(game) {}

  int TargetObjectSort = 0;  // VHObjectSort
  int TargetObjectIndex = 0, TargetUniqueNumber = 0, TargetClientIndex = -1;
  bool IsForcedAutoHuntTarget = false;

  void InitCurTargetInfo() {}  // no target
  void SetTarget(int sort, const VHSlotActor& actor) {}
  int CheckIfCurTargetIsValid() const {
    return -1;
  }  // 0 valid, -1 not, -2 a monster killed in hunting
  void ConditionalSetNewTarget() {}
  void UpdateTargetEffectAndUI() {}
  void ReleasePrevTargetActor() {}

  // The nearest that can be reached; null: there is none.
  class VHItemActor* TryFindTargetItem(bool bon, bool bo, bool myung, bool sin) {
    return nullptr;
  }
  class VHMonsterActor* TryFindTargetMonster() {
    return nullptr;
  }
  class VHPlayerActor* TryFindTargetPlayerForBimu() {
    return nullptr;
  }

 private:
  [[maybe_unused]] VHGame& _Game;
};

#pragma GCC diagnostic pop
