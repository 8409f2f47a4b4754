/*
 * Decides whom the local player may attack or stun, by ruling out cases in turn: first the state
 * of both sides, then duels, then zone, country or tribe. The methods that take a sort and an
 * index look the actor up and pass it on; if there is none, the null is refused further down.
 * _Game.MyPlayer is used without a test, so it must be set before any of these calls.
 */
#include "client/VHGame/VHTarget/VHAttackRules.h"

#include "client/VHGame/VHActors/VHObjectSort.h"
#include "client/VHGame/VHGame.h"
#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHUtils/VHContentUtils/VHMonsterUtil.h"
#include "client/VHUtils/VHContentUtils/VHTribeUtil.h"
#include "client/VHUtils/VHContentUtils/VHZoneUtil.h"

using State = VH_GLOBAL_DATA;

// The tribe that a guard or a stone stands for; 0 for other monsters.
static int GuardTribe(VHEnum::E_MONSTER_TYPE type) {
  using enum VHEnum::E_MONSTER_TYPE;
  return type == GUARD_JEONGPA ? 1 : type == GUARD_SAPA ? 2 : type == GUARD_MAGYO ? 3 : 0;
}

bool VHAttackRules::CHECK_ATTACK_PLAYER_POSSIBLE(const VHPlayerActor* target,
                                                 bool regionAttack) const {
  const VHMyPlayerActor& me = *_Game.MyPlayer;
  if (!me.ValidState || me.IsDead()) return false;
  if (!target || !target->ValidState || target->IsDead() || target == &me || target->IsGM())
    return false;
  // While auto hunt runs, players can't be attacked singly; a blow on a region may still hit them.
  if (!regionAttack && _Game.AutoHunt.IsAutoHuntMode) return false;
  // Stands before the tests of zone and tribe, so a duel partner can be attacked even in a trade
  // field or if he is of the same tribe, and nobody else can as long as the duel lasts.
  if (me.IsInDuel()) return me.IsDuelPartner(*target);
  if (VHZoneUtil::IsTradeField(VHZoneUtil::CurZoneType())) return false;
  if (VHZoneUtil::IsWorldWarZone()) return target->CountryCode != me.CountryCode;
  return target->AvatarInfo.RealTribe() != me.AvatarInfo.RealTribe();
}

bool VHAttackRules::IsEnemyMonster(const VHMonsterActor* target) const {
  const VHMyPlayerActor& me = *_Game.MyPlayer;
  // A duel rules out every monster. MonsterData is tested here because the callers read it without
  // asking again.
  return me.ValidState && !me.IsDead() && !me.IsInDuel() && target && target->ValidState &&
         !target->IsDead() && target->MonsterData &&
         target->MonsterData->mTribe != me.AvatarInfo.RealTribe();
}

bool VHAttackRules::CHECK_ATTACK_MONSTER_POSSIBLE(const VHMonsterActor* target) const {
  if (!IsEnemyMonster(target)) return false;
  const int myTribe = _Game.MyPlayer->AvatarInfo.RealTribe();
  const VH_MONSTER_DATA& data = *target->MonsterData;
  if (VHMonsterUtil::IsGuardMonster(data.mType)) return GuardTribe(data.mType) != myTribe;
  if (VHMonsterUtil::IsHolyStone(data.mIndex)) {
    const int zoneTribe = VHZoneUtil::GetZoneTribe(State::CUR_ZONE_NUMBER);
    // The stones are numbered in the order of the tribes: the index after Jeong_Stone_index gives
    // 1 + 1 = 2, so that stone belongs to tribe 2.
    const bool isMyStone = data.mIndex - VHTribeUtil::Jeong_Stone_index + 1 == myTribe;
    // The own stone may be attacked only in a zone that another tribe holds; with zone tribe 0 or
    // the own one it is spared.
    return !isMyStone || (zoneTribe != 0 && zoneTribe != myTribe);  // mine, to take it back
  }
  if (VHMonsterUtil::IsCatapult(data.mIndex)) return data.mTribe != State::CUR_AVATAR().RealTribe();
  return true;
}

// Stricter than an attack: guards, holy stones and catapults can't be stunned, whichever tribe
// they stand for.
bool VHAttackRules::CHECK_STUN_MONSTER_POSSIBLE(const VHMonsterActor* target) const {
  if (!IsEnemyMonster(target)) return false;
  const VH_MONSTER_DATA& data = *target->MonsterData;
  return !VHMonsterUtil::IsGuardMonster(data.mType) && !VHMonsterUtil::IsHolyStone(data.mIndex) &&
         !VHMonsterUtil::IsCatapult(data.mIndex);
}

bool VHAttackRules::CHECK_ATTACK_TARGET_POSSIBLE(int objectSort, int objectIndex, int uniqueNumber,
                                                 bool regionAttack) const {
  if (objectSort == VHObjectSort::MONSTER)
    return CHECK_ATTACK_MONSTER_POSSIBLE(_Game.Objects.Monsters.Find(objectIndex, uniqueNumber));
  return objectSort == VHObjectSort::PLAYER &&
         CHECK_ATTACK_PLAYER_POSSIBLE(_Game.Objects.Players.Find(objectIndex, uniqueNumber),
                                      regionAttack);
}

// For players a stun follows the rule for single attacks, so none is possible during auto hunt.
bool VHAttackRules::CHECK_STUN_TARGET_POSSIBLE(int objectSort, int objectIndex,
                                               int uniqueNumber) const {
  if (objectSort == VHObjectSort::MONSTER)
    return CHECK_STUN_MONSTER_POSSIBLE(_Game.Objects.Monsters.Find(objectIndex, uniqueNumber));
  return objectSort == VHObjectSort::PLAYER &&
         CHECK_STUN_PLAYER_POSSIBLE(_Game.Objects.Players.Find(objectIndex, uniqueNumber));
}
