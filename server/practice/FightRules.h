#pragma once

#include "server/practice/Strengths.h"

// What a monster can take and do, and what it brings.
struct Prey {
  int level = 1;
  int life = 300;
  Strengths strengths;
  float radius = 0.5f;
  float experience = 50;
  int silver = 25;
  bool is_boss = false;
  bool shoots = false;
  bool is_stone = false;  // of a tribe: it only stands there
};

// What monsters and skills are like: from the design tables, or by the same rough rule for all while
// they aren't loaded.
namespace FightRules {

Prey PreyOf(int monster_index);

struct Vitals {
  int life = 1000, mana = 1000;
};
Vitals VitalsOf(const G_AVATAR_INFO& avatar);

int ManaFor(int skill, int grade);
float StunChance(int skill, int grade, bool frees);  // in percent
double StunSeconds(int skill, int grade);
float ExperienceOfLevel(int level);  // 0 for the last one

struct Buff {  // of a player who cast a skill on itself
  int slot = -1;
  int strength = 0;  // in thousandths
  int seconds = 0;
};
Buff BuffOf(int skill, int grade);

}  // namespace FightRules
