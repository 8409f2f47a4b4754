/*
 * Moves a pet beside its owner once a frame through a small state machine. GotoState only notes a
 * wish; OnLateUpdate compares the owner's jump with the present state, enters the noted state and
 * then steps it, so a change asked for within a step takes effect a frame later. Distances are
 * measured to TargetPos, a point that moves with the owner. On must supply the owner before the
 * pet can follow him, and Off clears him together with both states.
 */
#include "client/VHGame/VHActors/VHPetActor.h"

#include <algorithm>
#include <cmath>

#include "engine/base/Clock.h"
#include "engine/base/Random.h"
#include "engine/world/SkinnedRenderer.h"

using engine::Vec3;
using enum VHPetActor::E_STATE;

COMPONENT(VHPetActor);

static constexpr float FOLLOW_DIST_TH = 2;  // kept when it has to catch up
// Compared with squared lengths, so 4 means 2 units and must stay the square of FOLLOW_DIST_TH; in
// the same way the warp begins beyond 10 units.
static constexpr float FOLLOW_DIST_SQ_TH = 4;
static constexpr float ARRIVE_DIST_SQ_TH = 0.1f;
static constexpr float WARP_DIST_SQ_TH = 100;
static constexpr double kLongestJump = 10;  // seconds

// The numbers 51 to 55 are L_JUMP_START to L_JUMP_END in VHPCA. The short jump, 96 to 99, does not
// count.
static bool IsJump(int action) {
  return action >= 51 && action <= 55;
}

void VHPetActor::OnCreated() {
  _Anim = Owner().GetComponentInChildren<engine::ClipPlayer>();
  if (!_Anim) return;
  _Anim->always_pose = false;
  _AnimNames = _Anim->Names();
}

void VHPetActor::OnEnabled() {
  if (ValidOwner()) GotoState(IDLE);
}

void VHPetActor::On(IVHPetOwner* owner) {
  Owner().SetActive(true);
  _Owner = owner;
  _OwnerObj = owner ? &owner->GetTransform() : nullptr;
  _CurState = NONE;
  std::vector<engine::SkinnedRenderer*> renderers;
  Owner().CollectComponents(renderers);
  for (auto* renderer : renderers) renderer->SetShadows(renderer->CastsShadow(), false);
  GotoState(IDLE);
}

void VHPetActor::Off() {
  Owner().SetActive(false);
  _Owner = nullptr;
  _OwnerObj = nullptr;
  _CurState = _NextState = NONE;
}

void VHPetActor::ShowModel(bool val) {
  Owner().SetActive(val);
  if (val) Warp();
}

// Clamps the index, so Enter may pass a number equal to the count of clips and still get the last
// one.
float VHPetActor::PLAY_ANIM(int animIdx) {
  if (!_Anim || _AnimNames.empty()) return 0;
  const int last = static_cast<int>(_AnimNames.size()) - 1;
  return _Anim->Play(_AnimNames[std::clamp(animIdx, 0, last)]) ? _Anim->Current()->length : 0;
}

// Without a living owner the point is absurdly far off, so a pet in IDLE or ACT exceeds the warp
// distance and is put there.
Vec3 VHPetActor::TargetPos() const {
  const IVHPetOwner* owner = ValidOwner();
  if (!owner) return {99999, 99999, 99999};
  const engine::GameObject& place = owner->GetTransform();
  return place.WorldPosition() + place.Right() * (owner->GetObjectRadius() * 1.5f) +
         Vec3{0, owner->GetObjectHeight(), 0};
}

double VHPetActor::StateTime() const {
  return engine::TheClock().Time() - _StateEnterTime;
}

void VHPetActor::Warp() {
  Owner().SetWorldPosition(TargetPos());
  if (const IVHPetOwner* owner = ValidOwner())
    Owner().SetWorldRotation(owner->GetTransform().WorldRotation());
}

void VHPetActor::OnLateUpdate() {
  if (const IVHPetOwner* owner = ValidOwner()) {
    const bool jumps = IsJump(owner->GetActionIndex());
    // Asks only when the two disagree. Asking for FOLLOW2 on each frame of a jump would restart
    // _StateEnterTime, and kLongestJump would not be reached.
    if (jumps != (_CurState == FOLLOW2)) GotoState(jumps ? FOLLOW2 : FOLLOW);
  }
  // The wish is cleared before Enter runs, because Enter may itself ask for IDLE, and that has to
  // last until the next frame.
  if (_NextState != NONE) Enter(std::exchange(_NextState, NONE));
  Step();
}

