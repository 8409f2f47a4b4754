#pragma once

#include <optional>
#include <string>

#include "client/VHCommon/VHMessenger/VHMessenger.h"
#include "engine/scene/Task.h"

class VHGame;

// Leaves the zone: into another, or back to the characters. A zone move is asked for by whoever
// wants it (T_ZONE_1); what the server answers is acted on here, between two frames.
class VHZoneMove : public VHListener {
 public:
  explicit VHZoneMove(VHGame& game) : _Game(game) {}

  void R_ZONE_1_OK(int result, int zoneNumber, std::string zoneIP, int zonePort);
  bool PROCESS_PENDING_ZONE_MOVE();  // in each frame; true: the scene is being left
  void GotoCharSelectScene();
  void R_LOAD_OK(int result);  // a login server has answered, also on the way to a war

 private:
  struct ZoneMoveInfo {
    int Result, ZoneNumber;
    std::string ZoneIP;
    int ZonePort;
  };
  engine::Task<> ReturnToLoginServer();

  VHGame& _Game;
  std::optional<ZoneMoveInfo> _PendingZoneMoveInfo;
};
