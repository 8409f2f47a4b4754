#include "tools/content/art/Sculpt.h"

#include <algorithm>
#include <array>
#include <cmath>

using engine::Color;
using engine::Value;
using engine::Vec3;

float Chance(int seed, int index) {
  auto bits = static_cast<std::uint32_t>(seed) * 0x9E3779B9u ^
              static_cast<std::uint32_t>(index) * 0x85EBCA6Bu;
  bits = (bits ^ bits >> 15) * 0x2C1B3C6Du;
  bits = (bits ^ bits >> 12) * 0x297A2D39u;
  return static_cast<float>((bits ^ bits >> 15) & 0xFFFF) / 0xFFFF;
}

static Color Shaded(Color color, float light) {
  return {color.r * light, color.g * light, color.b * light, color.a};
}

Sculpt& Sculpt::Face(const std::vector<Vec3>& corners, const std::vector<Color>& colors,
                     Vec3 inside) {
  const auto first = static_cast<std::uint32_t>(corners_.size());
  const Vec3 front = Cross(corners[1] - corners[0], corners[2] - corners[0]);
  const bool turned = Dot(front, corners[0] - inside) < 0;
  for (std::size_t i = 0; i < corners.size(); ++i) {
    corners_.push_back(corners[i]);
    colors_.push_back(colors[i % colors.size()]);
  }
  for (std::uint32_t i = 2; i < corners.size(); ++i) {
    const std::uint32_t a = first + i - 1, b = first + i;
    for (const std::uint32_t corner : {first, turned ? b : a, turned ? a : b})
      indices_.push_back(corner);
  }
  return *this;
}

Sculpt& Sculpt::Sheet(Color color, const std::vector<Vec3>& corners) {
  const Vec3 side = Cross(corners[1] - corners[0], corners[2] - corners[0]);
  return Face(corners, {color}, corners[0] - side).Face(corners, {color}, corners[0] + side);
}

Sculpt& Sculpt::Box(Color color, Vec3 middle, Vec3 size, float turn) {
  const engine::Quat around = engine::Quat::Euler({0, turn, 0});
  const auto corner = [&](int x, int y, int z) {
    const Vec3 part{static_cast<float>(x), static_cast<float>(y), static_cast<float>(z)};
    return middle + around.Rotate(size * part * 0.5f);
  };
  for (const int side : {-1, 1}) {
    Face({corner(side, -1, -1), corner(side, 1, -1), corner(side, 1, 1), corner(side, -1, 1)},
         {color}, middle);
    Face({corner(-1, -1, side), corner(-1, 1, side), corner(1, 1, side), corner(1, -1, side)},
         {color}, middle);
  }
  // Nobody looks at the lower side of what stands on the ground.
  if (middle.y - size.y / 2 > 0.6f)
    Face({corner(-1, -1, -1), corner(1, -1, -1), corner(1, -1, 1), corner(-1, -1, 1)},
         {Shaded(color, 0.7f)}, middle);
  return Face({corner(-1, 1, -1), corner(1, 1, -1), corner(1, 1, 1), corner(-1, 1, 1)}, {color},
              middle);
}

Sculpt& Sculpt::Post(Color color, Vec3 foot, float foot_radius, Vec3 top, float top_radius,
                     int sides) {
  const auto ring = [&](Vec3 middle, float radius, int side) {
    const float angle =
        (static_cast<float>(side) + 0.5f) * 2 * engine::kPi / static_cast<float>(sides);
    return middle + Vec3{std::cos(angle), 0, std::sin(angle)} * radius;
  };
  const Vec3 middle = (foot + top) * 0.5f;
  std::vector<Vec3> lid;
  for (int side = 0; side < sides; ++side) {
    std::vector<Vec3> face = {ring(foot, foot_radius, side), ring(foot, foot_radius, side + 1)};
    if (top_radius > 0) face.push_back(ring(top, top_radius, side + 1));
    face.push_back(ring(top, top_radius, side));
    Face(face, {color}, middle);
    lid.push_back(ring(top, top_radius, side));
  }
  if (top_radius > 0.1f) Face(lid, {color}, middle);
  return *this;
}

Sculpt& Sculpt::Lump(Color below, Color above, Vec3 middle, Vec3 size, int seed, bool flat,
                     float rough) {
  constexpr int kSides = 7, kRings = 4;  // with a point above and below
  const auto point = [&](int ring, int side) {
    const float up = (static_cast<float>(ring) / kRings - 0.5f) * engine::kPi,
                around = (static_cast<float>(side % kSides) + 0.5f * static_cast<float>(ring % 2)) *
                         2 * engine::kPi / kSides;
    const bool end = ring == 0 || ring == kRings;
    const float bump = 1 + rough * (2 * Chance(seed, ring * 16 + (end ? 0 : side % kSides)) - 1);
    return Vec3{std::cos(up) * std::cos(around), std::sin(up), std::cos(up) * std::sin(around)} *
           (bump * 0.5f);
  };
  const auto color = [&](Vec3 p) { return Mix(below, above, std::clamp(p.y + 0.45f, 0.f, 1.f)); };
  const auto first = static_cast<std::uint32_t>(corners_.size());
  if (!flat) {
    for (int ring = 0; ring <= kRings; ++ring)
      for (int side = 0; side < kSides; ++side) {
        const Vec3 p = point(ring, side);
        corners_.push_back(middle + p * size);
        colors_.push_back(color(p));
      }
  }
  for (int ring = 0; ring < kRings; ++ring)
    for (int side = 0; side < kSides; ++side) {
      const int next = side + 1, odd = ring % 2;
      const std::array<std::array<int, 2>, 3> low = {
          {{ring, side}, {ring, next}, {ring + 1, odd ? next : side}}};
      const std::array<std::array<int, 2>, 3> high = {
          {{ring + 1, side}, {ring + 1, next}, {ring, odd ? side : next}}};
      for (const auto& triangle : {low, high}) {
        if ((ring == 0 && triangle == low) || (ring == kRings - 1 && triangle == high))
          continue;  // nothing there but a point
        const Vec3 a = point(triangle[0][0], triangle[0][1]),
                   b = point(triangle[1][0], triangle[1][1]),
                   c = point(triangle[2][0], triangle[2][1]);
        if (flat) {
          const Color face = color((a + b + c) * (1.f / 3));
          Face({middle + a * size, middle + b * size, middle + c * size}, {face}, middle);
          continue;
        }
        const bool turned = Dot(Cross(b - a, c - a), a + b + c) < 0;
        const auto index = [&](int i) {
          return first +
                 static_cast<std::uint32_t>(triangle[i][0] * kSides + triangle[i][1] % kSides);
        };
        for (const int i : {0, turned ? 2 : 1, turned ? 1 : 2}) indices_.push_back(index(i));
      }
    }
  return *this;
}

