#pragma once

#include "client/VHUtils/VHContentUtils/VHSkillUtil.h"

struct VHEffectUtil {
  // The effect that marks a party skill; 0 for any other skill.
  static constexpr int GetPartySkillEffectID(int skillIndex) {
    return VHSkillUtil::CheckPartySkillIndex(skillIndex) ? skillIndex + 9'999'925 : 0;
  }
};
