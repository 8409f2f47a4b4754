#pragma once

#include <array>
#include <vector>

#include "client/VHAsset/VHAssetServer.h"
#include "client/VHCommon/VHObjectPool/VHObjectPool.h"

// The game scene's pools: all that comes and goes in large numbers while playing. The first request
// for an object makes its pool; what fights need is there from the start. All ends with the scene.
// Ask through VHAssetServer; give back through VHObjectPool::DespawnObject.
class VHGameObjPool : public engine::Component, public IVHGameObjPool {
 public:
  using GameObject = engine::GameObject;

  static inline VHGameObjPool* Instance = nullptr;

  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;
  void OnDestroyed() override;

  GameObject* SpawnEffect(int effectID) override;
  GameObject* SpawnBullet(int bulletID) override;
  GameObject* SpawnDropItem(int dataIndex) override;
  GameObject* SpawnPetObj(int resIdx, int modelIdx) override;
  GameObject* SpawnVehicle(int resIdx) override;
  GameObject* SpawnUIObj(int assetID) override;
  GameObject* SpawnBattleFx(int assetID) override;

  engine::Ref<GameObject> UIObjPoolParent;      // sleeps: holds the templates
  engine::Ref<GameObject> UIDynamicInfoParent;  // name bars and the like
  engine::Ref<GameObject> BattleFxParent;       // above them

 private:
  enum Kind { EFFECT, BULLET, DROP_ITEM, PET, VEHICLE, UI, BATTLE_FX, NUM_KINDS };
  struct Size {
    int block = 2, least = 2, most = 4;
  };
  struct Parents {
    engine::Ref<GameObject> pools, templates;
  };

  template <class Load>
  GameObject* Spawn(Kind kind, std::int64_t poolID, Load load);
  VHObjectPool* MakePool(Kind kind, std::int64_t poolID, GameObject* original, Size size);
  void Prepare(Kind kind, int assetID, Size size);

  std::array<Parents, NUM_KINDS> _Parents;
  std::vector<engine::Ref<VHObjectPool>> _PoolList;
};
