#pragma once

#include "client/VHUI/VHUILogin/VHUIPlatformLoginPanel.h"

// One panel for each kind of device.
class VHUISocialLoginPanel : public engine::Component {
 public:
  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;

  engine::Ref<VHUIPlatformLoginPanel> AndroldLoginPanel, AppleLoginPanel;
};
