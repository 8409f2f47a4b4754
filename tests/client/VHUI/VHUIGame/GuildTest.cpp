/*
 * Tests a guild's rules and its screens, with the case itself acting as server. The first half
 * edits the avatar and the global guild data and asks VHGuildRules and VHGuildMembers for a
 * refusal number, where 0 means allowed. The second half opens dialogs, presses buttons, reads the
 * requests sent and replies to them. Replies of the OK kind carry hardly more than a result, so a
 * case changes the guild or avatar data first and replies afterwards; the screens then redraw from
 * that data.
 */
#include "client/VHApp/VHAppDef.h"
#include "client/VHUI/VHUIGame/VHUIGuild/VHUICreateGuildDlg.h"
#include "client/VHUI/VHUIGame/VHUIGuild/VHUIGuildDlg.h"
#include "tests/client/VHUI/VHUIGame/VHUIInventory/InventoryRig.h"

using namespace std::chrono_literals;
using Members = VHGuildMembers;
using Rules = VHGuildRules;

namespace {

// Both are in seconds, like the times kept in the guild and avatar data.
constexpr int kNow = 1'700'000'000, kDay = 86'400;

// A guild of grade 3 that Mira leads, and the test as its server.
struct GuildRig : InventoryRig {
  G_AVATAR_INFO& me = rules.avatar;
  G_GUILD_INFO& guild = VH_GLOBAL_DATA::G_GUILD_INFO;

  GuildRig() {
    // The clock takes milliseconds, and the product has to be 64 bits wide: 1.7 billion times 1000
    // would overflow an int.
    engine::TheClock().SetUtc(kNow * std::int64_t{1000});
    rules.Load<VHUIAssetDataTable>(
        {{101, "guild_create", "ui@layout"}, {102, "guild", "ui@layout"}});
    // This one text is loaded because a case compares it. Texts that are not loaded appear as
    // their number with _!S behind it, which is what the expected banners show.
    VHStringTable::Set(100108, "no spaces");
    me.mAvatarName = "Mira";
    me.mLevel = 30;
    me.mInventorySilverMoney = 20'000'000;
  }
  // Writes both sides of a membership, the guild's record and the avatar's name and role, since
  // the rules read from both. With a role other than master the guild is Sora's, but she gets no
  // place in the member list until a case adds her.
  void Join(int role) {
    guild.mGuildName = me.mGuildName = "Cranes";
    guild.mMaster = role == Rules::MASTER ? "Mira" : "Sora";
    guild.mGrade = 3;
    guild.mTribe = me.RealTribe();
    me.mGuildMemberRole = role;
    Add("Mira", role, 30);
  }
  // mPerson is both the count and the next free place, so the three lists stay in step as long as
  // members come in through here. Cases that set mPerson by hand fill no names.
  void Add(const char* name, int role, int level) {
    const int place = guild.mPerson++;
    guild.mMemberName[place] = name;
    guild.mMemberRole[place] = role;
    guild.mMemberLevel[place] = level;
  }
  VHUIGuildDlg& OpenGuild() {
    auto* dialog = dynamic_cast<VHUIGuildDlg*>(scene->OpenDlgBox(VHEnum::E_DLG_ID::GUILD));
    REQUIRE(dialog);
    Frame();
    return *dialog;
  }
  void Say(bool yes) {
    auto* box = scene->MsgBoxParent->GetComponentInChildren<VHUIMsgBox_YesNo>();
    REQUIRE(box);
    (yes ? box->YesBtn : box->NoBtn)->onClick();
    Frame();
  }
  // The texts of each such request since the last call: "Sora=Swift;".
  std::string SentNames(VHRequestID id, int count = 1) {
    Frame();
    std::string all;
    // The exchange empties the whole queue, requests with other ids included. A case that cares
    // about two kinds must not read one of them through this first.
    for (const Request& request : std::exchange(sent, {})) {
      if (request.id != id) continue;
      wire::Reader fields(request.fields);
      for (int i = 0; i < count; ++i)
        all += (i ? "=" : "") + fields.Text<engine::TextCodec::Utf8, 61>();
      all += ';';
    }
    return all;
  }
};

}  // namespace

