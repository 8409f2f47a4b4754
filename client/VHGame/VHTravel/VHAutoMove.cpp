/*
 * Carries out travel requests as a zone change, a teleport or a walk, and turns taps on the ground
 * into such requests or into long jumps. The request is stored in global state, where
 * AUTO_MOVE_MY_PLAYER reads it and the teleport's answer uses it up. Initialize has to run first:
 * without its mesh no place counts as reachable, and without its effect no tap is marked.
 */
#include "client/VHGame/VHTravel/VHAutoMove.h"

#include "client/VHApp/VHAppOption.h"
#include "client/VHAsset/VHAssetServer.h"
#include "client/VHDefine/VHStrID.h"
#include "client/VHGame/VHActors/VHObjectSort.h"
#include "client/VHGame/VHGame.h"
#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHLocalization/VHStringTable.h"
#include "client/VHNetwork/VH_NETWORK_OBJECT.h"
#include "client/VHUI/VHUICommon/VHUIScene.h"
#include "client/VHUtils/VHContentUtils/VHSkillUtil.h"
#include "engine/content/AssetLibrary.h"

using engine::Vec3;
using State = VH_GLOBAL_DATA;
using enum VHEnum::E_AUTO_MOVE_DEST_TYPE;

namespace {

constexpr int kPickMark = 1001001;  // effect
constexpr int kUnreachable = 12789_str;
// Limits only the climb; a jump downwards may go any depth.
constexpr float kHighestJump = 15;
constexpr float kMeshNearOrigin = 500;
constexpr int kForQuest = 4, kForOther = 12;  // sorts of a zone move

void Say(int strID) {
  IVHGameUI::Instance->Scene().ShowCommonMsg(VHStringTable::Get(strID));
}

// A reference to the stored record: writing through it changes the standing request.
VHDT::AUTO_MOVE_INFO& Request() {
  return State::AUTO_MOVE_INFO;
}

// For PICK_POS the object index holds the kind of touch, so a tap on the mini map is not counted.
bool IsWalkToTap() {
  const auto& request = Request();
  return request.IsAutoMoveState && request.DestType == PICK_POS &&
         request.DestObjIndex == VHAutoMove::WORLD;
}

}  // namespace

void VHAutoMove::Initialize() {
  _NavMesh = engine::TheAssets().FindNavMesh(engine::Engine::Get().ActiveScene()->name);
  // A mesh with no point within this distance of the origin is dropped, and every path query then
  // finds nothing.
  if (_NavMesh && !_NavMesh->NearestPoint({}, kMeshNearOrigin)) _NavMesh = nullptr;

  engine::GameObject* mark = VHAssetServer::CreateEffect(kPickMark);
  if (!mark) return;
  mark->SetParent(_Game.DynamicObjParent.Get());
  _PickFx = mark->GetComponent<VHEffect>();
  // Looped, so the mark stays until HidePickFx ends it.
  if (_PickFx) _PickFx->IsLoop = true;
  mark->SetActive(false);
}

// ---- Requests

void VHAutoMove::AUTO_MOVE_MY_PLAYER(E_AUTO_MOVE_DEST_TYPE destType, int infoIndex,
                                     int destZoneNumber, int destObjIndex, Vec3 destPos,
                                     bool forQuest, bool moveImmediately) {
  // Overwrites whatever request stood there before.
  State::SET_AUTO_MOVE_INFO(destType, infoIndex, destZoneNumber, destObjIndex, destPos, forQuest,
                            moveImmediately);
  AUTO_MOVE_MY_PLAYER();
}

void VHAutoMove::AUTO_MOVE_MY_PLAYER_IMMEDIATELY() {
  // Only the flag changes; goal and type are those of the standing request.
  Request().MoveImmediately = true;
  AUTO_MOVE_MY_PLAYER();
}

void VHAutoMove::AUTO_MOVE_MY_PLAYER() {
  HidePickFx();
  // A copy, so the steps below keep working with the same values even if a call alters the stored
  // record.
  const VHDT::AUTO_MOVE_INFO request = Request();
  // A zone number of 0 or less means the present zone, which is what taps pass.
  if (request.DestZoneNumber > 0 && request.DestZoneNumber != State::CUR_ZONE_NUMBER) {
    if (VH_NETWORK_OBJECT::Instance().T_ZONE_1(request.ForQuest ? kForQuest : kForOther,
                                               request.DestZoneNumber))
      return;
    Say(VHStrID::FAIL_SEND_PACKET);
    // The place lies in the other zone: walking on in this one would lead nowhere. A quest asks
    // again by itself.
    if (!request.ForQuest) State::CLEAR_AUTO_MOVE_STATE();
  } else if (request.MoveImmediately) {
    if (!SendTeleport()) Say(VHStrID::FAIL_SEND_PACKET);
  } else {
    VHMyPlayerActor& me = *_Game.MyPlayer;
    // When no walk can start, the goal of the running move is set to its own position, which stops
    // the player there.
    if (!me.Commands.TRY_MOVE_TO_DEST_POS(request.DestPos) && me.Actions.IsInMoveAction())
      me.Action().mCoord_2 = me.Action().mCoord_1;  // not to the old goal; it asks again at once
    // Only a tap in the world gets the mark; walks to NPCs or from the mini map have none.
    if (IsWalkToTap()) ShowPickFx(request.DestPos);
  }
}

