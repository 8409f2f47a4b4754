#pragma once

#include <cstdint>
#include <unordered_map>
#include <vector>

#include "client/VHCommon/VHObjectPool/VHPooledObject.h"

// How a pool grows and shrinks.
struct VHPoolOptions {
  enum class EPoolExceededMode : std::uint8_t { Ignore, StopSpawning };

  int _AllocBlockSize = 2;  // made at once when the pool is empty, and culled at once by the timer
  int _MinPoolSize = 2;     // made at the start
  int _MaxPoolSize = 2;     // idle objects that a cull leaves; lending knows no limit
  EPoolExceededMode _OnMaxPoolSize = EPoolExceededMode::Ignore;  // an empty pool grows, or refuses
  bool _AutoCull = true;
  float _CullingSpeed = 5;      // seconds between culls, never fewer than 5
  bool _HideOnDespawn = false;  // idle objects stay active, far away
};

// Lends out copies of one template, so that play needs neither instantiate nor destroy. Pools are
// known to the whole process by their numbers (VHPoolID).
class VHObjectPool : public engine::Component, public VHPoolOptions {
 public:
  // The pool with that number, as it is, or a new one on the owner. None without a template.
  static VHObjectPool* NewPool(engine::GameObject& owner, std::int64_t poolID,
                               VHPooledObject* pTemplate, const VHPoolOptions& options);
  static VHObjectPool* GetPool(std::int64_t poolID);
  static bool IsPoolExist(std::int64_t poolID) { return GetPool(poolID) != nullptr; }
  static engine::GameObject* SpawnObject(VHObjectPool* pool) {
    return pool ? pool->Spawn() : nullptr;
  }
  static engine::GameObject* SpawnObject(std::int64_t poolID) {
    return SpawnObject(GetPool(poolID));
  }
  // Back to its pool; an object without one is destroyed.
  static void DespawnObject(engine::Ref<engine::GameObject> go);
  static void DespawnObject(engine::Ref<VHPooledObject> obj);
  static void CullPools(bool smartCull);

  // Fills the pool and makes its number known; throws if another live pool has it.
  void Prepare(std::int64_t poolID, VHPooledObject* pTemplate, const VHPoolOptions& options);
  void Prepare();
  // A child of the pool, at its origin: the caller places it. Null: the pool has none to give.
  engine::GameObject* Spawn();
  void Despawn(VHPooledObject* obj);
  // Destroys what is idle beyond the limit; a smart cull, one block at most.
  void Cull(bool smartCull);
  void Release();  // lets the idle objects go; those in use stay with their users
  void Populate(int num);
  int NumIdle() const { return static_cast<int>(_Stock.size()); }

  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;
  void OnUpdate() override;
  void OnDestroyed() override { Unregister(); }

 private:
  void Hide(engine::GameObject& object) const;
  static void PreloadResources(const engine::GameObject& go);
  VHPooledObject* TakeIdle();
  void Unregister();

  static std::unordered_map<std::int64_t, engine::Ref<VHObjectPool>> _PoolDic;

  std::int64_t _PoolID = 0;
  engine::Ref<VHPooledObject> _Template;
  double _LastCullTime = 0;                         // unscaled
  std::vector<engine::Ref<VHPooledObject>> _Stock;  // the idle ones; the last goes first
};
