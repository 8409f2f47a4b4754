#pragma once

#include <vector>

template <class Row>
struct TableFile;

struct VH_SKILL_ATTACK_HIT_DATA {
  int mSkill = 0;
  int mCount = 0;
  std::vector<int> mFrames = {};
};

// In which frames of its motion a skill lands.
class VHPCSkillAttackHitFrameTable {
 public:
  static const TableFile<VH_SKILL_ATTACK_HIT_DATA> File;

  static void Initialize();
  static void Setup();
  static bool CHECK_HIT_FRAME(float frame, int skillIndex);

 private:
  static std::vector<int> _HIT_FRAMES[157];  // by skill
};
