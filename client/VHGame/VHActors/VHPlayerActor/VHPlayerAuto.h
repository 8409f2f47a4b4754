#pragma once

#include <optional>

#include "engine/base/Math.h"

class VHMyPlayerActor;
class VHNPCActor;

// The local player's way to a place or a quest's goal, across zones. VH_GLOBAL_DATA::AUTO_MOVE_INFO
// says where it goes; one leg of the way is sent at a time.
class VHPlayerAuto {
 public:
  explicit VHPlayerAuto(VHMyPlayerActor& player) : _Player(player) {}

  // To wherever the quest goes on. `moveImmediately`: at once, if the player says yes.
  void DoCurrentQuest(bool moveImmediately);

  void ProcessIdle();
  void ProcessRun(float deltaTime);

 private:
  struct Goal {
    engine::Vec3 Pos;
    VHNPCActor* NPC = nullptr;  // whom to meet there
  };
  std::optional<Goal> FindGoal() const;  // none: the NPC isn't here
  bool HasArrived(const Goal& goal, float near) const;
  void Arrive(const Goal& goal);
  bool RunTowards(const Goal& goal);  // the next leg; false: there is no way
  void End(int strID = 0);            // and says why
  void GoRound(const Goal& goal);     // somebody who stands in the way, and stays there

  VHMyPlayerActor& _Player;
  float _BlockedTime = 0;
};
