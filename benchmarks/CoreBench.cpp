/*
 * Times three basic paths of the client: a broadcast to ten listeners, a round trip through an
 * object pool, and the start up to the logo scene. The three share no state of their own.
 */
#include <benchmark/benchmark.h>

#include <memory>
#include <vector>

#include "client/VHCommon/VHMessenger/VHMessenger.h"
#include "client/VHCommon/VHObjectPool/VHObjectPool.h"
#include "client/VHUI/VHStartClient.h"
#include "engine/assets/Resources.h"
#include "engine/scene/Engine.h"
#include "engine/services/RecordedServices.h"

namespace {

// Registers its own address, so it must stay where it was built; the vector of ten below is const
// and doesn't grow.
struct Listener : VHListener {
  Listener() {
    VHMessenger<int, int>::RegisterListener(VHMsnLRT::ADD_LISTENER, VHMsgID::R_USE_ITEM_HOTKEY_OK,
                                            {this, &Listener::OnUsed});
  }
  void OnUsed(int result, int slot) { sum += result + slot; }
  long sum = 0;
};

void BroadcastToTenListeners(benchmark::State& state) {
  const std::vector<Listener> listeners(10);
  for (auto _ : state) VHMessenger<int, int>::Broadcast(VHMsgID::R_USE_ITEM_HOTKEY_OK, 0, 1);
  benchmark::DoNotOptimize(listeners.front().sum);
}
BENCHMARK(BroadcastToTenListeners);

void SpawnAndDespawn(benchmark::State& state) {
  engine::Engine engine;
  auto& effect = engine::GameObject::Create("Effect").AddComponent<VHPooledObject>();
  VHObjectPool* pool =
      VHObjectPool::NewPool(engine::GameObject::Create("Pool"), 1, &effect, {._MinPoolSize = 50});
  // The object goes back before the next Spawn, so one at most is out at a time.
  for (auto _ : state) VHObjectPool::DespawnObject(pool->Spawn());
}
BENCHMARK(SpawnAndDespawn);

// All that the client itself does before the logo can be drawn; the window is the program's.
void ColdStartToTheLogo(benchmark::State& state) {
  // Each start gets new services and a new engine, and taking them down is timed as well. The loop
  // ends only when the logo scene becomes active.
  for (auto _ : state) {
    engine::RecordedServices services;
    engine::Engine engine;
    engine::UseResources("content/builtin");
    VHStartClient(engine);
    while (engine.ActiveScene()->name != "02_Logo") {
      services.Update();
      engine.Frame();
    }
  }
}
BENCHMARK(ColdStartToTheLogo)->Unit(benchmark::kMillisecond);

}  // namespace
