/*
 * Sets up small scenes of box colliders and checks the answers of the VHPhysics queries against
 * distances that can be worked out by hand, then does the same for the jump curve and the VHMath
 * helpers. Each scene test creates its Engine first, because the blocks become roots of its active
 * scene. Player and Monster carry only the flags by which a query decides who is in the way. The
 * kind of zone reaches the queries through the global VH_GLOBAL_DATA::CUR_ZONE_DATA, which InZone
 * sets and clears.
 */
#include "client/VHGame/VHPhysics/VHPhysics.h"

#include <doctest/doctest.h>

#include "client/VHApp/VHLayer.h"
#include "client/VHDataTable/VHZoneDataTable.h"
#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHUtils/VHMath.h"
#include "engine/scene/Engine.h"
#include "engine/world/Collider.h"

using engine::GameObject;
using engine::Vec3;

namespace {

GameObject& Block(int layer, Vec3 center, Vec3 size) {
  GameObject& object = GameObject::Create("Block");
  object.SetLayer(layer);
  object.SetLocalPosition(center);
  object.AddComponent<engine::BoxCollider>().Set({}, size);
  return object;
}

// Flat ground whose top lies at that height, 10 units wide around x.
void Ground(float x, float top, int layer = VHLayer::TERRAIN) {
  // The slab is 10 thick, so a centre 5 below the top puts its surface there. Ground(0, ...)
  // covers x from -5 to 5 and Ground(10, ...) from 5 to 15: they meet at x = 5, the edge of the
  // step cases.
  Block(layer, {x, top - 5, 0}, {10, 10, 40});
}

struct Player : engine::Component, IVHPlayerBody {
  bool IsValid() const override { return valid; }
  bool IsDead() const override { return dead; }
  bool IsGM() const override { return gm; }
  int GetWorldNumber() const override { return world; }
  int GetRealTribe() const override { return tribe; }
  bool valid = true, dead = false, gm = false;
  int world = 1, tribe = 1;
};

struct Monster : engine::Component, IVHMonsterBody {
  bool IsObstacle() const override { return obstacle; }
  bool obstacle = true;
};

template <typename Body>
Body& Stand(int layer, float x) {
  return Block(layer, {x, 1, 0}, {0.5f, 1.8f, 0.5f}).AddComponent<Body>();
}

struct InZone {  // of that kind, for a while
  explicit InZone(VHEnum::E_ZONE_TYPE type) {
    zone.mZoneType = type;
    VH_GLOBAL_DATA::CUR_ZONE_DATA = &zone;
  }
  // Goes back to null, not to the zone before, so two of these must not overlap; without it the
  // global would point at a dead object.
  ~InZone() { VH_GLOBAL_DATA::CUR_ZONE_DATA = nullptr; }
  VH_ZONE_DATA zone;
};

}  // namespace

