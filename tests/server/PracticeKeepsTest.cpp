// What players own stays theirs: while they are away, and when the server ends.

#include <filesystem>

#include "server/practice/Bag.h"
#include "server/practice/PracticeRequests.h"
#include "tests/server/WireClient.h"

using ID = VHPacketID;
using T = VHRequestID;

namespace {

constexpr int kPotion = 23;

// The server sits behind a pointer so that a test can end it and carry on with another that knows
// just what was saved. Whatever was got through the old rig, such as a client or an account, is
// gone after that and has to be looked up again.
struct KeepingRig {
  std::unique_ptr<WireRig> rig = std::make_unique<WireRig>();

  KeepingRig() {
    LoadTables(std::filesystem::read_symlink("/proc/self/exe").parent_path() / "../content");
  }
  // The clock is shared beyond this rig, so a test that moved it by days must not leave the next
  // one in the future.
  ~KeepingRig() { engine::TheClock().Reset(); }  // days go by
  PracticeRealm& Realm() { return rig->server.realm; }
  G_AVATAR_INFO& Avatar(const std::string& name) {
    PracticeGame* account = Realm().AccountOf(name);
    REQUIRE(account);
    return *std::ranges::find(account->avatars, name, &G_AVATAR_INFO::mAvatarName);
  }
  int Mails(const std::string& name, const std::string& title) {
    return static_cast<int>(
        std::ranges::count(Realm().AccountOf(name)->mails, title, &MAILBOX_FACTOR::mTitle));
  }
  // Saving comes first, since the assignment destroys the old server. Players come back through
  // Return, and the clock keeps its time.
  void Restart() {
    const std::string saved = rig->server.Save();
    rig = std::make_unique<WireRig>();
    REQUIRE(rig->server.Restore(saved));
  }
  // Signs in with a character that exists.
  WireClient& Return(const std::string& name) {
    WireClient& c = rig->Add();
    rig->Login(c, name);
    // The 1 is the character's place in the account, counted from one; a second character enters
    // with 2, as in PlayAnother.
    c.Ask(T::T_ZONE_1, 1, 0);
    rig->Follow(c);
    return c;
  }
  // Opens a trade in two steps, with a frame after each so that the server can deal with it: one
  // player asks with 4, the other agrees with 6 and 1. The result 5 tells the first that it
  // worked.
  void Trade(WireClient& a, WireClient& b) {
    a.Ask(T::T_COMMUNITY, 4, b.me.index, b.me.unique);
    rig->Frame();
    b.Ask(T::T_COMMUNITY, 6, 1, 0);
    rig->Frame();
    REQUIRE(a.community.back()[0] == 5);
  }
};

}  // namespace

