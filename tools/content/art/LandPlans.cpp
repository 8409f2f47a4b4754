#include <algorithm>
#include <cmath>
#include <random>

#include "client/VHApp/VHLayer.h"
#include "tools/content/Lands.h"
#include "tools/content/art/Land.h"
#include "tools/content/art/Palette.h"

using namespace palette;
using engine::Color;
using engine::Shape;
using engine::Vec2;
using engine::Vec3;

// Ways reach the portals, which stand on a ring, whatever their direction.
constexpr float kRing = 180;

namespace {

float Smooth(float t) {
  t = std::clamp(t, 0.f, 1.f);
  return t * t * (3 - 2 * t);
}

// Each scene is built with these.
class Builder {
 public:
  explicit Builder(Land land) : land(std::move(land)), random_(static_cast<unsigned>(land.map)) {}
  Land land;

  void Add(Shape shape, Color color, Vec3 at, Vec3 size, Vec3 turn = {}, bool blocks = true) {
    land.solids.push_back({{shape, color, at, size, turn}, VHLayer::FBX, {}, blocks});
  }
  void Roof(Color color, Vec3 at, Vec3 size, float turn = 0) {
    land.solids.push_back(
        {{Shape::Mesh, color, at, size, {0, turn, 0}}, VHLayer::FBX, "roof", false});
  }

  // The square in the middle, the ring, and the four roads between them.
  void Roads(Color color, float square, float width) {
    const Color rim = Mix(color, land.ground, 0.5f);
    Marks ways = {Dot(color, {}, square), Arc(color, width, {}, kRing)};
    for (const Vec2 way : {Vec2{1, 0}, Vec2{-1, 0}, Vec2{0, 1}, Vec2{0, -1}})
      ways.push_back(Line(color, width, {way * (square - 4), way * kRing}));
    for (const Mark& way : ways) {
      Mark wide = way;
      wide.radius += 1.5f;
      wide.color = rim;
      land.paint.push_back(wide);
      wide.radius += 2.5f;
      land.open.push_back(wide);
    }
    land.paint = land.paint + ways;
  }

  void Water(Vec2 middle, float radius) {
    land.ponds.push_back({middle, radius});
    land.open.push_back(Dot(kBlue, middle, radius + 4));
    land.paint.push_back(Dot(kPaper, middle, radius + 2));
  }

  // Puts `count` of them where there is room; `make` gets a place and a size around 1.
  void Scatter(int count, float room, float reach, auto make) {
    for (int tries = 0; count > 0 && tries < 20'000; ++tries) {
      const Vec2 at = {Random(-reach, reach), Random(-reach, reach)};
      if (at.Length() > reach || !IsFree(at, room)) continue;
      make(at, Random(0.75f, 1.35f));
      land.open.push_back(Dot({}, at, room));
      --count;
    }
  }

  void Tree(Vec2 at, float size, bool pine, Color leaves) {
    const auto part = [&](Shape shape, Color color, float y, Vec3 of, int layer, bool blocks) {
      land.solids.push_back(
          {{shape, color, {at.x, land.Height(at) + y * size, at.y}, of * size}, layer, {}, blocks});
    };
    part(Shape::Cylinder, kWood, 1.2f, {0.7f, 2.6f, 0.7f}, VHLayer::TREE, true);
    if (pine) {
      part(Shape::Cone, leaves, 3.6f, {4, 3.6f, 4}, VHLayer::TREE, false);
      part(Shape::Cone, Mix(leaves, kWhite, 0.12f), 5.8f, {2.9f, 3.2f, 2.9f}, VHLayer::TREE, false);
    } else {
      part(Shape::Sphere, leaves, 4, {4.2f, 3.6f, 4.2f}, VHLayer::TREE, false);
      part(Shape::Sphere, Mix(leaves, kWhite, 0.12f), 5.2f, {2.8f, 2.5f, 2.8f}, VHLayer::TREE,
           false);
    }
  }
  void Rock(Vec2 at, float size, Color color) {
    Add(Shape::Sphere, color, {at.x, land.Height(at) + 0.3f * size, at.y},
        Vec3{2.4f, 1.7f, 2} * size, {0, Random(0, 180), 0});
  }

