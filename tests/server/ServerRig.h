/*
 * Joins the real client channel, VH_NETWORK_OBJECT, to a practice server in one thread. Frame
 * moves the clocks, the server, the waiting tasks and the client on by one step, and Until repeats
 * it until a condition holds. Run and Ask build on that to finish coroutines and requests. Login
 * must come before the rest, and EnterWorld does the whole way from login to zone.
 */
#pragma once

#include <doctest/doctest.h>

#include "client/VHApp/VHAppDef.h"
#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHNetwork/VH_NETWORK_OBJECT.h"
#include "engine/base/Clock.h"
#include "engine/base/Log.h"
#include "engine/net/MemoryNetwork.h"
#include "server/practice/PracticeServer.h"
#include "tests/client/VHNetwork/GameRecorder.h"

// The client's channel against the practice server, frame by frame.
struct ServerRig {
  engine::Network& network;
  PracticeServer server;
  VH_NETWORK_OBJECT net;
  GameRecorder game;
  engine::TaskScheduler tasks;
  static inline bool panel = false;  // the busy panel is shown

  explicit ServerRig(engine::Network& n, std::string address = "127.0.32.1")
      : network(n), server(n, {.address = address, .password = "pass"}) {
    VH_NETWORK_OBJECT::Network = &network;
    VH_NETWORK_OBJECT::ActivateNetProcessPanel = [](bool show) { panel = show; };
    VHAppDef::IP_ADDRESS = address;
    // The client's state is global, so it is reset before and after each rig, or one test would
    // see the last one's characters.
    VH_GLOBAL_DATA::Initialize();
  }
  ~ServerRig() { VH_GLOBAL_DATA::Initialize(); }

  void Frame() {
    engine::TheClock().Advance(1 / 60.0);
    engine::TheClock().AdvanceReal(1 / 60.0);
    // The server steps before the client reads, so its answers can arrive within the same frame.
    server.Step();
    tasks.Tick();
    net.OnUpdate();
  }
  template <typename Done>
  bool Until(Done done) {
    // Gives up after 20'000 frames, about 333 seconds of game time.
    for (int i = 0; i < 20'000; ++i) {
      if (done()) return true;
      Frame();
    }
    return false;
  }
  int Run(engine::Task<int> task) {
    // Remains -100 if the task never delivers a result.
    int result = -100;
    const auto wait = [](engine::Task<int> inner, int& into) -> engine::Task<> {
      into = co_await std::move(inner);
    };
    const auto handle = tasks.Start(wait(std::move(task), result));
    CHECK(Until([&] { return !handle.IsRunning(); }));
    return result;
  }
  // Sends and waits for the answer.
  void Ask(bool sent) {
    CHECK(sent);
    CHECK(Until([&] {
      return !net.CHECK_NETWORK_LOCK_FOR_ITEM() && !net.CHECK_NETWORK_LOCK_FOR_ACTION();
    }));
  }
  bool Login(std::string_view password = "pass") {
    REQUIRE(Run(net.GetGateInfo()) == 0);
    const GATE_INFO& world = net.mGATE_INFO[0];
    REQUIRE(Run(net.Connect_2(world.mWorldIP, world.mWorldPort)) == 0);
    Ask(net.T_LOAD(1, VHEnum::E_LOGIN_TYPE::GUEST, "me", "", password, 0, "", 0));
    // A refused login shows in the closed connection.
    return net.IsSocketAlive();
  }
  void EnterWorld() {
    REQUIRE(Login());
    game.calls.clear();
    Ask(net.T_CREATE_AVATAR(4, "Hero", 1, 1, 1, 1, 1));
    // The request counts slots from 1, the client's index from 0.
    CHECK(VH_GLOBAL_DATA::CurAvatarIndex() == 3);
    CHECK(VH_GLOBAL_DATA::CUR_AVATAR().mAvatarName == "Hero");
    Ask(net.T_ZONE_1(4, 0));
    REQUIRE(Run(net.Connect_2(VHAppDef::IP_ADDRESS, 50'003)) == 0);
    Ask(net.T_ZONE_2(VH_GLOBAL_DATA::G_ID));
    REQUIRE(net.IsSocketAlive());
    CHECK(Until([&] { return game.calls.size() >= 7; }));  // the objects around
  }
};
