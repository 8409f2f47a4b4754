#pragma once

#include <vector>

#include "engine/base/Value.h"
#include "tools/content/art/Drawing.h"

// A mesh of few flat or soft faces in colours of their own. Things that stand on the ground are
// built from these; sizes are in world units, y points up.
class Sculpt {
 public:
  using Vec3 = engine::Vec3;
  using Color = engine::Color;

  // A box around `middle`, turned about its upright axis by degrees.
  Sculpt& Box(Color color, Vec3 middle, Vec3 size, float turn = 0);
  // A round or angular post from one height to another, along a straight line that may lean.
  Sculpt& Post(Color color, Vec3 foot, float foot_radius, Vec3 top, float top_radius,
               int sides = 6);
  // A lump with a soft light from above: leaves, snow. Flat faces make a rock of it.
  Sculpt& Lump(Color below, Color above, Vec3 middle, Vec3 size, int seed, bool flat = false,
               float rough = 0.16f);
  // A hipped roof with hanging sides and raised corners; `middle` is at the height of the eaves.
  Sculpt& Roof(Color tiles, Color wood, Vec3 middle, Vec3 size, float ridge = 0.5f);
  // A sheet that is seen from both sides. Clockwise or not doesn't matter.
  Sculpt& Sheet(Color color, const std::vector<Vec3>& corners);
  Sculpt& Add(const Sculpt& other, Vec3 at, float turn = 0, float size = 1);
  // Darkens what is near the ground, as if it stood in its own shadow.
  Sculpt& Grounded(float height = 1.5f, float darkness = 0.35f);

  engine::Value Mesh() const;
  std::size_t Triangles() const { return indices_.size() / 3; }
  const std::vector<Vec3>& Corners() const { return corners_; }
  const std::vector<std::uint32_t>& Indices() const { return indices_; }

  // Flat, convex, and turned away from `inside`.
  Sculpt& Face(const std::vector<Vec3>& corners, const std::vector<Color>& colors, Vec3 inside);

 private:
  std::vector<Vec3> corners_;
  std::vector<Color> colors_;
  std::vector<std::uint32_t> indices_;
};

// Of a corner that shines by itself, whatever the light.
constexpr engine::Color Shining(engine::Color color, float part = 1) {
  color.a = 1 - part;
  return color;
}

// An even number from 0 to 1 for each seed and index.
float Chance(int seed, int index);
