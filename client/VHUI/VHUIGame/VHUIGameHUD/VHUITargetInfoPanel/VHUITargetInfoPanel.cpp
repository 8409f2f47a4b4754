#include "client/VHUI/VHUIGame/VHUIGameHUD/VHUITargetInfoPanel/VHUITargetInfoPanel.h"

COMPONENT(VHUITargetInfoPanel);
