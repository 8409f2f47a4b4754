/*
 * Keeps the last shown values next to the widgets, so that a call in each frame costs little.
 */
#pragma once

#include "client/VHUI/VHUIGame/VHUIGameHUD/VHUIHUDPanel.h"
#include "engine/ui/Graphics.h"

// The experience of the level, and the device's battery.
class VHUIExpInfoPanel : public VHUIHUDPanel {
 public:
  void Fields(engine::FieldVisitor& f);
  void Initialize() override;
  void PrepareGame() override;
  void UpdateEx() override { UpdateInfo(); }

  void UpdateInfo();
  void CheckDeviceStatus();

  engine::Ref<engine::Text> ExpLbl, BetteryLbl;
  engine::Ref<engine::Image> ExpBar, BetteryImg;

 private:
  void ShowExp();
  // -1 means that nothing has been shown yet; _MaxExp is 0 when the level has no row.
  int _PrevLevel = -1, _MaxExp = -1;
  float _PrevExp = -1, _PrevBetteryLevel = -1;
};
