#pragma once

#include "client/VHGlobalData/ObjectRecords.h"
#include "server/practice/Dice.h"

// How a blow ends, as the client is told.
struct Blow {
  enum Result { kMiss = 0, kHit = 1, kCritical = 2, kStun = 3, kFree = 4 };
  int result = kMiss;
  int damage = 0;
};

// What a monster can take and do, and what it brings.
struct Prey {
  int level = 1;
  int life = 300;
  int attack = 10;
  float radius = 0.5f;
  float experience = 50;
  int silver = 25;
  bool is_boss = false;
  bool shoots = false;
  bool is_stone = false;  // of a tribe: it only stands there
};

// How hard everybody strikes: from the design tables, or by the same rough rule for all while they
// aren't loaded.
namespace FightRules {

Prey PreyOf(int monster_index);

struct Vitals {
  int life = 1000, mana = 1000;
};
Vitals VitalsOf(const G_OBJECT_FOR_AVATAR& player);

// With a skill of that grade, or 0 for none.
Blow Strike(const G_OBJECT_FOR_AVATAR& by, int skill, int grade, Dice& dice);
Blow Strike(const Prey& by, Dice& dice);

int ManaFor(int skill, int grade);
double StunSeconds(int skill, int grade);
float ExperienceOfLevel(int level);  // 0 for the last one

struct Buff {  // of a player who cast a skill on itself
  int slot = -1;
  int strength = 0;  // in thousandths
  int seconds = 0;
};
Buff BuffOf(int skill, int grade);

}  // namespace FightRules
