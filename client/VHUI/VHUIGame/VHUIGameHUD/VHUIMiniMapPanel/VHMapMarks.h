#pragma once

#include <array>
#include <optional>
#include <string_view>

#include "engine/base/Math.h"

class VHNPCActor;

// What the maps of a zone mark, as it is there now.

// The NPC of the current quest: who has it to give, or waits for its end.
struct VHQuestMark {
  const VHNPCActor* NPC = nullptr;  // null: nobody to go to
  bool IsComplete = false;
  static VHQuestMark Find(std::string_view who);  // `who` reports a quest that isn't known
};

// Where the tribes' stones stand: Jeong, Sa, Ma, Mon. None in a zone where nobody fights for them.
std::array<std::optional<engine::Vec3>, 4> VHFindTribeStones();
