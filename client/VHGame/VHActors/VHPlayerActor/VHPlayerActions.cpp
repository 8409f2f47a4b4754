/*
 * Runs a player's current action frame by frame and moves on to the one that follows. Logic
 * advances the motion first, then PROCESS_ACTION picks a handler by the kind that VHPCAction gives
 * for the action number in the record. Handlers that are finished call End, which for the local
 * player reports to the server before it changes anything, while other players simply go on to the
 * next action. ON_ACTION_CHANGE belongs after every change of the number, since it resets the hit
 * frames and keeps the drawn weapon and the flight in step.
 */
#include "client/VHGame/VHActors/VHPlayerActor/VHPlayerActions.h"

#include "client/VHDefine/E_EXTRA_SOUND_TYPE.h"
#include "client/VHGame/VHActors/VHPlayerActor/VHSkillRole.h"
#include "client/VHGame/VHGame.h"
#include "client/VHGame/VHGameDef/VHGameDef.h"
#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "engine/base/Random.h"

// ---- Numbers of actions

int VHPlayerActions::GET_UNARMED_IDLE_ACTION_INDEX() const {
  const int level = _Player.AvatarInfo.mLevel;
  if (level <= VHGameDef::MAX_SEONG_LV) return VHPCA::IDLE_UNARMED;
  return level <= VHGameDef::MAX_GAP_LV ? VHPCA::G_IDLE_UNARMED : VHPCA::K_IDLE_UNARMED;
}
int VHPlayerActions::GET_ARMED_IDLE_ACTION_INDEX() const {
  // The armed idles follow the unarmed one in the order of the weapons, so weapon 0 gives the
  // unarmed idle even when IsArmedState is set.
  return VHPCA::IDLE_UNARMED + _Player.AvatarInfo.mWeapon;
}
int VHPlayerActions::GET_IDLE_ACTION_INDEX() const {
  return IsArmedState ? GET_ARMED_IDLE_ACTION_INDEX() : GET_UNARMED_IDLE_ACTION_INDEX();
}
int VHPlayerActions::GET_RUN_ACTION_INDEX() const {
  return VHPCA::RUN_UNARMED + (IsArmedState ? _Player.AvatarInfo.mWeapon : 0);
}
int VHPlayerActions::GET_RANDOM_ATTACK_ACTION_INDEX() const {
  const int weapon = _Player.AvatarInfo.mWeapon;
  // Each weapon has its own block of attacks, which starts at 16, 20 or 24; weapon 0 falls into
  // the last one along with 3.
  return (weapon == 1 ? 16 : weapon == 2 ? 20 : 24) + engine::RandomInt(0, 3);
}
int VHPlayerActions::GET_SKILL_ACTION_INDEX(int skillIndex) const {
  const auto& info = _Player.AvatarInfo;
  return VHSkillRole::Of(skillIndex, info.PureTribe(), info.mWeapon).ActionIndex(info.mWeapon);
}

bool VHPlayerActions::IsInIdleAction() const {
  const int i = _Player.Action().mIndex;
  return IsBetween(i, 2, 5) || IsOneOf(i, 35, 100, 101, 103);
}
bool VHPlayerActions::IsInMoveAction() const {
  const int i = _Player.Action().mIndex;
  return IsBetween(i, 6, 9) || IsOneOf(i, VHPCA::FAST_RUN, VHPCA::RIDE_RUN, VHPCA::SWIM_MOVE);
}
bool VHPlayerActions::IsInFastRunAction() const {
  return _Player.Action().mIndex == VHPCA::FAST_RUN;
}
bool VHPlayerActions::IsInJumpAction() const {
  return IsBetween(_Player.Action().mIndex, VHPCA::L_JUMP_START, VHPCA::L_JUMP_END) ||
         IsBetween(_Player.Action().mIndex, VHPCA::JUMP_START, VHPCA::JUMP_END);
}
bool VHPlayerActions::IsStunned() const {
  return IsOneOf(_Player.Action().mIndex, VHPCA::BE_STUNNED, VHPCA::RIDE_BE_STUNNED);
}

