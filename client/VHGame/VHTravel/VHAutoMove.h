#pragma once

#include <memory>
#include <optional>
#include <vector>

#include "client/VHCommon/VHMessenger/VHMessenger.h"
#include "client/VHGame/VHEffect/VHEffect.h"
#include "client/VHGlobalData/StateRecords.h"
#include "engine/nav/NavMesh.h"

class VHGame;

// The walks that the game does for the player, and what a tap on the ground starts. The request
// itself stands in VH_GLOBAL_DATA::AUTO_MOVE_INFO: one for a quest outlives the zone.
class VHAutoMove : public VHListener {
 public:
  using Vec3 = engine::Vec3;
  using E_AUTO_MOVE_DEST_TYPE = VHEnum::E_AUTO_MOVE_DEST_TYPE;
  enum E_GROUND_TOUCH_TYPE { NONE = 0, WORLD = 1, MINI_MAP = 2 };

  explicit VHAutoMove(VHGame& game) : _Game(game) {}
  void Initialize();  // once the zone is there

  void AUTO_MOVE_MY_PLAYER(E_AUTO_MOVE_DEST_TYPE destType, int infoIndex, int destZoneNumber,
                           int destObjIndex, Vec3 destPos, bool forQuest, bool moveImmediately);
  void AUTO_MOVE_MY_PLAYER();              // the request that stands there
  void AUTO_MOVE_MY_PLAYER_IMMEDIATELY();  // … without walking

  // Ways on foot. Without a mesh in the zone there are none.
  bool CheckIfMyPlayerCanGo(Vec3 destPos) const;
  bool HasNavPath(Vec3 start, Vec3 target) const;
  std::optional<Vec3> TryGetNextNavPath(Vec3 start, Vec3 target) const;  // the next corner

  void OnTouchGround(E_GROUND_TOUCH_TYPE touchType, Vec3 destPos);
  void OnTouchWater(Vec3 destPos);
  void OnMyPlayerStartLJump(Vec3 destPos);

  // The mark on the place that was tapped.
  void ShowPickFx(Vec3 pos);
  void HidePickFx();
  void ConditionalHidePickFx();  // in each frame

  bool IsLongJumpState = false, IsFastRunState = false;  // the toggles of the screen

  void R_ZONE_TELEPORT_OK(int result);

 private:
  bool SendTeleport() const;
  void JumpTo(Vec3 destPos);
  void Refuse();  // the place can't be reached

  VHGame& _Game;
  std::shared_ptr<const engine::NavMesh> _NavMesh;
  engine::Ref<VHEffect> _PickFx;
};
