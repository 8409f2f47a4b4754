#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "tools/content/art/Drawing.h"
#include "tools/content/art/Model.h"

struct Solid {
  Piece piece;            // stands where it says, in the world
  int layer;              // VHLayer
  std::string mesh = {};  // of Shape::Mesh
  bool blocks = true;
};

struct Pond {
  engine::Vec2 middle;
  float radius;
};

// A scene of the world before it is written down. The ground lies at height 0 wherever somebody
// walks; hills close it off. On drawings x points right and z up.
struct Land {
  int map;
  float size;  // from edge to edge; the middle is at 0, 0
  engine::Color ground, patches, hills, sky;
  Marks paint = {};  // roads and squares on the ground
  Marks open = {};   // where nothing may stand in the way
  std::vector<Pond> ponds = {};
  std::vector<Solid> solids = {};

  float Height(engine::Vec2 at) const;
};

std::vector<Land> PlanLands();

// What the ground looks like from above, without what stands on it.
Drawing PaintGround(const Land& land, int pixels);
