#pragma once

#include "client/VHUI/VHUIGame/VHUIGameHUD/VHUIHUDPanel.h"

// The skill buttons of the weapon in hand.
class VHUISkillPanel : public VHUIHUDPanel {};
