#pragma once

#include <string_view>

// How strengthened gear glows: an effect on one bone or on two.
struct VHEnhanceGlow {
  int effect = 0;  // 0: no glow
  std::string_view bone_1 = {}, bone_2 = {};

  static int GetImproveIdx(int improve);  // 1 to 5; 0: not strong enough to glow
  static VHEnhanceGlow OfBody(int improve);
  static VHEnhanceGlow OfWeapon(int tribe, int weapon, int improve);
  // A weapon with all its sockets glows as the strongest do, once more.
  static VHEnhanceGlow OfSockets(int tribe, int weapon, int socketCount);
};
