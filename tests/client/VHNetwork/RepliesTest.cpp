/*
 * Feeds the client server messages one by one and checks where their values end up: in messenger
 * events, in calls recorded by the game, or in the global state. The state is static, so Replies
 * resets it before connecting and again at the end, which keeps the cases independent. Many checks
 * depend on order within a case, since logs pile up until they are taken or cleared.
 */
#include "client/VHGlobalData/RankRecords.h"
#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHNetwork/VHUIDTRecords.h"
#include "tests/client/VHNetwork/NetRig.h"

using std::string_view_literals::operator""sv;
using ID = VHPacketID;
using Event = VHMsgID;
using State = VH_GLOBAL_DATA;
using Lines = std::vector<std::string>;

namespace {

// Reports of money use the same record with index 0, and the count is then the amount.
ITEM_FACTOR Item(int index, int count = 1) {
  ITEM_FACTOR item;
  item.mIndex = index;
  item.mDuplication = count;
  return item;
}

struct Replies : NetRig {
  EventLog log;
  Replies() {
    State::Initialize();
    REQUIRE(Connect() == 0);
  }
  ~Replies() {
    // A case fails here if the connection died while its messages were handled, even when its own
    // checks passed.
    CHECK(net.IsSocketAlive());
    State::Initialize();
  }
};

}  // namespace

TEST_CASE("Plain results: which numbers of the message reach the screens") {
  Replies r;
  r.log.Hear<Event::R_EQUIP_TO_INVENTORY_OK, int, int>();
  r.log.Hear<Event::R_INVENTORY_TO_EQUIP_OK, int, int>();
  r.log.Hear<Event::R_SHOP_TO_INVENTORY_OK, int, int>();
  r.log.Hear<Event::R_USE_INVENTORY_ITEM_OK, int, int, int, int>();
  r.log.Hear<Event::R_TRADE_TO_INVENTORY_OK>();
  r.log.Hear<Event::R_USE_ITEM_HOTKEY_OK, int, int>();
  r.log.Hear<Event::R_SET_SKILL_HOTKEY_OK, int, int, int>();
  r.log.Hear<Event::R_REGISTER_TRIBE_VOTE_OK>();
  r.log.Hear<Event::R_SET_TRIBE_SUB_MASTER_OK>();
  r.log.Hear<Event::R_MARKET_BUY_OK, int, int>();
  // An empty event means that nothing may be heard when the message starts with 7, which these two
  // ids take as a failure.
  struct {
    ID id;
    std::string event;  // for the numbers 7, 8, 9, …; failures
  } const cases[] = {
      {ID::R_EQUIP_TO_INVENTORY_OK, "R_EQUIP_TO_INVENTORY_OK 7 8"},
      {ID::R_INVENTORY_TO_EQUIP_OK, "R_INVENTORY_TO_EQUIP_OK 7 9"},
      {ID::R_SHOP_TO_INVENTORY_OK, "R_SHOP_TO_INVENTORY_OK 7 9"},
      {ID::R_USE_INVENTORY_ITEM_OK, "R_USE_INVENTORY_ITEM_OK 7 8 9 10"},
      {ID::R_TRADE_TO_INVENTORY_OK, "R_TRADE_TO_INVENTORY_OK"},
      {ID::R_SET_SKILL_HOTKEY_OK, "R_SET_SKILL_HOTKEY_OK 7 8 9"},
      {ID::R_SET_TRIBE_SUB_MASTER_OK, "R_SET_TRIBE_SUB_MASTER_OK"},
      {ID::R_MARKET_BUY_OK, "R_MARKET_BUY_OK 7 8"},
      {ID::R_USE_ITEM_HOTKEY_OK, ""},  // these tell successes only
      {ID::R_REGISTER_TRIBE_VOTE_OK, ""},
  };
  // Five different numbers go out for every id, so a dropped or swapped one shows in the text: "7
  // 9" means that the second was skipped, and the unused tail does no harm.
  for (const auto& c : cases) {
    r.Reply(c.id, 7, 8, 9, 10, 11);
    CHECK(r.log.Take() == (c.event.empty() ? Lines{} : Lines{c.event}));
  }
  // The same two ids again, now starting with 0, and this time both are heard.
  r.Reply(ID::R_USE_ITEM_HOTKEY_OK, 0, 4);
  r.Reply(ID::R_REGISTER_TRIBE_VOTE_OK, 0);
  CHECK(r.log.events == Lines{"R_USE_ITEM_HOTKEY_OK 0 4", "R_REGISTER_TRIBE_VOTE_OK"});
}

