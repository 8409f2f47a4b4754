/*
 * Decides, frame by frame, what a player who stands or runs does next about its target, its items
 * and the automatic hunt. From standing it walks back to the anchor, picks up, joins a party skill
 * or attacks; on the run it returns, closes in on a target or follows the joystick.
 * ReturnToAutoHuntPos tells a run back from a run to a target, and AttackSkillIndex carries the
 * skill from the start of a run to the blow at its end.
 */
#include "client/VHGame/VHActors/VHPlayerActor/VHPlayerHunt.h"

#include "client/VHApp/VHAppOption.h"
#include "client/VHGame/VHGame.h"
#include "client/VHGame/VHGameDef/VHGameDef.h"
#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHNetwork/VH_NETWORK_OBJECT.h"
#include "client/VHUtils/VHContentUtils/VHInvenUtil.h"

using engine::Vec3;
using Blocks = VHPlayerMoves::Blocks;

static constexpr float kPickUpDist = 1;

// While this holds, hunting gives no new order from standing, but a run under way goes on.
static bool IsAwaitingAnswer() {
  return VH_NETWORK_OBJECT::Instance().CHECK_NETWORK_LOCK_FOR_ACTION();
}

bool VHPlayerHunt::IsHuntingInPlace() const {
  return _Player.Game().AutoHunt.IsAutoHuntMode && VHAppOption::IsHuntInPlaceMode();
}

// ---- Standing

void VHPlayerHunt::ProcessIdle() {
  const VHGame& game = _Player.Game();
  // The walk back comes before items, party skills and attacks.
  if (WalkBack()) return;

  const VHWorldObjectKey target = VHWorldObjectKey::TargetOf(_Player.Action());
  if (target.Sort == VHObjectSort::ITEM) return PickUpFromIdle(target);
  // A target other than an item is left over from an action that has ended. Clearing it uses up
  // this frame, so an attack comes in the next one at the earliest.
  if (target.Sort != VHObjectSort::NONE) return _Player.ClearActionTargetAndSkillIndex();

  if (_Player.PartySkill.TryJoin()) return;
  const VHWorldObjectKey chosen = VHWorldObjectKey::TargetOf(game);
  if (chosen.Sort == VHObjectSort::ITEM) {  // picked up from the next frame on
    chosen.SetAsTargetOf(_Player.Action());
  } else if (game.AutoHunt.IsAutoHuntMode && !IsAwaitingAnswer() && !AttackTarget() &&
             IsHuntingInPlace() && !ChaseNextMonster()) {
    // Reached only while hunting in place, with the attack refused and no monster fit to chase.
    // The noted one is forgotten, or it would be tried again in each frame.
    _Player.Game().AutoHunt.InitNextAutoTargetMobInfo();
  }
}

// True means that the frame is used up, even if the run couldn't be sent; false lets ProcessIdle
// go on.
bool VHPlayerHunt::WalkBack() {
  VHGame& game = _Player.Game();
  const Vec3 at = _Player.GetCoord1(), anchor = _Player.AutoHuntPostCoord;
  if (!game.AutoHunt.IsAutoHuntMode || IsAwaitingAnswer() || (at - anchor).SqrLength() < 1)
    return false;
  if (const int sort = game.Target.TargetObjectSort; sort != VHObjectSort::NONE) {
    constexpr int kValid = 0, kJustKilled = -2;
    const int valid = game.Target.CheckIfCurTargetIsValid();
    // A valid target keeps the player where it is. So does a monster just killed, except when
    // hunting in place, where the player goes back at once.
    if (valid == kValid ||
        (valid == kJustKilled && sort == VHObjectSort::MONSTER && !IsHuntingInPlace()))
      return false;
  }
  // Straight to the anchor if the way is free, else the first leg of a path. At its end
  // ProcessReturn stops, and from standing this method sends the next leg.
  const std::optional<Vec3> leg =
      _Player.Moves.CanWalkTo(anchor, 0) ? anchor : game.AutoMove.TryGetNextNavPath(at, anchor);
  if (!leg) return false;
  if (_Player.Requests.Run(*leg)) ReturnToAutoHuntPos = true;
  return true;
}

bool VHPlayerHunt::TryRangeSkill(bool checkPresentTarget) {
  VHPlayerCommands& commands = _Player.Commands;
  const int skill = commands.GetAutoHuntRangeAttackSkillIndex();
  // How many monsters the region skill waits for; DO_SKILL takes anything below 1 as 1.
  const int least = VH_GLOBAL_DATA::CUR_AVATAR().mAutoHuntInfo[7];
  return commands.RoleOf(skill).IsRegionAttack() &&
         commands.DO_SKILL(skill, false, checkPresentTarget, least, {}) !=
             VHPlayerCommands::REFUSED;
}