// ---- Rules

TEST_CASE_FIXTURE(GuildRig, "who may found a guild, and who may leave one") {
  CHECK(Rules::WhyNotFound() == 0);
  // One second short of a full day since leaving. The faults are then piled up without clearing
  // the earlier ones, so the changing number shows the order of the checks: level first, then a
  // pending application, then the time since leaving.
  me.mGuildLeaveTime = kNow - kDay + 1;
  CHECK(Rules::WhyNotFound() == 10620);
  me.mGuildNameForPermit = "Herons";
  CHECK(Rules::WhyNotFound() == 10619);
  me.mLevel = 29;
  CHECK(Rules::WhyNotFound() == 10618);
  // Replaces the whole avatar, which clears the pending application too. Exactly one day after
  // leaving is long enough.
  me = {.mAvatarName = "Mira", .mLevel = 30, .mGuildLeaveTime = kNow - kDay};
  CHECK(Rules::WhyNotFound() == 0);

  Join(Rules::MASTER);
  CHECK(Rules::WhyNotFound() == 10621);
  CHECK(Rules::WhyNotLeave() == 0);
  // The applicant sits in the fifth place with empty ones before it, so the rule has to look past
  // gaps. Further on, a remaining member outranks the applicant as the reason, and being named as
  // the next master holds back even a player who is not the master.
  guild.mPermitNameInfo[4] = "Jun";
  CHECK(Rules::WhyNotLeave() == 10592);
  Add("Sora", Rules::MEMBER, 9);
  CHECK(Rules::WhyNotLeave() == 10600);
  guild.mMaster = "Sora";
  CHECK(Rules::WhyNotLeave() == 0);
  guild.mDelegationName = "Mira";
  CHECK(Rules::WhyNotLeave() == 12812);
}

TEST_CASE_FIXTURE(GuildRig, "a guild grows when it is full, and takes nobody beyond") {
  Join(Rules::MASTER);
  guild.mGrade = 2;
  guild.mPerson = 19;
  CHECK(Rules::WhyNotExtend() == 10602);
  // With 20 million the refusal was about money; with 30 million the next check is reached, that
  // the guild isn't full. Grade 2 holds 20, so at 19 it can accept a player but not grow, and at
  // 20 the two answers swap.
  me.mInventorySilverMoney = 30'000'000;
  CHECK(Rules::WhyNotExtend() == 12365);
  CHECK(Rules::WhyNotAccept() == 0);
  guild.mPerson = 20;
  CHECK(Rules::WhyNotExtend() == 0);
  CHECK(Rules::WhyNotAccept() == 10626);
  guild.mGrade = 5;  // the server has the last word on the largest
  me.mInventorySilverMoney = 0;
  CHECK(Rules::WhyNotExtend() == 0);
  CHECK(Rules::WhyNotAccept() == 0);
}

TEST_CASE("colours and call names as servers take them") {
  // Each channel is limited to 0 to 1, scaled to 255, rounded, and given three decimal digits. So
  // 0.5 becomes 127.5 and then 128, 2 becomes 255 and -1 becomes 0, which reads 128'255'000.
  CHECK(Rules::PackColor({1, 1, 1}) == 255'255'255);
  CHECK(Rules::PackColor({0.5f, 2, -1}) == 128'255'000);
  // Twelve Latin letters fit and so do six Hangul syllables, though those take 18 bytes in UTF-8:
  // the limit is not one of UTF-8 bytes. One more of either is refused, with a number of its own,
  // and a hyphen or a space with a third.
  const struct {
    const char* name;
    int refusal;
  } cases[] = {{"", 0},
               {"abcdefghij12", 0},
               {"abcdefghij123", 10679},
               {"가나다라마바", 0},
               {"가나다라마바사", 10675},
               {"iron-fist", 10677},
               {"a b", 10677},
               {"鐵拳", 0}};
  for (const auto& [name, refusal] : cases) {
    CAPTURE(name);
    CHECK(Rules::WhyNotCallName(name) == refusal);
  }
}

