// A tribe war against the practice server: announced, entered, fought and won.

#include <doctest/doctest.h>

#include "client/VHGame/VHGame.h"
#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHUI/VHUIGame/VHUIGame/VHUIGame.h"
#include "client/VHUtils/VHContentUtils/VHZoneUtil.h"
#include "tests/journeys/PlayedClient.h"

namespace {

// A player in the world who is strong enough for its wars.
struct Fighter {
  // The tests unpack these three members by position with a structured binding, so adding or
  // reordering one breaks them. The client and the reference to the game both need the world,
  // which therefore comes first.
  PlayedWorld world;
  PlayedClient client{world};
  PracticeGame& game = world.server.game;

  explicit Fighter(int level) {
    client.EnterWorld();
    Rise(level);
  }
  // Sets the level on the server and in the client together; a gate checked on either side then
  // sees the same number.
  void Rise(int level) {
    game.Avatar().mLevel = game.me.mLevel = level;
    VH_GLOBAL_DATA::SetCurAvatarLevel(level);
  }
  // The way there leads over another world's list of characters.
  void JoinWorldWar(const std::string& button) {
    client.Play("tap " + button + R"(
        wait 0.5
        tap YesBtn
        wait scene 06_CharSelect
        tap _StartGameBtn
        wait scene 08_Game
        wait widget SkillPanel
        wait 12)");
  }
};

}  // namespace

TEST_CASE("a player joins a tribe war by its button, and sees it to its end") {
  Fighter fighter(20);
  auto& [world, client, game] = fighter;
  PracticeRealm& realm = world.server.realm;
  // The war is moved along by times counted from this moment, 61 and then 1000 seconds later, so
  // the test needn't play through them.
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
  // The page of results must close by itself within these frames; nothing is tapped.
  client.Frames(240);
  CHECK(!VHUIGame::Instance->HUD->DungeonPanel->WarScreens.Zone49->_ResultPage->IsActiveSelf());
}

TEST_CASE("the panel of each war shows how it goes and who wins") {
  Fighter fighter(20);
  auto& [world, client, game] = fighter;
  // Looked up anew at each call, because every war entered loads the game scene again and a
  // reference from the last one would be stale.
  const auto& screens = [&]() -> VHWarScreens& {
    return VHUIGame::Instance->HUD->DungeonPanel->WarScreens;
  };
  // The level is raised before the journey, as the wars ask for different ones. The zone number is
  // required at the end, so that a refused entry stops the test here rather than at some missing
  // panel later.
  const auto enter = [&](int level, int zone) {
    fighter.Rise(level);
    fighter.game.GoTo(zone);
    client.Play("wait scene 07_Loading\n wait scene 08_Game\n wait widget SkillPanel\n wait 12");
    REQUIRE(VH_GLOBAL_DATA::CUR_ZONE_NUMBER == zone);
  };
  const auto until_won = [&](const VHUIWarUI& war) {
    // Looks once every 60 frames, at most 250 times, so a war that never ends fails the check
    // after 15,000 frames.
    for (int i = 0; i < 250 && !war._ResultPage->IsActiveSelf(); ++i) client.Frames(60);
    CHECK(war._ResultPage->IsActiveSelf());
  };

  enter(20, 160);
  REQUIRE(screens().Zone160);
  CHECK(screens().Zone160->_RemainTimeRoot->IsActive());
  // 3600 frames, a minute of play at 60 a second, in which the others must score without the
  // player's help.
  client.Frames(60 * 60);
  int points = 0;
  for (const int tribe : world.server.realm.world.mZone160TypePoint[0]) points += tribe;
  CHECK(points > 0);  // they fight each other
  until_won(*screens().Zone160);
  // This war's end carries the player out by itself. That loading has to be over before the next
  // zone is entered, or the waits there could be met by the wrong scene.
  client.Play("wait scene 07_Loading\n wait scene 08_Game\n wait widget SkillPanel\n wait 2");

  enter(80, 91);
  REQUIRE(screens().Zone91);
  CHECK(screens().Zone91->_RemainTimeRoot->IsActive());
  until_won(*screens().Zone91);

  enter(150, 482);
  // Zone 482 is shown on the panel named after 481.
  REQUIRE(screens().Zone481);
  CHECK(screens().Zone481->_RemainTimeRoot->IsActive());

  enter(150, 451);
  REQUIRE(screens().Zone451);
  client.Play("wait widget _Player_1_ScoreLabel");
  until_won(*screens().Zone451);

  enter(150, 38);
  REQUIRE(screens().Zone38);

  enter(120, 801);
  REQUIRE(screens().Zone801);
  CHECK(screens().Zone801->_RemainTimeRoot->IsActive());
  CHECK(screens().Zone801->_ScoreBoards[0]->Get().find("points") != std::string::npos);

  enter(120, 95);
  // The three texts must come in this order, so the floor is played through to the announcement of
  // the next one.
  client.Play("wait text Defeat the guards\n wait text cleared\n wait text On to floor");
}

