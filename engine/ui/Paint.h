#pragma once

#include <string_view>

#include "engine/graphics/Affine2.h"
#include "engine/graphics/Texture.h"

namespace engine {

// Draws the user interface. Coordinates are those of `place`, which leads to screen pixels with the
// origin in the lower left corner.
class Painter {
 public:
  virtual ~Painter() = default;
  struct Box {
    Rect rect;
    Color color;
    float radius = 0;                // of the corners; below zero they are cut in
    float outline = 0;               // width of a frame in place of a filled box
    const Sprite* sprite = nullptr;  // tinted with the colour
    const Texture* texture = nullptr;
    float shade = 0;  // how much darker the lower edge is, 0..1
    float fan = 1;  // the part that shows: a fan that opens clockwise from the top, or backwards if
                    // below zero
  };
  virtual void Draw(const Affine2& place, const Box& box) = 0;
  // One line of text of one colour; `at` is the left end of its baseline.
  virtual void DrawText(const Affine2& place, Vec2 at, std::string_view text, float size, bool bold,
                        Color color) = 0;
  // Until the matching PopClip only what lies inside is drawn. Clips nest.
  virtual void PushClip(const Affine2& place, Rect rect) = 0;
  virtual void PopClip() = 0;
};

// Measures text. Without a window every letter has a fixed width, so that lines always break alike.
class Fonts {
 public:
  virtual ~Fonts() = default;
  virtual float Width(std::string_view text, float size, bool bold) const;
  virtual float Ascent(float size) const { return size * 0.95f; }
  virtual float LineHeight(float size) const { return size * 1.3f; }
};
const Fonts& TheFonts();
void UseFonts(const Fonts* fonts);  // null: the fixed widths

}  // namespace engine
