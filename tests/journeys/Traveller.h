/*
 * Signs a player in with direct network calls instead of taps, and leaves it to the test which
 * zone to enter and when. Construction runs up to the server's answer about the zone; then
 * EnterZone starts the loading and WaitForGame runs frames until the game has started. After a
 * lost connection, Choose and the steps behind it can be repeated from the sign-in scene.
 */
#pragma once

#include "client/VHApp/VHSceneLoader.h"
#include "client/VHDataTable/VHZoneDataTable.h"
#include "client/VHGame/VHGame.h"
#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHUI/VHUICommon/VHUIScene.h"
#include "tests/journeys/PlayedClient.h"

// A signed-in player whose new character is on its way into a zone.
struct Traveller {
  using State = VH_GLOBAL_DATA;

  PlayedWorld world;
  PlayedClient client{world};
  const int tribe;

  explicit Traveller(int its_tribe = 1) : tribe(its_tribe) {
    // Set before the first frame is played, so that the agreement is already on record when the
    // client starts.
    world.preferences.SetInt("CONFIRM_USE_AGREE", 1);
    client.Play("wait text MB\n tap OKBtn\n wait scene 04_Login\n wait 0.2");
    Choose();
  }

  // At the sign-in: goes on with the character, which is made the first time.
  void Choose() {
    // The task moves on only while frames run, so it is started here and then driven by Until.
    const auto task = client.engine.StartTask(ChooseCharacter(tribe));
    Until([&] { return !task.IsRunning(); });
  }

  static engine::Task<> ChooseCharacter(int tribe) {
    VH_NETWORK_OBJECT& net = VH_NETWORK_OBJECT::Instance();
    // A request holds this lock until its answer is in; each step waits for that before it sends
    // the next.
    const auto answered = [&net] { return !net.CHECK_NETWORK_LOCK_FOR_RESULT(); };
    const GATE_INFO& gate = net.mGATE_INFO[0];
    State::CurLoginServerIP = gate.mWorldIP;
    State::CurLoginServerPort = gate.mWorldPort;
    State::SetLoginInfo(VHEnum::E_LOGIN_TYPE::GUEST, "me", "pass", "", "");
    co_await net.Connect_2(gate.mWorldIP, gate.mWorldPort);
    CHECK(net.T_LOAD(1, VHEnum::E_LOGIN_TYPE::GUEST, "me", "", "pass", 0, "", 0));
    co_await engine::Until(answered);
    CHECK(net.T_CREATE_AVATAR(1, "Hero", tribe, 1, 1, 1, 1));
    co_await engine::Until(answered);
    CHECK(net.T_ZONE_1(1, 0));
    co_await engine::Until(answered);
  }

  void EnterZone(int number = 1) {
    const VH_ZONE_DATA* zone;
    REQUIRE(VHZoneDataTable::TRY_GET_ZONE_DATA(number, zone));
    // Nobody asks the server for this zone, so its side is set by hand to agree with the client's.
    world.server.game.zone_number = number;
    State::SetCurZoneInfo(number, VHAppDef::IP_ADDRESS, 50'003, *zone);
    VHSceneLoader::LoadScene(VHSceneName::LOADING);
    client.Frame();
  }
  void WaitForGame() {
    Until([] { return VHGame::Instance && VHGame::Instance->GameStarted; });
  }
  template <class Condition>
  void Until(Condition holds, int most_frames = 10'000) {
    // A condition that never comes true fails the test after most_frames instead of hanging it.
    for (int frame = 0; !holds(); ++frame) {
      REQUIRE(frame < most_frames);
      client.Frame();
    }
  }
  bool HasScene(std::string_view name) const { return client.engine.FindScene(name) != nullptr; }
  // What was logged since the last call.
  std::vector<std::string> NewErrors() {
    const auto& lines = client.log.Lines();
    // With 5 lines seen out of 8, this copies the last three. It relies on the log only growing.
    std::vector<std::string> found(lines.begin() + seen_lines_, lines.end());
    seen_lines_ = std::ssize(lines);
    return found;
  }
  int Boxes() const {
    const auto* scene = VHUIScene::Current();
    return static_cast<int>(scene->CriErrMsgBoxParent->Children().size());
  }

 private:
  std::ptrdiff_t seen_lines_ = 0;
};
