/*
 * Drives the engine frame by frame and checks the order in which objects, scenes, tasks and
 * delayed calls come alive and end. A probe component writes its hooks into one shared trace,
 * which the tests take and clear between steps, so a comparison covers only what happened since
 * the last take. Time moves by the seconds handed to Frame. Later cases let hooks, callbacks and
 * tasks throw or destroy their own surroundings and check that the rest goes on.
 */
#include <doctest/doctest.h>

#include "engine/base/Log.h"
#include "engine/scene/Engine.h"

using namespace engine;

namespace {

std::string trace;

class Probe : public Component {
 public:
  void Fields(FieldVisitor& f) {
    f(FIELD(friend_));
    f(FIELD(list_));
    f(FIELD(text_));
  }
  void OnCreated() override { Note('c'); }
  void OnEnabled() override { Note('e'); }
  void OnFirstFrame() override { Note('f'); }
  void OnUpdate() override { Note('u'); }
  void OnDisabled() override {
    Note('d');
    // Runs after the note, so the trace shows this hook before whatever the callback sets off.
    if (on_disabled) on_disabled();
  }
  void OnDestroyed() override {
    Note('x');
    if (on_destroyed) on_destroyed();
  }
  // Adds the object's name, one letter for the hook and a space: "bc be " means that b was created
  // and then enabled.
  void Note(char hook) { trace += Owner().Name() + hook + ' '; }

  Ref<Probe> friend_;
  std::vector<Ref<GameObject>> list_;
  std::string text_;
  std::function<void()> on_disabled, on_destroyed;
};

// Stands in where a component is needed but the trace should stay as it is.
class Quiet : public Component {};

std::string Take() {
  return std::exchange(trace, {});
}

}  // namespace

TEST_CASE("hooks come in their order and in pairs") {
  Engine engine;
  // Drops notes that an earlier case may have left, as the trace outlives the engines.
  Take();
  GameObject& a = GameObject::Create("a");
  a.SetActive(false);
  GameObject& b = GameObject::Create("b", &a);
  b.AddComponent<Probe>();
  // Under an inactive parent even the created hook waits; both hooks come once the parent is
  // active.
  CHECK(Take() == "");
  a.SetActive(true);
  CHECK(Take() == "bc be ");
  engine.Frame();
  CHECK(Take() == "bf bu ");
  b.SetActive(false);
  b.SetActive(true);
  // Turning it off and on repeats only the disabled and enabled hooks. Created and first frame
  // don't come again.
  CHECK(Take() == "bd be ");
  engine.Frame();
  CHECK(Take() == "bu ");

  Ref<GameObject> ref = &b;
  b.Destroy();
  // The second call changes nothing: the destroyed hook shows up once below.
  b.Destroy();
  // Destroy only marks the object. Until the frame ends the reference and the parent's list still
  // hold it, but searches already pass it over.
  CHECK(ref);
  CHECK(a.GetComponentInChildren<Probe>() == nullptr);
  CHECK(a.Children().size() == 1);
  engine.Frame();
  // It still gets its update in this last frame, and only then the closing pair.
  CHECK(Take() == "bu bd bx ");
  CHECK(!ref);
  CHECK(a.Children().empty());
  // A reference to a destroyed object counts as empty and throws when used.
  CHECK_THROWS_AS(ref->Name(), NullReference);
}

TEST_CASE("a destroyed hook may make, show and destroy objects") {
  Engine engine;
  GameObject& first = GameObject::Create("1");
  first.AddComponent<Probe>().on_destroyed = [] {
    GameObject::Create("2").AddComponent<Probe>();
    GameObject::Create("3").Destroy();
  };
  first.Destroy();
  engine.Frame();
  CHECK(engine.FindComponent<Probe>()->Owner().Name() == "2");
  // Only "2" is left, so "3", marked while the frame was already clearing up, went in the same
  // round.
  CHECK(engine.ActiveScene()->roots.size() == 1);
}

TEST_CASE("a copy refers to itself where the original did") {
  Engine engine;
  Ref<GameObject> outside = &GameObject::Create("outside");
  Ref<GameObject> original;
  engine.BuildInto(engine.TemplateScene(), [&] {
    original = &GameObject::Create("row");
    GameObject& child = GameObject::Create("child", original.Get());
    Probe& probe = original->AddComponent<Probe>();
    probe.friend_ = &child.AddComponent<Probe>();
    // One entry lies inside the copied tree and one outside it, so the copy has to treat them
    // differently.
    probe.list_ = {&child, outside};
    probe.text_ = "text";
  });
  CHECK(!original->IsActive());
  Take();
  GameObject& copy = Instantiate(*original);
  // The parent gets both of its hooks before the child gets its first.
  CHECK(Take() == "rowc rowe childc childe ");
  const Probe& probe = *copy.GetComponent<Probe>();
  // References within the tree now lead to the copied child; the one to the outside object below
  // is kept as it was.
  CHECK(probe.friend_->Owner().Parent() == &copy);
  CHECK(probe.list_[0] == copy.Child("child"));
  CHECK(probe.list_[1] == outside);
  CHECK(probe.text_ == "text");
}

