#pragma once

// Leaves the world running and stops drawing it.
class VHPowerSave {
 public:
  void EnterPowerSaveMode() {}
  void ExitPowerSaveMode() {}
};
