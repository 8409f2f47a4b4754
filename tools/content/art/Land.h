#pragma once

#include <map>
#include <string>
#include <vector>

#include "tools/content/art/Drawing.h"
#include "tools/content/art/Props.h"

struct Thing {
  std::string prop;
  engine::Vec2 at;
  float turn = 0, size = 1;
  engine::Color tint = {};
};

// Two leaves that swing open; seen from the front, which looks along the turn.
struct Door {
  engine::Vec2 at;
  float turn, width, height;
};

// A scene of the world before it is written down: ground, picture, obstacles and ways all come from
// it. The ground lies at height 0 where somebody is at home; hills close it off. On drawings x
// points right and z up.
struct Land {
  int map;
  Region region;
  float size = 400;  // from edge to edge; the middle is at 0, 0
  Marks paint = {};  // roads, squares and beds on the ground
  Marks water = {};
  Marks open = {};     // where nothing may stand in the way
  Marks level = {};    // where the ground is even, and dry but for ponds
  float hilly = 1.6f;  // how high the ground rises between them
  std::map<std::string, Prop> props = {};
  std::vector<Thing> things = {};

  std::vector<std::pair<engine::Vec2, int>> ways = {};  // portals and the zones behind them

  // What the zone's events move. The script is the class that does.
  std::string script = {};
  std::vector<Door> doors = {};
  std::vector<engine::Vec2> goals = {};  // that are fought for

  static constexpr int kCells = 100;  // of the ground, from edge to edge
  std::vector<float> heights = {};    // at their corners
  void Raise();                       // makes the ground; then things can be put on it
  float Height(engine::Vec2 at) const;
  // Of the water, in a pond or lake.
  static constexpr float kWaterLevel = -0.5f;

 private:
  float TrueHeight(engine::Vec2 at) const;
};

std::vector<Land> PlanLands();

// What the ground looks like from above, without what stands on it.
Drawing PaintGround(const Land& land, int pixels);
// The sky with far mountains, as a mesh around the camera.
engine::Value HeavenOf(const Land& land);
// For the map in the corner, and for the time of loading.
Drawing PaintMiniMap(const Land& land);
Drawing PaintView(const Land& land);