// Idle and moving actions pass, and so do a few single numbers. With checkDoSkill the blows from
// 16 to 26 pass too, except 19 and 23, so a skill may cut a blow short. Another player or a dead
// one is refused before any number is looked at.
bool VHPlayerActions::CheckIfActionCommandIsPossible(bool checkDoSkill) const {
  if (!_Player.IsMyPlayer() || _Player.IsDead()) return false;
  const int i = _Player.Action().mIndex;
  return IsBetween(i, 2, 9) || IsBetween(i, 28, 30) ||
         IsOneOf(i, 35, 43, 49, 50, 59, 99, 100, 101, 103, 104) ||
         (checkDoSkill && IsBetween(i, 16, 26) && !IsOneOf(i, 19, 23));
}

// ---- The change of an action

void VHPlayerActions::ON_ACTION_CHANGE() {
  using Armed = VHPCAction::Armed;
  // Stands before the early return, so that the hits of the last action are forgotten even when
  // there is no motion to play.
  _Player.HitFrames.Reset();
  if (!_Player.View.Motion.HasPlayer()) return;
  const int index = _Player.Action().mIndex;
  const int previous = std::exchange(_PrevActionIndex, index);
  const VHPCAction& action = VHPCAction::Of(index);
  if (action.armed != Armed::Keep) IsArmedState = action.armed == Armed::Yes;

  // A repeated record of the same jump must not start the flight again from the ground.
  if (index == VHPCA::L_JUMP_UP && previous != index) _Flights.StartLongJump(false);
  // After Reset the previous index is -1, so a player who appears at the peak or on the way down
  // doesn't count as flying, and the flight is started in mid-air. One who went through L_JUMP_UP
  // here keeps the flight already begun.
  const bool was_flying = IsBetween(previous, VHPCA::L_JUMP_UP, VHPCA::L_JUMP_DOWN);
  if (IsOneOf(index, VHPCA::L_JUMP_PEAK, VHPCA::L_JUMP_DOWN) && !was_flying)
    _Flights.StartLongJump(true);  // it came into view in the air

  VHMyPlayerActor* me = _Player.AsMyPlayer();
  if (!me) return;
  if (action.forgetsTarget) {
    // The target, the record's skill and AttackSkillIndex are dropped together; one left behind
    // would outlive the others.
    VHWorldObjectKey{}.SetAsTargetOf(_Player.Action());
    _Player.Action().mSkillIndex = 0;
    me->AttackSkillIndex = 0;
  }
  VHAutoHunt& hunt = _Player.Game().AutoHunt;
  if (IsOneOf(index, VHPCA::P_SKILL_START, VHPCA::P_SKILL_IDLE) && hunt.IsAutoHuntMode)
    hunt.TurnAutoHuntMode(false);
}

// ---- Frame by frame

void VHPlayerActions::Logic(float deltaTime) {
  _Player.View.Motion.Advance(deltaTime);
  PROCESS_ACTION(deltaTime);
  _Player.View.CheckBuffEffects();
}

bool VHPlayerActions::HasPlayed(float time) const {
  // A time of 0 stands for the whole motion: with a motion of 1.2 seconds, HasPlayed(0) turns true
  // at 1.2 and HasPlayed(0.5) at 0.5.
  return _Player.View.Motion.Time >= (time > 0 ? time : _Player.View.Motion.Length);
}
bool VHPlayerActions::StartsMoving() {
  // False for other players, who have no joystick here, so callers needn't ask whose action it is.
  VHMyPlayerActor* me = _Player.AsMyPlayer();
  return me && me->Joystick.PROCESS_INPUT_FOR_STOP();
}
void VHPlayerActions::FaceTarget() {
  G_ACTION_INFO& action = _Player.Action();
  action.mFront = _Player.Moves.GetFrontAngle(action.mFront, VHWorldObjectKey::TargetOf(action));
}

