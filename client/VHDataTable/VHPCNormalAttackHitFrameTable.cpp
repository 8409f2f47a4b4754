/*
 * Loads the frames in which normal attacks hit into a fixed 3 by 3 by 3 grid and answers from it
 * whether a frame is a hit. Setup empties and fills the grid, CHECK_HIT_FRAME reads it, and both
 * pass their numbers through InGrid first.
 */
#include "client/VHDataTable/VHPCNormalAttackHitFrameTable.h"

#include <stdexcept>

#include "client/VHDataTable/HitFrames.h"

using R = VH_NORMAL_ATTACK_HIT_DATA;

const TableFile<R> VHPCNormalAttackHitFrameTable::File = {
    {"VHPCNormalAttackHitFrameTable.Setup", "pc_normal_attack_hit_frame"},
    {
        {0, Field<&R::mTribe>},
        {1, Field<&R::mWeapon>},
        {2, Field<&R::mCount>},
        {3, CountedFrames<R>},
    },
};

std::vector<int> VHPCNormalAttackHitFrameTable::_HIT_FRAMES[3][3][3];

static bool InGrid(int tribe, int weapon, int sort) {
  const auto in_range = [](int n) { return n >= 1 && n <= 3; };
  return in_range(tribe) && in_range(weapon) && in_range(sort);
}

void VHPCNormalAttackHitFrameTable::Initialize() {
  for (auto& tribe : _HIT_FRAMES) {
    for (auto& weapon : tribe) {
      for (auto& frames : weapon) frames.clear();
    }
  }
}

void VHPCNormalAttackHitFrameTable::Setup() {
  Initialize();
  LoadRows(File, [](const R& row) {
    // Must come before the write, which takes 1 off each number: tribe 2, weapon 1, count 3 goes
    // to [1][0][2], while a 0 would index before the array.
    if (!InGrid(row.mTribe, row.mWeapon, row.mCount)) {
      throw std::out_of_range("no such tribe, weapon or sort of attack");
    }
    _HIT_FRAMES[row.mTribe - 1][row.mWeapon - 1][row.mCount - 1] = row.mFrames;
  });
}

bool VHPCNormalAttackHitFrameTable::CHECK_HIT_FRAME(float frame, int tribe, int weapon,
                                                    int atkSort) {
  // && stops at a failed InGrid, so a 0 or a 4 gives false and is not used as an index.
  return InGrid(tribe, weapon, atkSort) &&
         HitsAt(_HIT_FRAMES[tribe - 1][weapon - 1][atkSort - 1], frame, 2);
}
