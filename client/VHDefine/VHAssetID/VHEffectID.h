/*
 * Names the fixed visual effects and computes the numbers of those that belong to a monster's
 * motion. The fixed ones all lie below EFF_ID_PC, so they can't meet the ranges that start at the
 * two bases. Bullets use the same bases, so an effect and a bullet may have equal numbers;
 * VHPoolID keeps their pools apart.
 */
#pragma once

// The numbers of visual effects.
struct VHEffectID {
  static constexpr int EFF_ID_PC = 10000000;
  static constexpr int EFF_ID_MONSTER = 20000000;

  static constexpr int TARGET_BLUE = 200;
  static constexpr int TARGET_RED = 201;
  static constexpr int HIT_DEFAULT = 300;
  static constexpr int HIT_DEFAULT_CRI = 301;
  static constexpr int HIT_STONE_DEFAULT = 302;
  static constexpr int HIT_STONE_DEFAULT_CRI = 303;
  static constexpr int BULLET_HIT = 304;
  static constexpr int LEVEL_UP = 310;
  static constexpr int AFTER_TELEPORT = 311;
  static constexpr int RETURN_HOME = 312;
  static constexpr int NINE_TOWER_LEADER = 313;
  static constexpr int EFFECT_RANK_1 = 314;
  static constexpr int EFFECT_RANK_2 = 315;
  static constexpr int EFFECT_RANK_3 = 316;
  static constexpr int EFFECT_TRIBE_MASTER = 317;
  static constexpr int FAST_RUN = 400;
  static constexpr int LONG_JUMP = 401;
  static constexpr int CATAPULT_PROJ_EXPLOSION = 500;
  // A name made of a number repeats its value, so the two have to change together.
  static constexpr int _700 = 700;
  static constexpr int _2008 = 2008;
  static constexpr int _2010 = 2010;
  static constexpr int AVATAR_DEBUFF = 2011;
  static constexpr int _2108 = 2108;
  static constexpr int _2110 = 2110;
  static constexpr int CAST_PARTY_SKILL = 3000;
  static constexpr int PICK = 1001001;
  static constexpr int PORTAL_01 = 1067001;
  static constexpr int PORTAL_02 = 1067002;

  // Model 30 with motion 5 gives 20030005. animIdx has to stay below 1000: motion 1000 of model 30
  // would get the number of motion 0 of model 31.
  static constexpr int GetMonsterEffectID(int resIdx, int animIdx) {
    return EFF_ID_MONSTER + resIdx * 1000 + animIdx;
  }
};
