/*
 * Checks the ranking dialogs: paging and tabs, applying to a ranked guild, the window of another
 * guild, the rewards and the ranks of an event. RankRig keeps one rank record that a test fills
 * before Open, which shows the dialog and then answers its request with that record; a test may
 * change the record and send it again. Shown sums up the visible list as text. The reward tests
 * call the rules directly, after loading the tables they read.
 */
#include "client/VHDataTable/VHContentDataTable.h"
#include "client/VHUI/VHUIGame/VHUIRank/VHUIEventRankDlg.h"
#include "client/VHUI/VHUIGame/VHUIRank/VHUIRankDlg.h"
#include "client/VHUI/VHUIGame/VHUIRank/VHUIRankOtherGuildInfoDlg.h"
#include "tests/client/VHUI/VHUIGame/VHUIInventory/InventoryRig.h"

namespace {

constexpr int kNow = 1'700'000'000, kDay = 86'400;

struct RankRig : InventoryRig {
  // Kept for the whole test, so that a later answer can carry the same ranks with a small change.
  std::unique_ptr<G_RANK_INFO> ranks = std::make_unique<G_RANK_INFO>();
  VHUIRankDlg* dialog = nullptr;

  RankRig() {
    // 1'700'000'000 * 1000 doesn't fit an int, so the product has to be made in 64 bits.
    engine::TheClock().SetUtc(kNow * std::int64_t{1000});
    rules.Load<VHUIAssetDataTable>({{100, "rank_other_guild_info", "ui@layout"},
                                    {200, "rank", "ui@layout"},
                                    {360, "eventrank", "ui@layout"}});
    rules.avatar.mAvatarName = "Mira";
  }
  static void Fill(auto& list, int count, int level = 100) {
    for (int i = 0; i < count; ++i) {
      // The name holds the place in the list, so the first row of a page tells where that page
      // starts: P101 is the first of page 2.
      list[i].mAvatarName = "P" + std::to_string(i + 1);
      list[i].mLevel = level;
    }
  }
  void Open() {
    dialog = dynamic_cast<VHUIRankDlg*>(scene->OpenDlgBox(VHEnum::E_DLG_ID::RANK));
    REQUIRE(dialog);
    Frame();
    // The list stays hidden until the ranks have arrived.
    CHECK_FALSE(dialog->_RankList->IsActive());
    Reply(VHPacketID::R_RANK_INFO_OK, 0, *ranks);
  }
  template <typename Row>
  Row& RowOf(int index) {
    Row* row = dialog->_RankList->_Scroller->RowAt(index)->template GetComponent<Row>();
    REQUIRE(row);
    return *row;
  }
  // "pages rows first", with "-" for none.
  std::string Shown() {
    VHUIRankList& list = *dialog->_RankList;
    const int rows = list._Scroller->Count();
    // An empty list has no row 0 to read, hence the dash.
    return list._Page->_PageLabel->Get() + " " + std::to_string(rows) + " " +
           (rows > 0 ? RowOf<VHUIRankItem>(0)._UserNameLabel->Get() : "-");
  }
};

}  // namespace

TEST_CASE_FIXTURE(RankRig, "players are ranked by the hundred, by tribe, and in the arena") {
  Fill(ranks->mRANK_TRIBE_0_AVATAR_INFO, 250);
  Fill(ranks->mRANK_TRIBE_2_AVATAR_INFO, 100);
  Fill(ranks->mRANK_TRIBE_0_AVATAR_INFO_FOR_Z_451_TYPE, 5, 145);
  ranks->mRANK_TRIBE_0_AVATAR_INFO_FOR_Z_451_TYPE[0].mLevel = 141;  // too low for it
  Open();
  VHUIRankPage& page = *dialog->_RankList->_Page;
  CHECK(Shown() == "1/3 100 P1 (0)");
  // The third place has a picture instead of a number; place 101 shows its number, although it is
  // also at the top of a page.
  CHECK(RowOf<VHUIRankItem>(2)._Badge->_RankImage[2]->IsActive());
  CHECK_FALSE(RowOf<VHUIRankItem>(2)._Badge->_RankLabel->IsActive());
  page.OnNextPageClick();
  CHECK(Shown() == "2/3 100 P101 (0)");
  CHECK(RowOf<VHUIRankItem>(0)._Badge->_RankLabel->Get() == "101");
  page.OnNextPageClick();
  // One step more than there are pages: the list must stay on page 3 with the last 50 of 250.
  page.OnNextPageClick();
  CHECK(Shown() == "3/3 50 P201 (0)");

  dialog->_SubMenuBtns[2]->_Button->onClick();
  // Exactly 100 players fill one page and must not start an empty second one.
  CHECK(Shown() == "1/1 100 P1 (0)");
  dialog->_SubMenuBtns[3]->_Button->onClick();
  // Even an empty list counts as one page.
  CHECK(Shown() == "1/1 0 -");
  CHECK(dialog->_RankList->_EmptyLabel->IsActive());

  // An answer to somebody else's question leaves the player where they are.
  Fill(ranks->mRANK_TRIBE_3_AVATAR_INFO, 1);
  Reply(VHPacketID::R_RANK_INFO_OK, 0, *ranks);
  CHECK(Shown() == "1/1 1 P1 (0)");

  dialog->_RankButton[VHRanking::MOTO]->_Button->onClick();
  // The first of the five has level 141 and is left out, so 4 rows remain and P2 leads.
  CHECK(Shown() == "1/1 4 P2 (0)");
  CHECK_FALSE(dialog->_SubMenuBtns[1]->IsActive());
  dialog->_RankButton[VHRanking::PLAYER]->_Button->onClick();
  // Coming back starts again with all tribes and page 1, not with the tab that was open before.
  CHECK(Shown() == "1/3 100 P1 (0)");
  CHECK(dialog->_SubMenuBtns[3]->IsActive());
}

