/*
 * Checks the boards for attendance gifts and the battle pass against table rows and member data
 * that the cases write directly. BoardRig loads one long event and a 21-day gift table; a case
 * sets the date and count of the last attendance, opens a board, presses its button and compares
 * the claims sent. The last attendance date decides whether the count still applies, so both are
 * set before the board is opened.
 */
#include "client/VHDataTable/VHAttendCheckDataTable.h"
#include "client/VHDataTable/VHBattlePassDataTable.h"
#include "client/VHDataTable/VHEventDateDataTable.h"
#include "client/VHUI/VHUIGame/VHUIEventBoards/VHUIAttendCheckDlg.h"
#include "client/VHUI/VHUIGame/VHUIEventBoards/VHUIBattlePassDlg.h"
#include "client/VHUtils/VHTimeUtil.h"
#include "tests/client/VHUI/VHUIGame/VHUIInventory/InventoryRig.h"

namespace {

struct BoardRig : InventoryRig {
  G_MEMBER_INFO& member = VH_NETWORK_OBJECT::Instance().mG_MEMBER_INFO_FOR_PACKET;
  // The date as an eight-digit number, taken once so that the reply in a case names the same day
  // the board compares with.
  const int today = VHTimeUtil::GetDateTo8Int(VHTimeUtil::GetServerTime());

  BoardRig() {
    rules.Load<VHUIAssetDataTable>(
        {{83, "attend_check", "ui@layout"}, {85, "battle_pass", "ui@layout"}});
    rules.Load<VHEventDateDataTable>({{.mIndex = 1,
                                       .mStartDate = 20000201,
                                       .mEndDate = 20991231,
                                       .mEventType = 3,
                                       .mEventCondition = 1}});
    std::vector<VH_ATTEND_CHECK_DATA> days;
    // Gifts 1 and 3 are filled and gift 2 is left empty on purpose: the first case relies on this
    // gap to see that the display stops there.
    for (int day = 1; day <= 21; ++day)
      days.push_back({.mIndex = day, .mRewardItem_1 = {kPotion, day}, .mRewardItem_3 = {kRing, 1}});
    rules.Load<VHAttendCheckDataTable>(days);
    member = {};
  }
  // The member data belongs to a global network object, so it would carry over into the next case
  // if it were not reset here.
  ~BoardRig() { member = {}; }
  template <class Dlg>
  Dlg& Open(VHEnum::E_DLG_ID id) {
    auto* dlg = dynamic_cast<Dlg*>(scene->OpenDlgBox(id));
    REQUIRE(dlg);
    Frame();
    return *dlg;
  }
  std::string Claims() { return Sent<2>(VHRequestID::T_ATTENDANCE); }
};

}  // namespace

TEST_CASE_FIXTURE(BoardRig, "one gift a day, and none beyond the last") {
  // This date lies before the event's start, 20000201, so the count of 20 is disregarded: the
  // first box is unchecked and day 1 is the one claimed.
  member.mAttendanceDate = 19991231;  // in an earlier event
  member.mAttendanceCount = 20;
  auto& board = Open<VHUIAttendCheckDlg>(VHEnum::E_DLG_ID::ATTEND_CHECK);
  CHECK(board._TermTxt->Get() == "<color=#F1D470>(00.02.01 ~ 99.12.31)</color>");
  CHECK_FALSE(board._AC_Boxs[0]->_CheckImg->IsActive());
  CHECK(board._PresentItems[0]->IsActive());
  CHECK_FALSE(board._PresentItems[1]->IsActive());  // a gap ends the day's gifts
  board.OnCheckBtnClick();
  CHECK(Claims() == "1 1");
  Reply(VHPacketID::R_ATTENDANCE_OK, 0, today, 1, 1);
  CHECK(board._AC_Boxs[0]->_CheckImg->IsActive());
  CHECK(board._AC_Boxs[1]->_NextImg->IsActive());
  CHECK_FALSE(board._CheckBtn->IsInteractable());
  board.OnCheckBtnClick();
  CHECK(Claims().empty());
  board.Close(0);
  Frame();

  // Now the date lies within the event and the count of 21 stands. The table ends at day 21, so a
  // click has nothing left to claim.
  member.mAttendanceDate = 20000301;
  member.mAttendanceCount = 21;
  Open<VHUIAttendCheckDlg>(VHEnum::E_DLG_ID::ATTEND_CHECK).OnCheckBtnClick();
  CHECK(Claims().empty());
}

