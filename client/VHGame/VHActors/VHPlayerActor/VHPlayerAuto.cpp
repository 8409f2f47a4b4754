/*
 * Leads the local player along an automatic move and finds out where the current quest wants it to
 * go. The move itself is kept in the global AUTO_MOVE_INFO: ProcessIdle reads it while the player
 * stands, to change zone, teleport or begin a leg, and ProcessRun follows the legs while it runs.
 * Both look up the goal afresh, so an NPC that has gone is noticed. A move is finished through
 * End, directly or by way of Arrive. DoCurrentQuest turns the quest's state and sort into a goal
 * and hands it to AutoMove, at once or after a question.
 */
#include "client/VHGame/VHActors/VHPlayerActor/VHPlayerAuto.h"

#include "client/VHDataTable/VHQuestDataTable.h"
#include "client/VHDefine/VHStrID.h"
#include "client/VHGame/VHGame.h"
#include "client/VHGame/VHGameDef/VHGameDef.h"
#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHLocalization/VHStringTable.h"
#include "client/VHNetwork/VH_NETWORK_OBJECT.h"
#include "client/VHUI/VHUICommon/VHUIScene.h"
#include "client/VHUtils/VHMath.h"
#include "engine/base/Format.h"
#include "engine/base/Log.h"

using engine::Vec3;
using State = VH_GLOBAL_DATA;
using Dest = VHEnum::E_AUTO_MOVE_DEST_TYPE;

static constexpr int kNPCNotHere = 10040_str, kAreaReached = 10041_str, kNoQuest = 100449_str;

namespace QuestSort {  // what a quest asks for
static constexpr int KILL_MONSTER = 1, SEND_ITEM = 3, KILL_BOSS = 5;
}

// ---- The way

std::optional<VHPlayerAuto::Goal> VHPlayerAuto::FindGoal() const {
  const auto& move = State::AUTO_MOVE_INFO;
  // A place always yields a goal; only an NPC that isn't found in this zone yields none.
  if (move.DestType != Dest::NPC) return Goal{move.DestPos};
  VHNPCActor* npc = _Player.Game().Objects.FindNPCByIndex(move.DestObjIndex);
  if (!npc) return std::nullopt;
  return Goal{npc->GetCoord1(), npc};
}

// Whether a hunt for a quest may begin here.
static bool IsInQuestArea(Vec3 at, Vec3 area) {
  constexpr float kNear = 3;
  return State::AUTO_MOVE_INFO.ForQuest &&
         IsOneOf(State::CUR_AVATAR().mQuestInfo[2], QuestSort::KILL_MONSTER,
                 QuestSort::KILL_BOSS) &&
         (at - area).SqrLength() < kNear * kNear;
}

// An NPC is reached at talking distance, measured with height. A place is reached within `near` on
// the ground, or within the wider quest area during a hunting quest. With `near` at 0 the ground
// test can't succeed, which leaves the quest area alone.
bool VHPlayerAuto::HasArrived(const Goal& goal, float near) const {
  constexpr float kTalks = VHGameDef::DIST_SQ_TH_COMMUNICATE_WITH_NPC;
  const Vec3 at = _Player.GetCoord1();
  if (goal.NPC) return (at - goal.Pos).SqrLength() < kTalks;
  return IsInQuestArea(at, goal.Pos) || VHMath::DistSqXZ(at, goal.Pos) < near * near;
}

void VHPlayerAuto::End(int strID) {
  State::CLEAR_AUTO_MOVE_STATE();
  _Player.Commands.ResetAutoHuntPos();
  if (strID) TheRulesScene.ShowCommonMsg(VHStringTable::Get(strID));
}

