#include "client/VHUI/VHUIGame/VHUIGameHUD/VHUISkillPanel/VHUISkillPanel.h"

COMPONENT(VHUISkillPanel);
