/*
 * Makes a tab button that passes its click on only while it is not highlighted. SetEffect keeps
 * that state and tints the label to match.
 */
#include "client/VHUI/VHUIGame/VHUIStore/VHUIStoreEffectButton.h"

COMPONENT(VHUIStoreEffectButton);

void VHUIStoreEffectButton::SetButton(VHUIEffectButtonGroup* owner,
                                      std::function<void()> clickaction, int strid) {
  VHUIEffectButton::SetButton(owner, std::move(clickaction), strid);
  // Runs after the base's SetButton, because the click set until now is copied and wrapped.
  _Button->onClick = [this, click = _Button->onClick] {
    if (!_IsOn) click();
  };
}

void VHUIStoreEffectButton::SetEffect(bool isOn) {
  VHUIEffectButton::SetEffect(isOn);
  _IsOn = isOn;
  if (_ButtonLabel)
    _ButtonLabel->color = isOn ? engine::Color{1, 1, 1, 1} : engine::Color{0.5f, 0.5f, 0.5f, 1};
}

void VHUIStoreEffectButton::SetLabel(std::string_view text) {
  if (_ButtonLabel) _ButtonLabel->Set(text);
  Owner().SetActive(!text.empty());
}
