#pragma once

#include <optional>

#include "client/VHCommon/VHMessenger/VHMessenger.h"
#include "client/VHGlobalData/StateRecords.h"
#include "engine/base/Math.h"

class VHGame;

#pragma GCC diagnostic push
#pragma GCC diagnostic ignored "-Wunused-parameter"  // being built

// The walks that the game does for the player, and what a tap on the ground starts.
class VHAutoMove : public VHListener {
 public:
  enum E_GROUND_TOUCH_TYPE { NONE = 0, WORLD = 1, MINI_MAP = 2 };

  explicit VHAutoMove(VHGame& game) : _Game(game) {}
  void Initialize() {}  // the zone's navigation mesh, and the mark of a tapped place

  void AUTO_MOVE_MY_PLAYER(VHEnum::E_AUTO_MOVE_DEST_TYPE destType, int infoIndex,
                           int destZoneNumber, int destObjIndex, engine::Vec3 destPos,
                           bool forQuest, bool moveImmediately) {}
  void AUTO_MOVE_MY_PLAYER() {}  // the request that is stored
  void AUTO_MOVE_MY_PLAYER_IMMEDIATELY() {}

  bool CheckIfMyPlayerCanGo(engine::Vec3 destPos) { return false; }
  bool HasNavPath(engine::Vec3 start, engine::Vec3 target) { return false; }
  std::optional<engine::Vec3> TryGetNextNavPath(engine::Vec3 start, engine::Vec3 target) {
    return std::nullopt;
  }

  void OnTouchGround(E_GROUND_TOUCH_TYPE touchType, engine::Vec3 destPos) {}
  void OnTouchWater(engine::Vec3 destPos) {}
  void OnMyPlayerStartLJump(engine::Vec3 destPos) {}
  void ShowPickFx(engine::Vec3 pos) {}
  void HidePickFx() {}
  void ConditionalHidePickFx() {}  // in each frame

  bool IsLongJumpState = false, IsFastRunState = false;

  void R_ZONE_TELEPORT_OK(int result) {}

 private:
  [[maybe_unused]] VHGame& _Game;
};

#pragma GCC diagnostic pop
