/*
 * Checks how widgets are moved over time by clips on an Animator or ClipPlayer, by a Timeline of
 * such clips, and by tweens. Most layouts are written as JSON and built through Stage;
 * engine.Frame then advances the time by a chosen number of seconds, and the values of the widgets
 * are compared with what the keys give at that time. Keys are written with their time first.
 */
#include <doctest/doctest.h>

#include "engine/base/Log.h"
#include "engine/scene/Engine.h"
#include "engine/scene/Layout.h"
#include "engine/ui/Graphics.h"
#include "engine/ui/Motion.h"
#include "engine/world/Animator.h"
#include "engine/world/Timeline.h"

using namespace engine;

namespace {

// doctest makes a new fixture for each case, so each one starts with a fresh engine.
struct Stage {
  // Builds inside the active scene and stops the case if the layout has any problem. root is read
  // right after BuildInto, which therefore has to run the function before it returns.
  GameObject& Build(const char* layout) {
    GameObject* root = nullptr;
    std::vector<std::string> problems;
    engine.BuildInto(*engine.ActiveScene(),
                     [&] { root = &BuildLayout(ParseJson(layout), problems); });
    REQUIRE(problems == std::vector<std::string>());
    return *root;
  }
  Engine engine;
};

}  // namespace

TEST_CASE_FIXTURE(Stage, "clips that stand in a layout move, scale and fade widgets on a trigger") {
  GameObject& root = Build(R"({
    "Animator": {"clips": [
      {"name": "open", "clip": {"length": 1, "tracks": {
        "": {"alphas": [[0, 0], [1, 1]]},
        "Badge": {"places": [[0, 0,-40], [1, 0,0]], "scales": [[0, 1,1,1], [1, 3,3,1]]}}}},
      {"name": "beat", "clip": {"length": 0.5, "wrap": "loop"}}]},
    "children": [{"name": "Badge"}]})");
  Animator& animator = *root.GetComponent<Animator>();
  GameObject& badge = *root.Child("Badge");
  CHECK(animator.Find("open")->length == 1);
  CHECK(animator.Find("beat")->wrap == ClipWrap::Loop);

  animator.SetTrigger("open");
  engine.Frame(0.25);
  // A quarter of the way: -40 * 0.75 = -30 for the place, 1 + 2 * 0.25 = 1.5 for the scale.
  CHECK(badge.Rect().position == Vec2{0, -30});
  CHECK(badge.LocalScale().x == 1.5f);
  // The track with the empty path drives the animator's own object. The layout names no
  // AlphaGroup, so playing the alphas has to supply one.
  CHECK(root.GetComponent<AlphaGroup>()->alpha == 0.25f);
  // An unknown trigger is remembered, yet the clip that is running goes on to its end.
  animator.SetTrigger("fail_broken");  // no clip for it
  CHECK(animator.LastTrigger() == "fail_broken");
  engine.Frame(1);
  CHECK(badge.Rect().position == Vec2{0, 0});
  CHECK(!animator.IsPlaying());

  // auto_play takes effect while the layout is built: no trigger and no frame is needed.
  CHECK(Build(R"({"ClipPlayer": {"auto_play": true, "clips": [{"clip": {"length": 9}}]}})")
            .GetComponent<ClipPlayer>()
            ->IsPlaying());

  // A trigger set while the animator is disabled waits. The badge keeps the end scale of 3, and
  // half a second after enabling the clip is at 1 + 2 * 0.5 = 2.
  animator.SetEnabled(false);
  animator.SetTrigger("open");
  engine.Frame(0.5);
  CHECK(badge.LocalScale().x == 3);
  animator.SetEnabled(true);
  engine.Frame(0.5);
  CHECK(badge.LocalScale().x == 2);
}

