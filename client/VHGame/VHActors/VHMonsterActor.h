#pragma once

#include "client/VHDataTable/VHMonsterDataTable.h"
#include "client/VHGame/VHActors/IVHTargetableActor.h"
#include "client/VHGame/VHActors/VHSlotActor.h"
#include "client/VHGame/VHPhysics/VHObstacles.h"
#include "client/VHGlobalData/ObjectRecords.h"

#pragma GCC diagnostic push
#pragma GCC diagnostic ignored "-Wunused-parameter"  // being built

class VHMonsterActor : public VHSlotActor, public IVHTargetableActor, public IVHMonsterBody {
 public:
  void Initialize(VHGame& ownerGame, int clientIndex) { ClientIndex = clientIndex; }
  void Set(int objectIndex, int uniqueNumber, const G_OBJECT_FOR_MONSTER& info) {}
  void Off() { FreeSlot(); }
  void R_G_ACTION_INFO_OK(const G_ACTION_INFO& actionInfo) {}
  engine::Vec3 GetCoord1() const {
    const auto& [x, y, z] = MonsterInfo.mG_ACTION_INFO.mCoord_1;
    return {x, y, z};
  }

  void SelectedAsTarget(int param) override {}
  void ReleasedFromTarget() override {}

  G_OBJECT_FOR_MONSTER MonsterInfo;

  int Tribe() const { return MonsterData ? MonsterData->mTribe : 0; }
  bool IsDead() const { return MonsterInfo.mLifeInfo[1] <= 0; }
  bool IsObstacle() const override {
    return ValidState && !IsDead() && MonsterData && MonsterData->mCollision;
  }
  void SetMonsterInfo(const G_OBJECT_FOR_MONSTER& info) { MonsterInfo = info; }
  void CHANGE_ACTION(int actionIndex) {}
  void ConditionalChangeMesh() {}
  void SetAnimToEnd() {}
  void ResetInfoBar(const std::string& summonerName) {}
  void Logic(float deltaTime) {}
  void UpdateTransform(float deltaTime) {}
  void UpdateInfoBarPos() {}
  void UpdateShadowCastingMode(int flag, bool val) {}
  void ShowModel(int flag, bool val) {}
  bool IsModelShown() const { return true; }

  const VH_MONSTER_DATA* MonsterData = nullptr;
  float OBJECT_RADIUS = 0, OBJECT_HEIGHT = 0, OBJECT_CENTER_Y = 0;
};

#pragma GCC diagnostic pop