TEST_CASE_FIXTURE(GuildRig, "raids: who may go, and when they open again") {
  Join(Rules::MASTER);
  guild.mGrade = 4;
  Put(0, Rules::kRaidTicket, 1);
  CHECK(Rules::WhyNotRaid(0).empty());
  // The ticket in slot 0 serves the first raid; the other two are refused with a text each. Once
  // the first raid has been counted for the guild, it is refused as well.
  CHECK(Rules::WhyNotRaid(1) == "99949_!S");
  CHECK(Rules::WhyNotRaid(2) == "99950_!S");
  guild.mGuildRaid_1_Num = 1;
  CHECK(Rules::WhyNotRaid(0) == "99957_!S");

  // Turns a calendar time into the milliseconds the clock wants, by its distance from a default
  // DateTime, and then asks for the wait.
  const auto wait = [](engine::DateTime now) {
    engine::TheClock().SetUtc((now - engine::DateTime()).count());
    return Rules::GetRemainTimeToNextMonday();
  };
  // Without an offset the dates below are the ones the rule sees. 15 November 2023 is a Wednesday,
  // so from 10:00 it is 4 days and 14 hours to Monday's midnight. On Monday itself, at 0:30, the
  // wait is for the following Monday.
  VHAppDef::UTC_OFFSET = 0;
  CHECK(wait({2023, 11, 15, 10}) == 4 * 24h + 14h);
  CHECK(wait({2023, 11, 13, 0, 30}) == 6 * 24h + 23h + 30min);
  CHECK(wait({2023, 11, 19, 23, 59}) == 1min);
}

TEST_CASE_FIXTURE(GuildRig, "the master's rows: order, buttons, refusals") {
  Join(Rules::MASTER);
  Add("Low", Rules::MEMBER, 5);
  Add("High", Rules::MEMBER, 50);
  Add("Next", Rules::MEMBER, 1);
  Add("Sub", Rules::SUB_MASTER, 3);
  // In order of joining: Mira, Low, High, Next, Sub. Mira has a login time and counts as present;
  // Low left two days ago, High three hours ago, Next and Sub within the last minute. The expected
  // texts follow the sorted rows instead, so Low's comes last.
  guild.mMemberLogoutTime = {0, kNow - 2 * kDay - 5, kNow - 3 * 3600, kNow - 20, kNow};
  guild.mMemberLoginTime[0] = 1;
  // Naming Next as the coming master lifts that row above High, although its level is 1 against
  // 50. The master and the sub-master stay ahead, and the others follow by level.
  const auto rows = Members::ListOf(guild, "Next");
  std::string names, seen;
  for (const auto& row : rows) {
    names += row.Nickname + ' ';
    seen += Members::LastSeenText(row).substr(0, 5) + ' ';
  }
  CHECK(names == "Mira Sub Next High Low ");
  CHECK(seen == "13243 10164 10164 10162 10161 ");

  using Shown = std::array<bool, 4>;
  CHECK(Members::ActionsFor(rows[0]) == Shown{});
  CHECK(Members::ActionsFor(rows[4]) == Shown{true, true, true, false});
  // The rows were made before this change, yet their buttons differ afterwards: ActionsFor reads
  // the guild as it is at the call. With a successor named, the third button goes from the rows,
  // and the fourth appears on the successor's.
  guild.mDelegationName = "Next";
  guild.mDelegationTime = kNow + 60;
  CHECK(Members::ActionsFor(rows[2]) == Shown{true, true, false, true});
  CHECK(Members::ActionsFor(rows[4]) == Shown{true, true, false, false});
  CHECK(Members::WhyNot(Members::EXPEL, rows[2]) == 12812);
  CHECK(Members::WhyNot(Members::SUB_MASTER, rows[4]) == 0);
  // Two sub-masters are the limit, so a further member is refused. The same action on someone who
  // is sub-master already is allowed, because it takes the office away and needs no free place.
  Add("Sub2", Rules::SUB_MASTER, 3);
  CHECK(Members::WhyNot(Members::SUB_MASTER, Members::ListOf(guild)[4]) == 10577);
  CHECK(Members::WhyNot(Members::SUB_MASTER, Members::ListOf(guild)[1]) == 0);
  me.mGuildMemberRole = Rules::SUB_MASTER;
  CHECK(Members::ActionsFor(rows[1]) == Shown{});
  CHECK(Members::ActionsFor(rows[4]) == Shown{false, true, false, false});
}

