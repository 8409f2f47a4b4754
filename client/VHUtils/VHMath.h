#pragma once

#include "engine/base/Math.h"

struct VHMath {
  static constexpr int MAX_INTEGER_NUMBER = 2'000'000'000;
  static constexpr float NAP1 = 0.0054931640625f;  // degrees per 16-bit angle unit
  static constexpr float NAP2 = 182.0444f;  // units per degree, as the game has always had it

  static float NormalizeAngle(float ang);   // to 0..360, through the 16-bit angle
  static float AbsAngle(float a, float b);  // the difference, 0..180
  static bool IsApproximate(engine::Quat q1, engine::Quat q2);
  static float LinearInterpolation(int x1, int x2, int y1, int y2, int x);
};
