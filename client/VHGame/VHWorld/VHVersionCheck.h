#pragma once

#include "engine/scene/Task.h"

// New content can be published while the game runs. Who enters a zone is told, and sent back to the
// start to fetch it; nobody is in the middle of a war.
struct VHVersionCheck {
  static bool IsDueHere();  // the present zone lets the player leave
  static engine::Task<> CheckBundleVersion();
};
