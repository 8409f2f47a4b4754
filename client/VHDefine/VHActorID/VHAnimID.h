#pragma once

// The numbers of motions, put together from whose they are and which.

struct VHPCAnimID {
  // Riding motions have four digits: they share numbers with other characters' motions.
  static constexpr int Get(int tribe, int gender, int animIdx) {
    return tribe * 10000 + gender * 1000 + animIdx;
  }
};

struct VHMonsterAnimID {
  static constexpr int Get(int index, int animIdx) { return index * 100 + animIdx; }
};

struct VHNPCAnimID {
  static constexpr int Get(int index, int animIdx) { return index * 10 + animIdx; }
};

struct VHVehicleAnimID {
  static constexpr int Get(int index, int animIdx) { return index * 10 + animIdx; }
};
