/*
 * Lets simulated time pass and compares what tween callbacks wrote down. The fixture's steps
 * append their name and progress in tenths to one string, which is cleared before the frame under
 * test, so a comparison covers one frame's callbacks and their order.
 */
#include <doctest/doctest.h>

#include <string>

#include "engine/scene/Engine.h"

using namespace engine;

namespace {

struct Stage {
  Engine engine;
  Tweens& tweens = engine.TheTweens();
  GameObject& target = GameObject::Create("Target");
  std::string told;
  // The lambdas keep name as a bare pointer, so it must outlive the tween, as a literal does.
  // Halves round away from zero: t = 0.75 gives 7.5 and is told as 8.
  Tween Step(const char* name, double duration, Loop loop = Loop::None) {
    return {
        .target = &target,
        .duration = duration,
        .loop = loop,
        .step = [=, this](float t) { told += name + std::to_string(std::lround(t * 10)) + " "; },
        .finished = [=, this] { told += std::string(name) + "! "; }};
  }
  std::string After(double seconds) {
    told.clear();
    engine.Frame(seconds);
    return told;
  }
};

}  // namespace

TEST_CASE_FIXTURE(Stage, "steps run one after the other, and a long frame skips none") {
  tweens.Start({.steps = {Step("a", 1), Step("b", 0.5), Step("c", 1)},
                .finished = [this] { told += "end"; }});
  CHECK(After(0.5) == "a5 ");
  CHECK(After(0.25) == "a8 ");
  // The time reaches 1.7: a ends at 1, b at 1.5, and the 0.2 left over goes to c.
  CHECK(After(0.95) == "a10 a! b10 b! c2 ");
  CHECK(After(1) == "c10 c! end");
  CHECK(After(1) == "");
}

TEST_CASE_FIXTURE(Stage, "an endless sequence begins anew from where it was") {
  const TweenHandle handle = tweens.Start({.steps = {Step("a", 1), Step("b", 1)}, .endless = true});
  CHECK(After(1.5) == "a10 a! b5 ");
  // At 2.5 both steps are set back to 0, the last one first, before a takes the remaining 0.5.
  CHECK(After(1) == "b10 b! b0 a0 a5 ");
  CHECK(handle.IsRunning());
  tweens.Start({.steps = {Step("x", 0)}, .endless = true});  // takes no time, and ends each frame
  CHECK(After(0.25).starts_with("a8 x10 x! "));
}

TEST_CASE_FIXTURE(Stage, "loops and eases") {
  tweens.Start(Step("r", 1, Loop::Restart));
  tweens.Start(Step("p", 1, Loop::PingPong));
  CHECK(After(0.8) == "r8 p8 ");
  // After 1.6 in all, Restart is at 0.6 of its second run and PingPong on its way back at 2 - 1.6
  // = 0.4.
  CHECK(After(0.8) == "r6 p4 ");
  for (const Ease ease : {Ease::Linear, Ease::InSine, Ease::OutExpo, Ease::OutQuad}) {
    CHECK(Eased(ease, 0) == doctest::Approx(0));
    CHECK(Eased(ease, 1) == doctest::Approx(1));
  }
  CHECK(Eased(Ease::InSine, 0.5f) < 0.4f);
  CHECK(Eased(Ease::OutExpo, 0.5f) > 0.9f);
}

TEST_CASE_FIXTURE(Stage, "a tween ends by its handle, from inside, and silently with its target") {
  TweenHandle handle = tweens.Start({.steps = {Step("a", 1), Step("b", 1)}});
  After(0.5);
  handle.Kill();
  CHECK(!handle.IsRunning());
  CHECK(After(1) == "");

  // The step reads handle by reference, so it kills the tween just stored there; finished must
  // then stay silent.
  handle = tweens.Start({.target = &target,
                         .step = [&](float) { handle.Kill(); },
                         .finished = [this] { told += "finished"; }});
  CHECK(After(2) == "");

  handle = tweens.Start({.steps = {Step("a", 1), Step("b", 1)}});
  target.DestroyNow();
  CHECK(After(1) == "");
  CHECK(!handle.IsRunning());
}

TEST_CASE_FIXTURE(Stage, "a task waits for a tween") {
  // The stage is a parameter because a coroutine keeps its parameters, while captures stay behind
  // in the lambda object.
  const auto run = [](Stage& s) -> Task<> {
    const TweenHandle first = s.tweens.Start(s.Step("a", 1));
    co_await Ended(first);
    s.told += "then";
  };
  engine.StartTask(run(*this));
  CHECK(After(1) == "a10 a! ");
  CHECK(After(0.1) == "then");
}
