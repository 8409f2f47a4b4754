/*
 * Keeps the game scene's object pools, a pool for each asset, made when it is first asked for.
 * Each public spawn method turns its ids into a pool ID and a loader, and Spawn runs the loader
 * and MakePool only if VHObjectPool knows no such pool. OnCreated sets up the parents that
 * MakePool needs, makes some UI and battle pools ahead of time and arranges the culling. While
 * this component lives, VHAssetServer reaches it through its GameObjPool pointer.
 */
#include "client/VHGame/VHGameObjPool/VHGameObjPool.h"

#include "client/VHDefine/VHAssetID/VHAssetID.h"
#include "client/VHDefine/VHAssetID/VHPoolID.h"
#include "client/VHUtils/VHExtentions.h"
#include "engine/base/Format.h"

using engine::GameObject;

COMPONENT(VHGameObjPool);

// Indexed by Kind, so the order must match the enum.
static constexpr const char* kNames[] = {"Effect",  "Bullet", "DropItem", "Pet",
                                         "Vehicle", "UI",     "BattleFx"};

void VHGameObjPool::Fields(engine::FieldVisitor& f) {
  f(FIELD(UIObjPoolParent));
  f(FIELD(UIDynamicInfoParent));
  f(FIELD(BattleFxParent));
}

void VHGameObjPool::OnCreated() {
  Instance = this;
  VHAssetServer::GameObjPool = this;
  // The templates of the UI kinds go below this object, so switching it off keeps them all
  // inactive.
  UIObjPoolParent->SetActive(false);
  for (int kind = EFFECT; kind < NUM_KINDS; ++kind) {
    // UI and BATTLE_FX stand last in the enum, so this picks both. Their pools hang below objects
    // that the scene provides and that stay active; the other kinds get a new parent, switched off
    // at once.
    const bool isUI = kind >= UI;
    GameObject* pools = kind == UI          ? UIDynamicInfoParent.Get()
                        : kind == BATTLE_FX ? BattleFxParent.Get()
                                            : &GameObject::Create(kNames[kind], &Owner());
    if (!isUI) pools->SetActive(false);
    _Parents[kind] = {pools, &GameObject::Create("Prefab", isUI ? UIObjPoolParent.Get() : pools)};
  }

  // The three numbers are block, least and most, in the order of Size. These calls must follow the
  // loop above, since MakePool hangs its objects below _Parents.
  Prepare(UI, 1002, {5, 10, 20});
  Prepare(UI, 1004, {2, 2, 2});
  Prepare(BATTLE_FX, 1010, {2, 6, 6});
  for (const int frequent : {1011, 1012}) Prepare(BATTLE_FX, frequent, {2, 4, 4});
  for (int assetID = 1013; assetID <= 1020; ++assetID) Prepare(BATTLE_FX, assetID, {2, 2, 2});

  const auto cull = [this] {
    // Null entries have to go first, because the loop calls through each pointer unchecked.
    std::erase(_PoolList, nullptr);
    for (const auto& pool : _PoolList) pool->Cull(true);
  };
  CallLater("Cull", 60, cull, 20);
}

void VHGameObjPool::OnDestroyed() {
  // A newer instance may have taken over already; the older one must not clear its pointers.
  if (Instance != this) return;
  Instance = nullptr;
  VHAssetServer::GameObjPool = nullptr;
}

VHObjectPool* VHGameObjPool::MakePool(Kind kind, std::int64_t poolID, GameObject* original,
                                      Size size) {
  // An asset that can't be loaded leaves no pool behind, so the next request for it tries to load
  // again.
  if (!original) return nullptr;
  // The template is a copy, so the component added below never ends up on the loaded original.
  GameObject& copy = engine::Instantiate(*original, _Parents[kind].templates.Get());
  copy.SetLocalPosition({});
  copy.Rect().position = {};
  auto* pooled = copy.GetComponent<VHPooledObject>();
  if (!pooled) pooled = &copy.AddComponent<VHPooledObject>();

  // An effect with pool ID 57 gets a holder named "Effect (57)".
  const std::string name = engine::Format("{0} ({1})", kNames[kind], poolID);
  GameObject& holder = GameObject::Create(name, _Parents[kind].pools.Get());
  VHPoolOptions options;
  options._AllocBlockSize = size.block;
  options._MinPoolSize = size.least;
  options._MaxPoolSize = size.most;
  // The pools don't cull themselves; the call set up in OnCreated does it for all in _PoolList.
  options._AutoCull = false;
  VHObjectPool* pool = VHObjectPool::NewPool(holder, poolID, pooled, options);
  _PoolList.push_back(pool);
  return pool;
}

template <class Load>
GameObject* VHGameObjPool::Spawn(Kind kind, std::int64_t poolID, Load load) {
  VHObjectPool* pool = VHObjectPool::GetPool(poolID);
  // The empty Size takes its defaults: blocks of 2, at least 2, at most 4.
  if (!pool) pool = MakePool(kind, poolID, load(), {});
  return VHObjectPool::SpawnObject(pool);
}

void VHGameObjPool::Prepare(Kind kind, int assetID, Size size) {
  const auto poolID =
      kind == UI ? VHPoolID::GetUIObjPoolID(assetID) : VHPoolID::GetBattleFxPoolID(assetID);
  // A pool that is there already keeps its size, and its asset isn't loaded again.
  if (!VHObjectPool::IsPoolExist(poolID))
    MakePool(kind, poolID, VHAssetServer::LoadUIObj(assetID), size);
}

GameObject* VHGameObjPool::SpawnEffect(int id) {
  return Spawn(EFFECT, VHPoolID::GetEffectPoolID(id),
               [=] { return VHAssetServer::LoadEffect(id); });
}

GameObject* VHGameObjPool::SpawnBullet(int id) {
  return Spawn(BULLET, VHPoolID::GetBulletPoolID(id),
               [=] { return VHAssetServer::LoadBullet(id); });
}

GameObject* VHGameObjPool::SpawnDropItem(int index) {
  return Spawn(DROP_ITEM, VHPoolID::GetDropItemPoolID(index),
               [=] { return VHAssetServer::LoadDropItem(index); });
}

GameObject* VHGameObjPool::SpawnPetObj(int resIdx, int modelIdx) {
  // A pool goes by a single number, so the two indexes are first joined into one asset ID.
  return Spawn(PET, VHPoolID::GetPetPoolID(VHAssetID::GetPetAssetID(resIdx, modelIdx)),
               [=] { return VHAssetServer::LoadPetObj(resIdx, modelIdx); });
}

GameObject* VHGameObjPool::SpawnVehicle(int resIdx) {
  return Spawn(VEHICLE, VHPoolID::GetVehiclePoolID(resIdx),
               [=] { return VHAssetServer::LoadVehicleObj(resIdx); });
}

GameObject* VHGameObjPool::SpawnUIObj(int id) {
  return Spawn(UI, VHPoolID::GetUIObjPoolID(id), [=] { return VHAssetServer::LoadUIObj(id); });
}

GameObject* VHGameObjPool::SpawnBattleFx(int id) {
  // Loaded just like a UI object, but under a pool ID of its own kind, so that its pool hangs
  // below BattleFxParent.
  return Spawn(BATTLE_FX, VHPoolID::GetBattleFxPoolID(id),
               [=] { return VHAssetServer::LoadUIObj(id); });
}
