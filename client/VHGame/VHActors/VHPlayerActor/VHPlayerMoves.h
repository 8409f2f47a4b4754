#pragma once

#include <optional>

#include "client/VHGame/VHActors/VHPlayerActor/VHWorldObjectKey.h"
#include "client/VHGlobalData/ObjectRecords.h"
#include "engine/base/Math.h"

class VHPlayerActor;

// Where a player is and goes: speeds, facing, and the tested steps between two reports of the
// server. Knows nothing of models.
class VHPlayerMoves {
 public:
  explicit VHPlayerMoves(VHPlayerActor& player) : _Player(player) {}

  float GetRunSpeed() const;
  float GetFastRunSpeed(int skillIndex, int skillGrade) const;
  float GetFastRunSpeed() const;  // at the grade that the local player has learned
  float GetSwimSpeed() const;

  // The local player's fast run: when it wants one and has the mana.
  struct FastRun {
    int SkillIndex;
    float Speed;
  };
  std::optional<FastRun> TryGetFastRun() const;
  void ConditionalSetFastRun(
      G_ACTION_INFO& actionInfo) const;         // a run becomes a fast one if it may
  bool CheckFastRunCheckTime(float deltaTime);  // true each half second
  // While running to a goal: whether the run no longer is as the player wants it, for a while.
  bool IsTimeToSwitchRun(float deltaTime);

  // Degrees; `postFront` where there is no direction or no object.
  float GetFrontAngle(float postFront, engine::Vec3 destCoord) const;
  float GetFrontAngle(float postFront, int targetSort, int targetIndex, int targetUnique) const;
  float GetFrontAngle(float postFront, const VHWorldObjectKey& target) const;
  float GetFrontAngleByInput() const;  // as the joystick is held, seen by the camera

  // Steps over the ground; false when one was refused, which ends the frame's way.
  enum class Blocks { All, Characters };            // what stops them
  bool WalkAhead(float deltaTime);                  // in the facing, until something else is said
  bool WalkToDest(float deltaTime, Blocks blocks);  // to the action's end, and no farther
  bool IsAtDest() const;
  bool TryStep(engine::Vec3 next, Blocks blocks = Blocks::All);
  bool CanStep(engine::Vec3& next, Blocks blocks) const;  // puts it on the ground
  bool TryJumpStep(engine::Vec3 next);                    // through the air
  bool CanWalkTo(engine::Vec3 dest, float radius) const;  // as far as walls go
  bool CanLongJumpTo(engine::Vec3 dest) const;

 private:
  float Slowed(float speed) const;
  float Buffed(float speed) const;

  VHPlayerActor& _Player;
  float _FastRunCheckTime = 0;
};
