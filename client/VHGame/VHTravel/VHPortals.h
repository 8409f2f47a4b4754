#pragma once

#include <array>

class VHGame;

#pragma GCC diagnostic push
#pragma GCC diagnostic ignored "-Wunused-parameter"  // being built

// The portals of the zone: where they lead and whether guards still hold them.
class VHPortals {
 public:
  explicit VHPortals(VHGame& game) : _Game(game) {}

  void Initialize() {}                                         // loads and draws them
  void UpdatePortal(const std::array<int, 3>* guardCounts) {}  // of the three tribes; may be null
  int GetRemainGuardCount(int moveToZoneIndex) const { return 1; }

 private:
  [[maybe_unused]] VHGame& _Game;
};

#pragma GCC diagnostic pop
