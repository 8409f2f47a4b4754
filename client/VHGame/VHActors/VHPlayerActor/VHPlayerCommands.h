#pragma once

#include "client/VHGame/VHActors/VHPlayerActor/VHSkillRole.h"
#include "client/VHGlobalData/ObjectRecords.h"

class VHMyPlayerActor;

// What the local player asks the server to let it do. A request that wasn't sent changes nothing.
// `checkMessageState`: a refusal says why; `checkPresentTarget`: the target of the present action
// instead of the one that the scene has chosen.
class VHPlayerCommands {
 public:
  enum Result { REFUSED = 0, SENT = 1, RUNNING = 2 };  // RUNNING: toward the target first

  // Near enough for a region skill to hit more than its target.
  static constexpr float kRegionReachRate = 0.7f;

  explicit VHPlayerCommands(VHMyPlayerActor& player) : _Player(player) {}

  // `limitAttackObjectNum`: a region skill waits for that many; `destPos`: where a long jump ends.
  int DO_SKILL(int skillIndex, bool checkMessageState, bool checkPresentTarget,
               int limitAttackObjectNum, engine::Vec3 destPos);
  int DO_NORMAL_ATTACK(bool checkMessageState, bool checkPresentTarget);
  int DO_REGION_ATTACK_SKILL(int skillIndex);

  bool DO_S_JUMP();
  bool DO_SITDOWN_AND_STAND();
  bool DO_GREET();
  bool DO_CHARGESIGN();
  bool DO_CHEER();
  bool DO_DRINK();

  bool TRY_MOVE_TO_DEST_POS(engine::Vec3 destPos);  // true when it is there, too
  // 2 with the weapon drawn, 1 without, else as it is.
  void CHANGE_TO_IDLE_ACTION(int armedState, bool clearAutoMove);

  // ---- Automatic hunting
  float SkillCastDistSq() const;  // reach of its skills with the weapon in hand
  void ResetAutoHuntPos();        // it hunts around this place from now on
  int GetAutoHuntSingleAttackSkillIndex() const;
  int GetAutoHuntRangeAttackSkillIndex() const;

  // ---- Skills
  VHSkillRole RoleOf(int skillIndex) const;
  bool CheckMana(int mana) const;
  bool CheckSkillExist(int skillIndex) const;
  int GetSkillGrade(int skillIndex) const;
  bool CheckAttackOrLockSkill(int skillIndex) const;  // one of these, and learned
  int GetManaUse(int skillIndex) const;
  float GetAttackRadius(int skillIndex) const;  // 0: of a plain attack

 private:
  struct Asked {  // an order, with what it says when it is refused
    int Skill;
    VHSkillRole Role;
    bool Messages, PresentTarget;
    int Limit;
    int Refuse(int strID) const;
  };
  int CastOnSelf(const Asked& asked);
  int LongJump(const Asked& asked, engine::Vec3 destPos);
  int FreeFriend(const Asked& asked);
  int Attack(const Asked& asked);  // or lock
  bool CanBegin(int skillIndex) const;
  bool CheckIfRegionAttackIsPossible(float attackRadius, int limitAttackObjectNum) const;
  int Cast(const Asked& asked, G_ACTION_INFO record);
  bool DoAction(int actionIndex, float speed = 0);

  VHMyPlayerActor& _Player;
};
