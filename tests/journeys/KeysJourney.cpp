// The keys under the thumbs, against the practice server.

#include <doctest/doctest.h>

#include "client/VHDefine/VHPPK.h"
#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHUI/VHUIGame/VHUIGame/VHUIGame.h"
#include "tests/journeys/PlayedClient.h"

TEST_CASE("a held skill button opens a list, and what is chosen there lies on it") {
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
      wait widget _StartGameBtn
      tap _StartGameBtn
      wait scene 08_Game
      wait widget SkillPanel
      wait 2
      press 1 SkillBtns/3
      wait 1.4
      release 1
      row _Scroller 1
      tap _Scroller/1/Cells/2/_ItemBtn
      wait 1)");
  CHECK(!VHUIScene::Current()->CurrentDlgBox());
  const VHUISkillBtn& button = *VHUIGame::Instance->HUD->SkillPanel->SkillBtns[2];
  CHECK(button.SkillIndex == 299);
  CHECK(button.SkillIcon->Owner().IsActive());
  CHECK(button.SkillIcon->sprite.Get());
}
