#pragma once

#include <string>

#include "client/VHCommon/VHMessenger/VHMessenger.h"
#include "engine/scene/Task.h"

class VHGame;

#pragma GCC diagnostic push
#pragma GCC diagnostic ignored "-Wunused-parameter"  // being built

// Leaves the zone: into another, or back to the characters.
class VHZoneMove : public VHListener {
 public:
  explicit VHZoneMove(VHGame& game) : _Game(game) {}

  void R_ZONE_1_OK(int result, int zoneNumber, const std::string& zoneIP, int zonePort) {}
  bool PROCESS_PENDING_ZONE_MOVE() {
    return false;
  }  // in each frame; true: the scene is being left
  void GotoCharSelectScene();
  void R_LOAD_OK(int result);

 private:
  engine::Task<> ReturnToLoginServer();

  VHGame& _Game;
};

#pragma GCC diagnostic pop
