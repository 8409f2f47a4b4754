#pragma once

#include "client/VHGame/VHActors/VHSlotActor.h"
#include "client/VHGlobalData/ObjectRecords.h"

#pragma GCC diagnostic push
#pragma GCC diagnostic ignored "-Wunused-parameter"  // being built

// Something that flies from whoever shot it to its target. Whoever it belongs to may be gone by then.
class VHBulletObject : public VHSlotActor {
 public:
  void Initialize(VHGame& ownerGame) {}
  void Set(int masterClientIndex, int masterSort, int masterObjectIndex, int masterUniqueNumber,
           const G_ACTION_INFO& actionInfo) {}
  void Logic(float deltaTime) {}
  void Off() { FreeSlot(); }
  // Whether it is in the air and that player's.
  bool IsPlayerBullet(int objectIndex, int uniqueNumber) const { return false; }

  int MasterSort = 0, MasterObjectIndex = 0, MasterUniqueNumber = 0;
};

#pragma GCC diagnostic pop