// ---- Screens

TEST_CASE_FIXTURE(GuildRig, "a guild is found or founded") {
  auto& dialog = OpenGuild();
  auto& join = *dialog.NoneGuild->GuildJoin;
  // Opening the dialog searches at once, with an empty name; that gives the lone semicolon.
  CHECK(SentNames(VHRequestID::T_GUILD_SEARCH) == ";");
  // Sends one search result. Results arrive one guild to a message, and the reply that ends the
  // search follows them.
  const auto found = [&](const char* name, int tribe, int members) {
    G_GUILD_INFO other;
    other.mGuildName = name;
    other.mTribe = tribe;
    other.mGrade = 1;
    other.mPerson = members;
    for (int i = 0; i < members; ++i) other.mMemberName[i] = "x";
    Reply(VHPacketID::R_OBJECT_GUILD_INFO, 0, 0, 2, 0, other, 0, 0, wire::Name<42>(""), 0, 0);
  };
  const int tribe = me.RealTribe();
  found("Herons", tribe, 9);
  found("Strangers", tribe + 1, 9);
  found("Full", tribe, 10);
  found("Herons", tribe, 8);
  // Four results leave two rows. The guild of another tribe is dropped, and the second Herons
  // replaces the first, as the 8 / 10 in row 0 shows.
  Reply(VHPacketID::R_GUILD_SEARCH_OK, 0, 4);
  REQUIRE(join._Scroller->Count() == 2);
  const auto row = [&](int i) { return join._Scroller->RowShown<VHUIGuildJoinInfoCellView>(i); };
  CHECK(row(0)->_MemberAmountLabel->Get() == "8 / 10");
  CHECK(row(1)->_GuildApplyCantImage->IsActive());
  row(0)->_GuildApplyBtn->onClick();
  CHECK(SentNames(VHRequestID::T_GUILD_PERMIT) == "Herons;");
  // The reply brings only a result, so the avatar has to hold the applied name already for the row
  // to offer the cancel button.
  me.mGuildNameForPermit = "Herons";
  Reply(VHPacketID::R_GUILD_PERMIT_OK, 0);
  CHECK(row(0)->_GuildApplyCancelBtn->IsActive());
  dialog.NoneGuild->OnClickGuildCreate();
  // The first text comes from the application, the second from pressing create while that
  // application is pending.
  CHECK(Banner() == "10615_!S|10619_!S|");

  // Nothing found: no row of the last search is left.
  me.mGuildNameForPermit.clear();
  join._GuildNameInputField->Set("1234567890abcd");
  CHECK(join._GuildNameInputField->Get() == "1234567890ab");
  join._SearchBtn->onClick();
  Reply(VHPacketID::R_GUILD_SEARCH_OK, 0, 0);
  CHECK(join._Scroller->Count() == 0);
  CHECK(join._GuildSearchEmptyLabel->IsActive());
  CHECK(Banner() == "11542_!S|");
  join._SearchBtn->onClick();
  // The server reports one result, but it is of another tribe. The empty label must go by the rows
  // that remain, not by the server's count.
  found("Strangers", tribe + 1, 9);
  Reply(VHPacketID::R_GUILD_SEARCH_OK, 0, 1);
  CHECK(join._GuildSearchEmptyLabel->IsActive());

  dialog.NoneGuild->OnClickGuildCreate();
  Frame();
  auto& found_one = dynamic_cast<VHUICreateGuildDlg&>(*Dialog());
  VHMessenger<int>::Broadcast(VHMsgID::UI_GUILD_SYMBOL_SELECT, 25);
  engine::InputField& name = *found_one._UserGuildNameInputMain;
  int changes = 0;  // each sounds, but not the cut of what is too long
  // Wraps the dialog's own handler and still calls it, since that handler does the cutting. Typing
  // 14 characters must end in 12 with a single call; a second would mean the cut was taken for
  // typing.
  name.on_changed = [&changes, typed = name.on_changed](const auto& text) {
    ++changes;
    typed(text);
  };
  name.Set("1234567890abcd");
  CHECK(name.Get() == "1234567890ab");
  CHECK(changes == 1);
  found_one._UserGuildNameInputMain->Set("two words");
  found_one._GuildCreateBtn->onClick();
  CHECK(Banner() == "no spaces|");
  // Blanks around the name are trimmed before it is checked and sent, while the one inside the
  // name above was refused.
  found_one._UserGuildNameInputMain->Set(" Cranes ");
  found_one._MySelectColor->color = {1, 0, 0};
  sent.clear();
  found_one._GuildCreateBtn->onClick();
  Frame();
  REQUIRE(sent.size() == 1);
  wire::Reader fields(sent[0].fields);
  CHECK(fields.Text<engine::TextCodec::Utf8, 61>() == "Cranes");
  CHECK(fields.Get<std::array<int, 2>>() == std::array{25, 255'000'000});
  CHECK(Dialog() == &dialog);
  // The guild has to exist in the data before the reply, because the dialog chooses the page to
  // show from it.
  Join(Rules::MASTER);
  Reply(VHPacketID::R_GUILD_CREATE_OK, 0);
  CHECK(dialog.ExistGuild->_GuildDetailInfo->IsActive());
  CHECK_FALSE(dialog.NoneGuild->IsActive());
}

