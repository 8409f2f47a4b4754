/*
 * Chooses the local player's target by hand, in two ways. The button searches: enemy players
 * first, then monsters. A tap names the actor, and the Pick for its kind checks it, sets the
 * target and usually turns the player towards it. Both ways write to _Game.Target, from which
 * AngleToTarget reads, so the target must be set before anything turns.
 */
#include "client/VHGame/VHTarget/VHManualTarget.h"

#include "client/VHDefine/VHStrID.h"
#include "client/VHGame/VHActors/VHObjectSort.h"
#include "client/VHGame/VHGame.h"
#include "client/VHGame/VHGameDef/VHGameDef.h"
#include "client/VHGame/VHTarget/NearestReachable.h"
#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHLocalization/VHStringTable.h"
#include "client/VHUI/VHUICommon/VHUIScene.h"
#include "client/VHUtils/VHContentUtils/VHInvenUtil.h"
#include "client/VHUtils/VHContentUtils/VHQuestUtil.h"
#include "client/VHUtils/VHContentUtils/VHZoneUtil.h"

using State = VH_GLOBAL_DATA;

namespace {

// Squares, to be compared with DistSq: 30 units for players and monsters, 15 for the occupant, 20
// for an NPC, 15 for an item.
constexpr float kReachSq = 900, kOccupantSq = 225, kNPCSq = 400, kItemSq = 225;
constexpr int kTooFar = 10188_str;
constexpr int kTalk = 2;  // action of an NPC that turns to the player

void Say(int strID) {
  IVHGameUI::Instance->Scene().ShowCommonMsg(VHStringTable::Get(strID));
}

float DistSq(const auto& a, const auto& b) {
  return (a.GetCoord1() - b.GetCoord1()).SqrLength();
}

}  // namespace

// ---- The button

void VHManualTarget::SetMenualTarget() {
  const VHMyPlayerActor& me = *_Game.MyPlayer;
  if (!me.ValidState || me.IsDead() || _Game.AutoHunt.IsAutoHuntMode || me.IsInDuel()) return;
  VHTarget& target = _Game.Target;
  // A target that no longer holds is cleared before the search, because the search leaves the
  // present target out.
  if (target.CheckIfCurTargetIsValid() != VHTarget::VALID) target.InitCurTargetInfo();
  target.ReleasePrevTargetActor();
  // Monsters are tried only if no player was found, and not at all in a world's total battle. If
  // nothing is found the old target stays.
  if (VHPlayerActor* player = FindEnemyPlayer())
    target.SetTarget(VHObjectSort::PLAYER, *player);
  else if (!VHZoneUtil::IsWorldTotalBattleZone(VHZoneUtil::CurZoneType()))
    if (VHMonsterActor* monster = target.TryFindTargetMonster())
      target.SetTarget(VHObjectSort::MONSTER, *monster);
  // Also reached with the old target, so the button at least brings it back into view. Only the
  // camera turns here; the player keeps its front.
  if (target.TargetObjectSort != VHObjectSort::NONE &&
      target.TargetObjectSort != VHObjectSort::ITEM)
    _Game.MainCam->SetRotY(AngleToTarget());
}

// Not the present target, so that the button goes from one to the next.
bool VHManualTarget::IsNextPlayer(const VHPlayerActor& player) const {
  const VHMyPlayerActor& me = *_Game.MyPlayer;
  const VHEnum::E_ZONE_TYPE zone = VHZoneUtil::CurZoneType();
  // In battles between worlds the country makes the enemy, so players of another tribe but the
  // same country are left alone; elsewhere the tribe does.
  const bool isEnemy = VHZoneUtil::IsWorldTotalBattleZone(zone) || VHZoneUtil::IsWorldRaidZone(zone)
                           ? player.CountryCode != me.CountryCode
                           : player.AvatarInfo.RealTribe() != me.AvatarInfo.RealTribe();
  // Leaving out the present target is what moves the button on: with enemies at 5 and 10 units,
  // the presses choose the first, the second and the first again.
  return isEnemy && !player.IsMyPlayer() && !player.IsDead() && !player.IsGM() &&
         !_Game.Target.IsTarget(VHObjectSort::PLAYER, player);
}

