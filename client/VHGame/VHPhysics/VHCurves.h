#pragma once

#include "engine/base/Math.h"

// The arc of a long jump: 10 units a second along the straight line, in the middle of it 1.5 times
// its length above.
struct VHJumpEqa {
  void Reset(engine::Vec3 startPos, engine::Vec3 endPos);
  void UpdateEx(float deltaTime);
  engine::Vec3 GetCurPos() const;  // of a jump without length: the end
  float GetY(float x) const { return _a * x * (x - _Dist); }

  float CurX = 0;  // travelled so far
  float CenterX = 0, EndX = 0;
  float _a = 0;
  engine::Vec3 _StartPos, _EndPos;
  float _Dist = 0;
};

// How high a straight way is at each place: the plane a x + b y + c z + d = 0 that holds the line
// and is level across it.
struct VHPlaneEqa {
  void Reset(engine::Vec3 p1, engine::Vec3 p2);
  bool TRY_GET_Y(float x, float z, float& y) const;  // false, and 0: the way is upright

  float a = 0, b = 0, c = 0, d = 0;
};

// The parabola of something thrown.
struct VHQuadEqa {
  void Init() { *this = {}; }
  float GetY(float x) const { return a * (x - alpha) * (x - beta); }

  float a = 0, alpha = 0, beta = 0;
};