TEST_CASE("Item reports change the slot or purse that their work sort names") {
  Replies r;
  r.log.HearItem<Event::R_INVENTORY_INFO, ITEM_FACTOR>();
  r.log.HearItem<Event::R_TRADE_INFO, ITEM_FACTOR>();
  auto& avatar = State::CUR_AVATAR();
  // Sort 8 makes the count of 500 the silver and sort 4 makes 60 the gold, while -1 puts the item
  // itself into slot 8.
  r.Reply(ID::R_INVENTORY_INFO, 8, 8, Item(0, 500));
  r.Reply(ID::R_INVENTORY_INFO, 4, 8, Item(0, 60));
  r.Reply(ID::R_INVENTORY_INFO, -1, 8, Item(77));
  r.Reply(ID::R_INVENTORY_INFO, 5, 100, Item(78));  // no such slot: ignored
  CHECK(avatar.mInventorySilverMoney == 500);
  CHECK(avatar.mGoldMoney == 60);
  CHECK(avatar.mInventoryInfo[8].mIndex == 77);
  // Take also empties the log, so the size of 3 checked further down counts trade reports alone,
  // the partner's included.
  CHECK(r.log.Take().front() == "R_INVENTORY_INFO 8 8 item 0");
  CHECK(r.game.calls.front() == "R_INVENTORY_INFO_UI 8 8 item 0");

  // Sort 3 keeps the item in trade slot 1; sort 1 turns the count of 40 into trade silver.
  r.Reply(ID::R_TRADE_INFO, 3, 1, Item(5));
  r.Reply(ID::R_TRADE_INFO, 1, 1, Item(0, 40));
  r.Reply(ID::R_TRADE_INFO, 7, 2, Item(6));  // the partner's: shown, not kept
  CHECK(avatar.mTradeInfo[1].mIndex == 5);
  CHECK(avatar.mTradeInfo[2].mIndex == 0);
  CHECK(avatar.mTradeSilverMoney == 40);
  CHECK(r.log.events.size() == 3);

  // The earlier reports are still recorded, and the check for no call would trip over them.
  r.game.calls.clear();
  r.Reply(ID::R_OBJECT_EQUIP_INFO, 3, 1, 1, 5, Item(1));
  CHECK(r.game.calls.empty());
  r.Reply(ID::R_OBJECT_EQUIP_INFO, 1, 2, 3, 5, Item(1));
  CHECK(r.game.calls == Lines{"R_OBJECT_EQUIP_INFO 1 2 3 5 item 1"});
}

