#pragma once

#pragma GCC diagnostic push
#pragma GCC diagnostic ignored "-Wunused-parameter"  // being built

// Whether the game hunts for the player, and which monster it takes next.
class VHAutoHunt {
 public:
  bool IsAutoHuntMode = false;
  void TurnAutoHuntMode(bool val) {}
  void ToggleAutoHuntMode() { TurnAutoHuntMode(!IsAutoHuntMode); }

  // The nearest monster that last hurt the local player; 0: none.
  int NextAutoTargetMobObjectIndex = 0, NextAutoTargetMobUniqueNumber = 0;
  float DistSqToNextAutoTargetMob = 0;
  void InitNextAutoTargetMobInfo() {
    NextAutoTargetMobObjectIndex = NextAutoTargetMobUniqueNumber = 0;
    DistSqToNextAutoTargetMob = 0;
  }
};

#pragma GCC diagnostic pop