void VHPlayerActions::PROCESS_ACTION(float deltaTime) {
  using enum VHPCAction::Kind;
  if (!_Player.View.Motion.HasPlayer()) return;
  const VHPCAction& action = VHPCAction::Of(_Player.Action().mIndex);
  VHMyPlayerActor* me = _Player.AsMyPlayer();
  // The server has yet to say how it falls; until then it stays where it is.
  if (me && me->IsDead() && (action.kind == Idle || action.kind == Move || action.kind == Swim))
    return;
  switch (action.kind) {
    case Hold:
      break;
    case Idle:
      ProcessIdle();
      break;
    case Wait:
      StartsMoving();
      break;
    case Move:
      if (me)
        me->PROCESS_MOVE(deltaTime);
      else
        _Player.Moves.WalkAhead(deltaTime);
      break;
    case Swim:
      // The local player swims on only while the joystick is pushed; others keep to the course in
      // their record.
      if (!me || VHPlayerJoystick::IsMoving()) _Player.Moves.WalkAhead(deltaTime);
      if (me) me->Joystick.PROCESS_INPUT_FOR_MOVE();
      break;
    case Timed:
      if (HasPlayed(action.time)) End(action);
      break;
    case Land:
      if (HasPlayed())
        End(action);
      else
        StartsMoving();
      break;
    case Attack:
      ProcessAttack(action);
      break;
    case Skill:
      ProcessSkill(action);
      break;
    case Stun:
    case Free:
      ProcessStun(action);
      break;
    case Signal:
      ProcessSignal(action);
      break;
    case SignalEnd:
      // No follow-up is chosen here: the player reports the action once its motion has played and
      // then stays in it until something else changes it.
      if (me && HasPlayed())
        _Player.HitFrames.Once([&] { return me->Requests.Tell(_Player.Action().mIndex); });
      break;
    case Pushed:
      // Slide stands first so that it runs in every frame, whatever the other conditions say. An
      // action without a follow-up stays as it is when the slide is over.
      if (_Flights.Slide(deltaTime) && action.next != VHPCAction::kNone && HasPlayed(action.time))
        End(action);
      break;
    case JumpUp:
      if (_Flights.JumpUp(deltaTime)) _Player.CHANGE_ACTION(VHPCA::JUMP_DOWN);
      break;
    case JumpDown:
      if (!_Flights.JumpDown(deltaTime)) break;
      _Player.CHANGE_ACTION(VHPCA::JUMP_END);
      if (me) me->Commands.ResetAutoHuntPos();
      break;
    case LongJumpUp:
      if (_Flights.LongJumpUp(deltaTime)) _Player.CHANGE_ACTION(VHPCA::L_JUMP_PEAK);
      break;
    case LongJumpDown:
      if (!_Flights.LongJumpDown(deltaTime)) break;
      _Player.CHANGE_ACTION(VHPCA::L_JUMP_END);
      // A landing moves the hunting place here, but not during an automatic move, which sets it
      // when it ends.
      if (me && !VH_GLOBAL_DATA::AUTO_MOVE_INFO.IsAutoMoveState) me->Commands.ResetAutoHuntPos();
      break;
    case Gather:
      // The joystick comes first: a player who walks off has left the waiting action, so nothing
      // may be gathered in that frame.
      if (me && !StartsMoving()) me->PartySkill.Gather();
      break;
  }
}

void VHPlayerActions::ProcessIdle() {
  constexpr float kSheathes = 10;  // seconds
  VHMyPlayerActor* me = _Player.AsMyPlayer();
  if (!me) return;
  if (!StartsMoving()) me->PROCESS_FOR_IDLE();
  // Reads the action again, because the line above may have changed it. After ten seconds in an
  // armed idle the weapon is put away.
  if (IsBetween(_Player.Action().mIndex, 3, 5) && _Player.View.Motion.Time > kSheathes)
    me->Commands.CHANGE_TO_IDLE_ACTION(1, true);
}

static float FrameOf(const VHPlayerActor& player) {
  // Hit frames are counted at 30 a second, so 0.5 seconds into the motion is frame 15.
  return player.View.Motion.Time * 30;
}

void VHPlayerActions::ProcessAttack(const VHPCAction& action) {
  if (HasPlayed()) return End(action);
  FaceTarget();
  // The second half of a blow may be broken off by moving. It returns before the hit frames, since
  // the action may no longer be the attack.
  if (HasPlayed(_Player.View.Motion.Length / 2) && StartsMoving()) return;
  _Player.HitFrames.PROCESS_FOR_NORMAL_ATTACK(FrameOf(_Player), action.attackSort);
}

