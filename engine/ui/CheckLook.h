#pragma once

#include <string>
#include <vector>

namespace engine {

inline constexpr float kLeastTextSize = 20;  // units; smaller can't be read on a phone

// What a player would complain about on the present screen, each with the path of its object: a
// button or text that leaves the screen, a text that runs over the edge of the box that it stands
// on or is too small, and one that the tables lack (`missing` is what such a text ends with). What
// scrolls may lie outside.
std::vector<std::string> CheckLook(const std::string& missing);

}  // namespace engine
