/*
 * Starts the client on a simulated phone and checks what a cold start, a return to the start and
 * quitting do to its state. The Phone fixture wraps the hooks in VHUpperRooms, so that each call
 * is noted by name in steps before it goes on to the real one. The cases compare those steps with
 * the expected order, and look at scenes, singletons, options and the device next to them. Hooks
 * and options are static, so the fixture resets some on entry and replaces the hooks on leaving.
 */
#include <doctest/doctest.h>

#include <string>
#include <vector>

#include "client/VHApp/VHApp.h"
#include "client/VHApp/VHAppCfg.h"
#include "client/VHApp/VHAppOption.h"
#include "client/VHApp/VHSceneLoader.h"
#include "client/VHApp/VHSceneName.h"
#include "client/VHAsset/VHAssetServer.h"
#include "client/VHCommon/VHObjectPool/VHGlobalObjPool.h"
#include "client/VHCommon/VHUpperRooms.h"
#include "client/VHDefine/E_COUNTRY_CODE.h"
#include "client/VHGame/VHGameDef/VHGameDef.h"
#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHLocalization/VHStringTable.h"
#include "client/VHNetwork/VH_NETWORK_OBJECT.h"
#include "client/VHSoundManager/VHSoundManager.h"
#include "client/VHUI/VHStartClient.h"
#include "client/VHUtils/VHResolutionUtil.h"
#include "engine/assets/Resources.h"
#include "engine/base/Log.h"
#include "engine/content/AssetLibrary.h"
#include "engine/net/MemoryNetwork.h"
#include "engine/services/RecordedServices.h"
#include "tests/engine/content/Samples.h"

namespace {

// A new installation on a phone with a notch on its left. Notes when the rooms above take part.
struct Phone {
  Phone() {
    engine::UsePreferences(&preferences);
    engine::UseResources("content/builtin");
    services.device->SetScreen({2400, 1080}, {100, 0, 2300, 1080});
    // The language and the quitting mark outlast a case, and an earlier one may have set them.
    VHAppOption::Language.Take(0);
    VHApp::IsQuitting = false;
  }
  ~Phone() {
    // The wrapped hooks hold a pointer to this fixture, so they are replaced before it is gone.
    for (const auto& [hook, name] : hooks) *hook = [] {};
    engine::UsePreferences(nullptr);
  }
  void Start() {
    VHStartClient(engine);
    // Comes after the client is set up, so that the notes wrap the hooks as the client leaves
    // them.
    TakeNotes();
  }
  void TakeNotes() {
    for (const auto& [hook, name] : hooks)
      *hook = [this, name, inner = *hook] {
        steps.push_back(name);
        inner();
      };
  }
  void Frames(int count) {
    for (; count > 0; --count) {
      services.Update();
      engine.Frame();
    }
  }
  bool IsIn(std::string_view scene) const { return engine.ActiveScene()->name == scene; }

  engine::MemoryPreferences preferences;
  engine::RecordedServices services;
  engine::Engine engine;
  engine::LogCapture log;
  std::vector<std::string> steps;
  const std::vector<std::pair<std::function<void()>*, const char*>> hooks = {
      {&VHUpperRooms::CreateNetwork, "create network"},
      {&VHUpperRooms::CreateSounds, "create sounds"},
      {&VHUpperRooms::CloseNetwork, "close network"},
      {&VHUpperRooms::ClearAssets, "clear assets"},
      {&VHUpperRooms::InitGlobalData, "reset data"}};
};

// The order counts, as the cases compare it step by step.
const std::vector<std::string> kReset = {"close network", "clear assets", "reset data"};

}  // namespace

TEST_CASE_FIXTURE(Phone, "cold start: from the first scene to the logo, with one reset") {
  services.device->system_language = 22;  // Japanese
  services.device->application_version = "37";
  preferences.SetInt("OPT_ENABLE_SHADOW", 0);
  Start();
  Frames(1);
  CHECK(IsIn(VHSceneName::START));
  CHECK(VHCountry::COUNTRY_CODE == E_COUNTRY_CODE::PH);
  CHECK(preferences.GetInt("OPT_LANGUAGE") == 10);
  CHECK(VHGameDef::MAX_NICKNAME_LENGTH == 12);
  CHECK(VHAppCfg::APP_VERSION == 37);
  CHECK_FALSE(VHAppOption::EnableShadow);
  CHECK(VHStringTable::Get(1) == "Yes");
  CHECK(services.device->target_frame_rate == 60);

  // One frame and these four still show the first scene; the sixth brings the logo.
  Frames(4);
  CHECK(IsIn(VHSceneName::START));
  Frames(1);
  CHECK(IsIn(VHSceneName::LOGO));
  CHECK(VHSceneLoader::IPARAM == -1);
  CHECK(services.device->ScreenSize() == engine::Vec2{1600, 720});
  // 2400 by 1080 becomes 1600 by 720, a factor of two thirds, so the notch of 100 becomes 67 after
  // rounding. The same margin is kept on the right, which leaves 1600 - 134 = 1466.
  const engine::Rect area = VHResolutionUtil::Screen.SafeArea;
  CHECK(area.x == 67);
  CHECK(area.width == 1600 - 2 * 67);

  std::vector<std::string> expected = {"create network", "create sounds"};
  expected.insert(expected.end(), kReset.begin(), kReset.end());
  CHECK(steps == expected);
  CHECK(log.Lines() == std::vector<std::string>());
}

