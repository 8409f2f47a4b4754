#pragma once

class VHPlayerActor;

#pragma GCC diagnostic push
#pragma GCC diagnostic ignored "-Wunused-parameter"  // being built

// The action machine: what a player does now, as its record says, and what follows from it. A table
// names for each action number how it begins, runs and ends.
class VHPlayerActions {
 public:
  explicit VHPlayerActions(VHPlayerActor& player) : _Player(player) {}

  void ON_ACTION_CHANGE() {}
  void Logic(float deltaTime) {}
  void UpdateTransform(float deltaTime) {}
  bool IsInIdleAction() const { return true; }
  bool IsInJumpAction() const { return false; }
  bool IsStunned() const { return false; }
  bool IsArmedState = false;  // the weapon is drawn

 private:
  [[maybe_unused]] VHPlayerActor& _Player;
};

#pragma GCC diagnostic pop
