/*
 * Lists what may lie on the key whose slot came in as DlgValue, two choices to a row. The choices
 * must be gathered before Reload, since the cell count and the rows are taken from them.
 */
#include "client/VHUI/VHUIGame/VHUIGameHUD/VHUIHotKeyPanel/VHUIHotKeyRegisterDlg.h"

COMPONENT(VHUIHotKeyRegisterDlg);

void VHUIHotKeyRegisterDlg::Fields(engine::FieldVisitor& f) {
  VHUIDlgBox::Fields(f);
  f(FIELD(_Scroller));
  f(FIELD(_Row));
  f(FIELD(_CloseBtn));
  f(FIELD(_CellSize));
}

void VHUIHotKeyRegisterDlg::OnCreated() {
  _CloseBtn->onClick = [this] { Close(0); };
  _Scroller->SetSource(this);
}

void VHUIHotKeyRegisterDlg::OnOpen() {
  constexpr int kFirstSkillSlot = 100;
  const int* slot = std::any_cast<int>(&DlgValue);
  _SlotIndex = slot ? *slot : -1;
  // Slots below 100 get the quick slot list, even -1.
  _TotalList = _SlotIndex >= kFirstSkillSlot ? VHHotKeyChoice::ForSkillButton()
                                             : VHHotKeyChoice::ForQuickSlot();
  _Scroller->Reload();
}

int VHUIHotKeyRegisterDlg::GetNumberOfCells() {
  // Rounded up: 5 choices give (5 + 1) / 2 = 3 rows.
  return static_cast<int>(_TotalList.size() + _NumberOfCellsPerRow - 1) / _NumberOfCellsPerRow;
}

engine::Component* VHUIHotKeyRegisterDlg::GetCellView(int row) {
  VHUIHotKeyRegisterDlgCellView* view = _Scroller->TakeRow(_Row);
  view->SetItem(_TotalList, row * _NumberOfCellsPerRow, _SlotIndex);
  return view;
}
