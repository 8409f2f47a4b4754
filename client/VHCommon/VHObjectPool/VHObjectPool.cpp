/*
 * Keeps idle copies of a template in a stock and lends them out. Prepare fills the stock and
 * enters the pool in a shared map, through which the static calls find it; Spawn takes from the
 * stock, and OwnerPool leads a despawned object back. Stock and map hold references that turn
 * empty when their object goes, so TakeIdle and GetPool check what they find. Culls shrink the
 * stock towards its limit, by the timer in OnUpdate or by a call from outside.
 */
#include "client/VHCommon/VHObjectPool/VHObjectPool.h"

#include <algorithm>
#include <stdexcept>

#include "engine/base/Clock.h"
#include "engine/base/Format.h"
#include "engine/base/Log.h"
#include "engine/world/Renderer.h"

using engine::GameObject;
using engine::Ref;

COMPONENT(VHObjectPool);

std::unordered_map<std::int64_t, Ref<VHObjectPool>> VHObjectPool::_PoolDic;

namespace {
constexpr engine::Vec3 kHidden{-99999, -99999, -99999};
}

VHObjectPool* VHObjectPool::NewPool(GameObject& owner, std::int64_t poolID,
                                    VHPooledObject* pTemplate, const VHPoolOptions& options) {
  if (!pTemplate) return nullptr;
  // A known pool keeps its own template and options; those passed in are ignored.
  if (VHObjectPool* known = GetPool(poolID)) return known;
  auto& pool = owner.AddComponent<VHObjectPool>();
  pool.Prepare(poolID, pTemplate, options);
  return &pool;
}

VHObjectPool* VHObjectPool::GetPool(std::int64_t poolID) {
  const auto found = _PoolDic.find(poolID);
  VHObjectPool* pool = found == _PoolDic.end() ? nullptr : found->second.Get();
  return pool && !pool->IsDoomed() ? pool : nullptr;
}

void VHObjectPool::DespawnObject(Ref<GameObject> go) {
  if (!go) return;
  if (auto* obj = go->GetComponent<VHPooledObject>())
    DespawnObject(obj);
  else
    go->Destroy();
}

void VHObjectPool::DespawnObject(Ref<VHPooledObject> obj) {
  if (!obj) return;
  VHObjectPool* pool = obj->OwnerPool.Get();
  if (pool && !pool->IsDoomed())
    pool->Despawn(obj.Get());
  else
    obj->Owner().Destroy();
}

void VHObjectPool::CullPools(bool smartCull) {
  for (const auto& [id, pool] : _PoolDic)
    if (pool) pool->Cull(smartCull);
}

void VHObjectPool::Prepare(std::int64_t poolID, VHPooledObject* pTemplate,
                           const VHPoolOptions& options) {
  // Has to come before _PoolID changes, because Unregister looks the entry up by that field.
  Unregister();  // of the number that it had
  static_cast<VHPoolOptions&>(*this) = options;
  _CullingSpeed = std::max(_CullingSpeed, 5.f);
  _PoolID = poolID;
  _Template = pTemplate;
  Prepare();
}

void VHObjectPool::Prepare() {
  // Copies left from an earlier template must be gone before the new ones join the stock.
  Release();
  Populate(_MinPoolSize);
  if (!_Stock.empty()) PreloadResources(_Stock.back()->Owner());
  if (GetPool(_PoolID))
    throw std::runtime_error(engine::Format("VHObjectPool> The pool {0} exists already", _PoolID));
  // Replaces an entry whose pool is empty or doomed, which GetPool does not count as taken.
  _PoolDic[_PoolID] = this;
}

GameObject* VHObjectPool::Spawn() {
  VHPooledObject* obj = TakeIdle();
  // Only Ignore lets an empty pool grow, by one block; with StopSpawning the caller gets null.
  if (!obj && _OnMaxPoolSize == EPoolExceededMode::Ignore) {
    Populate(_AllocBlockSize);
    obj = TakeIdle();
  }
  if (!obj) return nullptr;
  GameObject& go = obj->Owner();
  // Position and active state are both set, which undoes either way of hiding. Spawned comes last,
  // so that its action finds the object awake and in place.
  go.SetLocalPosition({});
  go.SetActive(true);
  obj->Spawned();
  return &go;
}

