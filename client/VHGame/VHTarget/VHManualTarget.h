#pragma once

#include <string>

class VHGame;
class VHItemActor;
class VHMonsterActor;
class VHNPCActor;
class VHPlayerActor;
class VHSlotActor;

// The player's own choice of a target: the next one by the button, or whatever was tapped.
class VHManualTarget {
 public:
  explicit VHManualTarget(VHGame& game) : _Game(game) {}

  std::string OccupyingAvatar;  // who holds the objective of the battle; empty: nobody

  void SetMenualTarget();
  void SetPickingTarget(int actorSort, VHSlotActor& picked);  // VHObjectSort

  void TalkTo(VHNPCActor& npc);  // near enough: both turn to each other

 private:
  VHPlayerActor* FindEnemyPlayer() const;
  VHPlayerActor* FindOccupant() const;
  bool IsNextPlayer(const VHPlayerActor& player) const;
  void Pick(VHPlayerActor& player);
  void Pick(VHNPCActor& npc);
  void Pick(VHMonsterActor& monster);
  void Pick(VHItemActor& item);
  float AngleToTarget() const;
  void ConditionalTurnToTarget();
  void TurnToTarget();

  VHGame& _Game;
};
