#pragma once

#include <string>

// A motion clip, by the bundle it lies in, with the effect and sound that go with it (0 for none).
struct VH_ANIM_DATA {
  int mAnimID = 0;
  std::string mAnimName = {};
  std::string mBundleName = {};
  int mEffectID = 0;
  int mSoundID = 0;
};

struct VH_PC_ANIM_DATA : VH_ANIM_DATA {};
struct VH_MONSTER_ANIM_DATA : VH_ANIM_DATA {};
struct VH_NPC_ANIM_DATA : VH_ANIM_DATA {};
struct VH_VEHICLE_ANIM_DATA : VH_ANIM_DATA {};

// A server may send any number for a motion, a tribe or a gender: one that has no place among the
// assets' names stands for none.
constexpr int KnownInAssets(int number, int last) {
  return number >= 0 && number <= last ? number : 0;
}
constexpr int KnownMotion(int number) {
  return KnownInAssets(number, 9999);
}