TEST_CASE_FIXTURE(RankRig, "which ranked guilds take an application") {
  // A reference to the avatar itself: StateInRanking gets only the guild's row and takes the
  // player's side from there.
  G_AVATAR_INFO& me = rules.avatar;
  const RANK_GUILD_INFO_FACTOR open = {
      .mGuildName = "Herons", .mTribe = me.RealTribe(), .mGrade = 5, .mPerson = 49};
  RANK_GUILD_INFO_FACTOR full = open, foreign = open;
  // Grade 5 has room for 50, so 49 is the last count that leaves a place.
  full.mPerson = 50;
  // Gives another tribe whatever the player's is: 1 becomes 2, 2 becomes 3, and 3 becomes 1.
  foreign.mTribe = me.RealTribe() % 3 + 1;
  const struct {
    const char *guild, *applied;
    int left;
    const RANK_GUILD_INFO_FACTOR& row;
    // Who left a guild waits three days: one second less is refused, and exactly three days are
    // enough. A guild already applied to is reported as such even when it is full, while an
    // application elsewhere or a guild of one's own rules out applying.
    VHGuildRules::ApplyState state;
  } cases[] = {{"", "", 0, open, VHGuildRules::CAN_APPLY},
               {"", "", 0, full, VHGuildRules::CANT_APPLY},
               {"", "", 0, foreign, VHGuildRules::CANT_APPLY},
               {"", "", kNow - 3 * kDay + 1, open, VHGuildRules::CANT_APPLY},
               {"", "", kNow - 3 * kDay, open, VHGuildRules::CAN_APPLY},
               {"", "Herons", 0, full, VHGuildRules::HAS_APPLIED},
               {"", "Cranes", 0, open, VHGuildRules::CANT_APPLY},
               {"Cranes", "", 0, open, VHGuildRules::CANT_APPLY}};
  for (const auto& c : cases) {
    CAPTURE(&c - cases);
    me.mGuildName = c.guild;
    me.mGuildNameForPermit = c.applied;
    me.mGuildLeaveTime = c.left;
    CHECK(VHGuildRules::StateInRanking(c.row) == c.state);
  }
}

TEST_CASE_FIXTURE(RankRig, "only the guild that was asked for opens") {
  ranks->mRANK_TRIBE_0_GUILD_INFO[0] = {
      .mGuildName = "Herons", .mTribe = rules.avatar.RealTribe(), .mGrade = 1, .mPerson = 4};
  Open();
  dialog->_RankButton[VHRanking::GUILD]->_Button->onClick();
  auto& row = RowOf<VHUIRankGuildInfoCellview>(0);
  row._GuildApplyCancelBtn->onClick();  // nothing to withdraw: the client searches for all
  const auto answer = [this](const char* name) {
    G_GUILD_INFO guild;
    guild.mGuildName = name;
    guild.mTribe = 2;
    guild.mGrade = 1;
    guild.mDelegationName = "Next";
    int i = 0;
    // The members are given out of order, to be sorted by role, then the delegate, then by level
    // from the top. That puts Next with level 5 before High with 80, and Lord first in spite of
    // level 1.
    for (const auto& [member, role, level] : {std::tuple{"Sub", 2, 90},
                                              {"Low", 3, 10},
                                              {"High", 3, 80},
                                              {"Next", 3, 5},
                                              {"Lord", 1, 1}}) {
      guild.mMemberName[i] = member;
      guild.mMemberRole[i] = role;
      // The index moves on only with the last of the three arrays, so that name, role and level
      // stay together.
      guild.mMemberLevel[i++] = level;
    }
    Reply(VHPacketID::R_OBJECT_GUILD_INFO, 0, 0, 2, 0, guild, 0, 0, wire::Name<42>(""), 0, 0);
  };
  // The player hasn't asked to see a guild yet, so this answer must not open a window, although
  // the name is in the list.
  answer("Herons");
  Reply(VHPacketID::R_GUILD_SEARCH_OK, 0, 1);
  CHECK(Dialog() == dialog);
  row._RankGuildInfoBtn->onClick();
  // The asked name is only the beginning of this one; the names have to match as a whole.
  answer("Herons of the North");
  CHECK(Dialog() == dialog);
  answer("Herons");
  auto* guild = dynamic_cast<VHUIRankOtherGuildInfoDlg*>(Dialog());
  REQUIRE(guild);
  std::string members;
  for (const auto& member : guild->Memberdata) members += member.Nickname + " ";
  CHECK(members == "Lord Sub Next High Low ");
  CHECK(guild->_GuildMemberLabel->Get() == "5/10");
  // Tribe 2 lights effect 1, since the effects count from 0.
  CHECK(guild->_TribeEffect[1]->IsActive());
  CHECK_FALSE(guild->_TribeEffect[0]->IsActive());
  guild->Close(0);
  Frame();
  CHECK(dialog->IsActive());
}

