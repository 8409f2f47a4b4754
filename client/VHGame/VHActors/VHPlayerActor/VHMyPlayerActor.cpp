/*
 * Adds to the common character what only the local player does: he reports his position, chooses
 * between automatic walking and hunting, and asks for a new zone at portals. Overrides run the
 * base version first, except that Set resets the party skill before it. Logic then does the
 * periodic duties, each with its own clock. The flag in AUTO_MOVE_INFO decides whether Auto or
 * Hunt drives standing and running, and a confirmed action may clear it.
 */
#include "client/VHGame/VHActors/VHPlayerActor/VHMyPlayerActor.h"

#include "client/VHDefine/VHStrID.h"
#include "client/VHGame/VHGame.h"
#include "client/VHGame/VHGameDef/VHGameDef.h"
#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHLocalization/VHStringTable.h"
#include "client/VHNetwork/VH_NETWORK_OBJECT.h"
#include "client/VHUtils/VHContentUtils/VHZoneUtil.h"
#include "engine/base/Clock.h"

using State = VH_GLOBAL_DATA;

COMPONENT(VHMyPlayerActor);

void VHMyPlayerActor::Set(int objectIndex, int uniqueNumber,
                          const G_OBJECT_FOR_AVATAR& avatarInfo) {
  PartySkill.Reset();
  VHPlayerActor::Set(objectIndex, uniqueNumber, avatarInfo);
  Commands.ResetAutoHuntPos();
  _LastPortalCheckTime = 0;
  SetBattleState(false);
}

void VHMyPlayerActor::R_G_ACTION_INFO_OK(const G_ACTION_INFO& actionInfo) {
  constexpr float kHomeCastTime = 10;
  VHPlayerActor::R_G_ACTION_INFO_OK(actionInfo);
  if (actionInfo.mIndex == VHPCA::RETURN && IVHGameUI::Instance)
    IVHGameUI::Instance->ShowHomeGauge(VHStringTable::Get(10010_str), kHomeCastTime,
                                       VHZoneUtil::IsRegionSkillRestrictZone() ? 70 : 0);
  if (actionInfo.mIndex == VHPCA::L_JUMP_START) Game().AutoMove.OnMyPlayerStartLJump(GetCoord2());

  // Another action ends automatic walking together with the remembered hunting place. Jumps and
  // buff skills pass, so the walk can go on after them.
  if (!State::AUTO_MOVE_INFO.IsAutoMoveState || Actions.IsInJumpAction() ||
      VHSkillUtil::IsBuffSkill(actionInfo.mSkillIndex))
    return;
  State::CLEAR_AUTO_MOVE_STATE();
  Hunt.ReturnToAutoHuntPos = false;
  Commands.ResetAutoHuntPos();
}

void VHMyPlayerActor::ON_ACTION_CHANGE() {
  VHPlayerActor::ON_ACTION_CHANGE();
  Joystick.Reset();
  // Starts the count anew, so the first report of a run comes half a second after it begins.
  _CoordSendTime = 0;
}

void VHMyPlayerActor::SetBattleState(bool val) {
  IsBattleState = val;
  // Also cleared when the state was already on, so each further call with true prolongs it by the
  // full time.
  _BattleStateChkTime = 0;
}

void VHMyPlayerActor::ClearActionTargetAndSkillIndex() {
  Action().mSkillIndex = 0;
  VHWorldObjectKey{}.SetAsTargetOf(Action());
}

// ---- Standing and running

void VHMyPlayerActor::PROCESS_FOR_IDLE() {
  Hunt.ReturnToAutoHuntPos = false;
  if (State::AUTO_MOVE_INFO.IsAutoMoveState)
    Auto.ProcessIdle();
  else
    Hunt.ProcessIdle();
}

void VHMyPlayerActor::PROCESS_MOVE(float deltaTime) {
  // Comes before the flag is read, so that a stop takes effect in this same frame.
  Joystick.CHECK_AUTO_MOVE_STOP();
  if (State::AUTO_MOVE_INFO.IsAutoMoveState)
    Auto.ProcessRun(deltaTime);
  else
    Hunt.ProcessRun(deltaTime);
  Joystick.PROCESS_INPUT_FOR_MOVE();
}

// Any one of three goals is enough: an automatic walk, the way back to the hunting place, or a
// target to run to.
bool VHMyPlayerActor::RunsToGoal() const {
  return State::AUTO_MOVE_INFO.IsAutoMoveState || Hunt.ReturnToAutoHuntPos ||
         Action().mTargetObjectSort != VHObjectSort::NONE;
}

