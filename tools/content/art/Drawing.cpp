/*
 * Draws pictures from marks by asking, for each pixel near a mark, how far it lies from the
 * border. Helpers make marks and turn, mirror or recolour copies of them. Draw turns the distance
 * into a soft edge, Cover visits the pixels around the mark, and Blend lays the colour over what
 * is there, so later marks lie on top. Picture finally converts the result to bytes.
 */
#include "tools/content/art/Drawing.h"

#include <algorithm>
#include <cmath>
#include <limits>

using engine::Color;
using engine::Vec2;

Mark Dot(Color color, Vec2 at, float radius) {
  return {color, {at}, radius};
}
Mark Line(Color color, float width, std::vector<Vec2> points) {
  return {color, std::move(points), width / 2};
}
Mark Area(Color color, std::vector<Vec2> corners, float rounding) {
  return {color, std::move(corners), rounding, true};
}
// Sixty straight pieces stand in for the curve. For a full circle each spans 6 degrees and the
// last point falls on the first, which closes the line.
Mark Arc(Color color, float width, Vec2 middle, float radius, float from, float to) {
  Mark arc{color, {}, width / 2};
  constexpr int kSteps = 60;
  for (int i = 0; i <= kSteps; ++i) {
    const float angle = (from + (to - from) * static_cast<float>(i) / kSteps) * engine::kDegToRad;
    arc.points.push_back(middle + Vec2{std::cos(angle), std::sin(angle)} * radius);
  }
  return arc;
}

Marks operator+(Marks a, const Marks& b) {
  a.insert(a.end(), b.begin(), b.end());
  return a;
}

Marks Placed(Marks marks, float degrees, float scale, Vec2 middle, Vec2 move) {
  // The scale is already within c and s, so turning a point also scales it.
  const float c = std::cos(degrees * engine::kDegToRad) * scale,
              s = std::sin(degrees * engine::kDegToRad) * scale;
  for (Mark& mark : marks) {
    mark.radius *= scale;
    for (Vec2& p : mark.points) {
      const Vec2 q = p - middle;
      p = middle + move + Vec2{q.x * c - q.y * s, q.x * s + q.y * c};
    }
  }
  return marks;
}

Marks Mirrored(Marks marks, float x) {
  for (Mark& mark : marks)
    for (Vec2& p : mark.points) p.x = 2 * x - p.x;
  return marks;
}

Marks Recolored(Marks marks, Color from, Color to) {
  for (Mark& mark : marks)
    if (mark.color == from) mark.color = to;
  return marks;
}

Color Mix(Color a, Color b, float part_of_b) {
  const auto mix = [=](float x, float y) { return x + (y - x) * part_of_b; };
  return {mix(a.r, b.r), mix(a.g, b.g), mix(a.b, b.b), mix(a.a, b.a)};
}

float DistanceTo(const Mark& mark, Vec2 at) {
  const auto& p = mark.points;
  if (p.size() == 1) return (at - p[0]).Length() - mark.radius;
  float nearest = std::numeric_limits<float>::max();
  bool inside = false;
  // An area starts at 0 to take in the edge from its last corner back to the first; a line stays
  // open. Squares are compared, and the one root is taken at the end.
  for (std::size_t i = mark.area ? 0 : 1; i < p.size(); ++i) {
    const Vec2 a = p[i == 0 ? p.size() - 1 : i - 1], b = p[i], edge = b - a, to = at - a;
    const float length = edge.x * edge.x + edge.y * edge.y;
    const float part =
        length > 0 ? std::clamp((to.x * edge.x + to.y * edge.y) / length, 0.f, 1.f) : 0;
    const Vec2 away = to - edge * part;
    nearest = std::min(nearest, away.x * away.x + away.y * away.y);
    // Each edge crossed on the way to the right switches between outside and inside. The first
    // test holds only if the ends differ in height, so edge.y can't be zero in the division.
    if ((a.y > at.y) != (b.y > at.y) && at.x < a.x + edge.x * (at.y - a.y) / edge.y)
      inside = !inside;
  }
  // Taking off the radius pushes the border outwards, which rounds the corners. In the middle of a
  // square 2 wide with a rounding of 0.5 this gives -1 - 0.5 = -1.5.
  return (mark.area && inside ? -std::sqrt(nearest) : std::sqrt(nearest)) - mark.radius;
}

