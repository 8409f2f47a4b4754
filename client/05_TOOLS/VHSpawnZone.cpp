/*
 * Applies COMPONENT to the concrete markers and VHCTRoot, not the shared bases.
 */
#include "client/05_TOOLS/VHSpawnZone.h"

COMPONENT(VHSpawnZone_Boss);
COMPONENT(VHSpawnZone_Guard);
COMPONENT(VHSpawnZone_Monster);
COMPONENT(VHSpawnZone_NPC);
COMPONENT(VHSpawnZone_Portal);
COMPONENT(VHCTRoot);
