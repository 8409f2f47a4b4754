#pragma once

#include <cstdint>
#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "engine/base/Math.h"

namespace engine {

// A picture in memory: rows of RGBA bytes from the top. One from a file stays packed: `unpack` gives
// its pixels on any thread. Whoever draws may keep what it made of it under `id`, which no other
// texture ever has.
struct Texture {
  Texture();
  std::string name;
  int width = 0, height = 0;
  mutable std::vector<std::uint8_t> pixels;  // of a packed one once somebody has asked for them
  std::function<std::vector<std::uint8_t>()> unpack;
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

}  // namespace engine
