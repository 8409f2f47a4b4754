/*
 * Times the scene engine: frames over many idle or updating components, and the copying of a whole
 * screen. The frame benchmarks hang their objects under one parent and run one frame before the
 * timing, which keeps first-frame work out of the figures. InstantiateScreen builds a template
 * once and copies it under a canvas.
 */
#include <benchmark/benchmark.h>

#include "engine/scene/Engine.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/DefaultLayout.h"
#include "engine/ui/Flow.h"
#include "engine/ui/Widgets.h"

using namespace engine;

namespace {

class Ticking : public Component {
 public:
  void OnUpdate() override { benchmark::DoNotOptimize(++count); }
  int count = 0;
};

// A hundred objects with rectangles, pictures, texts and buttons, as a dialog has them.
class Screen : public Component {
 public:
  // The counts give the lists their sizes when the default layout is made from this type.
  void Fields(FieldVisitor& f) {
    f(FIELD(buttons), 25);
    f(FIELD(labels), 22);
    f(FIELD(icons), 25);
  }
  std::vector<Ref<Button>> buttons;
  std::vector<Ref<Text>> labels;
  std::vector<Ref<Image>> icons;
};

// Counts the object itself too: a parent with two childless children gives 3.
int CountObjects(const GameObject& object) {
  int count = 1;
  for (const GameObject* child : object.Children()) count += CountObjects(*child);
  return count;
}

void FrameWithIdleObjects(benchmark::State& state) {
  Engine engine;
  GameObject& parent = GameObject::Create("idle");
  for (int i = 0; i < state.range(0); ++i)
    GameObject::Create("object", &parent).AddComponent<Image>();
  engine.Frame();
  for (auto _ : state) engine.Frame();
}
BENCHMARK(FrameWithIdleObjects)->Arg(100'000)->Unit(benchmark::kMicrosecond);

void FrameWithUpdates(benchmark::State& state) {
  Engine engine;
  GameObject& parent = GameObject::Create("busy");
  for (int i = 0; i < state.range(0); ++i)
    GameObject::Create("object", &parent).AddComponent<Ticking>();
  engine.Frame();
  for (auto _ : state) engine.Frame();
}
BENCHMARK(FrameWithUpdates)->Arg(10'000)->Unit(benchmark::kMicrosecond);

void InstantiateScreen(benchmark::State& state) {
  Engine engine;
  GameObject& canvas = GameObject::Create("Canvas");
  canvas.AddComponent<Canvas>();
  GameObject* screen = nullptr;
  // Built into the template scene, so the original is kept apart from the copies under the canvas.
  engine.BuildInto(engine.TemplateScene(), [&] { screen = &MakeDefaultLayout(TypeOf<Screen>()); });
  state.counters["objects"] = CountObjects(*screen);
  for (auto _ : state) {
    GameObject& copy = Instantiate(*screen, &canvas);
    // Only Instantiate is timed. The copy is destroyed and a frame run while the clock stands, so
    // copies don't pile up under the canvas.
    state.PauseTiming();
    copy.Destroy();
    engine.Frame();
    state.ResumeTiming();
  }
}
BENCHMARK(InstantiateScreen)->Unit(benchmark::kMicrosecond);

}  // namespace
