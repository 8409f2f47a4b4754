/*
 * Exercises helpers for scene objects and tasks in an engine whose frames the test drives by hand.
 * Checks before and after engine.Frame tell what happens at once from what waits for the frame.
 * The tasks report through local variables that their callbacks hold by reference.
 */
#include "client/VHUtils/VHExtentions.h"

#include <doctest/doctest.h>

#include <stdexcept>
#include <string>

#include "client/VHUtils/VHStepTaskUtils.h"
#include "engine/scene/Engine.h"

using engine::GameObject;
using engine::Ref;

TEST_CASE("shortcuts for scene objects") {
  engine::Engine engine;
  GameObject& root = GameObject::Create("Root");
  GameObject& first = GameObject::Create("First", &root);
  GameObject& deep = GameObject::Create("X", &first);
  GameObject::Create("X", &root);
  // The search goes down into First before it comes to root's own X, so the deeper one wins.
  CHECK(FindChildByName(&root, "X") == &deep);
  CHECK(FindChildByName(&root, "Root") == &root);
  CHECK(FindChildByName(&root, "x") == nullptr);

  deep.SetLocalPosition({1, 2, 3});
  AttachChildObj(&root, &deep);
  CHECK(deep.Parent() == &root);
  CHECK(deep.LocalPosition() == engine::Vec3{});
  // The offset's x and y go to the rectangle, whereas the plain variant above resets the position
  // to zero.
  AttachChildUIObj(&first, &deep, {4, 5, 6});
  CHECK(deep.Rect().position == engine::Vec2{4, 5});
  SetLayerRecurs(&root, 3);
  CHECK(deep.Layer() == 3);

  // The children leave the list at once but live until the frame has run, and only then does the
  // Ref turn false.
  const Ref<GameObject> child = &first;
  DestroyAllChildren(&root);
  CHECK(root.Children().empty());
  CHECK(child);
  engine.Frame();
  CHECK_FALSE(child);

  // All of them bear it when there is nothing.
  SafeDestroy(child);
  AttachChildObj(&root, child);
  DestroyAllChildren(nullptr);
  CHECK_FALSE(IsActiveSelf(nullptr));
}

TEST_CASE("tasks that wait for success or tell their failure") {
  engine::Engine engine;
  struct Worker : engine::Component {};
  auto& worker = GameObject::Create("Worker").AddComponent<Worker>();

  int asked = 0;
  std::string ended;
  const auto start = [&](float timeout, int successAt) {
    asked = 0;
    ended.clear();
    worker.StartTask(VHStepTaskUtils::WaitUntilSuccess(
        [&, successAt] { return ++asked == successAt; }, timeout, 0.5f,
        [&](bool success) { ended = success ? "yes" : "no"; }));
  };
  // With no time to wait, the task fails at its start without asking once.
  start(0, 1);
  CHECK(ended == "no");
  CHECK(asked == 0);
  // Three questions half a second apart span one second, so eleven frames of 0.1 reach the third.
  start(5, 3);
  for (int i = 0; i < 11; ++i) engine.Frame(0.1);
  CHECK(ended == "yes");
  // The count never equals 0 after ++asked, so this one can only time out.
  start(1, 0);
  for (int i = 0; i < 20; ++i) engine.Frame(0.1);
  CHECK(ended == "no");
  CHECK(asked == 2);

  const auto run = [&](bool fails) {
    // The flag is a parameter because a coroutine keeps its parameters in its own frame, while a
    // capture stays in the lambda object.
    const auto routine = [](bool fails) -> engine::Task<> {
      co_await engine::NextFrame();
      if (fails) throw std::runtime_error("broken");
    };
    ended.clear();
    VHStepTaskUtils::StartThrowingStepTask(worker, routine(fails), [&](std::exception_ptr failure) {
      try {
        if (failure) std::rethrow_exception(failure);
        ended = "well";
      } catch (const std::exception& e) {
        ended = e.what();
      }
    });
    CHECK(ended.empty());
    engine.Frame();
  };
  run(false);
  CHECK(ended == "well");
  run(true);
  CHECK(ended == "broken");

  auto task = worker.StartTask(VHStepTaskUtils::WaitUntilSuccess([] { return false; }, 5, 1));
  SafeStopStepTask(&worker, task);
  CHECK_FALSE(task.IsRunning());
}
