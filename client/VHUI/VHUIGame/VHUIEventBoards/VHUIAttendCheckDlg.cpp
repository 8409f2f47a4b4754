/*
 * Runs an attendance board that gives one gift a day. Opening it reads the date and count of the
 * gifts taken from the member info, fills the day boxes from consecutive table rows and shows the
 * gifts of the next day. The check button sends that day's number to the server and leaves the
 * marks alone; they move on when UI_ATTENDACNE_CHECK arrives and the progress is read again. The
 * Board passed to the constructor picks the event type, the counters and the rows, so the long and
 * the short board share this code.
 */
#include "client/VHUI/VHUIGame/VHUIEventBoards/VHUIAttendCheckDlg.h"

#include "client/VHDataTable/VHAttendCheckDataTable.h"
#include "client/VHDataTable/VHEventDateDataTable.h"
#include "client/VHDefine/VHStrID.h"
#include "client/VHLocalization/VHStringTable.h"
#include "client/VHNetwork/VH_NETWORK_OBJECT.h"
#include "client/VHUI/VHUICommon/VHUIScene.h"
#include "client/VHUtils/VHContentUtils/VHEventUtil.h"
#include "client/VHUtils/VHTimeUtil.h"
#include "engine/base/Format.h"
#include "engine/base/Log.h"

COMPONENT(VHUIAttendCheckBox);
COMPONENT(VHUIAttendCheckDlg);
COMPONENT(VHUIAttendCheckSevenDlg);

// Returns null for a missing row and logs it here, so callers need only cope with the null.
static const VH_ATTEND_CHECK_DATA* RowOf(int index) {
  const VH_ATTEND_CHECK_DATA* row = nullptr;
  if (!VHAttendCheckDataTable::TRY_GET_ATTEND_CHECK_DATA(index, row))
    engine::LogError(engine::Format("AttendCheckData({0}) not found!!", index));
  return row;
}

// ---- A day

void VHUIAttendCheckBox::Fields(engine::FieldVisitor& f) {
  f(FIELD(_BoxBtn));
  f(FIELD(_PointImg));
  f(FIELD(_LastPointImg));
  f(FIELD(_CheckImg));
  f(FIELD(_NextImg));
  f(FIELD(_DateTxt));
  f(FIELD(_Item));
}

// Days 7 and 14 get _PointImg. Day 21 gets _LastPointImg alone, because the second test leaves it
// out.
void VHUIAttendCheckBox::Init(int day, const VH_ATTEND_CHECK_DATA* row) {
  constexpr int kWeek = 7, kLastDay = 21;
  const int number = day + 1;
  _DateTxt->Set(std::to_string(number));
  _LastPointImg->SetActive(number == kLastDay);
  _PointImg->SetActive(number % kWeek == 0 && number != kLastDay);
  // The box shows just the first gift of the day. The test of row comes first, as RowOf may have
  // returned null.
  const bool hasGift = row && VHUIRewardBoard::IsReward(row->mRewardItem_1);
  _Item->Owner().SetActive(hasGift);
  if (!hasGift) return;
  const auto& [item, count] = row->mRewardItem_1;
  _Item->InitializeOrReset({.mIndex = item, .mDuplication = count});
}

// ---- The board

void VHUIAttendCheckDlg::Fields(engine::FieldVisitor& f) {
  VHUIRewardBoard::Fields(f);
  f(FIELD(_AC_Boxs));
  f(FIELD(_PresentItems), 5);
  f(FIELD(_TermTxt));
  f(FIELD(_CheckBtn));
  f(FIELD(_CloseBtn));
}

void VHUIAttendCheckDlg::OnCreated() {
  VHUIRewardBoard::OnCreated();
  _CheckBtn->onClick = [this] { OnCheckBtnClick(); };
  _CloseBtn->onClick = [this] { Close(0); };
  for (int day = 0; day < std::ssize(_AC_Boxs); ++day)
    _AC_Boxs[day]->_BoxBtn->onClick = [this, day] { OnPresentDisplay(day); };
}

void VHUIAttendCheckDlg::RegisterMsgListeners(VHMsnLRT val) {
  VHMessenger<>::RegisterListener(val, VHMsgID::UI_ATTENDACNE_CHECK,
                                  {this, &VHUIAttendCheckDlg::UI_ATTENDACNE_CHECK});
}

