#pragma once

#include "client/VHCommon/VHFSM/VHSimpleFSM.h"
#include "client/VHGame/IVHGameUI.h"
#include "client/VHGame/VHActors/VHPlayerActor/VHMyPlayerActor.h"
#include "client/VHGame/VHGameCamera/VHGameCamera.h"
#include "client/VHNetwork/IVHGame.h"

// The controller of the game scene. The loading scene takes it through its start, step by step;
// then it runs the world, frame by frame, until the player leaves the zone.
class VHGame : public engine::Component, public VHListener, public IVHGame {
 public:
  enum E_STATE { INIT = 0, GAME = 1 };

  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;
  void OnEnabled() override { RegisterMsgListeners(VHMsnLRT::ADD_LISTENER); }
  void OnUpdate() override { _FSM.UpdateEx(); }
  void OnDisabled() override { RegisterMsgListeners(VHMsnLRT::REMOVE_LISTENER); }
  void OnDestroyed() override;

  static inline VHGame* Instance = nullptr;

  bool Initialize();   // once the zone's scene is there
  void PrepareGame();  // once the zone server has let the player in
  void StartGame();
  void PostStartGame();  // once the game is seen

  void GotoCharSelectScene();  // through the login server

  engine::Ref<VHGameCamera> MainCam;
  engine::Ref<engine::GameObject> DynamicObjParent;  // of what is made at run time
  engine::Ref<VHMyPlayerActor> MyPlayer;
  bool GameStarted = false;
  bool IsChangingZone = false;  // the player is leaving: a closed connection is no failure

  // IVHGame
  G_ACTION_INFO& MyPlayerAction() override { return MyPlayer->AvatarInfo.mG_ACTION_INFO; }
  bool IsMyPlayerGM() override { return MyPlayer->AvatarInfo.mGMState != 0; }

 private:
  void RegisterMsgListeners(VHMsnLRT val);
  void R_LOAD_OK(int result);
  bool CheckNetwork();
  void GameState_Update();
  engine::Task<> PostStart();
  engine::Task<> ReturnToLoginServer();

  VHSimpleFSM _FSM;
};
