// From a character through the loading scene into its zone, and out again.

#include <doctest/doctest.h>

#include <algorithm>

#include "client/VHUI/VHUIGame/VHUIGame/VHUIGame.h"
#include "client/VHUI/VHUIGameLoading/VHGameLoader.h"
#include "engine/services/File.h"
#include "tests/journeys/Traveller.h"

namespace {

// What a damaged zone may bring along.
struct BrokenMap : VHMap {
  // Only switches its object on, so none of the set-up in VHMap::Initialize runs. The case of the
  // zone that can't be set up adds it to the first root of z001.
  void Initialize() override { engine::Ref<engine::GameObject>()->SetActive(true); }
};

}  // namespace

TEST_CASE("the whole way, from the first start into a zone, and again the next day") {
  PlayedWorld world;
  // The preferences belong to the world and not to a client. Both clients below share them and the
  // server, so the second one starts from what the first left there.
  world.preferences.SetInt(VHPPK::IS_TUTORIAL_PLAYED, 0);
  {
    // The inner block ends the first client before the second is built, as closing the program
    // would.
    PlayedClient client(world);
    client.Play(*engine::ReadFile("tests/journeys/walk.play"));
    // FAIL_CHECK records a failure and carries on, so all logged lines are reported and not just
    // the first.
    for (const std::string& line : client.log.Lines()) FAIL_CHECK(line);
  }
  PlayedClient client(world);
  client.Play(R"(
      wait scene 04_Login
      tap GoogleLoginBtn
      wait scene 05_ServerSelect
      tap GameStartBtn
      wait text Mira
      tap _StartGameBtn
      wait scene 08_Game)");
}

TEST_CASE_FIXTURE(Traveller, "into a zone, back to the characters, and lost") {
  EnterZone();
  // Instance is tested first because it can still be null in the frames before the game scene has
  // set it.
  Until([] { return VHGame::Instance && VHGame::Instance->GameStarted; });
  CHECK(VHUIScene::Current() == VHUIGame::Instance.Get());
  CHECK_FALSE(HasScene(VHSceneName::LOADING));
  CHECK(client.Scene() == "z001");
  CHECK_FALSE(client.engine.FindComponent<VHGameLoader>());
  CHECK(VHGame::Instance->MyPlayer->AvatarInfo.mAvatarName == "Hero");
  // Asked for before the player could tap: an awaited answer takes the taps.
  using enum VHRequestID;
  // Exactly one of each: zero would mean that the question was forgotten, two that it was asked
  // again.
  for (const VHRequestID id : {T_GET_MAILBOX_INFO, T_DEMAND_RANK_INFO})
    CHECK(std::ranges::count(world.server.received, id) == 1);
  // doctest runs the whole case anew for each innermost subcase, so each of them begins here with
  // a fresh client that stands in the zone.
  client.Frames(90);

  SUBCASE("a lost connection is told once, and leads to the start") {
    world.server.HangUp();
    Until([&] { return Boxes() > 0; });
    // A second box would need some frames to show up. Counting right after the first would miss
    // it.
    client.Frames(60);
    CHECK(Boxes() == 1);
    client.Play("tap OKBtn\n wait scene 02_Logo\n wait scene 03_Patch");
    CHECK_FALSE(HasScene(VHSceneName::GAME));
    // This state is global and outlives the scenes, so the way back to the start has to clear it.
    CHECK(VH_GLOBAL_DATA::NetErrorState == 0);
  }
  SUBCASE("the quit box leads to the characters, by a new login") {
    // Gives the last check of this subcase its meaning: the movement state is static and would
    // otherwise pass on to the next character.
    VHGame::Instance->MyPlayer->Auto.DoCurrentQuest(false);
    client.Play("back\n tap GoToCharSceneBtn\n wait scene 06_CharSelect\n wait text Hero");
    // One login brought the player in, the second belongs to the way back.
    CHECK(std::ranges::count(world.server.received, T_LOAD) == 2);
    CHECK_FALSE(State::AUTO_MOVE_INFO.IsAutoMoveState);  // the next one has other quests
  }
  // Each inner subcase breaks the login in its own way and sets the text to expect. The lines
  // after them run for each one and check that there is one box, no waiting panel, and a way to
  // the login scene.
  SUBCASE("a login server that fails on the way back is told once") {
    std::string told;
    const auto go_back = [&] { client.Play("back\n tap GoToCharSceneBtn"); };
    SUBCASE("away") {
      VH_GLOBAL_DATA::CurLoginServerIP = "10.9.9.9";
      told = "The server can't be reached";
      go_back();
    }
    SUBCASE("silent from the start") {
      // So many polls that the attempt neither succeeds nor fails by itself while the test runs.
      // It has to be given up by the client.
      world.network.SetConnectingPolls(1'000'000);
      told = "The server can't be reached";
      go_back();
    }
    SUBCASE("lost after the request") {
      world.server.Answer(T_LOAD);
      told = "The network can't be reached";
      go_back();
      // The hang-up must come after the request has arrived, or this would be the case of a server
      // out of reach. Until then there is only the waiting panel and no box.
      Until([&] { return std::ranges::count(world.server.received, T_LOAD) == 2; });
      client.Frames(30);
      CHECK(Boxes() == 0);
      CHECK(VHUIScene::Current()->NetProcessPanel->Owner().IsActive());
      world.server.HangUp();
    }
    SUBCASE("refused") {
      world.server.AnswerWith(T_LOAD, 3);
      told = "The network can't be reached";
      go_back();
    }
    Until([&] { return Boxes() > 0; });
    client.Frames(60);
    CHECK(Boxes() == 1);
    CHECK_FALSE(VHUIScene::Current()->NetProcessPanel->Owner().IsActive());
    // Takes back the million polls of the silent case, so that the way to the login scene isn't
    // held up by them.
    world.network.SetConnectingPolls(0);
    client.Play("wait text " + told + "\n tap OKBtn\n wait scene 04_Login");
  }
}

