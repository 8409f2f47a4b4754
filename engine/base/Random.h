#pragma once

#include <cstdint>

namespace engine {

// The game's dice. They start alike in every test; the program seeds them once.
void SeedRandom(std::uint32_t seed);
int RandomInt(int first, int end);  // `end` itself never comes; `first` if there is no choice

}  // namespace engine
