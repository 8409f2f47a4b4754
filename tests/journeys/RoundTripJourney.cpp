// Out of the game from any of its screens, and in again, within one run of the client.

#include <doctest/doctest.h>

#include <array>
#include <limits>

#include "client/VHCommon/VHObjectPool/VHGlobalObjPool.h"
#include "client/VHDataTable/VHContentDataTable.h"
#include "client/VHGame/VHGame.h"
#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHLocalization/VHStringTable.h"
#include "client/VHSoundManager/VHSoundManager.h"
#include "client/VHUI/VHUICommon/VHUIScene.h"
#include "client/VHUI/VHUIGame/VHUIGame/VHUIGame.h"
#include "client/VHUtils/VHTimeUtil.h"
#include "engine/assets/ContentPacker.h"
#include "engine/services/File.h"
#include "tests/client/VHDataTable/Tables.h"
#include "tests/journeys/PlayedClient.h"

using namespace std::chrono_literals;
using State = VH_GLOBAL_DATA;

namespace {

// Somebody who has played before and has a character.
struct Regular {
  // Declared before the client, which is built from it: members are made in this order and
  // destroyed in reverse, so the client is gone before its world is.
  PlayedWorld world;
  PlayedClient client{world};

  // Puts one character straight into the server's first slot and marks the terms of use as
  // accepted, so the script meets only the message box on its way. Ends in the sign-in scene,
  // where ToServers has to begin.
  Regular() {
    world.preferences.SetInt("CONFIRM_USE_AGREE", 1);
    G_AVATAR_INFO& mira = world.server.game.avatars[0];
    mira.mAvatarName = "Mira";
    mira.mTribe = {1, 0};
    mira.mGender = mira.mHead = mira.mFace = mira.mWeapon = mira.mLevel = 1;
    client.Play("wait text MB\n tap OKBtn\n wait scene 04_Login\n wait 0.1");
  }
  // ToServers, ToCharacters and ToGame each start on the screen where the one before has ended, so
  // a walk has to call them in this order and leave none out.
  void ToServers() { client.Play("tap GoogleLoginBtn\n wait scene 05_ServerSelect"); }
  void ToCharacters() { client.Play("tap GameStartBtn\n wait text Mira"); }
  void ToGame() { client.Play("tap _StartGameBtn\n wait scene 08_Game\n wait widget VHUIGame"); }
  // Plays frames until the condition holds, and none if it holds already. After 1000 frames the
  // REQUIRE ends the case, so a condition that never comes true fails instead of hanging.
  void Until(const std::function<bool()>& holds) {
    for (int frame = 0; !holds(); ++frame) {
      REQUIRE(frame < 1000);
      client.Frame();
    }
  }

  static std::size_t Boxes() { return VHUIScene::Current()->CriErrMsgBoxParent->Children().size(); }
  // Adds the number of objects on this level to the counts of the levels below. A root with two
  // childless children gives 1 + 2 = 3.
  static std::size_t Count(const std::vector<engine::GameObject*>& objects) {
    std::size_t count = objects.size();
    for (const auto* object : objects)
      count += Count({object->Children().begin(), object->Children().end()});
    return count;
  }
  // Takes in the template scene as well as the loaded ones, so something left behind in either of
  // them changes the sum.
  std::size_t Objects() {
    std::size_t count = Count(client.engine.TemplateScene().roots);
    for (const auto& scene : client.engine.Scenes()) count += Count(scene->roots);
    return count;
  }
};

}  // namespace

