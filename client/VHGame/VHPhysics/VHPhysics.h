#pragma once

#include <cstdint>

#include "client/VHGame/VHPhysics/VHCurves.h"
#include "client/VHGame/VHPhysics/VHObstacles.h"

// Whether the next small step is allowed, and at what height it lands. All answers come from the
// colliders as they stand now.
struct VHPhysics {
  using Vec3 = engine::Vec3;

  static constexpr float _DEF_CHAR_RADIUS = 0.3f;
  static constexpr float _CHAR_CENTER_Y = 1;            // sweeps start that far above the feet
  static constexpr float _CHAR_GND_CHECK_OFFSET_Y = 2;  // and looks for the ground that far
  static constexpr float _CHAR_GND_CHECK_DIST = 5;      // ground is sought that far below them

  // The ground below pos, seen from offsetY above it. Without one: false, and the height of pos.
  static bool TRY_GET_Y(Vec3 pos, float& outY, float offsetY);
  // The ground at a point of the mini map, seen from the height offsetY. Water, trees and what
  // blocks picking are none.
  static bool TRY_GET_Y_FROM_MINI_MAP_POINT(float worldPosX, float worldPosZ, float& outY,
                                            float offsetY);

  // Monsters follow the ground near their straight way, and stay on the way where there is none.
  static Vec3 GET_NEXT_POS_FOR_MONSTER(Vec3 curPos, Vec3 destPos, float moveDist,
                                       const VHPlaneEqa* eqa, bool& isDestPos);
  static bool CHECK_MOVE_POSSIBLE_FOR_BULLET(Vec3 curPos, Vec3 nextPos, float radius);

  // Whether one could walk from pos1 until `radius` from pos2. Characters are no obstacle here.
  static bool CHECK_PATH_TEST(Vec3 pos1, Vec3 pos2, float radius);
  static bool CHECK_MOVE_POSSIBLE_FOR_CHAR(Vec3 curPos, Vec3 nextPos, float& nextPosY);

  // Steps of a player. `pc` is the one that moves, of that world and tribe; without one nothing is
  // possible.
  static bool CHECK_MOVE_POSSIBLE_FOR_PC(const IVHPlayerBody* pc, int worldNumber, int tribe,
                                         Vec3 curPos, Vec3 nextPos, float& nextPosY);
  static bool CHECK_AUTO_MOVE_POSSIBLE_FOR_PC(const IVHPlayerBody* pc, int worldNumber, int tribe,
                                              Vec3 curPos, Vec3 nextPos, float& nextPosY);
  static bool CHECK_JUMP_POSSIBLE_FOR_PC(const IVHPlayerBody* pc, int worldNumber, int tribe,
                                         Vec3 curPos, Vec3 nextPos);
  static bool CHECK_LONG_JUMP_POSSIBLE_FOR_PC(const IVHPlayerBody* pc, int worldNumber, int tribe,
                                              Vec3 curPos, Vec3 destPos);
  // True if something is in the way.
  static bool CHECK_COLLISION_FOR_PC(const IVHPlayerBody* pc, int worldNumber, int tribe, Vec3 ori,
                                     Vec3 dir, float checkDist, std::uint32_t layerMask);
};
