#pragma once

#include <vector>

template <class Row>
struct TableFile;

struct VH_NORMAL_ATTACK_HIT_DATA {
  int mTribe = 0, mWeapon = 0;
  int mCount = 0;  // also the sort of attack: the n-th has n hits
  std::vector<int> mFrames = {};
};

// In which frames of a motion a normal attack lands. Tribes, weapons and sorts count from 1 to 3.
class VHPCNormalAttackHitFrameTable {
 public:
  static const TableFile<VH_NORMAL_ATTACK_HIT_DATA> File;

  static void Initialize();
  static void Setup();
  static bool CHECK_HIT_FRAME(float frame, int tribe, int weapon, int atkSort);

 private:
  static std::vector<int> _HIT_FRAMES[3][3][3];
};