TEST_CASE("The own action comes back as an echo that must not start it again") {
  Replies r;
  // The player under test has index 4 and number 9. The echoes all carry 9, so the index alone
  // tells the player's own from another's.
  State::SetMyAvatarInfo(4, 9);
  const auto echo = [&](int index, int action, float speed = 0) {
    G_ACTION_INFO info;
    info.mIndex = action;
    info.mSpeed = speed;
    // Cleared before each reply, so the returned value speaks of this echo and not of an earlier
    // one.
    r.game.calls.clear();
    r.Reply(ID::R_G_ACTION_INFO_OK, 1, index, 9, info);
    return !r.game.calls.empty();  // reached the scene
  };
  r.game.my_action.mIndex = 3;
  // Leaves the action lock held. Another player's echo must not release it; the player's own must,
  // although it is kept from the scene.
  REQUIRE(r.net.T_REVIVE(0));
  CHECK(echo(5, 3));  // another player
  CHECK(r.net.CHECK_NETWORK_LOCK_FOR_ACTION());
  CHECK_FALSE(echo(4, 3));
  CHECK_FALSE(r.net.CHECK_NETWORK_LOCK_FOR_ACTION());
  // The current action is 3, so an echo of 4 is news to the scene and goes through.
  CHECK(echo(4, 4));
  r.game.my_action.mIndex = 7;
  // Kept from the scene because 7 is already the current action, yet its speed of 12 is copied
  // into that action.
  CHECK_FALSE(echo(4, 7, 12));
  CHECK(r.game.my_action.mSpeed == 12);
  r.game.is_gm = true;
  // With is_gm set, action 8 reaches the scene and the current action keeps its speed of 12 rather
  // than taking 20.
  CHECK(echo(4, 8, 20));
  CHECK(r.game.my_action.mSpeed == 12);
  r.game.my_action.mIndex = 16;
  CHECK(echo(4, 16));  // attacks always go on
}

TEST_CASE("Community results: who waits on, and who is engaged") {
  Replies r;
  r.log.Hear<Event::R_COMMUNITY_OK, int, int, int, int>();
  // waits_on tells whether the lock set by the request is still held after the reply. For example,
  // sort 6 with result 5 keeps it and marks the player engaged, while sort 9 with result 2 frees
  // it and leaves the mark as it was.
  struct {
    int sort, result;
    bool waits_on;
    int engaged;  // 1, 0, or -1 for as before
  } const cases[] = {
      {1, 3, false, -1},   {1, 4, true, -1},  {4, 0, false, 1},  {4, 4, true, 1},
      {4, 2, false, 0},    {5, 1, false, 1},  {5, 2, true, 0},   {6, 6, false, 1},
      {6, 5, true, 1},     {6, 4, false, 0},  {6, 1, true, 0},   {7, 5, true, 0},
      {9, 3, true, 0},     {9, 2, false, -1}, {10, 4, true, -1}, {10, 8, false, -1},
      {12, -1, false, -1}, {12, 1, true, -1}, {14, 1, true, -1},
  };
  for (const auto& c : cases) {
    // Both starting values are tried, because with one of them a mark left alone would look the
    // same as one set on purpose.
    for (const bool before : {false, true}) {
      CAPTURE(c.sort);
      CAPTURE(c.result);
      REQUIRE(r.net.T_COMMUNITY(c.sort, 1, 1));
      State::IsPlayerOccupiedByNetwork = before;
      // The message has the result first and the sort second, the reverse of the table.
      r.Reply(ID::R_COMMUNITY_OK, c.result, c.sort, 5, 6);
      CHECK(r.net.CHECK_NETWORK_LOCK_FOR_RESULT() == c.waits_on);
      CHECK(State::IsPlayerOccupiedByNetwork == (c.engaged < 0 ? before : c.engaged == 1));
      // Cases that wait on leave the lock held; dropping it here gives the next request the same
      // start.
      r.net.ClearWait(VHWait::R);
    }
  }
  CHECK(State::CommunicationTargetIndex == 5);
  // An item is put into trade slot 4 so that its removal can be seen: sort 6 with result 5 empties
  // the trade and takes 7 and 8 as the new target.
  State::CUR_AVATAR().mTradeInfo[4] = Item(3);
  r.Reply(ID::R_COMMUNITY_OK, 5, 6, 7, 8);
  CHECK(State::CommunicationTargetUniqueNumber == 8);
  CHECK(State::CUR_AVATAR().mTradeInfo[4].mIndex == 0);
  r.log.events.clear();
  // Sort 15 raises no event at all.
  r.Reply(ID::R_COMMUNITY_OK, 0, 15, 0, 0);
  CHECK(r.log.events.empty());
}

