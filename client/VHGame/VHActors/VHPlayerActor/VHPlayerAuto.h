#pragma once

class VHPlayerActor;

#pragma GCC diagnostic push
#pragma GCC diagnostic ignored "-Wunused-parameter"  // being built

// The local player's way to a place or a quest's goal, across zones.
class VHPlayerAuto {
 public:
  explicit VHPlayerAuto(VHPlayerActor& player) : _Player(player) {}

  void DoCurrentQuest(bool moveImmediately) {}

 private:
  [[maybe_unused]] VHPlayerActor& _Player;
};

#pragma GCC diagnostic pop
