/*
 * Builds the buildings, pavings and war gear that stand in the scenes, each as a Prop put together
 * from boxes, posts, roofs and sheets. A builder works around the origin with the ground at y = 0
 * and the front towards +z, and takes most colours from the Region, so one design suits several
 * lands. Besides the shape it can fill gleams for its lights and blocks, plain boxes given as
 * middle and size that are much coarser than the shape. The small Add helpers append to a prop
 * under construction. Where a builder calls Grounded, it does so after the last part of the shape.
 */
#include <cmath>

#include "tools/content/art/Palette.h"
#include "tools/content/art/Props.h"

using engine::Color;
using engine::Vec3;

// Mixes ink into the colour; a larger part is darker.
static Color Dark(Color color, float part = 0.3f) {
  return Mix(color, palette::kInk, part);
}

// Windows and doors glow a little, as if somebody were at home.
static void AddWindow(Sculpt& s, const Region& r, Vec3 middle, Vec3 size) {
  s.Box(r.wood, middle, size);
  // The longer of x and z tells which way the window faces, so the thickness must be the smaller
  // of the two. Paper and bar share the middle of the frame but are 1.3 and 1.6 times as thick: a
  // frame of 0.12 has paper of 0.156 and a bar of 0.192. Each layer thus shows on both faces and
  // no two surfaces share a plane.
  const bool wide = size.x > size.z;
  const Vec3 paper = wide ? size * Vec3{0.84f, 0.84f, 1.3f} : size * Vec3{1.3f, 0.84f, 0.84f};
  s.Box(Shining(Mix(r.light, r.wall, 0.45f), 0.45f), middle, paper);
  s.Box(r.wood, middle,
        wide ? Vec3{0.09f, size.y, size.z * 1.6f} : Vec3{size.x * 1.6f, size.y, 0.09f});
}

// The middle of the lantern is at the given point, with half its size above and below, and the lid
// on top reaches to 0.66 of the size. Whoever hangs it under a beam has to leave that much room.
// The gleam grows with the size.
static void AddLantern(Prop& p, const Region& r, Vec3 at, float size) {
  p.shape.Post(Shining(Mix(r.light, palette::kRed, 0.3f), 0.7f), at - Vec3{0, size * 0.5f, 0},
               size * 0.34f, at, size * 0.5f, 6);
  p.shape.Post(Shining(r.light, 0.9f), at, size * 0.5f, at + Vec3{0, size * 0.5f, 0}, size * 0.34f,
               6);
  p.shape.Box(Dark(r.wood), at + Vec3{0, size * 0.58f, 0}, Vec3{0.5f, 0.16f, 0.5f} * size);
  p.gleams.push_back({at, size * 4});
}

Prop House(const Region& r, int kind) {
  Prop p{.on_map = r.roof};
  Sculpt& s = p.shape;
  // Kind 1 is narrower and gets a second floor, kind 2 is shallower and gets lanterns; any other
  // kind is the plain house of 11 by 8.
  const float width = kind == 1 ? 9.f : 11.f, deep = kind == 2 ? 6.5f : 8.f, high = 3.6f;
  s.Box(r.stone, {0, 0.25f, 0}, {width + 1.2f, 0.5f, deep + 1.6f});
  s.Box(r.wall, {0, 0.5f + high / 2, 0}, {width, high, deep});
  // Four posts on each long side make three bays. At a width of 11 they stand at 1.87 and 5.5 to
  // both sides of the middle; the door takes the middle bay and the windows, at 3.63, the outer
  // ones.
  for (const float x : {-0.5f, -0.17f, 0.17f, 0.5f})  // a frame of dark wood
    for (const float z : {-0.5f, 0.5f})
      s.Box(r.wood, {x * width, 0.5f + high / 2, z * deep}, {0.34f, high, 0.34f});
  for (const float z : {-0.5f, 0.5f})
    s.Box(r.wood, {0, 0.4f + high, z * deep}, {width + 0.6f, 0.36f, 0.4f});
  const float front = deep / 2 + 0.05f;
  s.Box(r.trim, {0, 1.7f, front}, {2, 2.4f, 0.16f});
  s.Box(Dark(r.trim), {0, 1.7f, front + 0.06f}, {0.1f, 2.4f, 0.12f});
  AddWindow(s, r, {-width * 0.33f, 2.3f, front}, {1.9f, 1.3f, 0.12f});
  AddWindow(s, r, {width * 0.33f, 2.3f, front}, {1.9f, 1.3f, 0.12f});
  AddWindow(s, r, {width / 2 + 0.05f, 2.3f, 0}, {0.12f, 1.2f, 1.8f});
  s.Roof(r.roof, r.wood, {0, 0.5f + high, 0}, {width + 3.2f, 3.2f, deep + 3.4f}, 0.62f);
  if (kind == 1) {  // a second floor
    // The box reaches from 5.2 to 8.4, while the lower roof goes from 4.1 up to 7.3. The foot of
    // the upper floor is therefore hidden in that roof, and its own roof starts 0.1 below the top
    // of the wall.
    s.Box(r.wall, {0, 6.8f, 0}, {width * 0.62f, 3.2f, deep * 0.55f});
    AddWindow(s, r, {0, 7.2f, deep * 0.275f + 0.05f}, {3.4f, 1.2f, 0.12f});
    s.Roof(r.roof, r.wood, {0, 8.3f, 0}, {width * 0.62f + 2.6f, 2.6f, deep * 0.55f + 2.8f}, 0.55f);
  }
  if (kind == 2)
    for (const float x : {-3.6f, 3.6f}) AddLantern(p, r, {x, 3.2f, deep / 2 + 1.1f}, 0.7f);
  p.blocks = {{{0, 3, 0}, {width + 0.6f, 6, deep + 0.6f}}};
  s.Grounded();
  return p;
}

