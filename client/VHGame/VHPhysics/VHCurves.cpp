/*
 * Computes the height and place along a jump's arc, and the plane through a sloping way. Reset
 * fixes the coefficients; the other methods only evaluate them.
 */
#include "client/VHGame/VHPhysics/VHCurves.h"

#include <algorithm>

using engine::Vec3;

void VHJumpEqa::Reset(Vec3 startPos, Vec3 endPos) {
  _StartPos = startPos;
  _EndPos = endPos;
  _Dist = EndX = (endPos - startPos).Length();
  CenterX = _Dist * 0.5f;
  // Chosen so that the middle is 1.5 times the length high: for length 10, _a is 15 / (5 * -5) =
  // -0.6, and GetY(5) = -0.6 * 5 * -5 = 15.
  _a = _Dist > 0.00001f ? _Dist * 1.5f / (CenterX * (CenterX - _Dist)) : 0;
  CurX = 0;
}

void VHJumpEqa::UpdateEx(float deltaTime) {
  CurX = std::min(CurX + deltaTime * 10, _Dist);
}

Vec3 VHJumpEqa::GetCurPos() const {
  if (!(_Dist > 0.00001f)) return _EndPos;
  const float t = std::clamp(CurX / _Dist, 0.f, 1.f);
  return _StartPos + (_EndPos - _StartPos) * t + Vec3{0, GetY(CurX), 0};
}

void VHPlaneEqa::Reset(Vec3 p1, Vec3 p2) {
  const Vec3 way = p2 - p1, across = Cross({0, 1, 0}, way);
  // `across` is level and at right angles to the way, so a plane that holds both rises only along
  // the way.
  const Vec3 normal = Cross(way, across).Normalized();
  a = normal.x;
  b = normal.y;
  c = normal.z;
  d = -Dot(normal, p1);
}

bool VHPlaneEqa::TRY_GET_Y(float x, float z, float& y) const {
  y = b != 0 ? (-a * x - c * z - d) / b : 0;
  return b != 0;
}
