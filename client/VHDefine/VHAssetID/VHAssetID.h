/*
 * Packs the parts of a model's identity into one decimal number. The kinds share numbers, so a
 * number means something only together with its kind: monster 12 with skin 3 and pet 12 with model
 * 3 both give 1203.
 */
#pragma once

// The numbers of models.
struct VHAssetID {
  // Tribe 1, nangin 2, gender 0, part 3 and resIdx 7 give 1200307. nangin and gender must stay
  // below 10, part and resIdx below 100, or they carry into the digit before them.
  static constexpr int GetPCPartAssetID(int tribe, int nangin, int gender, int part, int resIdx) {
    return tribe * 1000000 + nangin * 100000 + gender * 10000 + part * 100 + resIdx;
  }
  static constexpr int GetMonsterAssetID(int resIdx, int skinIdx) { return resIdx * 100 + skinIdx; }
  static constexpr int GetNPCAssetID(int resIdx) { return resIdx; }
  static constexpr int GetVehicleAssetID(int resIdx) { return resIdx; }
  static constexpr int GetPetAssetID(int resIdx, int modelIdx) { return resIdx * 100 + modelIdx; }
};
