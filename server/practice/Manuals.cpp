/*
 * Finds skill books by going through the item table anew on each call and keeping those whose
 * skill exists and passes the caller's test.
 */
#include "server/practice/Manuals.h"

#include <vector>

#include "client/VHDataTable/VHSkillDataTable.h"
#include "client/VHUtils/VHContentUtils/VHRules.h"
#include "server/practice/Bag.h"

template <class Predicate>
static std::vector<int> ManualsThat(Predicate fits) {
  constexpr int kItems = 2000;  // skill books are among the first
  std::vector<int> found;
  const VH_SKILL_DATA* skill;
  for (int index = 1; index < kItems; ++index) {
    const VH_ITEM_DATA& item = DataOf(index);
    // The order matters: the lookup sets skill, which fits then reads.
    if (item.mSort == VHEnum::E_ITEM_SORT::SKILL_BOOK &&
        VHSkillDataTable::TRY_GET_SKILL_DATA(item.mGainSkillNumber, skill) && fits(item, *skill))
      found.push_back(index);
  }
  return found;
}

int ManualOf(int skill) {
  const auto found = ManualsThat(
      [=](const VH_ITEM_DATA&, const VH_SKILL_DATA& row) { return row.mIndex == skill; });
  // The search goes upwards, so of several books for a skill the lowest index wins.
  return found.empty() ? 0 : found[0];
}

int FindManual(const G_OBJECT_FOR_AVATAR& reader, int level, Dice& dice) {
  constexpr int kSpan = 25;
  const auto found = ManualsThat([&](const VH_ITEM_DATA& item, const VH_SKILL_DATA& skill) {
    // A 0 in the skill's tribe or weapon suits everybody. For level 60, the book's level is held
    // against 36 and 60.
    return skill.mIndex > kLastTaught && IsOneOf(skill.mUseTribe, 0, reader.mTribe[0]) &&
           IsOneOf(skill.mUseWeapon, 0, reader.mWeapon) &&
           IsBetween(item.mLevel, level - kSpan + 1, level);
  });
  return found.empty() ? 0 : found[dice.Roll(0, static_cast<int>(found.size()) - 1)];
}
