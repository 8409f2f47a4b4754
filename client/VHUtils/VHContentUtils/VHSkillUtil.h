#pragma once

#include <algorithm>
#include <span>
#include <string>
#include <vector>

#include "client/VHDataTable/VHSkillDataTable.h"
#include "client/VHGame/VHGameDef/VHSkillIndex.h"
#include "client/VHUtils/VHContentUtils/VHRules.h"
#include "client/VHUtils/VHContentUtils/VHSkillAbility.h"

struct G_AVATAR_INFO;

// Skills: which one plays which role, what the current avatar knows of them, where they reach and
// what they do. Tribes and weapon kinds count from 1; a number that doesn't exist counts as 3.
class VHSkillUtil {
  using R = VH_SKILL_DATA;
  using A = VHEnum::E_SKILL_ABILITY;

 public:
  static constexpr int _COMMON_SKILL_LIST_JEONG[] = {1, 2, 3, 4, 5, 6, 7, 106, 107};
  static constexpr int _COMMON_SKILL_LIST_SAPA[] = {20, 21, 22, 23, 24, 25, 26, 108, 109};
  static constexpr int _COMMON_SKILL_LIST_MAGYO[] = {39, 40, 41, 42, 43, 44, 45, 110, 111};
  // By tribe and weapon kind.
  static constexpr const auto& _WEAPON_BUFF_SKILL_LIST = VHSkillIndex::WEAPON_BUFFS;
  static constexpr int _BUFF_SKILL_LIST_SKILL_UI[] = {11, 15, 19, 34, 30,  38,  49,
                                                      53, 57, 82, 83, 105, 103, 104};
  static constexpr int _BUFF_SKILL_LIST[] = {6,  25, 44, 7,  26, 45, 11, 15,  19,  34,
                                             30, 38, 49, 53, 57, 82, 83, 105, 103, 104};

  // Contested places, and how near to them region skills are refused (squared).
  static constexpr engine::Vec3 ZONE38_OCCUPY_REGION = {-115, 34, 380};
  static constexpr engine::Vec3 MAP49_OCCUPY_REGION = {11, 0, -70};
  static constexpr engine::Vec3 MAP091_OCCUPY_REGION = {11, 0, -70};
  static constexpr engine::Vec3 MAP110_OCCUPY_REGION = {-3, 0, 3};
  static constexpr engine::Vec3 MAP115_OCCUPY_REGION = {34, 0, 172};
  static constexpr float REGION_SKILL_DIST = 900;  // zone 38
  static constexpr float REGULAR_REGION_SKILL_DIST = 2500;

  // ---- The skills of a tribe
  static constexpr int GetRecoverySkillIndex(int tribe) { return Common(0, tribe); }
  static constexpr int GetRunSkillIndex(int tribe) { return Common(1, tribe); }
  static constexpr int GetLongJumpSkillIndex(int tribe) { return Common(2, tribe); }
  static constexpr int GetLockSkillIndex(int tribe) { return Common(3, tribe); }
  static constexpr int GetFreeSkillIndex(int tribe) { return Common(4, tribe); }
  static constexpr int GetDamageSkillIndex(int tribe) { return Common(5, tribe); }
  static constexpr int GetTribeCommonBuffSkillIndex(int tribe) { return Common(6, tribe); }

  // ---- The skills of a weapon: GetAttack01SkillIndex(tribe, weapon)
  template <int grade>
  struct Attack {
    constexpr int operator()(int tribe, int weapon) const {
      return VHSkillIndex::ATTACKS[grade - 1][Column(tribe, weapon)];
    }
  };
  static constexpr Attack<1> GetAttack01SkillIndex{};
  static constexpr Attack<2> GetAttack02SkillIndex{};
  static constexpr Attack<3> GetAttack03SkillIndex{};
  static constexpr Attack<4> GetAttack04SkillIndex{};
  static constexpr Attack<5> GetAttack05SkillIndex{};
  static constexpr Attack<6> GetAttack06SkillIndex{};
  static constexpr Attack<7> GetAttack07SkillIndex{};
  static constexpr Attack<8> GetAttack08SkillIndex{};
  static constexpr Attack<9> GetAttack09SkillIndex{};
  static constexpr Attack<10> GetAttack10SkillIndex{};
  static constexpr Attack<11> GetAttack11SkillIndex{};
  static constexpr Attack<12> GetAttack12SkillIndex{};
  static constexpr int GetWeaponBuffSkillIndex(int tribe, int weapon) {
    return _WEAPON_BUFF_SKILL_LIST[Column(tribe, weapon)];
  }
  // 1 to 12; 0 for anything but an attack with that weapon.
  static int GetAttackSkillGradeBySkillIndex(int tribe, int weapon, int skillIndex);
  static bool IsThisWeaponAttackSkill(int skillIndex, int tribe, int weapon) {
    return GetAttackSkillGradeBySkillIndex(tribe, weapon, skillIndex) != 0;
  }

