#pragma once

class VHGame;

// Leaves the world running and stops drawing it.
class VHPowerSave {
 public:
  explicit VHPowerSave(VHGame& game) : _Game(game) {}
  void EnterPowerSaveMode();
  void ExitPowerSaveMode();

 private:
  void Draw(bool world);
  VHGame& _Game;
};
