#pragma once

#include "client/VHGame/VHActors/IVHTargetableActor.h"
#include "client/VHGame/VHActors/VHSlotActor.h"
#include "client/VHGlobalData/ObjectRecords.h"

#pragma GCC diagnostic push
#pragma GCC diagnostic ignored "-Wunused-parameter"  // being built

class VHItemActor : public VHSlotActor, public IVHTargetableActor {
 public:
  void Initialize(VHGame& ownerGame, int clientIndex) { ClientIndex = clientIndex; }
  void Set(int objectIndex, int uniqueNumber, const G_OBJECT_FOR_ITEM& info) {}
  void Off() { FreeSlot(); }
  void R_G_ACTION_INFO_OK(const G_ACTION_INFO& actionInfo) {}
  engine::Vec3 GetCoord1() const {
    const auto& [x, y, z] = ItemInfo.mG_ACTION_INFO.mCoord_1;
    return {x, y, z};
  }

  void SelectedAsTarget(int param) override {}
  void ReleasedFromTarget() override {}

  G_OBJECT_FOR_ITEM ItemInfo;

  static constexpr float OBJECT_RADIUS = 0;
  void Logic(float deltaTime) {}
  bool CHECK_TARGET_POSSIBLE() const { return false; }  // the local player may choose it
  bool CHECK_PICK_POSSIBLE() const { return false; }
};

#pragma GCC diagnostic pop