Prop Hall(const Region& r, float width, int floors) {
  Prop p{.on_map = Mix(r.roof, palette::kGold, 0.2f)};
  Sculpt& s = p.shape;
  const float deep = width * 0.55f;
  s.Box(r.stone, {0, 0.5f, 0}, {width + 5, 1, deep + 5});
  s.Box(Mix(r.stone, palette::kWhite, 0.25f), {0, 1.05f, 0}, {width + 4, 0.2f, deep + 4});
  // Each step is a block that stands on the ground, with tops at 0.34, 0.68 and 1.02. The last one
  // ends just where the stone base begins, at deep / 2 + 2.5.
  for (int step = 0; step < 3; ++step) {
    const auto n = static_cast<float>(step);
    s.Box(Mix(r.stone, palette::kWhite, 0.12f * n), {0, 0.17f + 0.17f * n, deep / 2 + 4 - 0.5f * n},
          {width * 0.3f, 0.34f + 0.34f * n, 1});
  }
  // y is the foot of the current floor and wide its width; both are carried from floor to floor.
  // The start at 1.1 sinks the walls 0.05 into the pale slab, whose top is at 1.15.
  float y = 1.1f, wide = width;
  for (int floor = 0; floor < floors; ++floor) {
    const float high = floor == 0 ? 5 : 3.4f, z = wide * 0.55f;
    s.Box(r.wall, {0, y + high / 2, 0}, {wide * 0.86f, high, z * 0.8f});
    const int columns = floor == 0 ? 6 : 4;
    // Spreads the columns evenly from -0.47 to 0.47 of the width. The division by columns - 1
    // needs at least two of them.
    for (int i = 0; i < columns; ++i) {
      const float x =
          (static_cast<float>(i) / static_cast<float>(columns - 1) - 0.5f) * wide * 0.94f;
      for (const float side : {-0.5f, 0.5f})
        s.Post(r.trim, {x, y, side * z * 0.94f}, 0.42f, {x, y + high, side * z * 0.94f}, 0.36f);
    }
    s.Box(r.wood, {0, y + high - 0.25f, 0}, {wide * 0.98f, 0.5f, z * 0.98f});
    s.Box(palette::kGold, {0, y + high - 0.75f, z * 0.47f}, {wide * 0.9f, 0.14f, 0.12f});
    const float front = z * 0.4f + 0.05f;
    if (floor == 0) {
      s.Box(Dark(r.trim, 0.15f), {0, y + 1.7f, front}, {3.4f, 3.4f, 0.16f});
      s.Box(palette::kGold, {0, y + 1.7f, front + 0.08f}, {0.14f, 3.4f, 0.1f});
      s.Box(Dark(r.wood, 0.4f), {0, y + 4.1f, z * 0.5f}, {3, 0.95f, 0.16f});  // its name
      s.Box(palette::kGold, {0, y + 4.1f, z * 0.5f + 0.04f}, {2.2f, 0.4f, 0.16f});
    }
    for (const float x : {-0.3f, 0.3f})
      AddWindow(s, r, {x * wide, y + high * 0.52f, front}, {wide * 0.2f, high * 0.42f, 0.14f});
    y += high;
    const bool top = floor + 1 == floors;
    const float roof = top ? wide * 0.24f : wide * 0.13f;
    s.Roof(r.roof, r.wood, {0, y, 0}, {wide + 4.4f, roof, z + 4.6f}, top ? 0.5f : 0.72f);
    // The next floor starts inside the roof below, at 62 percent of its height, so no gap shows.
    // With a width of 20 the first floor ends at 6.1, its roof is 2.6 high, and the second floor
    // begins at about 7.71 with a width of 13.6.
    y += roof * 0.62f;
    wide *= 0.68f;
  }
  for (const float x : {-0.32f, 0.32f}) AddLantern(p, r, {x * width, 4.4f, deep / 2 + 1.6f}, 1);
  p.blocks = {{{0, 4, 0}, {width + 5, 8, deep + 5}}};
  s.Grounded(2);
  return p;
}

// Flat stones that lie a thumb's width above the ground.
static void AddSlab(Sculpt& s, Color color, const std::vector<Vec3>& corners) {
  // The extra point lies under the slab and tells Face which side is the lower one, as the origin
  // does for the coping in Wall.
  s.Face(corners, {color}, corners[0] - Vec3{0, 1, 0});
}
static Color SlabColor(const Region& r, int seed) {
  // The second number keeps the three draws apart: how much stone is mixed in, whether the slab
  // turns darker or lighter, and how strongly. One draw for all would tie the shade to the stone.
  const Color plain = Mix(r.path, r.stone, 0.25f + 0.3f * Chance(seed, 1));
  return Mix(plain, Chance(seed, 2) < 0.5f ? palette::kInk : palette::kWhite,
             0.16f * Chance(seed, 3));
}

