/*
 * Checks the rules of tribe life and the dialogs built on them: elections, sub-masters, the
 * tribe's safe, a change of tribe, and emblems. The rig writes straight into the shared tribe,
 * rank and avatar records, then either asks the rules for a reason number, where 0 means allowed,
 * or opens a dialog and works its buttons. Server replies are fed in by hand, and the clock is
 * fixed because votes and tribe changes depend on the date and hour.
 */
#include "client/VHApp/VHAppDef.h"
#include "client/VHDataTable/VHContentDataTable.h"
#include "client/VHDataTable/VHTribeDataTable.h"
#include "client/VHUI/VHUIGame/VHUITribe/VHUITribeChange.h"
#include "client/VHUI/VHUIGame/VHUITribe/VHUITribeMasterVoteDlg.h"
#include "client/VHUI/VHUIGame/VHUITribe/VHUITribeStorageDlg.h"
#include "client/VHUI/VHUIGame/VHUITribe/VHUITribeSubMasterInfo.h"
#include "tests/client/VHUI/VHUIGame/VHUIInventory/InventoryRig.h"

namespace {

using Rules = VHTribeRules;
using State = VH_GLOBAL_DATA;
using enum E_TRIBE_VOTE;
using enum VHEnum::E_DLG_ID;

struct TribeRig : InventoryRig {  // the player is of tribe 2
  // Both refer to shared state, so a test writes right where the rules read. Such state outlives
  // the rig, which is why the constructor clears the ranks and the destructor sets the points back
  // to zero.
  G_TRIBE_INFO& tribes = State::G_TRIBE_INFO;
  G_RANK_INFO& ranks = VH_NETWORK_OBJECT::Instance().mG_RANK_INFO_FOR_PACKET;

  TribeRig() {
    engine::TheClock().SetUtc(
        std::int64_t{1'766'000'000'000});  // Wednesday, 17 December 2025, 19:33
    // Eight hours on top of 19:33 UTC make it Thursday, 3:33. The change limits below are judged
    // by that local day and hour.
    VHAppDef::UTC_OFFSET = 8;
    rules.Load<VHUIAssetDataTable>({{240, "tribe_storage", "ui@layout"},
                                    {241, "tribe_submaster_info", "ui@layout"},
                                    {242, "tribe_vote", "ui@layout"},
                                    {243, "tribe_change", "ui@layout"}});
    rules.avatar.mAvatarName = "Mira";
    rules.avatar.mLevel = 113;
    ranks = {};
    // Index 99 is the last rank that still lets a player stand for master; a test below moves her
    // to 100.
    ranks.mRANK_TRIBE_2_AVATAR_INFO[99].mAvatarName = "Mira";
    SetPoints(0, 0, 0);
  }
  ~TribeRig() { SetPoints(0, 0, 0); }
  static void SetPoints(int a, int b, int c) { State::SetTribePoint(a, b, c); }
  void Phase(E_TRIBE_VOTE state) { tribes.mTribeVoteState = static_cast<int>(state); }
  // Rewrites all twelve seats of tribe 2, which stands at index 1. A smaller count therefore also
  // empties the seats beyond it.
  void SubMasters(int count) {
    for (int i = 0; i < 12; ++i)
      tribes.mTribeMaster_2[1][i] = i < count ? "Sub" + std::to_string(i) : "";
  }
  template <class Dlg>
  Dlg& Open(VHEnum::E_DLG_ID id, std::any value = {}) {
    auto* dlg = dynamic_cast<Dlg*>(scene->OpenDlgBox(id, std::move(value)));
    REQUIRE(dlg);
    Frame();
    return *dlg;
  }
  // The frame comes first so that the question is there to be found; without one the test stops at
  // REQUIRE.
  void Yes() {
    Frame();
    auto* box = scene->MsgBoxParent->GetComponentInChildren<VHUIMsgBox_YesNo>();
    REQUIRE(box);
    box->YesBtn->onClick();
  }
};

}  // namespace

