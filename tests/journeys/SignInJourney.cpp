/*
 * Walks a player through the sign-in, the server list and the login against a practice server in
 * memory, with the failures that can come up at each stage. The Player fixture sets the client's
 * globals, starts it and goes straight to the sign-in scene. Its Frames drives the services, the
 * server and the engine together, and taps go through the same input that the screens read. Told
 * and Listed turn what is on the screen into short texts that the cases compare. Much of the
 * client's state is static, so the fixture's destructor has to clear it before the next case.
 */
#include <doctest/doctest.h>

#include "client/VHApp/VHAppDef.h"
#include "client/VHApp/VHSceneLoader.h"
#include "client/VHApp/VHSceneName.h"
#include "client/VHDataTable/VHServerNameDataTable.h"
#include "client/VHDefine/VHPPK.h"
#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHLocalization/VHStringTable.h"
#include "client/VHNetwork/VH_NETWORK_OBJECT.h"
#include "client/VHPlatformManager/VHPlatformManager.h"
#include "client/VHUI/VHStartClient.h"
#include "client/VHUI/VHUIServerSelect/VHUIServerSelect.h"
#include "client/VHUtils/VHExtentions.h"
#include "engine/assets/Resources.h"
#include "engine/base/Format.h"
#include "engine/base/Log.h"
#include "engine/net/MemoryNetwork.h"
#include "engine/services/Preferences.h"
#include "engine/services/RecordedServices.h"
#include "engine/ui/Pointer.h"
#include "server/practice/PracticeServer.h"
#include "tests/client/VHDataTable/Tables.h"

using State = VH_GLOBAL_DATA;

namespace {

// A Korean player with an account, in the sign-in scene, and the servers.
struct Player {
  Player() {
    engine::UsePreferences(&preferences);
    engine::UseResources("content/builtin");
    // Starts with fresh input, so that a press left over from an earlier case is not seen here.
    engine::TheInput() = engine::Input();
    services.device->system_language = 23;
    VH_NETWORK_OBJECT::Network = &network;
    VHAppDef::IP_ADDRESS = "127.0.0.1";
    VHAppDef::PLATFORM_LOGIN_PWD = "secret";
    // Where the walk ends.
    engine.AddSceneSource([](std::string_view name) -> engine::Engine::SceneBuilder {
      // The two scenes at the ends of the walk are empty here; the null leaves every other name to
      // other sources.
      if (name != VHSceneName::CHAR_SELECT && name != VHSceneName::LOGO) return nullptr;
      return [] {};
    });
    VHStartClient(engine);
    Frames(1);
    VHPlatformManager::Initialize();
    VHSceneLoader::LoadScene(VHSceneName::LOGIN);
    Frames(2);
    REQUIRE(IsIn(VHSceneName::LOGIN));
  }
  // The members still exist while this runs, so the client can log out through them. The pointers
  // to the network and the preferences are cleared because both are about to go.
  ~Player() {
    VHPlatformManager::LogOut();
    State::Initialize();
    VHAppDef::PLATFORM_LOGIN_PWD.clear();
    VH_NETWORK_OBJECT::Network = nullptr;
    engine::UsePreferences(nullptr);
  }

  // The server steps before the client, so a request sent in one frame is answered in the next at
  // the earliest.
  void Frames(int count) {
    for (; count > 0; --count) {
      services.Update();
      server.Step();
      engine.Frame();
      engine::TheInput().EndFrame();
    }
  }
  // Counts 60 frames to the second and two to spare: three seconds are 182 frames.
  void Wait(double seconds) { Frames(static_cast<int>(seconds * 60) + 2); }
  bool IsIn(std::string_view scene) const { return engine.ActiveScene()->name == scene; }
  // Presses at the widget's own origin and releases a frame later, so that the client sees both.
  void Tap(const engine::GameObject& widget) {
    engine::TheInput().Press(0, engine::PlaceOnScreen(widget).Apply({}));
    Frames(1);
    engine::TheInput().Release(0);
    Frames(1);
  }
  // A missing scene or widget ends the case here, before anything is done with a null pointer.
  engine::GameObject& Widget(std::string_view name) {
    engine::GameObject* found =
        VHUIScene::Current() ? FindChildByName(&VHUIScene::Current()->Owner(), name) : nullptr;
    REQUIRE(found);
    return *found;
  }
  void SignIn() {
    Tap(Widget("GoogleLoginBtn"));
    Frames(6);
    REQUIRE(IsIn(VHSceneName::SERVER_SELECT));
  }
  // Unlike SignIn this asks for no scene afterwards, because many cases expect to stay and be told
  // why.
  void Start() {
    Tap(Widget("GameStartBtn"));
    Frames(6);
  }