void VHPlayerAuto::Arrive(const Goal& goal) {
  End(!goal.NPC && IsInQuestArea(_Player.GetCoord1(), goal.Pos) ? kAreaReached : 0);
  if (!goal.NPC) return;
  VHMyPlayerEvents& scene = _Player.Game().OnMyPlayer;
  if (State::AUTO_MOVE_INFO.ForQuest)
    scene.MeetQuestNPC(goal.NPC);
  else
    scene.MeetNPC(goal.NPC);
}

bool VHPlayerAuto::RunTowards(const Goal& goal) {
  const auto next = _Player.Game().AutoMove.TryGetNextNavPath(_Player.GetCoord1(), goal.Pos);
  if (next) _Player.Requests.Run(*next, VHWorldObjectKey::TargetOf(_Player.Action()));
  // Tells only whether there is a way. A run that couldn't be requested still counts as true, so
  // the move isn't given up for it.
  return next.has_value();
}

static bool Teleport() {
  const auto& move = State::AUTO_MOVE_INFO;
  VH_NETWORK_OBJECT& net = VH_NETWORK_OBJECT::Instance();
  switch (move.DestType) {
    case Dest::NPC:
      return net.T_ZONE_TELEPORT(2, move.DestObjIndex, 0, 0, 0);
    case Dest::MONSTER:
      return net.T_ZONE_TELEPORT(3, 0, 0, 0, 0);
    case Dest::PICK_POS:
      return net.T_ZONE_TELEPORT(4, 0, move.DestPos.x, move.DestPos.y, move.DestPos.z);
    default:
      return true;  // there is no way, so it ends
  }
}

void VHPlayerAuto::ProcessIdle() {
  constexpr int kQuestMove = 4;
  constexpr float kThere = 0.1f;
  const auto& move = State::AUTO_MOVE_INFO;
  if (move.ForQuest && move.DestZoneNumber > 0 && move.DestZoneNumber != State::CUR_ZONE_NUMBER) {
    // Not the end: the move goes on in the other zone.
    if (VH_NETWORK_OBJECT::Instance().T_ZONE_1(kQuestMove, move.DestZoneNumber))
      _Player.Game().MainCam->SaveCameraInfo();
    return;
  }
  // The goal lies in the other zone; whether the way there opens, the server is about to say.
  if (move.DestZoneNumber > 0 && move.DestZoneNumber != State::CUR_ZONE_NUMBER) return;
  if (move.ForQuest && move.MoveImmediately) {
    // If the request fails, the state is kept and the next idle frame tries again.
    if (Teleport()) State::CLEAR_AUTO_MOVE_STATE();
    return;
  }
  const auto goal = FindGoal();
  if (!goal)
    End(kNPCNotHere);
  else if (HasArrived(*goal, kThere))
    Arrive(*goal);
  else if (!RunTowards(*goal))
    End();
}

void VHPlayerAuto::ProcessRun(float deltaTime) {
  constexpr float kNearEnough = 1;  // at the end of a leg
  VHPlayerRequests& requests = _Player.Requests;
  constexpr float kPatience = 0.5f;
  const bool walks = _Player.Moves.WalkToDest(deltaTime, VHPlayerMoves::Blocks::Characters);
  // One free step clears the count, so only half a second of unbroken blocking leads to a way
  // round; shorter ones are waited out.
  _BlockedTime = walks ? 0 : _BlockedTime + deltaTime;
  if (!walks && _BlockedTime < kPatience) return;
  const auto goal = FindGoal();
  if (!goal) {
    // The stop goes out before the move is ended. If it is refused, the state stays and the next
    // frame comes here again; the stops below work in the same way.
    if (requests.Stop(VHPlayerRequests::Target::Keep)) End(kNPCNotHere);
    return;
  }
  if (!walks) return GoRound(*goal);
  const bool leg_ends = _Player.Moves.IsAtDest();
  // In the middle of a leg `near` is 0, so a plain place can't end the run early, while an NPC or
  // a quest area can.
  if (HasArrived(*goal, leg_ends ? kNearEnough : 0)) {
    if (requests.Stop(VHPlayerRequests::Target::Keep)) Arrive(*goal);
  } else if (leg_ends) {
    if (!RunTowards(*goal) && requests.Stop(VHPlayerRequests::Target::Keep)) End();
  } else if (_Player.Moves.IsTimeToSwitchRun(deltaTime)) {
    const G_ACTION_INFO run =
        requests.RecordOfRun(_Player.GetCoord2(), VHWorldObjectKey::TargetOf(_Player.Action()));
    // The same leg is sent again only if the run action would now be a different one; otherwise
    // nothing has changed for the server.
    if (run.mIndex != _Player.Action().mIndex) requests.SendThenBegin(run);
  }
}

