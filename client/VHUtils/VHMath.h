#pragma once

#include "client/VHGame/VHGameDef/VHGameDef.h"
#include "engine/base/Math.h"

struct VHMath {
  static constexpr int MAX_INTEGER_NUMBER = 2'000'000'000;
  static constexpr float NAP1 = 0.0054931640625f;  // degrees per 16-bit angle unit
  static constexpr float NAP2 = 182.0444f;  // units per degree, as the game has always had it

  static float NormalizeAngle(float ang);   // to 0..360, through the 16-bit angle
  static float AbsAngle(float a, float b);  // the difference, 0..180
  static bool IsApproximate(engine::Quat q1, engine::Quat q2);
  static float LinearInterpolation(int x1, int x2, int y1, int y2, int x);

  // Facing: degrees in 0..360, 0 looks along +z and 90 along +x.
  // The one from a place to another; `front` if they are the same.
  static float FrontTo(float front, engine::Vec3 from, engine::Vec3 to);
  static engine::Vec3 DirOfFront(float front);
  // On the ground, whatever the heights.
  static engine::Vec3 DirXZ(engine::Vec3 from, engine::Vec3 to);  // zero under 0.00001
  static float DistSqXZ(engine::Vec3 a, engine::Vec3 b) {
    return (a.x - b.x) * (a.x - b.x) + (a.z - b.z) * (a.z - b.z);
  }

  // Cuts the time of a frame into steps, so that nobody leaps over a wall: full ones, then the rest.
  // Ends when step(seconds) returns false.
  template <typename Step>
  static void InSteps(float deltaTime, Step step) {
    for (; deltaTime > VHGameDef::POST_DELTA_TIME; deltaTime -= VHGameDef::POST_DELTA_TIME)
      if (!step(VHGameDef::POST_DELTA_TIME)) return;
    step(deltaTime);
  }
};
