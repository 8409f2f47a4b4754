#pragma once

#include <span>

#include "client/VHUI/VHUIGame/VHUIEventBoards/VHUIRewardBoard.h"

struct VH_ATTEND_CHECK_DATA;

// A day of an attendance board.
class VHUIAttendCheckBox : public engine::Component {
 public:
  void Fields(engine::FieldVisitor& f);
  void Init(int day, const VH_ATTEND_CHECK_DATA* row);

  engine::Ref<VHUIButton> _BoxBtn;
  engine::Ref<engine::GameObject> _PointImg, _LastPointImg, _CheckImg, _NextImg;
  engine::Ref<engine::Text> _DateTxt;
  engine::Ref<VHUIItem> _Item;
};

// A gift for each day that the player comes, one a day: the long board has 21 days and up to five
// gifts for each, the other a week.
class VHUIAttendCheckDlg : public VHUIRewardBoard {
 public:
  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;
  void OnCheckBtnClick();
  void OnPresentDisplay(int day);  // from 0

  std::vector<engine::Ref<VHUIAttendCheckBox>> _AC_Boxs;
  std::vector<engine::Ref<VHUIInventoryItem>> _PresentItems;
  engine::Ref<engine::Text> _TermTxt;
  engine::Ref<VHUIButton> _CheckBtn, _CloseBtn;

 protected:
  struct Board {
    int Type;      // for the server, and the event's condition
    int FirstRow;  // of its rewards
    int GiftsADay;
  };
  explicit VHUIAttendCheckDlg(const Board& board) : _Board(board) {}
  void OnOpen() override;
  void RegisterMsgListeners(VHMsnLRT val) override;

 public:
  VHUIAttendCheckDlg() : VHUIAttendCheckDlg({1, 1, 5}) {}

 private:
  void UI_ATTENDACNE_CHECK();
  void ReadProgress();
  void MarkDays();
  bool IsTakenToday() const;

  Board _Board;
  int _AC_Date = 0, _AC_Count = 0;  // of the last gift; how many in this event
};

class VHUIAttendCheckSevenDlg : public VHUIAttendCheckDlg {
 public:
  VHUIAttendCheckSevenDlg() : VHUIAttendCheckDlg({2, 101, 1}) {}
};
