#pragma once

#include "client/VHUI/VHUIGame/VHUIGameHUD/VHUIHUDPanel.h"

// What the player has chosen as a target.
class VHUITargetInfoPanel : public VHUIHUDPanel {
 public:
  void ResetTargetInfo() {}   // another target, or none
  void UpdateTargetInfo() {}  // in each frame
};
