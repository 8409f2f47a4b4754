#pragma once

#include <cstdint>
#include <random>

// Random numbers that are the same in each run and on each machine.
class Dice {
 public:
  explicit Dice(std::uint32_t seed = 1) : engine_(seed) {}

  int Roll(int first, int last) {  // both can come
    return first + static_cast<int>(engine_() % static_cast<std::uint32_t>(last - first + 1));
  }
  float Between(float low, float high) {
    return low + (high - low) * static_cast<float>(engine_() >> 8) / static_cast<float>(1 << 24);
  }

 private:
  std::mt19937 engine_;
};
