#pragma once

#include <random>

#include "tools/content/art/Land.h"

// Each land is planned with this: first roads, squares and water, then Raise(), then what stands
// there. `zones` are those that the scene serves; it leads to all their portals and leaves room for
// those who live there.
class LandBuilder {
 public:
  using Vec2 = engine::Vec2;
  using Color = engine::Color;

  LandBuilder(int map, const Region& region, const std::vector<int>& zones);
  Land land;

  void Square(Vec2 middle, float radius, Color color, Floor floor = Floor::Slabs);
  void Road(const std::vector<Vec2>& points, float width);
  void Pave(Vec2 from, Vec2 to);  // a street, after Raise()
  // From the edge of the square to each portal.
  void RoadsToPortals(float from, float width);
  void Bed(Vec2 middle, Vec2 size, float turn, Color color);  // a field or garden
  void Pond(Vec2 middle, float radius);
  void River(const std::vector<Vec2>& points, float width);
  void Raise();  // and puts up the portals

  // A place beside the road that no road crosses stays open by itself; `room` is kept free of
  // scattered things.
  void Put(const std::string& prop, Vec2 at, float turn = 0, float size = 1, float room = 0);
  // False if something stands there.
  bool PutIfFree(const std::string& prop, Vec2 at, float turn, float size, float room);
  // Its front looks to `to`.
  void PutFacing(const std::string& prop, Vec2 at, Vec2 to, float size = 1, float room = 0);
  // In a circle around the middle, looking at it.
  void Ring(const std::string& prop, int count, float first, float radius, float size = 1);
  // To both sides of a way, every `step`, looking at it.
  void Line(const std::string& prop, Vec2 from, Vec2 to, float aside, float step, float room,
            bool inwards = true);
  // So many where there is room, between two distances from the middle.
  void Scatter(const std::vector<std::string>& props, int count, float room, float from, float to,
               float small = 0.75f, float large = 1.3f);
  // In the water or right at its shore.
  void ScatterInWater(const std::string& prop, int count, float low, float high);
  // Walls around a square with a gatehouse in the middle of those sides that have a road.
  void Walls(float reach, float height, float gate, bool north, bool east, bool south, bool west);

  float Random(float from, float to);
  bool IsFree(Vec2 at, float room) const;
  static Vec2 Around(float degrees, float radius);  // 0 is north, along +z
  static float Facing(Vec2 from, Vec2 to);          // the turn that looks there

 private:
  std::vector<Vec2> portals_;
  struct Paved {
    Vec2 middle;
    float radius;
    Floor floor;
  };
  std::vector<Paved> paved_;
  std::mt19937 random_;
};