TEST_CASE_FIXTURE(Stage, "a clip that is none is told of") {
  std::vector<std::string> problems;
  const LogCapture log;
  // In turn: no length, an unknown wrap, a place without its y, and keys that go back in time.
  for (const char* clip : {R"({"length": 0})", R"({"length": 1, "wrap": "never"})",
                           R"({"length": 1, "tracks": {"a": {"places": [[0, 1]]}}})",
                           R"({"length": 1, "tracks": {"a": {"alphas": [[1, 1], [0, 0]]}}})"}) {
    // Cleared each time, so that the count below is of this clip alone.
    problems.clear();
    BuildLayout(ParseJson(R"({"ClipPlayer": {"clips": [{"clip": )" + std::string(clip) + "}]}}"),
                problems);
    CHECK(problems.size() == 1);
  }
}

TEST_CASE_FIXTURE(Stage, "a timeline plays the steps of its tracks and tells when it stops") {
  GameObject& root = Build(R"({
    "Timeline": {"tracks": [
      {"name": "Box", "object": "Box", "steps": [
        {"wait": 1, "clip": {"length": 1, "tracks": {"": {"places": [[0, 5,0], [1, 10,0]]}}}},
        {"clip": {"length": 1, "tracks": {"": {"places": [[0, 10,0], [1, 20,0]]}}}}]},
      {"steps": [{"clip": {"length": 0.5, "tracks": {"Lid": {"places": [[0, 0,0], [0.5, 8,0]]}}}}]}]},
    "children": [{"name": "Box"}, {"name": "Lid"}]})");
  Timeline& timeline = *root.GetComponent<Timeline>();
  // References to the live positions, so each check reads the value of that moment.
  const float &box = root.Child("Box")->Rect().position.x,
              &lid = root.Child("Lid")->Rect().position.x;
  int stops = 0;
  timeline.on_stopped = [&](Timeline&) { ++stops; };
  // The longest track counts: 1 of waiting and two clips of 1 make 3, against 0.5 for the other.
  CHECK(timeline.Length() == 3);

  timeline.Play();
  // Play shows the first key at once, although the step still waits for a second.
  CHECK(box == 5);
  engine.Frame(0.25);
  engine.Frame(0.25);
  CHECK(lid >= 4);
  for (int i = 0; i < 4; ++i) engine.Frame(0.5);
  // 2.5 seconds in, the second clip is halfway from 10 to 20; the tolerance is wide.
  CHECK(box == doctest::Approx(15).epsilon(0.2));
  CHECK(stops == 0);
  for (int i = 0; i < 3; ++i) engine.Frame(0.5);
  CHECK(box == 20);
  CHECK(lid == 8);
  CHECK(stops == 1);
  CHECK(!timeline.IsPlaying());

  // Skipped before it was ever seen
  timeline.tracks[0].steps.pop_back();
  timeline.SetTime(timeline.Length());
  timeline.Evaluate();
  timeline.Stop();
  CHECK(box == 10);
  CHECK(stops == 2);
}

TEST_CASE_FIXTURE(Stage, "widgets move, fade and fill in a sequence, again and again") {
  GameObject& arrow = GameObject::Create("Arrow");
  Image& image = arrow.AddComponent<Image>();
  arrow.Rect().position = {3, 5};
  engine.TheTweens().Start(
      {.steps = {MoveTo(arrow, {3, 85}, 1, Ease::OutExpo), FadeTo(image, 0, 0.5, Ease::Linear)},
       .endless = true});
  // The steps run one after the other: the move takes 1, then the fade is halfway through its 0.5.
  // A further 0.25 completes the round, and both values start over.
  engine.Frame(1.25);
  CHECK(arrow.Rect().position == Vec2{3, 85});
  CHECK(image.color.a == 0.5f);
  engine.Frame(0.25);
  CHECK(arrow.Rect().position == Vec2{3, 5});
  CHECK(image.color.a == 1);

  engine.TheTweens().Start(FillTo(image, 0, 2));
  engine.Frame(1);
  CHECK(image.fill == 0.5f);
  // The sequence outlives one of its targets: 1.25 into the second round the arrow has arrived and
  // the fade has no image.
  GameObject::Destroy(image);
  engine.Frame(0.25);  // nothing is left to fill or to fade
  CHECK(arrow.Rect().position == Vec2{3, 85});
}