  // What the player is told: "banner 1001", "box 905", "critical 904"; empty for nothing.
  std::string Told() {
    VHUIScene& scene = *VHUIScene::Current();
    // Looks up the key of the shown text, so that cases can compare numbers whatever the language.
    const auto in = [](const char* kind, const engine::Ref<engine::GameObject>& layer) {
      const auto* label = layer->GetComponentInChildren<VHUIMsgBox>();
      return label ? engine::Format("{0} {1}", kind, VHStringTable::GetKey(label->MsgLbl->Get()))
                   : std::string();
    };
    const auto* banner = scene.NotiWndParent->GetComponentInChildren<VHUICommonMsg>();
    // The parts are joined without a gap, so a second message at the same time spoils the
    // comparison. The banner stays in the scene when it is hidden, hence the look at whether it is
    // active.
    return in("critical", scene.CriErrMsgBoxParent) + in("box", scene.MsgBoxParent) +
           (banner->Owner().IsActive()
                ? engine::Format("banner {0}", VHStringTable::GetKey(banner->MsgLbl->Get()))
                : "");
  }
  // The worlds on the screen, the selected one in brackets.
  std::string Listed() {
    std::string text;
    // Goes by what is active, as entries without a world stay in the list. Each world ends with a
    // space: two worlds with the first selected give "[1] 2 ".
    for (const auto& entry : VHUIServerSelect::Instance->ServerListUI->ServerInfoUI)
      if (entry->Owner().IsActive())
        text +=
            engine::Format(entry->_SelectImg->IsActive() ? "[{0}] " : "{0} ", entry->ServerNumber);
    return text;
  }

  engine::MemoryPreferences preferences;
  engine::RecordedServices services;
  engine::MemoryNetwork network;
  // Comes after the network it is built on, and expects the password that the constructor gives to
  // the client.
  PracticeServer server{network, {.password = "secret"}};
  engine::Engine engine;
  engine::PointerRouter router{engine};
  engine::LogCapture log;
};

}  // namespace

