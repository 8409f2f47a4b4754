/*
 * Answers, by rays and sphere sweeps, where a mover would stand and whether something is in its
 * way. A walking step first looks down for ground at the next place, then sweeps a sphere from
 * body centre to body centre; CHECK_PATH_TEST strings such steps together. The steps and jumps of
 * players end in CHECK_COLLISION_FOR_PC, where IsInTheWay sorts out the bodies that may be passed
 * through. An out height is written even where the answer is false.
 */
#include "client/VHGame/VHPhysics/VHPhysics.h"

#include <algorithm>

#include "client/VHApp/VHLayer.h"
#include "client/VHUtils/VHContentUtils/VHZoneUtil.h"
#include "client/VHUtils/VHMath.h"
#include "engine/world/Collider.h"

using engine::PhysicsSpace;
using engine::RayHit;
using engine::ThePhysics;
using engine::Vec3;

namespace {

constexpr float kMostClimb = 1.001f, kMostDrop = 1.301f;  // 1 and 1.3, with room for rounding
constexpr float kShortestSweep = 0.1f;

std::optional<RayHit> LookDown(Vec3 from, float length, std::uint32_t layers) {
  return ThePhysics().CastRay({from, {0, -1, 0}}, length, layers);
}

// The ray starts 2 above the present feet but at the next place, and is 7 long: with feet at 10 it
// finds ground between 12 and 5. A roof higher than that isn't mistaken for the ground.
std::optional<RayHit> GroundOfStep(Vec3 curPos, Vec3 nextPos) {
  const float above = VHPhysics::_CHAR_GND_CHECK_OFFSET_Y;
  return LookDown({nextPos.x, curPos.y + above, nextPos.z}, above + VHPhysics::_CHAR_GND_CHECK_DIST,
                  VHLayer::LM_CHECK_Y_COORD);
}

// The ground of a step that can be walked: no water, neither too high nor too deep.
bool TryStep(Vec3 curPos, Vec3 nextPos, float& nextPosY) {
  // Without ground, or over water, the caller gets the present height back; a step that is too
  // high or too deep still reports the ground it found.
  nextPosY = curPos.y;
  const auto ground = GroundOfStep(curPos, nextPos);
  if (!ground || ground->label.layer == VHLayer::WATER) return false;
  nextPosY = ground->point.y;
  const float height = nextPosY - curPos.y;
  return height >= -kMostDrop && height <= kMostClimb;
}

Vec3 Center(Vec3 feet) {
  return feet + Vec3{0, VHPhysics::_CHAR_CENTER_Y, 0};
}

// Decides whether a hit blocks this player. Whatever is neither monster nor player does, even for
// a GM; a GM passes through all monsters and players.
bool IsInTheWay(const RayHit& hit, const IVHPlayerBody& pc, int worldNumber, int tribe) {
  const int layer = hit.label.layer;
  if (layer == VHLayer::MONSTER) {
    const auto* monster = ObjectOf(hit.label).GetComponent<IVHMonsterBody>();
    return !pc.IsGM() && monster && monster->IsObstacle();
  }
  if (layer != VHLayer::PLAYER && layer != VHLayer::MY_PLAYER) return true;
  const auto* other = ObjectOf(hit.label).GetComponent<IVHPlayerBody>();
  // The sweep starts inside the mover, so its own body can be among the hits and must not stop it.
  if (!other || other == &pc || pc.IsGM() || other->IsGM()) return false;
  if (!other->IsValid() || other->IsDead()) return false;
  // In a world war the world alone decides, so players of one world pass through each other
  // whatever their tribes. Elsewhere the other tribe blocks, except in trade fields, where no
  // player does.
  if (VHZoneUtil::IsWorldWarZone()) return other->GetWorldNumber() != worldNumber;
  return !VHZoneUtil::IsTradeField(VHZoneUtil::CurZoneType()) && other->GetRealTribe() != tribe;
}

// From the centre of one place to that of another.
bool IsWayBlocked(const IVHPlayerBody* pc, int worldNumber, int tribe, Vec3 from, Vec3 to,
                  std::uint32_t layers) {
  const Vec3 way = to - from;
  return VHPhysics::CHECK_COLLISION_FOR_PC(pc, worldNumber, tribe, Center(from), way.Normalized(),
                                           way.Length(), layers);
}

}  // namespace

