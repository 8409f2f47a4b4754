#pragma once

class VHGame;
class VHMonsterActor;
class VHPlayerActor;

// Whom the local player may attack, and whom it may lock with a stun. Null may never be, nor an NPC.
class VHAttackRules {
 public:
  explicit VHAttackRules(const VHGame& game) : _Game(game) {}

  // `regionAttack`: the blow falls on a whole place.
  bool CHECK_ATTACK_PLAYER_POSSIBLE(const VHPlayerActor* target, bool regionAttack) const;
  bool CHECK_ATTACK_MONSTER_POSSIBLE(const VHMonsterActor* target) const;
  bool CHECK_ATTACK_TARGET_POSSIBLE(int objectSort, int objectIndex, int uniqueNumber,
                                    bool regionAttack) const;
  bool CHECK_STUN_PLAYER_POSSIBLE(const VHPlayerActor* target) const {
    return CHECK_ATTACK_PLAYER_POSSIBLE(target, false);
  }
  bool CHECK_STUN_MONSTER_POSSIBLE(const VHMonsterActor* target) const;
  bool CHECK_STUN_TARGET_POSSIBLE(int objectSort, int objectIndex, int uniqueNumber) const;

 private:
  bool IsEnemyMonster(const VHMonsterActor* target) const;

  const VHGame& _Game;
};
