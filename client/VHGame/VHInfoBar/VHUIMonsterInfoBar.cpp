/*
 * Registers the monster's bar as a component; its behaviour is all in the headers.
 */
#include "client/VHGame/VHInfoBar/VHUIMonsterInfoBar.h"

COMPONENT(VHUIMonsterInfoBar);
