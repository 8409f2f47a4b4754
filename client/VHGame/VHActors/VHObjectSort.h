#pragma once

// The sorts of world objects, as the server numbers them.
namespace VHObjectSort {
inline constexpr int NONE = 0, PLAYER = 1, NPC = 2, MONSTER = 3, ITEM = 4;
}
