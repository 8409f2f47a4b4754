#pragma once

#include "client/VHUI/VHUIGame/VHUIGameHUD/VHUIHUDPanel.h"

// The player's own level, health, mana and buffs.
class VHUIMyCharInfoPanel : public VHUIHUDPanel {
 public:
  void UpdateBuffIcon(int /*infoIdx*/, int /*buffTime*/) {}
  void UpdateNewMark() {}
};
