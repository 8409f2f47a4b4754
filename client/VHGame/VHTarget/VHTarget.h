#pragma once

#include "client/VHGame/VHActors/IVHTargetableActor.h"
#include "client/VHGame/VHActors/VHObjectSort.h"

class VHGame;
class VHItemActor;
class VHMonsterActor;
class VHPlayerActor;
class VHSlotActor;

// Whom the player fights, talks to or picks up: the choice that the game makes in each frame, and
// its mark in the world and on the screen. A target is named by sort, index and unique number; its
// slot may hold another object by now.
class VHTarget {
 public:
  explicit VHTarget(VHGame& game) : _Game(game) {}

  int TargetObjectSort = VHObjectSort::NONE;
  int TargetObjectIndex = -1, TargetUniqueNumber = -1, TargetClientIndex = -1;
  bool IsForcedAutoHuntTarget = false;  // it attacked first, and is answered wherever it stands

  void InitCurTargetInfo();  // no target
  void SetTarget(int sort, const VHSlotActor& actor);
  bool IsTarget(int sort, const VHSlotActor& actor) const;
  enum Validity { VALID = 0, INVALID = -1, DEAD_MONSTER = -2 };  // dead: while hunting
  int CheckIfCurTargetIsValid() const;

  // In each frame, before the actors.
  void ConditionalSetNewTarget();
  void UpdateTargetEffectAndUI();
  void ReleasePrevTargetActor();  // its mark; it is set again if it is still the target

  // The nearest that can be walked to; null: there is none.
  VHItemActor* TryFindTargetItem(bool bon, bool bo, bool myung, bool sin) const;  // the grades
  VHMonsterActor* TryFindTargetMonster() const;
  VHPlayerActor* TryFindTargetPlayerForBimu() const;

 private:
  template <class Actor>
  bool TrySet(int sort, const Actor* found);
  void ChooseInHunt();
  void ChooseByHand();
  int CheckHuntedMonster(const VHMonsterActor& monster, float distSq) const;
  VHMonsterActor* FindMonsterByHand() const;
  VHMonsterActor* FindMonsterToHunt() const;
  void OnTargetChanged();
  void Release();
  void Mark(IVHTargetableActor* actor, int param);

  struct Named {
    int sort = -1, index = -1, unique = -1;
    friend bool operator==(const Named&, const Named&) = default;
  };
  VHGame& _Game;
  Named _PrevTarget;  // as last shown
  bool _RetargetForcedly = false;
  float _RetargetDelayForDeadMob = 0;
  IVHTargetableActor* _PrevTargetActor = nullptr;  // a slot of the scene: it lives as long as this
};