Prop Paving(const Region& r, float radius, Floor floor) {
  Prop p;
  // The share of stones left out: many in a ruin, a few elsewhere.
  const float lost = floor == Floor::Ruin ? 0.42f : 0.04f;
  constexpr float kWide = 2.1f, kJoint = 0.07f, kHigh = 0.03f;
  // Angles start at +z and turn towards +x, unlike the usual cosine for x.
  const auto point = [](float around, float out) {
    return Vec3{std::sin(around) * out, kHigh, std::cos(around) * out};
  };
  const auto ring = [&](float in, float out, int count, int seed, Color tint, float part) {
    const float step = 2 * engine::kPi / static_cast<float>(count);
    for (int i = 0; i < count; ++i) {
      // A tinted ring loses fewer stones, so that the pattern stays readable: at a part of 0.35
      // the share falls from 0.04 to 0.026.
      if (Chance(seed, i) < lost * (1 - part)) continue;
      // Each ring is turned by 0.37 of a stone per row, so the joints of neighbouring rings don't
      // line up. The gap is an angle, hence the division: it makes the joint 0.07 wide at the
      // outer edge.
      const float from = step * (static_cast<float>(i) + 0.37f * static_cast<float>(seed)),
                  gap = kJoint / out;
      // The factor 400 keeps the seeds of two rings apart as long as a ring has no more than 400
      // stones.
      AddSlab(p.shape, Mix(SlabColor(r, seed * 400 + i), tint, part),
              {point(from + gap, in + kJoint), point(from + gap, out - kJoint),
               point(from + step - gap, out - kJoint), point(from + step - gap, in + kJoint)});
    }
  };
  const bool blooms = floor == Floor::Flower;
  float in = blooms ? 4.2f : 0.2f;
  // Only whole rings are laid. With a radius of 10 and no flower they begin at 0.2, 2.3, 4.4 and
  // 6.5, and the paving ends at 8.6, as a fifth would reach 10.7.
  for (int row = 1; in + kWide < radius; ++row, in += kWide) {
    // Every fifth ring is tinted: rows 4, 9 and so on, or 1, 6 and so on around a flower. A ruin
    // has none.
    const bool marked = floor != Floor::Ruin && row % 5 == (blooms ? 1 : 4);
    // About 2.1 stones for each unit of radius make them some 3 long at the inner edge; the
    // innermost ring would get none without the minimum of 6.
    ring(in, in + kWide, std::max(6, static_cast<int>(in * 2.1f)), row, r.trim, marked ? 0.35f : 0);
  }
  // Eight steps of 0.785 close the circle. The petals end at 4, inside the first ring at 4.2, and
  // the small leaves sit half a step further, in the gaps between them.
  for (int petal = 0; blooms && petal < 8; ++petal) {
    const float around = 0.785f * static_cast<float>(petal);
    AddSlab(p.shape, Mix(r.trim, r.path, 0.4f),
            {point(around, 0.9f), point(around - 0.27f, 2.4f), point(around, 4),
             point(around + 0.27f, 2.4f)});
    AddSlab(
        p.shape, Mix(r.path, palette::kWhite, 0.25f),
        {point(around + 0.39f, 2.3f), point(around + 0.16f, 3.95f), point(around + 0.62f, 3.95f)});
  }
  if (blooms) p.shape.Post(palette::kGold, {0, -0.3f, 0}, 0.75f, {0, kHigh, 0}, 0.72f, 8);
  return p;
}

Prop Street(const Region& r) {
  Prop p;
  for (int row = 0; row < 6; ++row) {
    float x = -3.5f;
    // The last stone of a row is cut to end at 3.5. Asking for 3.4 keeps a rounding error from
    // starting one more stone at the edge.
    for (int i = 0; x < 3.4f; ++i) {
      const float wide = std::min(1.5f + 1.3f * Chance(row, i), 3.5f - x),
                  z = -6 + 2 * static_cast<float>(row);
      const float to = x + wide;
      // Stones are at least 1.5 wide unless cut, so a row of 7 has five at most and the seeds of
      // two rows can't meet.
      AddSlab(p.shape, SlabColor(r, row * 10 + i),
              {{x + 0.07f, 0.03f, z + 0.07f},
               {x + 0.07f, 0.03f, z + 1.93f},
               {to - 0.07f, 0.03f, z + 1.93f},
               {to - 0.07f, 0.03f, z + 0.07f}});
      x = to;
    }
  }
  return p;
}

Prop Pavilion(const Region& r) {
  Prop p{.on_map = r.roof};
  Sculpt& s = p.shape;
  s.Post(r.stone, {0, 0, 0}, 4.4f, {0, 0.3f, 0}, 4.2f, 8);
  for (const float x : {-2.3f, 2.3f})
    for (const float z : {-2.3f, 2.3f}) {
      s.Post(r.trim, {x, 0.3f, z}, 0.24f, {x, 3.7f, z}, 0.2f);
      // One block for each post instead of one for the whole leaves the floor under the roof open.
      p.blocks.push_back({{x, 2, z}, {0.6f, 4, 0.6f}});
    }
  s.Box(r.wood, {0, 3.6f, 0}, {5.3f, 0.34f, 5.3f});
  s.Roof(r.roof, r.wood, {0, 3.8f, 0}, {8, 2.6f, 8}, 0.06f);
  s.Post(palette::kGold, {0, 6.4f, 0}, 0.34f, {0, 7.3f, 0}, 0);
  AddLantern(p, r, {0, 3, 0}, 0.8f);
  s.Grounded(1);
  return p;
}

