/*
 * Works out the height of the ground from the level and water marks, and hands it out again by
 * position. Raise samples TrueHeight once at the corners of a square grid, and Height reads only
 * those samples, blended within a cell. So the marks have to be complete before Raise, and Raise
 * has to run before Height.
 */
#include "tools/content/art/Land.h"

#include <algorithm>
#include <cmath>

using engine::Vec2;

static float Smooth(float t) {
  t = std::clamp(t, 0.f, 1.f);
  return t * t * (3 - 2 * t);
}

static float Nearest(const Marks& marks, Vec2 at, float limit) {
  for (const Mark& mark : marks) limit = std::min(limit, DistanceTo(mark, at));
  return limit;
}

float Land::TrueHeight(Vec2 at) const {
  const float wave =
      0.7f + 0.3f * std::sin(at.x * 0.06f + static_cast<float>(map)) * std::cos(at.y * 0.05f);
  // A ring of hills; behind them the land falls away.
  const float edge = std::max(at.Length() - size * 0.465f, 0.f) / size;
  // With size 400 the hills begin 186 from the middle, crest at 226 with up to 34, and end at 266
  // as much as 10.2 below 0.
  const float rim =
      (Smooth(edge / 0.1f) - 1.3f * Smooth((edge - 0.1f) / 0.1f)) * size * 0.085f * wave;
  const float away = Smooth(Nearest(level, at, 24) / 24);
  const float knolls = std::sin(at.x * 0.047f + 1.7f * std::sin(at.y * 0.021f)) +
                       std::sin(at.y * 0.053f + static_cast<float>(map));
  const float shore = Nearest(water, at, 12);
  const float hills = std::max(knolls + 0.5f, 0.f) * hilly * away * Smooth(shore / 12);
  // The second factor sinks to 0 at a level mark, which keeps a road across water dry.
  const float depth = 2.6f * Smooth((2.5f - shore) / 7) * Smooth(Nearest(level, at, 3) / 2.5f);
  return rim * Smooth((shore + 6) / 12) + hills - depth;
}

void Land::Raise() {
  heights.clear();
  const float cell = size / kCells;
  for (int row = 0; row <= kCells; ++row)
    for (int column = 0; column <= kCells; ++column)
      heights.push_back(TrueHeight({static_cast<float>(column) * cell - size / 2,
                                    static_cast<float>(row) * cell - size / 2}));
}

float Land::Height(Vec2 at) const {
  const auto place = [&](float along) {
    // Stops short of kCells so that the next corner still exists; places outside get the height at
    // the edge.
    return std::clamp((along / size + 0.5f) * kCells, 0.f, kCells - 0.001f);
  };
  const float x = place(at.x), y = place(at.y);
  const int column = static_cast<int>(x), row = static_cast<int>(y);
  const float right = x - static_cast<float>(column), up = y - static_cast<float>(row);
  const auto corner = [&](int dx, int dy) {
    return heights[static_cast<std::size_t>((row + dy) * (kCells + 1) + column + dx)];
  };
  // The two triangles of a cell meet on the line from its lower left corner.
  if (up > right)
    return corner(0, 0) + (corner(0, 1) - corner(0, 0)) * up +
           (corner(1, 1) - corner(0, 1)) * right;
  return corner(0, 0) + (corner(1, 0) - corner(0, 0)) * right + (corner(1, 1) - corner(1, 0)) * up;
}
