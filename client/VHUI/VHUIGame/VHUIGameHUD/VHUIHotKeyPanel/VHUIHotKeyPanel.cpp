#include "client/VHUI/VHUIGame/VHUIGameHUD/VHUIHotKeyPanel/VHUIHotKeyPanel.h"

COMPONENT(VHUIHotKeyPanel);