TEST_CASE_FIXTURE(Traveller, "what can go wrong on the way into a zone") {
  SUBCASE("a server that nobody reaches gives up after a minute, with few attempts") {
    VHAppDef::IP_ADDRESS = "10.9.9.9";
    EnterZone();
    const double start = engine::TheClock().RealTime();
    client.log.Lines();
    Until([&] { return Boxes() > 0; });
    // The tolerance is relative: 0.03 of about 61 lets the wait last from some 58.2 to 61.9
    // seconds.
    CHECK(engine::TheClock().RealTime() - start == doctest::Approx(60).epsilon(0.03));
    client.Play("wait text code -12");
  }
  SUBCASE("a zone that can't be set up is told") {
    EnterZone();
    // Stops at the first frame that has the scene, so that the broken map gets in before the
    // loader is done with the zone.
    Until([&] { return HasScene("z001"); });
    client.engine.FindScene("z001")->roots.front()->AddComponent<BrokenMap>();
    Until([&] { return Boxes() > 0; }, 600);
    client.Play("wait text -11\n tap OKBtn\n wait scene 03_Patch");
  }
  SUBCASE("a connection that breaks before the player is in is told once") {
    world.server.Answer(VHRequestID::T_ZONE_2);
    EnterZone();
    // Waits until the request has arrived, so that the connection breaks while its answer is due,
    // and not before the question.
    Until([&] { return std::ranges::count(world.server.received, VHRequestID::T_ZONE_2) == 1; });
    world.server.HangUp();
    Until([&] { return Boxes() > 0; });
    client.Frames(60);
    CHECK(Boxes() == 1);
    CHECK_FALSE(client.engine.FindComponent<VHGameLoader>());
  }
  SUBCASE("one that breaks while the loading picture fades is told in the game") {
    EnterZone();
    // The callback of the quit box is the sign that the game scene is being set up while
    // GameStarted is still false. The hang-up falls between the two.
    Until([] { return VHUIAppQuitBox::GotoCharSelectScene != nullptr; });
    world.server.HangUp();
    Until([&] { return VHGame::Instance->GameStarted; });
    CHECK(VHUIScene::Current() == VHUIGame::Instance.Get());
    CHECK(Boxes() == 1);
    client.Play("tap OKBtn\n wait scene 03_Patch");
  }
  SUBCASE("back to the start at any moment leaves nothing of the zone behind") {
    // Leaves after 0, 1, 2 and so on up to 11 frames, to hit different stages of loading. All
    // twelve rounds use the same client, so anything left over from one would also disturb the
    // next.
    for (int frames = 0; frames < 12; ++frames) {
      CAPTURE(frames);
      EnterZone();
      client.Frames(frames);
      VHApp::GotoStartScene();
      client.Frames(20);
      CHECK(client.Scene() == VHSceneName::PATCH);
      CHECK_FALSE(HasScene(VHSceneName::GAME));
      CHECK_FALSE(HasScene("z001"));
      CHECK_FALSE(client.engine.FindComponent<VHGameLoader>());
    }
  }
}

TEST_CASE("a new player's first steps, from the tour to level 5") {
  PlayedWorld world;
  world.preferences.SetInt(VHPPK::IS_TUTORIAL_PLAYED, 0);
  PlayedClient client(world);
  client.Play(*engine::ReadFile("tests/journeys/first-steps.play"));
  // Read from the client's own data, so the level has to have reached the client and not just the
  // server.
  CHECK(VH_GLOBAL_DATA::CUR_AVATAR().mLevel >= 5);
}