TEST_CASE_FIXTURE(TribeRig, "who can stand for master, and vote") {
  Phase(REGISTRATION);
  CHECK(Rules::WhyNotStand() == 0);
  // Nine of the ten seats are taken, so there is room for one more.
  for (int i = 0; i < 9; ++i) tribes.mTribeVoteName[1][i] = "Somebody";
  CHECK(Rules::WhyNotStand() == 0);
  tribes.mTribeVoteName[1][9] = "Somebody";
  CHECK(Rules::WhyNotStand() == 12899);
  // The list is still full, yet the answer is about the player: her own fitness is judged before
  // the free seats. Level 113 is enough, 112 isn't.
  rules.avatar.mLevel = 112;
  CHECK(Rules::WhyNotStand() == 12869);
  rules.avatar.mLevel = 113;
  tribes.mTribeVoteName = {};
  std::swap(ranks.mRANK_TRIBE_2_AVATAR_INFO[99], ranks.mRANK_TRIBE_2_AVATAR_INFO[100]);
  CHECK(Rules::WhyNotStand() == 12869);

  CHECK(Rules::WhyNotVote() == 12872);
  Phase(VOTING);
  // The last vote is kept as year * 100 + month, so December 2025 is 202512. Only an earlier month
  // lets her vote again; the current one and a later one are both refused.
  for (const auto& [last, why] : {std::pair{0, 0}, {202511, 0}, {202512, 12890}, {202601, 12890}}) {
    rules.avatar.mTribeVoteDayInfo = last;
    CHECK(Rules::WhyNotVote() == why);
  }
}

TEST_CASE_FIXTURE(TribeRig, "the election page leads from registration to the vote") {
  Phase(REGISTRATION);
  // Seat 4 is filled while 0 to 3 stay empty, so that seats and rows differ in what follows.
  tribes.mTribeVoteName[1][4] = "Jun";
  tribes.mTribeVoteLevel[1][4] = 120;
  auto& dlg = Open<VHUITribeMasterVoteDlg>(TRIBE_VOTE);
  VHUITribeVote& page = *dlg._TribeVote;
  CHECK(page.IsActive());
  CHECK(page._CandidateCountLabel->Get() == "1/10");
  Tap(page._CandidateTribeMasterBtn);
  Yes();
  Frame();
  CHECK(CountOf(VHRequestID::T_REGISTER_TRIBE_VOTE) == 1);
  Reply(VHPacketID::R_REGISTER_TRIBE_VOTE_OK, 0);

  // Her own name among the candidates turns the same button from standing into withdrawing.
  tribes.mTribeVoteName[1][5] = "Mira";
  rules.avatar.mLevel = 1;  // withdrawing asks for nothing
  VHMessenger<>::Broadcast(VHMsgID::UI_TRIBE_MASTER_VOTE_INFO_REFRESH);
  CHECK(page._CandidateTribeMasterBtnLabel->Get() == "12889_!S");
  Tap(page._CandidateTribeMasterBtn);
  // The phase is checked again when the question is answered, so a withdrawal that was begun in
  // time is still refused once voting has started.
  Phase(VOTING);  // meanwhile
  Yes();
  CHECK(Banner() == "12870_!S|");

  rules.avatar.mLevel = 113;
  VHMessenger<>::Broadcast(VHMsgID::UI_TRIBE_MASTER_VOTE_INFO_REFRESH);
  Frame();
  CHECK_FALSE(page._CandidateTribeMasterBtn->IsActive());
  Tap(page._Scroller->RowShown<VHUITribeMasterVoteCellView>(0)->_VoteButton);
  // Rows show filled seats only, but the request names the seat: row 0 holds Jun from seat 4.
  CHECK(Sent<1>(VHRequestID::T_DO_TRIBE_VOTE) == "4");
  // The reply brings the month of the vote, and the next tap is refused by it.
  Reply(VHPacketID::R_DO_TRIBE_VOTE_OK, 0, 202512);
  Tap(page._Scroller->RowShown<VHUITribeMasterVoteCellView>(1)->_VoteButton);
  CHECK(Banner() == "12890_!S|");
}

