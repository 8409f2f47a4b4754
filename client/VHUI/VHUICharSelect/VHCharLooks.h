#pragma once

#include <array>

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
  static constexpr int WeaponNameID[3][3] = {
      {10070, 10071, 10072}, {10074, 10073, 10075}, {10076, 10077, 10078}};
  static constexpr int TribeInfoID[3] = {13247, 13265, 13281};
  static constexpr int NUM_WEAPON_INFOS = 5;
  static constexpr int WeaponInfoID[3][3] = {  // the first of them
      {13249, 13255, 13260},
      {13271, 13266, 13276},
      {13282, 13287, 13292}};

  // Whether the server takes no new characters of that tribe.
  static bool IsTribeClosed(int tribe);
};