void VHPlayerAuto::GoRound(const Goal& goal) {
  constexpr float kAside = 3, kThere = 3.5f;  // the largest who stand are as wide
  const Vec3 at = _Player.GetCoord1(), ahead = VHMath::DirXZ(at, goal.Pos);
  // Blocked this close, the player has as good as arrived: both sides are skipped and the move
  // ends.
  const bool is_there = VHMath::DistSqXZ(at, goal.Pos) < kThere * kThere;
  for (const float side : {kAside, -kAside}) {
    // Turns the heading by a right angle: facing (0, 0, 1) the first try is 3 along x and the
    // second -3.
    Vec3 aside = at + Vec3{ahead.z, 0, -ahead.x} * side;
    if (is_there || !_Player.Moves.CanStep(aside, VHPlayerMoves::Blocks::All)) continue;
    // The sidestep is a leg of its own, and at its end ProcessRun looks for the way to the goal
    // anew. The count is cleared only if the request went out, so a refused one is tried again in
    // the next blocked frame.
    if (_Player.Requests.Run(aside)) _BlockedTime = 0;
    return;
  }
  if (_Player.Requests.Stop(VHPlayerRequests::Target::Keep)) End();
}

// ---- The current quest

namespace {

struct QuestGoal {
  Dest Type = Dest::NONE;
  int Zone = 0, Object = 0;
  Vec3 Pos;
};

enum class Leads { Nowhere, Area, KeyNPC, EndNPC, EndNPCWithItem };

}  // namespace

// By the sort of the quest: while it runs, and once it is completed.
static constexpr Leads kLeads[][2] = {
    {Leads::Nowhere, Leads::Nowhere},
    {Leads::Area, Leads::EndNPC},                    // kill monsters
    {Leads::Area, Leads::EndNPCWithItem},            // get an item
    {Leads::EndNPCWithItem, Leads::EndNPCWithItem},  // send an item
    {Leads::KeyNPC, Leads::EndNPCWithItem},          // receive an item
    {Leads::Area, Leads::EndNPC},                    // kill a boss
    {Leads::KeyNPC, Leads::EndNPCWithItem},          // exchange an item
    {Leads::EndNPC, Leads::EndNPC},                  // meet an NPC
    {Leads::Nowhere, Leads::EndNPC},
};

static QuestGoal GoalOf(const VH_QUEST_DATA& quest, Leads leads) {
  const auto& [zone, x, y, z] = quest.mSummonInfo;
  switch (leads) {
    case Leads::Nowhere:
      return {};
    case Leads::Area:
      // All zeros mean that the quest names no area; the empty goal has the type NONE, which
      // DoCurrentQuest logs and drops.
      if (zone == 0 && x == 0 && y == 0 && z == 0) return {};
      return {Dest::MONSTER, Truncated(zone), 0, {x, y, z}};
    case Leads::KeyNPC:
      return {Dest::NPC, quest.mKeyNPCZoneNumber, quest.mKeyNPCNumber, {}};
    case Leads::EndNPC:
    case Leads::EndNPCWithItem:
      return {Dest::NPC, quest.mEndNPCZoneNumber, quest.mEndNPCNumber, {}};
  }
  return {};
}

