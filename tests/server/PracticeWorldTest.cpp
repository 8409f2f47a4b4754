/*
 * Plays whole stretches of the game through WireClient: requests go out as bytes, frames move the
 * server and the clock on, and the checks compare what the clients were told with the state in
 * server.game and server.realm. The cases on WireRig use a small world without tables, those on
 * TableRig the world that the tables describe. A request takes effect in a later frame, so the
 * cases put Frame, Wait, Until or Follow between asking and checking. Where the wire does not
 * matter, they call PracticeGame directly.
 */
#include <random>

#include "client/VHDataTable/VHItemDataTable.h"
#include "tests/server/TableRig.h"

using ID = VHPacketID;
using T = VHRequestID;

// Stands beside it and strikes until it is dead.
static void Kill(WireRig& rig, WireClient& c, WireClient::Names monster) {
  for (int blow = 0; blow < 50 && c.monsters[monster].mLifeInfo[1] > 0; ++blow) {
    // Read anew for each blow, since the monster may have moved in the last frame.
    const Place at = c.monsters[monster].mG_ACTION_INFO.mCoord_1;
    c.Ask(T::T_HIT, 1, at, ObjectName{ObjectName::kMonster, monster.first, monster.second}, 16, 0);
    rig.Frame();
  }
  // Fails if fifty blows were not enough.
  CHECK(c.monsters[monster].mLifeInfo[1] == 0);
}

TEST_CASE("a player fights, grows, falls and gets up again") {
  WireRig rig;
  // The item that a dead monster leaves; it turns up in the first bag slot below.
  rig.server.realm.plan.drop = 7;
  rig.server.realm.plan.monsters = {{11, {12, 0, 12}}, {11, {15, 0, 9}}};
  WireClient& c = rig.Enter("Hero");
  REQUIRE(c.monsters.size() == 2);
  CHECK(c.npcs.size() == 2);
  // A copy of the key, which is still needed after the record has been erased.
  const auto first = c.monsters.begin()->first;

  // Its own actions come back to it.
  c.Ask(T::T_G_ACTION_INFO_1, Walking(7, {}, {10, 0, 10}, 5));
  rig.Frame();
  CHECK(c.players[{c.me.index, c.me.unique}].mG_ACTION_INFO.mIndex == 7);

  Kill(rig, c, first);
  CHECK(c.Last<float>(ID::R_EXPERIENCE_INFO) > 0);
  REQUIRE(c.items.size() == 1);
  // Copies again: picking the item up erases its record from the map.
  const auto [number, item] = *c.items.begin();
  // Items are picked up with the same request that strikes monsters; the named object makes the
  // difference.
  c.Ask(T::T_HIT, 1, item.mG_ACTION_INFO.mCoord_1,
        ObjectName{ObjectName::kItem, number.first, number.second}, 39, 0);
  rig.Frame();
  CHECK(c.items.empty());
  CHECK(rig.server.game.Avatar().mInventoryInfo[0].mIndex == 7);
  // The dead monster stays in the zone for a while before its deletion is reported, and its
  // successor comes later still.
  CHECK(rig.Until([&] { return !c.monsters.contains(first); }));
  CHECK(rig.Until([&] { return c.monsters.size() == 2; }));  // another one in its place

  // The next one strikes back until the player falls.
  const auto second = c.monsters.rbegin()->first;
  // One blow is enough to make it fight; after that the player does nothing.
  c.Ask(T::T_HIT, 1, c.monsters[second].mG_ACTION_INFO.mCoord_1,
        ObjectName{ObjectName::kMonster, second.first, second.second}, 16, 0);
  // The reference holds while other records come and go, because a std::map leaves its other nodes
  // in place. Entering a zone again would end it, as WireClient then replaces the whole map.
  const auto& mine = c.players[{c.me.index, c.me.unique}];
  // Falling may take longer than the usual limit of 120 seconds.
  CHECK(rig.Until([&] { return mine.mLifeInfo[1] <= 0; }, 600));
  CHECK(mine.mG_ACTION_INFO.mIndex == 33);
  // A revival that comes too early is answered with this refusal, so one more of them is expected.
  const int refusals = c.heard[ID::R_INVALID_T_G_ACTION_INFO_1];
  c.Ask(T::T_REVIVE, 0);  // too early
  rig.Frame();
  CHECK(c.heard[ID::R_INVALID_T_G_ACTION_INFO_1] == refusals + 1);
  // The server counts the time down to 0. The test of heard must come first, since Last requires
  // that a message has arrived.
  CHECK(rig.Until([&] { return c.heard[ID::R_REVIVE_TIME] && c.Last(ID::R_REVIVE_TIME) == 0; }));
  c.Ask(T::T_REVIVE, 0);
  rig.Frame();
  // Revived with full life.
  CHECK(mine.mLifeInfo[1] == mine.mLifeInfo[0]);
  CHECK(mine.mG_ACTION_INFO.mIndex == kArriving);
}

