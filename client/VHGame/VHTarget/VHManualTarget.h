#pragma once

#include "client/VHGame/VHActors/VHSlotActor.h"

#pragma GCC diagnostic push
#pragma GCC diagnostic ignored "-Wunused-parameter"  // being built

// The player's own choice of a target: by the button, which takes the next, or by a tap.
class VHManualTarget {
 public:
  explicit VHManualTarget(VHGame& game) : _Game(game) {}

  void SetMenualTarget() {}
  void SetPickingTarget(int actorSort, VHSlotActor& picked) {}  // VHObjectSort

 private:
  [[maybe_unused]] VHGame& _Game;
};

#pragma GCC diagnostic pop