TEST_CASE_FIXTURE(Regular, "lost in one screen after the other, the player always gets in again") {
  // Asks for the instances anew at each call. Comparing addresses shows whether a return to the
  // start has replaced one of them.
  const auto singletons = [] {
    return std::array<const void*, 4>{&VHApp::Instance(), &VHSoundManager::Instance(),
                                      &VHGlobalObjPool::Instance(), &VH_NETWORK_OBJECT::Instance()};
  };
  const auto at_first = singletons();
  std::size_t objects = 0;
  VHAppOption::EnableEffect = false;
  // Each loss starts in the sign-in scene and goes one stage further: the connection from the
  // server list, the character list, the loading screen, the game.
  const std::function<void()> losses[] = {
      [&] {
        ToServers();
        world.server.refused_connections = 1;
        client.Play("tap GameStartBtn");
      },
      [&] {
        ToServers();
        ToCharacters();
        world.server.HangUp();
      },
      [&] {
        ToServers();
        ToCharacters();
        client.Play("tap _StartGameBtn\n wait scene 07_Loading");
        // Set only once the loading scene is there, because the connection from the server list
        // has to succeed first.
        world.server.refused_connections = 1;
      },
      [&] {
        ToServers();
        ToCharacters();
        ToGame();
        world.server.HangUp();
      },
  };
  for (const auto& lose : losses) {
    // The distance from the start of the array is the index of the loss, 0 to 3, and is printed
    // with a failing check.
    CAPTURE(&lose - losses);
    lose();
    Until([] { return Boxes() > 0; });
    // Sixty more frames after the first box give a second report of the same loss time to show up,
    // which the count of 1 then rules out.
    client.Frames(60);
    CHECK(Boxes() == 1);
    client.Play("tap OKBtn\n wait scene 03_Patch");
    CHECK(VHStringTable::GetKey("Bluewind town") == 0);  // only the texts of the client itself
    CHECK(State::USER_ID.empty());
    // The patch runs between the two lookups: the same text has no key before it and must have one
    // after it.
    client.Play("wait scene 04_Login\n wait 0.1");
    CHECK(VHStringTable::GetKey("Bluewind town") != 0);
    CHECK(singletons() == at_first);
    if (objects == 0) objects = Objects();  // the first start had boxes of its own
    // 0 means not measured yet. The first round sets the number and passes by itself; the three
    // after it must come to the same one, so objects that pile up with each return are found.
    CHECK(Objects() == objects);
    CHECK_FALSE(VHAppOption::EnableEffect);
  }
  ToServers();
  ToCharacters();
  ToGame();
  CHECK(VHGame::Instance->MyPlayer->AvatarInfo.mAvatarName == "Mira");
  // Looked at after four losses and five ways in: none of them may have left a line in the log.
  CHECK(client.log.Lines() == std::vector<std::string>());

  client.Play("wait 1\n back\n tap GameEndBtn");
  client.Frames(10);
  CHECK(client.services.device->IsQuitting());
  CHECK_FALSE(world.server.IsConnected());
  // Leaving on purpose also ends the connection, but must not be reported to the player as a loss.
  CHECK(Boxes() == 0);
}

TEST_CASE_FIXTURE(Regular, "the server's clock is set with the choice of the world, and stays") {
  const auto shown = [] { return VHTimeUtil::ServerToLocalTime(20, 0, 0); };
  engine::TheClock().SetLocalOffset(9 * 3600);
  VHCountry::COUNTRY_CODE = E_COUNTRY_CODE::THAI;
  ToServers();
  ToCharacters();
  // 20:00 at the server less its 7 hours gives 13:00 UTC, and the 9 local hours make it 22:00.
  CHECK(shown() == 22h);

  std::vector<int> hours(12, 0), tenths(12, 0);  // up to the last world's number
  hours[1] = tenths[1] = 5;
  // Kept here and put back after the block, so that the client goes on reading its bundles from
  // the same source as before.
  const auto bundles = VHUpperRooms::BundleText;
  {
    Tables tables;
    tables.Put(VHContentDataTable::File, {{.mIndex = VH_CONTENT_KEY::USE_TIME_OFFSET_BY_SERVER,
                                           .mActive = true,
                                           .mIParams1 = hours,
                                           .mIParams2 = tenths}});
    // Has to run while the tables still exist, as it reads the row put into them.
    VHContentDataTable::Setup();
  }
  VHUpperRooms::BundleText = bundles;
  ToGame();
  client.Play("wait 1\n back\n tap GoToCharSceneBtn\n wait scene 06_CharSelect\n wait text Mira");
  // The new row is loaded by now, but a trip into the game and back to the characters must not
  // apply it.
  CHECK(shown() == 22h);
  client.Play("tap _BackBtn\n wait scene 05_ServerSelect");
  ToCharacters();
  // Choosing the world again applies the row: 5 hours and 5 tenths are 5.5 hours, so 20:00 is
  // 14:30 UTC and 23:30 here.
  CHECK(shown() == 23h + 30min);

  // These values outlast the fixture, so they are set by hand to keep this case's clock out of the
  // cases that follow.
  engine::TheClock().SetLocalOffset(0);
  VHAppDef::UTC_OFFSET = 8;
  VHApp::TIME_DIFF_WITH_SVR = 0s;
}

TEST_CASE_FIXTURE(Regular,
                  "another character doesn't get the mail mark and the talks of the last") {
  // A copy that differs only in its name, so that whatever changes later comes from the change of
  // character and not from its data.
  world.server.game.avatars[1] = world.server.game.avatars[0];
  world.server.game.avatars[1].mAvatarName = "Bora";
  const auto is_marked = [] {
    // Goes through the current instance at each call, since every entry into the game loads the
    // scene again. Only usable while the game is on the screen.
    return VHUIGame::Instance->HUD->RIGHT_MENU->MailNewMark->Owner().IsActive();
  };
  const auto go_back = [&] {
    client.Play("wait 1\n back\n tap GoToCharSceneBtn\n wait scene 06_CharSelect\n wait text Bora");
  };
  ToServers();
  ToCharacters();
  ToGame();
  world.server.game.Send(VHPacketID::R_NEW_MAIL_SIGNAL);
  client.Play("wait 1");
  VHUIChatPopup::WHISPER_TARGET_NAME = "Friend";
  CHECK(is_marked());

  go_back();
  ToGame();
  CHECK(is_marked());  // the same one still has its mail
  CHECK(VHUIChatPopup::WHISPER_TARGET_NAME == "Friend");

  go_back();
  // The slots on the screen count from 1, so Slot2 is avatars[1].
  client.Play("tap Slot2/_SelectBtn\n wait 0.5");
  ToGame();
  // Makes sure that the tap has changed the character; without that, the two checks below would
  // say nothing about the change.
  CHECK(State::CUR_AVATAR().mAvatarName == "Bora");
  CHECK_FALSE(is_marked());
  CHECK(VHUIChatPopup::WHISPER_TARGET_NAME.empty());
}

