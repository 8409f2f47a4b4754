#pragma once

#include "client/VHDataTable/VHNPCDataTable.h"
#include "client/VHGame/VHActors/IVHTargetableActor.h"
#include "client/VHGame/VHActors/VHSlotActor.h"
#include "client/VHGlobalData/ObjectRecords.h"
#include "client/VHGlobalData/StateRecords.h"

#pragma GCC diagnostic push
#pragma GCC diagnostic ignored "-Wunused-parameter"  // being built

class VHNPCActor : public VHSlotActor, public IVHTargetableActor {
 public:
  void Initialize(VHGame& ownerGame, int clientIndex) { ClientIndex = clientIndex; }
  void Set(int objectIndex, int uniqueNumber, const G_OBJECT_FOR_NPC& info) {}
  void Off() { FreeSlot(); }
  void R_G_ACTION_INFO_OK(const G_ACTION_INFO& actionInfo) {}
  engine::Vec3 GetCoord1() const {
    const auto& [x, y, z] = NPCInfo.mG_ACTION_INFO.mCoord_1;
    return {x, y, z};
  }

  void SelectedAsTarget(int param) override {}
  void ReleasedFromTarget() override {}

  G_OBJECT_FOR_NPC NPCInfo;

  void SetNPCInfo(const G_OBJECT_FOR_NPC& info) { NPCInfo = info; }
  void CHANGE_ACTION(int actionIndex) {}
  void Logic(float deltaTime) {}
  void ActivateRenderer(bool val) {}
  void ShowInfoBar(bool val) {}
  void ShowQuestIcon(VHEnum::E_QUEST_STATE questState) {}
  void HideQuestIcon() {}
  void UpdateShadowCastingMode(int flag, bool val) {}

  const VH_NPC_DATA* NPCData = nullptr;
  float OBJECT_RADIUS = 0, OBJECT_HEIGHT = 0;
  bool IsRendererActive = false;
};

#pragma GCC diagnostic pop
