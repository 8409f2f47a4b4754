/*
 * Turns the player's orders into requests to the server, or refuses them. An order to attack or
 * use a skill is packed into an Asked and led by its role to a self-cast, a long jump, the freeing
 * of a friend or an attack; each branch makes its tests before anything is sent. What passes ends
 * in Cast, which fills in action and skill and hands the record to Requests. Attack may start a
 * run toward a distant target instead, and VHPlayerHunt strikes at the end of it. Gestures, stops
 * and walks to a place need no Asked and go to Requests directly.
 */
#include "client/VHGame/VHActors/VHPlayerActor/VHPlayerCommands.h"

#include "client/VHDefine/VHStrID.h"
#include "client/VHGame/VHGame.h"
#include "client/VHGame/VHGameDef/VHGameDef.h"
#include "client/VHGame/VHTarget/NearestReachable.h"
#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHLocalization/VHStringTable.h"
#include "client/VHUtils/VHContentUtils/VHZoneUtil.h"
#include "engine/base/Format.h"
#include "engine/base/Log.h"

using engine::Vec3;
using Kind = VHSkillRole::Kind;

// Why an order is refused.
static constexpr int kNotAttackable = 10026_str, kNoWayThere = 10027_str, kNoMana = 10031_str,
                     kNoAction = 10033_str, kNoJumpHere = 10035_str, kNotLockable = 10038_str,
                     kNobodyToFree = 10039_str, kBadLanding = 11211_str, kJumpTooFar = 11212_str,
                     kNoJumpNow = VHStrID::NOT_NOW, kJumpNotLearned = 11214_str,
                     kJumpTooNear = 11215_str, kNoRegionSkillHere = 96018_str;

// Gives back REFUSED whether it speaks or not, so a caller can return the refusal and its message
// in one statement. Automatic hunting asks without messages, since it tries several orders in a
// row.
int VHPlayerCommands::Asked::Refuse(int strID) const {
  if (Messages) TheRulesScene.ShowCommonMsg(VHStringTable::Get(strID));
  return REFUSED;
}

// ---- What the player knows

VHSkillRole VHPlayerCommands::RoleOf(int skillIndex) const {
  // Worked out from tribe and weapon at each call, so a role kept from before a change of weapon
  // may no longer fit.
  const auto& info = _Player.AvatarInfo;
  return VHSkillRole::Of(skillIndex, info.PureTribe(), info.mWeapon);
}
bool VHPlayerCommands::CheckMana(int mana) const {
  return _Player.HasMana(mana);
}
bool VHPlayerCommands::CheckSkillExist(int skillIndex) const {
  return VHSkillUtil::IsContainNetSkillInfo(skillIndex);
}
int VHPlayerCommands::GetSkillGrade(int skillIndex) const {
  return VHSkillUtil::GetCurrSkillLv(skillIndex);
}
int VHPlayerCommands::GetManaUse(int skillIndex) const {
  return VHSkillUtil::GET_SKILL_MANA_USE_VALUE(skillIndex, GetSkillGrade(skillIndex));
}
bool VHPlayerCommands::CheckAttackOrLockSkill(int skillIndex) const {
  return IsOneOf(RoleOf(skillIndex).kind, Kind::Lock, Kind::Attack) && CheckSkillExist(skillIndex);
}
float VHPlayerCommands::GetAttackRadius(int skillIndex) const {
  const auto& info = _Player.AvatarInfo;
  return VHSkillUtil::GetAttackRadius(info.PureTribe(), info.mWeapon, skillIndex);
}
// Doesn't tell which of the two tests failed, so callers refuse without a message.
bool VHPlayerCommands::CanBegin(int skillIndex) const {
  return _Player.Actions.CheckIfActionCommandIsPossible(true) && CheckSkillExist(skillIndex);
}

// ---- Skills and attacks

