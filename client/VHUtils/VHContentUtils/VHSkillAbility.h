#pragma once

#include <cstdint>

namespace VHEnum {
// What a skill or a buff does.
enum class E_SKILL_ABILITY : std::uint8_t {
  MANAUSE = 0,
  SHELDLIFE = 1,
  MANARECOVER = 2,
  STUNATTACK = 3,
  STUNDEFENSE = 4,
  FASTRUNSPEED = 5,
  FASTRUNSPEED_JUMP = 6,
  CHARGINGTIME = 7,
  CHARGINGDAMAGEUP = 8,
  CENTERRADIUS = 9,
  ATTACKPOWER = 10,
  ELEMENTATTACKPOWER = 11,
  ATTACKSUCCESS = 12,
  RUNTIME = 13,
  ATTACKPOWERUP = 14,
  DEFENSEPOWERUP = 15,
  ELEMENTATTACKUP = 16,
  ELEMENTDEFENSEUP = 17,
  ATTACKSUCCESSUP = 18,
  ATTACKBLOCKUP = 19,
  RUNSPEEDUP = 20,
  LUCKRATIO = 21,
  CRITICAL = 22,
  RETURNPROABILITY = 23,
  STUNDEFENSEUP = 24,
  DESTORYPROBABILITY = 25,
  RECOVERLIFESIZE = 26,
  RECOVERMANASIZE = 27,
};
}  // namespace VHEnum

// One line in the description of a skill.
struct VHSkillAbility {
  VHEnum::E_SKILL_ABILITY Kind = {};
  int LabelID = 0;  // string id
  float Value = 0;
  float NextValue = 0;  // with the levels to come; 0 without any

  friend bool operator==(const VHSkillAbility&, const VHSkillAbility&) = default;
};
