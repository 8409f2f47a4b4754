#include "engine/window/GlPictures.h"

#include <epoxy/gl.h>

#include <algorithm>
#include <bit>
#include <cstring>
#include <span>
#include <vector>

namespace engine {
namespace {

constexpr std::int64_t kKeptFrames = 600;

// More than that in one frame makes it last too long.
constexpr std::size_t kBytesPerFrame = 1 << 20;

using Pixels = std::span<const std::uint8_t>;

// Two of a pixel's four parts at once, each with room for 16 bits.
constexpr std::uint32_t kPair = 0x00ff00ff;

std::uint32_t PixelAt(const std::uint8_t* at) {
  std::uint32_t pixel;
  std::memcpy(&pixel, at, sizeof pixel);
  return pixel;
}

std::uint32_t PairTimes(std::uint32_t pair, std::uint32_t alpha) {  // divided by 255, rounded
  const std::uint32_t product = pair * alpha + 0x00800080;
  return (product + (product >> 8 & kPair)) >> 8 & kPair;
}

// Empty if all are opaque, and so remain as they are.
std::vector<std::uint8_t> Premultiplied(Pixels pixels) {
  std::size_t first = 0;
  while (first < pixels.size() && pixels[first + 3] == 255) first += 4;
  if (first == pixels.size()) return {};
  std::vector<std::uint8_t> out(pixels.begin(), pixels.end());
  for (std::size_t i = first; i < out.size(); i += 4) {
    const std::uint8_t alpha = out[i + 3];
    const std::uint32_t pixel = PixelAt(&out[i]);
    const std::uint32_t product =
        PairTimes(pixel & kPair, alpha) | PairTimes(pixel >> 8 & kPair, alpha) << 8;
    std::memcpy(&out[i], &product, sizeof product);
    out[i + 3] = alpha;
  }
  return out;
}

// A picture of half the size, each pixel the mean of four. It may take the place of the larger one.
void Halve(const std::uint8_t* from, int width, int height, std::uint8_t* to) {
  const std::size_t right = width > 1 ? 4 : 0, row = static_cast<std::size_t>(width) * 4;
  const std::size_t down = height > 1 ? row : 0;
  const int new_width = std::max(width / 2, 1), new_height = std::max(height / 2, 1);
  for (int y = 0; y < new_height; ++y) {
    const std::uint8_t* in = from + 2 * down * y;
    for (int x = 0; x < new_width; ++x, in += 2 * right, to += 4) {
      std::uint32_t even = 0x00020002, odd = 0x00020002;
      for (const std::size_t place : {std::size_t{0}, right, down, right + down}) {
        const std::uint32_t pixel = PixelAt(in + place);
        even += pixel & kPair;
        odd += pixel >> 8 & kPair;
      }
      const std::uint32_t mean = (even >> 2 & kPair) | (odd >> 2 & kPair) << 8;
      std::memcpy(to, &mean, sizeof mean);
    }
  }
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
  new_bytes_ += size;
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
    if (own.empty()) own.resize(size / 2);
    Halve(pixels.data(), width, height, own.data());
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

bool GlPictures::MustWait(const Texture& texture) const {
  return new_bytes_ > kBytesPerFrame && !pictures_.contains(texture.id);
}

void GlPictures::EndFrame() {
  new_bytes_ = 0;
  if (++frame_ % 60) return;
  std::erase_if(pictures_, [&](const auto& entry) {
    if (frame_ - entry.second.last_frame < kKeptFrames) return false;
    glDeleteTextures(1, &entry.second.name);
    return true;
  });
}

}  // namespace engine
