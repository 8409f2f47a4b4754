#pragma once

#include <cstdint>
#include <string>
#include <vector>

struct VH_SKILL_DATA;
struct VHSkillAbility;

namespace VHEnum {
enum class E_SKill_DATA_TYPE : std::uint8_t { None = 0, COMMON, ATTACK, BUFF, PARTY };
}

// What the current avatar can learn, what it costs, and how its skills are written.
struct VHSkillRules {
  // The skills on a tab of the skill screen: those learned, and those that everybody may learn.
  static std::vector<int> SkillsOf(VHEnum::E_SKill_DATA_TYPE tab);

  static int PriceOf(const VH_SKILL_DATA& skill);    // of its next level, in skill points
  static int ReasonNot(const VH_SKILL_DATA& skill);  // string id of why it can't rise, or 0

  static std::string LevelText(const VH_SKILL_DATA& skill, int level);
  // A value of an ability, and what levels from equipment and qigong add to it.
  static std::string AbilityText(const VHSkillAbility& ability, int addedLevels);
};