TEST_CASE_FIXTURE(TribeRig, "without an election the dialog shows the tribe and its strength") {
  // The three-part lists give a buff's strength by rank. Buff1 begins with 0 and Buff4 with 3, so
  // a tribe of the first rank shows the fourth buff but not the first.
  const VH_TRIBE_DATA buffs = {1, {100, 120}, {0, 10, 20}, {0, 5, 10}, {0, 5, 10}, {3, 10, 20}};
  rules.Load<VHTribeDataTable>({buffs});
  State::G_WORLD_INFO.mZONE_038_BATTLE_WIN_TRIBE = 5;
  SubMasters(1);
  auto& dlg = Open<VHUITribeMasterVoteDlg>(TRIBE_VOTE);
  const VHUITribeInfo& info = *dlg._TribeInfo;
  CHECK(info.IsActive());
  CHECK(info._OccupyStone4_TribeLabel->Get() == "96009_!S");
  CHECK(info._YongPokJin_OccupyTribeLabel->Get() == "95006_!S");
  CHECK(info._SubMaterLabel[0]->_NameLabel->Get() == "Sub0");
  CHECK(info._SubMaterLabel[11]->_NameLabel->Get() == "12938_!S");
  // With no election on, the tap is answered by a banner, and the page and its lit tab stay as
  // they were.
  Tap(dlg._TribeVoteBtn->_Button);
  CHECK(Banner() == "12893_!S|");
  CHECK(info.IsActive());
  CHECK(dlg._TribeInfoBtn->_OnLabel->IsEnabled());

  // Tribes 2 and 3 tie at 300 and share the first rank, listed in order of their number. Tribe 1
  // comes last with 100.
  SetPoints(100, 300, 300);
  Tap(dlg._TribeScoreBtn->_Button);
  const auto& places = dlg._TribeScore->_TribeScoreComponent;
  CHECK(places[0]->_TribeIco[1]->IsActive());
  CHECK(places[1]->_TribeIco[2]->IsActive());
  CHECK(places[1]->_Buff4_Label->IsActive());        // of the first rank, too
  CHECK_FALSE(places[1]->_Buff1_Label->IsActive());  // which has none of this
  CHECK(places[2]->_Buff1_Label->IsActive());
  // When all three are level, none gets a buff, not even those of the first rank.
  SetPoints(7, 7, 7);
  VHMessenger<>::Broadcast(VHMsgID::R_TRIBE_POINT_INFO);
  CHECK_FALSE(places[0]->_Buff4_Label->IsActive());
  CHECK(places[0]->_BuffNone_Label->IsActive());
}

TEST_CASE_FIXTURE(TribeRig, "the master appoints players in sight, and dismisses them") {
  for (const auto& [slot, name, level] :
       {std::tuple{1, "Jun", 112}, {2, "Sora", 113}, {3, "Sub0", 150}}) {
    G_OBJECT_FOR_AVATAR record = Someone({});
    record.mAvatarName = name;
    record.mLevel = level;
    Other(slot, record);
  }
  me->AvatarInfo.mAvatarName = "Mira";
  me->AvatarInfo.mLevel = 150;
  // Eleven of twelve seats are taken, so a full list can't be the reason for the refusals below.
  SubMasters(11);
  // Sora just reaches the needed 113 and Jun misses it by one. Names must match exactly, as the
  // trailing space shows, and the player's own name isn't found among the others in sight.
  for (const auto& [name, why] : {std::pair{"", Rules::SILENT},
                                  {"Sub0", 12903},
                                  {"Jun", 12876},
                                  {"Sora", 0},
                                  {"Sora ", 12882},
                                  {"Mira", 12882}}) {
    CAPTURE(name);
    CHECK(Rules::WhyNotAppoint(name) == why);
  }
  // While votes are counted even Sora, who fits, is refused. A full list goes before that: it is
  // reported even for an empty name, which was silent above.
  Phase(COUNTING);
  CHECK(Rules::WhyNotAppoint("Sora") == 12901);
  SubMasters(12);
  CHECK(Rules::WhyNotAppoint("") == 12900);

  Phase(VOTING);
  tribes.mTribeMaster_1[1] = "Mira";
  SubMasters(1);
  auto& dlg = Open<VHUITribeSubMasterInfo>(TRIBE_SUBMASTER_INFO);
  auto* row = dlg._Scroller->RowShown<VHUITribeSubMasterCellView>(0);
  REQUIRE(row);
  CHECK(row->_UserLv->Get() == "-");  // the rankings don't tell of it
  Tap(row->_ExpelBtn);
  Yes();
  Frame();
  CHECK(CountOf(VHRequestID::T_OFF_TRIBE_SUB_MASTER) == 1);
  // The record is emptied before the answer is fed in, since the list has to agree with it as soon
  // as the answer has been handled.
  SubMasters(0);
  Reply(VHPacketID::R_OFF_TRIBE_SUB_MASTER_OK, 0);
  CHECK(dlg._Scroller->Count() == 0);
  dlg._SetTribeMasterInputField->Set("Sora");
  Tap(dlg._SetTribeSubMasterBtn);
  Frame();
  CHECK(CountOf(VHRequestID::T_SET_TRIBE_SUB_MASTER) == 1);
}