TEST_CASE_FIXTURE(GuildRig, "the open dialog follows the player into a guild and out of it") {
  enum { kJoined = 8, kLeft = 12 };
  const auto news = [&](int work) {
    const VHPlayerActor& player = *KeysRig::me;
    Reply(VHPacketID::R_OBJECT_GUILD_INFO, player.ObjectIndex, player.UniqueNumber, work, 0, guild,
          0, 0, wire::Name<42>(""), 0, 0);
  };
  Join(Rules::MEMBER);
  // The guild's record is filled but the avatar has no guild name, and the dialog opens on the
  // page for players without one: the avatar's name decides.
  me.mGuildName.clear();
  auto& dialog = OpenGuild();
  CHECK(dialog.NoneGuild->IsActive());
  news(kJoined);
  CHECK(dialog.ExistGuild->IsActive());
  CHECK_FALSE(dialog.NoneGuild->IsActive());
  dialog.ExistGuild->OnMemberClick();
  news(kLeft);
  CHECK(dialog.NoneGuild->IsActive());
  CHECK_FALSE(dialog.ExistGuild->IsActive());
}

TEST_CASE_FIXTURE(GuildRig, "a colour is picked at the chart's nearest edge") {
  scene->OpenDlgBox(VHEnum::E_DLG_ID::GUILD_CREATE, VHUICreateGuildDlg::CREATE_STATE);
  Frame();
  auto& dialog = dynamic_cast<VHUICreateGuildDlg&>(*Dialog());
  dialog._ChangeColorBtn->onClick();
  auto chart = std::make_shared<engine::Texture>();
  chart->width = chart->height = 2;
  // Four RGBA pixels: red and green in the upper row, blue and near-black in the lower. The picks
  // below land on red at the upper left and blue at the lower left.
  chart->pixels = {255, 0, 0, 255, 0, 255, 0, 255, 0, 0, 255, 255, 9, 9, 9, 255};
  VHUIGuildColorPicker& picker = *dialog._ColorPicker;
  picker._ColorChart = std::shared_ptr<const engine::Texture>(chart);
  const auto place = engine::PlaceOnScreen(*picker._ColorChartRect);
  // Points are given in the chart's own coordinates and mapped to the screen, so the case doesn't
  // depend on where the layout puts the chart.
  const auto touch = [&](engine::Vec2 point) {
    return engine::Pointer{0, place.Apply(point), {}, nullptr};
  };
  const engine::Color before = dialog._MySelectColor->color;
  // The same far point is tried twice: a drag that begins there changes nothing, whereas a click
  // takes the nearest corner.
  picker.OnDrag(touch({-5000, 5000}));
  CHECK(dialog._MySelectColor->color == before);
  picker.OnPointerClick(touch({-5000, 5000}));
  CHECK(dialog._MySelectColor->color == engine::Color{1, 0, 0});
  picker.OnDrag(touch({-300, -150}));
  CHECK(dialog._SelectedGuildIcon->color == engine::Color{0, 0, 1});
}

