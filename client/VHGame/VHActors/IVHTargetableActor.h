#pragma once

// What the player can choose as a target. Its outline tells: 1 neutral, 2 may be attacked.
class IVHTargetableActor {
 public:
  virtual ~IVHTargetableActor() = default;
  virtual void SelectedAsTarget(int param) = 0;
  virtual void ReleasedFromTarget() = 0;
};
