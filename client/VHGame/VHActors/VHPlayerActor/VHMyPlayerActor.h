#pragma once

#include "client/VHGame/VHActors/VHPlayerActor/VHPartySkill.h"
#include "client/VHGame/VHActors/VHPlayerActor/VHPlayerActor.h"
#include "client/VHGame/VHActors/VHPlayerActor/VHPlayerAuto.h"
#include "client/VHGame/VHActors/VHPlayerActor/VHPlayerCommands.h"
#include "client/VHGame/VHActors/VHPlayerActor/VHPlayerHunt.h"
#include "client/VHGame/VHActors/VHPlayerActor/VHPlayerJoystick.h"
#include "client/VHGame/VHActors/VHPlayerActor/VHPlayerRequests.h"

// The character that the player controls. It acts before the server agrees, reports where it is,
// and walks through portals.
class VHMyPlayerActor : public VHPlayerActor {
 public:
  bool IsBattleState = false;      // it has hit another player lately
  engine::Vec3 AutoHuntPostCoord;  // where automatic hunting returns to
  int AttackSkillIndex = 0;        // for the target that it runs to; 0: a plain attack

  VHPlayerRequests Requests{*this};
  VHPlayerJoystick Joystick{*this};
  VHPlayerCommands Commands{*this};
  VHPlayerAuto Auto{*this};
  VHPlayerHunt Hunt{*this};
  VHPartySkill PartySkill{*this};

  VHMyPlayerActor* AsMyPlayer() override { return this; }
  void Set(int objectIndex, int uniqueNumber, const G_OBJECT_FOR_AVATAR& avatarInfo) override;
  void R_G_ACTION_INFO_OK(const G_ACTION_INFO& actionInfo) override;
  void SetBattleState(bool val) override;
  void Logic(float deltaTime) override;
  void ON_ACTION_CHANGE() override;

  void PROCESS_FOR_IDLE();
  void PROCESS_MOVE(float deltaTime);
  bool RunsToGoal() const;  // without the joystick
  void ClearActionTargetAndSkillIndex();

 private:
  void ConditionalSendCurCoord(float deltaTime);
  void CheckBimuState();
  void CheckPortalZoneMove();
  void MoveToPortalZone(int toZoneIndex);

  float _CoordSendTime = 0;       // seconds since the last report
  float _BattleStateChkTime = 0;  // since the last hit
  double _LastPortalCheckTime = 0;
};