Prop Gatehouse(const Region& r, float gate, float height) {
  Prop p{.on_map = r.roof};
  Sculpt& s = p.shape;
  // The gate is the clear width between the piers. With a gate of 8 the piers have their middles
  // at 6.5 to both sides and the whole is 18 wide.
  const float pier = 5, deep = 7, middle = gate / 2 + pier / 2, wide = gate + 2 * pier;
  for (const float side : {-1.f, 1.f}) {
    s.Box(r.stone, {side * middle, height / 2, 0}, {pier, height, deep});
    s.Box(Dark(r.stone, 0.2f), {side * middle, 0.6f, 0}, {pier + 0.6f, 1.2f, deep + 0.6f});
    // The leaves of the gate stand open.
    s.Box(r.trim, {side * (gate / 2 - 0.2f), height * 0.4f, -2.4f}, {0.3f, height * 0.8f, 3.6f});
    AddLantern(p, r, {side * (gate / 2 + 1.4f), height * 0.6f, deep / 2 + 0.8f}, 1);
    AddLantern(p, r, {side * (gate / 2 + 1.4f), height * 0.6f, -deep / 2 - 0.8f}, 1);
    // Blocks for the piers alone; one across the full width would close the gateway.
    p.blocks.push_back({{side * middle, height / 2, 0}, {pier, height, deep}});
  }
  s.Box(r.stone, {0, height + 0.6f, 0}, {wide, 1.2f, deep});
  s.Box(Dark(r.stone, 0.2f), {0, height + 1.3f, 0}, {wide + 1, 0.3f, deep + 1});
  const float floor = height + 1.4f;
  s.Box(r.wall, {0, floor + 1.7f, 0}, {wide * 0.72f, 3.4f, deep * 0.6f});
  for (int i = 0; i < 5; ++i) {
    const float x = (static_cast<float>(i) / 4 - 0.5f) * wide * 0.84f;
    for (const float z : {-0.42f, 0.42f})
      s.Post(r.trim, {x, floor, z * deep}, 0.3f, {x, floor + 3.4f, z * deep}, 0.26f);
  }
  // One window runs through the whole upper room: it is 4.34 deep and the room 4.2, so it shows at
  // the front and at the back.
  AddWindow(s, r, {0, floor + 1.8f, 0}, {wide * 0.5f, 1.5f, deep * 0.62f});
  s.Roof(r.roof, r.wood, {0, floor + 3.4f, 0}, {wide + 3, 4, deep + 4}, 0.6f);
  s.Grounded(3);
  return p;
}

Prop Arch(const Region& r, float width) {
  Prop p{.on_map = r.trim};
  Sculpt& s = p.shape;
  // The height follows the width: an arch 10 wide is 7 high. The beams, the board and the roofs
  // hang on this value, so they move along with it.
  const float high = width * 0.55f + 1.5f;
  for (const float side : {-1.f, 1.f}) {
    const float x = side * width / 2;
    s.Box(r.stone, {x, 0.5f, 0}, {1.5f, 1, 1.9f});
    s.Post(r.trim, {x, 0.9f, 0}, 0.42f, {x, high, 0}, 0.36f, 8);
    s.Roof(r.roof, r.wood, {x * 1.12f, high - 0.9f, 0}, {width * 0.34f, 0.9f, 2.3f}, 0.6f);
    AddLantern(p, r, {x * 0.62f, high - 2.1f, 0}, 0.8f);
    // Each post has a block of its own, so the way between them stays free.
    p.blocks.push_back({{x, 2.5f, 0}, {1.5f, 5, 1.9f}});
  }
  s.Box(r.trim, {0, high - 1.2f, 0}, {width, 0.5f, 0.5f});
  s.Box(r.trim, {0, high + 0.1f, 0}, {width + 1.6f, 0.55f, 0.6f});
  s.Box(Dark(r.roof, 0.3f), {0, high - 0.5f, 0}, {width * 0.4f, 1.1f, 0.3f});
  s.Box(palette::kGold, {0, high - 0.5f, 0}, {width * 0.3f, 0.45f, 0.42f});
  s.Roof(r.roof, r.wood, {0, high + 0.5f, 0}, {width * 0.86f, 1.5f, 3}, 0.66f);
  s.Grounded();
  return p;
}

Prop Wall(const Region& r, float length, float height) {
  Prop p{.on_map = Dark(r.stone, 0.2f)};
  Sculpt& s = p.shape;
  s.Box(Dark(r.stone, 0.15f), {0, 0.7f, 0}, {length, 1.4f, 2.8f});
  // The wall goes from 1 up to the given height and hides its lower edge in the foot, which is 1.4
  // high. The height has to be above 1. Foot, wall and coping have the same length, so pieces set
  // end to end meet.
  s.Box(r.wall, {0, height / 2 + 0.5f, 0}, {length, height - 1, 2.2f});
  const Vec3 top = {0, height, 0};
  // Each slope rises from 0.2 below the top, 0.8 outside the wall, to a shared ridge 0.8 above it.
  // The four colours belong to the four corners and make the tiles lighter towards the ridge.
  for (const float side : {-1.f, 1.f})  // a coping of tiles
    s.Face({top + Vec3{-length / 2, -0.2f, side * 1.9f}, top + Vec3{length / 2, -0.2f, side * 1.9f},
            top + Vec3{length / 2, 0.8f, 0}, top + Vec3{-length / 2, 0.8f, 0}},
           {Dark(r.roof, 0.15f), Dark(r.roof, 0.15f), r.roof, r.roof}, {0, 0, 0});
  p.blocks = {{{0, height / 2, 0}, {length, height, 2.6f}}};
  s.Grounded(2.5f);
  return p;
}