TEST_CASE("steps go as high and as deep as legs reach, and not onto water or through walls") {
  engine::Engine engine;
  Ground(0, 0);
  struct Case {
    float top;
    int layer;
    bool walk, glide;     // by itself, and on the way to a target
    float before = 0.3f;  // the edge
  };
  // The limits are met from both sides: 1 up and 1.3 down can be walked, 1.01 and 1.31 can't. On
  // the way to a target these and water pass too, but a drop of 6 doesn't.
  for (const Case& c : {Case{0, VHLayer::TERRAIN, true, true},
                        {1, VHLayer::FBX, true, true, 0.4f},
                        {1.01f, VHLayer::FBX, false, true},
                        {-1.3f, VHLayer::TERRAIN, true, true, 0.05f},
                        {-1.31f, VHLayer::TERRAIN, false, true},
                        {0, VHLayer::WATER, false, true},
                        {-6, VHLayer::TERRAIN, false, false}}) {
    INFO(c.top, " ", c.layer);
    Ground(10, c.top, c.layer);
    Player pc;
    const Vec3 from{5 - c.before, 0, 0}, to = from + Vec3{0.5f, 0, 0};
    // No case has this height, so a y left unwritten shows.
    float y = 99;
    CHECK(VHPhysics::CHECK_MOVE_POSSIBLE_FOR_CHAR(from, to, y) == c.walk);
    if (c.walk) CHECK(y == doctest::Approx(c.top));
    CHECK(VHPhysics::CHECK_MOVE_POSSIBLE_FOR_PC(&pc, 1, 1, from, to, y) == c.walk);
    CHECK(VHPhysics::CHECK_AUTO_MOVE_POSSIBLE_FOR_PC(&pc, 1, 1, from, to, y) == c.glide);
    // The slab made last is the last root; unless it goes, the next case would find two grounds
    // past the edge.
    engine.ActiveScene()->roots.back()->DestroyNow();
  }
  Ground(10, 0);
  // Spans x from 7.5 to 8.5 and z from -2 to 2. The step to 7.3 ends short of it and is still
  // refused, so a distance is kept; stepping back or standing still from the same point is
  // allowed.
  Block(VHLayer::BULLET_ONLY, {8, 2, 0}, {1, 4, 4});
  float y;
  CHECK_FALSE(VHPhysics::CHECK_MOVE_POSSIBLE_FOR_CHAR({7, 0, 0}, {7.3f, 0, 0}, y));
  CHECK(VHPhysics::CHECK_MOVE_POSSIBLE_FOR_CHAR({7, 0, 0}, {6.7f, 0, 0}, y));
  CHECK(VHPhysics::CHECK_MOVE_POSSIBLE_FOR_CHAR({7, 0, 0}, {7, 0, 0}, y));
  CHECK(VHPhysics::CHECK_MOVE_POSSIBLE_FOR_BULLET({7, 1, 0}, {9, 1, 0}, 0.1f));

  // Around the wall there is no straight way; to its front there is, and near enough is there.
  CHECK_FALSE(VHPhysics::CHECK_PATH_TEST({0, 0, 0}, {12, 0, 0}, 0));
  CHECK(VHPhysics::CHECK_PATH_TEST({0, 0, 0}, {12, 0, 0}, 5));
  CHECK(VHPhysics::CHECK_PATH_TEST({0, 0, 5}, {12, 0, 5}, 0));
  CHECK(VHPhysics::CHECK_PATH_TEST({90, 0, 0}, {90.2f, 0, 0}, 0.3f));
  CHECK_FALSE(VHPhysics::CHECK_PATH_TEST({0, 0, 0}, {90, 0, 0}, 0.3f));

  CHECK(VHPhysics::TRY_GET_Y({8, 3, 0}, y, 2));
  CHECK(y == 4);
  CHECK_FALSE(VHPhysics::TRY_GET_Y({90, 3, 0}, y, 2));
  // A miss writes y too: the height asked about, not the 4 from before.
  CHECK(y == 3);
  Block(VHLayer::PICK_BLOCK, {0, 5, 0}, {2, 1, 2});
  CHECK(VHPhysics::TRY_GET_Y_FROM_MINI_MAP_POINT(3, 0, y, 500));
  CHECK_FALSE(VHPhysics::TRY_GET_Y_FROM_MINI_MAP_POINT(0, 0, y, 500));
}

TEST_CASE("enemies, monsters and walls stop a player, friends and what they stand in do not") {
  engine::Engine engine;
  Ground(0, 0);
  Player& me = Stand<Player>(VHLayer::MY_PLAYER, 0);
  Player& other = Stand<Player>(VHLayer::PLAYER, 1.1f);
  const auto can_go = [&] {
    float y;
    return VHPhysics::CHECK_MOVE_POSSIBLE_FOR_PC(&me, me.world, me.tribe, {0.2f, 0, 0},
                                                 {0.7f, 0, 0}, y);
  };
  CHECK(can_go());
  other.tribe = 2;
  CHECK_FALSE(can_go());
  {
    const InZone trade(VHEnum::E_ZONE_TYPE::TRADE_FIELD);
    CHECK(can_go());
  }
  {
    const InZone war(VHEnum::E_ZONE_TYPE::WORLD_TOTAL_WAR);
    CHECK(can_go());
    // In this war the world decides and the tribe doesn't: tribe 2 of the same world was let
    // through just now.
    other.world = 2;
    CHECK_FALSE(can_go());
  }
  // The other is still of world 2 and tribe 2 and would stop the player, so each flag has to lift
  // that alone.
  for (bool Player::*flag : {&Player::dead, &Player::gm}) {
    other.*flag = true;
    CHECK(can_go());
    other.*flag = false;
  }
  me.gm = true;
  CHECK(can_go());
  me.gm = false;
  other.Owner().DestroyNow();

  Monster& monster = Stand<Monster>(VHLayer::MONSTER, 1.1f);
  CHECK_FALSE(can_go());
  monster.obstacle = false;
  CHECK(can_go());
  monster.obstacle = true;
  monster.Owner().SetLocalPosition({0.5f, 1, 0});  // pushed into me: I can get out
  CHECK(can_go());
  monster.Owner().SetLocalPosition({1.1f, 1, 0});
  me.gm = true;
  CHECK(can_go());
  Block(VHLayer::FBX, {1.2f, 1, 0}, {0.5f, 2, 1});
  CHECK_FALSE(can_go());
  float y;
  CHECK_FALSE(VHPhysics::CHECK_MOVE_POSSIBLE_FOR_PC(nullptr, 1, 1, {}, {-0.5f, 0, 0}, y));
}

