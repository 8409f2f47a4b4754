#pragma once

#include "client/VHCommon/VHFSM/VHSimpleFSM.h"
#include "client/VHCommon/VHMessenger/VHListening.h"
#include "client/VHGame/IVHGameUI.h"
#include "client/VHGame/VHGameCamera/VHGameCamera.h"
#include "client/VHGame/VHGameCamera/VHTreesInSight.h"
#include "client/VHGame/VHMap/VHMap.h"
#include "client/VHGame/VHPCCacheManager/VHPCCacheManager.h"
#include "client/VHGame/VHPCCacheManager/VHPCLoadManager.h"
#include "client/VHGame/VHTarget/VHAttackRules.h"
#include "client/VHGame/VHTarget/VHAutoHunt.h"
#include "client/VHGame/VHTarget/VHManualTarget.h"
#include "client/VHGame/VHTarget/VHTarget.h"
#include "client/VHGame/VHTravel/VHAutoMove.h"
#include "client/VHGame/VHTravel/VHPortals.h"
#include "client/VHGame/VHTravel/VHWorldWarHop.h"
#include "client/VHGame/VHTravel/VHZoneMove.h"
#include "client/VHGame/VHWorld/VHMyPlayerEvents.h"
#include "client/VHGame/VHWorld/VHPowerSave.h"
#include "client/VHGame/VHWorld/VHSceneNotices.h"
#include "client/VHGame/VHWorld/VHWorldEvents.h"
#include "client/VHGame/VHWorld/VHWorldFx.h"
#include "client/VHGame/VHWorld/VHWorldObjects.h"
#include "client/VHGame/VHWorld/VHWorldSound.h"

// The game scene: its start, step by step, the order of its frame, and the units that do the work.
// Call those directly: VHGame::Instance->Target.InitCurTargetInfo().
class VHGame : public VHListening<engine::Component> {
 public:
  enum E_STATE { INIT = 0, GAME = 1 };

  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;
  void OnUpdate() override { _FSM.UpdateEx(); }
  void OnDestroyed() override;

  static inline VHGame* Instance = nullptr;

  bool Initialize();   // once the zone's scene is there
  void PrepareGame();  // once the zone server has let the player in
  void StartGame();
  void PostStartGame();  // once the game is seen

  engine::Ref<VHGameCamera> MainCam;
  engine::Ref<engine::GameObject> DynamicObjParent;  // of what is made at run time
  engine::Ref<VHMap> Map;                            // of a zone that has one
  VHMyPlayerActor* MyPlayer = nullptr;               // the first of Objects.Players
  bool GameStarted = false;
  bool IsChangingZone = false;  // the player is leaving: a closed connection is no failure

  VHWorldObjects Objects;
  VHPCCacheManager PCCache;  // the looks of other players
  VHPCLoadManager PCLoad;
  VHWorldEvents Events{*this};
  VHWorldFx Fx{*this};
  VHWorldSound Sound{*this};
  VHTarget Target{*this};
  VHManualTarget ManualTarget{*this};
  VHAttackRules AttackRules{*this};
  VHAutoHunt AutoHunt;
  VHAutoMove AutoMove{*this};
  VHPortals Portals{*this};
  VHTreesInSight Trees;
  VHZoneMove ZoneMove{*this};
  VHWorldWarHop WorldWarHop{*this};
  VHMyPlayerEvents OnMyPlayer{*this};
  VHSceneNotices Notices{*this};
  VHPowerSave PowerSave{*this};

 private:
  void RegisterMsgListeners(VHMsnLRT val) override;
  bool CheckNetwork();
  void GameState_Update();
  engine::Task<> AskForNews();

  VHSimpleFSM _FSM;
};