  // Its front looks towards the middle of the land.
  void House(Vec2 at, float width, Color walls, Color roof) {
    const float turn = std::atan2(-at.x, -at.y) / engine::kDegToRad;
    const Vec3 front = engine::Quat::Euler({0, turn, 0}).Rotate({0, 0, 1});
    const Vec3 middle = {at.x, 0, at.y};
    Add(Shape::Box, kStone, middle + Vec3{0, 0.3f, 0}, {width + 1.6f, 0.6f, width * 0.8f + 1.6f},
        {0, turn, 0});
    Add(Shape::Box, walls, middle + Vec3{0, 2.6f, 0}, {width, 4, width * 0.8f}, {0, turn, 0});
    Roof(roof, middle + Vec3{0, 4.6f, 0}, {width + 3, 3, width * 0.8f + 3}, turn);
    Add(Shape::Box, kWood, middle + front * (width * 0.4f) + Vec3{0, 1.9f, 0}, {2, 2.6f, 0.3f},
        {0, turn, 0}, false);
    land.open.push_back(Dot({}, at, width * 0.9f));
  }

  void Tower(Vec2 at, float width, float height, Color walls, Color roof) {
    Add(Shape::Box, walls, {at.x, height / 2, at.y}, {width, height, width});
    Roof(roof, {at.x, height, at.y}, {width + 3, 2.6f, width + 3});
    Add(Shape::Box, walls, {at.x, height + 2.6f, at.y}, {width * 0.6f, 2.6f, width * 0.6f}, {},
        false);
    Roof(roof, {at.x, height + 3.9f, at.y}, {width * 0.6f + 2.4f, 2.2f, width * 0.6f + 2.4f});
    land.open.push_back(Dot({}, at, width));
  }

  // A square wall with a gate in the middle of each side.
  void Walls(float reach, float height, float gate, Color walls, Color roof) {
    const float length = reach - gate / 2, middle = gate / 2 + length / 2;
    for (const float side : {-1.f, 1.f}) {
      for (const float half : {-1.f, 1.f}) {
        Add(Shape::Box, walls, {half * middle, height / 2, side * reach}, {length, height, 2.4f});
        Add(Shape::Box, roof, {half * middle, height, side * reach}, {length, 0.6f, 3.6f}, {},
            false);
        Add(Shape::Box, walls, {side * reach, height / 2, half * middle}, {2.4f, height, length});
        Add(Shape::Box, roof, {side * reach, height, half * middle}, {3.6f, 0.6f, length}, {},
            false);
        Tower({side * reach, half * reach}, 9, height + 3, walls, roof);
        Tower({half * (gate / 2 + 3), side * reach}, 6, height + 2, walls, roof);
        Tower({side * reach, half * (gate / 2 + 3)}, 6, height + 2, walls, roof);
      }
      const float top = height + 0.5f;
      Roof(roof, {0, top, side * reach}, {gate + 4, 2.6f, 6});
      Roof(roof, {side * reach, top, 0}, {6, 2.6f, gate + 4});
    }
    land.open.push_back(
        {{},
         {{-reach, -reach}, {reach, -reach}, {reach, reach}, {-reach, reach}, {-reach, -reach}},
         5});
  }

  void Banner(Vec2 at, Color color, float height = 7) {
    Add(Shape::Cylinder, kWood, {at.x, height / 2, at.y}, {0.3f, height, 0.3f});
    Add(Shape::Box, color, {at.x, height - 2, at.y}, {1.6f, 3.4f, 0.12f},
        {0, std::atan2(at.x, at.y) / engine::kDegToRad, 0}, false);
  }
  void Lantern(Vec2 at, Color light) {
    Add(Shape::Box, kStone, {at.x, 0.7f, at.y}, {0.5f, 1.4f, 0.5f});
    Add(Shape::Sphere, light, {at.x, 1.8f, at.y}, {0.8f, 0.9f, 0.8f}, {}, false);
    Add(Shape::Glow, Mix(light, kInk, 0.5f), {at.x, 1.8f, at.y}, {3, 3, 3}, {}, false);
  }

