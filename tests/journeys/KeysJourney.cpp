// The keys under the thumbs, against the practice server.

#include <doctest/doctest.h>

#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHUI/VHUIGame/VHUIGame/VHUIGame.h"
#include "tests/journeys/PlayedClient.h"

TEST_CASE("a held skill button opens a list, and what is chosen there lies on it") {
  PlayedWorld world;
  PlayedClient client(world);
  client.EnterWorld();
  // The button is held for 1.4 seconds and let go before the list is touched, so the choice in the
  // list is a separate tap.
  client.Play(R"(
      press 1 SkillBtns/3
      wait 1.4
      release 1
      row _Scroller 1
      tap _Scroller/1/Cells/2/_ItemBtn
      wait 1)");
  CHECK(!VHUIScene::Current()->CurrentDlgBox());
  // The array counts from 0 and the script's widget names from 1: SkillBtns/3 is SkillBtns[2].
  const VHUISkillBtn& button = *VHUIGame::Instance->HUD->SkillPanel->SkillBtns[2];
  CHECK(button.SkillIndex == 299);
  CHECK(button.SkillIcon->Owner().IsActive());
  CHECK(button.SkillIcon->sprite.Get());
}
