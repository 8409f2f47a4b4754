/*
 * Runs object pools in an engine whose frames are stepped by hand, because trimming and
 * destruction take effect as frames pass. PoolTest builds an owner and a template, and Make
 * registers pool 7 on them; the cases then spawn and despawn objects and read back idle counts and
 * the owner's children. Spawning goes by pool or number, while despawning needs the object alone.
 * The last case works through the global pools, across a scene change.
 */
#include "client/VHCommon/VHObjectPool/VHObjectPool.h"

#include <doctest/doctest.h>

#include "client/VHCommon/VHObjectPool/VHGlobalObjPool.h"
#include "client/VHDefine/VHAssetID/VHPoolID.h"
#include "engine/base/Log.h"
#include "engine/scene/Engine.h"

using engine::GameObject;

namespace {

// Members are built in this order, so the engine exists before the objects are created and is
// destroyed after the fields below it.
struct PoolTest {
  engine::Engine engine;
  GameObject& owner = GameObject::Create("Pool");
  GameObject& model = GameObject::Create("Model");
  VHPooledObject* pTemplate = &model.AddComponent<VHPooledObject>();
  VHObjectPool* pool = nullptr;

  VHObjectPool& Make(const VHPoolOptions& options = {}) {
    pool = VHObjectPool::NewPool(owner, 7, pTemplate, options);
    return *pool;
  }
};

}  // namespace

TEST_CASE_FIXTURE(PoolTest, "a pool grows by blocks and is trimmed on its timer") {
  Make({._CullingSpeed = 1});
  CHECK(pool->NumIdle() == 2);
  GameObject* out[3];
  for (GameObject*& go : out) go = pool->Spawn();
  CHECK(out[2]->IsActive());
  // The third spawn found nothing idle, so the pool added another two: three lent and one idle
  // make four children.
  CHECK(owner.Children().size() == 4);

  int despawned = 0;
  out[0]->GetComponent<VHPooledObject>()->OnDespawn = [&] { ++despawned; };
  GameObject& elsewhere = GameObject::Create("Elsewhere");
  out[0]->SetParent(&elsewhere);
  // out[0] comes back twice. The second call must change nothing, or OnDespawn would count 2 and
  // the same object would be idle twice.
  for (GameObject* go : {out[0], out[0], out[1], out[2]}) VHObjectPool::DespawnObject(go);
  CHECK(despawned == 1);
  CHECK(pool->NumIdle() == 4);
  CHECK(out[0]->Parent() == &owner);
  CHECK_FALSE(out[0]->IsActive());

  const auto wait = [&](double seconds) {
    for (; seconds > 0; seconds -= 0.1) engine.Frame(0.1);
  };
  wait(4.5);
  CHECK(pool->NumIdle() == 4);
  wait(1);
  CHECK(pool->NumIdle() == 2);
  CHECK(owner.Children().size() == 2);
}

TEST_CASE_FIXTURE(PoolTest, "a pool may refuse to grow, and may hide what is idle") {
  Make({._MinPoolSize = 1,
        ._OnMaxPoolSize = VHPoolOptions::EPoolExceededMode::StopSpawning,
        ._HideOnDespawn = true});
  GameObject* go = owner.Children()[0];
  // With _HideOnDespawn an idle object stays active and is moved far away instead; spawning brings
  // it back to 0.
  CHECK(go->IsActive());
  CHECK(go->LocalPosition().x == -99999);
  CHECK(pool->Spawn() == go);
  CHECK(go->LocalPosition().x == 0);
  CHECK(pool->Spawn() == nullptr);
  CHECK(VHObjectPool::SpawnObject(8) == nullptr);
}

TEST_CASE_FIXTURE(PoolTest, "a number belongs to the live pool that took it") {
  Make();
  GameObject& other = GameObject::Create("Other");
  // The number is taken, so the existing pool comes back, and the other owner and the size of 9
  // are ignored.
  CHECK(VHObjectPool::NewPool(other, 7, pTemplate, {._MinPoolSize = 9}) == pool);
  CHECK(pool->NumIdle() == 2);
  CHECK(VHObjectPool::NewPool(other, 8, nullptr, {}) == nullptr);
  auto& rival = other.AddComponent<VHObjectPool>();
  CHECK_THROWS(rival.Prepare(7, pTemplate, {}));
  CHECK(VHObjectPool::GetPool(7) == pool);

  // The successor registers while the old pool still waits for the end of the frame.
  GameObject* lent = pool->Spawn();
  // Taken out from under the owner, the lent object isn't destroyed along with it.
  lent->SetParent(nullptr);
  owner.Destroy();
  CHECK_FALSE(VHObjectPool::IsPoolExist(7));
  GameObject& next = GameObject::Create("Next");
  VHObjectPool* successor = VHObjectPool::NewPool(next, 7, pTemplate, {});
  // The old pool ends in this frame and must not take the successor's registration with it.
  engine.Frame();
  CHECK(VHObjectPool::GetPool(7) == successor);
  CHECK(successor->NumIdle() == 2);

  // What has lost its pool is destroyed; what was destroyed outside isn't lent.
  engine::Ref<GameObject> left = lent;
  VHObjectPool::DespawnObject(left);
  // Both idle objects are marked for destruction but not yet gone, so Spawn has to pass over them
  // and build a new block of two.
  for (GameObject* child : next.Children()) child->Destroy();
  GameObject* fresh = successor->Spawn();
  engine.Frame();
  CHECK_FALSE(left);
  CHECK(fresh->IsActive());
  CHECK(next.Children().size() == 2);
}

TEST_CASE_FIXTURE(PoolTest, "the global pools survive scenes and end with a reset") {
  auto& pools = VHGlobalObjPool::Instance();
  CHECK(pools.Owner().Name() == "_VHGlobalObjPool");
  pools.Initialize();
  CHECK(pools.SpawnPCSkeleton(1, 1) == nullptr);

  GameObject& skeleton = engine::Instantiate(model, pools.PCParent().Child("Prefab"));
  pools.Created = true;
  pools.AddPool(pools.PCParent(), "PC_001_001", VHPoolID::GetPCSkeltonPoolID(1, 1),
                skeleton.GetComponent<VHPooledObject>(), {._AutoCull = false});
  engine.AddSceneSource([](auto) { return [] {}; });
  engine.LoadScene("Next", engine::LoadMode::Single);
  engine.Frame();
  std::vector<GameObject*> out;
  for (int i = 0; i < 6; ++i) out.push_back(pools.SpawnPCSkeleton(1, 1));
  for (GameObject* go : out) VHObjectPool::DespawnObject(go);
  VHObjectPool* pool = VHObjectPool::GetPool(VHPoolID::GetPCSkeltonPoolID(1, 1));
  CHECK(pool->NumIdle() == 6);
  pools.StartCulling();
  // 59 seconds pass without a trim, the next 2 seconds take two objects, and 20 more take another
  // two, down to the starting size.
  for (int i = 0; i < 590; ++i) engine.Frame(0.1);
  CHECK(pool->NumIdle() == 6);
  for (int i = 0; i < 20; ++i) engine.Frame(0.1);
  CHECK(pool->NumIdle() == 4);
  for (int i = 0; i < 200; ++i) engine.Frame(0.1);
  CHECK(pool->NumIdle() == 2);

  // On an instance already in use, Initialize acts as a reset: the pool and the Created flag go,
  // and two children remain.
  pools.Initialize();
  CHECK(pools.SpawnPCSkeleton(1, 1) == nullptr);
  CHECK_FALSE(pools.Created);
  CHECK(pools.Owner().Children().size() == 2);
}