void VHPlayerActions::ProcessSkill(const VHPCAction& action) {
  if (!HasPlayed()) {
    FaceTarget();
    // The hit frames run only while the motion plays. A bullet skill then waits for the player's
    // bullet to be gone before it ends, while any other ends at once.
    _Player.HitFrames.PROCESS_FOR_SKILL_ATTACK(FrameOf(_Player), _Player.Action().mSkillIndex,
                                               action.isBullet, action.isRegion);
  } else if (!action.isBullet ||
             !_Player.Game().Objects.FindPlayerBullet(_Player.ObjectIndex, _Player.UniqueNumber)) {
    End(action);
  }
}

void VHPlayerActions::ProcessStun(const VHPCAction& action) {
  if (HasPlayed()) return End(action);
  FaceTarget();
  VHMyPlayerActor* me = _Player.AsMyPlayer();
  // Here the action's time is the moment of the hit, not the end. It must lie above 0 and below
  // the motion's length: 0 would mean the whole motion, and by then the first line has already
  // ended the action.
  if (!me || !HasPlayed(action.time)) return;
  _Player.HitFrames.Once([&] {
    const G_ACTION_INFO& record = _Player.Action();
    const VHWorldObjectKey chosen = VHWorldObjectKey::TargetOf(_Player.Game());
    if (action.kind == VHPCAction::Kind::Free ||
        _Player.Game().AttackRules.CHECK_STUN_TARGET_POSSIBLE(chosen.Sort, chosen.ObjectIndex,
                                                              chosen.UniqueNumber))
      me->Requests.Hit(VHWorldObjectKey::TargetOf(record), record.mIndex, record.mSkillIndex);
    return true;  // whatever came of it
  });
}

void VHPlayerActions::ProcessSignal(const VHPCAction& action) {
  VHMyPlayerActor* me = _Player.AsMyPlayer();
  // Refused, it tries on, even beyond the motion's end: nobody stays in it.
  const bool told =
      !me || (HasPlayed(_Player.View.Motion.Length / 2) && _Player.HitFrames.Once([&] {
        const G_ACTION_INFO& record = _Player.Action();
        return record.mIndex == VHPCA::PICK_UP
                   ? me->Requests.Hit(VHWorldObjectKey::TargetOf(record), record.mIndex, 0)
                   : me->Requests.Tell(record.mIndex);
      }));
  // Other players count as told from the start, so for them only the motion's end matters.
  if (told && HasPlayed()) End(action);
}

void VHPlayerActions::End(const VHPCAction& action) {
  using After = VHPCAction::After;
  VHMyPlayerActor* me = _Player.AsMyPlayer();
  // kIdle is resolved only now, because the right idle depends on the weapon, the level and
  // whether the weapon is drawn at this moment.
  const int next = action.next == VHPCAction::kIdle ? GET_IDLE_ACTION_INDEX() : action.next;
  // If the request isn't sent, the action stays and End is called again in the next frame.
  // Anything with a lasting effect therefore belongs below this line, or it would be repeated with
  // each try.
  if (me && !ReportEnd(action, next)) return;
  if (action.after == After::JumpOff) _Flights.JumpOff();
  if (me && action.after == After::PartySkillSound)
    _Player.Game().Sound.PLAY_EXTRA_SOUND(VHEnum::PARTY_SKILL_START);
  _Player.CHANGE_ACTION(next);
  if (me && action.after == After::HuntHere) me->Commands.ResetAutoHuntPos();
}

bool VHPlayerActions::ReportEnd(const VHPCAction& action, int next) {
  using enum VHPCAction::Report;
  const VHPlayerRequests& requests = _Player.AsMyPlayer()->Requests;
  switch (action.report) {
    case None:
      return true;
    case End:
      return requests.Tell(next);
    case Landing:
      return requests.Send(requests.Record(next, _Player.GetCoord1()));
    case FishAgain:
      return requests.Send(requests.Record(VHPCA::FISH_START, _Player.GetCoord2()));
    case PerhapsDrunk:
      // One roll in six asks for BE_DRUNK instead of `next`, yet End changes to `next` either way.
      // A failed request means a new roll in the next frame.
      return engine::RandomInt(1, 6) == 1
                 ? requests.Send(requests.Record(VHPCA::BE_DRUNK, _Player.GetCoord2()))
                 : requests.Tell(next);
  }
  return true;
}
