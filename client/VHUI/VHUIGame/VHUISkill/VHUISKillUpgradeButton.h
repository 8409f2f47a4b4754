#pragma once

#include "client/VHUI/VHUIGame/VHUIRank/VHUIBlockerButton.h"

// Does its action once for a tap, and again and again while it is held. By real time, so that it
// is the same however fast the game runs.
class VHUISKillUpgradeButton : public VHUIBlockerButton {
 public:
  void OnUpdate() override;
  void OnDisabled() override { Release(); }

  void RegisterButtonEvent(std::function<void()> buttonClickAction) override;
  void SetActivaeBlocker(bool isBlock) override;
  void Release() { _IsDown = false; }  // forgets the finger on it

 private:
  static constexpr double _LONG_PRESS_TIME_TH = 0.7, _CLICK_TIME_TH = 0.5;
  double PressedSeconds() const;

  std::function<void()> _ButtionClickAction;
  bool _IsDown = false, _LongPressed = false;
  double _RefreshTime = 0;  // when it was pressed
};