int VHPlayerCommands::DO_SKILL(int skillIndex, bool checkMessageState, bool checkPresentTarget,
                               int limitAttackObjectNum, Vec3 destPos) {
  if (_Player.IsDead()) return REFUSED;
  const Asked asked = {skillIndex, RoleOf(skillIndex), checkMessageState, checkPresentTarget,
                       limitAttackObjectNum};
  // Goes off before CanBegin, because LongJump makes the same two tests itself and has a message
  // for each.
  if (asked.Role.kind == Kind::LongJump) return LongJump(asked, destPos);
  if (!CanBegin(skillIndex)) return REFUSED;
  if (asked.Role.IsSelfCast()) return CastOnSelf(asked);
  if (!IsOneOf(asked.Role.kind, Kind::Lock, Kind::Free, Kind::Attack)) return REFUSED;
  // The roles that get here all need mana. CastOnSelf has a test of its own, because some of its
  // casts are let through without any.
  if (!CheckMana(GetManaUse(skillIndex))) return asked.Refuse(kNoMana);
  return asked.Role.kind == Kind::Free ? FreeFriend(asked) : Attack(asked);
}

int VHPlayerCommands::DO_NORMAL_ATTACK(bool checkMessageState, bool checkPresentTarget) {
  if (!_Player.Actions.CheckIfActionCommandIsPossible(false)) return REFUSED;
  // Skill 0 marks a plain blow: Cast then draws a random attack action and reports kNormalAttack,
  // and mana isn't tested on the way.
  return Attack({0, {}, checkMessageState, checkPresentTarget, 0});
}

// Cast at the player's own place with no target, so neither a distance nor the number of monsters
// around is tested, unlike a region skill that comes through Attack.
int VHPlayerCommands::DO_REGION_ATTACK_SKILL(int skillIndex) {
  const Asked asked = {skillIndex, RoleOf(skillIndex), true, false, 0};
  if (!CanBegin(skillIndex)) return REFUSED;
  // Even in a restricted zone the skill is allowed where CanUseRegionSkill accepts the place the
  // player stands on.
  if (VHZoneUtil::IsRegionSkillRestrictZone() &&
      !VHSkillUtil::CanUseRegionSkill(_Player.GetCoord1()))
    return asked.Refuse(kNoRegionSkillHere);
  if (!CheckMana(GetManaUse(skillIndex))) return asked.Refuse(kNoMana);
  return Cast(asked, _Player.Requests.Record(0, _Player.GetCoord1()));
}

// Callers leave the action at 0 and Cast completes its own copy of the record. If the index is
// still 0 after the lookup, there is no action to play and the order is refused before it is sent.
int VHPlayerCommands::Cast(const Asked& asked, G_ACTION_INFO record) {
  record.mIndex = asked.Skill ? asked.Role.ActionIndex(_Player.AvatarInfo.mWeapon)
                              : _Player.Actions.GET_RANDOM_ATTACK_ACTION_INDEX();
  record.mSkillIndex = asked.Skill;
  if (record.mIndex == 0) return asked.Refuse(kNoAction);
  // A plain attack is told as kNormalAttack and not as 0, because 0 is what gestures and picking
  // up pass.
  const int told = asked.Skill ? asked.Skill : VHPlayerRequests::kNormalAttack;
  return _Player.Requests.Cast(record, told) ? SENT : REFUSED;
}

int VHPlayerCommands::CastOnSelf(const Asked& asked) {
  // A buff of grade 0 skips the mana test and so passes with no mana at all; from grade 1 on its
  // cost must be there. Recovery skips the test at every grade.
  const bool is_buff =
      IsOneOf(asked.Role.kind, Kind::CommonBuff, Kind::WeaponBuff, Kind::OtherBook);
  const bool is_free =
      asked.Role.kind == Kind::Recovery || (is_buff && GetSkillGrade(asked.Skill) < 1);
  if (!is_free && !CheckMana(GetManaUse(asked.Skill))) return asked.Refuse(kNoMana);
  return Cast(asked, _Player.Requests.Record(0, _Player.GetCoord1()));
}

