#pragma once

#include <vector>

#include "tools/content/World.h"

struct Skill {
  int index;
  int tribe;   // 0: every tribe
  int weapon;  // 0: every weapon
  int grade;   // of an attack, 1 to 12; 0 for the others
  int level;   // of the player who can learn it
  Words name;
  const struct Boost* boost = nullptr;  // null: it does something else
};
const std::vector<Skill>& Skills();

constexpr int kPlainAttack = 299;  // stands among the skills, but nobody learns it

constexpr int SkillIcon(int skill) {
  return 6000 + skill;
}

// How long the motions of fights run, 30 frames a second.
constexpr int kAttackFrames = 30, kSkillFrames = 60;
