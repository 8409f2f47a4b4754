#pragma once

#include "engine/base/Math.h"

// The skeleton that all made characters share. Right is +x, they look along +z; an arm or a leg
// hangs down its own -y.
struct Bone {
  const char* name;
  const char* parent;  // null: the skeleton itself
  engine::Vec3 at;
};
inline constexpr Bone kBones[] = {
    {"Bip01", nullptr, {0, .95f, 0}},         {"Spine", "Bip01", {0, .06f, 0}},
    {"Head", "Spine", {0, .45f, 0}},          {"LeftArm", "Spine", {-.19f, .37f, 0}},
    {"L_ForeArm", "LeftArm", {0, -.26f, 0}},  {"LeftHand", "L_ForeArm", {0, -.24f, 0}},
    {"L_SSang", "LeftHand", {0, -.05f, 0}},   {"RightArm", "Spine", {.19f, .37f, 0}},
    {"R_ForeArm", "RightArm", {0, -.26f, 0}}, {"RightHand", "R_ForeArm", {0, -.24f, 0}},
    {"Sword", "RightHand", {0, -.05f, 0}},    {"R_SSang", "RightHand", {0, -.05f, 0}},
    {"Lute", "Spine", {0, .2f, -.2f}},        {"Cape", "Spine", {0, .4f, -.1f}},
    {"LeftLeg", "Bip01", {-.085f, -.02f, 0}}, {"L_Calf", "LeftLeg", {0, -.44f, 0}},
    {"LeftFoot", "L_Calf", {0, -.42f, 0}},    {"RightLeg", "Bip01", {.085f, -.02f, 0}},
    {"R_Calf", "RightLeg", {0, -.44f, 0}},    {"RightFoot", "R_Calf", {0, -.42f, 0}},
};

// The ways to fight, which set how a weapon looks and is moved.
enum class Weapon {
  Sword,
  Sabre,
  Zither,
  TwinSwords,
  GreatSabre,
  Mandolin,
  BroadSabre,
  Spear,
  Lute
};
constexpr Weapon WeaponOf(int tribe, int kind) {  // both from 1
  return static_cast<Weapon>((tribe - 1) * 3 + kind - 1);
}