Prop Tower(const Region& r, float width, int floors) {
  Prop p{.on_map = r.roof};
  Sculpt& s = p.shape;
  s.Box(r.stone, {0, 0.6f, 0}, {width + 2.4f, 1.2f, width + 2.4f});
  float y = 1.2f, wide = width;
  for (int floor = 0; floor < floors; ++floor) {
    const float high = floor == 0 ? 4.4f : 2.9f;
    s.Box(r.wall, {0, y + high / 2, 0}, {wide, high, wide});
    for (const float x : {-0.5f, 0.5f})
      for (const float z : {-0.5f, 0.5f})
        s.Box(r.trim, {x * wide, y + high / 2, z * wide}, {0.5f, high, 0.5f});
    // The same two values serve as z for front and back and as x for the sides. The swapped sizes
    // tell AddWindow which way each window faces.
    for (const float z : {-0.5f, 0.5f}) {
      AddWindow(s, r, {0, y + high * 0.55f, z * wide}, {wide * 0.36f, high * 0.45f, 0.16f});
      AddWindow(s, r, {z * wide, y + high * 0.55f, 0}, {0.16f, high * 0.45f, wide * 0.36f});
    }
    y += high;
    const bool top = floor + 1 == floors;
    s.Roof(r.roof, r.wood, {0, y, 0}, {wide + 3, top ? 2.8f : 1.5f, wide + 3}, top ? 0.05f : 0.6f);
    // The lower roofs are 1.5 high but count as 1, which sinks the next floor 0.5 into them; the
    // top roof counts in full so that the gold tip stands on its peak. Three floors bring y to
    // 5.6, 6.6, 9.5, 10.5, 13.4 and at last 16.2.
    y += top ? 2.8f : 1;
    wide *= 0.84f;
  }
  s.Post(palette::kGold, {0, y, 0}, 0.3f, {0, y + 2, 0}, 0);
  p.blocks = {{{0, 5, 0}, {width + 1, 10, width + 1}}};
  s.Grounded(2.5f);
  return p;
}

Prop Stall(const Region& r, int kind) {
  Prop p;
  Sculpt& s = p.shape;
  const Color cloths[] = {Mix(palette::kRed, r.trim, 0.4f), Mix(palette::kTeal, r.roof, 0.3f),
                          Mix(palette::kGold, r.wall, 0.2f)};
  // The cloth repeats after three kinds and the goods after four, so twelve kinds differ. A
  // negative kind would read outside both lists.
  const Color cloth = cloths[kind % 3];
  p.on_map = cloth;
  for (const float x : {-1.9f, 1.9f}) {
    s.Box(r.wood, {x, 1.5f, 1.1f}, {0.16f, 3, 0.16f});
    s.Box(r.wood, {x, 1.25f, -1.1f}, {0.16f, 2.5f, 0.16f});
  }
  // Six stripes of 0.8 cover x from -2.4 to 2.4. The awning falls from 3.1 in front to 2.5 behind,
  // which puts it at about 3.02 and 2.58 over the posts, just clear of their tops at 3 and 2.5.
  for (int stripe = 0; stripe < 6; ++stripe) {
    const float x = -2.4f + 0.8f * static_cast<float>(stripe);
    const Color color = stripe % 2 == 0 ? cloth : Mix(palette::kWhite, r.wall, 0.3f);
    s.Sheet(color,
            {{x, 3.1f, 1.5f}, {x + 0.8f, 3.1f, 1.5f}, {x + 0.8f, 2.5f, -1.5f}, {x, 2.5f, -1.5f}});
    s.Sheet(Dark(color, 0.1f), {{x, 3.1f, 1.5f}, {x + 0.8f, 3.1f, 1.5f}, {x + 0.4f, 2.6f, 1.56f}});
  }
  s.Box(r.wood, {0, 0.5f, 0.5f}, {3.9f, 1, 1.1f});
  s.Box(Mix(r.wood, r.wall, 0.4f), {0, 1.04f, 0.5f}, {4.1f, 0.1f, 1.3f});
  const Color goods[] = {palette::kOrange, palette::kGreen, palette::kRose, palette::kPaper};
  for (int i = 0; i < 5; ++i) {
    const Color color = goods[(i + kind) % 4];
    s.Post(color, {-1.5f + 0.75f * static_cast<float>(i), 1.1f, 0.5f}, 0.28f,
           {-1.5f + 0.75f * static_cast<float>(i), 1.45f, 0.5f}, 0.16f, 5);
  }
  AddLantern(p, r, {1.9f, 2.5f, 1.5f}, 0.5f);
  p.blocks = {{{0, 1.2f, 0}, {4.2f, 2.4f, 2.6f}}};
  s.Grounded();
  return p;
}