VHPlayerActor* VHManualTarget::FindEnemyPlayer() const {
  const bool isTribeBattle = VHZoneUtil::IsTribeBattleZone(VHZoneUtil::CurZoneType());
  // The occupant goes before nearer enemies. If he is already the target, FindOccupant gives null
  // and the usual search picks someone else.
  if (isTribeBattle || State::CUR_ZONE_NUMBER == 38)
    if (VHPlayerActor* occupant = FindOccupant()) return occupant;
  const engine::Vec3 from = _Game.MyPlayer->GetCoord1();
  VHPlayerActor* found =
      NearestReachable(_Game.Objects.Players, from, kReachSq,
                       [this](const VHPlayerActor& player) { return IsNextPlayer(player); });
  // Outside tribe battles, or if the present target is no player, the result stands even if it is
  // null, and SetMenualTarget goes on to monsters.
  if (found || !isTribeBattle || _Game.Target.TargetObjectSort != VHObjectSort::PLAYER)
    return found;
  // The only enemy about stays the target.
  VHPlayerActor* present = _Game.Objects.FindAlivePlayer(_Game.Target.TargetObjectIndex,
                                                         _Game.Target.TargetUniqueNumber);
  // The search skipped the present target, so its distance and the way to it have to be tested
  // here.
  const bool isInReach =
      present && DistSq(*_Game.MyPlayer, *present) <= kReachSq &&
      VHPhysics::CHECK_PATH_TEST(from, present->GetCoord1(), VHPlayerActor::OBJECT_RADIUS);
  return isInReach ? present : nullptr;
}

// An empty name means that there is no occupant. A named one must also pass IsNextPlayer, be
// within 15 units and be reachable on foot.
VHPlayerActor* VHManualTarget::FindOccupant() const {
  VHPlayerActor* player =
      OccupyingAvatar.empty() ? nullptr : _Game.Objects.FindPlayerByName(OccupyingAvatar);
  const VHMyPlayerActor& me = *_Game.MyPlayer;
  const bool fits =
      player && IsNextPlayer(*player) && DistSq(me, *player) <= kOccupantSq &&
      VHPhysics::CHECK_PATH_TEST(me.GetCoord1(), player->GetCoord1(), VHPlayerActor::OBJECT_RADIUS);
  return fits ? player : nullptr;
}

// ---- Taps

void VHManualTarget::SetPickingTarget(int actorSort, VHSlotActor& picked) {
  const VHMyPlayerActor& me = *_Game.MyPlayer;
  if (!me.ValidState || !picked.ValidState) return;
  if (me.IsDead()) return Say(10184_str);
  // Only a tap on an NPC ends auto hunt; a tap on anything else is refused with a message and the
  // hunt goes on.
  if (_Game.AutoHunt.IsAutoHuntMode) {
    if (actorSort != VHObjectSort::NPC) return Say(10185_str);
    _Game.AutoHunt.TurnAutoHuntMode(false);
  }
  if (me.IsInDuel()) return Say(10186_str);
  // actorSort must match the real type of `picked`, since the casts don't check it. The type then
  // selects the Pick; other sorts do nothing.
  if (actorSort == VHObjectSort::PLAYER) Pick(static_cast<VHPlayerActor&>(picked));
  if (actorSort == VHObjectSort::NPC) Pick(static_cast<VHNPCActor&>(picked));
  if (actorSort == VHObjectSort::MONSTER) Pick(static_cast<VHMonsterActor&>(picked));
  if (actorSort == VHObjectSort::ITEM) Pick(static_cast<VHItemActor&>(picked));
}

// The tribe isn't tested, so allies can be picked too; the player is also noted as the one to
// communicate with.
void VHManualTarget::Pick(VHPlayerActor& player) {
  if (player.IsMyPlayer() || player.IsDead()) return;
  if (DistSq(*_Game.MyPlayer, player) > kReachSq) return Say(kTooFar);
  _Game.Target.SetTarget(VHObjectSort::PLAYER, player);
  State::SetCommunicationTargetInfo(player.ObjectIndex, player.UniqueNumber);
  ConditionalTurnToTarget();
}