TEST_CASE_FIXTURE(TribeRig, "silver leaves the tribe's safe in portions") {
  G_TRIBE_SAFE_INFO safe;
  // The safe of tribe 2. The middle slot is one silver short of the 100,000,000 that make a
  // portion.
  safe.mTribeSafeInfo[1] = {250'000'000, 99'999'999, 100'000'000};
  auto& dlg = Open<VHUITribeStorageDlg>(TRIBE_STORAGE);
  Reply(VHPacketID::R_TRIBE_SAFE_INFO_OK, 0, safe);
  CHECK(dlg._StorageSlots[0]->_SlotSliverLabel->Get() == "250,000,000");
  // An empty result means that no objection was shown, as when the request goes out.
  const auto take = [&](int slot) {
    Tap(dlg._StorageSlots[slot]->_WithDrawBtn);
    return Banner();
  };
  // The answers come in order: first that she isn't master, then that two sub-masters are too few.
  // With three the amounts begin to count.
  SubMasters(2);
  CHECK(take(0) == "12935_!S|");
  tribes.mTribeMaster_1[1] = "Mira";
  CHECK(take(0) == "12884_!S|");
  SubMasters(3);
  CHECK(take(1) == "12940_!S|");
  // One portion more would make 2,000,000,001. From 1,900,000,000 it comes to exactly
  // 2,000,000,000, which is still allowed.
  rules.avatar.mInventorySilverMoney = 1'900'000'001;
  CHECK(take(2) == "10898_!S|");
  rules.avatar.mInventorySilverMoney = 1'900'000'000;
  CHECK(take(2) == "");
  CHECK(Sent<1>(VHRequestID::T_WITHDRAW_TRIBE_SAFE_INFO) == "2");

  // The player hears of it, though the list can't be fetched at once.
  VH_NETWORK_OBJECT::Instance().T_DEMAND_RANK_INFO();
  Reply(VHPacketID::R_WITHDRAW_TRIBE_SAFE_INFO_OK, 0);
  CHECK(Banner() == "12939_!S|");
  CHECK(dlg.IsActive());
}

