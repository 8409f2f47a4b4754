#pragma once

#include "server/practice/Dice.h"

struct G_AVATAR_INFO;
struct G_OBJECT_FOR_AVATAR;

// How a blow ends, as the client is told.
struct Blow {
  enum Result { kMiss = 0, kHit = 1, kCritical = 2, kStun = 3, kFree = 4, kReflected = 5 };
  int result = kMiss;
  int damage = 0;
};

// What a fighter brings into a fight, however it has grown. Chances and shares are percentages.
struct Strengths {
  float attack = 10, defence = 0;
  float accuracy = 100, evasion = 50;
  float element_attack = 0, element_defence = 0;
  float critical = 0, critical_defence = 0;
  float shield = 0;     // of each blow
  float next_blow = 0;  // more damage, once
  float deadly = 0, reflection = 0, stun_resistance = 0;

  // Of a player: the numbers of its character page, and the buffs that run.
  static Strengths Of(const G_AVATAR_INFO& avatar, const G_OBJECT_FOR_AVATAR& player);
  static Strengths OfMonster(int level);  // those of somebody who has nothing but the level
};

// What a skill makes of a blow.
struct Technique {
  float damage = 1, element = 1, accuracy = 1;

  static Technique Of(int skill, int grade);  // the plain blow for none
  Technique operator*(float times) const { return {damage * times, element * times, accuracy}; }
};

Blow Settle(const Strengths& by, const Strengths& on, const Technique& technique, Dice& dice);
