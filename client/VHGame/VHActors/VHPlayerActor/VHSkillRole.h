#pragma once

#include <array>

#include "client/VHUtils/VHContentUtils/VHSkillUtil.h"

// What a skill is to a character of a tribe with a weapon, and the action that casts it. Each
// skill has one role.
struct VHSkillRole {
  enum class Kind {
    None,
    Recovery,
    Run,
    LongJump,
    Lock,  // stuns
    Free,  // frees a friend who is stunned
    Damage,
    CommonBuff,
    WeaponBuff,
    Book82,  // buffs that are learned from books
    OtherBook,
    Party,
    Attack
  };
  Kind kind = Kind::None;
  int grade = 0;  // of an attack: 1 to 12

  static VHSkillRole Of(int skillIndex, int tribe, int weapon) {
    using S = VHSkillUtil;
    // In the order of a tribe's common skills.
    constexpr std::array kCommon = {Kind::Recovery, Kind::Run,    Kind::LongJump,  Kind::Lock,
                                    Kind::Free,     Kind::Damage, Kind::CommonBuff};
    const int common = skillIndex - S::GetRecoverySkillIndex(tribe);
    if (common >= 0 && common < std::ssize(kCommon)) return {kCommon[common]};
    if (S::CheckPartySkillIndex(skillIndex)) return {Kind::Party};
    if (skillIndex == 82) return {Kind::Book82};
    if (S::CheckCommonBuffSkillIndex(skillIndex)) return {Kind::OtherBook};
    if (!IsBetween(weapon, 1, 3)) return {};
    if (S::IsThisWeaponBuffSkill(skillIndex, tribe, weapon)) return {Kind::WeaponBuff};
    const int grade = S::GetAttackSkillGradeBySkillIndex(tribe, weapon, skillIndex);
    return {grade ? Kind::Attack : Kind::None, grade};
  }

  bool IsAttack() const { return kind == Kind::Attack; }
  bool IsRegionAttack() const { return grade == 3 || grade == 8; }  // hits all around
  bool IsSelfCast() const {
    return IsOneOf(kind, Kind::Recovery, Kind::Damage, Kind::CommonBuff, Kind::WeaponBuff,
                   Kind::Book82, Kind::OtherBook, Kind::Party);
  }

  int ActionIndex(int weapon) const {  // 0: there is none
    switch (kind) {
      case Kind::None:
        return 0;
      case Kind::Recovery:
        return 48;
      case Kind::Run:
        return 50;
      case Kind::LongJump:
        return 51;
      case Kind::Lock:
        return 56;
      case Kind::Free:
        return 57;
      case Kind::Party:
        return 58;
      case Kind::Damage:
        return 61;
      case Kind::CommonBuff:
      case Kind::Book82:
      case Kind::OtherBook:
        return 62;
      case Kind::WeaponBuff:
        return weapon + 62;
      case Kind::Attack:
        return grade <= 10 ? weapon * 10 + 55 + grade : weapon * 2 + 102 + grade;
    }
    return 0;
  }
};
