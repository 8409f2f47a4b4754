#pragma once

#include <array>

#include "client/VHDefine/VHStrID.h"

// What a new character can be. Everything counts from 0: three tribes, male and female, three kinds
// of weapons.
struct VHCharLooks {
  struct MaxType {
    int heads, faces;
  };
  static constexpr std::array<MaxType, 3> _HeadFace_MaxType_M{{{15, 6}, {15, 6}, {13, 13}}};
  static constexpr std::array<MaxType, 3> _HeadFace_MaxType_W{{{18, 2}, {18, 2}, {14, 7}}};
  static constexpr MaxType CountOf(int tribe, int gender) {
    return gender == 0 ? _HeadFace_MaxType_M[tribe] : _HeadFace_MaxType_W[tribe];
  }

  // One step on, from the last to the first and back.
  static constexpr int CircleIndex(int cur, int dir, int max) {
    const int next = cur + dir;
    return next < 0 ? max - 1 : next >= max ? 0 : next;
  }

  // ---- Texts
  static constexpr int WeaponNameID[3][3] = {{10070_str, 10071_str, 10072_str},
                                             {10074_str, 10073_str, 10075_str},
                                             {10076_str, 10077_str, 10078_str}};
  static constexpr int TribeInfoID[3] = {13247_str, 13265_str, 13281_str};
  static constexpr int NUM_WEAPON_INFOS = 5;
  static constexpr int WeaponInfoID[3][3] = {  // the first of them
      {13249_str, 13255_str, 13260_str},
      {13271_str, 13266_str, 13276_str},
      {13282_str, 13287_str, 13292_str}};

  // Whether the server takes no new characters of that tribe.
  static bool IsTribeClosed(int tribe);
};