Prop Crates(const Region& r) {
  Prop p;
  Sculpt& s = p.shape;
  s.Box(r.wood, {0, 0.5f, 0}, {1.1f, 1, 1}, 12);
  s.Box(Mix(r.wood, r.wall, 0.25f), {0.2f, 1.3f, 0}, {0.8f, 0.7f, 0.8f}, 40);
  s.Post(Dark(r.wood, 0.15f), {-1.1f, 0, 0.4f}, 0.4f, {-1.1f, 1, 0.4f}, 0.4f, 8);
  s.Post(Mix(r.trim, r.stone, 0.5f), {0.9f, 0, 0.9f}, 0.3f, {0.9f, 0.7f, 0.9f}, 0.2f, 7);
  p.blocks = {{{0, 0.7f, 0.2f}, {2.6f, 1.4f, 1.6f}}};
  s.Grounded(0.8f);
  return p;
}

Prop Well(const Region& r) {
  Prop p{.on_map = r.stone};
  p.shape.Post(r.stone, {0, 0, 0}, 1.3f, {0, 1, 0}, 1.2f, 8);
  // The water ends 0.02 above the stone, whose closed top would hide it otherwise.
  p.shape.Post(Dark(r.water, 0.4f), {0, 0.9f, 0}, 1, {0, 1.02f, 0}, 0.95f, 8);
  for (const float x : {-1.2f, 1.2f}) p.shape.Box(r.wood, {x, 1.6f, 0}, {0.18f, 3.2f, 0.18f});
  p.shape.Roof(r.roof, r.wood, {0, 3, 0}, {3.6f, 1.1f, 2.6f}, 0.7f);
  p.blocks = {{{0, 1.5f, 0}, {2.6f, 3, 2.6f}}};
  p.shape.Grounded();
  return p;
}

Prop Fence(const Region& r) {
  Prop p;
  for (int i = 0; i < 4; ++i) {
    // The top leans by the same small amount in x and z. The seed is fixed, so fences of different
    // regions lean alike.
    const float x = -2.2f + 1.45f * static_cast<float>(i), lean = 0.08f * Chance(4, i);
    p.shape.Post(r.wood, {x, 0, 0}, 0.11f, {x + lean, 1.2f, lean}, 0.09f, 5);
  }
  for (const float y : {0.5f, 0.95f})
    p.shape.Box(Mix(r.wood, r.wall, 0.2f), {0, y, 0.1f}, {5, 0.12f, 0.07f});
  p.blocks = {{{0, 0.6f, 0}, {5, 1.2f, 0.4f}}};
  return p;
}

Prop StoneLantern(const Region& r) {
  Prop p;
  Sculpt& s = p.shape;
  // Each part starts at the height where the one before ends: 0.3, 1.2, 1.4, 1.8 and 2.2. The
  // gleam at 1.6 is the middle of the light chamber, so a change of one height moves the rest.
  s.Post(r.stone, {0, 0, 0}, 0.55f, {0, 0.3f, 0}, 0.45f);
  s.Post(r.stone, {0, 0.3f, 0}, 0.2f, {0, 1.2f, 0}, 0.17f);
  s.Post(r.stone, {0, 1.2f, 0}, 0.22f, {0, 1.4f, 0}, 0.45f);
  s.Post(Shining(r.light), {0, 1.4f, 0}, 0.26f, {0, 1.8f, 0}, 0.26f);
  s.Post(Dark(r.stone, 0.15f), {0, 1.8f, 0}, 0.65f, {0, 2.2f, 0}, 0.12f);
  p.gleams = {{{0, 1.6f, 0}, 2.6f}};
  p.blocks = {{{0, 1, 0}, {0.7f, 2, 0.7f}}};
  return p;
}

Prop LanternPost(const Region& r) {
  Prop p;
  p.shape.Box(r.stone, {0, 0.2f, 0}, {0.7f, 0.4f, 0.7f});
  p.shape.Post(Dark(r.wood), {0, 0.3f, 0}, 0.13f, {0, 4.6f, 0}, 0.1f, 5);
  p.shape.Box(Dark(r.wood), {0, 4.3f, 0}, {2.4f, 0.14f, 0.14f});
  for (const float x : {-1.f, 1.f}) AddLantern(p, r, {x, 3.7f, 0}, 0.75f);
  // Only the pole blocks; the beam and the lanterns reach out 1.2 and more above it.
  p.blocks = {{{0, 2, 0}, {0.6f, 4, 0.6f}}};
  return p;
}

