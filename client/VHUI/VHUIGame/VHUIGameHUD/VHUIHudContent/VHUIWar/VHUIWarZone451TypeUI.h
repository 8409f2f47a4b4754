#pragma once

#include "client/VHUI/VHUICommon/VHUIButton.h"
#include "client/VHUI/VHUICommon/VHUITribeIcon.h"
#include "client/VHUI/VHUIGame/VHUIGameHUD/VHUIHudContent/VHUIWar/VHUIWarUI.h"

// An arena in which two players fight and others watch.
class VHUIWarZone451TypeUI : public VHUIWarUI {
 public:
  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;

  // Each hears of all arenas, and minds its own.
  void Zone451Start(int index);
  void EndTimeUpdate(int index);
  void UpdateScore(int index);
  void SetResult(int index, int winSide);

  engine::Ref<engine::GameObject> _WaitingObject;
  engine::Ref<VHUITribeIcon> _Player1_Tribe, _Player2_Tribe;
  engine::Ref<engine::Text> _Player_1_ScoreLabel, _Player_2_ScoreLabel;
  engine::Ref<VHUIButton> _ExitBtn;

 private:
  void ExitBtnOn();
  void Leave();
  void FindPlayers();
  bool IsMine(int index) const { return index >= 0 && index == _tInfoIndex; }

  int _tInfoIndex = -1;
  enum E_SIDE { FIRST = 1, SECOND = 2, WATCHER = 3 };
  E_SIDE _MySide = WATCHER;
  bool _AreBothHere = false;
};
