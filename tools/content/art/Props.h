#pragma once

#include <vector>

#include "tools/content/art/Sculpt.h"

// The colours of a region: whatever stands there is made of these.
struct Region {
  using Color = engine::Color;
  Color ground, patches, path, hills;   // what one walks on, and what closes the land off
  Color stone, wall, wood, trim, roof;  // buildings; the trim is painted wood
  Color leaves, more_leaves, needles, grass, flowers;
  Color water;
  Color light;  // of lanterns
  // The air: far things fade to the haze. Light is what a white surface gets from each side.
  Color haze, zenith, sun, from_sky, from_ground;
  float reach = 260;  // of the view
  bool is_cave = false;
};

struct Block {  // a box that nobody walks through
  engine::Vec3 middle, size;
};
struct Gleam {  // a spot of light in the air
  engine::Vec3 at;
  float size;
};

// A thing that a land can hold many times. Its front looks along +z.
struct Prop {
  Sculpt shape;
  std::vector<Block> blocks = {};
  std::vector<Gleam> gleams = {};
  engine::Color on_map = {0, 0, 0, 0};  // clear: not on the map
  float crown = 0;                      // round on the map, that wide; else its blocks are shown
  bool is_tree = false;
};

Prop House(const Region& region, int kind);                // 11 x 8, of three kinds
Prop Hall(const Region& region, float width, int floors);  // with columns and stairs in front
enum class Floor {
  Earth,
  Slabs,
  Flower,  // slabs around a flower of stone
  Ruin,    // slabs of which many are lost
};
Prop Paving(const Region& region, float radius, Floor floor);
Prop Street(const Region& region);    // slabs, 7 x 12
Prop Pavilion(const Region& region);  // open on all sides
Prop Gatehouse(const Region& region, float gate, float height);
Prop Arch(const Region& region, float width);  // a free gate over a road
Prop Wall(const Region& region, float length, float height);
Prop Tower(const Region& region, float width, int floors);
Prop Stall(const Region& region, int kind);
Prop Crates(const Region& region);
Prop Well(const Region& region);
Prop FlowerBed(const Region& region);  // in a rim of stone
Prop Fence(const Region& region);      // 5 long
Prop StoneLantern(const Region& region);
Prop LanternPost(const Region& region);
Prop Banner(const Region& region, engine::Color cloth, float height);
Prop PortalStones(const Region& region);
Prop Statue(const Region& region);  // a guardian lion

Prop Tree(const Region& region, int kind);  // round; of three kinds
Prop BlossomTree(const Region& region);
Prop Pine(const Region& region, int kind);
Prop Bamboo(const Region& region);
Prop DeadTree(const Region& region);
Prop Bush(const Region& region);
Prop GrassPatch(const Region& region, bool blooms);
Prop Reeds(const Region& region);
Prop Lotus(const Region& region);
Prop Rock(const Region& region, int kind);
Prop Crag(const Region& region, int kind);  // a rock pillar, 14 high
Prop Stalagmite(const Region& region, int kind);
Prop Crystals(const Region& region);

Prop Goal(const Region& region, engine::Color color);  // a low round stage to fight for
Prop Tent(const Region& region, engine::Color cloth);
Prop Spikes(const Region& region);  // a barrier of sharpened logs
Prop Watchtower(const Region& region);
Prop Brazier(const Region& region);
Prop Seats(const Region& region, float width);  // steps of stone, 12 deep
