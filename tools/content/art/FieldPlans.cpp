/*
 * Plans the lands as data, with one function for each kind of map. A plan makes a LandBuilder for
 * its map and region, gives it roads, water and level ground, calls Raise, then sets single pieces
 * and scattered growth, and returns the builder's land. What shapes the ground, the hilliness too,
 * is set before Raise, and what stands on the ground is put after it. KeepHomes, Wayside and Farm
 * add layouts that several plans or places share. Positions are x and z, with the middle of the
 * map at the origin.
 */
#include "tools/content/Lands.h"
#include "tools/content/art/LandBuilder.h"
#include "tools/content/art/LandPlans.h"
#include "tools/content/art/Palette.h"
#include "tools/content/art/Regions.h"

using engine::Vec2;

// Who lives there needs room for a fight.
static void KeepHomes(LandBuilder& b) {
  // The middle is levelled out to 46 units, far beyond the 7 that are kept open, so that the
  // places around it lie on even ground as well. The dots need no colour here, just a place and a
  // radius.
  b.land.level.push_back(Dot({}, {}, 46));
  b.land.open.push_back(Dot({}, {}, 7));
  for (int home = 1; home <= 5; ++home) {
    // The height of the place is dropped, since a plan has just x and z. Homes are counted from 1;
    // the middle has its own dot above.
    const engine::Vec3 place = PlaceInZone(home);
    b.land.open.push_back(Dot({}, {place.x, place.z}, 7));
  }
}

// Something to look at where travellers enter and rest.
static void Wayside(LandBuilder& b, const std::string& tree) {
  // These places are fixed numbers near the middle, so a plan that calls this must keep its own
  // pieces and water away from there. Just the tree differs from land to land.
  b.Put(tree, {10, 13}, 40, 1.15f, 2);
  b.Put("rock1", {7.4f, 15.5f}, 20, 0.8f, 1.5f);
  b.Put("rock0", {12.6f, 9.6f}, 120, 0.6f, 1);
  b.Put("bush", {8.6f, 10}, 70, 0.7f);
  b.Put("meadow", {10.5f, 10.5f}, 0, 1.1f);
  b.Put("crates", {-7.5f, 9}, 200, 1, 1.5f);
  b.Put("banner", {-7, 6.4f}, 20, 0.7f, 1);
  b.Put("fence", {-8.4f, 13.5f}, 80, 1, 1);
  b.Put("fence", {-7.6f, 18.5f}, 82, 1, 1);
  b.Put("bush", {-10.5f, 11.5f}, 10, 0.9f, 1);
  b.Put("meadow", {-11, 8}, 90, 1.2f);
  for (const float z : {3.f, 21.f}) b.Put("grass", {6.3f, z}, z * 20);
}

// A farmstead around its main house at `at`. The other pieces are given relative to that house, so
// one `turn` swings the whole yard and nothing has to be placed anew.
static void Farm(LandBuilder& b, Vec2 at, float turn) {
  // From the farm's own axes to the map: x goes to the right of the house's heading and z out in
  // front of it. The two directions stay at right angles because they are 90 degrees apart.
  const auto place = [&](float x, float z) {
    const Vec2 right = LandBuilder::Around(turn + 90, x), front = LandBuilder::Around(turn, z);
    return at + right + front;
  };
  b.Put("house0", at, turn, 0.95f, 7);
  b.Put("house2", place(15, 3), turn - 60, 0.85f, 6);
  b.Put("well", place(7, 12), turn, 1, 2);
  b.Put("crates", place(-7.5f, 5), turn, 1, 1);
  // A fence 19 units in front of the house, one piece every 5 units. Leaving out i = 0 makes the
  // gateway: the pieces stand at x = -11, -6, -1, then 9, 14 and 19, with the opening around x =
  // 4.
  for (int i = -3; i <= 3; ++i)
    if (i != 0) b.Put("fence", place(5 * static_cast<float>(i) + 4, 19), turn);
}