  // ---- Kinds of skills
  // Here a tribe or weapon kind that doesn't exist has no skill.
  static constexpr bool IsThisWeaponBuffSkill(int skillIndex, int tribe, int weapon) {
    return IsBetween(tribe, 1, 3) && IsBetween(weapon, 1, 3) &&
           skillIndex == GetWeaponBuffSkillIndex(tribe, weapon);
  }
  static constexpr bool IsWeaponBuffSkill(int skillIndex) {
    return Has(_WEAPON_BUFF_SKILL_LIST, skillIndex);
  }
  static constexpr bool IsWeaponBuffSkillUI(int skillIndex) {
    return IsWeaponBuffSkill(skillIndex);
  }
  static constexpr bool IsSkillUIBuffSkill(int skillIndex) {
    return Has(_BUFF_SKILL_LIST_SKILL_UI, skillIndex);
  }
  static constexpr bool IsBuffSkill(int skillIndex) { return Has(_BUFF_SKILL_LIST, skillIndex); }
  static constexpr bool CheckPartySkillIndex(int skillIndex) {
    return IsBetween(skillIndex, 76, 81);
  }
  static constexpr bool CheckCommonBuffSkillIndex(int skillIndex) {
    return IsOneOf(skillIndex, 82, 83, 103, 104, 105);
  }
  static bool IsCommonSkill(int tribe, int skillidx);

  // ---- The current avatar
  static int GetCurrSkillLv(int skillIndex);  // 0: not learned
  static bool IsContainNetSkillInfo(int skillIndex);
  static bool IsContainHotkeySkillInfo(int skillIndex);  // on a key of the present weapon
  static bool IsRegisterableSkillInSkillBtn(int skillIndex);
  static int GetSpecialSkillLevel(int checkSkillIndex);  // added by equipment and qigong
  static int GetSpecialSkillLevel(int checkSkillIndex, const G_AVATAR_INFO& avatar);

  // ---- Places, in units of the world
  static float GetAttackRadius(int tribe, int weapon, int skillIndex);  // skill 0: plain attack
  static float GET_SKILL_CENTER_RADIUS_VALUE(const R* skillData) {      // in tenths, at any grade
    return skillData ? static_cast<float>(skillData->mCenterRadius[1]) : 0;
  }
  static float GET_SKILL_CENTER_RADIUS_VALUE(const R* skillData, int) {
    return GET_SKILL_CENTER_RADIUS_VALUE(skillData);
  }
  // Where a member of the party stands for a party skill: 1 before the caster, 2 to the right, 3
  // behind, 4 to the left. False where there is no dry ground.
  static bool TRY_GET_PARTY_SKILL_MEMBER_LOCATION(const R* skillData, int locationSort,
                                                  const G_ACTION_INFO& actionInfo,
                                                  engine::Vec3& outPos);
  static bool GetPointDominationMyZone(int mapNumber, engine::Vec3& pos);
  static bool CanUseRegionSkill(engine::Vec3 myPos);  // not too near to a contested place

