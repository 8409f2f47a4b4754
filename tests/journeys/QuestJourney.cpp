// The chain of quests, as a player does it who taps "Go" each time.

#include <doctest/doctest.h>

#include "client/VHDataTable/VHQuestDataTable.h"
#include "tests/journeys/Traveller.h"

namespace {

using State = VH_GLOBAL_DATA;
using Quest = VHEnum::E_QUEST_STATE;

struct Quester : Traveller {
  explicit Quester(int its_tribe) : Traveller(its_tribe) {
    constexpr int kScrolls = 3;
    // The avatar is changed on the server before it enters the zone, so the client receives it
    // already strong. Slot 3 gets 999 scrolls, because each Go may take one.
    G_AVATAR_INFO& me = world.server.game.avatars[0];
    me.mLevel = 150;  // no monster is in the way
    me.mVitality = me.mStrength = 5000;
    me.mInventoryInfo[kScrolls].mDuplication = 999;
    // Each tribe's first zone lies five after the last one's: tribes 1, 2 and 3 start in zones 1,
    // 6 and 11.
    EnterZone(its_tribe * 5 - 4);
    WaitForGame();
    client.Play("tap QuestOpenBtn\n wait 0.5");
  }
  void Go() { client.Play("tap QuestInfoUI/MoveBtn\n tap YesBtn"); }
  void Talk(const std::string& then = "") {
    Go();
    // The extra steps are joined directly to the line before, so they must begin with a line
    // break.
    client.Play("wait widget QuestDialogBox\n tap NextBtn\n wait 0.2" + then + "\n wait 0.5");
  }
};

}  // namespace

TEST_CASE("the whole chain of quests is done by its Go button") {
  enum { kKill = 1, kCollect, kDeliver, kFetch, kKillBoss, kExchange, kMeet, kBattle };
  // doctest runs the test case once for each subcase, so each tribe gets a new world and a full
  // chain.
  int tribe = 0;
  SUBCASE("of the first tribe") {
    tribe = 1;
  }
  SUBCASE("of the second tribe") {
    tribe = 2;
  }
  SUBCASE("of the third tribe") {
    tribe = 3;
  }
  Quester hero(tribe);
  int done = 0;
  const VH_QUEST_DATA* quest = nullptr;
  // The chain is over when the table has no quest for the current index.
  while (VHQuestDataTable::TRY_GET_QUEST_DATA(State::CurQuestIndex, quest)) {
    CAPTURE(quest->mIndex);
    hero.Talk("\n tap AcceptBtn");
    REQUIRE(State::CUR_AVATAR().mQuestInfo[1] == 1);
    const int goal = quest->mSort;
    // These two kinds need one more talk between accepting and completing.
    if (goal == kFetch || goal == kExchange) hero.Talk();
    if (goal == kKill || goal == kCollect || goal == kKillBoss) {
      hero.Go();
      hero.Until([] { return State::GetCurQuestState() == Quest::COMPLETE; });
    }
    if (goal == kBattle) {
      // The server takes the player to the battle's zone directly, without the Go button.
      hero.world.server.game.GoTo(quest->mSolution[0]);
      hero.Until([] { return State::GetCurQuestState() == Quest::COMPLETE; });
      hero.client.Play("wait 5");  // home again
    }
    // The window that follows a boss is hidden first, so that it does not stand in the way of the
    // next taps.
    if (goal == kKillBoss) hero.client.Play("wait widget _HideBtn\n tap _HideBtn\n wait 0.5");
    hero.Talk("\n tap CompleteBtn");
    // The first number counts the finished quests and must grow by exactly one each round.
    REQUIRE(State::CUR_AVATAR().mQuestInfo[0] == ++done);
  }
  CHECK(done == 29);
}

TEST_CASE("a walk to a hunt tells when it is there, and Go tells that it takes a scroll") {
  Quester hero(1);
  hero.Talk("\n tap AcceptBtn");
  hero.Talk("\n tap CompleteBtn");
  hero.Talk("\n tap AcceptBtn");  // a hunt
  VHGame::Instance->MyPlayer->Auto.DoCurrentQuest(false);
  hero.client.Play("wait text Here you are");
  // Empties the bag on the server, so the next Go finds no scroll to use.
  hero.world.server.game.Avatar().mInventoryInfo = {};
  hero.Go();
  hero.client.Play("wait text takes a scroll");
}