  float Random(float from, float to) {
    return from + (to - from) * static_cast<float>(random_() % 10'000) / 10'000;
  }
  bool IsFree(Vec2 at, float room) const {
    return std::ranges::none_of(land.open,
                                [&](const Mark& mark) { return DistanceTo(mark, at) < room; });
  }

 private:
  std::mt19937 random_;
};

Vec2 Around(float degrees, float radius) {
  return {std::sin(degrees * engine::kDegToRad) * radius,
          std::cos(degrees * engine::kDegToRad) * radius};
}

// From light to dark green, with some that turn red.
Color Leaves(float size) {
  const float tone = size * 37 - std::floor(size * 37);
  if (tone > 0.94f) return Color::Rgb(0xC9784A);
  return Mix(Color::Rgb(0x6FA24E), Color::Rgb(0x3F7A48), tone);
}

Land PlanTown() {
  Builder b({.map = kTownMap,
             .size = 400,
             .ground = Color::Rgb(0x8DB565),
             .patches = Color::Rgb(0x7FA85B),
             .hills = Color::Rgb(0x6D9553),
             .sky = kSky});
  b.Roads(Color::Rgb(0xD9C7A0), 52, 11);
  b.land.paint.push_back(Arc(kStone, 1.2f, {}, 47));
  b.land.paint.push_back(Arc(kStone, 0.8f, {}, 12));
  b.Walls(112, 6, 16, Color::Rgb(0xD8CDB8), Color::Rgb(0x4A5D73));
  b.Water({74, -74}, 14);
  constexpr Color kRoofs[] = {Color::Rgb(0x54708C), Color::Rgb(0xA6564B), Color::Rgb(0x5B7F67)};
  for (int i = 0; i < 20; ++i) {  // two rings of houses between the roads
    const float angle = 18 + 18 * static_cast<float>(i) + (i % 5 == 4 ? 9.f : 0);
    const Vec2 at = Around(angle, i % 2 == 0 ? 68 : 88);
    if (b.IsFree(at, 9)) b.House(at, 10 + b.Random(0, 3), Color::Rgb(0xEADFC8), kRoofs[i % 3]);
  }
  for (int i = 0; i < 8; ++i) b.Lantern(Around(22.5f + 45 * static_cast<float>(i), 45), kGold);
  b.Scatter(30, 4, 108, [&](Vec2 at, float size) { b.Tree(at, size * 0.8f, false, Leaves(size)); });
  b.Scatter(170, 5, 196, [&](Vec2 at, float size) { b.Tree(at, size, size > 1, Leaves(size)); });
  return b.land;
}

Land PlanField() {
  Builder b({.map = kFieldMap,
             .size = 400,
             .ground = Color::Rgb(0x94BE66),
             .patches = Color::Rgb(0x84B05D),
             .hills = Color::Rgb(0x77A05A),
             .sky = kSky});
  b.Roads(Color::Rgb(0xCDB98B), 30, 7);
  b.land.open.push_back(Dot({}, {}, 75));  // for those who live there
  b.Water({105, 95}, 26);
  b.Water({-120, -70}, 18);
  for (const float side : {-1.f, 1.f}) {  // gates over the roads
    for (const float along : {-1.f, 1.f})
      b.Add(Shape::Cylinder, kRed, {along * 5, 3, side * 120}, {0.8f, 6, 0.8f});
    b.Add(Shape::Box, kRed, {0, 6.2f, side * 120}, {14, 0.8f, 1}, {}, false);
    b.Add(Shape::Box, kRed, {0, 4.8f, side * 120}, {11, 0.5f, 0.6f}, {}, false);
  }
  b.Scatter(260, 5, 197,
            [&](Vec2 at, float size) { b.Tree(at, size * 1.1f, size < 0.95f, Leaves(size)); });
  b.Scatter(45, 3, 190, [&](Vec2 at, float size) { b.Rock(at, size, kStone); });
  return b.land;
}

Land PlanCave() {
  const Color rock = Color::Rgb(0x5E6070);
  Builder b({.map = kDungeonMap,
             .size = 400,
             .ground = Color::Rgb(0x6F6D78),
             .patches = Color::Rgb(0x64626E),
             .hills = Color::Rgb(0x4A4A58),
             .sky = Color::Rgb(0x2A2E40)});
  b.Roads(Color::Rgb(0x8B8790), 30, 9);
  b.land.open.push_back(Dot({}, {}, 75));
  b.Water({-95, 95}, 20);
  for (const float radius : {95.f, 135.f}) {  // broken rings of wall
    for (int i = 0; i < 24; ++i) {
      const float angle = 15 * static_cast<float>(i) + 7.5f;
      const Vec2 at = Around(angle, radius);
      if ((i + static_cast<int>(radius)) % 4 == 0 || !b.IsFree(at, 8)) continue;
      b.Add(Shape::Box, rock, {at.x, 3.5f, at.y}, {radius * 0.25f, 7, 4}, {0, angle, 0});
      b.Add(Shape::Box, Mix(rock, kWhite, 0.15f), {at.x, 7.2f, at.y}, {radius * 0.26f, 0.6f, 5},
            {0, angle, 0}, false);
      b.land.open.push_back(Dot({}, at, radius * 0.14f));
    }
  }
  for (int i = 0; i < 12; ++i)
    b.Lantern(Around(15 + 30 * static_cast<float>(i), 78), i % 2 == 0 ? kOrange : kTeal);
  b.Scatter(130, 4, 197, [&](Vec2 at, float size) {  // stalagmites
    b.Add(Shape::Cone, rock, {at.x, b.land.Height(at) + 3 * size, at.y}, Vec3{3, 7, 3} * size);
  });
  b.Scatter(50, 3, 185, [&](Vec2 at, float size) {
    constexpr Color kCrystals[] = {kTeal, kViolet, kSky};
    const Color color = kCrystals[static_cast<int>(size * 20) % 3];
    b.Add(Shape::Cone, color, {at.x, 1.2f * size, at.y}, Vec3{0.9f, 3, 0.9f} * size, {8, 0, 8});
    b.Add(Shape::Cone, color, {at.x + 0.7f, 0.7f * size, at.y}, Vec3{0.7f, 1.8f, 0.7f} * size,
          {0, 0, -24}, false);
  });
  return b.land;
}

Land PlanGate() {
  Builder b({.map = kGateMap,
             .size = 1000,
             .ground = Color::Rgb(0x9DB06B),
             .patches = Color::Rgb(0x8EA15F),
             .hills = Color::Rgb(0x7C8D5C),
             .sky = kSky});
  b.Roads(Color::Rgb(0xCBBB96), 60, 16);
  b.land.paint = Marks{Line(Color::Rgb(0xCBBB96), 14, {{0, -430}, {0, 430}}),
                       Line(Color::Rgb(0xCBBB96), 14, {{-430, 0}, {430, 0}})} +
                 b.land.paint;
  for (const Mark& road :
       {Line({}, 24, {{0, -440}, {0, 440}}), Line({}, 24, {{-440, 0}, {440, 0}})})
    b.land.open.push_back(road);
  b.Walls(140, 12, 24, kStone, Color::Rgb(0x3F5266));
  b.Walls(260, 9, 30, Color::Rgb(0xB9AE98), Color::Rgb(0x3F5266));
  b.Water({285, 285}, 55);
  b.Water({-350, 210}, 45);
  for (int i = 0; i < 12; ++i)
    b.Banner(Around(15 + 30 * static_cast<float>(i), 66), kTribes[i % 3], 10);
  for (int i = 0; i < 8; ++i) {
    const Vec2 at = Around(22.5f + 45 * static_cast<float>(i), 104);
    b.House(at, 15, Color::Rgb(0xE2D6BD), kTribes[i % 3]);
  }
  b.Scatter(420, 9, 485,
            [&](Vec2 at, float size) { b.Tree(at, size * 1.6f, size > 0.95f, Leaves(size)); });
  b.Scatter(70, 6, 470, [&](Vec2 at, float size) { b.Rock(at, size * 2, kStone); });
  return b.land;
}

Land PlanArena() {
  Builder b({.map = kArenaMap,
             .size = 400,
             .ground = Color::Rgb(0xB8A878),
             .patches = Color::Rgb(0xAC9B6B),
             .hills = Color::Rgb(0x94875F),
             .sky = Color::Rgb(0xE3B98B)});
  b.Roads(Color::Rgb(0xE1D1A6), 66, 12);
  for (int i = 0; i < 3; ++i)
    b.land.paint.push_back(Arc(kTribes[i], 1.6f, {}, 20 + 14 * static_cast<float>(i)));
  for (int i = 0; i < 32; ++i) {  // seats, but for the four ways in
    if (i % 8 == 0) continue;
    const float angle = 11.25f * static_cast<float>(i);
    for (int row = 0; row < 3; ++row) {
      const float r = 76 + 5 * static_cast<float>(row), height = 2.2f + 2 * static_cast<float>(row);
      const Vec2 at = Around(angle, r);
      b.Add(Shape::Box, Mix(kStone, kWhite, 0.1f + 0.12f * static_cast<float>(row)),
            {at.x, height / 2, at.y}, {r * 0.2f, height, 5}, {0, angle, 0});
    }
    b.land.open.push_back(Dot({}, Around(angle, 81), 12));
    if (i % 4 == 2) b.Banner(Around(angle, 94), kTribes[i / 4 % 3], 12);
  }
  b.Scatter(60, 5, 196, [&](Vec2 at, float size) { b.Tree(at, size, true, Color::Rgb(0x7E8E4E)); });
  b.Scatter(70, 4, 190,
            [&](Vec2 at, float size) { b.Rock(at, size * 1.2f, Color::Rgb(0xA8825A)); });
  return b.land;
}

}  // namespace

float Land::Height(Vec2 at) const {
  const float edge = std::max(at.Length() - size * 0.47f, 0.f);
  const float wave = 0.75f + 0.25f * std::sin(at.x * 0.07f) * std::cos(at.y * 0.06f);
  float height = Smooth(edge / (size * 0.12f)) * size * 0.11f * wave;
  for (const Pond& pond : ponds)
    height -= 4 * Smooth((pond.radius + 2 - (at - pond.middle).Length()) / 6);
  return height;
}

std::vector<Land> PlanLands() {
  return {PlanTown(), PlanField(), PlanCave(), PlanGate(), PlanArena()};
}