TEST_CASE("two clients see what the other does") {
  WireRig rig;
  WireClient &a = rig.Enter("Anna"), &b = rig.Enter("Bora", 2);
  const WireClient::Names anna{a.me.index, a.me.unique}, bora{b.me.index, b.me.unique};
  REQUIRE(a.players.contains(bora));
  REQUIRE(b.players.contains(anna));
  CHECK(b.players[anna].mAvatarName == "Anna");

  a.Ask(T::T_G_ACTION_INFO_1, Walking(7, {}, {3, 0, 4}, 5));
  rig.Frame();
  // The goal of a walk shows as mCoord_2; once the walker reports its arrival there, it becomes
  // mCoord_1.
  CHECK(b.players[anna].mG_ACTION_INFO.mCoord_2 == Place{3, 0, 4});
  a.Ask(T::T_G_ACTION_INFO_2, 2, 90.f, Place{3, 0, 4});
  a.Ask(T::T_CHAT, 1, wire::Utf8<101>("hello"), wire::Utf8<61>(""));
  // server.game is the game of the first client, Anna. The item lands in her empty bag at slot 0,
  // from where she puts it on.
  REQUIRE(rig.server.game.AddItem({500, 1}));
  a.Ask(T::T_INVENTORY_TO_EQUIP, 0, 5);
  rig.Frame();
  CHECK(b.players[anna].mG_ACTION_INFO.mCoord_1 == Place{3, 0, 4});
  CHECK(b.heard[ID::R_CHAT_INFO] == 1);
  CHECK(b.heard[ID::R_OBJECT_EQUIP_INFO] == 1);

  // doctest runs the case again from its top for each SUBCASE, so each starts with two players who
  // have just met.
  SUBCASE("a question reaches the other one, and its answer the first") {
    a.Ask(T::T_COMMUNITY, 10, bora.first, bora.second);
    rig.Frame();
    // The records hold result, step and the other player. Bora gets 4 with the question's step 10
    // and the one who asks; Anna gets 5 with step 12 when Bora agrees.
    CHECK(b.community.back() == std::array{4, 10, anna.first, anna.second});
    b.Ask(T::T_COMMUNITY, 12, 1, 0);
    rig.Frame();
    CHECK(a.community.back() == std::array{5, 12, bora.first, bora.second});
    CHECK(rig.server.game.Avatar().mFriendInfo[0] == "Bora");
  }
  SUBCASE("nobody agrees to what was withdrawn") {
    // Step 1 asks and step 2 withdraws, both before the server's next frame, so the agreement sent
    // afterwards has nothing to refer to.
    for (const int step : {1, 2}) a.Ask(T::T_COMMUNITY, step, bora.first, bora.second);
    rig.Frame();
    b.Ask(T::T_COMMUNITY, 3, 1, 0);
    // Long enough for a duel to show itself if the late agreement had started one.
    rig.Wait(3);
    CHECK(b.community.back()[0] == 0);
    CHECK(b.players[anna].mCommunityObjectInfo[0] == 0);
  }
  SUBCASE("a trade moves what both have locked and approved") {
    a.Ask(T::T_COMMUNITY, 4, bora.first, bora.second);
    rig.Frame();
    b.Ask(T::T_COMMUNITY, 6, 1, 0);
    rig.Frame();
    // Puts 300 silver into the trade; Anna ends with 9'700.
    a.Ask(T::T_INVENTORY_TO_TRADE, -1, 300, -1);
    // Both lock with step 8 and then approve with step 9. The frame between them lets the server
    // see both locks before the first approval.
    for (const int step : {8, 9}) {
      a.Ask(T::T_COMMUNITY, step, bora.first, bora.second);
      b.Ask(T::T_COMMUNITY, step, anna.first, anna.second);
      rig.Frame();
    }
    CHECK(a.community.back()[0] == 5);
    CHECK(b.community.back()[0] == 5);
    CHECK(rig.server.game.Avatar().mInventorySilverMoney == 9'700);
  }
  SUBCASE("in a duel one wins and nobody dies") {
    a.Ask(T::T_COMMUNITY, 1, bora.first, bora.second);
    rig.Frame();
    b.Ask(T::T_COMMUNITY, 3, 1, 0);
    // The duel does not begin with the agreement itself: result 12 announces its start and 13 its
    // end.
    CHECK(rig.Until([&] { return a.community.back()[0] == 12; }));
    for (int blow = 0; blow < 100 && a.community.back()[0] != 13; ++blow) {
      a.Ask(T::T_HIT, 1, Place{}, ObjectName{ObjectName::kPlayer, bora.first, bora.second}, 16, 0);
      rig.Frame();
    }
    CHECK(b.community.back() == std::array{13, 3, anna.first, anna.second});
    // The loser keeps one point of life instead of falling.
    CHECK(b.players[bora].mLifeInfo[1] == 1);
  }
  SUBCASE("whoever leaves is gone for the other") {
    a.Disconnect();
    rig.Frame();
    CHECK_FALSE(b.players.contains(anna));
    CHECK(b.IsConnected());
  }
}

TEST_CASE_FIXTURE(TableRig, "a new character travels, hunts, grows and comes home") {
  WireClient& c = Enter("Hero");
  REQUIRE(c.npcs.size() == 4);
  c.Ask(T::T_ZONE_1, 2, 3);  // no portal leads there
  Wait(0.1);
  // A first field other than 0 refuses the journey, and the client stays connected where it is.
  CHECK(c.Last(ID::R_ZONE_1_OK) != 0);
  c.Ask(T::T_ZONE_1, 2, 2);
  Follow(c);
  CHECK(server.game.zone->plan.number == 2);
  CHECK(c.npcs.size() == 1);
  CHECK(c.monsters.size() == 19);
  // The client's own record is one of the five.
  CHECK(c.players.size() == 5);

  // The others hunt without help.
  const int deaths = c.heard[ID::R_DELETE_MONSTER_OBJECT];
  CHECK(Until([&] { return c.heard[ID::R_DELETE_MONSTER_OBJECT] >= deaths + 3; }));

  // Request 1 takes a quest and request 3 hands it in; this one can be handed in at once.
  c.Ask(T::T_QUEST, 1);  // a meeting
  c.Ask(T::T_QUEST, 3);
  Frame();
  CHECK(server.game.Avatar().mQuestInfo[0] == 1);
  // Kills one weak monster per try until enough holds. The condition is asked before each kill, so
  // none dies in excess, and the frame between two tries lets new monsters appear.
  const auto hunt = [&](const std::function<bool()>& enough) {
    return Until([&] {
      const auto weak = std::ranges::find_if(c.monsters, [](const auto& m) {
        return m.second.mIndex == 21 && m.second.mLifeInfo[1] > 0;
      });
      if (weak != c.monsters.end() && !enough()) Kill(*this, c, weak->first);
      return enough();
    });
  };
  CHECK(hunt([&] { return server.game.Avatar().mLevel == 4; }));
  // From level 1 to 4, each step reported once.
  CHECK(c.heard[ID::R_OBJECT_LEVEL_INFO] == 3);

  c.Ask(T::T_QUEST, 1);  // ten of these
  // The last field counts the kills for the quest; handing it in clears all but the quest number.
  CHECK(hunt([&] { return server.game.Avatar().mQuestInfo[4] == 10; }));
  const int silver = server.game.Avatar().mInventorySilverMoney;
  c.Ask(T::T_QUEST, 3);
  Frame();
  CHECK(server.game.Avatar().mQuestInfo == std::array{2, 0, 0, 0, 0});
  CHECK(server.game.Avatar().mInventorySilverMoney > silver);

  const int scrolls = server.game.Avatar().mInventoryInfo[2].mDuplication;
  // The first field is the bag slot of the scrolls, one of which is used up.
  c.Ask(T::T_USE_INVENTORY_ITEM, 2, -1, -1, 1);  // to go home
  Follow(c);
  CHECK(server.game.zone->plan.number == 1);
  CHECK(server.game.Avatar().mInventoryInfo[2].mDuplication == scrolls - 1);
}

TEST_CASE_FIXTURE(TableRig, "attribute points count at once, and settings go along") {
  WireClient& c = Enter("Hero");
  CHECK(c.avatar.mAutoRecoveryLifeRatio > 0);
  CHECK(c.avatar.mAutoHuntInfo[7] > 0);
  const auto& mine = c.players[{c.me.index, c.me.unique}];
  const int before = mine.mLifeInfo[0];
  c.Ask(T::T_USE_STAT_POINT, 1, 5, 0, 0, 0);
  c.Ask(T::T_SET_AUTO_HUNT_INFO, 7, 4);
  // The settings have twelve places, 0 to 11, so 12 lies just behind the last.
  c.Ask(T::T_SET_AUTO_HUNT_INFO, 12, 4);  // there is no such setting
  c.Ask(T::T_AUTO_RECOVERY_RATIO, 30, 70);
  Frame();
  // Kept as a number, because the journey replaces the map that mine refers into. The check after
  // it looks the record up again.
  const int after = mine.mLifeInfo[0];
  CHECK(after > before);
  c.Ask(T::T_ZONE_1, 12, 1);
  Follow(c);
  CHECK(c.players[{c.me.index, c.me.unique}].mLifeInfo[0] == after);
  // The avatar is read at login and on entering a zone, so these values come back from the server
  // and were not merely remembered by the client.
  CHECK(c.avatar.mAutoHuntInfo[7] == 4);
  CHECK(c.avatar.mAutoRecoveryManaRatio == 70);
}

TEST_CASE_FIXTURE(TableRig, "the tribes fight over a field, and go home") {
  WireClient& c = Enter("Hero");
  server.game.Avatar().mLevel = 20;
  c.Ask(T::T_ZONE_1, 12, 2);
  Follow(c);
  c.Ask(T::T_ZONE_1, 1, 0);
  Wait(0.1);
  CHECK(c.Last(ID::R_ZONE_1_OK) != 0);  // there is no war now
  // From now on the same request, refused a moment ago, leads to the field. The war runs on real
  // time, which the rig moves on with its frames.
  server.realm.war.Open(engine::TheClock().RealTime());
  c.Ask(T::T_ZONE_1, 1, 0);
  Follow(c);
  CHECK(server.game.zone->plan.number == 49);
  CHECK(Until([&] { return c.wars.contains(7); }, 400));
  CHECK(c.wars == std::set{1, 3, 5, 7, 9, 10, 31, 72, 126, 181, 327});  // others open with it
  CHECK(c.news == std::set{9, 20, 38});
  const auto& points = server.realm.world.mZone049TypePoint[0];
  CHECK(points[0] + points[1] + points[2] > 100);
  // Nobody asked for this journey: at the end the server itself sends the player home.
  Follow(c);
  CHECK(server.game.zone->plan.number == 1);
}

TEST_CASE_FIXTURE(TableRig, "a mission ends with its time") {
  constexpr int kMap = 90263;
  WireClient& c = Enter("Hero");
  server.game.AddItem({.mIndex = kMap, .mDuplication = 1});
  c.Ask(T::T_ZONE_1, 17, 0);
  Follow(c);
  // Entering has used up the map.
  CHECK(std::ranges::count(server.game.Avatar().mInventoryInfo, kMap, &ITEM_FACTOR::mIndex) == 0);
  CHECK(c.monsters.size() == 20);
  Wait(1.5);
  const auto [news, most, left] = c.Last<std::array<int, 3>>(ID::R_NEWS_INFO);
  CHECK(news == 35);
  CHECK(most == 600);
  CHECK(left < most);
  // Stops one second short of the end. Follow counts just the zone messages that come after its
  // call, so waiting any longer could miss the one that sends the player home.
  Wait(static_cast<double>(left) - 1);
  Follow(c);
  CHECK(server.game.zone->plan.number == 1);
}

TEST_CASE_FIXTURE(TableRig, "an account is the same from another world, and nobody else's") {
  WireClient& c = Enter("Hero");
  c.Disconnect();
  Frame();
  c.Connect(50'002);
  // Forgets the first login, so that the single R_LOAD_OK below belongs to this one.
  c.heard.clear();
  // The id differs from the one used at first; the name Hero near the end is what the member is
  // known by afterwards.
  c.Ask(VHRequestID::T_LOAD, 1, 0, wire::Utf8<101>("hero@home"), wire::Utf8<101>(""),
        wire::Utf8<101>("pass"), 1, wire::Utf8<61>("Hero"), 1);
  Wait(0.1);
  CHECK(c.heard[ID::R_LOAD_OK] == 1);
  c.Ask(T::T_ZONE_1, 1, 0);
  Wait(0.1);
  // Accepted, and zone 801 is named where a usual login leads to the town.
  CHECK(c.Last<std::array<int, 2>>(ID::R_ZONE_1_OK) == std::array{0, 801});
  CHECK(server.game.member.mID == "Hero");

  // A second client of the same device meets the first, and finds its own characters again.
  for (const std::string expected : {"", "Bora"}) {
    WireClient& other = Add();
    Login(other, "Hero");
    CHECK(other.avatar.mAvatarName == expected);
    other.Ask(T::T_CREATE_AVATAR, 1, wire::Utf8<61>("Bora"), 1, 1, 1, 1, 1);
    Wait(0.1);
    other.Disconnect();
    Wait(0.1);
  }
  CHECK(server.game.Avatar().mAvatarName == "Hero");
}

TEST_CASE("the same happens in each run") {
  const auto play = [] {
    // The clock is shared by the whole program; both runs must start from the same time.
    engine::TheClock().Reset();
    TableRig rig;
    WireClient& c = rig.Enter("Hero");
    c.Ask(T::T_ZONE_1, 2, 2);
    rig.Follow(c);
    rig.Wait(120);
    std::string end;
    // The maps are sorted by name, so equal worlds give equal bytes whatever order the messages
    // came in.
    for (const auto& [name, monster] : c.monsters) wire::Append(end, monster);
    for (const auto& [name, player] : c.players) wire::Append(end, player);
    return end;
  };
  const std::string once = play();
  // Two runs in which nothing happened would be equal as well.
  CHECK(once.size() > 1000);
  CHECK(once == play());
}

TEST_CASE_FIXTURE(TableRig, "whatever numbers a client sends, the server goes on") {
  // Values at and beyond likely limits, up to the smallest and the largest int.
  constexpr int kNumbers[] = {-1, 5, 12, 50, 99, 1000, 1'000'000, 1 << 30, 1 << 31, ~(1 << 31)};
  // A fixed seed, so a failing round can be repeated.
  std::mt19937 random(1);
  // The environment can ask for a longer run; 100 rounds are the default.
  const char* asked = std::getenv("FUZZ_ROUNDS");
  const int rounds = asked ? std::atoi(asked) : 100;
  Enter("Hero");
  Enter("Other");
  for (int round = 0; round < rounds; ++round) {
    for (const VHRequestInfo& request : VHWait::Requests) {
      if (request.id == T::T_LOAD || request.id == T::T_ZONE_2) continue;
      std::string fields;
      // Two numbers in three are small, 0 to 4, and get past simple checks; the rest come from the
      // list. The size includes the request's id, so the fields are never too short.
      while (std::ssize(fields) < request.size)
        wire::Append(fields, random() % 3 ? static_cast<int>(random() % 5)
                                          : kNumbers[random() % std::size(kNumbers)]);
      CAPTURE(round);
      CAPTURE(static_cast<int>(request.id));
      server.game.Handle(request.id, wire::Reader(fields));
      // One request in eight is followed by a frame, so the others pile up on a state that has not
      // been stepped yet.
      if (random() % 8 == 0) Frame();
      // A request may have taken the player out of its zone, and the next ones need one.
      if (!server.game.zone) REQUIRE(server.game.EnterZone());
    }
  }
  CHECK(clients[1]->IsConnected());
}

TEST_CASE_FIXTURE(TableRig, "what is used up works, and anything else stays") {
  Enter("Hero");
  G_AVATAR_INFO& a = server.game.Avatar();
  constexpr int kFiveColours = 99317, kStrengthPill = 132, kFinePill = 99707, kPass = 90284,
                kOtherPass = 90285, kCharm = 99505, kWhetstone = 138;
  const auto of_sort = [](VHEnum::E_ITEM_SORT sort) { return 30'500 + static_cast<int>(sort); };
  // Lays two of the item into slot 50 and checks that one is gone exactly when UseItem reports
  // success.
  const auto use = [&](int item) {
    a.mInventoryInfo[50] = {.mIndex = item, .mDuplication = 2};
    const bool worked = server.game.UseItem(50);
    CHECK(a.mInventoryInfo[50].mDuplication == (worked ? 1 : 2));
    return worked;
  };
  CHECK(use(kStrengthPill));
  CHECK(a.mStrengthPotion == 1);
  CHECK(use(kFiveColours));
  // The pill gave one point; this item adds one more to strength and one to mana.
  CHECK(a.mStrengthPotion == 2);
  CHECK(a.mManaPotion == 1);
  CHECK_FALSE(use(kFinePill));  // before the plain ones have done all they can
  CHECK_FALSE(use(kCharm));

  CHECK(use(of_sort(VHEnum::E_ITEM_SORT::JIGAKSU)));
  CHECK(a.mEXPDoubleTime == 60);
  Wait(125);
  // In 125 seconds two full minutes have passed; the started third does not count yet.
  CHECK(a.mEXPDoubleTime == 58);
  CHECK(use(of_sort(VHEnum::E_ITEM_SORT::LEVEL_JUMP)));
  CHECK(a.mLevel == 100);
  // At level 100 the jump has nothing left to give, so the item stays.
  CHECK_FALSE(use(of_sort(VHEnum::E_ITEM_SORT::LEVEL_JUMP)));

  CHECK(use(kPass));
  // One pass is running already, and a second kind is refused meanwhile.
  CHECK_FALSE(use(kOtherPass));
  const BATTLEPASS_INFO& pass = a.mBattlePassInfo_1[0];
  CHECK(pass.mBattlePassOrder == 2);  // being there was the first task
  const auto& mails = server.game.mails;
  CHECK(std::ranges::count(mails, "BATTLEPASS_PRIMIUM_REWARD", &MAILBOX_FACTOR::mTitle) == 1);
  server.game.Won(21, {});
  CHECK(pass.mBattlePassValue == 1);
  for (int kills = 1; pass.mBattlePassOrder < 5; ++kills) {
    // Keeps a task that never gets done from looping forever.
    REQUIRE(kills < 1000);
    server.game.Won(21, {});
  }
  server.game.AddItem({.mIndex = kWhetstone, .mDuplication = 1});
  // With the whetstone in the bag, one more victory brings the fifth task to its end.
  server.game.Won(21, {});
  CHECK(pass.mBattlePassOrder == 6);
}

TEST_CASE_FIXTURE(TableRig, "whoever grows in a zone strikes harder at once") {
  WireClient& c = Enter("Hero");
  PracticeGame& game = server.game;
  float before = game.FightsWith().attack;
  // Compares with the attack from the last call and keeps the new one, so each check measures just
  // the step before it. The frame lets a request sent over the wire take effect first.
  const auto is_stronger = [&] {
    Frame();
    const float was = std::exchange(before, game.FightsWith().attack);
    return was < before;
  };
  game.Avatar().mStatPoint = 50;
  c.Ask(T::T_USE_STAT_POINT, 1, 0, 0, 50, 0);
  CHECK(is_stronger());
  game.RiseTo(50);
  CHECK(is_stronger());
  ITEM_FACTOR weapon = game.Avatar().mEquipInfo[5];
  weapon.mImprove = 40;
  game.SetEquip(5, weapon);
  CHECK(is_stronger());
  game.Learn(6, 20);
  game.CastBuff(6);  // for the next blow
  CHECK(game.FightsWith().next_blow == 50);
}

TEST_CASE_FIXTURE(TableRig, "party, stones and the tribe's place add to what a victory brings") {
  WireClient &a = Enter("Anna"), &b = Enter("Bora");
  PracticeGame& game = server.game;
  PracticeRealm& realm = server.realm;
  // Experience starts from 0 each time, so the result is what this one victory brought out of a
  // base of 50.
  const auto gain = [&] {
    game.Avatar().mExperience = 0;
    game.Won(21, {.experience = 50});
    return game.Avatar().mExperience;
  };
  // Without tribe points or the monster stone nothing is added.
  realm.tribe_points = {};
  realm.world.mMonsterStone = 0;
  CHECK(gain() == 50);
  realm.world.mMonsterStone = 1;  // and its own
  // A tenth more for the monster stone, as tribe 1 holds its own stone too.
  CHECK(gain() == 55);
  // The own stone now belongs to tribe 2, which takes the bonus away even though the monster stone
  // is kept.
  realm.world.mTribeStone_1 = 2;  // what it has left is worth nothing
  CHECK(gain() == 50);
  a.Ask(T::T_PARTY_CREATE, 2, 2);
  Frame();
  b.Ask(T::T_PARTY_ENTER, wire::Utf8<61>("Anna"));
  Frame();
  // A party of two in the same zone adds 3 in 100.
  CHECK(gain() == 51.5f);
  b.Ask(T::T_ZONE_1, 2, 2);
  Follow(b);  // too far away to help
  CHECK(gain() == 50);
  realm.tribe_points = {1, 2, 3};  // the weakest gets most
  // Tribe 1 has the fewest points and gets a fifth more; the result is compared with a tolerance
  // because it is a float.
  CHECK(gain() == doctest::Approx(60));
}
