/*
 * Turns the improvement of gear into an effect number and the bones that carry it: a base number
 * plus a step from 1 to 5.
 */
#include "client/VHGame/VHAvatar/VHEnhanceGlow.h"

static constexpr int kStrongest = 1000;
static constexpr int kAllSockets = 5;

int VHEnhanceGlow::GetImproveIdx(int improve) {
  int idx = 0;
  // Counts the thresholds reached: 35 passes 11, 21 and 31, so the step is 3.
  for (const int least : {11, 21, 31, 40, kStrongest}) idx += improve >= least;
  return idx;
}

VHEnhanceGlow VHEnhanceGlow::OfBody(int improve) {
  const int idx = GetImproveIdx(improve);
  return idx > 0 ? VHEnhanceGlow{600 + idx, "Spine"} : VHEnhanceGlow{};
}

VHEnhanceGlow VHEnhanceGlow::OfWeapon(int tribe, int weapon, int improve) {
  static constexpr VHEnhanceGlow kGlows[3][3] = {
      {{610, "Sword"}, {620, "Sword"}, {630, "R_ForeArm"}},
      {{640, "L_SSang", "R_SSang"}, {650, "Sword"}, {660, "Sword"}},
      {{670, "L_SSang"}, {680, "R_SSang"}, {690, "R_ForeArm"}},
  };
  const int idx = GetImproveIdx(improve);
  if (idx == 0 || tribe < 1 || tribe > 3 || weapon < 1 || weapon > 3) return {};
  // Tribe 2 with weapon 1 at 25 takes 640 and adds step 2: effect 642, on both bones.
  VHEnhanceGlow glow = kGlows[tribe - 1][weapon - 1];
  glow.effect += idx;
  return glow;
}

VHEnhanceGlow VHEnhanceGlow::OfSockets(int tribe, int weapon, int socketCount) {
  return OfWeapon(tribe, weapon, socketCount >= kAllSockets ? kStrongest : 0);
}
