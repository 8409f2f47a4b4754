#pragma once

#include <vector>

class VHPlayerView;

// Loads the models of other players: in each frame one part for each who waits, in their order, for
// ten milliseconds at most.
class VHPCLoadManager {
 public:
  static constexpr double MAX_LOAD_TIME = 0.01;  // seconds

  void AddPC(VHPlayerView& view);  // lives as long as the scene
  void LoadPendingPC();

 private:
  std::vector<VHPlayerView*> _PendingList;
};
