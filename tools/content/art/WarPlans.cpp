/*
 * Lays out the lands for fights: gate, arena, battlefield, fort, tower and a room for two. Each
 * plan picks or changes a Region, gives it to a LandBuilder, sets a script name and describes
 * roads, squares and water; then it calls Raise and puts buildings, props and scattered things.
 * Goals and doors are lists in the land that the plans fill directly, at angles that match the
 * roads and walls. Camp is shared by the battlefield and the fort.
 */
#include "tools/content/Lands.h"
#include "tools/content/art/LandBuilder.h"
#include "tools/content/art/LandPlans.h"
#include "tools/content/art/Palette.h"
#include "tools/content/art/Regions.h"

using engine::Vec2;

static Vec2 Around(float degrees, float radius) {
  return LandBuilder::Around(degrees, radius);
}

// A camp of a tribe, from 0, with its back to the hills.
static void Camp(LandBuilder& b, Vec2 at, int tribe) {
  const std::string n = std::to_string(tribe);
  // The camp looks at the middle of the land, so `at` must not be the middle itself.
  const float turn = LandBuilder::Facing(at, {});
  // Turns camp coordinates into land ones: x goes sideways, z towards the middle of the land. For
  // a camp at radius 140, place(0, 12) lies at radius 128.
  const auto place = [&](float x, float z) { return at + Around(turn + 90, x) + Around(turn, z); };
  b.Put("tent" + n, at, turn, 1.5f, 6);
  for (const float side : {-1.f, 1.f}) {
    b.Put("tent" + n, place(side * 12, 3), turn - side * 30, 1, 4);
    b.Put("banner" + n, place(side * 6, 9), turn + 90, 1.2f, 1);
    b.Put("banner" + n, place(side * 17, 10), turn + 90, 1, 1);
    b.Put("brazier", place(side * 4, 12), 0, 1, 1);
    b.Put("watchtower", place(side * 22, 6), turn, 1, 3);
    // The spikes stand at 10, 17 and 24 to the side and 20, 18 and 16 to the front, so the line
    // bends back at its ends and leaves a way out in the middle.
    for (int i = 0; i < 3; ++i)
      b.Put("spikes",
            place(side * (10 + 7 * static_cast<float>(i)), 20 - 2 * static_cast<float>(i)), turn, 1,
            2);
  }
}

Land PlanGate() {
  LandBuilder b(kGateMap, Fortress(), {38});
  // The roads begin at 20 and not in the middle, and run through both rings of walls, at 66 and
  // 112.
  for (const float way : {0.f, 90.f, 180.f, 270.f}) b.Road({Around(way, 20), Around(way, 178)}, 12);
  b.Square({}, 44, b.land.region.path);
  b.land.goals.push_back({0, 26});
  b.River({{-200, 150}, {-60, 128}, {60, 140}, {200, 120}}, 16);
  b.land.script = "VHMapZon38Type";
  b.Raise();
  // All four flags are set, as roads leave on four sides; PlanHall and PlanRoom, with one road
  // from the 180 side, set just the third.
  b.Walls(66, 9, 14, true, true, true, true);
  b.Walls(112, 7, 18, true, true, true, true);
  for (int i = 0; i < 4; ++i) {
    // The diagonals lie between the roads, so these buildings don't block a way.
    const float corner = 45 + 90 * static_cast<float>(i);
    b.PutFacing(i % 2 == 0 ? "hall" : "pagoda", Around(corner, 66), {}, 1, 12);
    b.PutFacing("statue", Around(corner, 16), {}, 1.3f);
    b.PutFacing("tent" + std::to_string(i % 3), Around(corner, 116), {}, 1.3f, 5);
  }
  b.Ring("brazier", 4, 0, 13);
  b.Ring("flower_bed", 8, 22.5f, 12);
  for (int i = 0; i < 12; ++i) {
    // Starting at 15 with steps of 30 never meets a road at 0, 90, 180 or 270. The braziers start
    // at 8 degrees, which at radius 46 is about 6.4 beside the road's middle, just off its edge at
    // 6.
    b.PutFacing("banner" + std::to_string(i % 3), Around(15 + 30 * static_cast<float>(i), 40), {},
                1.2f);
    b.PutFacing("brazier", Around(30 * static_cast<float>(i) + 8, 46), {});
  }
  b.Scatter({"watchtower", "tent0", "tent1", "tent2"}, 14, 6, 84, 108, 1, 1.1f);
  b.Scatter({"crag0", "crag1"}, 50, 7, 130, 192, 1, 2);
  b.Scatter({"pine0", "pine1"}, 190, 4.4f, 76, 197, 0.9f, 1.6f);
  b.Scatter({"rock0", "rock1", "spikes"}, 60, 3, 50, 170);
  b.Scatter({"grass", "bush"}, 110, 1.5f, 48, 150);
  return b.land;
}