TEST_CASE_FIXTURE(Player, "from the sign-in to the characters of the chosen world") {
  CHECK(!Widget("DevLoginPanel").IsActive());
  // Set for the sign-in alone and put back right after it, because the value is static.
  const std::string no_news = std::exchange(VHAppDef::NOTICE_URL, "https://help.example/news");
  SignIn();
  VHAppDef::NOTICE_URL = no_news;
  CHECK(services.calls ==
        std::vector<std::string>{"event LOGIN GOOGLE=0", "web https://help.example/news 1232x720"});
  Tap(Widget("CloseBtn"));
  CHECK(services.calls.back() == "web closed");
  CHECK(preferences.GetString(VHPPK::LOGIN_ID) == "player@example.com");
  // The password must go to the store for secrets and never into the plain preferences.
  CHECK(!preferences.HasKey(VHPPK::LOGIN_PWD));
  services.secrets->Get("VH_LOGIN_PWD", [](const auto& kept) { CHECK(kept == "secret"); });
  CHECK(Listed() == "[1] 2 ");

  server.worlds[1].mEventExperience = 50;
  // Gives the list time to fetch the changed world before it is tapped; the 50 is checked after
  // the start.
  Wait(3);
  Tap(VHUIServerSelect::Instance->ServerListUI->ServerInfoUI[1]->Owner());
  CHECK(Listed() == "1 [2] ");
  Start();
  CHECK(IsIn(VHSceneName::CHAR_SELECT));
  CHECK(server.received == std::vector{VHRequestID::T_LOAD});
  CHECK(!State::G_ID.empty());
  CHECK(State::SelectedServerNumber == 2);
  CHECK(State::SelectedServerEventExperience == 50);
  CHECK(State::CurLoginServerPort == 50'002);
  CHECK(preferences.GetInt(VHPPK::SERVER_SELECT) == 2);
  CHECK(log.Lines() == std::vector<std::string>());
}

// Each SUBCASE runs the whole case again with a new Player, spoils one thing, and then goes
// through the common part below.
TEST_CASE_FIXTURE(Player, "a sign-in that fails tells so and starts anew") {
  SUBCASE("cancelled") {
    services.account.outcome = engine::SignInResult::kCancelled;
  }
  SUBCASE("no token") {
    services.account.id_token.clear();
  }
  SUBCASE("refused") {
    services.user = {.error = "no such user"};
  }
  SUBCASE("no password is set") {
    VHAppDef::PLATFORM_LOGIN_PWD.clear();
  }
  Tap(Widget("GoogleLoginBtn"));
  Frames(3);
  CHECK(Told() == "box 1000");
  CHECK(!VHPlatformManager::PlatformLogin);
  // The block on touches must be gone, or the player could not tap the box away.
  CHECK(!VHUIScene::Current()->TouchBlockObj->IsActive());
  Tap(Widget("OKBtn"));
  Frames(2);
  CHECK(IsIn(VHSceneName::LOGO));
}

TEST_CASE_FIXTURE(Player, "the list follows the locator") {
  // The remembered world is not among the two offered, so none is selected and starting only
  // brings a banner.
  preferences.SetInt(VHPPK::SERVER_SELECT, 7);
  SignIn();
  CHECK(Listed() == "1 2 ");
  Start();
  CHECK(Told() == "banner 10001");

  server.worlds[0].mActiveState = 0;
  server.worlds[1].mActiveState = 1;
  server.worlds[1].mNewStateInfo = 1;
  Wait(3);
  CHECK(Listed() == "2 ");
  // With the first world gone, the second moves up, so entry 0 now shows world 2.
  const auto& entry = VHUIServerSelect::Instance->ServerListUI->ServerInfoUI[0];
  CHECK(entry->_CheckingText->Get() == VHStringTable::Get(100022));
  CHECK(entry->NameLabel->color.a == 0.5f);
  CHECK(entry->_NewServerObj->IsActive());
  Tap(entry->Owner());
  Start();
  CHECK(Told() == "banner 10382");
  // The world can be tapped but not entered, and the login server must not even have been asked.
  CHECK(server.received.empty());

  // While the locator is silent, the list has to keep its last state, even though the world has
  // changed at the server.
  server.locator_answers = false;
  server.worlds[1].mActiveState = 2;
  Wait(7);
  CHECK(Listed() == "[2] ");
  server.locator_answers = true;
  Wait(9);
  CHECK(entry->NameLabel->color.a == 1);
  Start();
  CHECK(IsIn(VHSceneName::CHAR_SELECT));
}

TEST_CASE_FIXTURE(Player, "every refusal of the login has its message") {
  const std::pair<int, const char*> refusals[] = {
      {1, "banner 902"},    {2, "box 905"},      {3, "banner 1001"},    {4, "critical 1002"},
      {7, "critical 1005"}, {9, "banner 1007"},  {10, "critical 1008"}, {13, "banner 1010"},
      {14, "critical 906"}, {-1, "critical 906"}};
  SignIn();
  for (const auto& [result, told] : refusals) {
    CAPTURE(result);
    // Replaces the server's answer to the login by the bare result of this round.
    server.Answer(VHRequestID::T_LOAD,
                  [&](wire::Reader) { server.game.Send(VHPacketID::R_LOAD_OK, result); });
    Start();
    CHECK(Told() == told);
    CHECK(!VHUIScene::Current()->NetProcessPanel->Owner().IsActive());
    CHECK(!VH_NETWORK_OBJECT::Instance().IsSocketAlive());
    // Loads the server list again, so that each round starts without the message of the one
    // before.
    VHSceneLoader::LoadScene(VHSceneName::SERVER_SELECT);
    Frames(4);
  }
}

TEST_CASE_FIXTURE(Player, "a login server that is gone is told once") {
  SignIn();
  SUBCASE("before the connection") {
    server.refused_connections = 1;
    Start();
    CHECK(Told() == "critical 904");
  }
  SUBCASE("before its answer") {
    server.Answer(VHRequestID::T_LOAD);
    Start();
    // Waiting is not yet a failure: the panel shows, and nothing is told until the connection
    // ends.
    CHECK(Told() == "");
    CHECK(VHUIScene::Current()->NetProcessPanel->Owner().IsActive());
    server.HangUp();
    Frames(3);
    CHECK(Told() == "critical 904");
  }
  SUBCASE("nobody listens") {
    // Moves the worlds to a port where no server listens. The wait lets the client's list take it
    // over, and the message differs from that of a refused connection.
    for (auto& world : server.worlds) world.mWorldPort = 1;
    Wait(3);
    Start();
    CHECK(Told() == "critical 907");
  }
  CHECK(!VHUIScene::Current()->NetProcessPanel->Owner().IsActive());
  // A few more frames give a second message the time to appear; there must be just one.
  Frames(3);
  CHECK(VHUIScene::Current()->CriErrMsgBoxParent->Children().size() == 1);
  Tap(Widget("OKBtn"));
  Frames(2);
  CHECK(IsIn(VHSceneName::LOGO));
}
