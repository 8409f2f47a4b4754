/*
 * Switches between the option pages and starts the power saving mode. Buttons and pages are paired
 * by their position in two lists, so both must keep the same order. OnOpen chooses the first page,
 * and the buttons choose later ones through OnlyOneActive.
 */
#include "client/VHUI/VHUIGame/VHUIOption/VHUIOptionDlg.h"

#include "client/VHDefine/VHStrID.h"
#include "client/VHGame/VHGame.h"
#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHLocalization/VHStringTable.h"
#include "client/VHUI/VHUIGame/VHUIGame/VHUIGame.h"

COMPONENT(VHUIOptionDlg);

void VHUIOptionDlg::Fields(engine::FieldVisitor& f) {
  VHUIDlgBox::Fields(f);
  f(FIELD(OptionButtons));
  f(FIELD(MenuContents));
  f(FIELD(PowerSavingBtn));
}

void VHUIOptionDlg::OnCreated() {
  VHUIDlgBox::OnCreated();
  for (int page = 0; page < std::ssize(OptionButtons); ++page) {
    ButtonGroup.RegisterButtonGroup(OptionButtons[page].Get());
    OptionButtons[page]->SetButton(
        &ButtonGroup, [this, page] { OnlyOneActive(page); }, -1);
  }
  PowerSavingBtn->onClick = [this] { OnPowerSavingClick(); };
}

void VHUIOptionDlg::OnOpen() {
  // The pointer form of any_cast gives null instead of throwing when the value is empty or isn't
  // an int, and page 0 opens then.
  const int* value = std::any_cast<int>(&DlgValue);
  const int page = value ? *value : 0;
  OnlyOneActive(page);
  // Marks the button to match, as OnlyOneActive changes only the contents.
  ButtonGroup.RefreshGroupUI(page);
  if (VHUIGame::Instance)
    VHUIGame::Instance->OpenTopMenuBar(*this, VHStringTable::Get(11357_str),
                                       VHUITopMenuBar::E_BAR_TYPE::TYPE0);
}

void VHUIOptionDlg::OnlyOneActive(int page) {
  // A number without a page hides them all.
  for (int i = 0; i < std::ssize(MenuContents); ++i) MenuContents[i]->SetActive(i == page);
}

void VHUIOptionDlg::OnPowerSavingClick() {
  if (VH_GLOBAL_DATA::PowerSaveMode) return;
  VHUIScene::Current()->OpenYesNoMsgBox_Has_Title(
      VHStringTable::Get(12806_str), VHStringTable::Get(12807_str), 0,
      [dialog = engine::Ref(this)](VHUIMsgBox&, int button) {
        // The dialog may be gone by the time the box is answered, and the answer is dropped then.
        if (button != VHUIMsgBox::BT_YES || !dialog) return;
        dialog->Close(0);
        if (VHGame::Instance) VHGame::Instance->PowerSave.EnterPowerSaveMode();
      });
}
