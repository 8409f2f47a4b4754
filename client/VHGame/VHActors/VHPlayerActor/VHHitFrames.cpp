/*
 * Watches the frames of an attack motion and acts at the moment when they enter a hit window. A
 * plain blow or a single-target skill becomes one request from the local player, a region skill up
 * to five, and a bullet is created for whichever player shoots. The windows come from the two
 * frame tables, and _HitState carries the last answer from call to call, so Reset has to come
 * before a new motion.
 */
#include "client/VHGame/VHActors/VHPlayerActor/VHHitFrames.h"

#include <utility>

#include "client/VHDataTable/VHPCNormalAttackHitFrameTable.h"
#include "client/VHDataTable/VHPCSkillAttackHitFrameTable.h"
#include "client/VHGame/VHGame.h"
#include "client/VHUtils/VHContentUtils/VHSkillUtil.h"

// True only on the step from outside to inside: outside, inside, inside, outside, inside gives two
// hits, one for each window.
bool VHHitFrames::Enters(bool inside) {
  return !std::exchange(_HitState, inside) && inside;
}

void VHHitFrames::PROCESS_FOR_NORMAL_ATTACK(float curFrame, int normalAttackSort) {
  const VHMyPlayerActor* me = _Player.AsMyPlayer();
  const auto& info = _Player.AvatarInfo;
  if (me && Enters(VHPCNormalAttackHitFrameTable::CHECK_HIT_FRAME(curFrame, info.PureTribe(),
                                                                  info.mWeapon, normalAttackSort)))
    me->Requests.Hit(VHWorldObjectKey::TargetOf(_Player.Action()), _Player.Action().mIndex, 0);
}

void VHHitFrames::PROCESS_FOR_SKILL_ATTACK(float curFrame, int skillIndex, bool isBulletAttack,
                                           bool isRegionAttack) {
  // Asked before the kind of player is known, since bullets of other players need the moment too.
  // If both flags are set, the bullet wins.
  if (!Enters(VHPCSkillAttackHitFrameTable::CHECK_HIT_FRAME(curFrame, skillIndex))) return;
  const G_ACTION_INFO& action = _Player.Action();
  if (isBulletAttack)
    _Player.Game().Fx.CREATE_BULLET_OBJECT(_Player.ClientIndex, VHObjectSort::PLAYER,
                                           _Player.ObjectIndex, _Player.UniqueNumber, action);
  else if (isRegionAttack)
    HitRegion(skillIndex);
  else if (const VHMyPlayerActor* me = _Player.AsMyPlayer())
    me->Requests.Hit(VHWorldObjectKey::TargetOf(action), action.mIndex, skillIndex);
}

// The lambda try_hit chooses between the two overloads by the type of the actor.
static bool MayHit(const VHGame& game, const VHPlayerActor& player) {
  return !player.IsGM() && !player.IsDead() &&
         game.AttackRules.CHECK_ATTACK_PLAYER_POSSIBLE(&player, true);
}
static bool MayHit(const VHGame& game, const VHMonsterActor& monster) {
  return !monster.IsDead() && game.AttackRules.CHECK_ATTACK_MONSTER_POSSIBLE(&monster);
}

// The scene's target first, then players, then monsters. Nobody can attack NPCs.
void VHHitFrames::HitRegion(int skillIndex) {
  const VHMyPlayerActor* me = _Player.AsMyPlayer();
  if (!me) return;
  const VHGame& game = _Player.Game();
  const auto& info = _Player.AvatarInfo;
  const float radius = VHSkillUtil::GetAttackRadius(info.PureTribe(), info.mWeapon, skillIndex);
  const VHWorldObjectKey target = VHWorldObjectKey::TargetOf(game);
  // Shared by players and monsters over both passes, and lowered only by a request that is really
  // made.
  int left = 5;

  const auto try_hit = [&](int sort, const auto& actor) {
    // Reach runs to the edge of the other body: with a radius of 5 and a body of 1, the squared
    // distance may be up to 36.
    const float reach = radius + actor.OBJECT_RADIUS;
    if (left == 0 || (actor.GetCoord1() - me->GetCoord1()).SqrLength() > reach * reach ||
        !MayHit(game, actor))
      return;
    --left;
    me->Requests.Hit({sort, actor.ObjectIndex, actor.UniqueNumber}, info.mG_ACTION_INFO.mIndex,
                     skillIndex);
  };
  const auto hit_all = [&](int sort, const auto& slots, bool is_target) {
    slots.ForEachValid([&](const auto& actor) {
      const VHWorldObjectKey key = {sort, actor.ObjectIndex, actor.UniqueNumber};
      // The local player stands among the slots as well and must not strike himself.
      const bool is_me = sort == VHObjectSort::PLAYER && actor.ClientIndex == me->ClientIndex;
      if ((key == target) == is_target && !is_me) try_hit(sort, actor);
    });
  };
  // The first pass takes only the target and the second everyone else, so a crowd cannot use up
  // the five hits before the target gets his.
  for (const bool is_target : {true, false}) {
    hit_all(VHObjectSort::PLAYER, game.Objects.Players, is_target);
    hit_all(VHObjectSort::MONSTER, game.Objects.Monsters, is_target);
  }
}