// ---- Ground

bool VHPhysics::TRY_GET_Y(Vec3 pos, float& outY, float offsetY) {
  // The length grows with offsetY, so the ray ends 1000 below pos wherever it starts: for a height
  // of 50 and an offset of 2 it runs from 52 to -950.
  const auto hit = LookDown(pos + Vec3{0, offsetY, 0}, offsetY + 1000, VHLayer::LM_CHECK_Y_COORD);
  outY = hit ? hit->point.y : pos.y;
  return hit.has_value();
}

bool VHPhysics::TRY_GET_Y_FROM_MINI_MAP_POINT(float worldPosX, float worldPosZ, float& outY,
                                              float offsetY) {
  const auto hit =
      LookDown({worldPosX, offsetY, worldPosZ}, offsetY + 1000, VHLayer::LM_CHECK_MINI_MAP_PICK);
  constexpr auto kNoGround = VHLayer::Mask(VHLayer::WATER, VHLayer::TREE, VHLayer::PICK_BLOCK);
  // Only the first hit counts, so ground that lies under a tree is not found. The shift brings the
  // bit of the hit's layer to the lowest place, where 1 means that it is no ground.
  const bool found = hit && !(kNoGround >> hit->label.layer & 1);
  outY = found ? hit->point.y : 0;
  return found;
}

// ---- Monsters and bullets

Vec3 VHPhysics::GET_NEXT_POS_FOR_MONSTER(Vec3 curPos, Vec3 destPos, float moveDist,
                                         const VHPlaneEqa* eqa, bool& isDestPos) {
  // Measured without height. If the rest of the way is no longer than this move, the step lands on
  // the destination itself instead of going past it.
  isDestPos = VHMath::DistSqXZ(curPos, destPos) <= moveDist * moveDist;
  const Vec3 next = isDestPos ? destPos : curPos + VHMath::DirXZ(curPos, destPos) * moveDist;
  // The height of the straight way at the next place; without a usable plane the present height
  // stands in for it.
  float base = curPos.y;
  if (eqa && eqa->b != 0) eqa->TRY_GET_Y(next.x, next.z, base);
  const auto ground = GroundOfStep(next, next);
  // With the way at 10, a bridge at 11.4 is stepped on and one at 11.6 is ignored, while terrain
  // at 11.6 is still taken. Ground below the way is accepted as deep as the ray finds it.
  if (ground && (ground->point.y - base < 1.5f || ground->label.layer == VHLayer::TERRAIN))
    return {next.x, ground->point.y, next.z};
  return isDestPos ? destPos : Vec3{next.x, base, next.z};
}

bool VHPhysics::CHECK_MOVE_POSSIBLE_FOR_BULLET(Vec3 curPos, Vec3 nextPos, float radius) {
  const Vec3 way = nextPos - curPos;
  RayHit hit[1];
  return ThePhysics().SweepSphere({curPos, way}, radius, std::max(way.Length(), kShortestSweep),
                                  VHLayer::LM_CHECK_BULLET, hit) == 0;
}

// ---- Walking

bool VHPhysics::CHECK_PATH_TEST(Vec3 pos1, Vec3 pos2, float radius) {
  Vec3 end = pos2;
  // The walk ends at the near edge of the target, not in its middle. That point has a height of
  // its own, so the ground is looked up again, from 2 above.
  if (radius > 0) {
    if ((pos2 - pos1).SqrLength() < radius * radius) return true;
    end += VHMath::DirXZ(pos2, pos1) * radius;
    if (!TRY_GET_Y(end, end.y, 2)) return false;
  }
  constexpr float kStep = 2;
  for (Vec3 at = pos1;;) {
    // Steps are 2 long and the last one takes what is left: 5 units go as 2, 2 and 1. Written as a
    // negation, so that a distance that is not a number ends the loop too.
    const bool last = !(VHMath::DistSqXZ(at, end) > kStep * kStep);
    const Vec3 next = last ? end : at + VHMath::DirXZ(at, end) * kStep;
    if (next == at && !last) return false;  // so far out that a step no longer counts
    float y;
    if (!CHECK_MOVE_POSSIBLE_FOR_CHAR(at, next, y)) return false;
    if (last) return true;
    // The next step starts from the ground just found, so climb and drop are limited for each step
    // and not for the whole way.
    at = {next.x, y, next.z};
  }
}

