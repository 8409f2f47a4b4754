#pragma once

#include "engine/scene/Task.h"

class VHGame;
struct GATE_INFO;

// To the server where the worlds meet for war, and home again. Each way is a login as the present
// character, with a password that belongs to the deployment; what follows is the choice of characters.
class VHWorldWarHop {
 public:
  explicit VHWorldWarHop(VHGame& game) : _Game(game) {}

  bool IsUnderWay() const { return _WorldWarZoneMoveState != IDLE; }
  void EnterWorldWarZone(int zoneSort);  // 1 total war, 2 raid
  void ExitWorldWarZone();
  void ReturnToOriZone();
  // A server refuses the player. Tells it, and finds the way back; false if this is no such way.
  bool OnRefused();

 private:
  enum { LEAVING = -1, IDLE = 0 };  // above: the sort of war to enter
  engine::Task<> Enter(const GATE_INFO& server, int zoneSort);
  engine::Task<> Return();
  void OnEnterWorldWarZoneError(int zoneSort, bool returnOriZone);

  VHGame& _Game;
  int _WorldWarZoneMoveState = IDLE;
  bool _IsReturning = false;
};