TEST_CASE_FIXTURE(TribeRig, "another tribe: neither the strongest, nor outside the hours") {
  SetPoints(500, 300, 100);
  const auto allowed = [] {
    std::string all;
    for (int from = 1; from <= 3; ++from)
      for (int to = 1; to <= 3; ++to)
        if (from != to && Rules::CanMoveTo(from, to)) all += engine::Format("{0}>{1} ", from, to);
    return all;
  };
  CHECK(allowed() == "1>2 1>3 2>3 3>2 ");
  // Tribes 1 and 2 are now both the strongest, so only tribe 3 can be joined. With all three
  // level, no move is left.
  SetPoints(300, 300, 100);
  CHECK(allowed() == "1>3 2>3 ");
  SetPoints(1, 1, 1);
  CHECK(allowed() == "");

  // The question about tribe 2, her own, gets a different answer in each zone: the place is judged
  // before the tribe.
  rules.Enter(1, VHEnum::E_ZONE_TYPE::FIELD);
  CHECK(Rules::WhyNotJoin(2) == 97212);
  rules.Enter(6, VHEnum::E_ZONE_TYPE::FIELD);
  CHECK(Rules::WhyNotJoin(2) == 99730);
  CHECK(Rules::WhyNotJoin(3) == 0);
  // Loads a single record and asks about tribe 3, which was open a moment ago, so a refusal can
  // only come from the record.
  const auto with = [&](bool active, std::vector<int> switches, std::vector<int> window) {
    rules.Load<VHContentDataTable>({{.mIndex = VH_CONTENT_KEY::USE_TRIBE_CHANGE_LIMIT,
                                     .mActive = active,
                                     .mIParams1 = switches,
                                     .mIParams2 = window}});
    return Rules::WhyNotJoin(3);
  };
  // Days are bits counted from Sunday as bit 0, which puts Thursday at bit 4.
  constexpr int kThursday = 1 << 4;  // there it is 3:33 already
  // An inactive record closes the change altogether, while an active one without switches sets no
  // limit.
  CHECK(with(false, {}, {}) == 99729);
  CHECK(with(true, {}, {}) == 0);
  CHECK(with(true, {1}, {0, 0}) == 0);
  // The first switch turns on the window of days and hours. 3:33 lies between 3 and 4, but not yet
  // between 4 and 24, and a mask of all days but Thursday refuses whatever the hours.
  CHECK(with(true, {1}, {kThursday, 3, 4}) == 0);
  CHECK(with(true, {1}, {kThursday, 4, 24}) == 99734);
  CHECK(with(true, {1}, {~kThursday, 0, 24}) == 99734);
  // The second switch refuses by itself, with no window given.
  CHECK(with(true, {0, 1}, {}) == 99735);

  // Loads an unlimited record again; otherwise the last refusal would still hold in the dialog.
  with(true, {}, {});
  auto& dlg = Open<VHUITribeChange>(TRIBE_CHANGE, 7);
  Tap(dlg._TrbieBtns[1]->_Button);
  CHECK(Banner() == "99733_!S|");
  CHECK(dlg._TrbieBtns[2]->_EffectImage->IsEnabled());
  Tap(dlg._OnChangeBtn);
  // The slot 7 that the dialog was opened with, then tribe 3: the refused tap on her own tribe
  // hasn't changed the choice.
  CHECK(Uses() == "7 3 -1 1");
  dlg.Close(0);
  Frame();
  // Slot 100 is turned down before there is a dialog.
  CHECK(scene->OpenDlgBox(TRIBE_CHANGE, 100) == nullptr);
}

TEST_CASE_FIXTURE(TribeRig, "an emblem takes turns between a guild's and a tribe's") {
  auto& icon = Make<VHUITribeIcon>("tribe_emblem");
  const auto size = icon._TribeBG->Owner().Rect().size;
  icon.SetImage(3, 7, 255'000'000, true);
  // The colour is a decimal number with three digits each for red, green and blue: 255'000'000 is
  // pure red.
  CHECK(icon._TribeFG->color == engine::Color{1, 0, 0, 1});
  CHECK(icon._TribeFG->Owner().Rect().pivot.y == 1);
  // The same icon is used again, so the tint and the pivot of the first image must both be undone.
  icon.SetImage(2, 7, 255'000'000, false);
  CHECK(icon._TribeFG->color == engine::Color{1, 1, 1, 1});
  CHECK(icon._TribeFG->Owner().Rect().pivot.y == 0.5f);
  // The size is spoilt by hand to show that SetImage puts back the one the icon had at the start.
  icon._TribeBG->Owner().Rect().size = {64, 64};
  icon.SetImage(3, 7, 255'000'000, true);
  CHECK(icon._TribeBG->Owner().Rect().size.x == size.x);
  CHECK(VHUITribeIcon::GetTribeSymbolForNPC(1) == 510002);  // the player's own
  CHECK(VHUITribeIcon::GetTribeSymbolForNPC(4) == 510003);
}