// The tests go from the general to the particular, and the message names the first one that fails.
// A jump already under way is refused without a word.
int VHPlayerCommands::LongJump(const Asked& asked, Vec3 destPos) {
  if (_Player.Actions.IsInJumpAction()) return REFUSED;
  if (!VHZoneUtil::IsUseJumSkillZone()) return asked.Refuse(kNoJumpHere);
  if (!_Player.Actions.CheckIfActionCommandIsPossible(true)) return asked.Refuse(kNoJumpNow);
  if (!CheckSkillExist(asked.Skill)) return asked.Refuse(kJumpNotLearned);
  const VH_SKILL_DATA* row = nullptr;
  // Looked up once, the row serves both the mana and the reach below. That a skill is learned
  // doesn't prove it has a row, so a missing one is logged and refused.
  if (!VHSkillDataTable::TRY_GET_SKILL_DATA(asked.Skill, row)) {
    engine::LogError(engine::Format("SkillData not found!! ({0})", asked.Skill));
    return REFUSED;
  }
  const int grade = GetSkillGrade(asked.Skill);
  if (!CheckMana(VHSkillUtil::GET_SKILL_MANA_USE_VALUE(row, grade))) return asked.Refuse(kNoMana);

  const float dist_sq = (_Player.GetCoord1() - destPos).SqrLength();
  // A tenth of the skill's speed value is the longest jump: a value of 300 gives a reach of 30, so
  // a squared distance of up to 900 passes.
  const float reach = VHSkillUtil::GET_SKILL_FAST_RUN_SPEED_VALUE(row, grade) * 0.1f;
  if (dist_sq < VHGameDef::LONG_JUMP_MIN_DIST_SQ) return asked.Refuse(kJumpTooNear);
  if (dist_sq > reach * reach) return asked.Refuse(kJumpTooFar);
  if (!_Player.Moves.CanLongJumpTo(destPos)) return asked.Refuse(kBadLanding);

  G_ACTION_INFO record = _Player.Requests.Record(0, destPos);
  record.mFront = _Player.Moves.GetFrontAngle(record.mFront, destPos);
  return Cast(asked, record);
}

// The chosen target plays no part; the friend is searched for around the player. RealTribe decides
// who is a friend, though roles and radii go by PureTribe, and in a duel only those whom
// IsDuelPartner accepts count.
int VHPlayerCommands::FreeFriend(const Asked& asked) {
  const float reach = GetAttackRadius(asked.Skill) + VHPlayerActor::OBJECT_RADIUS;
  const auto may_free = [&](const VHPlayerActor& p) {
    return !p.IsMyPlayer() && !p.IsDead() && p.Actions.IsStunned() &&
           p.AvatarInfo.RealTribe() == _Player.AvatarInfo.RealTribe() &&
           (!_Player.IsInDuel() || _Player.IsDuelPartner(p));
  };
  const VHPlayerActor* nearest = NearestReachable(_Player.Game().Objects.Players,
                                                  _Player.GetCoord1(), reach * reach, may_free);
  if (!nearest) return asked.Refuse(kNobodyToFree);
  const VHWorldObjectKey target = {VHObjectSort::PLAYER, nearest->ObjectIndex,
                                   nearest->UniqueNumber};
  return Cast(asked, _Player.Requests.RecordAt(0, nearest->GetCoord1(), target));
}

