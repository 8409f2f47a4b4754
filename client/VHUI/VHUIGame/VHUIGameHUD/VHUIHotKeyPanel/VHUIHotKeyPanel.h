#pragma once

#include "client/VHUI/VHUIGame/VHUIGameHUD/VHUIHUDPanel.h"

// The quick slots.
class VHUIHotKeyPanel : public VHUIHUDPanel {};
