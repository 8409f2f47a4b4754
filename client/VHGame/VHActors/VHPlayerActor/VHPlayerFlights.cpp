#include "client/VHGame/VHActors/VHPlayerActor/VHPlayerFlights.h"

#include <algorithm>

#include "client/VHGame/VHActors/VHPlayerActor/VHPlayerActor.h"
#include "client/VHUtils/VHMath.h"

using engine::Vec3;

static constexpr float kJumpVertAcc = 50;  // units a second, each second

// The record of a push has the deceleration in the place of the skill.
bool VHPlayerFlights::Slide(float deltaTime) {
  constexpr float kLongest = 3;
  G_ACTION_INFO& action = _Player.Action();
  bool slides = action.mSpeed > 0 && action.mSkillIndex > 0 && _Player.View.Motion.Time < kLongest;
  if (slides)
    VHMath::InSteps(deltaTime, [&](float t) {
      action.mSpeed -= t * static_cast<float>(action.mSkillIndex);
      const Vec3 step =
          VHMath::DirXZ(_Player.GetCoord1(), _Player.GetCoord2()) * (t * action.mSpeed);
      return slides = action.mSpeed > 0 && _Player.Moves.TryStep(_Player.GetCoord1() + step);
    });
  if (slides) return false;
  action.mSpeed = 0;
  action.mSkillIndex = 0;
  return true;
}

Vec3 VHPlayerFlights::NextInAir(float deltaTime, float vertSpeed) const {
  const G_ACTION_INFO& action = _Player.Action();
  const Vec3 velocity = VHMath::DirOfFront(action.mFront) * action.mSpeed + Vec3{0, vertSpeed, 0};
  return _Player.GetCoord1() + velocity * deltaTime;
}

bool VHPlayerFlights::JumpUp(float deltaTime) {
  _JumpVertSpeed = std::max(0.f, _JumpVertSpeed - kJumpVertAcc * deltaTime);
  if (!_Player.Moves.TryJumpStep(NextInAir(deltaTime, _JumpVertSpeed)))
    _JumpVertSpeed = _Player.Action().mSpeed = 0;
  return _JumpVertSpeed <= 0;
}

bool VHPlayerFlights::JumpDown(float deltaTime) {
  _JumpVertSpeed += kJumpVertAcc * deltaTime;
  const Vec3 next = NextInAir(deltaTime, -_JumpVertSpeed);
  // The way through the air is tested at the height of the chest, so the feet need a look of their
  // own, or they would end below the ground.
  Vec3 ground = next;
  const bool has_ground = VHPhysics::TRY_GET_Y({next.x, _Player.GetCoord1().y, next.z}, ground.y,
                                               VHPhysics::_CHAR_CENTER_Y);
  const bool lands = has_ground && ground.y >= next.y;
  if (_Player.Moves.TryJumpStep(lands ? ground : next)) return lands;
  if (_Player.Action().mSpeed == 0) return true;  // on top of somebody
  _Player.Action().mSpeed = 0;                    // a wall: from here it falls straight
  return false;
}

void VHPlayerFlights::StartLongJump(bool fromPeak) {
  _JumpEqa.Reset(_Player.GetCoord1(), _Player.GetCoord2());
  if (fromPeak) _JumpEqa.CurX = _JumpEqa.CenterX;
}
bool VHPlayerFlights::LongJumpUp(float deltaTime) {
  _JumpEqa.UpdateEx(deltaTime);
  _Player.SetCoord1(_JumpEqa.GetCurPos());
  return _JumpEqa.CurX >= _JumpEqa.CenterX;
}
bool VHPlayerFlights::LongJumpDown(float deltaTime) {
  _JumpEqa.UpdateEx(deltaTime);
  _Player.SetCoord1(_JumpEqa.GetCurPos());
  return _JumpEqa.CurX >= _JumpEqa.EndX;
}