void VHUIAttendCheckDlg::OnOpen() {
  VHUIRewardBoard::OnOpen();
  const auto* event = VHEventUtil::FIND_PERIOD(VHEventUtil::ATTENDANCE, _Board.Type);
  _TermTxt->Set(event ? VHEventUtil::GetPeriodText(*event) : "");
  ReadProgress();
  for (int day = 0; day < std::ssize(_AC_Boxs); ++day)
    _AC_Boxs[day]->Init(day, RowOf(_Board.FirstRow + day));
  MarkDays();
  // With 3 gifts taken this shows index 3, the fourth day. On a full board of 21 it stays on index
  // 20, the last box.
  OnPresentDisplay(std::min(_AC_Count, static_cast<int>(_AC_Boxs.size()) - 1));
}

// Type 1 and the other type have separate counters in the member info, so progress on one board
// doesn't touch the other.
void VHUIAttendCheckDlg::ReadProgress() {
  const auto* event = VHEventUtil::FIND_PERIOD(VHEventUtil::ATTENDANCE, _Board.Type);
  const auto& member = VH_NETWORK_OBJECT::Instance().mG_MEMBER_INFO_FOR_PACKET;
  const bool isLong = _Board.Type == 1;
  _AC_Date = isLong ? member.mAttendanceDate : member.mEventAttendanceDate;
  _AC_Count = isLong ? member.mAttendanceCount : member.mEventAttendanceCount;
  if (event && _AC_Date < event->mStartDate) _AC_Count = 0;  // of an earlier event
  // The clamp keeps the count within 0 and the number of boxes, which MarkDays and OnOpen rely on
  // when they use it as an index.
  _AC_Count = std::clamp(_AC_Count, 0, static_cast<int>(_AC_Boxs.size()));
}

// The count doubles as the index of the next day: at 3, boxes 0 to 2 are checked and box 3 is
// marked as next. On a full board no box is next and the button is off.
void VHUIAttendCheckDlg::MarkDays() {
  for (int day = 0; day < std::ssize(_AC_Boxs); ++day) {
    _AC_Boxs[day]->_CheckImg->SetActive(day < _AC_Count);
    _AC_Boxs[day]->_NextImg->SetActive(day == _AC_Count);
  }
  _CheckBtn->SetInteractable(_AC_Count < std::ssize(_AC_Boxs) && !IsTakenToday());
}

bool VHUIAttendCheckDlg::IsTakenToday() const {
  return VHTimeUtil::GetDateTo8Int(VHTimeUtil::GetServerTime()) == _AC_Date;
}

void VHUIAttendCheckDlg::OnPresentDisplay(int day) {
  for (const auto& cell : _PresentItems) cell->Owner().SetActive(false);
  const VH_ATTEND_CHECK_DATA* row = RowOf(_Board.FirstRow + day);
  if (!row) return;
  const std::span<const int, 2> rewards[] = {row->mRewardItem_1, row->mRewardItem_2,
                                             row->mRewardItem_3, row->mRewardItem_4,
                                             row->mRewardItem_5};
  // Gifts are packed from the front, so the first item of 0 ends the list. GiftsADay must not
  // exceed the five rewards of a row or the cells in _PresentItems.
  for (int i = 0; i < _Board.GiftsADay && rewards[i][0] != 0; ++i)
    ShowReward(*_PresentItems[i], {rewards[i][0], rewards[i][1]});
}

void VHUIAttendCheckDlg::OnCheckBtnClick() {
  const auto tell = [](int text) { VHUIScene::Current()->ShowCommonMsg(VHStringTable::Get(text)); };
  if (_AC_Count >= std::ssize(_AC_Boxs)) return tell(95643_str);
  if (IsTakenToday()) return tell(95642_str);
  const auto* event = VHEventUtil::FIND_PERIOD(VHEventUtil::ATTENDANCE, _Board.Type);
  if (!event)
    return engine::LogError("VHUIAttendCheckDlg.OnCheckBtnClick> EventDateData not found!!");
  // The server is sent the day counted from 1: after 3 gifts it gets 4.
  if (event->mEndDate >= _AC_Date)
    VH_NETWORK_OBJECT::Instance().T_ATTENDANCE(_AC_Count + 1, _Board.Type);
}

void VHUIAttendCheckDlg::UI_ATTENDACNE_CHECK() {
  ReadProgress();
  MarkDays();
}