TEST_CASE("a single scene load ends all but the survivors first") {
  Engine engine;
  engine.AddSceneSource([](std::string_view name) -> Engine::SceneBuilder {
    if (name == "none") return nullptr;
    // The name is copied into the builder, which runs later, when the view may no longer be valid.
    return [name = std::string(name)] { GameObject::Create(name).AddComponent<Probe>(); };
  });
  GameObject::Create("keeper").SurviveSceneLoads();
  const auto one = engine.LoadScene("one", LoadMode::Single);
  // Loading only begins here; the next frame carries it out.
  CHECK(!one->done);
  engine.Frame();
  engine.LoadScene("two", LoadMode::Additive);
  engine.Frame();
  CHECK(engine.ActiveScene()->name == "one");
  Take();
  engine.LoadScene("three", LoadMode::Single);
  engine.Frame();
  // The newer scene ends first, and both have ended before the new one is built, which then gets
  // its first update in the same frame.
  CHECK(Take() == "twod twox oned onex threec threee threef threeu ");
  CHECK(engine.Scenes().front()->roots[0]->Name() == "keeper");

  LogCapture log;
  const auto none = engine.LoadScene("none", LoadMode::Single);
  engine.Frame();
  // A load that fails still counts as done, so a waiting caller is not stuck. It has no scene, and
  // the current one stays.
  CHECK(none->done);
  CHECK(none->scene.expired());
  CHECK(engine.ActiveScene()->name == "three");
  CHECK(log.Contains("none"));
}

TEST_CASE("tasks start at once and end with their object") {
  Engine engine;
  std::string steps;
  // The string comes as a reference parameter, which the coroutine keeps while suspended, so the
  // string has to outlive the task.
  const auto child = [](std::string& out) -> Task<int> {
    out += "child ";
    co_await NextFrame();
    co_return 5;
  };
  const auto parent = [&](std::string& out) -> Task<> {
    out += "start ";
    const int five = co_await child(out);
    out += std::to_string(five) + ' ';
    co_await Seconds(1);
    out += "late ";
  };
  Quiet& quiet = GameObject::Create("q").AddComponent<Quiet>();
  const TaskHandle task = quiet.StartTask(parent(steps));
  // Starting runs the task right up to its first wait, here inside the awaited child.
  CHECK(steps == "start child ");
  engine.Frame();
  CHECK(steps == "start child 5 ");
  engine.Frame(0.9);
  CHECK(task.IsRunning());
  quiet.Owner().SetActive(false);
  // Being active again doesn't revive the task: 1.9 seconds have passed after the next frame, yet
  // "late" isn't added.
  quiet.Owner().SetActive(true);
  engine.Frame(1);
  CHECK(steps == "start child 5 ");
  CHECK(!task.IsRunning());

  LogCapture log;
  const auto failing = []() -> Task<> {
    co_await NextFrame();
    throw std::runtime_error("broken step");
  };
  engine.StartTask(failing());
  // The exception leaves the task, not the frame: it ends up in the log.
  engine.Frame();
  CHECK(log.Contains("broken step"));
}

TEST_CASE("delayed calls go on while the object is inactive") {
  Engine engine;
  Quiet& quiet = GameObject::Create("q").AddComponent<Quiet>();
  int once = 0, often = 0;
  quiet.CallLater("once", 1, [&] { ++once; });
  quiet.CallLater(
      "often", 0.5, [&] { ++often; }, 0.5);
  quiet.Owner().SetActive(false);
  for (int i = 0; i < 4; ++i) engine.Frame(0.5);
  CHECK(once == 1);
  // Four frames of 0.5 make 2 seconds: the repeated call is due at 0.5, 1, 1.5 and 2, the single
  // one at 1.
  CHECK(often == 4);
  quiet.CancelCall("often");
  engine.Frame(1);
  CHECK(often == 4);
}

TEST_CASE("a hook that fails does not stop the others") {
  class Failing : public Component {
   public:
    // Using an empty reference throws, so this update fails in each frame.
    void OnUpdate() override { Ref<GameObject>()->SetActive(true); }
  };
  Engine engine;
  LogCapture log;
  engine.BeforeUpdates([] { throw std::runtime_error("touch"); });
  engine.TheTweens().Start({.target = &GameObject::Create("t"),
                            .step = [](float) { throw std::runtime_error("tween"); }});
  engine.AddSceneSource([](auto) -> Engine::SceneBuilder { throw std::runtime_error("source"); });
  engine.LoadScene("x", LoadMode::Single);
  GameObject::Create("bad").AddComponent<Failing>();
  GameObject::Create("good").AddComponent<Probe>();
  engine.Frame();
  for (const char* line : {"Failing>", "touch", "tween", "source"}) CHECK(log.Contains(line));
  // The healthy object was made after the failing one and still gets its update.
  CHECK(Take().ends_with("goodu "));
}

