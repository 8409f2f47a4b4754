#include "client/VHGame/VHActors/VHPlayerActor/VHMyPlayerActor.h"

COMPONENT(VHMyPlayerActor);
