/*
 * Plays the local player's part in a skill cast by five, as a member or as the caster. TryJoin
 * searches the other players of the same tribe for a waiting caster with a free place where the
 * local player stands, and keeps that caster's two numbers. After that Gather runs in each frame:
 * the caster counts the filled places, while a member watches the caster's action. Both roles
 * start the skill through BeginTogether.
 */
#include "client/VHGame/VHActors/VHPlayerActor/VHPartySkill.h"

#include "client/VHDefine/E_EXTRA_SOUND_TYPE.h"
#include "client/VHGame/VHGame.h"
#include "client/VHGame/VHGameDef/VHGameDef.h"

using engine::Vec3;

static bool IsNear(Vec3 place, const VHPlayerActor& player) {
  return (place - player.GetCoord1()).SqrLength() <
         VHGameDef::DIST_SQ_FROM_PARTY_SKILL_POS_TO_PLAYER_POS;
}

// Calls visit(place) for the members' places around a caster until it returns true.
template <class Visit>
static void FindPlace(const VHPlayerActor& caster, Visit visit) {
  const VH_SKILL_DATA* skill = nullptr;
  // Caster and members wait in the same action; only a skill index other than 0 marks the caster.
  if (caster.Action().mIndex != VHPCA::P_SKILL_IDLE || caster.Action().mSkillIndex == 0 ||
      !VHSkillDataTable::TRY_GET_SKILL_DATA(caster.Action().mSkillIndex, skill))
    return;
  for (int i = 1; i <= 4; ++i) {
    Vec3 place;
    if (VHSkillUtil::TRY_GET_PARTY_SKILL_MEMBER_LOCATION(skill, i, caster.Action(), place) &&
        visit(place))
      return;
  }
}

bool VHPartySkill::IsTaken(Vec3 place) const {
  return _Player.Game().Objects.Players.First([&](const VHPlayerActor& p) {
    return !p.IsMyPlayer() && p.Action().mIndex == VHPCA::P_SKILL_IDLE &&
           p.Action().mSkillIndex == 0 &&
           p.AvatarInfo.RealTribe() == _Player.AvatarInfo.RealTribe() && IsNear(place, p);
  });
}

bool VHPartySkill::TryJoin() {
  const VHPlayerActor* joined = _Player.Game().Objects.Players.First([&](const VHPlayerActor& p) {
    bool joins = false;
    if (!p.IsMyPlayer() && p.AvatarInfo.RealTribe() == _Player.AvatarInfo.RealTribe())
      FindPlace(p, [&](Vec3 place) {
        // The first place near the player settles it for this caster: if it is taken, the search
        // moves on to the next caster.
        if (!IsNear(place, _Player)) return false;
        joins = !IsTaken(place);
        return true;
      });
    return joins;
  });
  if (!joined) return false;
  // The caster is kept only if the request went out, so a refused one leaves no caster to follow.
  if (_Player.Requests.Send(
          _Player.Requests.RecordAt(VHPCA::P_SKILL_IDLE, joined->GetCoord1(), {}))) {
    _CasterObjectIndex = joined->ObjectIndex;
    _CasterUniqueNumber = joined->UniqueNumber;
  }
  return true;
}

void VHPartySkill::Gather() {
  if (_Player.Action().mSkillIndex != 0)
    GatherAsCaster();
  else
    GatherAsMember();
}

void VHPartySkill::GatherAsCaster() {
  int filled = 0;
  // An empty place stops the visit at once, so the count reaches 4 only when all four are filled.
  FindPlace(_Player, [&](Vec3 place) { return !IsTaken(place) || ++filled == 4; });
  if (filled == 4 && BeginTogether(_Player.GetCoord1()))
    _Player.Game().Sound.PLAY_EXTRA_SOUND(VHEnum::PARTY_SKILL_COMPLETE);
}

void VHPartySkill::GatherAsMember() {
  const VHPlayerActor* caster =
      _Player.Game().Objects.Players.Find(_CasterObjectIndex, _CasterUniqueNumber);
  // A caster who has left counts as action 0 and so, like one who broke off, sends the member back
  // to idle.
  const int action = caster ? caster->Action().mIndex : 0;
  if (action == VHPCA::P_SKILL_IDLE) return;
  if (action == VHPCA::P_SKILL_END) {
    if (BeginTogether(caster->GetCoord1())) Reset();
  } else if (_Player.Requests.Send(_Player.Requests.Record(_Player.Actions.GET_IDLE_ACTION_INDEX(),
                                                           _Player.GetCoord1()))) {
    Reset();
  }
}

bool VHPartySkill::BeginTogether(Vec3 casterPos) {
  constexpr int kEffect = 3000;
  G_ACTION_INFO record = _Player.Requests.Record(VHPCA::P_SKILL_END, _Player.GetCoord1());
  record.mSkillIndex = _Player.Action().mSkillIndex;
  if (!_Player.Requests.Send(record)) return false;
  _Player.Game().Fx.CreateEffect(kEffect, casterPos, 0);
  return true;
}