TEST_CASE_FIXTURE(Phone,
                  "back to the start: the client is reset, its singletons and options stay") {
  Start();
  Frames(7);
  VHApp* const app = &VHApp::Instance();
  VHSoundManager* const sounds = &VHSoundManager::Instance();
  VHGlobalObjPool* const pools = &VHGlobalObjPool::Instance();
  VH_NETWORK_OBJECT* const channel = &VH_NETWORK_OBJECT::Instance();
  engine::MemoryNetwork network;
  VH_NETWORK_OBJECT::Network = &network;
  const auto server = network.Listen("10.0.0.1", 7000);
  int connected = -1;
  // The references are to the channel and the result, which both outlive the task. The result
  // starts at -1, so the 0 below can only come from the connection.
  const auto connect = [](VH_NETWORK_OBJECT& net, int& result) -> engine::Task<> {
    result = co_await net.Connect_2("10.0.0.1", 7000);
  };
  engine.StartTask(connect(*channel, connected));
  Frames(3);
  CHECK(connected == 0);
  CHECK(channel->IsSocketAlive());
  // From here on the case leaves a trace in each part of the client, to see which ones the reset
  // clears and which it keeps.
  VH_GLOBAL_DATA::USER_ID = "player";
  VHAssetServer::SetBundle("data_kr", OpenPacked({}));
  pools->Created = true;
  VHStringTable::Set(1, "from a bundle");
  VHAppOption::EnableEffect = false;
  VHAppOption::FrameRateIndex = 0;
  CHECK(services.device->target_frame_rate == 30);
  // Changes the rate of the device but not the option. After the reset the rate is 30 again, as
  // the option says.
  VHApp::SetTargetFrameRateByIndex(VHApp::POWER_SAVE);
  CHECK(services.device->target_frame_rate == 15);
  int ticks = 0;
  services.background.Start(1, [&](int) { ++ticks; });
  steps.clear();

  VHApp::GotoStartScene();
  // The call only asks for the return; the reset happens in the next frame.
  CHECK(steps.empty());
  Frames(1);
  CHECK(steps == kReset);
  CHECK(IsIn(VHSceneName::LOGO));
  CHECK(&VHApp::Instance() == app);
  CHECK(&VHGlobalObjPool::Instance() == pools);
  CHECK(&VHSoundManager::Instance() == sounds);
  CHECK(&VH_NETWORK_OBJECT::Instance() == channel);
  CHECK_FALSE(channel->IsSocketAlive());
  CHECK(VH_GLOBAL_DATA::USER_ID.empty());
  CHECK_FALSE(VHAssetServer::FindBundle("data_kr"));
  CHECK_FALSE(pools->Created);
  CHECK(VHStringTable::Get(1) == "Yes");
  CHECK_FALSE(VHAppOption::EnableEffect);
  CHECK(services.device->target_frame_rate == 30);
  // The background job must have ended with the reset, so five more frames add no tick.
  const int before = ticks;
  Frames(5);
  CHECK(ticks == before);
  // The network is local to this case, so the static pointer to it must not stay.
  VH_NETWORK_OBJECT::Network = nullptr;
}

TEST_CASE_FIXTURE(Phone, "a start straight in the logo scene boots, and resets once") {
  // Leaves out VHStartClient, so loading the logo scene has to boot the client by itself.
  engine::ConnectAssets(engine);
  TakeNotes();
  VHSceneLoader::LoadScene(VHSceneName::LOGO);
  Frames(1);
  CHECK(VHApp::IsValid());
  // Two steps for creating and three for one reset make 5; a second reset would make it 8.
  CHECK(steps.size() == 2 + kReset.size());
}

TEST_CASE_FIXTURE(Phone, "quitting closes the channel, once for good") {
  Start();
  Frames(7);
  steps.clear();
  const std::string page = std::exchange(VHAppDef::MARKET_GOOGLE, "https://store.example/app");
  VHApp::GotoStorePage();
  VHAppDef::MARKET_GOOGLE = page;
  CHECK(services.calls == std::vector<std::string>{"open https://store.example/app"});
  CHECK(VHApp::IsQuitting);
  CHECK(services.device->IsQuitting());
  // Quitting closes the channel a single time and clears neither assets nor data.
  CHECK(steps == std::vector<std::string>{"close network"});
}
