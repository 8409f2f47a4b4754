/*
 * All callers draw from one generator, so their order decides who gets which number.
 */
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
  // The distribution includes both bounds, hence `end - 1`.
  return end > first ? std::uniform_int_distribution<int>(first, end - 1)(dice) : first;
}

}  // namespace engine
