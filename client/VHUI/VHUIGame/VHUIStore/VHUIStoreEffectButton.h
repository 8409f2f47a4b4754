#pragma once

#include "client/VHUI/VHUICommon/VHUIEffectButton.h"

// The tab buttons of the stores. Tapping the highlighted one again does nothing.
class VHUIStoreEffectButton : public VHUIEffectButton {
 public:
  void SetButton(VHUIEffectButtonGroup* owner, std::function<void()> clickaction,
                 int strid) override;
  void SetEffect(bool isOn) override;
  void SetLabel(std::string_view text);  // an empty one hides the button

 private:
  bool _IsOn = false;
};
