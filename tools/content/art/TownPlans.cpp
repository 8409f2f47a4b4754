/*
 * Lays out the towns, the market and the hall as Land values. Each plan first gives a LandBuilder
 * its roads, squares and water, then calls Raise, and after it puts most of the buildings and
 * plants. Furnish and FurnishSquare fill the square but keep clear of the middle and of the four
 * places where people stand. Fixed buildings come before those that need a free spot, and
 * scattered plants come last.
 */
#include "tools/content/Lands.h"
#include "tools/content/art/LandBuilder.h"
#include "tools/content/art/LandPlans.h"
#include "tools/content/art/Palette.h"
#include "tools/content/art/Regions.h"

using engine::Color;
using engine::Vec2;

// Where people stand on the square; the middle is for those who arrive.
static bool IsCrowded(Vec2 at, float room) {
  // `room` is what the thing itself needs; the middle adds 5 to it and a person 2. A stall with a
  // room of 4 thus stays 9 from the middle and 6 from each person.
  if (at.Length() < room + 5) return true;
  for (int person = 1; person <= 4; ++person) {
    const engine::Vec3 place = PlaceInZone(person);
    if ((at - Vec2{place.x, place.z}).Length() < room + 2) return true;
  }
  return false;
}

static void Furnish(LandBuilder& b, const std::string& prop, int count, float first, float radius,
                    float room) {
  for (int i = 0; i < count; ++i) {
    // Spreads the things evenly over the circle from `first` on: 8 from 22.5 stand at 22.5, 67.5
    // and so on to 337.5. Those in a crowded place are left out and not moved, so fewer than
    // `count` may appear.
    const Vec2 at = LandBuilder::Around(
        first + 360 * static_cast<float>(i) / static_cast<float>(count), radius);
    if (!IsCrowded(at, room)) b.PutFacing(prop, at, {});
  }
}

// Stalls behind the people, lanterns and trees around them.
static void FurnishSquare(LandBuilder& b, float radius) {
  for (int person = 1; person <= 4; ++person) {
    const engine::Vec3 place = PlaceInZone(person);
    const Vec2 at = {place.x, place.z};
    // Multiplying by 1 + 3.4 / length moves the place 3.4 further from the middle, whatever its
    // distance. The crates go 3.2 outwards and 3.6 sideways, beside the stall. A person in the
    // very middle would divide by zero.
    b.PutFacing("stall" + std::to_string(person % 3), at * (1 + 3.4f / at.Length()), {});
    b.Put("crates", at * (1 + 3.2f / at.Length()) + Vec2{at.y, -at.x} * (3.6f / at.Length()),
          b.Random(0, 360));
  }
  Furnish(b, "stone_lantern", 8, 22.5f, 11.5f, 1);
  Furnish(b, "flower_bed", 8, 0, 13, 1);
  // Shares angles and radius with the flower beds of the next line; as the trees need more room, a
  // bed may stand where its tree was left out.
  Furnish(b, "blossom", 8, 22.5f, 17.5f, 2);
  Furnish(b, "flower_bed", 8, 22.5f, 17.5f, 1);
  Furnish(b, "lantern_post", 12, 15, radius - 3, 1);
  Furnish(b, "stall1", 6, 32, radius - 8, 4);
  Furnish(b, "banner", 4, 10, radius - 1, 1);
}

// Houses that look at the road, with lanterns between.
static void Street(LandBuilder& b, Vec2 from, Vec2 to) {
  b.Road({from, to}, 9);
  b.Line("lantern_post", from, to, 6.5f, 17, 0);
}
static void Houses(LandBuilder& b, Vec2 from, Vec2 to) {
  const Vec2 way = to - from;
  const float length = way.Length();
  // The ends must differ, or this divides by zero. `across` is `along` turned by a right angle.
  const Vec2 along = way * (1 / length), across = {along.y, -along.x};
  int kind = 0;
  // A street of length 64 gets rows at 8, 23.5, 39 and 54.5, with a house on both sides. Each
  // looks straight across at the road, 13.5 away.
  for (float at = 8; at < length - 4; at += 15.5f)
    for (const float side : {-1.f, 1.f}) {
      const Vec2 place = from + along * at + across * (side * 13.5f);
      b.PutIfFree("house" + std::to_string(kind++ % 3), place,
                  LandBuilder::Facing(place, from + along * at), 1, 6.3f);
    }
}