TEST_CASE_FIXTURE(GuildRig, "one call name for many: a request for each reply") {
  Join(Rules::SUB_MASTER);
  Add("Sora", Rules::MASTER, 40);
  Add("Jun", Rules::MEMBER, 20);
  // Enough rows that the list must scroll, so the master's row can be out of sight when everyone
  // is selected.
  for (int i = 0; i < 20; ++i) Add("Crowd", Rules::MEMBER, 1);
  auto& info = *OpenGuild().ExistGuild->_GuildDetailInfo;
  VHUIGuildStylePopup& popup = *info._StylePopup;
  info._SetStyleBtn->onClick();
  Frame();
  popup._Scroller->ReloadAtEnd();  // the master's row is out of sight
  popup._AllSelectBtn->onClick();
  // Selecting everyone passes over the master without a complaint. Ticking that row by hand is
  // what brings the refusal.
  CHECK(Banner().empty());
  popup._Scroller->Reload();
  CHECK_FALSE(popup._Scroller->RowShown<VHUIGuildStyleMemberItem>(0)->_CheckToogle->IsOn());
  popup._Scroller->RowShown<VHUIGuildStyleMemberItem>(0)->_CheckToogle->Set(true);
  CHECK(Banner() == "10680_!S|");
  popup._CancelSelectBtn->onClick();
  // Row 0 is Sora, the master; 1 is Mira as sub-master and 2 is Jun, whose level 20 puts him ahead
  // of the crowd.
  for (const int row : {1, 2})
    popup._Scroller->RowShown<VHUIGuildStyleMemberItem>(row)->_CheckToogle->Set(true);
  popup._CompleteSelectBtn->onClick();
  REQUIRE(popup._STYLEINPUT->IsActive());
  Banner();

  constexpr auto kName = VHRequestID::T_GUILD_MEMBER_CALLNAME;
  popup._StyleInputField->Set("Swift!");
  popup._SetStyleBtn->onClick();
  CHECK(SentNames(kName, 2).empty());
  CHECK(Banner() == "10677_!S|");
  popup._StyleInputField->Set("Swift");
  // Three presses make one request, for the first name. The next name goes out when the reply has
  // come, so a repeated press can't send a name twice.
  for (int press = 0; press < 3; ++press) popup._SetStyleBtn->onClick();
  CHECK(SentNames(kName, 2) == "Mira=Swift;");
  Reply(VHPacketID::R_GUILD_MEMBER_CALLNAME_OK, 0);
  CHECK(SentNames(kName, 2) == "Jun=Swift;");
  // Jun's request fails. The popup goes back to the selection with the choice still in place, and
  // the retry then needs two good replies before it closes.
  Reply(VHPacketID::R_GUILD_MEMBER_CALLNAME_OK, 1);
  CHECK(Banner() == "10673_!S|");
  CHECK(popup._SELECTPOPUP->IsActive());  // the player can try again
  popup._CompleteSelectBtn->onClick();
  popup._SetStyleBtn->onClick();
  for (int reply = 0; reply < 2; ++reply) Reply(VHPacketID::R_GUILD_MEMBER_CALLNAME_OK, 0);
  CHECK(Banner() == "10671_!S|");
  CHECK_FALSE(popup.IsActive());
}

