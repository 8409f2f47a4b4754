/*
 * Gives each texture a number of its own and reads single pixels, unpacking a packed picture on
 * the first one asked for.
 */
#include "engine/graphics/Texture.h"

#include <atomic>

namespace engine {

static std::uint64_t NextTextureId() {
  static std::atomic<std::uint64_t> last = 0;
  // Counts up before returning, so the first id is 1.
  return ++last;
}

Texture::Texture() : id(NextTextureId()) {}

Color Texture::Pixel(int x, int y) const {
  if (x < 0 || y < 0 || x >= width || y >= height) return {0, 0, 0, 0};
  if (pixels.empty() && unpack) pixels = unpack();
  const std::size_t at = (static_cast<std::size_t>(y) * width + x) * 4;
  if (at + 4 > pixels.size()) return {0, 0, 0, 0};
  const auto part = [&](int i) { return pixels[at + i] / 255.f; };
  return {part(0), part(1), part(2), part(3)};
}

}  // namespace engine
