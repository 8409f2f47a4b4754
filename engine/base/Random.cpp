#include "engine/base/Random.h"

#include <random>

namespace engine {
namespace {
std::mt19937 dice;
}

void SeedRandom(std::uint32_t seed) {
  dice.seed(seed);
}

int RandomInt(int first, int end) {
  return end > first ? std::uniform_int_distribution<int>(first, end - 1)(dice) : first;
}

float RandomFloat(float low, float high) {
  return low + (high - low) * static_cast<float>(dice() / 4294967296.0);
}

}  // namespace engine
