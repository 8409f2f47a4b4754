/*
 * Tells a tap from a hold by the real time since the press. A click within 0.5 seconds runs the
 * action once; after 0.7 seconds OnUpdate runs it at every update until Release, and a press of
 * 0.6 seconds does neither. RegisterButtonEvent has to come first, as it stores the action and
 * hooks up the button.
 */
#include "client/VHUI/VHUIGame/VHUISkill/VHUISKillUpgradeButton.h"

COMPONENT(VHUISKillUpgradeButton);

void VHUISKillUpgradeButton::RegisterButtonEvent(std::function<void()> buttonClickAction) {
  _ButtionClickAction = std::move(buttonClickAction);
  _ThisButton->onClickDown = [this] {
    _IsDown = true;
    _LongPressed = false;
    _RefreshTime = engine::TheClock().RealTime();
  };
  _ThisButton->onClickUp = [this] { Release(); };
  // A press that turned into a swipe over the list is no click.
  _ThisButton->onClick = [this] {
    if (!_LongPressed && PressedSeconds() < _CLICK_TIME_TH) _ButtionClickAction();
  };
}

void VHUISKillUpgradeButton::SetActivaeBlocker(bool isBlock) {
  // The hold ends here, or OnUpdate would go on running the action of a blocked button.
  if (isBlock) Release();
  VHUIBlockerButton::SetActivaeBlocker(isBlock);
}

double VHUISKillUpgradeButton::PressedSeconds() const {
  return engine::TheClock().RealTime() - _RefreshTime;
}

void VHUISKillUpgradeButton::OnUpdate() {
  if (!_IsDown) return;
  // After the first repeat the flag stands in for the time, so each update runs the action.
  if (!_LongPressed && PressedSeconds() <= _LONG_PRESS_TIME_TH) return;
  _LongPressed = true;
  _ButtionClickAction();
}