void VHObjectPool::Despawn(VHPooledObject* obj) {
  if (!obj) return;
  // The action runs first, while the object is still where its user left it.
  obj->Despawned();
  obj->Owner().SetParent(&Owner());
  Hide(obj->Owner());
  // An object despawned twice must not be in the stock twice, or two users would get the same one.
  if (std::ranges::find(_Stock, obj) == _Stock.end()) _Stock.push_back(obj);
}

void VHObjectPool::Cull(bool smartCull) {
  // With a limit of 2 and blocks of 2, smart culls take 7 idle objects to 5, 3 and then 2; a full
  // cull goes from 7 to 2 at once. At or below the limit num is not positive and nothing happens.
  int num = NumIdle() - _MaxPoolSize;
  if (smartCull) num = std::min(num, _AllocBlockSize);
  for (; num > 0; --num)
    if (VHPooledObject* obj = TakeIdle()) obj->Owner().Destroy();
}

void VHObjectPool::Release() {
  while (VHPooledObject* obj = TakeIdle()) obj->Owner().Destroy();
  Unregister();
}

void VHObjectPool::Populate(int num) {
  if (!_Template) {
    engine::LogError("VHObjectPool.Populate> Prefab is null!!");
    return;
  }
  for (; num > 0; --num) {
    GameObject& copy = engine::Instantiate(_Template->Owner(), &Owner());
    Hide(copy);
    auto* obj = copy.GetComponent<VHPooledObject>();
    // DespawnObject finds the way back through this; without it the copy would be destroyed
    // instead of reused.
    obj->OwnerPool = this;
    _Stock.push_back(obj);
  }
}

// Materials come with their textures when they are first asked for: now, not at the first spawn.
void VHObjectPool::PreloadResources(const GameObject& go) {
  std::vector<engine::Renderer*> renderers;
  go.CollectComponents(renderers);
  for (const engine::Renderer* renderer : renderers) renderer->SharedMaterials();
}

void VHObjectPool::Hide(GameObject& object) const {
  if (_HideOnDespawn)
    object.SetLocalPosition(kHidden);
  else
    object.SetActive(false);
}

// Passes over those that somebody else destroyed.
VHPooledObject* VHObjectPool::TakeIdle() {
  while (!_Stock.empty()) {
    VHPooledObject* obj = _Stock.back().Get();
    _Stock.pop_back();
    if (obj && !obj->IsDoomed()) return obj;
  }
  return nullptr;
}

void VHObjectPool::Unregister() {
  const auto found = _PoolDic.find(_PoolID);
  // Another live pool may hold the number by now, for instance when this one is destroyed late;
  // its entry has to stay.
  if (found != _PoolDic.end() && (!found->second || found->second == this)) _PoolDic.erase(found);
}

void VHObjectPool::Fields(engine::FieldVisitor& f) {
  f(FIELD(_PoolID));
  f(FIELD(_Template), engine::optional);
  f(FIELD(_AllocBlockSize));
  f(FIELD(_MinPoolSize));
  f(FIELD(_MaxPoolSize));
  f(FIELD(_OnMaxPoolSize));
  f(FIELD(_AutoCull));
  f(FIELD(_CullingSpeed));
  f(FIELD(_HideOnDespawn));
}

// A pool that a scene describes. One that code made may come here late, with its work done.
void VHObjectPool::OnCreated() {
  // Once Prepare has entered this pool, GetPool returns it, and the filled stock is not thrown
  // away and made anew.
  if (_Template && GetPool(_PoolID) != this) Prepare();
}

void VHObjectPool::OnUpdate() {
  const double now = engine::TheClock().UnscaledTime();
  if (!_AutoCull || now - _LastCullTime <= _CullingSpeed) return;
  _LastCullTime = now;
  Cull(true);
}