TEST_CASE("one's own country is one's own side in the war of the worlds") {
  Fighter fighter(120);
  auto& [world, client, game] = fighter;
  world.server.realm.war.Open(engine::TheClock().RealTime());
  fighter.JoinWorldWar("_ZONE801_TYPE_Btn");
  const VHPlayerActor& me = *VHGame::Instance->MyPlayer;
  int friends = 0, enemies = 0;
  // Goes through the players the server knows and finds each one's actor in the client. The client
  // tells friend from enemy by country code, the server by tribe, and the two must agree on
  // everybody.
  for (const ZonePlayer* other : game.zone->Players()) {
    const VHPlayerActor* actor =
        VHGame::Instance->Objects.Players.Find(other->name.index, other->name.unique);
    REQUIRE(actor);
    const bool isFriend = actor->CountryCode == me.CountryCode;
    CHECK(isFriend == (other->me.mTribe[0] == game.me.mTribe[0]));
    ++(isFriend ? friends : enemies);
  }
  // More than one, so that the player alone couldn't satisfy the check for friends.
  CHECK(friends > 1);
  CHECK(enemies > 1);
  CHECK(me.CountryCode == static_cast<int>(VH_GLOBAL_DATA::COUNTRY_CODE));
  // 175 seconds in all, enough for the war to end and send the player back over the list of
  // characters.
  for (int i = 0; i < 7; ++i) client.Play("wait 25");
  client.Play("wait scene 06_CharSelect\n tap _StartGameBtn\n wait scene 08_Game");
  CHECK(VH_GLOBAL_DATA::CUR_ZONE_NUMBER == 6);
}

TEST_CASE("a map leads to the isle of waves once, until its time is up") {
  constexpr int kMap = 90273, kIsle = 401;
  Fighter fighter(120);
  auto& [world, client, game] = fighter;
  game.SetBag(60, {.mIndex = kMap, .mDuplication = 1});
  constexpr int kByMap = 22;
  // Sent directly instead of by a tap: the server has to find the map in the bag and take it,
  // which slot 60 shows afterwards.
  VH_NETWORK_OBJECT::Instance().T_ZONE_1(kByMap, 0);
  client.Play("wait scene 07_Loading\n wait scene 08_Game\n wait widget _LeftTimeTxt");
  CHECK(VH_GLOBAL_DATA::CUR_ZONE_NUMBER == kIsle);
  CHECK(game.Avatar().mInventoryInfo[60].mIndex == 0);
  client.Play("wait widget _SuradoNoticeObj\n wait 2");
  ZoneWorld& isle = *game.zone;
  for (int wave = 0; wave < 3; ++wave) {
    REQUIRE(isle.HasMonsters());
    // Walks through the monsters the client shows, but strikes their counterparts on the server.
    // The check after it therefore also proves that the client knew of every monster in the wave.
    VHGame::Instance->Objects.Monsters.ForEachValid([&](const VHMonsterActor& actor) {
      Monster* monster =
          isle.FindMonster({ObjectName::kMonster, actor.ObjectIndex, actor.UniqueNumber});
      // Null when the server no longer has a monster that the client still shows.
      if (monster) monster->Suffer(isle, game.name, 1'000'000, engine::TheClock().RealTime());
    });
    CHECK_FALSE(isle.HasMonsters());
    // Time for the next wave to appear, which the next round requires at once.
    client.Frames(90);
  }
  // The wait below lasts 12 times 25, or 300 seconds, among monsters that are no longer struck
  // down; the player must live to see the time run out.
  game.SetInvincible(400);
  for (int i = 0; i < 12; ++i) client.Play("wait 25");
  client.Play("wait scene 07_Loading\n wait scene 08_Game\n wait widget SkillPanel");
  CHECK(VH_GLOBAL_DATA::CUR_ZONE_NUMBER == 6);
  // The same request as before, but with slot 60 empty, so the player must stay where he is.
  VH_NETWORK_OBJECT::Instance().T_ZONE_1(kByMap, 0);
  client.Play("wait 2");
  CHECK(VH_GLOBAL_DATA::CUR_ZONE_NUMBER == 6);  // the map was used up
}

TEST_CASE("passes open the training ground and the raid of all worlds") {
  constexpr int kTrainingPass = 30'593, kRaidWrit = 30'577;
  Fighter fighter(120);
  auto& [world, client, game] = fighter;
  // Both passes go through slot 60, one after the other; each is used before the next is put in
  // its place.
  for (const int pass : {kTrainingPass, kRaidWrit}) {
    game.SetBag(60, {.mIndex = pass, .mDuplication = 1});
    REQUIRE(game.UseItem(60));
  }
  client.Play("tap _ZONE101_TYPE_Btn\n wait scene 07_Loading\n wait scene 08_Game\n wait 5");
  CHECK(VHZoneUtil::IsSuperBoundary(VHZoneUtil::CurZoneType()));
  CHECK(game.zone->HasMonsters());
  fighter.JoinWorldWar("_ZONE851_TYPE_Btn");
  CHECK(VH_GLOBAL_DATA::CUR_ZONE_NUMBER == 851);
  CHECK(game.zone->HasMonsters());
}
