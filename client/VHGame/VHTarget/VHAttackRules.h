#pragma once

class VHGame;
class VHMonsterActor;
class VHPlayerActor;

#pragma GCC diagnostic push
#pragma GCC diagnostic ignored "-Wunused-parameter"  // being built

// Whom the local player may attack and stun. Null may never be.
class VHAttackRules {
 public:
  explicit VHAttackRules(VHGame& game) : _Game(game) {}

  bool CHECK_ATTACK_PLAYER_POSSIBLE(const VHPlayerActor* target, bool regionAttack) const {
    return false;
  }
  bool CHECK_ATTACK_MONSTER_POSSIBLE(const VHMonsterActor* target) const { return false; }
  bool CHECK_ATTACK_TARGET_POSSIBLE(int objectSort, int objectIndex, int uniqueNumber,
                                    bool regionAttack) const {
    return false;
  }
  bool CHECK_STUN_PLAYER_POSSIBLE(const VHPlayerActor* target) const { return false; }
  bool CHECK_STUN_MONSTER_POSSIBLE(const VHMonsterActor* target) const { return false; }
  bool CHECK_STUN_TARGET_POSSIBLE(int objectSort, int objectIndex, int uniqueNumber) const {
    return false;
  }

 private:
  [[maybe_unused]] VHGame& _Game;
};

#pragma GCC diagnostic pop