TEST_CASE("A chat line byte by byte, and what a friend report keeps") {
  Replies r;
  r.log.Hear<Event::R_CHAT_INFO, int, std::string, std::string>();
  // The whole message is 256 bytes. Whatever the two replacements leave untouched stays zero and
  // so ends the texts.
  std::string line(256, '\0');
  // Little-endian numbers: length 0x100 = 256, id 0x55 = 85, then 3. The name follows at byte 12
  // in two-byte characters, 'A' and U+AC15. The sv suffix keeps the zero bytes, at which a plain
  // literal would be cut off.
  line.replace(0, 16, "\0\x01\0\0\x55\0\0\0\x03\0\0\0A\0\x15\xac"sv);
  // The name field is 42 bytes wide, so the text begins at 12 + 42 = 54. The 'x' after the zero
  // character must not show up.
  line.replace(54, 8, "h\0i\0\0\0x\0"sv);
  r.Deliver(line);
  CHECK(r.log.events == Lines{"R_CHAT_INFO 3 'A강' 'hi'"});

  const auto friend_info = [&](int work) {
    r.Reply(ID::R_FRIEND_INFO, work, 2, wire::Name<42>("Bo"), 2105, 1, 1, 30, wire::Name<42>("G"),
            3, 4);
  };
  // Work 1 stores the name at place 2 and work 3 empties that place, though both reports carry
  // "Bo".
  friend_info(1);
  CHECK(State::CUR_AVATAR().mFriendInfo[2] == "Bo");
  friend_info(3);
  CHECK(State::CUR_AVATAR().mFriendInfo[2].empty());
}

TEST_CASE("Some reports tell the scene or the screens before the state changes") {
  Replies r;
  r.log.Hear<Event::UI_TRIBE_SUBMASTER_FIRE, int, int, int>();
  r.log.Hear<Event::R_TRIBE_INFO, int, int, int>();
  r.log.Hear<Event::R_EXPERIENCE_INFO, float, int>();
  r.log.Hear<Event::TRIBE_STONE_INFO_REFRESH>();
  r.log.Hear<Event::UPDATE_CLIENT_BUFFS>();
  r.log.Hear<Event::R_WORLD_INFO, int, int, int>();

  // Work 11 raises the dismissal event first and the general one after it, both with the same
  // three numbers.
  r.Reply(ID::R_TRIBE_INFO, 11, 1, 2, G_TRIBE_INFO());
  CHECK(r.log.Take() == Lines{"UI_TRIBE_SUBMASTER_FIRE 11 1 2", "R_TRIBE_INFO 11 1 2"});

  // The event's -250 equals the 1000 held so far less the reported 1250, so the old value has to
  // be in place before the reply.
  State::SetCurAvatarExperience(1000);
  r.Reply(ID::R_EXPERIENCE_INFO, 1250.f, 70, 12, 250.f);
  CHECK(r.log.Take() == Lines{"R_EXPERIENCE_INFO -250 12"});
  CHECK(State::CUR_AVATAR().mEquipInfo[0].mExperience == 70);

  // Sort 56 raises two refresh events ahead of the general one. The record sent along is a default
  // one, so the 3 in mTribeStone_2 comes from the third number.
  r.Reply(ID::R_WORLD_INFO, 56, 2, 3, G_WORLD_INFO());
  CHECK(r.log.Take() ==
        Lines{"TRIBE_STONE_INFO_REFRESH", "UPDATE_CLIENT_BUFFS", "R_WORLD_INFO 56 2 3"});
  CHECK(State::G_WORLD_INFO.mTribeStone_2 == 3);
  // Sort 5 carries the same numbers but brings no refresh events.
  r.Reply(ID::R_WORLD_INFO, 5, 2, 3, G_WORLD_INFO());
  CHECK(r.log.Take() == Lines{"R_WORLD_INFO 5 2 3"});
}

