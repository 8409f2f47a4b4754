/*
 * Works out which skills the current avatar finds on a tab, what raising one costs, and how levels
 * and abilities are written. Nothing is stored here: the avatar is read from the global data at
 * each call, so the answers follow its present skills, points and weapon. SkillsOf filters through
 * IsOnTab, and ReasonNot builds on PriceOf.
 */
#include "client/VHUI/VHUIGame/VHUISkill/VHSkillRules.h"

#include <set>

#include "client/VHDefine/VHStrID.h"
#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHLocalization/VHStringTable.h"
#include "client/VHUtils/VHContentUtils/VHSkillUtil.h"
#include "engine/base/Format.h"

using engine::Format;
using enum VHEnum::E_SKill_DATA_TYPE;

static bool IsOnTab(VHEnum::E_SKill_DATA_TYPE tab, int skill) {
  const int tribe = VH_GLOBAL_DATA::CUR_AVATAR().RealTribe();
  const int weapon = VH_GLOBAL_DATA::CUR_AVATAR().mWeapon;
  switch (tab) {
    case COMMON:
      return VHSkillUtil::IsCommonSkill(tribe, skill);
    case ATTACK:
      return VHSkillUtil::IsThisWeaponAttackSkill(skill, tribe, weapon);
    case BUFF:
      // A buff that isn't bound to a weapon passes at once; a bound one must also fit the weapon
      // in hand.
      return VHSkillUtil::IsSkillUIBuffSkill(skill) &&
             (!VHSkillUtil::IsWeaponBuffSkillUI(skill) ||
              VHSkillUtil::IsThisWeaponBuffSkill(skill, tribe, weapon));
    case PARTY:
      return VHSkillUtil::CheckPartySkillIndex(skill);
    // None and unknown tabs hold no skills, so SkillsOf returns an empty list for them.
    default:
      return false;
  }
}

std::vector<int> VHSkillRules::SkillsOf(VHEnum::E_SKill_DATA_TYPE tab) {
  constexpr int kLastForAll = 57;  // the others are learned from books
  // A learned skill up to 57 is met by both loops; the set keeps it once and puts the result in
  // order of index.
  std::set<int> skills;
  for (const auto& [skill, level] : VH_GLOBAL_DATA::CUR_AVATAR().mSkillInfo) {
    const VH_SKILL_DATA* row = nullptr;
    // A learned skill that the table doesn't know is left out.
    if (VHSkillDataTable::TRY_GET_SKILL_DATA(skill, row) && IsOnTab(tab, skill))
      skills.insert(skill);
  }
  for (int skill = 1; skill <= kLastForAll; ++skill)
    if (IsOnTab(tab, skill)) skills.insert(skill);
  return {skills.begin(), skills.end()};
}

int VHSkillRules::PriceOf(const VH_SKILL_DATA& skill) {
  // With an mLearnSkillPoint of 5 the price is 5 until the skill is among the net skill info, and
  // 1 from then on.
  return VHSkillUtil::IsContainNetSkillInfo(skill.mIndex) ? 1 : skill.mLearnSkillPoint;
}

int VHSkillRules::ReasonNot(const VH_SKILL_DATA& skill) {
  // At least one point is required even if the price is 0. This test comes first, so an avatar
  // without points gets this reason even for a skill at its highest level.
  if (VH_GLOBAL_DATA::CUR_AVATAR().mSkillPoint < std::max(PriceOf(skill), 1)) return 100335_str;
  return VHSkillUtil::GetCurrSkillLv(skill.mIndex) >= skill.mMaxUpgradePoint ? 100336_str : 0;
}

std::string VHSkillRules::LevelText(const VH_SKILL_DATA& skill, int level) {
  const std::string word = VHStringTable::Get(11423_str);
  std::string text;
  // The highest level is tested first: with a maximum of 10, level 10 gives the closing word, 4 a
  // coloured number, and 0 or less a grey 0.
  if (level >= skill.mMaxUpgradePoint)
    text = Format("<color=#ffa264>{0}</color>", VHStringTable::Get(100353_str));
  else if (level > 0)
    text = Format("{0} <color=#FFDB8D>{1}</color>", word, level);
  else
    text = Format("<color=#999999>{0} {1}</color>", word, 0);
  // Added levels follow in brackets after any of the three forms and don't count towards the
  // maximum.
  const int added = VHSkillUtil::GetSpecialSkillLevel(skill.mIndex);
  return added > 0 ? text + Format(" <color=#FFDB8D>(+{0})</color>", added) : text;
}

std::string VHSkillRules::AbilityText(const VHSkillAbility& ability, int addedLevels) {
  const std::string value = VHSkillUtil::GetSkillEndWord(ability.Kind, ability.Value);
  if (addedLevels <= 0) return value;
  // The gain is the whole step from Value to NextValue; addedLevels only decides whether it is
  // shown.
  const float gain = ability.NextValue - ability.Value;
  const bool isRecovery = ability.Kind == VHEnum::E_SKILL_ABILITY::MANARECOVER;
  // From 100 to 115 adds "+15", while a gain of 0.4 is left out. Mana recovery is exempt from this
  // limit and gets no plus sign.
  if (!isRecovery && gain < 1) return value;
  return value + Format(" <color=#FFFF00>({0}{1})</color>", isRecovery ? "" : "+",
                        VHSkillUtil::GetSkillEndWord(ability.Kind, gain));
}
