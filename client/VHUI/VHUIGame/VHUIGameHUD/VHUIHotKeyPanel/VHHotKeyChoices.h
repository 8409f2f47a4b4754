#pragma once

#include <vector>

// What can lie on a key, as its register dialog lists it.
struct VHHotKeyChoice {
  static constexpr int CLEAR_INDEX = 999;  // empties the key
  static constexpr int DEFAULT_ATTACK_INDEX = 299;

  int Index = 0;
  bool IsSkill = false;

  friend bool operator==(const VHHotKeyChoice&, const VHHotKeyChoice&) = default;

  static std::vector<VHHotKeyChoice> ForQuickSlot();    // things of the bag, and skills
  static std::vector<VHHotKeyChoice> ForSkillButton();  // of the weapon in hand
};