Land PlanArena() {
  LandBuilder b(kArenaMap, Arena(), {49});
  for (const float way : {0.f, 90.f, 180.f, 270.f}) b.Road({Around(way, 30), Around(way, 170)}, 13);
  b.Square({}, 62, b.land.region.path);
  // The goals lie at 60, 180 and 300 degrees; the three banners further down take the angles
  // between them.
  for (int i = 0; i < 3; ++i) b.land.goals.push_back(Around(120 * static_cast<float>(i) + 60, 34));
  b.land.paint.push_back(Arc(Mix(b.land.region.trim, b.land.region.path, 0.4f), 1.2f, {}, 16));
  b.land.script = "VHMapZon49Type";
  b.Raise();
  b.Ring("brazier", 6, 30, 14);
  for (int i = 0; i < 3; ++i)
    b.PutFacing("banner" + std::to_string(i), Around(120 * static_cast<float>(i), 15), {});
  for (int i = 0; i < 24; ++i) {  // seats, but for the four ways in
    const float angle = 15 * static_cast<float>(i);
    // Leaves out 0, 90, 180 and 270 degrees, where the arches are put below, so 20 of the 24
    // places get seats.
    if (i % 6 == 0) continue;
    b.PutFacing("seats", Around(angle, 72), {}, 1, 10);
    b.PutFacing("banner" + std::to_string(i % 3), Around(angle + 7, 63), {}, 1.1f);
    // Takes every third place; since 0, 6, 12 and 18 all divide by 3, none of the eight braziers
    // falls on a way in.
    if (i % 3 == 1) b.PutFacing("brazier", Around(angle, 61), {});
  }
  for (const float way : {0.f, 90.f, 180.f, 270.f}) b.Put("wide_arch", Around(way, 64), way, 1.2f);
  for (int i = 0; i < 4; ++i)
    b.PutFacing("pagoda", Around(45 + 90 * static_cast<float>(i), 102), {}, 1.2f, 9);
  b.Scatter({"house0", "house1", "tent0", "tent2"}, 22, 8, 92, 130, 1, 1.05f);
  b.Scatter({"tree0", "tree1", "pine0"}, 190, 4.6f, 90, 197);
  b.Scatter({"rock0", "rock1", "bush", "grass"}, 120, 2, 88, 180);
  return b.land;
}

Land PlanBattlefield() {
  // A changed copy; the changes must be made before the builder is given the region.
  Region region = Arena();
  region.ground = Mix(region.ground, palette::kInk, 0.18f);
  region.patches = Mix(region.patches, palette::kRed, 0.12f);
  // Mixes with the ground as darkened above, so the order of these lines matters.
  region.grass = Mix(region.grass, region.ground, 0.5f);
  region.haze = engine::Color::Rgb(0xD09A80);
  region.reach = 200;
  LandBuilder b(kBattlefieldMap, region, {160, 801});
  b.land.script = "VHMapZone160Type";
  for (int i = 0; i < 3; ++i) {
    const float way = 120 * static_cast<float>(i);
    // The bend at way + 5 shifts the road by about 5 at radius 60, so it isn't quite straight.
    b.Road({{}, Around(way + 5, 60), Around(way, 128)}, 11);
    b.Square(Around(way, 128), 28, region.path, Floor::Earth);
  }
  b.land.level.push_back(Dot({}, {}, 60));
  b.land.open.push_back(Dot({}, {}, 10));
  b.land.hilly = 4;
  b.Raise();
  for (int i = 0; i < 3; ++i) {
    const float way = 120 * static_cast<float>(i);
    // The camp's middle is at 140 and its front spikes reach 20 further in, so they stand at about
    // 120, behind the wall at 104.
    Camp(b, Around(way, 140), i);
    // The door fills the gap that the wall pieces leave around the road.
    b.land.doors.push_back({Around(way, 104), way, 12, 7});
    for (const float side : {-1.f, 1.f})
      for (int piece = 0; piece < 4; ++piece)
        b.Put(
            "wall",
            Around(way, 104) + Around(way + 90, side * (12.5f + 11.6f * static_cast<float>(piece))),
            way, 1, 4);
    b.PutFacing("banner" + std::to_string(i), Around(way + 60, 16), {}, 1.3f, 1);
  }
  b.Scatter({"spikes", "spikes", "dead_tree"}, 42, 4, 16, 96, 0.9f, 1.3f);
  b.Scatter({"banner0", "banner1", "banner2", "crates"}, 34, 3, 18, 96, 0.6f, 0.9f);
  b.Scatter({"rock0", "rock1", "rock2", "grass"}, 150, 2, 12, 150, 0.7f, 1.8f);
  b.Scatter({"crag0", "crag1", "dead_tree", "pine0"}, 150, 6, 90, 196, 0.9f, 1.6f);
  return b.land;
}