Prop Banner(const Region& r, Color cloth, float height) {
  Prop p;
  Sculpt& s = p.shape;
  s.Post(r.stone, {0, 0, 0}, 0.5f, {0, 0.5f, 0}, 0.35f);
  s.Post(Dark(r.wood), {0, 0, 0}, 0.12f, {0, height, 0}, 0.08f, 5);
  s.Post(palette::kGold, {0, height, 0}, 0.16f, {0, height + 0.6f, 0}, 0, 5);
  // Both sizes follow the height: a banner of 10 has a cloth 2 wide with its tip at 4.2.
  const float wide = height * 0.2f, low = height * 0.42f;
  s.Box(Dark(r.wood), {wide / 2, height - 0.4f, 0}, {wide + 0.3f, 0.1f, 0.1f});
  s.Sheet(cloth, {{0.12f, height - 0.45f, 0},
                  {wide, height - 0.45f, 0},
                  {wide, low + 0.8f, 0.3f},
                  {0.12f, low + 0.8f, 0.15f}});
  // The lower piece begins at the two corners where the upper one ends, both at low + 0.8, so the
  // cloth has no gap. Changing one sheet means changing the other.
  s.Sheet(Dark(cloth, 0.2f),
          {{0.12f, low + 0.8f, 0.15f}, {wide, low + 0.8f, 0.3f}, {wide * 0.55f, low, 0.2f}});
  s.Sheet(palette::kGold, {{wide * 0.3f, height - 1.2f, 0.03f},
                           {wide * 0.8f, height - 1.2f, 0.03f},
                           {wide * 0.55f, height - 2, 0.06f}});
  p.blocks = {{{0, 1.5f, 0}, {0.6f, 3, 0.6f}}};
  return p;
}

// They stand to both sides of the place where travellers vanish.
Prop PortalStones(const Region& r) {
  Prop p{.on_map = palette::kSky};
  Sculpt& s = p.shape;
  s.Post(Dark(r.stone, 0.12f), {0, -0.2f, 0}, 4.8f, {0, 0.07f, 0}, 4.6f, 10);
  s.Post(Mix(r.stone, palette::kWhite, 0.2f), {0, 0, 0}, 3.5f, {0, 0.12f, 0}, 3.4f, 10);
  for (const float side : {-1.f, 1.f}) {
    // The sign of x mirrors the stone, and so do the factors on it: it leans out to 3.54 at a
    // height of 3 and back in to 2.79 at the tip. The blocks leave 5.2 free between the stones.
    const float x = side * 3.4f;
    s.Post(r.stone, {x, 0, 0}, 0.95f, {x * 1.04f, 3, 0}, 0.66f, 5);
    s.Post(r.stone, {x * 1.04f, 3, 0}, 0.66f, {x * 0.82f, 5.4f, 0}, 0.12f, 5);
    s.Box(Shining(palette::kSky, 0.9f), {x * 0.97f, 1.9f, 0}, {0.5f, 1.5f, 1.3f});
    p.gleams.push_back({{x * 0.9f, 2, 0}, 3});
    p.blocks.push_back({{x, 2.5f, 0}, {1.6f, 5, 1.6f}});
  }
  s.Grounded(1, 0.2f);
  return p;
}

Prop Statue(const Region& r) {
  Prop p{.on_map = r.stone};
  Sculpt& s = p.shape;
  const Color stone = Mix(r.stone, palette::kWhite, 0.2f), dark = Dark(stone, 0.25f);
  s.Box(dark, {0, 0.6f, 0}, {1.8f, 1.2f, 2.4f});
  s.Lump(dark, stone, {0, 2, -0.4f}, {1.3f, 1.9f, 1.5f}, 3, true, 0.05f);
  s.Lump(dark, stone, {0, 2.6f, 0.3f}, {1.2f, 1.6f, 1.1f}, 5, true, 0.05f);
  s.Lump(dark, stone, {0, 3.5f, 0.5f}, {1.5f, 1.3f, 1.3f}, 7, true, 0.12f);
  s.Box(dark, {0, 3.3f, 1.15f}, {0.7f, 0.5f, 0.3f});
  // Each pass adds a post in front and a pointed one on top for the same side; the factor 1.2
  // spreads the points outwards, whichever sign x has.
  for (const float x : {-0.45f, 0.45f}) {
    s.Post(stone, {x, 1.2f, 0.9f}, 0.26f, {x, 2.6f, 0.6f}, 0.22f, 5);
    s.Post(stone, {x, 4, 0.4f}, 0.2f, {x * 1.2f, 4.5f, 0.3f}, 0, 4);
  }
  p.blocks = {{{0, 2, 0}, {1.8f, 4, 2.4f}}};
  s.Grounded();
  return p;
}

// ---- Of war

Prop Goal(const Region& r, Color color) {
  Prop p{.on_map = color, .crown = 7};
  // The discs get smaller as they get higher, with tops at 0.1, 0.16 and 0.2, so each shows as a
  // ring around the next. There are no blocks, which leaves the place open to walk on.
  p.shape.Post(Mix(color, r.stone, 0.3f), {0, -0.3f, 0}, 6.2f, {0, 0.1f, 0}, 6, 12);
  p.shape.Post(Mix(r.stone, palette::kWhite, 0.2f), {0, 0, 0}, 5.2f, {0, 0.16f, 0}, 5.1f, 12);
  p.shape.Post(color, {0, 0, 0}, 1.6f, {0, 0.2f, 0}, 1.5f, 6);
  return p;
}

Prop Tent(const Region& r, Color cloth) {
  Prop p{.on_map = cloth};
  Sculpt& s = p.shape;
  s.Post(Mix(cloth, r.wall, 0.6f), {0, 0, 0}, 3.4f, {0, 1.9f, 0}, 3.2f, 8);
  // The roof starts 0.1 below the top of the wall and 0.4 outside its foot, so no gap shows under
  // the eaves.
  s.Post(cloth, {0, 1.8f, 0}, 3.8f, {0, 4.6f, 0}, 0.2f, 8);
  s.Post(palette::kGold, {0, 4.5f, 0}, 0.16f, {0, 5.6f, 0}, 0.05f, 5);
  s.Box(Dark(cloth, 0.7f), {0, 0.95f, 3.05f}, {1.5f, 1.9f, 0.4f});
  p.blocks = {{{0, 2, 0}, {6, 4, 6}}};
  s.Grounded();
  return p;
}

