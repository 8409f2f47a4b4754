#pragma once

#include "client/VHDataTable/VHNPCDataTable.h"
#include "client/VHGame/VHActors/IVHTargetableActor.h"
#include "client/VHGame/VHActors/VHSlotActor.h"
#include "client/VHGame/VHActors/parts/ClipMotion.h"
#include "client/VHGame/VHActors/parts/ModelLook.h"
#include "client/VHGame/VHActors/parts/SolidBody.h"
#include "client/VHGame/VHInfoBar/VHUINPCInfoBar.h"
#include "client/VHGlobalData/ObjectRecords.h"

// Somebody who stays where the server put him, greets who talks to him, and has something to say to
// who comes near.
class VHNPCActor : public VHSlotActor, public IVHTargetableActor {
 public:
  void Initialize(VHGame& ownerGame, int clientIndex);
  // The scene has placed the actor where the record says. Without a row of the table the slot
  // stays free.
  void Set(int objectIndex, int uniqueNumber, const G_OBJECT_FOR_NPC& info);
  void SetNPCInfo(const G_OBJECT_FOR_NPC& info) { NPCInfo = info; }
  void Off();
  void R_G_ACTION_INFO_OK(const G_ACTION_INFO& actionInfo);
  void CHANGE_ACTION(int actionIndex);  // 2: greets the local player

  void Logic(float deltaTime);
  engine::Vec3 GetCoord1() const { return ToVec3(NPCInfo.mG_ACTION_INFO.mCoord_1); }

  void ActivateRenderer(bool val);
  void UpdateShadowCastingMode(int flag, bool val) { _Look.CastShadows(flag, val); }
  void SelectedAsTarget(int) override { _Look.ShowOutline(TargetOutline::YELLOW); }
  void ReleasedFromTarget() override { _Look.HideOutline(); }

  void ShowInfoBar(bool val);  // and puts it over the head
  void ShowQuestIcon(VHEnum::E_QUEST_STATE questState);
  void HideQuestIcon();

  const VH_NPC_DATA* NPCData = nullptr;  // null while the slot is free
  G_OBJECT_FOR_NPC NPCInfo;
  float OBJECT_RADIUS = 0, OBJECT_HEIGHT = 0;
  bool IsRendererActive = false;

 private:
  void CreateInfoBar();
  std::string NameText() const;
  void PLAY_MOTION(int actionIndex);
  void UpdateSpeech();
  int ChooseSpeech() const;  // a string id; 0: has none

  VHGame* _OwnerGame = nullptr;
  SolidBody _Body;
  engine::Ref<engine::GameObject> _NPCObject;
  ModelLook _Look;
  ClipMotion _Motion;
  engine::Ref<VHUINPCInfoBar> _InfoBar;
  float _OriFront = 0;                     // where it looks when nobody talks to it
  double _SpeechEnd = 0, _NextSpeech = 0;  // game times
};
