/*
 * Builds action records from the player's present state and passes them to the network object.
 * Moves and stops go through SendThenBegin, which starts the action locally as soon as it was
 * sent; Cast only sends, and leaves the start to the answer. A failed send returns before any
 * local change, so the caller can simply ask again.
 */
#include "client/VHGame/VHActors/VHPlayerActor/VHPlayerRequests.h"

#include "client/VHCommon/VHMessenger/VHMessenger.h"
#include "client/VHGame/VHActors/VHPlayerActor/VHMyPlayerActor.h"
#include "client/VHNetwork/VH_NETWORK_OBJECT.h"

using engine::Vec3;

G_ACTION_INFO VHPlayerRequests::Record(int index, Vec3 dest) const {
  G_ACTION_INFO record;
  record.mIndex = index;
  record.mFront = _Player.Action().mFront;
  record.mCoord_1 = _Player.Action().mCoord_1;
  record.mCoord_2 = {dest.x, dest.y, dest.z};
  return record;
}

G_ACTION_INFO VHPlayerRequests::RecordAt(int index, Vec3 targetPos, const VHWorldObjectKey& target,
                                         int skillIndex) const {
  G_ACTION_INFO record = Record(index, _Player.GetCoord1());
  record.mFront = _Player.Moves.GetFrontAngle(record.mFront, targetPos);
  record.mSkillIndex = skillIndex;
  target.SetAsTargetOf(record);
  return record;
}

G_ACTION_INFO VHPlayerRequests::RecordOfRun(Vec3 dest, const VHWorldObjectKey& target,
                                            int skillIndex) const {
  G_ACTION_INFO record = RecordAt(_Player.Actions.GET_RUN_ACTION_INDEX(), dest, target, skillIndex);
  // RecordAt has put the player's own position here, which would make the run end where it starts.
  record.mCoord_2 = {dest.x, dest.y, dest.z};
  record.mSpeed = _Player.Moves.GetRunSpeed();
  // Comes last because it looks at mSpeed. It replaces index, speed and skill together, so in a
  // fast run the run skill takes the place of `skillIndex`.
  _Player.Moves.ConditionalSetFastRun(record);
  return record;
}

bool VHPlayerRequests::Send(const G_ACTION_INFO& action) const {
  return VH_NETWORK_OBJECT::Instance().T_G_ACTION_INFO_1(action);
}

bool VHPlayerRequests::SendThenBegin(const G_ACTION_INFO& action) {
  if (!Send(action)) return false;
  _Player.Begin(action);
  return true;
}

bool VHPlayerRequests::Stop(Target target) {
  return Stop(_Player.Actions.GET_IDLE_ACTION_INDEX(), target);
}
bool VHPlayerRequests::Stop(int idleIndex, Target target) {
  // Copying the current action keeps facing, coordinates and, with Target::Keep, also the skill
  // and target.
  G_ACTION_INFO record = _Player.Action();
  record.mIndex = idleIndex;
  record.mSpeed = 0;
  if (target == Target::Forget) {
    record.mSkillIndex = 0;
    VHWorldObjectKey{}.SetAsTargetOf(record);
  }
  return SendThenBegin(record);
}

bool VHPlayerRequests::Cast(const G_ACTION_INFO& action, int skill) {
  if (!Send(action)) return false;
  if (skill) VHMessenger<int>::Broadcast(VHMsgID::REQ_CAST_SKILL, skill);
  // Done only after the send, so a request that wasn't sent leaves the run going.
  if (_Player.Actions.IsInMoveAction())
    _Player.CHANGE_ACTION(_Player.Actions.GET_IDLE_ACTION_INDEX());
  return true;
}

bool VHPlayerRequests::Tell(int nextActionIndex) const {
  // Reports the place reached so far, not the end of the action; nothing begins here.
  const Vec3 p = _Player.GetCoord1();
  return VH_NETWORK_OBJECT::Instance().T_G_ACTION_INFO_2(nextActionIndex, _Player.Action().mFront,
                                                         p.x, p.y, p.z);
}

bool VHPlayerRequests::Hit(const VHWorldObjectKey& target, int actionIndex, int skillIndex) const {
  const Vec3 p = _Player.GetCoord1();
  return VH_NETWORK_OBJECT::Instance().T_HIT(1, p.x, p.y, p.z, target.Sort, target.ObjectIndex,
                                             target.UniqueNumber, actionIndex, skillIndex);
}
