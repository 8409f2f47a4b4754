// The life of a guild, from its founding to the day when its founder has to go.

#include <doctest/doctest.h>

#include <algorithm>

#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHUI/VHUICommon/VHUIScene.h"
#include "client/VHUI/VHUIGame/VHUIGame/VHUIGame.h"
#include "client/VHUI/VHUIGame/VHUIGuild/VHUIGuildDlg.h"
#include "tests/journeys/PlayedClient.h"

// The player becomes master of a guild of their own, and sees it in the dialog.
static void FoundGuild(PlayedClient& client) {
  // The silver goes in at the server, the level into the client's own data. Both must be there
  // before the dialog is used to found the guild.
  client.world.server.game.AddSilver(20'000'000);
  VH_GLOBAL_DATA::SetCurAvatarLevel(30);
  client.Play(R"(
      tap MainMenuBtn
      wait 0.5
      tap _GuildBtn
      wait text WhiteCranes
      tap _CreateGuildBtn
      wait 0.5
      tap _UserGuildNameInputMain
      type HarbourLight
      tap _GuildCreateBtn
      wait text HarbourLight
      wait 0.5)");
}

// Each stage builds on the one before: the applicant accepted first is counted among those who get
// a name, and the delegation must be under way before its time can be set back.
TEST_CASE("a guild is founded, led, handed over and lost") {
  PlayedWorld world;
  PlayedClient client(world);
  client.EnterWorld();
  PracticeGame& game = world.server.game;
  // A reference, so that the checks after each script see what the server has sent since. A copy
  // would stay as it was before the founding.
  const G_GUILD_INFO& guild = VH_GLOBAL_DATA::G_GUILD_INFO;
  const auto asked = [&](VHRequestID id) { return std::ranges::count(world.server.received, id); };
  FoundGuild(client);
  // Kept by value, because mPerson goes up when the applicant is let in.
  const int members = guild.mPerson;
  CHECK(VH_GLOBAL_DATA::CUR_AVATAR().mGuildMemberRole == VHGuildRules::MASTER);
  client.Play(R"(
      tap _ApplyConfirmBtn
      wait 0.5
      row _ApplyPopup/_Scroller 1
      tap _ApplyPopup/_Scroller/1/_YesBtn
      wait 0.5
      tap _ApplyPopup/_CloseBtn
      tap _SetStyleBtn
      wait 0.5
      tap _AllSelectBtn
      tap _CompleteSelectBtn
      tap _StyleInputField
      type Lantern
      tap _SetStyleBtn
      wait 2)");
  CHECK(guild.mPerson == members + 1);
  // Naming everybody sends one request per member, the new one included. With 5 members before, it
  // would be 6.
  CHECK(asked(VHRequestID::T_GUILD_MEMBER_CALLNAME) == guild.mPerson);
  CHECK(std::ranges::count(guild.mMemberCallName, "Lantern") == guild.mPerson);

  client.Play(R"(
      tap Tab1
      wait 0.5
      row _GuildMemberInfo/_Scroller 2
      tap _GuildMemberInfo/_Scroller/2/SubMasterBtn
      wait 0.5
      tap YesBtn
      wait 1
      row _GuildMemberInfo/_Scroller 3
      tap _GuildMemberInfo/_Scroller/3/HandOverBtn
      wait 0.5
      tap YesBtn
      wait text becomes master in)");
  CHECK(std::ranges::count(guild.mMemberRole, VHGuildRules::SUB_MASTER) == 1);
  game.Guild().mDelegationTime = VH_GLOBAL_DATA::G_GUILD_INFO.mDelegationTime = 1;  // long ago
  // Leaving the member tab and coming back makes the client look at the delegation time again. As
  // that has passed, one change of master is asked for, and the founder is a plain member
  // afterwards.
  client.Play(R"(
      tap Tab0
      tap Tab1
      wait 1)");
  CHECK(asked(VHRequestID::T_GUILD_MASTER_CHANGE) == 1);
  CHECK(guild.mMaster != "Mira");
  CHECK(VH_GLOBAL_DATA::CUR_AVATAR().mGuildMemberRole == VHGuildRules::MEMBER);

  constexpr int kExpelled = 14;
  // The packet names the player's own character and carries an empty guild, so the client has to
  // forget its guild and offer to found one again.
  game.Send(VHPacketID::R_OBJECT_GUILD_INFO, game.name.index, game.name.unique, int{kExpelled}, 0,
            G_GUILD_INFO{}, 0, 0, wire::Name<42>(""), 0, 0);
  client.Play("wait widget _CreateGuildBtn");
  CHECK(VH_GLOBAL_DATA::CUR_AVATAR().mGuildName.empty());
}

TEST_CASE("a guild grows to the grade of the last raid") {
  constexpr int kAccept = 1, kLastRaid = 5;
  PlayedWorld world;
  PlayedClient client(world);
  client.EnterWorld();
  FoundGuild(client);
  world.server.game.AddSilver(200'000'000);
  const G_GUILD_INFO& guild = VH_GLOBAL_DATA::G_GUILD_INFO;
  VH_NETWORK_OBJECT& net = VH_NETWORK_OBJECT::Instance();
  // Each round answers three permits and then extends by one grade. A guild of grade 1 would need
  // four rounds to reach 5. The requests go straight through the network object, without taps.
  for (int grade = guild.mGrade; grade < kLastRaid; ++grade) {
    for (int i = 0; i < 3; ++i) {
      net.T_GUILD_PERMIT_ANSWER(guild.mPermitNameInfo[i], kAccept);
      // Gives the reply time to arrive before the next answer is sent.
      client.Play("wait 0.5");
    }
    CHECK(VHGuildRules::WhyNotExtend() == 0);
    net.T_GUILD_EXPAND();
    client.Play("wait 1");
    CHECK(guild.mGrade == grade + 1);
  }
}

TEST_CASE("a master takes the guild into its raid, once") {
  PlayedWorld world;
  PlayedClient client(world);
  client.EnterWorld();
  FoundGuild(client);
  client.Play(R"(
      tap Tab3
      wait 0.5
      tap Enter0
      wait 0.5
      tap YesBtn
      wait scene 07_Loading
      wait scene 08_Game
      wait widget _RemainTimeLabel
      wait 4)");
  CHECK(VH_GLOBAL_DATA::CUR_ZONE_NUMBER == 601);
  // Once inside, the rules already name a reason against another raid, which is the "once" of this
  // case.
  CHECK(VHGuildRules::WhyNotRaid(0) == VHStringTable::Get(99957));
  VHUIWarUI* raid = VHUIGame::Instance->HUD->DungeonPanel->WarScreens.Zone601.Get();
  REQUIRE(raid);
  // Waits at most 100 times 60 frames for the result page. The check below tells whether it came
  // or the time ran out.
  for (int second = 0; second < 100 && !raid->_ResultPage->IsActiveSelf(); ++second)
    client.Frames(60);
  CHECK(raid->_ResultPage->IsActiveSelf());
  // The way back needs no tap: after the result page the client loads the game scene again.
  client.Play("wait scene 07_Loading\n wait scene 08_Game\n wait 1");
  CHECK(VH_GLOBAL_DATA::G_WORLD_INFO.mZone601TypeState[0] == 0);
}