static void AskToTeleport(const QuestGoal& goal) {
  const std::string question =
      VHStringTable::Get(11204_str) + " \n" + VHStringTable::Get(11216_str);
  VHUIScene* scene = VHUIScene::Current();
  if (!scene) return;
  // The answer comes after this function has returned, so the goal is captured by value and the
  // game is looked up again, as it may be gone by then.
  scene->OpenYesNoMsgBox(question, 0, [goal](VHUIMsgBox&, int button) {
    if (button == VHUIMsgBox::BT_YES && VHGame::Instance)
      VHGame::Instance->AutoMove.AUTO_MOVE_MY_PLAYER(goal.Type, 0, goal.Zone, goal.Object, goal.Pos,
                                                     true, true);
  });
}

void VHPlayerAuto::DoCurrentQuest(bool moveImmediately) {
  constexpr int kItemMissing = 12815_str, kWinnersOnly = 12811_str, kWinnersZone = 39;
  using Quest = VHEnum::E_QUEST_STATE;
  const auto log = [](std::string_view text, int index) {
    engine::LogError(engine::Format("VHPlayerActor.DoCurrentQuest> " + std::string(text), index));
  };
  const Quest state = State::IsCurQuestReady() ? State::GetCurQuestState() : Quest::NONE;
  if (state == Quest::NONE) return TheRulesScene.ShowErrorMsg(VHStringTable::Get(kNoQuest));
  const VH_QUEST_DATA* quest = nullptr;
  if (!VHQuestDataTable::TRY_GET_QUEST_DATA(State::CurQuestIndex, quest))
    return log("QuestData({0}) not found!!", State::CurQuestIndex);

  // A quest not yet taken leads to the NPC who gives it; the table is asked only for the later
  // states.
  QuestGoal goal = {Dest::NPC, quest->mStartNPCZoneNumber, quest->mStartNPCNumber, {}};
  if (state != Quest::READY) {
    // Guards the table below: it has nine rows, so the sorts 1 to 8 pass and row 0 is never read.
    if (!IsBetween(quest->mSort, 1, static_cast<int>(std::ssize(kLeads)) - 1)) return;
    const bool completed = state == Quest::COMPLETE;
    const Leads leads = kLeads[quest->mSort][completed];
    if (leads == Leads::EndNPCWithItem && !State::HasQuestItem(*quest)) {
      TheRulesScene.ShowCommonMsg(VHStringTable::Get(kItemMissing));
      // A completed quest whose item is gone is reset, except one of the sort SEND_ITEM; a quest
      // still running only shows the message.
      if (completed && quest->mSort != QuestSort::SEND_ITEM) State::ResetCurQuestInfo();
      return;
    }
    goal = GoalOf(*quest, leads);
  }
  if (goal.Type == Dest::NONE) return log("DestType is none!! ({0})", State::CurQuestIndex);
  if (goal.Zone == kWinnersZone &&
      _Player.AvatarInfo.RealTribe() != State::G_WORLD_INFO.mZONE_038_BATTLE_WIN_TRIBE)
    return TheRulesScene.ShowCommonMsg(VHStringTable::Get(kWinnersOnly));

  // Zone 0 counts as the present one. For an NPC in another zone the place stays at zero, which
  // does no harm: FindGoal takes it from the NPC itself once the player is there.
  if (goal.Type == Dest::NPC && IsOneOf(goal.Zone, 0, State::CUR_ZONE_NUMBER)) {
    const VHNPCActor* npc = _Player.Game().Objects.FindNPCByIndex(goal.Object);
    if (!npc) return log("NPC({0}) not found!!", goal.Object);
    goal.Pos = npc->GetCoord1();
  }
  if (moveImmediately)
    AskToTeleport(goal);
  else
    _Player.Game().AutoMove.AUTO_MOVE_MY_PLAYER(goal.Type, 0, goal.Zone, goal.Object, goal.Pos,
                                                true, false);
}