// The sweep follows the slope to the ground found by TryStep. Its sphere of 0.3 runs 1 above the
// feet, so on level ground it passes over what is lower than 0.7.
bool VHPhysics::CHECK_MOVE_POSSIBLE_FOR_CHAR(Vec3 curPos, Vec3 nextPos, float& nextPosY) {
  if (!TryStep(curPos, nextPos, nextPosY)) return false;
  const Vec3 way = Vec3{nextPos.x, nextPosY, nextPos.z} - curPos;
  // Room for one hit is enough, since only whether there is one matters.
  RayHit hit[1];
  return ThePhysics().SweepSphere({Center(curPos), way.Normalized()}, _DEF_CHAR_RADIUS,
                                  std::max(way.Length(), kShortestSweep), VHLayer::LM_CHECK_MOVE,
                                  hit) == 0;
}

bool VHPhysics::CHECK_MOVE_POSSIBLE_FOR_PC(const IVHPlayerBody* pc, int worldNumber, int tribe,
                                           Vec3 curPos, Vec3 nextPos, float& nextPosY) {
  return TryStep(curPos, nextPos, nextPosY) &&
         !IsWayBlocked(pc, worldNumber, tribe, curPos, {nextPos.x, nextPosY, nextPos.z},
                       VHLayer::LM_CHECK_MOVE_FOR_PC);
}

// More lenient than a plain step: neither water nor the limits for climb and drop are tested here,
// and the obstacles come from a mask of their own. Missing ground still refuses the step.
bool VHPhysics::CHECK_AUTO_MOVE_POSSIBLE_FOR_PC(const IVHPlayerBody* pc, int worldNumber, int tribe,
                                                Vec3 curPos, Vec3 nextPos, float& nextPosY) {
  const auto ground = GroundOfStep(curPos, nextPos);
  nextPosY = ground ? ground->point.y : curPos.y;
  return ground && !IsWayBlocked(pc, worldNumber, tribe, curPos, {nextPos.x, nextPosY, nextPos.z},
                                 VHLayer::LM_CHECK_AUTO_MOVE_FOR_PC);
}

// ---- Jumps

bool VHPhysics::CHECK_JUMP_POSSIBLE_FOR_PC(const IVHPlayerBody* pc, int worldNumber, int tribe,
                                           Vec3 curPos, Vec3 nextPos) {
  return !IsWayBlocked(pc, worldNumber, tribe, curPos, nextPos, VHLayer::LM_CHECK_MOVE_FOR_PC);
}

bool VHPhysics::CHECK_LONG_JUMP_POSSIBLE_FOR_PC(const IVHPlayerBody* pc, int worldNumber, int tribe,
                                                Vec3 curPos, Vec3 destPos) {
  // The same peak as in VHJumpEqa: for a jump of 10 units it lies 15 above the middle. The arc is
  // tested as two straight legs, up to that point and down from it.
  const Vec3 apex = (curPos + destPos) * 0.5f + Vec3{0, 1.5f * (destPos - curPos).Length(), 0};
  // Both legs run a body's height above the ground that they begin and end on.
  return CHECK_JUMP_POSSIBLE_FOR_PC(pc, worldNumber, tribe, curPos, apex) &&
         CHECK_JUMP_POSSIBLE_FOR_PC(pc, worldNumber, tribe, apex, destPos);
}

bool VHPhysics::CHECK_COLLISION_FOR_PC(const IVHPlayerBody* pc, int worldNumber, int tribe,
                                       Vec3 ori, Vec3 dir, float checkDist,
                                       std::uint32_t layerMask) {
  if (!pc) return true;
  // One hit would not do here: the mover's own body or a harmless player may be found along with a
  // real obstacle.
  RayHit hits[10];
  const std::size_t count = ThePhysics().SweepSphere(
      {ori, dir}, _DEF_CHAR_RADIUS, std::max(checkDist, kShortestSweep), layerMask, hits);
  return std::any_of(hits, hits + count,
                     [&](const RayHit& hit) { return IsInTheWay(hit, *pc, worldNumber, tribe); });
}
