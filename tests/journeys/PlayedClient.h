/*
 * Plays the real client against a practice server within one process, over a network in memory,
 * while the content comes from a local HTTP server. PlayedWorld holds what a restart leaves
 * untouched, and PlayedClient is one run on top of it, so a test can make several clients in turn
 * for one world. Each Frame steps the server, the services and the engine, and Play repeats it
 * until its script is through. Both set globals of the client and the engine and undo them when
 * destroyed, so only one of each may live at a time.
 */
#pragma once

#include <chrono>
#include <filesystem>
#include <string>
#include <thread>
#include <vector>

#include "client/VHApp/VHApp.h"
#include "client/VHApp/VHAppDef.h"
#include "client/VHApp/VHAppOption.h"
#include "client/VHAsset/VHAssetServer.h"
#include "client/VHDefine/VHPPK.h"
#include "client/VHLocalization/VHLocalization.h"
#include "client/VHNetwork/VH_NETWORK_OBJECT.h"
#include "client/VHUI/VHStartClient.h"
#include "client/VHUI/VHUICommon/VHUIScene.h"
#include "engine/assets/BundleCache.h"
#include "engine/assets/Resources.h"
#include "engine/base/Log.h"
#include "engine/net/MemoryNetwork.h"
#include "engine/services/Preferences.h"
#include "engine/services/RecordedServices.h"
#include "engine/ui/Input.h"
#include "engine/ui/Pointer.h"
#include "engine/web/HttpServer.h"
#include "engine/window/PlayScript.h"
#include "server/practice/PracticeServer.h"
#include "tests/engine/services/TempFolder.h"

// What outlives a run of the client: its device's memory, and the servers with the packed content.
struct PlayedWorld {
  explicit PlayedWorld(const std::string& content_folder = Packed()) : content(content_folder) {
    VHAppDef::LIVE_CDN_URL = content.Url();
    // Address and password must equal those given to the server below, or the client could not log
    // in.
    VHAppDef::IP_ADDRESS = "10.0.0.1";
    VHAppDef::PLATFORM_LOGIN_PWD = "pass";
    VH_NETWORK_OBJECT::Network = &network;
    engine::UsePreferences(&preferences);
    preferences.SetInt(VHPPK::IS_TUTORIAL_PLAYED, 1);  // who plays knows the screen
    if (content_folder != Packed()) return;  // only the real content has all design tables
    LoadTables(content_folder);
    // The server is built before the tables are loaded, so its realm is fitted to them only now.
    server.realm.FitToTables();
    server.realm.jackpot_odds = 0;  // its news would cover what a script taps
  }
  ~PlayedWorld() {
    VH_NETWORK_OBJECT::Network = nullptr;
    engine::UsePreferences(nullptr);
    VHAppDef::LIVE_CDN_URL = earlier_url;
    VHAppDef::IP_ADDRESS = earlier_address;
    VHAppDef::PLATFORM_LOGIN_PWD.clear();
  }
  PlayedWorld(const PlayedWorld&) = delete;
  PlayedWorld& operator=(const PlayedWorld&) = delete;

  static std::string Packed() {
    const auto program = std::filesystem::read_symlink("/proc/self/exe");
    // Goes up two levels from the running program: build/debug/bin/journeys leads to
    // build/debug/content. The link it reads exists on Linux.
    return program.parent_path().parent_path() / "content";
  }

  // Initialized before the constructor's body runs, so these keep the values from before the
  // change, for the destructor.
  const std::string earlier_url = VHAppDef::LIVE_CDN_URL, earlier_address = VHAppDef::IP_ADDRESS;
  engine::HttpServer content;
  engine::MemoryNetwork network;
  PracticeServer server{network, {.address = "10.0.0.1", .password = "pass"}};
  engine::MemoryPreferences preferences;
  TempFolder cache_folder;
};

// One run of the whole client, played by the steps of PlayScript.
struct PlayedClient {
  explicit PlayedClient(PlayedWorld& w, int language = VHLocalization::ENGLISH)
      : world(w), cache(w.cache_folder / "bundles") {
    // These globals outlive a client, so a flag or a touch left by the last run is cleared first.
    VHApp::IsQuitting = false;
    engine::TheInput() = {};
    engine::UseBundleCache(&cache);
    engine::UseResources(PlayedWorld::Packed() + "/builtin");
    services.device->system_language = language;
    services.device->SetScreen({1600, 720});
    // Comes last, because the client finds its cache, resources, language and screen size already
    // set when it starts.
    VHStartClient(engine);
  }
  ~PlayedClient() {
    // The loaded assets are dropped while the cache is still in place.
    VHAssetServer::Clear();
    engine::UseBundleCache(nullptr);
  }

  void Frame(double seconds = 1 / 60.0) {
    // The server goes first, so that its answers can reach the client in the same frame. The input
    // is closed last, after the engine has seen it.
    world.server.Step();
    services.Update();
    engine.Frame(seconds);
    engine::TheInput().EndFrame();
    // Content comes over a real network.
    if (Scene() == VHSceneName::PATCH) std::this_thread::sleep_for(std::chrono::milliseconds(1));
  }
  void Frames(int count) {
    for (; count > 0; --count) Frame();
  }
  void Play(std::string_view steps) {
    engine::PlayScript script(steps, [](const std::string&) {});
    while (script.Play()) Frame();
  }
  // From the first start to a new character in its zone.
  void EnterWorld() {
    // Needs a world without stored consent or characters, since it waits for the screens that ask
    // for them.
    Play(R"(
        wait widget _AllAgreeBtn
        tap _AllAgreeBtn
        wait text MB
        tap OKBtn
        wait scene 04_Login
        tap GoogleLoginBtn
        wait scene 05_ServerSelect
        tap GameStartBtn
        wait scene 06_CharSelect
        tap _TribeSelectBtns/Tribe2
        tap _InputName
        type Mira
        enter
        tap _CharCreateBtn
        wait widget _StartGameBtn
        tap _StartGameBtn
        wait scene 08_Game
        wait widget MainMenuBtn
        wait 2)");
  }
  std::string_view Scene() const { return engine.ActiveScene()->name; }
  static const engine::GameObject* MessageStrip() {
    const VHUIScene* scene = VHUIScene::Current();
    // Null while there is no scene or the scene has no place for notices.
    return scene && scene->NotiWndParent ? scene->NotiWndParent->Child("CommonMsg") : nullptr;
  }

  PlayedWorld& world;
  engine::RecordedServices services;
  engine::BundleCache cache;
  engine::LogCapture log;
  // Declared after the cache and the services, so it is destroyed before them. The router needs it
  // and follows.
  engine::Engine engine;
  engine::PointerRouter router{engine};
};
