#pragma once

#include <vector>

#include "engine/graphics/Texture.h"

// Pictures are drawn from marks: dots, lines, and areas with rounded corners. y points up.
struct Mark {
  engine::Color color;
  std::vector<engine::Vec2> points;
  float radius = 0;   // half a line's width, or how far an area is rounded
  bool area = false;  // the points are its corners
  float rough = 0;    // how far its edge wanders and fades, as if painted by hand
};
using Marks = std::vector<Mark>;

Mark Dot(engine::Color color, engine::Vec2 at, float radius);
Mark Line(engine::Color color, float width, std::vector<engine::Vec2> points);
Mark Area(engine::Color color, std::vector<engine::Vec2> corners, float rounding = 0);
// A part of a circle, from one angle to another; 0° is on the right, 90° at the top.
Mark Arc(engine::Color color, float width, engine::Vec2 middle, float radius, float from = 0,
         float to = 360);

Marks operator+(Marks a, const Marks& b);
// Turned by degrees and scaled around `middle`, then moved.
Marks Placed(Marks marks, float degrees, float scale, engine::Vec2 middle,
             engine::Vec2 move = {0, 0});
Marks Mirrored(Marks marks, float x);  // at the upright line through x
Marks Recolored(Marks marks, engine::Color from, engine::Color to);

engine::Color Mix(engine::Color a, engine::Color b, float part_of_b);

// From its border; negative inside.
float DistanceTo(const Mark& mark, engine::Vec2 at);

class Drawing {
 public:
  // Shows a part of the plane; `width` and `height` are those of the picture.
  Drawing(int width, int height, engine::Rect view);

  void Draw(const Mark& mark);
  void Draw(const Marks& marks);
  void Stain(engine::Color color, engine::Vec2 at, float radius);  // fades towards its rim
  // Colours each pixel by a function of its place in the plane, over what is there.
  template <class Paint>
  void Fill(Paint paint) {
    for (int y = 0; y < height_; ++y)
      for (int x = 0; x < width_; ++x) Blend(x, y, paint(PlaceOf(x, y)));
  }
  // Mixes another colour into what is there, as far as its alpha tells for each place.
  template <class Light>
  void Shine(Light light) {
    for (int y = 0; y < height_; ++y)
      for (int x = 0; x < width_; ++x) {
        engine::Color& under = pixels_[static_cast<std::size_t>(y * width_ + x)];
        const engine::Color over = light(PlaceOf(x, y));
        under = Mix(under, {over.r, over.g, over.b, under.a}, over.a);
      }
  }
  // Puts a smaller picture over this one, its upper left corner at x, y.
  void Paste(const Drawing& other, int x, int y);
  engine::Texture Picture() const;

 private:
  engine::Vec2 PlaceOf(int x, int y) const;
  void Blend(int x, int y, engine::Color color);
  // Colours all around a box, as far as `part` of each place tells.
  void Cover(engine::Color color, engine::Vec2 low, engine::Vec2 high, float reach, auto part);

  int width_, height_;
  engine::Rect view_;
  float pixel_;  // its size in the plane
  std::vector<engine::Color> pixels_;
};