int VHPlayerCommands::Attack(const Asked& asked) {
  const VHGame& game = _Player.Game();
  const VHWorldObjectKey target = asked.PresentTarget ? VHWorldObjectKey::TargetOf(_Player.Action())
                                                      : VHWorldObjectKey::TargetOf(game);
  const bool locks = asked.Role.kind == Kind::Lock;
  const int not_allowed = locks ? kNotLockable : kNotAttackable;
  if (!target.IsCharacter()) return asked.Refuse(not_allowed);
  // A character that can't be found in the scene is refused silently, while one that the rules
  // protect gets a message.
  const auto place = target.Find(game.Objects);
  if (!place) return REFUSED;
  const auto& [sort, index, unique] = target;
  if (locks ? !game.AttackRules.CHECK_STUN_TARGET_POSSIBLE(sort, index, unique)
            : !game.AttackRules.CHECK_ATTACK_TARGET_POSSIBLE(sort, index, unique, false))
    return asked.Refuse(not_allowed);
  // Tested even when the target is already in reach, so a blow is refused too if there is no way
  // to walk there.
  if (!_Player.Moves.CanWalkTo(place->Position, place->Radius)) return asked.Refuse(kNoWayThere);

  const bool is_region = asked.Role.IsRegionAttack();
  const bool is_monster = sort == VHObjectSort::MONSTER;
  if (is_region && VHZoneUtil::IsRegionSkillRestrictZone() &&
      !VHSkillUtil::CanUseRegionSkill(_Player.GetCoord1()))
    return asked.Refuse(kNoRegionSkillHere);

  // A lock isn't bound to the place: it may run to its target while hunting in place, where an
  // attack may not.
  const bool stays_here = !locks && _Player.Hunt.IsHuntingInPlace();
  const float radius = GetAttackRadius(asked.Skill);
  // The rate scales the skill's radius but not the target's. With radii of 10 and 1, a region
  // skill reaches 10 * 0.7 + 1 = 8 for the present target, but 10 + 1 = 11 for the chosen one. The
  // rate for hunting in place counts only against monsters.
  const float rate = is_region                  ? (asked.PresentTarget ? kRegionReachRate : 1)
                     : stays_here && is_monster ? VHGameDef::ATK_DIST_RATE_IN_HIPM
                                                : 1;
  const float reach = radius * rate + place->Radius;
  if ((_Player.GetCoord1() - place->Position).SqrLength() <= reach * reach) {
    // Enough monsters must be around before a region skill is spent on one. They are counted
    // within the full radius, not the scaled one.
    if (is_region && is_monster && !CheckIfRegionAttackIsPossible(radius, asked.Limit))
      return REFUSED;
    return Cast(asked, _Player.Requests.RecordAt(0, place->Position, target));
  }

  // No run is begun for a region skill against a monster, so AttackTarget can go on to the single
  // skill, which may run. A joystick in use also forbids it, as the player steers by hand then.
  if ((is_region && is_monster) || stays_here || VHPlayerJoystick::IsMoving()) return REFUSED;
  if (!_Player.Requests.SendThenBegin(
          _Player.Requests.RecordOfRun(place->Position, target, asked.Skill)))
    return REFUSED;
  if (asked.Skill) _Player.AttackSkillIndex = asked.Skill;
  // ProcessRun looks at this flag first; left set, it would lead the player to the anchor instead
  // of the target.
  _Player.Hunt.ReturnToAutoHuntPos = false;
  VH_GLOBAL_DATA::CLEAR_AUTO_MOVE_STATE();
  return RUNNING;
}

bool VHPlayerCommands::CheckIfRegionAttackIsPossible(float attackRadius,
                                                     int limitAttackObjectNum) const {
  if (_Player.IsDead() || _Player.IsInDuel()) return false;
  int count = 0;
  // Each monster's own radius widens the reach: with an attack radius of 10 and a monster of
  // radius 2, one at a distance of 12 still counts. A limit below 1 is taken as 1, so with nobody
  // near the answer is false.
  _Player.Game().Objects.Monsters.ForEachValid([&](const VHMonsterActor& m) {
    const float reach = attackRadius + m.OBJECT_RADIUS;
    if (!m.IsDead() && (_Player.GetCoord1() - m.GetCoord1()).SqrLength() <= reach * reach) ++count;
  });
  return count >= std::max(limitAttackObjectNum, 1);
}

// ---- Gestures

bool VHPlayerCommands::DoAction(int actionIndex, float speed) {
  if (!_Player.Actions.CheckIfActionCommandIsPossible(true)) return false;
  G_ACTION_INFO record = _Player.Requests.Record(actionIndex, _Player.GetCoord1());
  record.mSpeed = speed;
  return _Player.Requests.Cast(record, 0);
}
bool VHPlayerCommands::DO_S_JUMP() {
  // The run speed goes along into the jump, where VHPlayerFlights uses it as the speed through the
  // air; from standing it is 0 and the jump goes straight up.
  return DoAction(VHPCA::JUMP_START,
                  _Player.Actions.IsInMoveAction() ? _Player.Moves.GetRunSpeed() : 0);
}
bool VHPlayerCommands::DO_SITDOWN_AND_STAND() {
  // Only SIT_IDLE counts as sitting; from any other action the order is to sit down.
  return DoAction(_Player.Action().mIndex == VHPCA::SIT_IDLE ? VHPCA::STAND_UP : VHPCA::SIT_START);
}
bool VHPlayerCommands::DO_GREET() {
  return DoAction(VHPCA::BOW);
}
bool VHPlayerCommands::DO_CHARGESIGN() {
  return DoAction(VHPCA::ATK_SIGNAL);
}
bool VHPlayerCommands::DO_CHEER() {
  return DoAction(VHPCA::CHEER);
}
bool VHPlayerCommands::DO_DRINK() {
  return DoAction(VHPCA::DRINK);
}

