#pragma once

// Whether the game hunts for the player, and which monster it takes next.
class VHAutoHunt {
 public:
  bool IsAutoHuntMode = false;
  void TurnAutoHuntMode(bool val);
  void ToggleAutoHuntMode() { TurnAutoHuntMode(!IsAutoHuntMode); }

  // The nearest monster that has hurt the local player; 0: none.
  int NextAutoTargetMobObjectIndex = 0, NextAutoTargetMobUniqueNumber = 0;
  float DistSqToNextAutoTargetMob = 0;
  void InitNextAutoTargetMobInfo() {
    NextAutoTargetMobObjectIndex = NextAutoTargetMobUniqueNumber = 0;
    DistSqToNextAutoTargetMob = 0;
  }
};
