#include "client/VHUI/VHUIGame/VHUIGameHUD/VHUIMyCharInfoPanel/VHUIMyCharInfoPanel.h"

COMPONENT(VHUIMyCharInfoPanel);