void VHManualTarget::Pick(VHMonsterActor& monster) {
  if (monster.IsDead() || monster.Tribe() == _Game.MyPlayer->AvatarInfo.RealTribe()) return;
  if (DistSq(*_Game.MyPlayer, monster) > kReachSq) return Say(kTooFar);
  _Game.Target.SetTarget(VHObjectSort::MONSTER, monster);
  ConditionalTurnToTarget();
}

// The first test that fails decides the message: a full bag is reported even if the item is too
// far away as well.
void VHManualTarget::Pick(VHItemActor& item) {
  if (!item.CHECK_PICK_POSSIBLE()) return Say(10189_str);
  if (!VHInvenUtil::CheckInvenSpace(item.ItemInfo.mITEM_FACTOR)) return Say(10190_str);
  if (DistSq(*_Game.MyPlayer, item) > kItemSq) return Say(kTooFar);
  _Game.Target.SetTarget(VHObjectSort::ITEM, item);
  ConditionalTurnToTarget();
}

void VHManualTarget::Pick(VHNPCActor& npc) {
  const VH_ZONE_DATA* zone = nullptr;
  if (!VHZoneDataTable::TRY_GET_ZONE_DATA(State::CUR_ZONE_NUMBER, zone)) return;
  // Tribe type 0 is open to all; in a zone of another tribe its NPCs turn the player away.
  if (zone->mTribeType != 0 && zone->mTribeType != State::CUR_AVATAR().RealTribe())
    return IVHGameUI::Instance->Scene().ShowErrorMsg(VHStringTable::Get(12818_str));
  // Stands before the test of distance, so a ready quest goes on however far off its NPC is.
  if (State::IsCurQuestReady() && VHQuestUtil::IsQuestNPC(npc.NPCInfo.mIndex))
    return _Game.MyPlayer->Auto.DoCurrentQuest(false);

  const float distSq = DistSq(*_Game.MyPlayer, npc);
  if (distSq > kNPCSq) return Say(kTooFar);
  // Comes after the refusals, so a tap on an NPC out of reach doesn't stop a walk under way.
  State::CLEAR_AUTO_MOVE_STATE();
  // Near enough, the talk starts at once; otherwise, up to 20 units, the player is first sent
  // walking to the NPC.
  if (distSq < VHGameDef::DIST_SQ_TH_APPROACH_NPC)
    TalkTo(npc);
  else
    _Game.AutoMove.AUTO_MOVE_MY_PLAYER(VHEnum::E_AUTO_MOVE_DEST_TYPE::NPC, 0, 0, npc.NPCInfo.mIndex,
                                       npc.GetCoord1(), false, false);
}

void VHManualTarget::TalkTo(VHNPCActor& npc) {
  _Game.Target.SetTarget(VHObjectSort::NPC, npc);
  // Turns without asking about auto move, unlike the other picks; Pick has just cleared that
  // state.
  TurnToTarget();
  npc.CHANGE_ACTION(kTalk);
}

float VHManualTarget::AngleToTarget() const {
  const VHTarget& target = _Game.Target;
  return _Game.MyPlayer->Moves.GetFrontAngle(_Game.MyPlayer->AvatarInfo.mG_ACTION_INFO.mFront,
                                             target.TargetObjectSort, target.TargetObjectIndex,
                                             target.TargetUniqueNumber);
}

// Who walks by itself looks where it goes.
void VHManualTarget::ConditionalTurnToTarget() {
  if (!State::AUTO_MOVE_INFO.IsAutoMoveState) TurnToTarget();
}

// The camera and the player's front get the same angle, so the view stays behind the player's own
// direction.
void VHManualTarget::TurnToTarget() {
  const float angle = AngleToTarget();
  _Game.MainCam->SetRotY(angle);
  _Game.MyPlayer->AvatarInfo.mG_ACTION_INFO.mFront = angle;
}