Land PlanMeadows(int tribe) {
  const Region& r = HomeOf(tribe);
  LandBuilder b(FieldOf(tribe, 1), r, {FieldOf(tribe, 1)});
  // Mirrors the land from east to west for tribe 2. Whatever lies off the middle line by design is
  // multiplied by it, so a new river point or farm needs it too, or it ends up on the wrong bank.
  const float side = tribe == 2 ? -1.f : 1.f;
  b.RoadsToPortals(0, 7);
  KeepHomes(b);
  // The middle point has x = 0 and so stays put when mirrored. The bridge further down relies on
  // that: the water crosses the middle line at z = 78 for every tribe.
  b.River({{side * 290, 130},
           {side * 130, 96},
           {side * 84, 102},
           {0, 78},
           {side * -70, 92},
           {side * -128, 58},
           {side * -290, 70}},
          11);
  const Vec2 farm = {side * 84, -58};
  // Four columns and three rows, counted from one index: i = 7 gives column 3 and row 1, so the
  // bed lies at x = 113 and z = -111 before mirroring.
  for (int i = 0; i < 12; ++i) {  // terraces of rice
    const auto column = static_cast<float>(i % 4), row = static_cast<float>(i / 4);
    // The step of 17 by 15 is two more than a bed's 15 by 13. Every third bed is tinted like
    // water, and as a row has four beds the wet ones shift: column 1 in the first row, 0 and 3 in
    // the second, 2 in the third. The others take more of the path's colour by column, from 0 to
    // 0.36.
    b.Bed({side * (62 + 17 * column), -96 - 15 * row}, {15, 13}, side * 6,
          i % 3 == 1 ? Mix(r.water, r.grass, 0.35f)
                     : Mix(r.grass, r.path, 0.12f * static_cast<float>(i % 4)));
  }
  b.Raise();
  Wayside(b, "blossom");
  // Both farms look towards the middle line: the one at x = 84 is turned by -90 and the one at x =
  // -96 by 60, and `side` flips place and turn together.
  Farm(b, farm, side * -90);
  Farm(b, {side * -96, -20}, side * 60);
  // Railings 5.58 to either side of the middle line, at z = 75, 80 and 85, around the river's
  // crossing at 78.
  for (const float along : {-9.f, 9.f})  // the bridge
    for (int i = -1; i <= 1; ++i)
      b.Put("fence", {along * 0.62f, 80 + 5 * static_cast<float>(i)}, 90);
  b.Put("arch", {0, -62}, 0);
  b.Put("arch", {0, 118}, 0);
  b.Put("pavilion", {side * -34, 66}, 0, 1, 5);
  b.Line("stone_lantern", {0, -160}, {0, 160}, 6, 32, 0);
  b.Scatter({"blossom", "tree1"}, 26, 5, 20, 75, 0.85f, 1.2f);
  b.Scatter({"rock0", "rock1"}, 16, 2.5f, 16, 120);
  b.Scatter({"meadow", "meadow", "grass"}, 170, 0.4f, 5, 62, 0.8f, 1.5f);
  b.Scatter({"meadow", "meadow", "grass"}, 240, 0.8f, 50, 150, 0.8f, 1.5f);
  b.Scatter({"tree0", "tree1", "tree2", "blossom"}, 170, 5, 80, 198);
  b.Scatter({"bush", "rock2"}, 50, 2.4f, 30, 185);
  b.ScatterInWater("reeds", 46, -0.9f, 0);
  b.ScatterInWater("lotus", 14, -3, -1);
  return b.land;
}

Land PlanForest(int tribe) {
  LandBuilder b(FieldOf(tribe, 2), Wood(HomeOf(tribe)), {FieldOf(tribe, 2)});
  b.RoadsToPortals(0, 6);
  KeepHomes(b);
  b.Pond({-62, 44}, 14);
  // A side road to the shrine. It stops at (74, -40), short of the hall at (84, -50), which faces
  // back along it.
  b.Road({{0, 0}, {40, -14}, {74, -40}}, 4.5f);
  b.land.hilly = 3.2f;
  b.Raise();
  Wayside(b, tribe == 2 ? "bamboo" : "tree2");
  // A shrine lies off the road.
  b.PutFacing("hall", {84, -50}, {60, -32}, 0.85f, 12);
  // The arches follow the last leg of the side road, from (44, -16.5) to (70.4, -38.1). If that
  // road moves, the start and the step here must move with it.
  for (int i = 0; i < 5; ++i) {
    const auto n = static_cast<float>(i);
    b.PutFacing("arch", {44 + 6.6f * n, -16.5f - 5.4f * n}, {0, 9}, 0.55f);
  }
  b.Line("stone_lantern", {0, -150}, {0, 150}, 5, 22, 0);
  // This name also stands beside fixed ones in the lists below. For tribe 1 the first list becomes
  // pine1, pine1, tree2, which makes the wood mostly pine.
  const char* tall = tribe == 2 ? "bamboo" : tribe == 1 ? "pine1" : "tree2";
  b.Scatter({tall, "pine1", "tree2"}, 46, 4, 12, 62, 1.1f, 1.7f);
  b.Scatter({tall, tall, "pine1", "pine0", "tree2"}, 420, 4.2f, 50, 197, 1.1f, 1.9f);
  b.Scatter({"rock0", "rock1", "rock2"}, 44, 2.2f, 10, 150, 0.8f, 1.7f);
  b.Scatter({"bush", "grass", "grass", "grass"}, 170, 0.4f, 5, 62, 0.8f, 1.5f);
  b.Scatter({"bush", "grass", "grass"}, 200, 0.8f, 50, 140, 0.8f, 1.5f);
  b.ScatterInWater("reeds", 14, -0.9f, 0);
  b.ScatterInWater("lotus", 8, -3, -1);
  return b.land;
}

