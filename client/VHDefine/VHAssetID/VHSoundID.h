/*
 * Computes sound numbers from a base for each kind of source, with three digits for the motion
 * where there is one.
 */
#pragma once

// The numbers of sounds.
struct VHSoundID {
  static constexpr int SOUND_ID_PC = 10000000;
  static constexpr int SOUND_ID_MONSTER = 20000000;
  static constexpr int SOUND_ID_NPC = 30000000;
  static constexpr int SOUND_ID_EXTRA = 90000000;

  // animIdx must stay below 1000, or the number becomes that of the next model.
  static constexpr int GetMonsterSoundID(int resIdx, int animIdx) {
    return SOUND_ID_MONSTER + resIdx * 1000 + animIdx;
  }
  static constexpr int GetNpcSoundId(int resIdx, int animIndx) {
    return SOUND_ID_NPC + resIdx * 1000 + animIndx;
  }
  static constexpr int GetExtraSoundID(int index) { return SOUND_ID_EXTRA + index; }
  // Takes no base: tribe 1 and gender 1 give 4 * 1000000 + 7001033 = 11001033. Gender shifts the
  // tribe by 3, so tribes 0 and 3 would collide across genders.
  static constexpr int GetPCFastRunSoundID(int tribe, int gender) {
    return (tribe + gender * 3) * 1000000 + 7001033;
  }
};