TEST_CASE("jumps clear walls that steps can't") {
  engine::Engine engine;
  Ground(0, 0);
  Player pc;
  Block(VHLayer::FBX, {0, 2, 0}, {0.5f, 4, 4});
  CHECK_FALSE(VHPhysics::CHECK_JUMP_POSSIBLE_FOR_PC(&pc, 1, 1, {-2, 0, 0}, {2, 0, 0}));
  CHECK(VHPhysics::CHECK_LONG_JUMP_POSSIBLE_FOR_PC(&pc, 1, 1, {-3, 0, 0}, {3, 0, 0}));
  Block(VHLayer::FBX, {2, 6, 0}, {0.5f, 2, 4});  // in the way down
  CHECK_FALSE(VHPhysics::CHECK_LONG_JUMP_POSSIBLE_FOR_PC(&pc, 1, 1, {-3, 0, 0}, {3, 0, 0}));

  VHJumpEqa jump;
  jump.Reset({0, 0, 0}, {4, 0, 0});
  jump.UpdateEx(0.2f);
  // Half of the way, where the height is 1.5 times the length: 1.5 * 4 = 6.
  CHECK((jump.GetCurPos() - Vec3{2, 6, 0}).Length() < 1e-4f);
  jump.UpdateEx(9);
  CHECK((jump.GetCurPos() - Vec3{4, 0, 0}).Length() < 1e-4f);
  // Start and end are the same, so there is no length to divide by, and the position must stay
  // exact.
  jump.Reset({4, 1, 0}, {4, 1, 0});
  jump.UpdateEx(0.1f);
  CHECK(jump.GetCurPos() == Vec3{4, 1, 0});
}

TEST_CASE("a monster keeps to the ground near its way, and passes under roofs") {
  engine::Engine engine;
  Ground(0, 0);
  VHPlaneEqa way;
  way.Reset({0, 0, 0}, {10, 2, 0});
  bool arrived;
  const auto next = [&](Vec3 from, float step) {
    return VHPhysics::GET_NEXT_POS_FOR_MONSTER(from, {10, 2, 0}, step, &way, arrived);
  };
  const auto is = [](Vec3 a, Vec3 b) { return (a - b).Length() < 1e-4f; };
  // The straight way would be at 0.6 here, but the ground at 0 is near enough to be taken.
  CHECK(is(next({0, 0, 0}, 3), {3, 0, 0}));
  CHECK(is(next({0, 0, 0}, 6), {6, 1.2f, 0}));  // beyond the ground
  CHECK_FALSE(arrived);
  CHECK(is(next({9, 1, 0}, 1.5f), {10, 2, 0}));
  CHECK(arrived);
  GameObject& above = Block(VHLayer::FBX, {1, 1.7f, 0}, {1, 0.4f, 2});
  // The roof isn't climbed, and the height comes from the straight way, 0.2 at x = 1. The same
  // block as terrain is ground, and its top at 1.9 is taken.
  CHECK(is(next({0, 0, 0}, 1), {1, 0.2f, 0}));
  above.SetLayer(VHLayer::TERRAIN);
  CHECK(is(next({0, 0, 0}, 1), {1, 1.9f, 0}));
}

TEST_CASE("a long frame is cut into steps; facing turns from +z to +x") {
  int full = 0, all = 0;
  float sum = 0;
  VHMath::InSteps(0.1f, [&](float step) {
    full += step == VHGameDef::POST_DELTA_TIME;
    sum += step;
    return ++all < 10;
  });
  CHECK(full == 3);
  CHECK(all == 4);
  CHECK(sum == doctest::Approx(0.1f));
  // The count goes on from 4, so the second step returns false and ends the loop long before the 9
  // seconds are used up.
  VHMath::InSteps(9, [&](float) { return ++all < 6; });
  CHECK(all == 6);

  CHECK(VHMath::FrontTo(7, {1, 0, 1}, {3, 5, 1}) == doctest::Approx(90));
  CHECK(VHMath::FrontTo(7, {1, 0, 1}, {0, 0, 1}) == doctest::Approx(270));
  // Straight up gives no direction on the ground, so the front passed in stays.
  CHECK(VHMath::FrontTo(7, {1, 0, 1}, {1, 5, 1}) == 7);
  CHECK((VHMath::DirOfFront(90) - Vec3{1, 0, 0}).Length() < 1e-6f);
}