Land PlanMarsh(int tribe) {
  LandBuilder b(FieldOf(tribe, 3), Marsh(HomeOf(tribe)), {FieldOf(tribe, 3)});
  b.RoadsToPortals(0, 6);
  KeepHomes(b);
  // These are 34 tries, not 34 ponds: a spot that is not free is given up without another try. The
  // roads and homes are set before this so that the test can take account of them.
  for (int i = 0; i < 34; ++i) {
    const Vec2 at = LandBuilder::Around(b.Random(0, 360), b.Random(24, 172));
    if (b.IsFree(at, 4)) b.Pond(at, b.Random(6, 17));
  }
  b.Raise();
  Wayside(b, "dead_tree");
  b.Line("fence", {0, -150}, {0, -50}, 4.4f, 10, 0);
  b.Line("fence", {0, 50}, {0, 150}, 4.4f, 10, 0);
  b.Line("stone_lantern", {0, -165}, {0, 165}, 5.4f, 30, 0);
  b.Scatter({"dead_tree"}, 22, 3.5f, 12, 70, 0.9f, 1.5f);
  b.Scatter({"dead_tree", "dead_tree", "tree2", "tree0"}, 200, 4, 50, 196, 0.9f, 1.7f);
  b.Scatter({"rock0", "rock2"}, 40, 2.4f, 14, 160, 0.7f, 1.4f);
  b.Scatter({"grass", "reeds", "grass", "bush"}, 150, 0.4f, 5, 62, 0.8f, 1.4f);
  b.Scatter({"grass", "reeds", "bush"}, 150, 0.8f, 50, 140, 0.8f, 1.4f);
  b.Scatter({"house1"}, 4, 10, 50, 120, 0.8f, 0.9f);
  b.ScatterInWater("reeds", 230, -1.1f, 0.1f);
  b.ScatterInWater("lotus", 70, -3, -0.9f);
  return b.land;
}

Land PlanPass(int tribe) {
  LandBuilder b(FieldOf(tribe, 4), Mountains(HomeOf(tribe)), {FieldOf(tribe, 4)});
  b.RoadsToPortals(0, 8);
  KeepHomes(b);
  b.land.hilly = 4.5f;
  b.Raise();
  Wayside(b, "pine0");
  b.Put("wide_arch", {0, -70}, 0);
  b.Scatter({"crag1"}, 9, 5, 18, 60, 0.55f, 0.8f);
  b.Scatter({"crag0", "crag1"}, 90, 6.5f, 48, 190, 0.8f, 1.7f);
  // The towers come after the crags and are put just where there is still room, so a pass may have
  // fewer than four.
  for (const Vec2 at : {Vec2{-22, -78}, Vec2{22, -78}, Vec2{-18, 96}, Vec2{20, 100}})
    b.PutIfFree("watchtower", at, 0, 1, 3);
  // Tribes count from 1 and banners from 0, so tribe 1 flies banner0.
  b.Line("banner" + std::to_string(tribe - 1), {0, -165}, {0, 165}, 7, 27, 0);
  b.Scatter({"pine0", "pine1"}, 24, 3, 14, 60, 0.8f, 1.2f);
  b.Scatter({"pine0", "pine1", "pine1"}, 170, 4, 50, 196, 0.9f, 1.6f);
  b.Scatter({"rock0", "rock1", "rock2"}, 90, 2.4f, 10, 160, 0.8f, 2);
  b.Scatter({"grass", "grass", "bush", "rock0"}, 190, 0.5f, 5, 100, 0.6f, 1.2f);
  return b.land;
}

Land PlanGrove() {
  // A copy of the wood of tribe 2, tinted with gold for this land alone. It must be finished
  // before the builder is made from it.
  Region region = Wood(HomeOf(2));
  region.grass = Mix(region.grass, palette::kGold, 0.25f);
  region.haze = Mix(region.haze, palette::kGold, 0.25f);
  region.sun = {0.66f, 0.54f, 0.34f};
  LandBuilder b(kGroveMap, region, {39});
  b.Road({{0, -170}, {6, -90}, {0, 0}, {-6, 70}}, 7);
  b.Square({}, 24, region.path, Floor::Earth);
  b.River({{-290, 30}, {-90, 62}, {-40, 48}, {60, 74}, {290, 40}}, 12);
  KeepHomes(b);
  b.Raise();
  // Turned by 180 to look back at the middle; the road ends at (-6, 70), just before it.
  b.Put("pagoda", {-8, 92}, 180, 1.3f, 10);
  b.Line("banner", {0, -60}, {0, 60}, 8, 20, 0);
  b.Line("stone_lantern", {0, -160}, {0, -20}, 6, 20, 0);
  b.Scatter({"bamboo"}, 60, 3.4f, 24, 66, 1, 1.4f);
  b.Scatter({"bamboo", "bamboo", "blossom"}, 420, 4, 50, 196, 1, 1.7f);
  b.Scatter({"rock0", "rock1"}, 40, 2.2f, 20, 140);
  b.Scatter({"grass", "meadow", "bush"}, 210, 1.3f, 18, 120);
  b.ScatterInWater("reeds", 40, -0.9f, 0);
  return b.land;
}

