#pragma once

// The numbers of icons that the code itself asks for.
struct VHIconID {
  static constexpr int NPC_QUEST_START = 100004;
  static constexpr int NPC_QUEST_END = 100005;
};