  // ---- What a skill, by row or index, does at a grade; 0 without a row. Beyond the highest grade it
  // goes on rising.
  static float GET_SKILL_VALUE(const R* skillData, std::span<const int> valRange, int skillGrade);
  template <auto column, class Result = float>
  struct Value {
    Result operator()(const R* skillData, int skillGrade) const {
      const float value =
          skillData ? GET_SKILL_VALUE(skillData, skillData->*column, skillGrade) : 0;
      if constexpr (std::is_same_v<Result, int>) return Truncated(value);
      return value;
    }
    Result operator()(int skillIndex, int skillGrade) const {
      const R* row = nullptr;
      VHSkillDataTable::TRY_GET_SKILL_DATA(skillIndex, row);
      return (*this)(row, skillGrade);
    }
  };
  static constexpr Value<&R::mManaUse, int> GET_SKILL_MANA_USE_VALUE{};
  static constexpr Value<&R::mShieldLife> GET_SKILL_SHELD_LIFE_VALUE{};
  static constexpr Value<&R::mManaRecoverSize> GET_SKILL_MANA_RECOVER_SIZE_VALUE{};
  static constexpr Value<&R::mStunAttack> GET_SKILL_STUN_ATTACK_VALUE{};
  static constexpr Value<&R::mStunDefense> GET_SKILL_STUN_DEFENSE_VALUE{};
  static constexpr Value<&R::mFastRunSpeed> GET_SKILL_FAST_RUN_SPEED_VALUE{};
  static constexpr Value<&R::mChargingTime> GET_SKILL_CHARGING_TIME_VALUE{};
  static constexpr Value<&R::mChargingDamageUp> GET_SKILL_CHARGING_DAMAGE_UP_VALUE{};
  static constexpr Value<&R::mAttackPower> GET_SKILL_ATTACK_POWER_VALUE{};
  static constexpr Value<&R::mElementAttackPower> GET_SKILL_ELEMENT_ATTACK_POWER_VALUE{};
  static constexpr Value<&R::mAttackSuccess> GET_SKILL_ATTACK_SUCCESS_VALUE{};
  static constexpr Value<&R::mRunTime> GET_SKILL_RUN_TIME_VALUE{};
  static constexpr Value<&R::mAttackPowerUp> GET_SKILL_ATTACK_POWER_UP_VALUE{};
  static constexpr Value<&R::mDefensePowerUp> GET_SKILL_DEFENSE_POWER_UP_VALUE{};
  static constexpr Value<&R::mElementAttackUp> GET_SKILL_ELEMENT_ATTACK_UP_VALUE{};
  static constexpr Value<&R::mElementDefenseUp> GET_SKILL_ELEMENT_DEFENSE_UP_VALUE{};
  static constexpr Value<&R::mAttackSuccessUp> GET_SKILL_ATTACK_SUCCESS_UP_VALUE{};
  static constexpr Value<&R::mAttackBlockUp> GET_SKILL_ATTACK_BLOCK_UP_VALUE{};
  static constexpr Value<&R::mRunSpeedUp> GET_SKILL_RUN_SPEED_UP_VALUE{};
  static constexpr Value<&R::mLuckRatio> GET_SKILL_LUCK_RATIO_VALUE{};
  static constexpr Value<&R::mCriticalRatio> GET_SKILL_CRITICAL_RATIO_VALUE{};
  static constexpr Value<&R::mReturnProbability> GET_SKILL_RETURN_PROABILITY_VALUE{};
  static constexpr Value<&R::mStunDefenseUp> GET_SKILL_STUN_DEFENSE_UP_VALUE{};
  static constexpr Value<&R::mDestroyProbability> GET_SKILL_DESTORY_PROBABILITY_VALUE{};
  static constexpr Value<&R::mRecoverLifeSize> GET_SKILL_RECOVER_LIFE_SIZE_VALUE{};
  static constexpr Value<&R::mRecoverManaSize> GET_SKILL_RECOVER_MANA_SIZE_VALUE{};

  // ---- Texts
  static std::string GetSkillEndWord(A ability, float tValue);  // a value with its unit
  static std::string GetServerBuffEndWord(A ablity, float tValue);
  // The lines of a description, for a level and for some more.
  static void GET_SKILL_ABLILITY_LIST(const R* data, int skillLv, int addSkillLv,
                                      std::vector<VHSkillAbility>& abilityList);

 private:
  static constexpr int Column(int number) { return IsOneOf(number, 1, 2) ? number - 1 : 2; }
  static constexpr int Column(int tribe, int weapon) { return Column(tribe) * 3 + Column(weapon); }
  static constexpr int Common(int role, int tribe) { return 1 + role + Column(tribe) * 19; }
  static constexpr bool Has(std::span<const int> list, int skillIndex) {
    return std::ranges::find(list, skillIndex) != list.end();
  }
};
