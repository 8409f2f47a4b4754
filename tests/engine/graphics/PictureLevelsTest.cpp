/*
 * Checks how a picture's smaller levels are computed and how LevelMaker produces them on another
 * thread. Ask queues a job under a number, and Take moves finished results into the caller's queue
 * in the order they were asked for.
 */
#include "engine/graphics/PictureLevels.h"

#include <doctest/doctest.h>

#include <chrono>

using namespace engine;

using Bytes = std::vector<std::uint8_t>;

TEST_CASE("a picture is followed by its smaller copies, premultiplied") {
  // 3 x 2: the last column has no part in the smaller copy
  const Bytes pixels = {255, 0, 0, 255, 200, 100, 50,  0,   9, 9, 9, 255,
                        255, 0, 0, 255, 0,   0,   255, 128, 9, 9, 9, 255};
  const Bytes levels = MakeLevels(pixels, 3, 2);
  // Six pixels and then one, of four bytes each.
  REQUIRE(levels.size() == (6 + 1) * 4);
  CHECK(Bytes(levels.begin() + 4, levels.begin() + 8) == Bytes{0, 0, 0, 0});
  CHECK(Bytes(levels.begin() + 16, levels.begin() + 20) == Bytes{0, 0, 128, 128});
  // The mean of the left four premultiplied pixels: red (255 + 0 + 255 + 0) / 4 rounds to 128,
  // blue 128 / 4 is 32, and alpha 638 / 4 rounds to 160.
  CHECK(Bytes(levels.end() - 4, levels.end()) == Bytes{128, 0, 32, 160});
  CHECK(MakeLevels(Bytes(4, 7), 1, 1).size() == 4);
  CHECK(MakeLevels(pixels, 3, 3).empty());
  CHECK(MakeLevels({}, 0, 0).empty());
}

TEST_CASE("levels are made in order beside the main thread, and its end doesn't wait for all") {
  std::deque<std::pair<std::uint64_t, LevelMaker::Levels>> ready;
  LevelMaker maker;
  maker.Ask(
      7, [] { return Bytes(4, 255); }, 1, 1);
  maker.Ask(
      3, [] { return Bytes(); }, 1, 1);  // damaged
  while (ready.size() < 2) {
    maker.Take(ready);
    std::this_thread::yield();
  }
  CHECK(ready[0] == std::pair(std::uint64_t{7}, Bytes(4, 255)));
  // A damaged picture is answered too, with no bytes, so whoever asked isn't left waiting.
  CHECK(ready[1] == std::pair(std::uint64_t{3}, Bytes()));
  // Run to the end, these jobs would take at least 50 seconds. The destructor has to drop those
  // still waiting.
  for (int i = 0; i < 1000; ++i)
    maker.Ask(
        1,
        [] {
          std::this_thread::sleep_for(std::chrono::milliseconds(50));
          return Bytes();
        },
        1, 1);
}
