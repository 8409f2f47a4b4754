#pragma once

#include "engine/scene/Task.h"

// Fills the pools that outlive scenes, a pool each frame, unless that was done or goes on already:
// the players' skeletons with their common motions, and the flags of private shops.
engine::TaskHandle VHFillGlobalPools();