Land PlanFort() {
  LandBuilder b(kFortMap, Night(), {81, 91});
  b.land.script = "VHMapZone91Type";
  // Roads and doors lie at 0, 120 and 240 degrees, goals and camps at 60, 180 and 300, so each
  // goal has a camp behind it outside the wall.
  for (int i = 0; i < 3; ++i) {
    const float way = 120 * static_cast<float>(i);
    b.Road({Around(way, 20), Around(way, 160)}, 10);
    b.land.goals.push_back(Around(way + 60, 32));
  }
  b.Square({}, 30, b.land.region.path);
  // The ring of water closes exactly, as the last piece ends at 360 degrees. It is 40 wide around
  // radius 150 and so leaves land up to about 130, enough for the camps at 108.
  for (int i = 0; i < 36; ++i)  // an island
    b.River({Around(10 * static_cast<float>(i), 150), Around(10 * static_cast<float>(i + 1), 150)},
            40);
  b.Raise();
  for (int i = 0; i < 36; ++i) {
    const float way = 10 * static_cast<float>(i);
    // Every twelfth piece is a door instead of a wall, and the `continue` also keeps the brazier
    // out of the way.
    if (i % 12 == 0) {
      b.land.doors.push_back({Around(way, 70), way, 12, 7});
      continue;
    }
    // Pieces 10 degrees apart at radius 70 are about 12.2 from each other, more than the 11.6
    // between the unscaled ones on the battlefield, hence the size of 1.06.
    b.Put("wall", Around(way, 70), way, 1.06f, 5);
    // These are the neighbours of the doors, so each door gets a tower on both sides.
    if (i % 12 == 1 || i % 12 == 11) b.PutFacing("tower", Around(way, 71), {}, 1, 5);
    b.PutFacing("brazier", Around(way, 64), {});
  }
  b.Ring("brazier", 6, 30, 11, 1.2f);
  b.Ring("spikes", 6, 0, 17);
  b.Ring("crates", 3, 45, 13);
  b.PutFacing("pagoda", Around(180, 52), {}, 1.3f, 9);
  for (int i = 0; i < 3; ++i) Camp(b, Around(120 * static_cast<float>(i) + 60, 108), i);
  b.Scatter({"hall", "house0", "house1"}, 9, 9, 40, 60, 0.8f, 0.9f);
  b.Scatter({"pine0", "tree0"}, 120, 4.4f, 76, 196);
  b.Scatter({"rock0", "rock1", "bush", "grass"}, 120, 2, 34, 125);
  b.ScatterInWater("rock1", 30, -3, -0.6f);
  return b.land;
}