Drawing::Drawing(int width, int height, engine::Rect view)
    : width_(width),
      height_(height),
      view_(view),
      pixel_(view.width / static_cast<float>(width)),
      pixels_(static_cast<std::size_t>(width * height), Color{0, 0, 0, 0}) {}

// The middle of a pixel. Rows count downwards while y points up, hence the subtraction.
Vec2 Drawing::PlaceOf(int x, int y) const {
  return {view_.x + (static_cast<float>(x) + 0.5f) * pixel_,
          view_.y + view_.height - (static_cast<float>(y) + 0.5f) * pixel_};
}

void Drawing::Blend(int x, int y, Color color) {
  Color& under = pixels_[static_cast<std::size_t>(y * width_ + x)];
  // Colours aren't premultiplied. Half cover over half cover gives an alpha of 0.75, with the new
  // colour making up 0.5 / 0.75 = two thirds.
  const float alpha = color.a + under.a * (1 - color.a);
  if (alpha <= 0) return;
  const float part = color.a / alpha;
  under = {under.r + (color.r - under.r) * part, under.g + (color.g - under.g) * part,
           under.b + (color.b - under.b) * part, alpha};
}

void Drawing::Draw(const Mark& mark) {
  Vec2 low = mark.points[0], high = low;
  for (const Vec2 p : mark.points) {
    low = {std::min(low.x, p.x), std::min(low.y, p.y)};
    high = {std::max(high.x, p.x), std::max(high.y, p.y)};
  }
  // Without roughness the edge fades across one pixel and is half covered right at the border.
  // With it, wandering adds up to 1 and fading up to 0.5 times the roughness, which the reach of 2
  // has room for.
  const float fade = std::max(mark.rough, pixel_), reach = mark.radius + pixel_ + 2 * mark.rough;
  Cover(mark.color, low, high, reach, [&](Vec2 at) {
    float outside = DistanceTo(mark, at);
    if (mark.rough > 0)
      outside += mark.rough * std::sin(at.x * 0.7f + 2 * std::sin(at.y * 0.41f)) *
                 std::sin(at.y * 0.6f + 2 * std::sin(at.x * 0.37f));
    return std::clamp(0.5f - outside / fade, 0.f, 1.f);
  });
}

void Drawing::Stain(Color color, Vec2 at, float radius) {
  Cover(color, at, at, radius, [&](Vec2 place) {
    const float part = std::max(1 - (place - at).Length() / radius, 0.f);
    // Eases in and out, so neither the middle nor the rim shows a crease.
    return part * part * (3 - 2 * part);
  });
}

void Drawing::Cover(Color color, Vec2 low, Vec2 high, float reach, auto part) {
  const auto column = [&](float x) {
    return std::clamp(static_cast<int>((x - view_.x) / pixel_), 0, width_);
  };
  const auto row = [&](float y) {
    return std::clamp(static_cast<int>((view_.y + view_.height - y) / pixel_), 0, height_);
  };
  // The upper end gives the first row. One is added to include the pixel that the box ends in, and
  // the limit keeps that within the picture.
  for (int y = row(high.y + reach); y < std::min(row(low.y - reach) + 1, height_); ++y)
    for (int x = column(low.x - reach); x < std::min(column(high.x + reach) + 1, width_); ++x) {
      const float alpha = color.a * part(PlaceOf(x, y));
      if (alpha > 0) Blend(x, y, {color.r, color.g, color.b, alpha});
    }
}

void Drawing::Draw(const Marks& marks) {
  for (const Mark& mark : marks) Draw(mark);
}

// Goes pixel by pixel without looking at either view. The other picture must fit in at this place,
// as Blend doesn't check.
void Drawing::Paste(const Drawing& other, int x, int y) {
  for (int row = 0; row < other.height_; ++row)
    for (int column = 0; column < other.width_; ++column)
      Blend(x + column, y + row,
            other.pixels_[static_cast<std::size_t>(row * other.width_ + column)]);
}

engine::Texture Drawing::Picture() const {
  engine::Texture picture;
  picture.width = width_;
  picture.height = height_;
  for (const Color c : pixels_)
    for (const float part : {c.r, c.g, c.b, c.a})
      picture.pixels.push_back(
          static_cast<std::uint8_t>(std::lround(std::clamp(part, 0.f, 1.f) * 255)));
  return picture;
}