void VHPetActor::Enter(E_STATE state) {
  _CurState = state;
  _StateEnterTime = engine::TheClock().Time();
  if (state == ACT && !HasActAnim()) return GotoState(IDLE);
  const int clip = state == ACT ? engine::RandomInt(1, static_cast<int>(_AnimNames.size())) : 0;
  const float length = PLAY_ANIM(clip);
  // Acting lasts as long as its clip; the other states draw a number of seconds, which only IDLE
  // uses, as its wait before acting.
  _StateDuration = state == ACT ? length : static_cast<float>(engine::RandomInt(3, 7));
}

void VHPetActor::Step() {
  const float distSq = (Owner().WorldPosition() - TargetPos()).SqrLength();
  if (_CurState == FOLLOW) return Follow(distSq);
  if (_CurState == FOLLOW2) return FollowJump();
  if (_CurState == NONE) return;

  // Distance goes before time: a pet left too far behind breaks off even an unfinished act. Once
  // the time is up, an idle pet first closes a small gap, and acts only if its owner idles too.
  if (distSq > WARP_DIST_SQ_TH) {
    Warp();
    if (_CurState == ACT) GotoState(IDLE);
  } else if (distSq > FOLLOW_DIST_SQ_TH) {
    GotoState(FOLLOW);
  } else if (StateTime() <= _StateDuration) {
    return;
  } else if (_CurState == ACT) {
    GotoState(IDLE);
  } else if (distSq > ARRIVE_DIST_SQ_TH) {
    GotoState(FOLLOW);
  } else if (const IVHPetOwner* owner = ValidOwner(); HasActAnim() && owner) {
    if (owner->IsInIdleAction()) GotoState(ACT);
  }
}

void VHPetActor::Follow(float distSq) {
  const IVHPetOwner* owner = ValidOwner();
  if (!owner) return GotoState(IDLE);
  if (distSq > WARP_DIST_SQ_TH) {
    Warp();
    return GotoState(IDLE);
  }
  if (distSq <= ARRIVE_DIST_SQ_TH) {
    // Having arrived, it stays in FOLLOW while the owner still moves, so that it does not switch
    // to IDLE and back during a run.
    if (owner->GetCurSpeed() <= 0) GotoState(IDLE);
    return;
  }
  const Vec3 target = TargetPos(), way = target - Owner().WorldPosition();
  // Straight above or below the target there is no heading to take, so the old rotation stays.
  if (way.x != 0 || way.z != 0) {
    const float turn = std::atan2(way.x, way.z) / engine::kDegToRad;
    Owner().SetWorldRotation(engine::Quat::AngleAxis(turn, {0, 1, 0}));
  }
  // Beyond about 2 units it is set on the line to the target at exactly 2: from 3 units away it
  // jumps 1 closer. The added 0.1 leaves room for rounding, so the next frame can glide instead.
  if (distSq > FOLLOW_DIST_SQ_TH + ARRIVE_DIST_SQ_TH)
    Owner().SetWorldPosition(target - way.Normalized() * FOLLOW_DIST_TH);
  else
    Approach(3);
}

void VHPetActor::FollowJump() {
  const IVHPetOwner* owner = ValidOwner();
  if (!owner) return GotoState(IDLE);
  Approach(10);
  Owner().SetWorldRotation(owner->GetTransform().WorldRotation());
  if (StateTime() <= kLongestJump) return;
  Warp();
  GotoState(IDLE);
}

void VHPetActor::Approach(float rate) {
  const Vec3 at = Owner().WorldPosition();
  // Covers a share of the remaining way: at rate 3 a frame of 0.02 seconds covers 6 percent, at
  // rate 10 it covers 20. The limit of 1 keeps a long frame from overshooting.
  const float part = std::min(1.f, engine::TheClock().DeltaTime() * rate);
  Owner().SetWorldPosition(at + (TargetPos() - at) * part);
}
