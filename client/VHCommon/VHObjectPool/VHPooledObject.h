#pragma once

#include <functional>

#include "engine/scene/GameObject.h"

class VHObjectPool;

// On the root of each object that a pool lends out.
class VHPooledObject : public engine::Component {
 public:
  // Called by the pool, perhaps more often than once: the actions run once for each way.
  virtual void Spawned();
  virtual void Despawned();

  std::function<void()> OnSpawn, OnDespawn;
  bool IsSpawned = false;
  engine::Ref<VHObjectPool> OwnerPool;
};
