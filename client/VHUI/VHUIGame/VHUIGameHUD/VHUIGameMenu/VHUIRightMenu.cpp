/*
 * Handles the buttons for the main menu, bag, shop, mail and attendance, and shows their marks.
 * Dialogs open through OpenDlg, which closes the main menu and leaves the refusal in the war of
 * the worlds to VHOpenFromMenu. Attendance depends on periods from the event table, compared with
 * the server's date as plain ints. The main menu's mark is copied from the menu given to
 * Initialize, while the mail and gift marks change only in UpdateNewMarks.
 */
#include "client/VHUI/VHUIGame/VHUIGameHUD/VHUIGameMenu/VHUIRightMenu.h"

#include "client/VHDataTable/VHContentDataTable.h"
#include "client/VHDataTable/VHEventDateDataTable.h"
#include "client/VHNetwork/VH_NETWORK_OBJECT.h"
#include "client/VHUI/VHUIGame/VHUIGameHUD/VHUIGameMenu/VHOpenFromMenu.h"
#include "client/VHUtils/VHContentUtils/VHEventUtil.h"
#include "client/VHUtils/VHTimeUtil.h"

COMPONENT(VHUIRightMenu);

namespace {

constexpr int kNotHere = VHStrID::NOT_IN_THIS_PLACE, kNotInWorldWar = VHStrID::NOT_IN_WORLD_WAR,
              kNoAttendance = 95645_str;
constexpr int kDaily = 1, kSeven = 2;  // the attendance boards

int Today() {
  return VHTimeUtil::GetDateTo8Int(VHTimeUtil::GetServerTime());
}

// Of an attendance board; zeros for one that isn't held.
VH_EVENT_DATE_DATA PeriodOf(int board) {
  const auto* row = VHEventUtil::FIND_PERIOD(VHEventUtil::ATTENDANCE, board);
  return row ? *row : VH_EVENT_DATE_DATA{};
}

// A gift waits: not taken today, and some are left of this period.
bool HasGift(int board, int lastDate, bool isSomeLeft) {
  const VH_EVENT_DATE_DATA period = PeriodOf(board);
  const int today = Today();
  // A board that isn't held has an end date of 0, so today is past it and no gift waits. A last
  // date before the start belongs to an earlier period, so its count is ignored: someone who took
  // all 7 gifts last time has one waiting again.
  return today <= period.mEndDate && lastDate != today &&
         (isSomeLeft || lastDate < period.mStartDate);
}

void Show(const engine::Ref<engine::Image>& mark, bool val) {
  mark->Owner().SetActive(val);
}

}  // namespace

void VHUIRightMenu::Fields(engine::FieldVisitor& f) {
  f(FIELD(MainMenuBtn));
  f(FIELD(InvenBtn));
  f(FIELD(ShopBtn));
  f(FIELD(MailBtn));
  f(FIELD(AttendCheckBtn));
  f(FIELD(AttendCheckSevenBtn));
  f(FIELD(MailNewMark));
  f(FIELD(AttendNewMark));
  f(FIELD(_MainMewnuNewMark));
  f(FIELD(_AttendSevenNewMark));
}

void VHUIRightMenu::Initialize(VHUIMainMenu* mainMenu) {
  using enum VHEnum::E_DLG_ID;
  // Stored before the marks are checked below, because CheckMainMenuNewMark shows no mark without
  // a menu.
  _MainMenu = mainMenu;
  MainMenuBtn->onClick = [this] {
    if (VHZoneUtil::IsWorldWarZone())
      VHUIScene::Current()->ShowCommonMsg(VHStringTable::Get(kNotHere));
    else if (_MainMenu->IsOpened())
      _MainMenu->Close();
    else
      _MainMenu->Open();
  };
  InvenBtn->onClick = [this] { OpenInventory(); };
  ShopBtn->onClick = [this] { OpenDlg(STORE, kNotInWorldWar); };
  MailBtn->onClick = [this] { OpenDlg(MAIL, kNotInWorldWar); };
  AttendCheckBtn->onClick = [this] {
    // The period is looked up at each click, so a change of date during play is noticed.
    OpenAttendance(ATTEND_CHECK, Today() <= PeriodOf(kDaily).mEndDate);
  };
  AttendCheckSevenBtn->onClick = [this] {
    const VH_EVENT_DATE_DATA period = PeriodOf(kSeven);
    // For a board that isn't held both ends are 0, so the test fails and the player gets the text
    // instead of the dialog.
    OpenAttendance(ATTEND_CHECK_SEVEN, IsBetween(Today(), period.mStartDate, period.mEndDate));
  };
  CheckMainMenuNewMark();
  CheckAttendType();
}