// A quest is looked at first and goes to its NPC or its place. Other requests go by their list
// entry, except for a picked point, which sends coordinates.
bool VHAutoMove::SendTeleport() const {
  enum Sort { BY_LIST = 1, TO_QUEST_NPC = 2, TO_QUEST_PLACE = 3, TO_POINT = 4 };
  VH_NETWORK_OBJECT& net = VH_NETWORK_OBJECT::Instance();
  const auto& [x, y, z] = Request().DestPos;
  const VHDT::AUTO_MOVE_INFO& request = Request();
  if (request.ForQuest)
    return request.DestType == NPC
               ? net.T_ZONE_TELEPORT(TO_QUEST_NPC, request.DestObjIndex, 0, 0, 0)
               : net.T_ZONE_TELEPORT(TO_QUEST_PLACE, 0, 0, 0, 0);
  if (request.DestType != PICK_POS)
    return net.T_ZONE_TELEPORT(BY_LIST, request.DestInfoIndex, 0, 0, 0);
  // Only the mini map may teleport to a point. A tap in the world sends nothing yet returns true,
  // so no failure is shown.
  return request.DestObjIndex != MINI_MAP || net.T_ZONE_TELEPORT(TO_POINT, 0, x, y, z);
}

void VHAutoMove::R_ZONE_TELEPORT_OK(int result) {
  if (result != 0) {
    State::CLEAR_AUTO_MOVE_STATE();  // else it would be asked for again, or walked
    return IVHGameUI::Instance->Scene().ShowErrorMsg(VHStringTable::Get(11202_str));
  }
  // The request is emptied before the follow-up, so that what starts now doesn't meet the finished
  // one; the copy still tells what to do on arrival.
  const VHDT::AUTO_MOVE_INFO done = std::exchange(Request(), {});
  if (done.DestType == MONSTER) _Game.AutoHunt.TurnAutoHuntMode(true);
  if (done.DestType != NPC || done.DestObjIndex <= 0) return;
  // An NPC that isn't among the zone's objects is passed over, and the player just stands at the
  // goal.
  if (VHNPCActor* npc = _Game.Objects.FindNPCByIndex(done.DestObjIndex))
    _Game.ManualTarget.SetPickingTarget(VHObjectSort::NPC, *npc);
}

// ---- Ways on foot

bool VHAutoMove::CheckIfMyPlayerCanGo(Vec3 destPos) const {
  // The state is tested first, as the position is needed for the path.
  return _Game.MyPlayer->ValidState && HasNavPath(_Game.MyPlayer->GetCoord1(), destPos);
}

bool VHAutoMove::HasNavPath(Vec3 start, Vec3 target) const {
  return TryGetNextNavPath(start, target).has_value();
}

// The first corner is taken as the start, so the second is where to walk next: for start, bend and
// goal it returns the bend. Fewer than two corners mean no path.
std::optional<Vec3> VHAutoMove::TryGetNextNavPath(Vec3 start, Vec3 target) const {
  if (!_NavMesh) return std::nullopt;
  const std::vector<Vec3> corners = _NavMesh->FindPath(start, target);
  return corners.size() >= 2 ? std::optional(corners[1]) : std::nullopt;
}

// ---- Taps

void VHAutoMove::Refuse() {
  // Also ends an earlier walk request, not just the tap that failed.
  HidePickFx();
  State::CLEAR_AUTO_MOVE_STATE();
  Say(kUnreachable);
}

void VHAutoMove::OnTouchWater(Vec3) {
  Refuse();
}

void VHAutoMove::OnTouchGround(E_GROUND_TOUCH_TYPE touchType, Vec3 destPos) {
  if (!_Game.MyPlayer->ValidState) return;
  // Comes before the option and the movement check, so a long jump works even with walking by
  // touch switched off.
  if (IsLongJumpState) return JumpTo(destPos);
  if (!VHAppOption::EnableMapTouchMove || IVHGameUI::Instance->Touch.IsMoving) return;
  // The path is tested before the request is made, so an unreachable tap never replaces the
  // request with a useless goal. The touch type travels as the object index.
  if (CheckIfMyPlayerCanGo(destPos))
    AUTO_MOVE_MY_PLAYER(PICK_POS, 0, 0, touchType, destPos, false, false);
  else
    Refuse();
}

// A ceiling of 0 or less means that the zone has none. From height 10 a goal at 25 is allowed, one
// at 26 refused. A refusal here leaves a standing walk request alone.
void VHAutoMove::JumpTo(Vec3 destPos) {
  const bool isAboveZone = State::CUR_ZONE_MAX_Y > 0 && destPos.y > State::CUR_ZONE_MAX_Y;
  if (isAboveZone || destPos.y - _Game.MyPlayer->GetCoord1().y > kHighestJump)
    return Say(kUnreachable);
  const int skill = VHSkillUtil::GetLongJumpSkillIndex(_Game.MyPlayer->AvatarInfo.PureTribe());
  _Game.MyPlayer->Commands.DO_SKILL(skill, true, false, 0, destPos);
}

// During a walk to a tap the mark already shows the goal of that walk and is not moved.
void VHAutoMove::OnMyPlayerStartLJump(Vec3 destPos) {
  if (!IsWalkToTap()) ShowPickFx(destPos);
}

void VHAutoMove::ShowPickFx(Vec3 pos) {
  if (!_PickFx) return;
  _PickFx->Owner().SetWorldPosition(pos);
  _PickFx->Play();
}

void VHAutoMove::HidePickFx() {
  if (_PickFx) _PickFx->Kill();
}

void VHAutoMove::ConditionalHidePickFx() {
  // The mark of a jump has no request behind it, so the jump itself keeps it alive; it goes once
  // neither a jump nor a walk to a tap is left.
  if (_PickFx && _PickFx->IsPlaying() && !_Game.MyPlayer->Actions.IsInJumpAction() &&
      !IsWalkToTap())
    HidePickFx();
}
