#pragma once

#include <condition_variable>
#include <cstdint>
#include <deque>
#include <functional>
#include <mutex>
#include <span>
#include <thread>
#include <utility>
#include <vector>

namespace engine {

// A picture as it is drawn: premultiplied, and followed by smaller and smaller copies of itself, each
// half the size of the one before, down to a single pixel. Empty if the pixels don't suffice.
std::vector<std::uint8_t> MakeLevels(std::span<const std::uint8_t> pixels, int width, int height);

// Makes levels beside the main thread, for pictures known by a number.
class LevelMaker {
 public:
  using Levels = std::vector<std::uint8_t>;
  using Unpack = std::function<std::vector<std::uint8_t>()>;

  void Ask(std::uint64_t picture, Unpack unpack, int width, int height);
  // Those that are ready, in the order in which they were asked for.
  void Take(std::deque<std::pair<std::uint64_t, Levels>>& out);

 private:
  struct Wish {
    std::uint64_t picture;
    Unpack unpack;
    int width, height;
  };
  void Work(const std::stop_token& stop);

  std::mutex mutex_;
  std::condition_variable_any wished_;
  std::deque<Wish> wishes_;
  std::vector<std::pair<std::uint64_t, Levels>> ready_;
  std::jthread thread_;  // from the first wish on; last, so that it ends before what it uses
};

}  // namespace engine