bool VHPlayerHunt::AttackTarget() {
  VHPlayerCommands& commands = _Player.Commands;
  // Region skill, single skill, plain attack: each is tried only when the one before was refused.
  // RUNNING counts as success, so no second order follows a run that has just begun.
  if (TryRangeSkill(false)) return true;
  const int skill = commands.GetAutoHuntSingleAttackSkillIndex();
  const VHSkillRole role = commands.RoleOf(skill);
  return (role.IsAttack() && !role.IsRegionAttack() &&
          commands.DO_SKILL(skill, false, false, 1, {}) != VHPlayerCommands::REFUSED) ||
         commands.DO_NORMAL_ATTACK(false, false) != VHPlayerCommands::REFUSED;
}

// The monster that hurt the player last, if it is near the anchor.
bool VHPlayerHunt::ChaseNextMonster() {
  VHGame& game = _Player.Game();
  const VHWorldObjectKey key = {VHObjectSort::MONSTER, game.AutoHunt.NextAutoTargetMobObjectIndex,
                                game.AutoHunt.NextAutoTargetMobUniqueNumber};
  if (key.ObjectIndex == 0 || key.UniqueNumber == 0) return false;
  const VHMonsterActor* monster = game.Objects.FindAliveMonster(key.ObjectIndex, key.UniqueNumber);
  if (!monster ||
      (monster->GetCoord1() - _Player.AutoHuntPostCoord).SqrLength() >
          VHGameDef::AH_VALID_TARGET_DIST_SQ ||
      !_Player.Moves.CanWalkTo(monster->GetCoord1(), monster->OBJECT_RADIUS))
    return false;
  // True although nothing was sent: the monster is still worth chasing, and false would make
  // ProcessIdle forget it.
  if (!_Player.Requests.Run(monster->GetCoord1(), key)) return true;
  _Player.AttackSkillIndex = _Player.Commands.GetAutoHuntSingleAttackSkillIndex();
  VH_GLOBAL_DATA::CLEAR_AUTO_MOVE_STATE();
  // ProcessApproach reads the scene's target in each frame, so without this the run would lose its
  // monster at once.
  game.Target.SetTarget(VHObjectSort::MONSTER, *monster);
  game.Target.IsForcedAutoHuntTarget = true;
  return true;
}

// ---- Items

std::optional<VHPlayerHunt::Place> VHPlayerHunt::FindItemToPick(const VHWorldObjectKey& key) const {
  const VHItemActor* item = _Player.Game().Objects.Items.Find(key.ObjectIndex, key.UniqueNumber);
  if (!item || !item->CHECK_PICK_POSSIBLE() ||
      !VHInvenUtil::CheckInvenSpace(item->ItemInfo.mITEM_FACTOR) ||
      !_Player.Moves.CanWalkTo(item->GetCoord1(), 0))
    return std::nullopt;
  return Place{item->GetCoord1()};
}

static bool IsInReach(const VHPlayerActor& player, Vec3 pos, float reach) {
  return (player.GetCoord1() - pos).SqrLength() <= reach * reach;
}

void VHPlayerHunt::PickUp(const VHWorldObjectKey& item, Vec3 pos) {
  _Player.Requests.Cast(_Player.Requests.RecordAt(VHPCA::PICK_UP, pos, item), 0);
}

// From within one unit the item is picked up; from farther off a run starts with the item as its
// target, and ProcessApproach does the rest. If that run can't be sent, the target stays and the
// next frame tries again.
void VHPlayerHunt::PickUpFromIdle(const VHWorldObjectKey& item) {
  const auto place = FindItemToPick(item);
  if (!place)
    _Player.ClearActionTargetAndSkillIndex();
  else if (IsInReach(_Player, place->Position, kPickUpDist))
    PickUp(item, place->Position);
  else if (_Player.Requests.Run(place->Position, item))
    VH_GLOBAL_DATA::CLEAR_AUTO_MOVE_STATE();
}

// ---- Running

void VHPlayerHunt::ProcessRun(float deltaTime) {
  // The flag goes before the target, so a run back isn't turned into an approach by a target in
  // the action.
  if (ReturnToAutoHuntPos)
    ProcessReturn(deltaTime);
  else if (_Player.Action().mTargetObjectSort != VHObjectSort::NONE)
    ProcessApproach(deltaTime);
  else if (VHPlayerJoystick::IsMoving())  // let go, it stands, even while the stop can't be sent
    _Player.Moves.WalkAhead(deltaTime);
}

void VHPlayerHunt::ProcessReturn(float deltaTime) {
  VHGame& game = _Player.Game();
  // The run back ends when hunting is switched off, the way is blocked, the leg is done or a valid
  // monster is chosen on the way. In each case the flag falls only once the stop was sent, so a
  // failed stop is tried again.
  if (!game.AutoHunt.IsAutoHuntMode) {
    if (_Player.Requests.Stop(VHPlayerRequests::Target::Keep)) ReturnToAutoHuntPos = false;
  } else if (!_Player.Moves.WalkToDest(deltaTime, Blocks::Characters)) {
    if (!_Player.Requests.Stop()) return;
    ReturnToAutoHuntPos = false;
    VH_GLOBAL_DATA::CLEAR_AUTO_MOVE_STATE();
    // The place where it got stuck becomes the new anchor; with the old one, WalkBack would send
    // it against the same obstacle again.
    _Player.Commands.ResetAutoHuntPos();
  } else if (_Player.Moves.IsAtDest()) {
    if (!_Player.Requests.Stop(VHPlayerRequests::Target::Keep)) return;
    ReturnToAutoHuntPos = false;
    game.Target.InitCurTargetInfo();
    game.AutoHunt.InitNextAutoTargetMobInfo();
  } else if (game.AutoHunt.IsAutoHuntMode && !IsHuntingInPlace() &&
             game.Target.TargetObjectSort == VHObjectSort::MONSTER &&
             game.Target.CheckIfCurTargetIsValid() == 0) {
    if (_Player.Requests.Stop(VHPlayerRequests::Target::Keep)) ReturnToAutoHuntPos = false;
  }
}

