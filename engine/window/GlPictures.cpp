#include "engine/window/GlPictures.h"

#include <epoxy/gl.h>

#include <algorithm>
#include <bit>
#include <span>
#include <vector>

namespace engine {
namespace {

constexpr std::int64_t kKeptFrames = 600;

using Pixels = std::span<const std::uint8_t>;

// Empty if all are opaque, and so remain as they are.
std::vector<std::uint8_t> Premultiplied(Pixels pixels) {
  std::size_t first = 0;
  while (first < pixels.size() && pixels[first + 3] == 255) first += 4;
  if (first == pixels.size()) return {};
  std::vector<std::uint8_t> out(pixels.begin(), pixels.end());
  for (std::size_t i = first; i < out.size(); i += 4)
    for (std::size_t part = i; part < i + 3; ++part)
      out[part] = static_cast<std::uint8_t>((out[part] * out[i + 3] + 127) / 255);
  return out;
}

// A picture of half the size, each pixel the mean of four.
std::vector<std::uint8_t> Half(Pixels from, int width, int height) {
  const std::size_t right = width > 1 ? 4 : 0, row = static_cast<std::size_t>(width) * 4;
  const std::size_t down = height > 1 ? row : 0;
  const int new_width = std::max(width / 2, 1), new_height = std::max(height / 2, 1);
  std::vector<std::uint8_t> to(static_cast<std::size_t>(new_width) * new_height * 4);
  std::uint8_t* out = to.data();
  for (int y = 0; y < new_height; ++y) {
    const std::uint8_t* in = from.data() + 2 * down * y;
    for (int x = 0; x < new_width; ++x, in += 2 * right)
      for (int part = 0; part < 4; ++part)
        *out++ = static_cast<std::uint8_t>(
            (in[part] + in[part + right] + in[part + down] + in[part + right + down] + 2) / 4);
  }
  return to;
}

}  // namespace

GlPictures::~GlPictures() {
  for (const auto& [id, picture] : pictures_) glDeleteTextures(1, &picture.name);
}

unsigned GlPictures::Of(const Texture& texture) {
  if (const auto found = pictures_.find(texture.id); found != pictures_.end()) {
    found->second.last_frame = frame_;
    return found->second.name;
  }
  int width = texture.width, height = texture.height;
  const std::size_t size = static_cast<std::size_t>(width) * height * 4;
  if (size == 0 || texture.pixels.size() < size) return 0;
  Picture picture{0, frame_};
  glGenTextures(1, &picture.name);
  glBindTexture(GL_TEXTURE_2D, picture.name);
  const auto largest = static_cast<unsigned>(std::max(width, height));
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAX_LEVEL, std::bit_width(largest) - 1);
  Pixels pixels = Pixels(texture.pixels).first(size);
  std::vector<std::uint8_t> own = Premultiplied(pixels);
  if (!own.empty()) pixels = own;
  // Halved here: a driver without a graphics card first compiles a program for it.
  for (int level = 0;; ++level) {
    glTexImage2D(GL_TEXTURE_2D, level, GL_RGBA8, width, height, 0, GL_RGBA, GL_UNSIGNED_BYTE,
                 pixels.data());
    if (width == 1 && height == 1) break;
    own = Half(pixels, width, height);
    pixels = own;
    width = std::max(width / 2, 1);
    height = std::max(height / 2, 1);
  }
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR_MIPMAP_NEAREST);
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, GL_LINEAR);
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
  return pictures_.emplace(texture.id, picture).first->second.name;
}

void GlPictures::EndFrame() {
  if (++frame_ % 60) return;
  std::erase_if(pictures_, [&](const auto& entry) {
    if (frame_ - entry.second.last_frame < kKeptFrames) return false;
    glDeleteTextures(1, &entry.second.name);
    return true;
  });
}

}  // namespace engine
