#pragma once

#include "engine/base/Math.h"

class VHPlayerActor;

#pragma GCC diagnostic push
#pragma GCC diagnostic ignored "-Wunused-parameter"  // being built

// What the local player asks the server to let it do. A request that wasn't sent changes nothing.
class VHPlayerCommands {
 public:
  enum Result { REFUSED = 0, SENT = 1, RUNNING = 2 };  // RUNNING: toward the target first

  explicit VHPlayerCommands(VHPlayerActor& player) : _Player(player) {}

  int DO_SKILL(int skillIndex, bool checkMessageState, bool checkPresentTarget,
               int limitAttackObjectNum, engine::Vec3 destPos) {
    return REFUSED;
  }
  int DO_NORMAL_ATTACK(bool checkMessageState, bool checkPresentTarget) { return REFUSED; }
  int DO_REGION_ATTACK_SKILL(int skillIndex) { return REFUSED; }
  bool TRY_MOVE_TO_DEST_POS(engine::Vec3 destPos) { return false; }
  void CHANGE_TO_IDLE_ACTION(int armedState, bool clearAutoMove) {}
  void RecalcSkillCastDist() {}
  float SkillCastDistSq() const { return 0; }  // reach of the skills that hunt
  void ResetAutoHuntPos() {}
  bool CheckMana(int mana) const { return false; }
  bool CheckSkillExist(int skillIndex) const { return false; }
  int GetSkillGrade(int skillIndex) const { return 0; }

 private:
  [[maybe_unused]] VHPlayerActor& _Player;
};

#pragma GCC diagnostic pop
