#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Math.h"

namespace engine {

// A picture in memory: rows of RGBA bytes from the top. Whoever draws may keep what it made of it
// under `id`, which no other texture ever has.
struct Texture {
  Texture();
  std::string name;
  int width = 0, height = 0;
  std::vector<std::uint8_t> pixels;
  const std::uint64_t id;
  Color Pixel(int x, int y) const;  // from the top left; clear outside
};

// A part of a texture. With a border, the corners keep their size when it is stretched.
struct Sprite {
  std::string name;
  std::shared_ptr<const Texture> texture;
  Rect area;         // in the texture's pixels, from the top left
  float border = 0;  // pixels
};

// A place in the plane: turned, scaled and moved. y points up.
struct Affine2 {
  Vec2 x{1, 0}, y{0, 1}, origin;
  Vec2 Apply(Vec2 p) const {
    return {x.x * p.x + y.x * p.y + origin.x, x.y * p.x + y.y * p.y + origin.y};
  }
  Affine2 operator*(const Affine2& inner) const {
    const Affine2 turn{x, y, {}};
    return {turn.Apply(inner.x), turn.Apply(inner.y), Apply(inner.origin)};
  }
  Affine2 Inverse() const;  // the zero place for one that can't be inverted
};

// Draws the user interface. Coordinates are those of `place`, which leads to screen pixels with the
// origin in the lower left corner.
class Painter {
 public:
  virtual ~Painter() = default;
  struct Box {
    Rect rect;
    Color color;
    float radius = 0;                // of the corners
    float outline = 0;               // width of a frame in place of a filled box
    const Sprite* sprite = nullptr;  // tinted with the colour
    const Texture* texture = nullptr;
    float shade = 0;  // how much darker the lower edge is, 0..1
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
