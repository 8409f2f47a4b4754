#pragma once

#include <string>
#include <vector>

#include "client/VHCommon/VHObjectPool/VHObjectPool.h"
#include "client/VHCommon/VHSingletonObj.h"

// The pools that outlive scenes: the players' skeletons and the flags of private shops. The first
// loading scene fills them; nothing is made on demand.
class VHGlobalObjPool : public VHSingletonObj<VHGlobalObjPool> {
 public:
  // Ends all pools with what they lent out, and leaves empty parents.
  void Initialize();

  engine::GameObject* SpawnPCSkeleton(int tribe, int gender);  // null: not filled
  engine::GameObject* SpawnPrivateShopFlag(int tribe);

  // For the filling. Templates go below the "Prefab" child of the parent, where they stay asleep.
  engine::GameObject& PCParent() { return *_PCParent; }
  engine::GameObject& PShopFlagParent() { return *_PShopFlagParent; }
  VHObjectPool* AddPool(engine::GameObject& parent, const std::string& name, std::int64_t poolID,
                        VHPooledObject* pTemplate, const VHPoolOptions& options);
  void StartCulling();  // after a minute, then every 20 seconds

  bool Created = false;        // the filling has begun
  engine::TaskHandle Filling;  // ends with a reset

 private:
  engine::Ref<engine::GameObject> _PCParent, _PShopFlagParent;
  std::vector<engine::Ref<VHObjectPool>> _PoolList;
};
