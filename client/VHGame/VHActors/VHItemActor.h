#pragma once

#include "client/VHGame/VHActors/IVHTargetableActor.h"
#include "client/VHGame/VHActors/VHSlotActor.h"
#include "client/VHGame/VHActors/parts/TargetOutline.h"
#include "client/VHGlobalData/ObjectRecords.h"

// An item on the ground. It glows by its grade, and lies there until somebody may take it.
class VHItemActor : public VHSlotActor, public IVHTargetableActor {
 public:
  void Initialize(VHGame& ownerGame, int clientIndex);
  // The scene has placed the actor where the record says.
  void Set(int objectIndex, int uniqueNumber, const G_OBJECT_FOR_ITEM& info);
  void Off();
  void R_G_ACTION_INFO_OK(const G_ACTION_INFO& actionInfo);  // 3: now anyone may take it
  engine::Vec3 GetCoord1() const { return ToVec3(ItemInfo.mG_ACTION_INFO.mCoord_1); }

  void SelectedAsTarget(int) override { _Outline.Show(_Renderers, TargetOutline::YELLOW); }
  void ReleasedFromTarget() override { _Outline.Hide(); }

  bool CHECK_TARGET_POSSIBLE() const;  // the local player may choose it
  bool CHECK_PICK_POSSIBLE() const;

  static constexpr float OBJECT_RADIUS = 0, OBJECT_HEIGHT = 0;
  G_OBJECT_FOR_ITEM ItemInfo;

 private:
  void LoadModel(int grade, int kind);

  VHGame* _OwnerGame = nullptr;
  engine::Ref<engine::GameObject> _ItemObject, _Effect;  // from their pools
  std::vector<engine::Ref<engine::Renderer>> _Renderers;
  TargetOutline _Outline;
};
