/*
 * Turns the touch stick into action records for the local player. One path starts a move from
 * standing, the other keeps a move under way in step with the stick; both build their records in
 * Move, which begins an action only once it was sent. The stick and the automatic moves share
 * global state, so steering or stopping by hand clears the automatic part.
 */
#include "client/VHGame/VHActors/VHPlayerActor/VHPlayerJoystick.h"

#include "client/VHGame/VHGame.h"
#include "client/VHGlobalData/VH_GLOBAL_DATA.h"

bool VHPlayerJoystick::IsMoving() {
  return IVHGameUI::Instance && IVHGameUI::Instance->Touch.IsMoving;
}

bool VHPlayerJoystick::PROCESS_INPUT_FOR_STOP() {
  if (_Player.IsDead() || !IsMoving()) return false;
  const auto fast = _Player.Moves.TryGetFastRun();
  const bool moves =
      _Player.Action().mIndex == VHPCA::SWIM_IDLE
          ? Move(VHPCA::SWIM_MOVE, _Player.Moves.GetSwimSpeed())
      : fast ? Move(VHPCA::FAST_RUN, fast->Speed, fast->SkillIndex)
             : Move(_Player.Actions.GET_RUN_ACTION_INDEX(), _Player.Moves.GetRunSpeed());
  if (moves) VH_GLOBAL_DATA::CLEAR_AUTO_MOVE_STATE();
  return moves;
}

bool VHPlayerJoystick::PROCESS_INPUT_FOR_MOVE() {
  if (_Player.IsDead()) return false;
  // A released stick ends a swim in any case, but a run only if it isn't bound for a goal;
  // otherwise a run that the stick didn't start would be stopped at once.
  if (!IsMoving())
    return (_Player.Action().mIndex == VHPCA::SWIM_MOVE || !_Player.RunsToGoal()) && Stop();
  CHECK_AUTO_MOVE_STOP();

  const int index = _Player.Action().mIndex;
  if (index == VHPCA::SWIM_MOVE) return TurnTo(index, _Player.Moves.GetSwimSpeed());
  const bool runs_fast = index == VHPCA::FAST_RUN;
  if (const auto fast = _Player.Moves.TryGetFastRun()) {
    if (!runs_fast) return Move(VHPCA::FAST_RUN, fast->Speed, fast->SkillIndex);
    if (!TurnTo(index, fast->Speed, fast->SkillIndex)) return false;
    _Player.View.PLAY_FAST_RUN_SOUND();
    return true;
  }
  const float speed = _Player.Moves.GetRunSpeed();
  return runs_fast ? Move(_Player.Actions.GET_RUN_ACTION_INDEX(), speed) : TurnTo(index, speed);
}

void VHPlayerJoystick::CHECK_AUTO_MOVE_STOP() {
  if (!IsMoving()) return;
  VH_GLOBAL_DATA::CLEAR_AUTO_MOVE_STATE();
  _Player.Hunt.ReturnToAutoHuntPos = false;
}

bool VHPlayerJoystick::Stop() {
  const bool swims = _Player.Action().mIndex == VHPCA::SWIM_MOVE;
  if (!_Player.Requests.Stop(swims ? VHPCA::SWIM_IDLE : _Player.Actions.GET_IDLE_ACTION_INDEX()))
    return false;
  VH_GLOBAL_DATA::CLEAR_AUTO_MOVE_STATE();
  _Player.Commands.ResetAutoHuntPos();
  return true;
}

bool VHPlayerJoystick::Move(int index, float speed, int skillIndex) {
  G_ACTION_INFO record = _Player.Requests.Record(index, _Player.GetCoord2());
  record.mFront = _Player.Moves.GetFrontAngleByInput();
  record.mSpeed = speed;
  record.mSkillIndex = skillIndex;
  return _Player.Requests.SendThenBegin(record);
}

bool VHPlayerJoystick::TurnTo(int index, float speed, int skillIndex) {
  const float front = _Player.Moves.GetFrontAngleByInput();
  // Facings are compared in whole degrees: 45.2 to 45.9 is no turn, 45.9 to 46.1 is one. So a
  // slightly trembling thumb doesn't send a new move each frame.
  const bool is_same = static_cast<int>(front) == static_cast<int>(_Player.Action().mFront);
  if (is_same && !_IsTurnUntold) return false;
  if (Move(index, speed, skillIndex)) return true;
  // An answer is on its way still. The character follows the hand; the server hears of it next.
  _Player.Action().mFront = front;
  // The action's facing now equals the wish, so without this flag the next frame would see no turn
  // and send nothing until the stick moved again.
  _IsTurnUntold = true;
  return false;
}