TEST_CASE_FIXTURE(KeepingRig, "an offer comes back when the server ends in the middle of a trade") {
  WireClient &anna = rig->Enter("Anna"), &bora = rig->Enter("Bora");
  Avatar("Anna").mInventoryInfo[0] = {kPotion, 50};
  Trade(anna, bora);
  // Of the 50 potions 20 go on the table; the slot -1 in the next request means silver, here 300.
  // The full 50 and 10'000 after the restart show that both were handed back.
  anna.Ask(T::T_INVENTORY_TO_TRADE, 0, 20, 0);
  anna.Ask(T::T_INVENTORY_TO_TRADE, -1, 300, -1);
  rig->Frame();
  REQUIRE(Avatar("Anna").mTradeInfo[0].mDuplication == 20);

  Restart();
  CHECK(Avatar("Anna").mInventoryInfo[0].mDuplication == 50);
  CHECK(Avatar("Anna").mInventorySilverMoney == 10'000);
  CHECK(Avatar("Anna").mTradeSilverMoney == 0);
  WireClient &anna_again = Return("Anna"), &bora_again = Return("Bora");
  Trade(anna_again, bora_again);  // with nothing on the table
  CHECK(Avatar("Anna").mTradeInfo[0].mIndex == 0);
}

TEST_CASE_FIXTURE(KeepingRig, "a listing outlives the server, and pays a seller who is away") {
  WireClient& anna = rig->Enter("Anna");
  Avatar("Anna").mInventoryInfo[0] = {kPotion, 5};
  // Offers all 5 at 30 gold apiece. Bora's 2 cost 60, so her 1000 gold becomes 940, and Anna, who
  // is not connected then, gets the 60 by mail and has 1060 once she takes it out.
  anna.Ask(T::T_MARKET_REGISTER, 0, 5, 30);
  rig->Frame();
  REQUIRE(Realm().market.size() == 1);
  Restart();
  REQUIRE(Realm().market.size() == 1);

  WireClient& bora = rig->Enter("Bora");
  const auto listing = Realm().market[0];
  bora.Ask(T::T_MARKET_BUY, listing.tMarketInfoIndex, listing.tPeriod, 2);
  rig->Frame();
  CHECK(bora.Last(ID::R_MARKET_BUY_OK) == 0);
  CHECK(Avatar("Bora").mGoldMoney == 940);
  REQUIRE(Mails("Anna", "MARKET_SELL_ITEM") == 1);
  WireClient& back = Return("Anna");
  back.Ask(T::T_MAILBOX_TO_INVENTORY, 1, -1);  // after the welcome
  rig->Frame();
  CHECK(Avatar("Anna").mGoldMoney == 1060);

  engine::TheClock().AdvanceReal(49 * 3600);  // what is left runs out
  bora.Ask(T::T_MARKET_SEARCH, 0);
  rig->Frame();
  CHECK(Realm().market.empty());
  CHECK(Mails("Anna", "MARKET_TIME_LIMIT") == 1);
}

TEST_CASE_FIXTURE(KeepingRig, "a name stays with its character, wherever that is") {
  rig->Enter("Anna").Disconnect();
  rig->Frame();
  WireClient& other = rig->Add();
  rig->Login(other, "other");
  // Tries the first place of the account each time. The refusals must leave that place empty, or
  // the last attempt, with a free name, could not succeed.
  const auto create = [&](const char* name) {
    other.Ask(T::T_CREATE_AVATAR, 1, wire::Utf8<61>(name), 1, 1, 1, 1, 1);
    rig->Frame();
    return other.Last(ID::R_CREATE_AVATAR_OK);
  };
  CHECK(create("Anna") == 3);
  CHECK(create("Sora") == 3);  // whom the server plays
  CHECK(create("") != 0);
  CHECK(create("Bora") == 0);
  other.Ask(T::T_CHANGE_AVATAR_NAME, 1, 1, wire::Utf8<61>("Anna"), 0, 0, 0);
  rig->Frame();
  CHECK(other.Last(ID::R_CHANGE_AVATAR_NAME_OR_SHAPE_OK) == 2);
  CHECK(Realm().AccountOf("Bora"));
}

TEST_CASE_FIXTURE(KeepingRig, "each day brings its gifts once, and coupons nothing") {
  WireClient& anna = rig->Enter("Anna");
  const auto claim = [&](int order, int board) {
    anna.Ask(T::T_ATTENDANCE, order, board);
    rig->Frame();
    return anna.Last(ID::R_ATTENDANCE_OK);
  };
  // The days of a board go in order, one a day: 2 is refused before 1 and again on the day of 1,
  // and accepted 24 hours later. The first board sends 2 mails and the second 1, so the totals run
  // 2, 3 and then 5.
  CHECK(claim(2, 1) == 1);
  CHECK(claim(1, 1) == 0);
  CHECK(Mails("Anna", "ATTENDANCE_REWARD") == 2);
  CHECK(claim(2, 1) == 1);
  CHECK(claim(1, 2) == 0);
  CHECK(Mails("Anna", "ATTENDANCE_REWARD") == 3);  // the week's board has one a day
  engine::TheClock().AdvanceReal(24 * 3600);
  CHECK(claim(2, 1) == 0);
  CHECK(Mails("Anna", "ATTENDANCE_REWARD") == 5);
  anna.Ask(T::T_USE_COUPON, wire::Utf8<256>("FREE"));
  rig->Frame();
  CHECK(anna.Last(ID::R_USE_COUPON_OK) != 0);
}

TEST_CASE_FIXTURE(KeepingRig, "players who ask each other at once agree once") {
  WireClient &a = rig->Enter("Anna"), &b = rig->Enter("Bora"), &c = rig->Enter("Chan");
  a.Ask(T::T_COMMUNITY, 1, b.me.index, b.me.unique);
  c.Ask(T::T_COMMUNITY, 4, b.me.index, b.me.unique);
  rig->Frame();
  CHECK(c.community.back()[0] == 3);  // one question at a time
  b.Ask(T::T_COMMUNITY, 1, a.me.index, a.me.unique);
  rig->Frame();
  // Both say yes within one frame, each to the other's question. The first answer handled settles
  // the matter, so the second must come too late.
  b.Ask(T::T_COMMUNITY, 3, 1, 0);
  a.Ask(T::T_COMMUNITY, 3, 1, 0);
  rig->Frame();
  const auto count = [&](int result) {
    int found = 0;
    for (const WireClient* each : {&a, &b})
      for (const auto& [its_result, step, index, unique] : each->community)
        found += step == 3 && its_result == result;
    return found;
  };
  constexpr int kAgreed = 6, kTooLate = 0;
  CHECK(count(kAgreed) == 1);
  CHECK(count(kTooLate) == 1);
}

TEST_CASE_FIXTURE(KeepingRig,
                  "a made-up companion makes way in a party, and hears no lost whisper") {
  WireClient &a = rig->Enter("Anna"), &b = rig->Enter("Bora");
  a.Ask(T::T_PARTY_CREATE, 2, 2);
  rig->Wait(5);
  // Bora is the only other player and hasn't asked yet, so whoever has the second place now was
  // put there by the server. Bora then takes over this very place.
  REQUIRE(Realm().parties.Of("Anna").mMemberName[1] != "");
  b.Ask(T::T_PARTY_ENTER, wire::Utf8<61>("Anna"));
  rig->Frame();
  CHECK(b.Last(ID::R_PARTY_ENTER_OK) == 0);
  CHECK(Realm().parties.Of("Anna").mMemberName[1] == "Bora");
  b.Ask(T::T_CHAT, 3, wire::Utf8<101>("Are you there?"), wire::Utf8<61>("Nobody"));
  rig->Frame();
  CHECK(b.Last(ID::R_CHAT_INFO) == 9);
}

TEST_CASE_FIXTURE(KeepingRig, "rewards that find the mailbox full can be had later") {
  constexpr int kPass = 90284;
  WireClient& anna = rig->Enter("Anna");
  PracticeGame& account = *Realm().AccountOf("Anna");
  const auto& pass = account.Avatar().mBattlePassInfo_1[0];
  const auto claim = [&] {
    anna.Ask(T::T_ATTENDANCE, 1, 1);
    rig->Frame();
    return anna.Last(ID::R_ATTENDANCE_OK);
  };
  while (account.SendMail("MARKET_TIME_LIMIT", {kPotion, 1})) continue;
  // The loop above has sent mails until one was refused, so a reward finds no room. The failed
  // claim doesn't use up the day: the same one succeeds once the mails are cleared.
  CHECK(claim() != 0);
  CHECK(StartTraining(account, kPass));
  CountForTraining(account, 1000);
  CHECK(pass.mBattlePassOrder == 1);

  account.mails.clear();
  CHECK(claim() == 0);
  CHECK(Mails("Anna", "ATTENDANCE_REWARD") == 2);
  // Adds nothing to the count; the call alone makes the pass try again and pay out what was
  // already earned.
  CountForTraining(account, 0);
  CHECK(pass.mBattlePassOrder > 1);
  CHECK(Mails("Anna", "BATTLEPASS_PRIMIUM_REWARD") > 0);
}

namespace {

// Starts with Anna in the world. The members must stay in this order, as the account can be found
// only after she has entered, and neither may be used once the rig is replaced.
struct TwoCharacters : KeepingRig {
  WireClient& first = rig->Enter("Anna");
  PracticeGame& account = *Realm().AccountOf("Anna");

  WireClient& PlayAnother(const std::string& name) {
    first.Disconnect();
    rig->Frame();
    WireClient& c = rig->Add();
    rig->Login(c, "Anna");
    c.Ask(T::T_CREATE_AVATAR, 2, wire::Utf8<61>(name), 1, 1, 1, 1, 1);
    c.Ask(T::T_ZONE_1, 2, 0);
    rig->Follow(c);
    return c;
  }
  int Found(WireClient& c, const std::string& guild) {
    // Set before each attempt, for the character now in play, so that the price can't be the
    // reason for a refusal.
    account.Avatar().mInventorySilverMoney = 100'000'000;
    c.Ask(T::T_GUILD_CREATE, wire::Utf8<61>(guild), 1, 1);
    rig->Frame();
    return c.Last(ID::R_GUILD_CREATE_OK);
  }
};

}  // namespace

TEST_CASE_FIXTURE(TwoCharacters,
                  "each character of an account has its guild, whose name is its own") {
  CHECK(Found(first, "Cranes") == 0);
  WireClient& second = PlayAnother("Bea");
  CHECK(second.avatar.mGuildName == "");
  CHECK(Found(second, "Cranes") == 4);
  CHECK(Found(second, "Herons") == 0);
  Restart();
  const PracticeGame& later = *Realm().AccountOf("Bea");
  CHECK(later.guilds[0].mGuildName == "Cranes");
  CHECK(later.guilds[1].mGuildName == "Herons");

  // As it was kept when an account knew one guild only.
  std::string old_file;
  // Copies, put together before the rig is replaced, because later refers into its realm. The old
  // layout keeps the mails inside the member record; the single one at place 3 must come out as a
  // list of one.
  G_MEMBER_INFO member = later.member;
  member.mMailboxInfo[3] = later.mails.at(0);
  for (int times = 0; times < 2; ++times)
    wire::Append(old_file, member, later.avatars, later.guilds[1]);
  rig = std::make_unique<WireRig>();
  CHECK_FALSE(rig->server.Restore(old_file.substr(1)));
  CHECK(rig->server.game.avatars[0].mAvatarName == "");
  REQUIRE(rig->server.Restore(old_file));
  const PracticeGame& carried = *Realm().accounts.at(1);
  // The old layout has room for one guild, here Herons, which goes to the character that bears its
  // name. The first character still said Cranes, a guild this file lacks, so that name is emptied.
  CHECK(carried.guilds[0].mGuildName == "");
  CHECK(carried.avatars[0].mGuildName == "");
  CHECK(carried.guilds[1].mGuildName == "Herons");
  CHECK(carried.avatars[1].mGuildName == "Herons");
  CHECK(carried.mails.size() == 1);
}

TEST_CASE_FIXTURE(TwoCharacters, "a file of accounts is read whole or not at all") {
  const std::string saved = rig->server.Save();
  // The length of one account in the old layout: member, avatars and one guild. A new file cut
  // there must not pass for an old one, nor may one that lacks its last byte or its market.
  const std::size_t old_account =
      wire::Size<G_MEMBER_INFO> + wire::Size<decltype(account.avatars)> + wire::Size<G_GUILD_INFO>;
  rig = std::make_unique<WireRig>();
  for (const std::size_t size : {saved.size() - 1, saved.rfind("[market"), old_account})
    CHECK_FALSE(rig->server.Restore(saved.substr(0, size)));
  CHECK_FALSE(rig->server.Restore(saved + saved));
  CHECK(Realm().accounts.size() == 1);
  CHECK(Realm().IsNameFree("Anna"));
}

TEST_CASE_FIXTURE(TwoCharacters, "a guild follows its master to another name") {
  CHECK(Found(first, "Cranes") == 0);
  first.Disconnect();
  rig->Frame();
  WireClient& again = rig->Add();
  rig->Login(again, "Anna");
  again.Ask(T::T_CHANGE_AVATAR_NAME, 1, 1, wire::Utf8<61>("Hana"), 0, 0, 0);
  rig->Frame();
  CHECK(again.Last(ID::R_CHANGE_AVATAR_NAME_OR_SHAPE_OK) == 0);
  again.Ask(T::T_ZONE_1, 1, 0);
  rig->Follow(again);
  again.Ask(T::T_GUILD_WITHDRAW_MONEY);
  rig->Frame();
  CHECK(again.Last(ID::R_GUILD_WITHDRAW_MONEY_OK) == 0);
}

TEST_CASE_FIXTURE(TwoCharacters, "each character of an account has a mail box of its own") {
  WireClient& bea = PlayAnother("Bea");
  const auto count = [&] {
    const G_MEMBER_INFO told = account.MemberWithMail();
    return std::ranges::count(told.mMailboxInfo, "Gift", &MAILBOX_FACTOR::mTitle);
  };
  int sent = 0;
  while (account.SendMail("Gift", {kPotion, 1})) REQUIRE(++sent <= 50);
  // The box has 50 places and the welcome takes one. The limit inside the loop stops the test if
  // mails were accepted without end.
  CHECK(sent == 49);  // beside the welcome
  CHECK(count() == sent);
  CHECK(account.SendMail("Gift", {kPotion, 2}, "Anna"));
  CHECK(count() == sent);

  MAILBOX_FACTOR* third = account.MailAt(3);  // after the welcome
  REQUIRE(third);
  *third = {.mReceiver = "Bea"};
  // An emptied place counts as no mail, yet those behind it don't move up, so the places a client
  // knows stay right. The next mail takes the gap, and then the box is full again.
  CHECK(account.MailAt(3) == nullptr);
  CHECK(account.MailAt(4));  // keeps its place
  CHECK(account.SendMail("Gift", {kPotion, 3}));
  CHECK(account.MailAt(3)->mItemDuplication == 3);
  CHECK_FALSE(account.SendMail("Gift", {kPotion, 1}));
  bea.Disconnect();
  rig->Frame();
  WireClient& back = Return("Anna");
  rig->Wait(6);
  CHECK(back.heard[ID::R_NEW_MAIL_SIGNAL] == 1);  // of what came while Bea played

  engine::TheClock().AdvanceReal(31 * 86'400);
  CHECK(account.SendMail("Gift", {kPotion, 1}, "Bea"));  // what is over gives its place back
  back.Disconnect();
  rig->Frame();
  Return("Anna");
  for (sent = 0; account.SendMail("Gift", {kPotion, 1});) REQUIRE(++sent <= 50);
  CHECK(sent == 50);  // that of the mails to all, too
}

TEST_CASE_FIXTURE(TwoCharacters, "a deleted character's name is free again, whatever it had") {
  account.Avatar().mInventoryInfo[0] = {kPotion, 5};
  first.Ask(T::T_MARKET_REGISTER, 0, 5, 30);
  rig->Frame();
  REQUIRE(Realm().market.size() == 1);
  first.Ask(T::T_DELETE_AVATAR, 1);
  rig->Frame();
  first.Disconnect();
  engine::TheClock().AdvanceReal(25 * 3600);
  rig->Frame();
  // The checks come 25 hours after the request and after a new login: by then neither the listing
  // nor the name may be left behind.
  WireClient& again = rig->Add();
  rig->Login(again, "Anna");
  CHECK(Realm().market.empty());
  CHECK(Realm().IsNameFree("Anna"));
}

TEST_CASE_FIXTURE(TwoCharacters,
                  "a party lasts through zones and logins, and who wants no whispers hears none") {
  first.Ask(T::T_PARTY_CREATE, 4, 1);
  rig->Frame();
  account.GoTo(2);
  rig->Follow(first);
  CHECK(first.avatar.mPartyName == "Anna");

  WireClient& bora = rig->Enter("Bora");
  const auto whisper = [&] {
    bora.Ask(T::T_CHAT, 3, wire::Utf8<101>("Are you there?"), wire::Utf8<61>("Anna"));
    rig->Frame();
  };
  first.Ask(T::T_SET_COMMUNITY_OPTION_INFO, 0, 0);
  rig->Frame();
  // The count before the whisper, to show that Anna hears nothing of it. Bora is answered with 9,
  // the same as for a name that nobody bears.
  const int heard = first.heard[ID::R_CHAT_INFO];
  whisper();
  CHECK(bora.Last(ID::R_CHAT_INFO) == 9);
  CHECK(first.heard[ID::R_CHAT_INFO] == heard);
  first.Ask(T::T_SET_COMMUNITY_OPTION_INFO, 0, 1);
  whisper();
  CHECK(first.Last(ID::R_CHAT_INFO) == 3);
}

TEST_CASE_FIXTURE(TwoCharacters,
                  "who comes stands beside the others; who leaves is away for its party") {
  WireClient& bora = rig->Enter("Bora");
  const auto placeOf = [&](const WireClient& who) {
    return bora.players.at({who.me.index, who.me.unique}).mG_ACTION_INFO.mCoord_1;
  };
  CHECK(Distance(placeOf(first), placeOf(bora)) > 1);

  first.Ask(T::T_PARTY_CREATE, 2, 2);
  rig->Frame();
  bora.Ask(T::T_PARTY_ENTER, wire::Utf8<61>("Anna"));
  const auto zoneOfBora = [&] {
    // Last needs a message to read, so the result is -1 until there is one, and also while the
    // latest is about another member; Until then goes on asking. Above 0 Bora is in a zone, at 0
    // she is away.
    if (!first.heard[ID::R_PARTY_MEMBER_INFO]) return -1;
    const auto member = first.Last<C_PartyMemberInfo>(ID::R_PARTY_MEMBER_INFO);
    return member.tMemberName == "Bora" ? member.tZoneNumber : -1;
  };
  CHECK(rig->Until([&] { return zoneOfBora() > 0; }, 5));
  bora.Disconnect();
  CHECK(rig->Until([&] { return zoneOfBora() == 0; }, 5));
}
