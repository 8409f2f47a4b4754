/*
 * Builds the plans of two rocky maps from one shared base. Halls lays the crossing roads, the
 * square, the ponds and the height, then has Pillars set rings of rock around the centre. PlanCave
 * and PlanLair each take that builder and add their own lights and scatter on top. The base has to
 * come first, because PlanCave takes back an entry that Pillars left in it.
 */
#include "tools/content/Lands.h"
#include "tools/content/art/LandBuilder.h"
#include "tools/content/art/LandPlans.h"
#include "tools/content/art/Regions.h"

using engine::Vec2;

// Halls of rock behind each other, with gaps between their pillars.
static void Pillars(LandBuilder& b) {
  b.land.open.push_back(Dot({}, {}, 38));
  for (const float radius : {48.f, 84.f, 124.f, 160.f})
    for (int i = 0; i < static_cast<int>(radius / 4.2f); ++i) {
      const float angle = 360 * static_cast<float>(i) / std::floor(radius / 4.2f);
      // Every sixth place stays empty, shifted by the radius, so the gaps do not all line up: the
      // ring of 48 has 11 places and skips 0 and 6, the ring of 124 has 29 and skips 2, 8, 14, 20
      // and 26.
      if ((i + static_cast<int>(radius)) % 6 == 0) continue;
      const Vec2 at = LandBuilder::Around(angle, radius + b.Random(-4, 4));
      b.PutIfFree(i % 3 == 0 ? "crag0" : "crag1", at, b.Random(0, 360), b.Random(0.8f, 1.5f), 4.4f);
    }
}

static LandBuilder Halls(int map, const Region& region, const std::vector<int>& zones) {
  LandBuilder b(map, region, zones);
  b.RoadsToPortals(0, 8);
  b.Road({{-170, 0}, {0, 0}, {170, 0}}, 8);
  b.Road({{0, -170}, {0, 170}}, 8);
  b.Square({}, 20, region.path, Floor::Ruin);
  b.land.level.push_back(Dot({}, {}, 52));
  for (const Vec2 at : {Vec2{-44, 40}, Vec2{82, 78}, Vec2{-84, -80}, Vec2{52, -44}})
    b.Pond(at, b.Random(9, 17));
  b.land.hilly = 3;
  b.Raise();
  Pillars(b);
  return b;
}

Land PlanCave() {
  LandBuilder b = Halls(kCaveMap, Cave(), {16, 17, 18, 90, 201});
  b.Line("stone_lantern", {0, -160}, {0, 160}, 6, 26, 0);
  b.Line("stone_lantern", {-160, 0}, {160, 0}, 6, 26, 0);
  b.Ring("crystals", 3, 35, 11, 0.7f);
  b.Ring("stalagmite1", 5, 12, 15, 0.7f);
  b.Ring("grass", 7, 20, 9);
  // This relies on the dot of 38 from Pillars still being the last entry of open.
  b.land.open.pop_back();  // what grows may stand in the first hall
  for (int i = 0; i < 9; ++i)
    b.PutFacing(i % 3 == 0 ? "crystals" : "stalagmite1",
                LandBuilder::Around(20 + 40 * static_cast<float>(i), 24), {}, b.Random(0.8f, 1.2f));
  b.Scatter({"crystals"}, 70, 3, 44, 180, 0.7f, 1.7f);
  b.Scatter({"stalagmite0", "stalagmite1"}, 190, 3, 46, 196, 0.7f, 1.6f);
  b.Scatter({"grass", "bush", "rock0"}, 70, 0.5f, 21, 60, 0.6f, 1.2f);
  b.Scatter({"rock0", "rock1", "grass", "bush"}, 170, 1.4f, 40, 170, 0.7f, 1.4f);
  b.ScatterInWater("lotus", 20, -3, -0.9f);
  return b.land;
}

Land PlanLair() {
  LandBuilder b = Halls(kLairMap, Lair(), {601, 602, 603, 851});
  for (int i = 0; i < 12; ++i)
    b.PutFacing("brazier", LandBuilder::Around(15 + 30 * static_cast<float>(i), 24), {}, 1.2f, 1);
  // At 45, 135, 225 and 315 degrees the statues stand between the arms of the crossing roads.
  for (int i = 0; i < 4; ++i)
    b.PutFacing("statue", LandBuilder::Around(45 + 90 * static_cast<float>(i), 30), {}, 2.2f, 3);
  b.Scatter({"stalagmite0", "stalagmite1"}, 170, 3, 46, 196, 0.7f, 1.9f);
  b.Scatter({"rock0", "rock1", "rock2"}, 110, 2, 44, 170, 0.7f, 1.9f);
  b.Scatter({"dead_tree", "crystals"}, 50, 3, 44, 170);
  return b.land;
}