TEST_CASE("Guild reports and the ranking") {
  Replies r;
  G_GUILD_INFO guild;
  guild.mGuildName = "Wolves";
  const auto report = [&](int work) {
    r.Reply(ID::R_OBJECT_GUILD_INFO, 1, 2, work, 7, guild, 11, 12, wire::Name<42>("Bears"), 13, 14);
  };
  // Work 4 leaves the stored guild alone, although the message carries the full record; work 30
  // stores it.
  report(4);
  CHECK(State::G_GUILD_INFO.mGuildName.empty());
  report(30);
  CHECK(State::G_GUILD_INFO.mGuildName == "Wolves");
  // The scene gets the work first, ahead of the 1 and 2 that precede it in the message, and the
  // guild's name last.
  CHECK(r.game.calls.back() == "R_OBJECT_GUILD_INFO 30 1 2 7 11 12 'Bears' 13 14 'Wolves'");
  r.Reply(ID::R_GUILD_MEMBER_LEVEL_INFO, 3, 45);
  r.Reply(ID::R_GUILD_MEMBER_LEVEL_INFO, 50, 1);  // no such member: ignored
  CHECK(State::G_GUILD_INFO.mMemberLevel[3] == 45);

  const auto ranks = std::make_unique<G_RANK_INFO>();
  // Places in the array count from 0 and ranks from 1, so the entry at 1 is found as rank 2.
  ranks->mRANK_TRIBE_0_AVATAR_INFO[1].mAvatarName = "Second";
  // The leading 1 marks a failure: the ranking is not taken over and the name stays unknown, which
  // reads as -1. With 0 it is stored.
  r.Reply(ID::R_RANK_INFO_OK, 1, *ranks);
  CHECK(State::GetRankPlayer("Second") == -1);
  r.Reply(ID::R_RANK_INFO_OK, 0, *ranks);
  CHECK(State::GetRankPlayer("Second") == 2);
  CHECK(r.game.calls.back() == "UpdateRankEffect");
}

TEST_CASE("Settings and growth") {
  Replies r;
  auto& avatar = State::CUR_AVATAR();
  r.log.Hear<Event::R_SET_COMMUNITY_OPTION_INFO_OK, int, int>();
  r.log.Hear<Event::R_QUEST_INFO, int>();
  r.log.Hear<Event::UI_ATTENDACNE_CHECK>();
  r.Reply(ID::R_SET_COMMUNITY_OPTION_INFO_OK, 0, 4, 1);
  r.Reply(ID::R_SET_COMMUNITY_OPTION_INFO_OK, 0, 3, 1);
  r.Reply(ID::R_SET_COMMUNITY_OPTION_INFO_OK, 0, 6, 1);  // kept by the server alone
  CHECK(avatar.mGuildFlagState == 1);
  CHECK(avatar.mCommunityOptionInfo == std::array<int, 4>{0, 0, 0, 1});
  // All three replies raise the event, also the one whose option the client does not store.
  CHECK(r.log.Take().size() == 3);

  // A level report has the quest screens told as well, with 0 as the value.
  r.Reply(ID::R_OBJECT_LEVEL_INFO, 1, 2, 3, 40);
  CHECK(r.log.Take() == Lines{"R_QUEST_INFO 0"});
  // Refused because of the leading 1: the quest stays at 0 and no event is raised, which the
  // single line checked below confirms.
  r.Reply(ID::R_QUEST_INFO, 1, 2, 9, 9, 9, 9, 9);
  CHECK(avatar.mQuestInfo[0] == 0);
  // The 2 goes to the event, and the five numbers after it become the quest record.
  r.Reply(ID::R_QUEST_INFO, 0, 2, 9, 1, 0, 0, 5);
  CHECK(avatar.mQuestInfo == std::array<int, 5>{9, 1, 0, 0, 5});
  CHECK(r.log.Take() == Lines{"R_QUEST_INFO 2"});

  // The leading 5 fails, so nothing is stored or shown. The next reply succeeds and its 4 lands in
  // the event count, while the ordinary count stays 0.
  r.Reply(ID::R_ATTENDANCE_OK, 5, 20260101, 3, 1);
  r.Reply(ID::R_ATTENDANCE_OK, 0, 20260102, 4, 2);
  CHECK(r.net.mG_MEMBER_INFO_FOR_PACKET.mAttendanceCount == 0);
  CHECK(r.net.mG_MEMBER_INFO_FOR_PACKET.mEventAttendanceCount == 4);
  CHECK(r.log.Take() == Lines{"UI_ATTENDACNE_CHECK"});
}

