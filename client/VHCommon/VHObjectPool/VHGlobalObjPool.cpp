/*
 * Builds the inactive parents for two groups of pools, keeps a list of the pools and spawns from
 * them by number. Initialize has to run before the filling, because AddPool hangs its holders
 * below the parents made there. StartCulling then trims the listed pools on a timer.
 */
#include "client/VHCommon/VHObjectPool/VHGlobalObjPool.h"

#include "client/VHDefine/VHAssetID/VHPoolID.h"
#include "client/VHUtils/VHExtentions.h"

using engine::GameObject;

namespace {

constexpr const char* kCull = "Cull";

GameObject& MakeParent(const char* name, GameObject& owner) {
  GameObject& parent = GameObject::Create(name, &owner);
  parent.SetActive(false);
  GameObject::Create("Prefab", &parent);
  return parent;
}

}  // namespace

void VHGlobalObjPool::Initialize() {
  // The timer and the filling stop first, since both work with objects that the next lines
  // destroy.
  CancelCall(kCull);
  Filling.Stop();
  DestroyAllChildren(&Owner());
  _PoolList.clear();
  _PCParent = &MakeParent("PCSkeleton", Owner());
  _PShopFlagParent = &MakeParent("PrivateShopFlag", Owner());
  Created = false;
}

GameObject* VHGlobalObjPool::SpawnPCSkeleton(int tribe, int gender) {
  return VHObjectPool::SpawnObject(VHPoolID::GetPCSkeltonPoolID(tribe, gender));
}

GameObject* VHGlobalObjPool::SpawnPrivateShopFlag(int tribe) {
  return VHObjectPool::SpawnObject(VHPoolID::GetPrivateShopFlagPoolID(tribe));
}

VHObjectPool* VHGlobalObjPool::AddPool(GameObject& parent, const std::string& name,
                                       std::int64_t poolID, VHPooledObject* pTemplate,
                                       const VHPoolOptions& options) {
  GameObject& holder = GameObject::Create(name, &parent);
  VHObjectPool* pool = VHObjectPool::NewPool(holder, poolID, pTemplate, options);
  if (pool) _PoolList.push_back(pool);
  return pool;
}

void VHGlobalObjPool::StartCulling() {
  CancelCall(kCull);
  const auto cull = [this] {
    // A pool destroyed since the last round leaves an empty reference, which must go before the
    // loop calls through it.
    std::erase(_PoolList, nullptr);
    for (const auto& pool : _PoolList) pool->Cull(true);
  };
  CallLater(kCull, 60, cull, 20);
}
