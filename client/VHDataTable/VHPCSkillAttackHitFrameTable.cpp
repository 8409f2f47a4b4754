/*
 * Keeps one list of hit frames for each skill number from 0 to 156. Setup clears and refills the
 * lists, CHECK_HIT_FRAME searches the one of the given skill.
 */
#include "client/VHDataTable/VHPCSkillAttackHitFrameTable.h"

#include <stdexcept>

#include "client/VHDataTable/HitFrames.h"

using R = VH_SKILL_ATTACK_HIT_DATA;

const TableFile<R> VHPCSkillAttackHitFrameTable::File = {
    {"VHPCSkillAttackHitFrameTable.Setup", "pc_skill_attack_hit_frame"},
    {
        {0, Field<&R::mSkill>},
        {1, Field<&R::mCount>},
        {2, CountedFrames<R>},
    },
};

std::vector<int> VHPCSkillAttackHitFrameTable::_HIT_FRAMES[157];

void VHPCSkillAttackHitFrameTable::Initialize() {
  for (auto& frames : _HIT_FRAMES) frames.clear();
}

void VHPCSkillAttackHitFrameTable::Setup() {
  Initialize();
  LoadRows(File, [](const R& row) {
    // Skills count from 0, so the number is the index itself; 157 is already too high.
    if (row.mSkill < 0 || row.mSkill >= std::ssize(_HIT_FRAMES)) {
      throw std::out_of_range("no such skill");
    }
    _HIT_FRAMES[row.mSkill] = row.mFrames;
  });
}

bool VHPCSkillAttackHitFrameTable::CHECK_HIT_FRAME(float frame, int skillIndex) {
  // The bounds come first, so an unknown skill gives false without touching the array.
  return skillIndex >= 0 && skillIndex < std::ssize(_HIT_FRAMES) &&
         HitsAt(_HIT_FRAMES[skillIndex], frame, 1);
}
