/*
 * Dims a tab's caption to half brightness while the tab is off, in addition to the base button's
 * own effect.
 */
#include "client/VHUI/VHUIGame/VHUISkill/VHUISkillEffectButton.h"

COMPONENT(VHUISkillEffectButton);

void VHUISkillEffectButton::SetEffect(bool isOn) {
  VHUIEffectButton::SetEffect(isOn);
  const float light = isOn ? 1 : 0.5f;
  if (_ButtonLabel) _ButtonLabel->color = {light, light, light, 1};
}
