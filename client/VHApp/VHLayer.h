/*
 * Numbers the layers and combines them into the masks that ray casts filter by. A layer's number
 * is its place in NAMES, and the constants repeat those numbers by hand, so both must change
 * together.
 */
#pragma once

#include <cstdint>
#include <string_view>

// What an object is to cameras and ray casts: each layer is one bit of a 32-bit mask.
namespace VHLayer {

inline constexpr std::string_view NAMES[] = {
    "Default", "UI",  "UI_PS",  "MONSTER", "BULLET_ONLY", "TERRAIN",   "FBX",        "WATER",
    "PLAYER",  "PET", "EFFECT", "NPC",     "TREE",        "MY_PLAYER", "PICK_BLOCK",
};
// The case counts: "Default" gives 0, but "DEFAULT" gives -1.
constexpr int NameToLayer(std::string_view name) {  // -1: no such layer
  int layer = 0;
  for (const auto each : NAMES) {
    if (each == name) return layer;
    ++layer;
  }
  return -1;
}

inline constexpr int DEFAULT = 0, UI = 1, UI_PS = 2, MONSTER = 3, BULLET_ONLY = 4, TERRAIN = 5,
                     FBX = 6, WATER = 7, PLAYER = 8, PET = 9, EFFECT = 10, NPC = 11, TREE = 12,
                     MY_PLAYER = 13, PICK_BLOCK = 14;

// Layers must be from 0 to 31. TERRAIN, FBX, TREE and WATER give 32 + 64 + 4096 + 128 = 4320; no
// layers give 0.
template <typename... Layer>
constexpr std::uint32_t Mask(Layer... layers) {
  return (0u | ... | (1u << layers));
}
inline constexpr std::uint32_t LM_CHECK_BULLET = Mask(TERRAIN, FBX, TREE, WATER);
inline constexpr std::uint32_t LM_CHECK_Y_COORD = LM_CHECK_BULLET | Mask(BULLET_ONLY);
inline constexpr std::uint32_t LM_CHECK_MOVE = LM_CHECK_Y_COORD;
inline constexpr std::uint32_t LM_CHECK_AUTO_MOVE_FOR_PC = Mask(PLAYER, MY_PLAYER, NPC, MONSTER);
inline constexpr std::uint32_t LM_CHECK_MOVE_FOR_PC = LM_CHECK_MOVE | LM_CHECK_AUTO_MOVE_FOR_PC;
inline constexpr std::uint32_t LM_CHECK_MINI_MAP_PICK = LM_CHECK_Y_COORD | Mask(PICK_BLOCK);
}  // namespace VHLayer

// Stops the build if a name is inserted before either of these without renumbering; the other
// pairs are not compared.
static_assert(VHLayer::NameToLayer("WATER") == VHLayer::WATER &&
              VHLayer::NameToLayer("PICK_BLOCK") == VHLayer::PICK_BLOCK);