// ---- To a place, and standing

bool VHPlayerCommands::TRY_MOVE_TO_DEST_POS(Vec3 destPos) {
  constexpr float kNear = 1.5f;
  const VHPlayerActions& actions = _Player.Actions;
  if (!actions.IsInIdleAction() && !actions.IsInMoveAction() &&
      !IsOneOf(_Player.Action().mIndex, VHPCA::RECOVERY_IDLE, VHPCA::P_SKILL_IDLE))
    return false;
  // Closer than 1.5 units is there already. Who stands needs no request; otherwise the answer is
  // whether the stop could be sent.
  if ((_Player.GetCoord1() - destPos).SqrLength() < kNear * kNear)
    return actions.IsInIdleAction() || _Player.Requests.Stop();
  // Only the next leg is sent, so true doesn't mean arrival: the caller has to ask again until the
  // player is there.
  const auto next = _Player.Game().AutoMove.TryGetNextNavPath(_Player.GetCoord1(), destPos);
  return next && _Player.Requests.Run(*next);
}

void VHPlayerCommands::CHANGE_TO_IDLE_ACTION(int armedState, bool clearAutoMove) {
  if (_Player.IsDead()) return;
  const VHPlayerActions& actions = _Player.Actions;
  const int index = armedState == 2   ? actions.GET_ARMED_IDLE_ACTION_INDEX()
                    : armedState == 1 ? actions.GET_UNARMED_IDLE_ACTION_INDEX()
                                      : actions.GET_IDLE_ACTION_INDEX();
  // The automatic move is cleared only after a stop that was sent; otherwise the player would
  // still be running with its goal forgotten.
  if (_Player.Requests.Stop(index) && clearAutoMove) VH_GLOBAL_DATA::CLEAR_AUTO_MOVE_STATE();
}

// ---- Automatic hunting

static int HuntSkill(int weapon, int which) {  // two for each weapon
  // Weapon 1 has places 0 and 1, weapon 2 has 2 and 3, and the others share 4 and 5. The range
  // skill of weapon 2, for example, is at 1 * 2 + 1 = 3.
  return VH_GLOBAL_DATA::CUR_AVATAR()
      .mAutoHuntInfo[(IsOneOf(weapon, 1, 2) ? weapon - 1 : 2) * 2 + which];
}
int VHPlayerCommands::GetAutoHuntSingleAttackSkillIndex() const {
  return HuntSkill(_Player.AvatarInfo.mWeapon, 0);
}
int VHPlayerCommands::GetAutoHuntRangeAttackSkillIndex() const {
  return HuntSkill(_Player.AvatarInfo.mWeapon, 1);
}

float VHPlayerCommands::SkillCastDistSq() const {
  // Only the single skill is scaled, and only with weapons 1 and 2. The larger radius is squared
  // for comparison with squared distances; a target's own radius isn't in it.
  const bool is_near = IsOneOf(_Player.AvatarInfo.mWeapon, 1, 2);
  const float single = GetAttackRadius(GetAutoHuntSingleAttackSkillIndex()) *
                       (is_near ? VHGameDef::ATK_DIST_RATE_IN_HIPM : 1);
  const float most = std::max(single, GetAttackRadius(GetAutoHuntRangeAttackSkillIndex()));
  return most * most;
}

void VHPlayerCommands::ResetAutoHuntPos() {
  VHGame& game = _Player.Game();
  // The anchor moves even when hunting is off. Only during a hunt are the target and the next
  // monster forgotten, as they were chosen around the old place.
  _Player.AutoHuntPostCoord = _Player.GetCoord1();
  if (!game.AutoHunt.IsAutoHuntMode) return;
  if (game.Target.TargetObjectSort != VHObjectSort::NONE) game.Target.InitCurTargetInfo();
  game.AutoHunt.InitNextAutoTargetMobInfo();
}
