// A tribe war against the practice server: announced, entered, fought and won.

#include <doctest/doctest.h>

#include "client/VHDefine/VHPPK.h"
#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHUI/VHUIGame/VHUIGame/VHUIGame.h"
#include "tests/journeys/PlayedClient.h"

TEST_CASE("a player joins a tribe war by its button, and sees it to its end") {
  PlayedWorld world;
  world.preferences.SetInt(VHPPK::IS_TUTORIAL_PLAYED, 1);
  PlayedClient client(world);
  client.Play(R"(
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
      wait widget _StartGameBtn)");
  PracticeRealm& realm = world.server.realm;
  realm.FitToTables();
  client.Play(R"(
      tap _StartGameBtn
      wait scene 08_Game
      wait widget SkillPanel
      wait 2)");
  world.server.game.Avatar().mLevel = world.server.game.me.mLevel = 20;
  VH_GLOBAL_DATA::SetCurAvatarLevel(20);
  const double now = engine::TheClock().RealTime();
  realm.war.Open(now);
  client.Play(R"(
      tap _ZONE49_TYPE_Btn
      wait scene 07_Loading
      wait scene 08_Game
      wait widget _ScorePanel)");
  CHECK(VH_GLOBAL_DATA::CUR_ZONE_NUMBER == 49);
  realm.war.Step(now + 61);
  client.Play("wait widget _RemainTimeLabel\n wait widget MsgLabel");  // somebody holds the field
  realm.war.Step(now + 1000);
  client.Play("wait widget _ResultPage");
  client.Frames(240);
  CHECK(!VHUIGame::Instance->HUD->DungeonPanel->WarScreens.Zone49->_ResultPage->IsActiveSelf());
}