// Eight gates in a ring, one for each floor that can be won.
Land PlanTower() {
  // Starts from the cave's colours; all changes must come before the builder, which takes the
  // region as it is then.
  Region region = Cave();
  region.trim = engine::Color::Rgb(0xA8443C);
  region.roof = engine::Color::Rgb(0x3C3450);
  region.light = engine::Color::Rgb(0xFFB860);
  region.path = engine::Color::Rgb(0x988078);
  region.ground = engine::Color::Rgb(0x66586A);
  region.patches = engine::Color::Rgb(0x584C60);
  region.haze = engine::Color::Rgb(0x3C2C48);
  region.sun = {0.46f, 0.38f, 0.34f};
  LandBuilder b(kTowerMap, region, {94});
  b.land.script = "VHMapZone94Type";
  b.Square({}, 56, region.path);
  for (const float ring : {18.f, 36.f, 52.f})
    b.land.paint.push_back(Arc(Mix(region.trim, region.path, 0.4f), 1.3f, {}, ring));
  for (int floor = 0; floor < 8; ++floor) {
    // Floor 0 is at 0 degrees and floor 7 at 315. The loop after Raise uses the same angles, so
    // each door stands on the road of its floor.
    const float way = 45 * static_cast<float>(floor);
    b.Road({Around(way, 40), Around(way, 108)}, 10);
    b.Square(Around(way, 112), 16, region.path);
  }
  b.Raise();
  b.Ring("brazier", 8, 22.5f, 11);
  for (int floor = 0; floor < 8; ++floor) {
    const float way = 45 * static_cast<float>(floor);
    // Going outwards on a floor's way come the statues at 55, the door at 64 between two walls,
    // lanterns at 86, the small square at 112 and the pagoda at 134.
    b.land.doors.push_back({Around(way, 64), way, 10, 7});
    b.PutFacing("pagoda", Around(way, 134), {}, 1.3f, 10);
    for (const float side : {-1.f, 1.f}) {
      b.PutFacing("statue", Around(way, 55) + Around(way + 90, side * 8), {}, 1.3f);
      b.Put("wall", Around(way, 64) + Around(way + 90, side * 12.4f), way, 1, 4);
      b.Put("lantern_post", Around(way, 86) + Around(way + 90, side * 7), way);
    }
    b.PutFacing("tower", Around(way + 22.5f, 70), {}, 1.1f, 6);
    b.PutFacing("brazier", Around(way + 22.5f, 48), {}, 1.2f);
    b.PutFacing("stone_lantern", Around(way, 18), {});
    // Pushed in the same round as the door, so both lists follow the order of the floors. The goal
    // lies half a step further, between two ways.
    b.land.goals.push_back(Around(way + 22.5f, 27));
  }
  b.Scatter({"crag0", "crag1"}, 100, 6, 80, 196, 1, 1.8f);
  b.Scatter({"crystals", "rock0", "rock1"}, 110, 2.5f, 70, 180);
  return b.land;
}

// A yard for two, closed until they may begin.
Land PlanRoom() {
  Region region = HomeOf(1);
  // Must precede the builder, as must each change to the region.
  region.needles = region.leaves;
  LandBuilder b(kRoomMap, region, {101, 451});
  b.land.script = "VHMapZone451Type";
  b.Road({{0, -150}, {0, 60}}, 9);
  b.Square({}, 34, region.path);
  b.land.paint.push_back(Area(Mix(region.wood, region.path, 0.55f),
                              {{-18, -18}, {18, -18}, {18, 18}, {-18, 18}}, 0.5f));
  // Lines every 4 from -16 to 16, which keeps the outer ones 2 inside the floor's edge at 18.
  for (int i = -4; i <= 4; ++i)
    b.land.paint.push_back(
        Line(Mix(region.wood, region.path, 0.35f), 0.25f,
             {{4 * static_cast<float>(i), -18}, {4 * static_cast<float>(i), 18}}));
  b.land.paint.push_back(Arc(Mix(region.trim, region.path, 0.2f), 0.9f, {}, 11));
  b.Pond({48, 30}, 11);
  b.Raise();
  b.Ring("stone_lantern", 4, 45, 14);
  b.Ring("flower_bed", 4, 0, 15);
  b.Walls(60, 6, 12, false, false, true, false);
  // Stands across the road that comes from z -150, between that entrance and the yard. The two
  // wall pieces on each side extend the barrier to both sides.
  b.land.doors.push_back({{0, -26}, 0, 9, 5});
  for (const float side : {-1.f, 1.f}) {
    b.Put("wall", {side * 11.2f, -26}, 0, 0.9f);
    b.Put("wall", {side * 21.5f, -26}, 0, 0.9f);
    b.Put("hall", {side * 42, 0}, side * -90, 0.9f, 10);
    for (int i = 0; i < 3; ++i)
      b.Put("banner", {side * 20, -14 + 14 * static_cast<float>(i)}, side * 90);
    // One lantern beyond each corner of the floor, which ends at 18.
    for (const float z : {-19.f, 19.f}) b.Put("stone_lantern", {side * 19, z});
  }
  b.Put("temple", {0, 45}, 180, 0.9f, 14);
  b.Scatter({"bamboo", "blossom", "pine0"}, 46, 3.4f, 30, 58, 0.7f, 1);
  b.Scatter({"tree0", "bamboo", "pine1", "blossom"}, 240, 4.6f, 68, 197);
  b.Scatter({"bush", "grass", "meadow", "rock0"}, 130, 1.7f, 26, 130);
  return b.land;
}
