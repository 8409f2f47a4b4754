#pragma once

#include "tools/content/art/Props.h"

// The home of a tribe, from 1: spring by the river, dusk in the clouds, autumn in the hills.
const Region& HomeOf(int tribe);
Region Wood(Region region);       // under high trees
Region Marsh(Region region);      // stale water and mist
Region Mountains(Region region);  // above the trees
Region Cave();
Region Lake();  // an evening at the water
Region Fortress();
Region Arena();  // in the sunset
Region Night();  // by the light of fires
Region Vale();   // where the peach trees never fade
Region Shore();
Region Lair();  // glowing stone
