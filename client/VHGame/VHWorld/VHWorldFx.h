#pragma once

#include "client/VHGame/VHEffect/VHEffect.h"
#include "client/VHGlobalData/ObjectRecords.h"

class VHEffectObject;
class VHGame;
class VHMonsterActor;
class VHPlayerActor;
class VHSlotActor;

// Effects and bullets of the scene. Each takes a slot; when all are taken, the oldest of the lowest
// priority makes room, or nothing is shown. Far from the local player nothing is shown either.
class VHWorldFx {
 public:
  explicit VHWorldFx(VHGame& game) : _Game(game) {}

  // What they return plays already; its slot owns it. Null: not shown.
  VHEffect* CreateEffect(int effectID, engine::Vec3 pos, int priority);  // at any distance
  VHEffect* CreatePCEffect(VHPlayerActor& player, int effectID, int priority);
  VHEffect* CreatePartySkillEffect(VHPlayerActor& player, int effectID, int priority);
  VHEffect* CreateMonsterEffect(VHMonsterActor& monster, int effectID, int priority);
  // On a target, which carries it along, or on the ground.
  void CreateBulletHitEffect(int effectID, int targetSort, int targetClientIndex,
                             engine::Vec3 hitPos, int priority);
  void CreateBulletHitEffect(int effectID, engine::Vec3 hitPos, int priority);
  void CreateHitEffect(VHPlayerActor& beaten, bool heavy, int priority);
  void CreateHitEffect(VHMonsterActor& beaten, bool heavy, int priority);

  void CREATE_BULLET_OBJECT(int masterClientIndex, int masterObjectSort,
                            int masterObjectServerIndex, int masterObjectUniqueNumber,
                            const G_ACTION_INFO& actionInfo);

 private:
  bool IsNear(engine::Vec3 pos) const;
  int GetAvailableEffectIndex(int priority) const;  // -1: none makes room
  template <class Effect, class Place>
  Effect* Create(int effectID, int priority, Place place);
  void CreateHitEffect(const VHSlotActor& beaten, int effectID, float radius, float height,
                       int priority);

  VHGame& _Game;
};
