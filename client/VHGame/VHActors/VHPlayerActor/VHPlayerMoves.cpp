/*
 * Computes how fast a player goes, which way it faces and whether each small step may be taken.
 * Speeds start from a base value and pass through the buffs; the fast run also depends on the
 * wish, the skill and the mana. Walking cuts a frame into slices and moves the player only if
 * physics allows the slice, so a later slice starts where the earlier one ended.
 */
#include "client/VHGame/VHActors/VHPlayerActor/VHPlayerMoves.h"

#include "client/VHGame/VHGame.h"
#include "client/VHGame/VHGameDef/VHGameDef.h"
#include "client/VHGame/VHPhysics/VHPhysics.h"
#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHUtils/VHContentUtils/VHBuffUtil.h"
#include "client/VHUtils/VHContentUtils/VHSkillUtil.h"
#include "client/VHUtils/VHMath.h"

using engine::Vec3;
using Buff = VHEnum::E_SERVER_BUFF_IDX;

// ---- Speeds, in units a second

static int BuffValue(const VHPlayerActor& player, Buff buff) {
  return player.AvatarInfo.mSkillBuffInfo[static_cast<int>(buff)][0];
}

float VHPlayerMoves::Slowed(float speed) const {
  return BuffValue(_Player, Buff::LOCKDEFENSE) == 1 ? speed / 2 : speed;
}
float VHPlayerMoves::Buffed(float speed) const {
  // The hidden GM's speed is final: neither the run buff nor the slowing touches it.
  if (_Player.IsGMAndHiddenState()) return static_cast<float>(VH_GLOBAL_DATA::GM_SPEED);
  // The buff counts in thousandths: a value of 200 on a speed of 10 gives 10 * 1.2 = 12, and 6 if
  // the slowing applies as well.
  return Slowed(speed * (1 + static_cast<float>(BuffValue(_Player, Buff::RUNSPEED)) * 0.001f));
}

float VHPlayerMoves::GetRunSpeed() const {
  return Buffed(VHGameDef::DEF_PC_RUN_SPEED);
}
float VHPlayerMoves::GetFastRunSpeed(int skillIndex, int skillGrade) const {
  return Buffed(VHSkillUtil::GET_SKILL_FAST_RUN_SPEED_VALUE(skillIndex, skillGrade) * 0.1f);
}
float VHPlayerMoves::GetFastRunSpeed() const {
  const int skill = VHSkillUtil::GetRunSkillIndex(_Player.AvatarInfo.PureTribe());
  return GetFastRunSpeed(skill, VHSkillUtil::GetCurrSkillLv(skill));
}
float VHPlayerMoves::GetSwimSpeed() const {
  // Neither the run buff nor the GM speed counts here: 2.5, or 1.25 when slowed.
  return Slowed(2.5f);
}

std::optional<VHPlayerMoves::FastRun> VHPlayerMoves::TryGetFastRun() const {
  if (!_Player.Game().AutoMove.IsFastRunState) return std::nullopt;
  const int skill = VHSkillUtil::GetRunSkillIndex(_Player.AvatarInfo.PureTribe());
  const int grade = VHSkillUtil::GetCurrSkillLv(skill);
  if (!_Player.HasMana(VHSkillUtil::GET_SKILL_MANA_USE_VALUE(skill, grade))) return std::nullopt;
  // The special level raises the speed only; the mana above is priced at the learned grade alone.
  return FastRun{skill, GetFastRunSpeed(skill, grade + VHSkillUtil::GetSpecialSkillLevel(skill))};
}

void VHPlayerMoves::ConditionalSetFastRun(G_ACTION_INFO& actionInfo) const {
  // A record without speed stands still and must not become a run.
  if (actionInfo.mSpeed <= 0) return;
  if (const auto run = TryGetFastRun()) {
    actionInfo.mIndex = VHPCA::FAST_RUN;
    actionInfo.mSpeed = run->Speed;
    actionInfo.mSkillIndex = run->SkillIndex;
  }
}

bool VHPlayerMoves::CheckFastRunCheckTime(float deltaTime) {
  _FastRunCheckTime += deltaTime;
  // Calls of 0.2 s each give true on the third, at 0.6. The surplus is dropped, so the next wait
  // starts from zero.
  if (_FastRunCheckTime <= 0.5f) return false;
  _FastRunCheckTime = 0;
  return true;
}

