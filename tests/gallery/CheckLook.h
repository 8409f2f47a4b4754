#pragma once

#include <string>
#include <vector>

#include "engine/scene/GameObject.h"

inline constexpr float kLeastTextSize = 20;  // units; smaller can't be read on a phone
inline constexpr float kLeastTapSize = 64;   // units; a thumb misses smaller ones

// What a player would complain about on the present screen, each with the path of its object: a text,
// a picture or something to tap that leaves the screen or runs over the edge of the box that it
// stands on, one that is too small, a button that does nothing, and a text that the tables lack
// (`missing` is what such a text ends with). What scrolls may lie outside. Nothing of this may stand where `kept_free` does, but
// for its siblings.
std::vector<std::string> CheckLook(const std::string& missing,
                                   const engine::GameObject* kept_free = nullptr);
