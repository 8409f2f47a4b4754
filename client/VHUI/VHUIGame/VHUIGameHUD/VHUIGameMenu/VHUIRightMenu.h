#pragma once

#include "client/VHUI/VHUIGame/VHUIGameHUD/VHUIGameMenu/VHUIMainMenu.h"

// The buttons that are always at hand: the main menu, the bag, the shop, the mail and the
// attendance board of the season.
class VHUIRightMenu : public engine::Component {
 public:
  void Fields(engine::FieldVisitor& f);
  void Initialize(VHUIMainMenu* mainMenu);
  void Open() { Owner().SetActive(true); }
  void Close() { Owner().SetActive(false); }

  void UpdateNewMarks();
  void CheckMainMenuNewMark();
  void CheckAttendType();
  void CloseMainMenu();

  engine::Ref<VHUIButton> MainMenuBtn, InvenBtn, ShopBtn, MailBtn, AttendCheckBtn,
      AttendCheckSevenBtn;
  engine::Ref<engine::Image> MailNewMark, AttendNewMark, _MainMewnuNewMark, _AttendSevenNewMark;

 private:
  void OpenDlg(VHEnum::E_DLG_ID dialog, int refusal);
  void OpenInventory();
  void OpenAttendance(VHEnum::E_DLG_ID dialog, bool isOpen);

  engine::Ref<VHUIMainMenu> _MainMenu;
};