Land PlanTown(int tribe) {
  LandBuilder b(TownOf(tribe), HomeOf(tribe), {TownOf(tribe)});
  // Each town lies another way round.
  const float turn = 90 * static_cast<float>(tribe - 1);
  // Only what is placed through this turns with the tribe, such as the lake, the fields and the
  // well. Streets, walls, temple and pagoda use LandBuilder::Around and lie alike in each town:
  // the lake is at 225 degrees for tribe 1 and at 315 for tribe 2.
  const auto at = [&](float degrees, float radius) {
    return LandBuilder::Around(degrees + turn, radius);
  };
  constexpr float kWalls = 116;
  // The way at 180 runs on to 156, beyond the walls at 116. Those at 90 and 270 end at 92, before
  // the temple at 96 and the pagoda at 98.
  for (const float way : {90.f, 180.f, 270.f})
    Street(b, LandBuilder::Around(way, 36),
           LandBuilder::Around(way, way == 180 ? kWalls + 40 : 92));
  b.RoadsToPortals(30, 10);
  b.Line("lantern_post", {0, 44}, {0, 108}, 7, 17, 0);
  b.Square({}, 40, b.land.region.path, Floor::Flower);
  const Vec2 lake = at(225, 92);
  b.Pond(lake, 19);
  // Its middle is only 17 from the first pond's, less than both radii together, so the two make
  // one lake.
  b.Pond(lake + at(300, 17), 11);
  // Two rows of three fields outside the walls, 12 apart sideways and 18 from row to row. As a row
  // has an odd number, the two shades form a chequered pattern.
  for (int i = 0; i < 6; ++i)
    b.Bed(at(148, 152) + at(148 + 90, 12 * static_cast<float>(i % 3 - 1)) +
              at(148, i < 3 ? -9.f : 9.f),
          {10, 15}, 148 + turn,
          Mix(b.land.region.grass, b.land.region.path, i % 2 == 0 ? 0.1f : 0.4f));
  b.Raise();

  for (const float way : {0.f, 90.f, 180.f, 270.f})
    b.Pave(LandBuilder::Around(way, 41),
           LandBuilder::Around(way, way == 90 || way == 270 ? 82 : 110));
  b.Walls(kWalls, 6, 12, true, false, true, false);
  b.Put("wide_arch", {0, 47}, 0);
  b.PutFacing("temple", LandBuilder::Around(90, 96), {}, 1, 17);
  b.PutFacing("pagoda", LandBuilder::Around(270, 98), {}, 1.2f, 9);
  b.PutFacing("pavilion", lake + at(45, 24), lake, 1, 5);
  for (const float side : {-8.f, 8.f}) {
    b.PutFacing("statue", LandBuilder::Around(90, 74) + Vec2{0, side}, {}, 1, 2);
    b.Put("statue", {side, 132}, 0, 1.2f, 2);
  }
  FurnishSquare(b, 40);
  for (const float way : {0.f, 180.f, 90.f, 270.f})
    Houses(b, LandBuilder::Around(way, 46), LandBuilder::Around(way, 110));
  // Fills the gaps that the streets left, so it must run after them. Starting at 11 degrees keeps
  // the houses off the four main ways.
  for (const float radius : {56.f, 74.f, 94.f})
    for (int i = 0; i < 16; ++i) {
      const Vec2 place = LandBuilder::Around(11 + 22.5f * static_cast<float>(i), radius);
      b.PutIfFree("house" + std::to_string(i % 3), place, LandBuilder::Facing(place, {}), 1, 7);
    }
  b.Put("well", at(135, 48), 0, 1, 3);
  b.Scatter({"blossom", "tree0", "tree1"}, 90, 2.6f, 42, 150, 0.7f, 1.05f);
  b.Scatter({"tree0", "tree2", "pine0", "tree1"}, 170, 4.5f, 125, 198);
  b.Scatter({"bush", "grass", "meadow", "flower_bed"}, 260, 0.8f, 41, 150, 0.7f, 1.2f);
  b.ScatterInWater("lotus", 16, -3, -0.9f);
  b.ScatterInWater("reeds", 18, -0.9f, -0.1f);
  return b.land;
}

