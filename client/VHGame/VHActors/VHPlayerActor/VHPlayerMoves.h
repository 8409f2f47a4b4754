#pragma once

#include "client/VHGlobalData/ObjectRecords.h"
#include "engine/base/Math.h"

class VHPlayerActor;

#pragma GCC diagnostic push
#pragma GCC diagnostic ignored "-Wunused-parameter"  // being built

// Where a player is and goes: speeds, facing, the server's word on its action, the joystick's wish,
// and the steps between two reports. Knows nothing of models.
class VHPlayerMoves {
 public:
  explicit VHPlayerMoves(VHPlayerActor& player) : _Player(player) {}

  float GetRunSpeed() const { return 0; }
  float GetFastRunSpeed(int skillIndex, int skillGrade) const { return 0; }
  float GetFastRunSpeed() const { return 0; }
  float GetSwimSpeed() const { return 0; }
  void ConditionalSetFastRun(G_ACTION_INFO& actionInfo) {}  // a run becomes a fast one if it may
  bool CheckFastRunCheckTime(float deltaTime) { return false; }
  float GetFrontAngle(float postFront, engine::Vec3 destCoord) const { return postFront; }
  float GetFrontAngle(float postFront, int targetSort, int targetIndex, int targetUnique) const {
    return postFront;
  }
  float GetFrontAngleByInput() const { return 0; }

 private:
  [[maybe_unused]] VHPlayerActor& _Player;
};

#pragma GCC diagnostic pop
