#pragma once

#include "client/VHGame/VHEffect/VHEffect.h"
#include "client/VHGlobalData/ObjectRecords.h"

class VHGame;
class VHMonsterActor;
class VHPlayerActor;

#pragma GCC diagnostic push
#pragma GCC diagnostic ignored "-Wunused-parameter"  // being built

// Effects and bullets of the scene. Each takes a slot; when all are taken, one of a lower priority
// makes room or nothing is shown. What plays far away from the local player isn't shown either.
class VHWorldFx {
 public:
  explicit VHWorldFx(VHGame& game) : _Game(game) {}

  VHEffect* CreateEffect(int effectID, engine::Vec3 pos, int priority) { return nullptr; }
  VHEffect* CreatePCEffect(VHPlayerActor& player, int effectID, int priority) { return nullptr; }
  VHEffect* CreatePartySkillEffect(VHPlayerActor& player, int effectID, int priority) {
    return nullptr;
  }
  VHEffect* CreateMonsterEffect(VHMonsterActor& monster, int effectID, int priority) {
    return nullptr;
  }
  void CreateBulletHitEffect(int effectID, int targetSort, int targetClientIndex,
                             engine::Vec3 hitPos, int priority) {}
  void CreateBulletHitEffect(int effectID, engine::Vec3 hitPos, int priority) {}
  void CreateHitEffect(VHPlayerActor& beaten, bool critical, int priority) {}
  void CreateHitEffect(VHMonsterActor& beaten, bool critical, int priority) {}
  void CREATE_BULLET_OBJECT(int masterClientIndex, int masterObjectSort,
                            int masterObjectServerIndex, int masterObjectUniqueNumber,
                            const G_ACTION_INFO& actionInfo) {}

 private:
  [[maybe_unused]] VHGame& _Game;
};

#pragma GCC diagnostic pop