Prop Spikes(const Region& r) {
  Prop p{.on_map = r.wood};
  for (int i = 0; i < 7; ++i) {
    // Neighbouring stakes lean opposite ways, from 0.9 on one side at the foot to 1 on the other
    // at the tip. They cross the middle at a height of about 1, where the beam below holds them.
    const float x = -2.4f + 0.8f * static_cast<float>(i), side = i % 2 == 0 ? 1.f : -1.f;
    p.shape.Post(Mix(r.wood, r.wall, 0.15f * Chance(9, i)), {x, 0, side * 0.9f}, 0.14f,
                 {x, 2.1f, side * -1}, 0, 5);
  }
  p.shape.Post(r.wood, {-2.9f, 1, 0}, 0.15f, {2.9f, 1.05f, 0}, 0.15f, 5);
  p.blocks = {{{0, 1, 0}, {5.6f, 2, 1.4f}}};
  return p;
}

Prop Watchtower(const Region& r) {
  Prop p{.on_map = r.wood};
  Sculpt& s = p.shape;
  for (const float x : {-1.7f, 1.7f})
    for (const float z : {-1.7f, 1.7f})
      s.Post(r.wood, {x * 1.3f, 0, z * 1.3f}, 0.24f, {x, 7, z}, 0.18f, 5);
  for (const float y : {2.2f, 4.4f}) {
    // The legs lean inwards, from 2.21 at the ground to 1.7 at a height of 7, and the braces
    // shrink with them: 4.07 at 2.2 and 3.74 at 4.4. A change of the lean needs a new factor here.
    const float wide = 4.4f - y * 0.15f;
    for (const float side : {-0.5f, 0.5f}) {
      s.Box(r.wood, {0, y, side * wide}, {wide, 0.2f, 0.16f});
      s.Box(r.wood, {side * wide, y, 0}, {0.16f, 0.2f, wide});
    }
  }
  s.Box(Mix(r.wood, r.wall, 0.2f), {0, 7, 0}, {4.6f, 0.3f, 4.6f});
  for (const float side : {-2.2f, 2.2f}) {
    s.Box(r.trim, {0, 7.6f, side}, {4.6f, 0.9f, 0.14f});
    s.Box(r.trim, {side, 7.6f, 0}, {0.14f, 0.9f, 4.6f});
    for (const float z : {-2.1f, 2.1f}) s.Box(r.wood, {side, 8.5f, z}, {0.2f, 3, 0.2f});
  }
  s.Roof(r.roof, r.wood, {0, 9.9f, 0}, {6.6f, 2.2f, 6.6f}, 0.1f);
  p.blocks = {{{0, 4, 0}, {4.6f, 8, 4.6f}}};
  return p;
}

Prop Brazier(const Region& r) {
  Prop p;
  const Color iron = Mix(palette::kInk, r.stone, 0.3f);
  for (int leg = 0; leg < 3; ++leg) {
    // Steps of 2.1 radians set the three legs about a third of a circle apart.
    const float angle = 2.1f * static_cast<float>(leg);
    p.shape.Post(iron, {std::cos(angle) * 0.6f, 0, std::sin(angle) * 0.6f}, 0.08f,
                 {std::cos(angle) * 0.2f, 1.2f, std::sin(angle) * 0.2f}, 0.08f, 4);
  }
  p.shape.Post(iron, {0, 1, 0}, 0.3f, {0, 1.5f, 0}, 0.7f, 7);
  p.shape.Post(Shining(r.light), {0, 1.4f, 0}, 0.55f, {0.1f, 2.6f, 0}, 0, 5);
  p.shape.Post(Shining(palette::kOrange), {0.2f, 1.4f, 0.1f}, 0.4f, {0.3f, 2.1f, 0.2f}, 0, 4);
  p.gleams = {{{0, 2, 0}, 5}};
  p.blocks = {{{0, 1, 0}, {1, 2, 1}}};
  return p;
}

Prop Seats(const Region& r, float width) {
  Prop p{.on_map = r.stone};
  for (int row = 0; row < 4; ++row) {
    const auto n = static_cast<float>(row);
    // The rows rise by 1.5 and go back by 3, the depth of one row, so they join without gaps from
    // z = 6 to -6, the depth of the block. Their tops are at 1.6, 3.1, 4.6 and 6.1.
    const float height = 1.6f + 1.5f * n, z = 4.5f - 3 * n;
    p.shape.Box(Mix(r.stone, palette::kWhite, 0.08f * n), {0, height / 2, z},
                {width + 1.6f * n, height, 3});
    p.shape.Box(row % 2 == 0 ? r.trim : Mix(r.trim, r.wall, 0.4f), {0, height + 0.06f, z + 0.9f},
                {width * 0.92f + 1.6f * n, 0.12f, 0.9f});
  }
  p.blocks = {{{0, 3, 0}, {width + 4, 6, 12}}};
  p.shape.Grounded(2);
  return p;
}
