#pragma once

#include "client/VHGame/VHPhysics/VHPhysics.h"

class VHPlayerActor;

// Ways that no legs make: pushes, and both kinds of jumps. Each takes a frame; true: it is over.
class VHPlayerFlights {
 public:
  explicit VHPlayerFlights(VHPlayerActor& player) : _Player(player) {}

  bool Slide(float deltaTime);  // pushed by a blow

  void JumpOff() { _JumpVertSpeed = 25; }
  bool JumpUp(float deltaTime);
  bool JumpDown(float deltaTime);

  void StartLongJump(bool fromPeak);
  bool LongJumpUp(float deltaTime);
  bool LongJumpDown(float deltaTime);

 private:
  engine::Vec3 NextInAir(float deltaTime, float vertSpeed) const;

  VHPlayerActor& _Player;
  VHJumpEqa _JumpEqa;
  float _JumpVertSpeed = 0;  // units a second
};