// ---- Duties of each frame

void VHMyPlayerActor::Logic(float deltaTime) {
  VHPlayerActor::Logic(deltaTime);
  ConditionalSendCurCoord(deltaTime);
  CheckBimuState();
  if (IsBattleState && (_BattleStateChkTime += deltaTime) >= VHGameDef::PLAYER_BATTLE_STATE_TIME_TH)
    SetBattleState(false);
  CheckPortalZoneMove();
}

void VHMyPlayerActor::ConditionalSendCurCoord(float deltaTime) {
  constexpr float kPeriod = 0.5f;
  if (!Actions.IsInMoveAction()) return;
  _CoordSendTime += deltaTime;
  const engine::Vec3 at = GetCoord1();
  // The report is tried only when the period is over. If it is refused, the time is kept and the
  // next frame tries again.
  if (_CoordSendTime < kPeriod || !VH_NETWORK_OBJECT::Instance().T_COORD(at.x, at.y, at.z)) return;
  // Keeps the remainder, so the rhythm does not drift: 0.52 leaves 0.02. After a long delay, such
  // as 1.2, the remaining 0.7 is dropped, or a second report would follow at once.
  _CoordSendTime -= kPeriod;
  if (_CoordSendTime > kPeriod) _CoordSendTime = 0;
}

// Ends the arrangement of a duel with someone who has gone away.
void VHMyPlayerActor::CheckBimuState() {
  constexpr int kCancel = 2;
  constexpr float kFar = 10;
  const int index = State::CommunicationTargetIndex,
            unique = State::CommunicationTargetUniqueNumber;
  // Only community states 1 and 2 count, and -1 in either number means that there is no partner to
  // look for.
  if (!IsOneOf(AvatarInfo.mCommunityObjectInfo[0], 1, 2) || index == -1 || unique == -1) return;
  const VHPlayerActor* partner = Game().Objects.Players.Find(index, unique);
  if (!partner || (GetCoord1() - partner->GetCoord1()).SqrLength() > kFar * kFar)
    VH_NETWORK_OBJECT::Instance().T_COMMUNITY(kCancel, index, unique);
}

void VHMyPlayerActor::CheckPortalZoneMove() {
  constexpr double kPeriod = 1;
  constexpr float kNear = 4;
  const double now = engine::TheClock().UnscaledTime();
  if (now - _LastPortalCheckTime < kPeriod) return;
  // Stamped before the other tests, so a check that finds nothing also waits a full second.
  _LastPortalCheckTime = now;
  const std::vector<VH_PORTAL_DATA>* portals = Game().Portals.PortalDataList;
  if (IsDead() || Game().IsChangingZone || !portals) return;
  // The first row within 4 units wins, not the nearest, so the order of the list matters where
  // portals lie close together.
  const VH_PORTAL_DATA* portal = FirstRow(*portals, [this](const VH_PORTAL_DATA& p) {
    return (GetCoord1() - p.mPos).SqrLength() <= kNear * kNear;
  });
  if (portal) MoveToPortalZone(portal->mZoneNumber);
}

// Other tribes' dungeons and home towns are closed, and whatever their guards still hold.
void VHMyPlayerActor::MoveToPortalZone(int toZoneIndex) {
  constexpr int kByPortal = 2, kClosed = 12789_str;
  Game().MainCam->SaveCameraInfo();
  const VH_ZONE_DATA* zone = nullptr;
  // An unknown zone counts as closed, and its null row is not read. Tribe 0 or the player's own
  // opens at once. Another tribe's zone must be no dungeon, have an index other than 1, 6 and 11,
  // and have no guards left: with index 7 and three guards it stays closed, with none it opens.
  const bool is_open =
      VHZoneDataTable::TRY_GET_ZONE_DATA(toZoneIndex, zone) &&
      (IsOneOf(zone->mTribeType, 0, AvatarInfo.RealTribe()) ||
       (!VHZoneUtil::IsDungeon(zone->mZoneType) && !IsOneOf(zone->mIndex, 1, 6, 11) &&
        Game().Portals.GetRemainGuardCount(toZoneIndex) <= 0));
  if (is_open)
    VH_NETWORK_OBJECT::Instance().T_ZONE_1(kByPortal, toZoneIndex);
  else
    TheRulesScene.ShowCommonMsg(VHStringTable::Get(kClosed));
}
