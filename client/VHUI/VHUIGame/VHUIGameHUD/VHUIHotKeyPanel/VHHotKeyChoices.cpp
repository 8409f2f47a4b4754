/*
 * Builds the lists of choices for a key from the current avatar's bag and learned skills. Each
 * list starts with fixed rows, such as the one that empties the key, and then takes what passes
 * its filter, in the order of the avatar's own tables. Tribe and weapon are read at each call, so
 * a list fits only the moment it was asked for.
 */
#include "client/VHUI/VHUIGame/VHUIGameHUD/VHUIHotKeyPanel/VHHotKeyChoices.h"

#include <algorithm>

#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHUtils/VHContentUtils/VHItemUtil.h"
#include "client/VHUtils/VHContentUtils/VHSkillUtil.h"

using Choices = std::vector<VHHotKeyChoice>;
using Skill = VHSkillUtil;

// The first of equal choices stays, so three stacks of one potion give one row.
static void AddOnce(Choices& list, VHHotKeyChoice choice) {
  if (std::ranges::find(list, choice) == list.end()) list.push_back(choice);
}

template <class Fits>
static void AddSkills(Choices& list, Fits fits) {
  // The grade plays no part; entries without a positive skill number are passed over.
  for (const auto& [skill, grade] : VH_GLOBAL_DATA::CUR_AVATAR().mSkillInfo)
    if (skill > 0 && fits(skill)) AddOnce(list, {skill, true});
}

Choices VHHotKeyChoice::ForQuickSlot() {
  const G_AVATAR_INFO& me = VH_GLOBAL_DATA::CUR_AVATAR();
  const int tribe = me.PureTribe();
  Choices list = {{CLEAR_INDEX, false}};
  for (const ITEM_FACTOR& item : me.mInventoryInfo) {
    // The row has to be tested before its sort is asked for.
    const VHItemRow row = item;
    if (row &&
        (row.Sort() == VHEnum::E_ITEM_SORT::POTION || VHItemUtil::IsReturnHomeItem(item.mIndex) ||
         VHItemUtil::IsZoneMoveItem(item.mIndex)))
      AddOnce(list, {item.mIndex, false});
  }
  AddSkills(list, [&](int skill) {
    return IsOneOf(skill, Skill::GetDamageSkillIndex(tribe),
                   Skill::GetTribeCommonBuffSkillIndex(tribe), Skill::GetRecoverySkillIndex(tribe),
                   Skill::GetRunSkillIndex(tribe), Skill::GetLongJumpSkillIndex(tribe)) ||
           Skill::IsThisWeaponBuffSkill(skill, tribe, me.mWeapon) ||
           Skill::CheckCommonBuffSkillIndex(skill) || Skill::CheckPartySkillIndex(skill);
  });
  return list;
}

Choices VHHotKeyChoice::ForSkillButton() {
  constexpr int kHosin = 82;
  const G_AVATAR_INFO& me = VH_GLOBAL_DATA::CUR_AVATAR();
  const int tribe = me.PureTribe();
  Choices list = {{CLEAR_INDEX, true}, {DEFAULT_ATTACK_INDEX, true}};
  AddSkills(list, [&](int skill) {
    return Skill::IsThisWeaponAttackSkill(skill, tribe, me.mWeapon) ||
           IsOneOf(skill, Skill::GetLockSkillIndex(tribe), Skill::GetFreeSkillIndex(tribe), kHosin,
                   Skill::GetDamageSkillIndex(tribe));
  });
  return list;
}
