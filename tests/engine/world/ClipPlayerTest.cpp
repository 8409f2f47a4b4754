/*
 * Plays short clips on a small figure and reads the time back from the position of its hand.
 * MakeClip moves the hand so that its x equals the clip's own time, which lets a test compare Hand
 * with a time worked out by hand. Figure supplies a fresh engine, figure and player for each case,
 * and Frame moves the player on.
 */
#include "engine/world/ClipPlayer.h"

#include <doctest/doctest.h>

#include "engine/scene/Engine.h"

using namespace engine;

namespace {

ClipPlayer::Clip MakeClip(ClipWrap wrap, float length = 2) {
  auto clip = std::make_shared<AnimationClip>();
  clip->name = "clip";
  clip->length = length;
  clip->wrap = wrap;
  // The track names the hand alone although it hangs below the arm, so it must be found deeper
  // than the root's own children.
  clip->tracks = {{"Hand", {{0, {}}, {length, {length, 0, 0}}}, {}, {}}};  // x is the clip's time
  return clip;
}

// Members are set up in this order: the engine first, then root, which hand and player build on.
struct Figure {
  Engine engine;
  GameObject& root = GameObject::Create("Root");
  GameObject& hand = GameObject::Create("Hand", &GameObject::Create("Arm", &root));
  ClipPlayer& player = root.AddComponent<ClipPlayer>();
  float Hand() const { return hand.LocalPosition().x; }
};

}  // namespace

TEST_CASE_FIXTURE(Figure, "wrap modes") {
  // Clips are 2 long. Loop at 7 is three rounds and 1 more; PingPong at 2.5 is on its way back at
  // 4 - 2.5 = 1.5, and at 4.5 it is 0.5 into the next round.
  struct {
    ClipWrap wrap;
    double after;
    float pose;
    bool playing;
  } const cases[] = {
      {ClipWrap::Once, 0.5, 0.5f, true},     {ClipWrap::Once, 2.5, 2, false},
      {ClipWrap::Loop, 2.5, 0.5f, true},     {ClipWrap::Loop, 7, 1, true},
      {ClipWrap::PingPong, 2.5, 1.5f, true}, {ClipWrap::PingPong, 4.5, 0.5f, true},
  };
  for (const auto& c : cases) {
    CAPTURE(c.after);
    // Takes the place of the clip from the case before, as the name is the same.
    player.AddClip(MakeClip(c.wrap), "a");
    REQUIRE(player.Play("a"));
    for (int i = 0; i < 4; ++i) engine.Frame(c.after / 4);
    CHECK(Hand() == doctest::Approx(c.pose));
    CHECK(player.IsPlaying() == c.playing);
  }
}

TEST_CASE_FIXTURE(Figure, "clips by name") {
  CHECK(!player.Play());
  CHECK(!player.Current());
  const auto idle = MakeClip(ClipWrap::Loop), strike = MakeClip(ClipWrap::Once, 1);
  player.AddClip(idle, "idle");
  player.AddClip(strike, "strike");
  CHECK(!player.Play("jump"));
  // The first clip added is current without being played, and a failed Play doesn't change that.
  CHECK(player.Current() == idle);
  CHECK(player.Play("strike"));
  CHECK(player.Current() == strike);
  player.AddClip(idle, "strike");  // replaces
  CHECK(player.Find("strike") == idle);
  CHECK(player.Names() == std::vector<std::string>{"idle", "strike"});

  GameObject& copy = Instantiate(root);
  CHECK(copy.GetComponent<ClipPlayer>()->Find("idle") == idle);
  // A copy gets the clips but doesn't start playing.
  CHECK(!copy.GetComponent<ClipPlayer>()->IsPlaying());
}

TEST_CASE_FIXTURE(Figure, "speed, jumps, rest and stop") {
  player.AddClip(MakeClip(ClipWrap::Loop), "run");
  player.AddClip(MakeClip(ClipWrap::Once), "die");
  player.Play("run");
  engine.Frame(0.25);
  player.SetSpeed(2);
  engine.Frame(0.25);
  // 0.25 at normal speed and 0.25 at double speed make 0.75.
  CHECK(Hand() == doctest::Approx(0.75));

  player.SetEnabled(false);
  engine.Frame(0.2);
  CHECK(Hand() == doctest::Approx(0.75));
  CHECK(player.IsPlaying());
  player.SetEnabled(true);
  engine.Frame(0.25);
  // The 0.2 that passed while disabled is not made up for: 0.75 + 2 * 0.25.
  CHECK(Hand() == doctest::Approx(1.25));

  player.Play("die");  // at its own speed
  player.SetNormalizedTime(1);
  engine.Frame(0.01);
  CHECK(Hand() == 2);
  CHECK(!player.IsPlaying());
  player.SetNormalizedTime(0.25f);
  // Applies the new time at once, without a frame and although nothing plays: a quarter of 2 is
  // 0.5.
  player.Pose();
  CHECK(Hand() == 0.5f);
  player.Stop();
  CHECK(!player.IsPlaying());
  CHECK(player.NormalizedTime() == 0);
  engine.Frame(0.1);
  // Stop sets the time back but leaves the hand where it was.
  CHECK(Hand() == 0.5f);
}

TEST_CASE_FIXTURE(Figure, "a figure that no camera sees keeps its pose and plays on") {
  // The figure has no camera to see it, so the hand stays at 0 while time goes on: 0.25 of 2 is
  // 0.125.
  player.always_pose = false;
  player.AddClip(MakeClip(ClipWrap::Once), "a");
  player.Play("a");
  engine.Frame(0.25);
  CHECK(Hand() == 0);
  CHECK(player.IsPlaying());
  CHECK(player.NormalizedTime() == 0.125f);
}