std::optional<VHPlayerHunt::Place> VHPlayerHunt::FindEnemy(const VHWorldObjectKey& target) const {
  const VHGame& game = _Player.Game();
  const auto& [sort, index, unique] = target;
  // During automatic hunting only monsters count, so any other character as target ends the run.
  if (!target.IsCharacter() || (sort != VHObjectSort::MONSTER && game.AutoHunt.IsAutoHuntMode) ||
      !game.AttackRules.CHECK_ATTACK_TARGET_POSSIBLE(sort, index, unique, false))
    return std::nullopt;
  return target.Find(game.Objects);
}

void VHPlayerHunt::ProcessApproach(float deltaTime) {
  VHGame& game = _Player.Game();
  // Blocked, it still looks at its target, or it would run on the spot after that has died.
  _Player.Moves.WalkToDest(deltaTime, Blocks::All);
  const VHWorldObjectKey target = VHWorldObjectKey::TargetOf(game);
  // The scene's choice replaces the target that the run began with. After a change the present
  // destination is out of date, and a new run has to be sent.
  const bool has_changed = target != VHWorldObjectKey::TargetOf(_Player.Action());
  target.SetAsTargetOf(_Player.Action());

  if (target.Sort == VHObjectSort::ITEM) {
    const auto item = FindItemToPick(target);
    if (!item)
      _Player.Requests.Stop();
    else if (IsInReach(_Player, item->Position, kPickUpDist))
      PickUp(target, item->Position);
    else if (has_changed || _Player.Moves.IsAtDest())
      _Player.Requests.Run(item->Position, target);
    return;
  }

  const auto enemy = FindEnemy(target);
  if (!enemy) {
    _Player.Requests.Stop();
    return;
  }
  // The target was just copied into the action, so asking for the present one means the same
  // character, but with the shorter reach for region skills. Out of reach it is refused and the
  // run goes on.
  if (game.AutoHunt.IsAutoHuntMode && !IsAwaitingAnswer() && TryRangeSkill(true)) return;
  const int skill = _Player.AttackSkillIndex;
  const VHPlayerCommands& commands = _Player.Commands;
  const float rate =
      commands.RoleOf(skill).IsRegionAttack() ? VHPlayerCommands::kRegionReachRate : 1;
  // The same reach as in Attack for a present target, so a region skill is used from closer than
  // its full radius.
  const float reach = commands.GetAttackRadius(skill) * rate + enemy->Radius;
  if (IsInReach(_Player, enemy->Position, reach)) {
    if (_Player.Moves.CanWalkTo(enemy->Position, enemy->Radius))
      Strike(target, enemy->Position);
    else
      _Player.Requests.Stop();
    return;
  }

  const bool aims_anew = has_changed || _Player.Moves.IsAtDest();
  // With the same target and the leg not yet done, a run is sent only when it is time to switch
  // and its action would differ. This spares the server a request in each frame.
  if (!aims_anew && !_Player.Moves.IsTimeToSwitchRun(deltaTime)) return;
  const G_ACTION_INFO run =
      _Player.Requests.RecordOfRun(enemy->Position, target, _Player.Action().mSkillIndex);
  if ((aims_anew || run.mIndex != _Player.Action().mIndex) && _Player.Requests.SendThenBegin(run))
    VH_GLOBAL_DATA::CLEAR_AUTO_MOVE_STATE();
}

void VHPlayerHunt::Strike(const VHWorldObjectKey& target, Vec3 pos) {
  const VHPlayerCommands& commands = _Player.Commands;
  const int skill = _Player.AttackSkillIndex;
  // Mana and skill are tested again, since both may have changed during the run. If either is
  // missing, a plain attack takes the skill's place.
  const bool casts =
      commands.CheckAttackOrLockSkill(skill) && commands.CheckMana(commands.GetManaUse(skill));
  const int action = casts ? _Player.Actions.GET_SKILL_ACTION_INDEX(skill)
                           : _Player.Actions.GET_RANDOM_ATTACK_ACTION_INDEX();
  if (casts)
    _Player.Requests.Cast(_Player.Requests.RecordAt(action, pos, target, skill), skill);
  else
    _Player.Requests.Cast(_Player.Requests.RecordAt(action, pos, target),
                          VHPlayerRequests::kNormalAttack);
}