TEST_CASE_FIXTURE(GuildRig, "applications are answered, once for each player") {
  Join(Rules::MASTER);
  // Ana appears twice, and the list is to show her once.
  guild.mPermitNameInfo = {"Ana", "Bo", "Ana"};
  guild.mPermitLevelInfo = {11, 12, 13};
  auto& info = *OpenGuild().ExistGuild->_GuildDetailInfo;
  info._ApplyConfirmBtn->onClick();
  Frame();
  auto& list = *info._ApplyPopup->_ScrollController;
  REQUIRE(list._Scroller->Count() == 2);
  const auto row = [&](int i) { return list._Scroller->RowShown<VHUIGuildApplyCellView>(i); };
  row(1)->_YesBtn->onClick();
  CHECK(SentNames(VHRequestID::T_GUILD_PERMIT_ANSWER) == "Bo;");
  // The test takes Bo off the guild's list before replying, and the rows are rebuilt from that
  // list.
  guild.mPermitNameInfo = {"Ana"};
  Reply(VHPacketID::R_GUILD_PERMIT_ANSWER_OK, 0);
  CHECK(list._Scroller->Count() == 1);
  // Ana's application vanishes while her row is still on screen. The click must find that out,
  // tell the player and refresh the list.
  guild.mPermitNameInfo = {};
  row(0)->_NoBtn->onClick();  // she has thought better of it
  Frame();
  CHECK(Banner() == "10627_!S|");
  CHECK(list._EmptyListLabel->IsActive());
  CHECK_FALSE(info._ApplyNewImage->IsActive());
}

TEST_CASE_FIXTURE(GuildRig, "the office is handed over when its time has come") {
  Join(Rules::MASTER);
  Add("Sora", Rules::MEMBER, 40);
  auto& exist = *OpenGuild().ExistGuild;
  exist.OnMemberClick();
  Frame();
  auto& tab = *exist._GuildMemberInfo;
  tab._Scroller->RowShown<VHUIMyGuildMemberInfo>(1)->_FuncButtons[Members::HAND_OVER]->onClick();
  Say(true);
  CHECK(SentNames(VHRequestID::T_GUILD_DELEGATION) == "Sora;");
  guild.mDelegationName = "Sora";
  guild.mDelegationTime = kNow + 60;
  // Counts the requests for the change of master and empties the queue, so each check covers the
  // time since the one before.
  const auto changes = [&] {
    Frame();
    return std::ranges::count(std::exchange(sent, {}), VHRequestID::T_GUILD_MASTER_CHANGE,
                              &Request::id);
  };
  Reply(VHPacketID::R_GUILD_DELEGATION_OK, 0);
  CHECK(changes() == 0);
  CHECK(tab._EntrusDeclareStateLabel->Get() == "10625_!S");
  // The moment has passed by one second. Opening the member page again is what notices it: the
  // request goes out and the label is cleared.
  guild.mDelegationTime = kNow - 1;
  exist.OnMemberClick();
  CHECK(changes() == 1);
  CHECK(tab._EntrusDeclareStateLabel->Get().empty());
}

TEST_CASE_FIXTURE(GuildRig, "money and raids are the master's") {
  Join(Rules::SUB_MASTER);
  guild.mSilverMoney = 1'500'000'000;
  auto& exist = *OpenGuild().ExistGuild;
  exist.OnStorageClick();
  exist.OnRaidClick();
  CHECK(exist._GuildStorage->IsActive());
  exist._GuildStorage->_WithDrawBtn->onClick();
  CHECK(Banner() == "99948_!S|95008_!S|");
  // The avatar's role is still sub-master. Both withdrawing and the raid page go by the guild's
  // master name, so this change alone opens them.
  guild.mMaster = "Mira";
  // The guild's 1.5 billion and the player's 1.5 billion make 3 billion, more than a signed 32-bit
  // int can hold. The withdrawal is refused until the purse is empty.
  me.mInventorySilverMoney = 1'500'000'000;
  exist._GuildStorage->_WithDrawBtn->onClick();
  CHECK(Banner() == "10898_!S|");
  me.mInventorySilverMoney = 0;
  exist._GuildStorage->_WithDrawBtn->onClick();
  Frame();
  CHECK(sent.back().id == VHRequestID::T_GUILD_WITHDRAW_MONEY);
  exist.OnRaidClick();
  CHECK(exist._GuildRaid->IsActive());
}