Land PlanVale() {
  LandBuilder b(kValeMap, Vale(), {126, 171, 172});
  b.Road({{0, -170}, {-8, -90}, {0, 0}, {20, 60}, {0, 120}}, 6);
  KeepHomes(b);
  b.River(
      {{-290, -60}, {-110, -76}, {-52, -52}, {-64, 10}, {-40, 62}, {30, 84}, {110, 60}, {290, 110}},
      15);
  // Widens the river into a lake: at z = -40 the river runs near x = -54, within 24 units of the
  // pond's middle.
  b.Pond({-70, -40}, 24);
  b.land.hilly = 3;
  b.Raise();
  Wayside(b, "tree1");
  b.Put("pavilion", {-34, -30}, 0, 1.2f, 6);
  // Stands 20 units past the end of the road and looks back down it.
  b.Put("temple", {0, 140}, 180, 1, 17);
  b.Put("arch", {-5, -60}, 0);
  b.Scatter({"crag0", "crag1"}, 46, 8, 90, 190, 1, 2.2f);
  b.Scatter({"blossom", "tree1", "tree0"}, 60, 4.4f, 14, 70, 0.9f, 1.4f);
  b.Scatter({"blossom", "tree1", "tree0", "pine0"}, 260, 4.6f, 60, 196, 0.9f, 1.5f);
  b.Scatter({"meadow", "meadow", "grass", "bush"}, 260, 1.4f, 6, 130, 0.8f, 1.5f);
  b.Scatter({"rock0", "rock1"}, 34, 2.4f, 14, 150);
  b.ScatterInWater("lotus", 60, -3, -0.9f);
  b.ScatterInWater("reeds", 40, -0.9f, 0);
  return b.land;
}

Land PlanIsle() {
  LandBuilder b(kIsleMap, Shore(), {401});
  KeepHomes(b);
  b.Square({}, 26, b.land.region.path, Floor::Earth);
  // Each piece of sea spans 20 degrees of a circle of radius 135. The 14 pieces run from 50 to 330
  // degrees, which leaves 80 degrees of land, and the road to (0, 140) goes out through that gap.
  for (int i = 0; i < 18; ++i)  // the sea, with a gap of land in the north
    if (i < 14)
      b.River({LandBuilder::Around(50 + 20 * static_cast<float>(i), 135),
               LandBuilder::Around(70 + 20 * static_cast<float>(i), 135)},
              92);
  b.Road({{0, 20}, {10, 70}, {0, 140}}, 8);
  b.Raise();
  b.Ring("rock1", 3, 70, 14, 0.9f);
  b.Ring("pine0", 3, 40, 18);
  b.Ring("grass", 9, 15, 13);
  b.Ring("bush", 5, 30, 11, 0.7f);
  b.Put("crates", {-8, 8}, 30);
  b.Put("banner0", {-10, 10}, 0, 0.8f);
  b.Line("spikes", {-46, -56}, {46, -56}, 3, 14, 0, false);
  b.Put("watchtower", {-44, 40}, 0, 1, 3);
  b.Put("watchtower", {44, 40}, 0, 1, 3);
  b.Put("wide_arch", {2, 44}, 0);
  // A camp on both sides, each tent turned inwards: at x = 52 the turn is -90, at x = -52 it is
  // 90.
  for (const float side : {-1.f, 1.f}) {
    b.Put("tent0", {side * 52, 12}, side * -90, 1, 4);
    b.Put("tent2", {side * 56, -10}, side * -90, 1, 4);
  }
  b.Ring("brazier", 8, 22, 27);
  b.Scatter({"pine0", "tree1"}, 40, 4, 30, 84, 0.9f, 1.4f);
  b.Scatter({"rock0", "rock1", "rock2"}, 60, 2.4f, 24, 90, 0.8f, 2);
  b.Scatter({"grass", "bush"}, 120, 1.4f, 14, 88);
  b.Scatter({"pine0", "tree0", "crag1"}, 90, 5, 90, 197, 1, 1.8f);
  b.ScatterInWater("rock1", 40, -3, -0.6f);
  return b.land;
}
