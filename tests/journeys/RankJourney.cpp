// Through the rankings to a guild that takes the player in.

#include <doctest/doctest.h>

#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "tests/journeys/PlayedClient.h"

TEST_CASE("the rankings lead to a guild") {
  PlayedWorld world;
  PlayedClient client(world);
  client.EnterWorld();
  // The waits for a text hold each step back until the server's page has arrived. The lists of two
  // tribes are only passed through before the full list returns with the guild.
  client.Play(R"(
      tap MainMenuBtn
      wait 0.5
      tap _RankBtn
      wait text 1/3
      tap _NextButton
      wait text 2/3
      tap _RankButton/Guilds
      wait text StoneOxen
      tap _SubMenuBtns/Tribe1
      wait 0.5
      tap _SubMenuBtns/Tribe2
      wait 0.5
      tap _SubMenuBtns/All
      wait text StoneOxen
      row _RankList/_Scroller 1
      tap _RankList/_Scroller/1/_RankGuildInfoBtn
      wait widget _GuildBossLabel
      back
      wait text StoneOxen
      tap _GuildApplyBtn
      wait widget _GuildApplyCancelBtn)");
  // The name is kept while the application is open, and cancelling empties it.
  CHECK(!VH_GLOBAL_DATA::CUR_AVATAR().mGuildNameForPermit.empty());
  client.Play(R"(
      tap _GuildApplyCancelBtn
      wait widget _GuildApplyBtn)");
  CHECK(VH_GLOBAL_DATA::CUR_AVATAR().mGuildNameForPermit.empty());
}
