/*
 * Plays the quests of three tribes one after the other, with a bag that has no free slot. Hoarder
 * ties a client to its account on the server: Do and Collect check what happens while nothing
 * fits, then free slot 99 and go on. Kills are reported by direct calls to CountForQuest instead
 * of fights. The bag has to be filled again after each quest, or the next would find room.
 */
#include <filesystem>

#include "client/VHDataTable/VHQuestDataTable.h"
#include "server/practice/Bag.h"
#include "server/practice/PracticeRequests.h"
#include "tests/server/WireClient.h"

using ID = VHPacketID;
using T = VHRequestID;

namespace {

constexpr int kPotion = 23;

// A player whose bag is always full.
struct Hoarder {
  WireRig rig;
  WireClient& client;
  PracticeGame& game;
  G_AVATAR_INFO& me = game.Avatar();

  // The comma loads the tables before Hero enters. Members are set in the order of their
  // declaration, so rig exists before client and game refer into it.
  explicit Hoarder(int tribe)
      : client((LoadTables(std::filesystem::read_symlink("/proc/self/exe").parent_path() /
                           "../content"),
                rig.Enter("Hero", tribe))),
        game(*rig.server.realm.AccountOf("Hero")) {
    me.mLevel = 150;
    Fill();
  }

  void Fill() { me.mInventoryInfo.fill({kPotion, 1}); }
  int Count(int item) const {
    const int slot = SlotOf(me.mInventoryInfo, item);
    return slot < 0 ? 0 : me.mInventoryInfo[slot].mDuplication;
  }
  bool HasQuestItems() const {
    return std::ranges::any_of(me.mInventoryInfo, [](const ITEM_FACTOR& item) {
      return DataOf(item.mIndex).mSort == VHEnum::E_ITEM_SORT::QUEST;
    });
  }
  std::string Owned() const {
    std::string bytes;
    wire::Append(bytes, me.mInventoryInfo, me.mQuestInfo, me.mInventorySilverMoney);
    return bytes;
  }
  bool HeardOfNoRoom() {
    rig.Frame();
    return client.Last<std::array<int, 2>>(ID::R_INVENTORY_INFO) == std::array{5, -1};
  }
  // Gives the second number of the quest answer. For accept, talk and complete, twice the action
  // means success, so 2, 4 and 6.
  int Ask(int action) {
    client.Ask(T::T_QUEST, action);
    rig.Frame();
    return client.Last<std::array<int, 2>>(ID::R_QUEST_INFO)[1];
  }
  // What finds no room changes nothing, is told, and works as soon as a slot is free.
  void Do(int action) {
    const std::string before = Owned();
    if (Ask(action) != action * 2) {
      CHECK(HeardOfNoRoom());
      CHECK(Owned() == before);
      me.mInventoryInfo[99] = {};
      CHECK(Ask(action) == action * 2);
    }
  }
  void Collect(const VH_QUEST_DATA& quest) {
    const auto& [monster, trophy, count, unused] = quest.mSolution;
    Fill();
    CountForQuest(game, monster);
    CHECK(HeardOfNoRoom());
    me.mInventoryInfo[99] = {};
    for (int got = 1; got <= count; ++got) {
      const int reports = client.heard[ID::R_QUEST_INFO];
      CountForQuest(game, monster);
      rig.Frame();
      CHECK(Count(trophy) == got);
      CHECK(client.heard[ID::R_QUEST_INFO] == reports + 1);  // the client counts when it hears
    }
  }
};

}  // namespace

TEST_CASE("a full bag holds up every quest of each tribe, and none is lost") {
  enum { kKill = 1, kCollect, kDeliver, kFetch, kKillBoss, kExchange, kMeet, kBattle };
  enum { kAccept = 1, kTalk, kComplete, kGiveUp };
  constexpr int kItem = 6;
  for (int tribe = 1; tribe <= 3; ++tribe) {
    Hoarder hero(tribe);
    const VH_QUEST_DATA* quest;
    int done = 0;
    // The comma stores the quest before it is tested. One without a successor ends the loop
    // unplayed, so 29 counts the quests finished before it.
    while (quest = VHQuestDataTable::GET_QUEST_DATA(tribe, done + 1), quest && quest->mNextIndex) {
      CAPTURE(quest->mIndex);
      const int goal = quest->mSort;
      hero.Do(kAccept);
      CHECK(hero.me.mQuestInfo[2] == goal);
      if (goal == kDeliver || goal == kExchange) CHECK(hero.Count(quest->mSolution[0]) == 1);
      if (goal == kCollect) hero.Collect(*quest);
      if (goal == kKill || goal == kKillBoss)
        for (int kill = 0; kill < quest->mSolution[1]; ++kill)
          CountForQuest(hero.game, quest->mSolution[0]);
      if (goal == kFetch || goal == kExchange) {
        hero.Do(kTalk);
        // Giving up takes effect here with the answer 9: the next talk gets 3, and the quest's
        // items are gone. The quest must then be playable from the start.
        CHECK(hero.Ask(kGiveUp) == 9);
        CHECK(hero.Ask(kTalk) == 3);  // it was given up
        CHECK_FALSE(hero.HasQuestItems());
        hero.Do(kAccept);
        hero.Do(kTalk);
      }
      if (goal == kBattle) {
        CHECK(hero.me.mQuestInfo[4] == 0);
        hero.game.GoTo(quest->mSolution[0]);
        hero.rig.Follow(hero.client);
        hero.game.GoHome();  // as its end sends all
        hero.rig.Follow(hero.client);
      }
      hero.Do(kComplete);
      for (const auto& [kind, value] : quest->mReward)
        if (kind == kItem) CHECK(hero.Count(value) == 1);
      CHECK_FALSE(hero.HasQuestItems());
      // After completion the record holds just the number of quests done. The increment is part of
      // the check and moves the loop on.
      REQUIRE(hero.me.mQuestInfo == std::array{++done, 0, 0, 0, 0});
      hero.Fill();
    }
    CHECK(done == 29);
  }
}
