#pragma once

#include <array>
#include <string>
#include <vector>

#include "client/VHUI/VHUICommon/VHUIButton.h"
#include "client/VHUI/VHUIGame/VHUIGameHUD/VHUIHUDPanel.h"

// The time that is left in a dungeon, and the floors of the nine-floor tower with their missions.
class VHUIDungeonInfoPanel : public VHUIHUDPanel {
 public:
  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;
  void Initialize() override;
  void OnStartGame() override;

  engine::Ref<engine::GameObject> _LeftTimeObj, _9TowerNoticeObj, _9TowerInfoObj, _SuradoNoticeObj;
  engine::Ref<engine::Text> _LeftTimeTxt, _9TowerNoticeTxt, _9TowerinfoTitle, _9TowerinfoTxt;
  std::vector<engine::Ref<engine::GameObject>> _9TowerInfoTribeImg;
  engine::Ref<VHUIButton> _9TowerInfoBtn, _9TowerInfoCloseBtn;

 private:
  void RegisterMsgListeners(VHMsnLRT val) override;
  void UI_SENG_SA_DONG_TIME(int max, int remaining);
  void UI_9TOWNER_TIME();
  void UI_9TOWNER_FloorMission(int floor);
  void UI_9TOWNER_ClearFail(int floor, int state);
  void UI_9TOWNER_Move(int floor);
  void UI_9TOWNER_8FloorPoint();
  void UI_ZONE401_ENTER();

  void ShowTime(int seconds);
  void ShowFloor(int number, int words);
  // A notice goes when its own time is up, also if another one shows by then.
  void Notify(const std::string& text, double seconds);
  engine::Task<> ShowMsgPopup(std::string text, double seconds);
  engine::Task<> ShowMsgPopup_Surado(double seconds);
  engine::Task<> StartDelayMsg();
};
