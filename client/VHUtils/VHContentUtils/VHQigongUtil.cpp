/*
 * Reads a character's qigong pages to find the stats and skill levels they give, whether all are
 * complete, and whether the next step can be paid for. Stats and skill levels go through
 * ForEachPage, which pairs each begun page with its table row; the other checks read the pages
 * directly. Overloads without an avatar use the current one.
 */
#include "client/VHUtils/VHContentUtils/VHQigongUtil.h"

#include <algorithm>

#include "client/VHDataTable/VHQigongDataTable.h"
#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHUtils/VHContentUtils/VHInvenUtil.h"
#include "client/VHUtils/VHContentUtils/VHRules.h"

// Calls f with the table row and the number of opened steps of each page that is begun.
template <class F>
static void ForEachPage(const G_AVATAR_INFO& avatar, F f) {
  int page = 0;
  for (const auto& [tries, opened] : avatar.mQigongInfo) {
    const VH_QIGONG_DATA* row = nullptr;
    // Counted before the test, so that a skipped page keeps its number and later ones still meet
    // their own rows.
    ++page;
    if (opened > 0 && VHQigongDataTable::TRY_GET_QIGONG_DATA(page, row)) f(*row, opened);
  }
}

VHQigongUtil::Abilities VHQigongUtil::GetAbilities(const G_AVATAR_INFO& avatar) {
  Abilities sums{};
  ForEachPage(avatar, [&](const VH_QIGONG_DATA& row, int opened) {
    // Only the entry of the last opened step is added, not those before it: 12 opened steps read
    // entry 11. Counts above 30 are read as 30.
    const auto& page = row.mAbilityTotals[std::min(opened, QiqongMaxStpe) - 1];
    for (std::size_t i = 0; i < sums.size(); ++i) sums[i] += page[i];
  });
  return sums;
}

int VHQigongUtil::GetAbilityForQigong(VHEnum::E_QIQONG_STAT_TYPE qiqongType) {
  return ElementOr(GetAbilities(VH_GLOBAL_DATA::CUR_AVATAR()), static_cast<int>(qiqongType));
}

int VHQigongUtil::GetSkillBounsForQiqong(int skillIndex) {
  return GetSkillBounsForQiqong(skillIndex, VH_GLOBAL_DATA::CUR_AVATAR());
}

int VHQigongUtil::GetSkillBounsForQiqong(int skillIndex, const G_AVATAR_INFO& avatar) {
  const auto third_unless_known = [](int i) { return i == 1 || i == 2 ? i : 3; };
  // Three lines for each tribe, one for each weapon: tribe 2 with weapon 3 gives (2 - 1) * 3 + 3 -
  // 1 = 5. The mapping to 1, 2 or 3 keeps the line within 0 to 8.
  const int line =
      (third_unless_known(avatar.RealTribe()) - 1) * 3 + third_unless_known(avatar.mWeapon) - 1;
  int levels = 0;
  ForEachPage(avatar, [&](const VH_QIGONG_DATA& row, int opened) {
    const auto& [unused, skill, bonus] = row.mBonusSkill[line];
    if (opened == QiqongMaxStpe && skill == skillIndex) levels += bonus;
  });
  return levels;
}

bool VHQigongUtil::ISQiqongAllClear() {
  return ISQiqongAllClear(VH_GLOBAL_DATA::CUR_AVATAR());
}

bool VHQigongUtil::ISQiqongAllClear(const G_AVATAR_INFO& avatar) {
  const auto& pages = avatar.mQigongInfo;
  return std::all_of(pages.begin(), pages.begin() + CurQIqongMaxPage,
                     [](const auto& page) { return page[1] == QiqongMaxStpe; });
}

bool VHQigongUtil::IsAbleToTryQigong() {
  constexpr int kFirstPages = 8, kFirstPagesLevel = 112, kTries = 20;
  const G_AVATAR_INFO& avatar = VH_GLOBAL_DATA::CUR_AVATAR();
  const int pages = avatar.mLevel <= kFirstPagesLevel ? kFirstPages : CurQIqongMaxPage;
  for (int page = 0; page < pages; ++page) {
    const auto& [tries, opened] = avatar.mQigongInfo[page];
    // A page with its tries used up or its steps all opened is passed over; the first one left
    // decides alone.
    if (tries >= kTries || opened >= QiqongMaxStpe) continue;
    const bool is_first = page < kFirstPages;
    // Each of the two materials is needed once on the first 8 pages and twice on later ones.
    const int count = is_first ? 1 : 2;
    return VHInvenUtil::HasEnoughItem(is_first ? QiqongMaterial_Bon : QiqongMaterial_Bo, count) &&
           VHInvenUtil::HasEnoughItem(QiqongMaterial_Myung, count);
  }
  return true;
}
