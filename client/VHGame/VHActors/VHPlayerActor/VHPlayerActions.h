#pragma once

#include "client/VHGame/VHActors/VHPlayerActor/VHPCAction.h"
#include "client/VHGame/VHActors/VHPlayerActor/VHPlayerFlights.h"

class VHPlayerActor;

// The action machine: what a player does now, as its record says, and what follows from it.
// VHPCAction names for each action number how it begins, runs and ends.
class VHPlayerActions {
 public:
  explicit VHPlayerActions(VHPlayerActor& player) : _Player(player), _Flights(player) {}

  void Reset() { _PrevActionIndex = -1; }  // another player
  void ON_ACTION_CHANGE();
  void Logic(float deltaTime);

  // The actions of this player's weapon and level.
  int GET_UNARMED_IDLE_ACTION_INDEX() const;
  int GET_ARMED_IDLE_ACTION_INDEX() const;
  int GET_IDLE_ACTION_INDEX() const;
  int GET_RUN_ACTION_INDEX() const;
  int GET_RANDOM_ATTACK_ACTION_INDEX() const;
  int GET_SKILL_ACTION_INDEX(int skillIndex) const;  // 0: it can't cast that

  bool IsInIdleAction() const;
  bool IsInMoveAction() const;
  bool IsInFastRunAction() const;
  bool IsInJumpAction() const;
  bool IsStunned() const;
  // Whether the local player may begin something; `checkDoSkill`: a skill, which follows a blow.
  bool CheckIfActionCommandIsPossible(bool checkDoSkill) const;

  bool IsArmedState = false;  // the weapon is drawn

 private:
  void PROCESS_ACTION(float deltaTime);
  void ProcessIdle();
  void ProcessAttack(const VHPCAction& action);
  void ProcessSkill(const VHPCAction& action);
  void ProcessStun(const VHPCAction& action);
  void ProcessSignal(const VHPCAction& action);
  void FaceTarget();
  bool StartsMoving();  // by the joystick
  bool HasPlayed(float time = 0) const;
  void End(const VHPCAction& action);
  bool ReportEnd(const VHPCAction& action, int next);

  VHPlayerActor& _Player;
  VHPlayerFlights _Flights;
  int _PrevActionIndex = -1;
};