bool VHPlayerMoves::IsTimeToSwitchRun(float deltaTime) {
  const bool runs_fast = _Player.Action().mIndex == VHPCA::FAST_RUN;
  // While wish and run agree the timer rests but isn't cleared, so time gathered in an earlier
  // mismatch still counts.
  if (runs_fast == _Player.Game().AutoMove.IsFastRunState) return false;
  float last_step = 0;
  VHMath::InSteps(deltaTime, [&](float t) {
    last_step = t;
    return true;
  });
  return CheckFastRunCheckTime(last_step);
}

// ---- Facing

float VHPlayerMoves::GetFrontAngle(float postFront, Vec3 destCoord) const {
  return VHMath::FrontTo(postFront, _Player.GetCoord1(), destCoord);
}
float VHPlayerMoves::GetFrontAngle(float postFront, const VHWorldObjectKey& target) const {
  const auto place = target.Find(_Player.Game().Objects);
  return place ? GetFrontAngle(postFront, place->Position) : postFront;
}
float VHPlayerMoves::GetFrontAngle(float postFront, int targetSort, int targetIndex,
                                   int targetUnique) const {
  return GetFrontAngle(postFront, VHWorldObjectKey{targetSort, targetIndex, targetUnique});
}

float VHPlayerMoves::GetFrontAngleByInput() const {
  // A stick angle of 90 means straight ahead for the camera: with the camera at 30, an angle of 90
  // gives 30 and an angle of 0 gives 120. The UI must exist; the joystick code asks IsMoving
  // first, which tests that.
  return _Player.Game().MainCam->CurRot_y() - (IVHGameUI::Instance->Touch.MoveAngle - 90);
}

// ---- Steps

template <class Step>
static bool InSteps(float deltaTime, Step step) {  // whether all went well
  bool went = true;
  VHMath::InSteps(deltaTime, [&](float t) { return went = step(t); });
  return went;
}

bool VHPlayerMoves::CanStep(Vec3& next, Blocks blocks) const {
  const auto& me = _Player.AvatarInfo;
  const auto test = blocks == Blocks::All ? VHPhysics::CHECK_MOVE_POSSIBLE_FOR_PC
                                          : VHPhysics::CHECK_AUTO_MOVE_POSSIBLE_FOR_PC;
  return test(&_Player, me.mWorldNumber, me.RealTribe(), _Player.GetCoord1(), next, next.y);
}

bool VHPlayerMoves::TryStep(Vec3 next, Blocks blocks) {
  if (!CanStep(next, blocks)) return false;
  // `next` is this function's own copy, with the height that CanStep put into it.
  _Player.SetCoord1(next);
  return true;
}

bool VHPlayerMoves::TryJumpStep(Vec3 next) {
  const auto& me = _Player.AvatarInfo;
  if (!VHPhysics::CHECK_JUMP_POSSIBLE_FOR_PC(&_Player, me.mWorldNumber, me.RealTribe(),
                                             _Player.GetCoord1(), next))
    return false;
  _Player.SetCoord1(next);
  return true;
}

bool VHPlayerMoves::CanWalkTo(Vec3 dest, float radius) const {
  return VHPhysics::CHECK_PATH_TEST(_Player.GetCoord1(), dest, radius);
}

bool VHPlayerMoves::CanLongJumpTo(Vec3 dest) const {
  const auto& me = _Player.AvatarInfo;
  return VHPhysics::CHECK_LONG_JUMP_POSSIBLE_FOR_PC(&_Player, me.mWorldNumber, me.RealTribe(),
                                                    _Player.GetCoord1(), dest);
}

bool VHPlayerMoves::WalkAhead(float deltaTime) {
  const Vec3 velocity = VHMath::DirOfFront(_Player.Action().mFront) * _Player.Action().mSpeed;
  return InSteps(deltaTime, [&](float t) { return TryStep(_Player.GetCoord1() + velocity * t); });
}

bool VHPlayerMoves::WalkToDest(float deltaTime, Blocks blocks) {
  const Vec3 dest = _Player.GetCoord2();
  return InSteps(deltaTime, [&](float t) {
    const Vec3 at = _Player.GetCoord1();
    const float length = _Player.Action().mSpeed * t;
    // A slice that would reach or pass the goal lands on it: at speed 10 and 0.05 s the length is
    // 0.5, so from 0.4 away 0.16 <= 0.25 holds. This also spares DirXZ a direction of no length.
    const bool arrives = VHMath::DistSqXZ(at, dest) <= length * length;
    return TryStep(arrives ? dest : at + VHMath::DirXZ(at, dest) * length, blocks);
  });
}

bool VHPlayerMoves::IsAtDest() const {
  // The distance is squared, so this means within 0.1 units; height doesn't count.
  return VHMath::DistSqXZ(_Player.GetCoord1(), _Player.GetCoord2()) < 0.01f;
}
