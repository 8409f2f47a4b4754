/*
 * Builds the chain of shrinking copies of a picture and does so on a worker thread when asked
 * through LevelMaker. MakeLevels premultiplies first and then halves each level into the space
 * behind it, so clear pixels don't bleed their colour into the smaller copies. Ask queues a wish,
 * Work takes it and stores the result, and Take collects it; one mutex guards both queues.
 */
#include "engine/graphics/PictureLevels.h"

#include <algorithm>
#include <cstring>
#include <iterator>

namespace engine {
namespace {

// Two of a pixel's four parts at once, each with room for 16 bits.
constexpr std::uint32_t kPair = 0x00ff00ff;

std::uint32_t PixelAt(const std::uint8_t* at) {
  std::uint32_t pixel;
  std::memcpy(&pixel, at, sizeof pixel);
  return pixel;
}

// Both parts are multiplied at once: 255 * 255 + 128 = 65153 still fits into 16 bits, so nothing
// spills into the neighbour. Adding the high byte makes up for dividing by 256: 200 at alpha 128
// gives 25728, then 25828 >> 8 = 100.
std::uint32_t PairTimes(std::uint32_t pair, std::uint32_t alpha) {  // divided by 255, rounded
  const std::uint32_t product = pair * alpha + 0x00800080;
  return (product + (product >> 8 & kPair)) >> 8 & kPair;
}

void Premultiply(const std::uint8_t* from, const std::uint8_t* end, std::uint8_t* to) {
  for (; from != end; from += 4, to += 4) {
    const std::uint8_t alpha = from[3];
    std::uint32_t pixel = PixelAt(from);
    if (alpha != 255)
      pixel = PairTimes(pixel & kPair, alpha) | PairTimes(pixel >> 8 & kPair, alpha) << 8;
    std::memcpy(to, &pixel, sizeof pixel);
    // Alpha was multiplied by itself above, so it is put back.
    to[3] = alpha;
  }
}

// A picture of half the size, each pixel the mean of four.
void Halve(const std::uint8_t* from, int width, int height, std::uint8_t* to) {
  // A side of 1 has no neighbour, so a step of 0 counts the same pixels twice. With an odd side
  // the last column or row is left out: 5 becomes 2.
  const std::size_t right = width > 1 ? 4 : 0, row = static_cast<std::size_t>(width) * 4;
  const std::size_t down = height > 1 ? row : 0;
  const int new_width = std::max(width / 2, 1), new_height = std::max(height / 2, 1);
  for (int y = 0; y < new_height; ++y) {
    const std::uint8_t* in = from + 2 * down * y;
    for (int x = 0; x < new_width; ++x, in += 2 * right, to += 4) {
      // Half of the divisor 4 rounds the mean: 1, 1, 0, 0 gives (2 + 2) >> 2 = 1.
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

std::size_t SizeOf(int width, int height) {
  return static_cast<std::size_t>(width) * static_cast<std::size_t>(height) * 4;
}

}  // namespace

std::vector<std::uint8_t> MakeLevels(std::span<const std::uint8_t> pixels, int width, int height) {
  if (width <= 0 || height <= 0 || pixels.size() < SizeOf(width, height)) return {};
  std::size_t all = SizeOf(width, height);
  // Must shrink just as the loop below does, which writes without checking for space. 4x2 needs 32
  // + 8 + 4 = 44 bytes.
  for (int w = width, h = height; w > 1 || h > 1;) {
    w = std::max(w / 2, 1);
    h = std::max(h / 2, 1);
    all += SizeOf(w, h);
  }
  std::vector<std::uint8_t> levels(all);
  std::uint8_t* at = levels.data();
  Premultiply(pixels.data(), pixels.data() + SizeOf(width, height), at);
  while (width > 1 || height > 1) {
    std::uint8_t* next = at + SizeOf(width, height);
    Halve(at, width, height, next);
    at = next;
    width = std::max(width / 2, 1);
    height = std::max(height / 2, 1);
  }
  return levels;
}

void LevelMaker::Ask(std::uint64_t picture, Unpack unpack, int width, int height) {
  {
    const std::lock_guard lock(mutex_);
    wishes_.push_back({picture, std::move(unpack), width, height});
  }
  wished_.notify_one();
  // thread_ is used outside the lock, so calls of Ask must not overlap.
  if (!thread_.joinable())
    thread_ = std::jthread([this](const std::stop_token& stop) { Work(stop); });
}

void LevelMaker::Take(std::deque<std::pair<std::uint64_t, Levels>>& out) {
  const std::lock_guard lock(mutex_);
  std::ranges::move(ready_, std::back_inserter(out));
  ready_.clear();
}

void LevelMaker::Work(const std::stop_token& stop) {
  std::unique_lock lock(mutex_);
  // The wait also returns true on a stop if wishes are left, so the second test is what drops
  // them.
  while (wished_.wait(lock, stop, [this] { return !wishes_.empty(); }) && !stop.stop_requested()) {
    const Wish wish = std::move(wishes_.front());
    wishes_.pop_front();
    // Unpacking and halving run unlocked, so that Ask and Take don't wait for them.
    lock.unlock();
    Levels levels = MakeLevels(wish.unpack(), wish.width, wish.height);
    lock.lock();
    ready_.emplace_back(wish.picture, std::move(levels));
  }
}

}  // namespace engine