TEST_CASE_FIXTURE(BoardRig, "the week's board has one gift a day") {
  rules.Load<VHUIAssetDataTable>({{87, "attend_check_seven", "ui@layout"}});
  // The second gift is filled here, unlike on the long board, and must still stay hidden: this
  // board shows one gift a day.
  rules.Load<VHAttendCheckDataTable>(
      {{.mIndex = 101, .mRewardItem_1 = {kPotion, 5}, .mRewardItem_2 = {kRing, 1}}});
  auto& board = Open<VHUIAttendCheckSevenDlg>(VHEnum::E_DLG_ID::ATTEND_CHECK_SEVEN);
  CHECK(board._PresentItems[0]->IsActive());
  CHECK_FALSE(board._PresentItems[1]->IsActive());
}

TEST_CASE_FIXTURE(BoardRig, "senseless days and gifts show nothing") {
  // This must remain a number without an item behind it; a real item would make the first day's
  // box appear.
  constexpr int kUnknown = 4'999;
  rules.Load<VHAttendCheckDataTable>({{.mIndex = 1, .mRewardItem_1 = {kUnknown, 1}},
                                      {.mIndex = 2, .mRewardItem_1 = {kPotion, -5}},
                                      {.mIndex = 3, .mRewardItem_1 = {kPotion, 5}}});
  member.mAttendanceDate = 20000301;
  // A negative count is taken as no days at all, so the first box is the next one.
  member.mAttendanceCount = -7;
  auto& board = Open<VHUIAttendCheckDlg>(VHEnum::E_DLG_ID::ATTEND_CHECK);
  CHECK(board._AC_Boxs[0]->_NextImg->IsActive());
  CHECK(board._AC_Boxs[20]->_DateTxt->Get() == "21");  // it has no row
  // These are box positions, counted from 0: an unknown item, a negative amount, a proper gift and
  // a day without a row. Only position 2, which is day 3, may show anything, both in its box and
  // in the display.
  for (const int day : {0, 1, 2, 20}) {
    CHECK(board._AC_Boxs[day]->_Item->IsActive() == (day == 2));
    board.OnPresentDisplay(day);
    CHECK(board._PresentItems[0]->IsActive() == (day == 2));
  }
  // A count far beyond the 21 boxes has to leave them all reachable: the last one is simply
  // checked.
  member.mAttendanceCount = 1'000'000;
  Reply(VHPacketID::R_ATTENDANCE_OK, 0, today, 1'000'000, 1);
  CHECK(board._AC_Boxs[20]->_CheckImg->IsActive());
}

TEST_CASE_FIXTURE(BoardRig, "steps of the active pass are reached, under way or to come") {
  std::vector<VH_BATTLE_PASS_DATA> rows;
  // Gives two passes of four steps: 1 / 100 + 1 makes type 1 and 101 / 100 + 1 makes type 2.
  for (const int first : {1, 101})
    for (int step = 0; step < 4; ++step)
      rows.push_back({.mIndex = first + step,
                      .mPassType = first / 100 + 1,
                      .mMissionOrder = step + 1,
                      .mMissionStr = 600'001,
                      .mMissionValue = 10,
                      .mPremiumRewars = {kPotion, 1}});
  rules.Load<VHBattlePassDataTable>(rows);
  VHStringTable::Set(600'001, "{0}/{1}");
  // Type 2, step 3, value 7. The steps before the third read 10/10, the third 7/10 and the fourth
  // 0/10.
  rules.avatar.mBattlePassInfo_1[0] = {2, 3, 7};
  auto& pass = Open<VHUIBattlePassDlg>(VHEnum::E_DLG_ID::BATTLE_PASS);
  const auto missions = [&] {
    std::string all;
    Frame();
    for (int step = 0; step < pass.GetNumberOfCells(); ++step)
      if (const auto* row = pass._Scroller->RowShown<VHUIBattlePassSlot>(step))
        all += row->StepMissionTxt->Get() + (row->GagueOnObj->IsActive() ? "! " : " ");
    return all;
  };
  // Four spaces are four rows with empty texts: the first page belongs to type 1, which isn't the
  // active pass.
  CHECK(missions() == "    ");
  pass.ShowPage(1);
  CHECK(missions() == "10/10! 10/10! 7/10 0/10 ");
}