// An island of stalls in a lake, with a dam to the land.
Land PlanMarket() {
  LandBuilder b(kMarketMap, Lake(), {kMarket});
  b.RoadsToPortals(30, 11);
  b.Square({}, 44, b.land.region.path, Floor::Flower);
  // The pieces close to a ring of water around the square: 14 * 25.7 is 359.8 degrees, nearly a
  // full turn.
  for (int i = 0; i < 14; ++i)
    b.River({LandBuilder::Around(25.7f * static_cast<float>(i), 84),
             LandBuilder::Around(25.7f * static_cast<float>(i + 1), 84)},
            52);
  b.land.hilly = 2.5f;
  b.Raise();
  FurnishSquare(b, 44);
  Furnish(b, "stall2", 9, 5, 36, 4);
  Furnish(b, "stall0", 7, 20, 29, 4);
  Furnish(b, "blossom", 12, 15, 47, 2);
  for (int i = 0; i < 9; ++i) {  // roofs over the water
    const Vec2 place = LandBuilder::Around(20 + 40 * static_cast<float>(i), 68);
    bool dry = false;
    // Skips places less than 7 from levelled ground, so that no pavilion stands on the dam or the
    // square.
    for (const Mark& mark : b.land.level) dry |= DistanceTo(mark, place) < 7;
    if (!dry) b.PutFacing("pavilion", place, {}, 1.1f);
  }
  b.Scatter({"house0", "house1", "house2"}, 16, 9, 118, 150, 1, 1.05f);
  b.Scatter({"blossom", "tree0", "pine0", "tree1"}, 190, 4.5f, 112, 198);
  b.Scatter({"bush", "grass", "meadow"}, 110, 1.6f, 110, 180);
  b.ScatterInWater("lotus", 60, -3, -0.9f);
  b.ScatterInWater("reeds", 50, -0.9f, 0);
  return b.land;
}

// The court of a tribe's elders.
Land PlanHall() {
  LandBuilder b(kHallMap, HomeOf(3), {111, 112, 113});
  b.Road({{0, -150}, {0, 60}}, 16);
  b.Road({{-70, 0}, {70, 0}}, 10);
  b.Square({}, 46, b.land.region.path, Floor::Flower);
  b.Pond({-52, 52}, 13);
  b.Pond({52, 52}, 13);
  b.Raise();
  b.Walls(88, 7, 12, false, false, true, false);
  b.Put("temple", {0, 66}, 180, 1.35f, 22);
  b.Put("hall", {-68, 0}, 90, 1.1f, 13);
  b.Put("hall", {68, 0}, 270, 1.1f, 13);
  for (const float side : {-1.f, 1.f}) {
    b.Put("pagoda", {side * 66, -58}, 0, 1, 8);
    for (int i = 0; i < 4; ++i) {
      // The statues stand at 36, 14, -8 and -30 along the road, and each banner is 8 behind its
      // statue and 4 further out. At 13 and 17 from the axis both leave the road free, which is 16
      // wide.
      const float z = 36 - 22 * static_cast<float>(i);
      b.Put("statue", {side * 13, z}, side * -90, 1, 2);
      b.Put("banner" + std::to_string(i % 3), {side * 17, z - 8}, side > 0 ? 180.f : 0.f, 1.1f, 1);
    }
  }
  Furnish(b, "lantern_post", 16, 11, 43, 1);
  Furnish(b, "tree1", 6, 30, 32, 3);
  b.Scatter({"tree1", "tree0", "blossom"}, 40, 4, 40, 84, 0.7f, 1);
  b.Scatter({"tree0", "tree1", "tree2", "pine0"}, 230, 4.5f, 100, 198);
  b.Scatter({"bush", "grass"}, 110, 1.6f, 40, 140);
  b.ScatterInWater("lotus", 12, -3, -0.9f);
  return b.land;
}
