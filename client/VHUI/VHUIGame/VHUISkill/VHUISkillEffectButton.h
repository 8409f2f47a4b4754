#pragma once

#include "client/VHUI/VHUICommon/VHUIEffectButton.h"

// A tab whose caption is lit together with it.
class VHUISkillEffectButton : public VHUIEffectButton {
 public:
  void SetEffect(bool isOn) override;
};