Sculpt& Sculpt::Roof(Color tiles, Color wood, Vec3 middle, Vec3 size, float ridge) {
  constexpr int kPoints = 12;  // around the roof: three for each side
  constexpr float kAlong[] = {-1, -0.55f, 0.55f};
  const auto point = [&](float t, int i) {
    const int side = i / 3 % 4;
    const float along = kAlong[i % 3], corner = i % 3 == 0 ? 1 : 0.f;
    const float x = size.x / 2 * (1 - t * (1 - ridge)), z = size.z / 2 * (1 - t);
    const Vec3 at[] = {
        {along * x, 0, -z}, {x, 0, along * z}, {-along * x, 0, z}, {-x, 0, -along * z}};
    const float height = size.y * (0.55f * t + 0.45f * t * t),
                lift = corner * (1 - t) * (1 - t) * std::min(size.y * 0.3f, 0.9f);
    return middle + at[side] + Vec3{0, height + lift, 0};
  };
  const Vec3 inside = middle + Vec3{0, size.y * 0.1f, 0};
  constexpr float kSteps[] = {0, 0.45f, 1};
  const Color shades[] = {Shaded(tiles, 0.8f), tiles, Mix(tiles, {1, 1, 1, 1}, 0.14f)};
  const Vec3 down = {0, -std::min(size.y * 0.1f, 0.3f), 0};
  for (int i = 0; i < kPoints; ++i) {
    for (int step = 0; step < 2; ++step) {
      const float low = kSteps[step], high = kSteps[step + 1];
      Face({point(low, i), point(low, i + 1), point(high, i + 1), point(high, i)},
           {shades[step], shades[step], shades[step + 1], shades[step + 1]},
           inside - Vec3{0, size.y, 0});
    }
    Face({point(0, i), point(0, i + 1), point(0, i + 1) + down, point(0, i) + down}, {wood},
         inside);
    // All from the middle: the raised corners don't lie in one plane with the others.
    Face({middle + down, point(0, i) + down, point(0, i + 1) + down}, {Shaded(wood, 0.6f)},
         middle + Vec3{0, size.y, 0});
  }
  if (ridge < 0.2f) return *this;  // it ends in a point
  const float top = size.y + 0.08f, length = size.x * ridge;
  Box(Shaded(tiles, 0.75f), middle + Vec3{0, top, 0}, {length + 0.5f, 0.4f, 0.45f});
  for (const float end : {-0.5f, 0.5f})
    Box(Shaded(tiles, 0.75f), middle + Vec3{end * length, top + 0.3f, 0}, {0.4f, 0.7f, 0.4f});
  return *this;
}

Sculpt& Sculpt::Add(const Sculpt& other, Vec3 at, float turn, float size) {
  const auto first = static_cast<std::uint32_t>(corners_.size());
  const engine::Quat around = engine::Quat::Euler({0, turn, 0});
  for (const Vec3 corner : other.corners_) corners_.push_back(at + around.Rotate(corner * size));
  colors_.insert(colors_.end(), other.colors_.begin(), other.colors_.end());
  for (const std::uint32_t index : other.indices_) indices_.push_back(first + index);
  return *this;
}

Sculpt& Sculpt::Grounded(float height, float darkness) {
  for (std::size_t i = 0; i < corners_.size(); ++i) {
    const float near = std::clamp(1 - corners_[i].y / height, 0.f, 1.f);
    colors_[i] = Shaded(colors_[i], 1 - darkness * near * colors_[i].a);
  }
  return *this;
}

Value Sculpt::Mesh() const {
  Value::List positions, colors;
  for (std::size_t i = 0; i < corners_.size(); ++i) {
    for (const float part : {corners_[i].x, corners_[i].y, corners_[i].z})
      positions.emplace_back(std::round(static_cast<double>(part) * 100) / 100);
    std::uint32_t bits = 0;
    for (const float part : {colors_[i].a, colors_[i].r, colors_[i].g, colors_[i].b})
      bits = bits << 8 | static_cast<std::uint32_t>(std::lround(std::clamp(part, 0.f, 1.f) * 255));
    colors.emplace_back(static_cast<double>(bits));
  }
  return Value::Members{{"positions", positions},
                        {"colors", colors},
                        {"indices", Value::List(indices_.begin(), indices_.end())}};
}