void VHUIRightMenu::CloseMainMenu() {
  if (_MainMenu) _MainMenu->Close();
}

void VHUIRightMenu::OpenDlg(VHEnum::E_DLG_ID dialog, int refusal) {
  // The main menu closes even if the dialog is then refused.
  CloseMainMenu();
  VHOpenFromMenu(dialog, 0, refusal);
}

void VHUIRightMenu::OpenInventory() {
  // Checked here because VHOpenFromMenu knows only the war of the worlds, not the TongHab zone.
  // That is also why the call below passes 0 as refusal.
  if (VHZoneUtil::IsWorldWarZone() || VHZoneUtil::IsTongHabZone())
    return VHUIScene::Current()->ShowCommonMsg(VHStringTable::Get(kNotHere));
  OpenDlg(VHEnum::E_DLG_ID::INVENTORY, 0);
}

void VHUIRightMenu::OpenAttendance(VHEnum::E_DLG_ID dialog, bool isOpen) {
  const bool isDaily = dialog == VHEnum::E_DLG_ID::ATTEND_CHECK;
  // In the war of the worlds the daily board goes to OpenDlg even when its period is over, so the
  // player reads the refusal for the war and not the one for attendance. The seven-day board
  // passes 0 and isn't refused there.
  if (isOpen || (isDaily && VHZoneUtil::IsWorldWarZone()))
    return OpenDlg(dialog, isDaily ? kNotInWorldWar : 0);
  VHUIScene::Current()->ShowCommonMsg(VHStringTable::Get(kNoAttendance));
}

// ---- Marks

void VHUIRightMenu::CheckAttendType() {
  constexpr int kLongBoard = 21;
  int board = 0;
  const bool isOn = VHContentDataTable::IS_CONTENT_ACTIVE(VH_CONTENT_KEY::USE_ATTENDANCE_EVENT);
  VHContentDataTable::TRY_GET_INT_PARAM1(VH_CONTENT_KEY::USE_ATTENDANCE_EVENT, 0, board);
  // At most one of the two buttons shows: 21 selects the daily board, any other number the
  // seven-day one, and with the content off both are hidden.
  AttendCheckBtn->Owner().SetActive(isOn && board == kLongBoard);
  AttendCheckSevenBtn->Owner().SetActive(isOn && board != kLongBoard);
}

void VHUIRightMenu::CheckMainMenuNewMark() {
  Show(_MainMewnuNewMark, _MainMenu && _MainMenu->IsActivateNewMark());
}

void VHUIRightMenu::UpdateNewMarks() {
  const G_MEMBER_INFO& member = VH_NETWORK_OBJECT::Instance().mG_MEMBER_INFO_FOR_PACKET;
  Show(MailNewMark, VH_GLOBAL_DATA::MailCount() > 0);
  // The counts are of gifts already taken: 20 still leaves the last of 21 on the daily board, and
  // 6 leaves the last of 7 on the other.
  Show(AttendNewMark, HasGift(kDaily, member.mAttendanceDate, member.mAttendanceCount <= 20));
  Show(_AttendSevenNewMark,
       HasGift(kSeven, member.mEventAttendanceDate, member.mEventAttendanceCount < 7));
}
