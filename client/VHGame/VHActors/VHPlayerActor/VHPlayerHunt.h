#pragma once

#include <optional>

#include "client/VHGame/VHActors/VHPlayerActor/VHWorldObjectKey.h"

class VHMyPlayerActor;

// What the local player does by itself where no automatic move leads it: hunts around its anchor,
// runs to its target and strikes, picks up. The scene chooses the target.
class VHPlayerHunt {
 public:
  explicit VHPlayerHunt(VHMyPlayerActor& player) : _Player(player) {}

  bool ReturnToAutoHuntPos = false;  // on the way back to the anchor

  bool IsHuntingInPlace() const;
  void ProcessIdle();
  void ProcessRun(float deltaTime);

 private:
  using Place = VHWorldObjectKey::Place;

  bool WalkBack();  // these return whether that was all for this frame
  bool AttackTarget();
  bool ChaseNextMonster();
  bool TryRangeSkill(bool checkPresentTarget);
  void ProcessReturn(float deltaTime);
  void ProcessApproach(float deltaTime);

  void PickUpFromIdle(const VHWorldObjectKey& item);
  std::optional<Place> FindItemToPick(const VHWorldObjectKey& item) const;
  void PickUp(const VHWorldObjectKey& item, engine::Vec3 pos);
  std::optional<Place> FindEnemy(const VHWorldObjectKey& target) const;
  void Strike(const VHWorldObjectKey& target, engine::Vec3 pos);

  VHMyPlayerActor& _Player;
};
