#pragma once

class VHGame;

#pragma GCC diagnostic push
#pragma GCC diagnostic ignored "-Wunused-parameter"  // being built

// To the server of the worlds' common war zones, and home again.
class VHWorldWarHop {
 public:
  explicit VHWorldWarHop(VHGame& game) : _Game(game) {}

  bool IsUnderWay() const { return false; }
  void EnterWorldWarZone(int zoneSort) {}
  void ExitWorldWarZone() {}
  void ReturnToOriZone() {}

 private:
  [[maybe_unused]] VHGame& _Game;
};

#pragma GCC diagnostic pop