TEST_CASE_FIXTURE(RankRig, "what the best get") {
  // The name number equals the item number, so the expected names show which item was picked.
  const auto item = [](int index) { return VH_ITEM_DATA{.mIndex = index, .mNameID = index}; };
  rules.Load<VHItemDataTable>({item(90265), item(90268), item(90272), item(90317), item(90318)});
  const auto nameAt = [](VHRanking::E_RANK_TYPE type, int rank) {
    return VHRanking::RewardsOf(type).at(rank - 1).item;
  };
  const struct {
    VHRanking::E_RANK_TYPE type;
    int rank;
    const char* name;
  } items[] = {{VHRanking::PLAYER, 1, "90265_!S"}, {VHRanking::PLAYER, 2, ""},
               {VHRanking::PLAYER, 4, "90268_!S"}, {VHRanking::PLAYER, 5, "90268_!S"},
               {VHRanking::PLAYER, 6, ""},         {VHRanking::PLAYER, 26, "90272_!S"},
               {VHRanking::MOTO, 21, "90317_!S"},  {VHRanking::MOTO, 25, "90317_!S"},
               {VHRanking::MOTO, 26, "90318_!S"}};
  for (const auto& [type, rank, name] : items) {
    CAPTURE(rank);
    CHECK(nameAt(type, rank) == name);
  }

  // Guilds get nothing until the content table holds an active entry for them.
  CHECK(VHRanking::RewardsOf(VHRanking::GUILD).empty());
  rules.Load<VHContentDataTable>({{.mIndex = VH_CONTENT_KEY::USE_GUILD_REWARD,
                                   .mActive = true,
                                   .mIParams1 = {500, 0, 300},
                                   .mIParams2 = {5}}});
  std::string money;
  for (const auto& reward : VHRanking::RewardsOf(VHRanking::GUILD))
    money += engine::Format("{0}: {1} {2};", reward.rank, reward.silver, reward.gold);
  // Silver and gold are paired by place, and missing gold counts as 0. Place 2 has neither and is
  // left out, but the third keeps its number.
  CHECK(money == "1: 500 5;3: 300 0;");
}

TEST_CASE_FIXTURE(RankRig, "the best of an event, as the news tell them") {
  // The event ranks are global, so they are emptied before the dialog reads them, and again at the
  // end for the tests that follow.
  VH_GLOBAL_DATA::SetGlobalEventRank({}, {}, {});
  auto* event = dynamic_cast<VHUIEventRankDlg*>(scene->OpenDlgBox(VHEnum::E_DLG_ID::EVENTRANK));
  REQUIRE(event);
  Frame();
  const auto nameAt = [&](int index) {
    return event->_Scroller->RowAt(index)->GetComponent<VHUIRankItem>()->_UserNameLabel->Get();
  };
  // The list has its 15 rows even when there is nobody to put in them.
  CHECK(event->_Scroller->Count() == 15);
  CHECK(nameAt(0).empty());
  // The last list holds the scores: First and Second have 9 each and keep their order, Low has 5.
  // Lost has no score, as that list is one shorter, and is dropped, so row 3 stays empty.
  VHMessenger<std::vector<std::string>, std::vector<int>, std::vector<int>>::Broadcast(
      VHMsgID::R_NEWS_INFO_BOBUSANG_OCCUPY, {"Low", "First", "Second", "Lost"}, {1, 2, 3, 4},
      {5, 9, 9});
  Frame();
  CHECK(nameAt(0) + nameAt(1) + nameAt(2) + nameAt(3) == "FirstSecondLow");
  VH_GLOBAL_DATA::ClearGlobalEventRank();
}