TEST_CASE("Each kind of news reaches its method, values in that method's order") {
  Replies r;
  r.log.Hear<Event::R_NEWS_INFO_World_TotalWar_1, int, int, int>();
  const auto guild = wire::Name<42>("G"), avatar = wire::Name<42>("A");
  // Returns the first call that the game recorded for the message, or an empty text if there was
  // none.
  const auto news = [&](int kind, const auto&... fields) {
    r.game.calls.clear();
    r.Reply(ID::R_NEWS_INFO, kind, fields...);
    return r.game.calls.empty() ? "" : r.game.calls.front();
  };
  // The two numbers and the guild are in the message but are not passed on.
  CHECK(news(2, 1, 2, guild, avatar, Item(9)) == "R_NEWS_INFO_EnhanceAppeal 'A' item 9");
  // The trailing 5 and 6 move to the front of the call.
  CHECK(news(4, 1, 2, guild, avatar, Item(9), 5, 6) == "R_NEWS_INFO_CharRanking 5 6 'A' item 9");
  CHECK(news(7, 1, 2, 3) == "UpdatePortal [1 2 3]");
  // Of 3, 4, 5 and 6 the second is left out, so the call ends in 3 5 6.
  CHECK(news(8, 1, 2, guild, avatar, 3, 4, 5, 6) ==
        "R_NEWS_INFO_GuardTowerState 1 2 'G' 'A' 3 5 6");
  CHECK(news(9, 1, 2, guild, avatar, 3) == "R_NEWS_INFO_ZONE49_OCCUPY 1 'G' 'A' 3");
  // The last two numbers change places: 3 4 5 arrives as 3 5 4.
  CHECK(news(10, 1, 2, guild, avatar, 3, 4, 5) == "R_NEWS_INFO_TribeStone_State 1 2 'G' 'A' 3 5 4");
  // The leading 2 is not in the message; the client adds it, as it adds the last number for kinds
  // 24, 26, 33 and 34.
  CHECK(news(12, 1, guild, 3, 4) == "R_NEWS_INFO_GuildRanking 2 1 'G' 3 4");
  // With a second number other than 0 the scene hears nothing.
  CHECK(news(22, 5, 1) == "");
  CHECK(news(22, 5, 0) == "R_NEWS_INFO_JackpotResult");
  CHECK(news(24, 1, 2) == "R_NEWS_INFO_FieldBossAlarm 1 2 0");
  CHECK(news(26, 3, Item(9)) == "R_NEWS_INFO_FieldAuctionItemInfo 3 item 9 1");
  CHECK(news(33, Item(9), avatar, 100, 20) == "R_NEWS_INFO_FieldAuction 20 100 'A' item 9 5");
  // Carries no fields, so the call is filled with zeros, an empty name and an empty item.
  CHECK(news(34) == "R_NEWS_INFO_FieldAuction 0 0 '' item 0 6");
  CHECK(news(40, 1, guild, avatar, 30) == "R_NEWS_INFO_TribeWar_10TimesKillInfo 1 'G' 'A' 30");
  // Three groups of number, guild, player and kills; the scene gets the players with their kills.
  CHECK(news(41, 1, guild, avatar, 30, 2, guild, avatar, 20, 3, guild, avatar, 10) ==
        "R_NEWS_INFO_TribeWar_RankInfo_World ['A'=30 'A'=20 'A'=10]");
  // This kind goes to the screens as an event and not to the scene.
  CHECK(news(38, 1, 2, 3) == "");
  CHECK(r.log.events == Lines{"R_NEWS_INFO_World_TotalWar_1 1 2 3"});
  // These kinds call nothing, and the check in the destructor shows that they do not cost the
  // connection either.
  for (const int silent : {0, 6, 14, 16, 49, -1}) CHECK(news(silent, 0, 0, 0, 0) == "");
}