TEST_CASE("objects may end, move and wake one another from inside their last hooks") {
  Engine engine;
  Take();
  GameObject& top = GameObject::Create("t");
  GameObject& refuge = GameObject::Create("r");
  Probe* probes[3];
  for (int i = 0; i < 3; ++i)
    probes[i] = &GameObject::Create(std::to_string(i), &top).AddComponent<Probe>();
  engine.Frame();
  Take();
  const Ref<GameObject> saved = &probes[2]->Owner();
  int made = 0;
  // While the tree is being switched off, this hook tries to switch it on and to destroy it again.
  // Neither may restart the hooks already under way.
  probes[0]->on_disabled = [&] {
    top.SetActive(true);
    top.DestroyNow();
  };
  probes[0]->on_destroyed = [&] {
    // Moving the third object out of the dying tree saves it: the trace shows it enabled again and
    // never destroyed.
    saved->SetParent(&refuge);
    // An object made under a dying parent goes with it. It was never active, so only its destroyed
    // hook runs.
    GameObject::Create("late", &top).AddComponent<Probe>();
    ++made;
  };
  // The top itself can't be saved in this way: the refuge ends up with a single child, the third
  // object.
  probes[1]->on_destroyed = [&] { top.SetParent(&refuge); };
  top.DestroyNow();
  CHECK(Take() == "0d 1d 2d 0x 2e 1x latex ");
  top.SetAsLastSibling();  // of no use any more, but no harm
  top.SurviveSceneLoads();
  engine.Frame();
  CHECK(Take() == "2u ");
  CHECK(made == 1);
  CHECK(saved->Parent() == &refuge);
  CHECK(refuge.Children().size() == 1);

  // Without end: the frame comes to one all the same.
  std::function<void()> again = [&] {
    // Each destroyed object makes and destroys a successor, so clearing up until nothing is left
    // would never end.
    Probe& next = GameObject::Create("again").AddComponent<Probe>();
    next.on_destroyed = again;
    next.Owner().Destroy();
  };
  again();
  engine.Frame();
  engine.Frame();
  // The hooks read this variable by reference. Emptying it breaks the chain, so a hook that runs
  // when the engine ends makes no successor with a working hook.
  again = nullptr;
  Take();
}

TEST_CASE("a task ends with its component, whoever ends it") {
  Engine engine;
  int steps = 0;
  const auto walk = [](int& out, std::function<bool()> until) -> Task<> {
    // The condition is passed by reference, so the wait calls the one kept in the task and not a
    // copy. The count goes up once per frame that the task survives.
    for (;; ++out) co_await Until(std::ref(until)), co_await NextFrame();
  };
  GameObject& object = GameObject::Create("o");
  Quiet* quiet = &object.AddComponent<Quiet>();
  const TaskHandle first = quiet->StartTask(walk(steps, [] { return true; }));
  engine.Frame();
  CHECK(steps == 1);
  GameObject::Destroy(*quiet);
  engine.Frame();
  engine.Frame();
  // Destroying the component waits for the end of the frame, so one more step is counted, and none
  // in the frame after.
  CHECK(steps == 2);
  CHECK(!first.IsRunning());

  // By its own condition, which lives in the task.
  quiet = &object.AddComponent<Quiet>();
  bool end = false;
  const TaskHandle second =
      quiet->StartTask(walk(steps, [&object, &end, big = std::string(99, 'x')] {
        // The condition destroys the object whose task is calling it. The long text is read
        // afterwards to show that the task's memory is kept until the call returns.
        if (end) object.DestroyNow();
        return big.empty();
      }));
  // Set only after the start: the first check had to fail and leave the task waiting.
  end = true;
  engine.Frame();
  CHECK(!second.IsRunning());
}

TEST_CASE("real time comes from the device, before and after an engine starts") {
  struct Device : engine::TimeSource {
    double RealSeconds() const override { return 5; }
    std::int64_t UtcMilliseconds() const override { return 7; }
    int LocalOffsetSeconds() const override { return 0; }
  } device;
  // Set before there is an engine, so the checks below also show that starting one doesn't replace
  // the source.
  engine::TheClock().UseSource(&device);
  {
    engine::Engine engine;
    CHECK(engine::TheClock().RealTime() == 5);
    CHECK(engine::TheClock().UtcMilliseconds() == 7);
  }
  // The device is a local object, so the clock must let go of it before it disappears.
  engine::TheClock().UseSource(nullptr);
}