TEST_CASE_FIXTURE(Regular, "a character that makes no sense can be looked at and played") {
  constexpr int kHuge = std::numeric_limits<int>::max();
  ITEM_FACTOR item{0, kHuge, kHuge, kHuge, kHuge, {}, kHuge, {}, kHuge, kHuge};
  // The empty braces above leave both arrays zeroed, so they are filled separately.
  item.mSocketInfo.fill(kHuge);
  item.mRandomInfo.fill(kHuge);
  G_AVATAR_INFO& mira = world.server.game.avatars[0];

  G_AVATAR_INFO strangely_dressed = mira;
  item.mIndex = 10'000;  // real gear from there on
  for (ITEM_FACTOR& worn : strangely_dressed.mEquipInfo) {
    // Every worn slot gets an index of its own, counting up from 10'000, while the other numbers
    // stay huge.
    worn = item;
    ++item.mIndex;
  }
  G_AVATAR_INFO huge = mira;
  // The negative of the largest int still fits an int, and so does its opposite.
  huge.mTribe = {kHuge, -kHuge};
  huge.mGender = huge.mHead = huge.mFace = huge.mWeapon = huge.mLevel = kHuge;
  // A finite float, but far beyond what an int can hold.
  huge.mLogoutInfo.fill(1e30f);
  huge.mQuestInfo.fill(kHuge);
  huge.mGuildName = "Guild";
  huge.mGuildFlagState = 1;
  huge.mGuildMarkSort = huge.mGuildMarkColor = kHuge;
  // The loop over the worn slots has moved the index on, so it is set again before this item goes
  // into every slot.
  item.mIndex = kHuge;
  huge.mEquipInfo.fill(item);

  ToServers();
  // The last one is blank but for its name, which all three need because the script waits for the
  // text Mira. Each round begins and ends at the server list.
  for (const auto& avatar : {strangely_dressed, huge, G_AVATAR_INFO{.mAvatarName = "Mira"}}) {
    CAPTURE(avatar.mLevel);
    // Changed while the client is at the server list, so that entering the world brings the new
    // values.
    mira = avatar;
    ToCharacters();
    client.Play("wait 1");
    ToGame();
    client.Play("wait 1");
    CHECK(VH_NETWORK_OBJECT::Instance().IsSocketAlive());
    CHECK(Boxes() == 0);
    client.Play("back\n tap GoToCharSceneBtn\n wait scene 06_CharSelect\n wait text Mira");
    client.Play("tap _BackBtn\n wait scene 05_ServerSelect");
  }
}

TEST_CASE("broken content is told in the log, and the player still gets to the sign-in") {
  TempFolder folder;
  const std::string source = folder / "content", packed = folder / "packed";
  // Each file has its own flaw, among them a byte order mark, an id that is no number, an index
  // given twice, and bytes that are not UTF-8 followed by a quote that is never closed.
  const std::pair<const char*, const char*> files[] = {
      {"app_cfg.txt", "\uFEFF[Bundle_Info]\nVer = 1.5 # the first\n"},
      {"builtin/unused.csv", "id\n"},
      {"bundles/localization@string_table/str_table_eng.csv", "id,text\nx,Sword\n50,Shield\n"},
      {"bundles/data_kr/level_info.csv", "a\n0\n"},
      {"bundles/data_kr/zone_info.csv", "index\n1\n0\n1\n"},
      {"bundles/data_kr/item_info.csv", "\xFF\xFE,,\"\n"},
  };
  // Both calls return a text, and only an empty one counts as success.
  for (const auto& [path, text] : files)
    REQUIRE(engine::WriteFile(source + "/" + path, text).empty());
  REQUIRE(engine::PackContent(source, packed).empty());
  PlayedWorld world(packed);
  PlayedClient client(world);
  // Nothing is stored for this player, so unlike Regular the script has to accept the terms first.
  client.Play("tap _AllAgreeBtn\n wait text MB\n tap OKBtn\n wait scene 04_Login");
  // The row with the bad id comes before this one, so a loader that gave up there would not know
  // 50.
  CHECK(VHStringTable::Get(50) == "Shield");
  CHECK(client.log.Contains("VHStringTable.Load> Invalid id - x"));
  CHECK(client.log.Contains("VHZoneDataTable.Setup> ERROR(2)!!"));
  client.Play("tap GoogleLoginBtn\n wait scene 05_ServerSelect\n wait widget GameStartBtn");
}
