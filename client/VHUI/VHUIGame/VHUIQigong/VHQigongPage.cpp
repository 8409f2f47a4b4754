/*
 * Works out the state of one qigong page from its table row and the avatar's progress, and decides
 * whether a try or a reset may go ahead. The constructor takes a snapshot of tries and opened
 * points, while the held amounts, level and money are read anew at each call. The static methods
 * divide the slots among the menus. Methods that read Row need a page that tests true.
 */
#include "client/VHUI/VHUIGame/VHUIQigong/VHQigongPage.h"

#include <algorithm>

#include "client/VHDefine/VHStrID.h"
#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHLocalization/VHStringTable.h"
#include "client/VHUtils/VHContentUtils/VHInvenUtil.h"
#include "client/VHUtils/VHContentUtils/VHPCUtil.h"
#include "client/VHUtils/VHContentUtils/VHRules.h"
#include "engine/base/Format.h"

// Adds the bag's amount of the second number in a pair to that of the first. It works one way:
// 90335 also counts 90336, but asking for 90336 counts just itself.
static std::int64_t HeldWithTwin(int item) {
  constexpr int kBoundTwins[][2] = {{90033, 99339}, {90034, 99340}, {90035, 99341}, {90329, 90330},
                                    {90331, 90332}, {90333, 90334}, {90335, 90336}, {99323, 99325}};
  const auto* pair = FirstRow(kBoundTwins, [&](const auto& twins) { return twins[0] == item; });
  return VHInvenUtil::GetItemTotalAmountInInven(item) +
         (pair ? VHInvenUtil::GetItemTotalAmountInInven((*pair)[1]) : 0);
}

// Slots 0 to 7 give menu 0, 8 to 19 menu 1, and from 20 on menu 2.
int VHQigongPage::MenuOf(int slot) {
  return slot >= FIRST_PAGES[2] ? 2 : slot >= FIRST_PAGES[1] ? 1 : 0;
}

// One before the next menu's first slot, or before PAGES for the last menu: 7, 19 and 31.
int VHQigongPage::LastOf(int menu) {
  return (menu + 1 < MENUS ? FIRST_PAGES[menu + 1] : PAGES) - 1;
}

// Up to level 112 this is slot 7, from 113 to 145 slot 19, and from 146 on slot 31.
int VHQigongPage::LastFor(int level) {
  return LastOf(level <= 112 ? 0 : level < 146 ? 1 : 2);
}

VHQigongPage::VHQigongPage(int slot) : Slot(slot) {
  // Slots count from 0, the table's pages from 1.
  VHQigongDataTable::TRY_GET_QIGONG_DATA(slot + 1, Row);
  const auto progress = ElementOr(VH_GLOBAL_DATA::CUR_AVATAR().mQigongInfo, slot);
  Tries = std::max(progress[0], 0);
  // The clamp keeps Opened - 1 a valid index for Total, whatever the avatar's data holds.
  Opened = std::clamp(progress[1], 0, POINTS);
}

std::int64_t VHQigongPage::Held(int kind) const {
  return HeldWithTwin(Material(kind));
}

std::int64_t VHQigongPage::HeldSpecial() const {
  return HeldWithTwin(IsOfLastMenu() ? 90335 : 99323);
}

std::pair<int, int> VHQigongPage::BonusSkill() const {
  const G_AVATAR_INFO& me = VH_GLOBAL_DATA::CUR_AVATAR();
  if (!IsBetween(me.RealTribe(), 1, 3) || !IsBetween(me.mWeapon, 1, 3)) return {};
  // Three weapons for each of three tribes: tribe 2 with weapon 3 reads entry (2 - 1) * 3 + 3 - 1
  // = 5. The check above keeps the index within 0 to 8; otherwise the result is a pair of zeros.
  const auto& [unused, skill, levels] = Row->mBonusSkill[(me.RealTribe() - 1) * 3 + me.mWeapon - 1];
  return {skill, levels};
}

std::string VHQigongPage::ReasonNotToTry(bool isSpecial) const {
  if (VH_GLOBAL_DATA::CUR_AVATAR().mLevel < Row->mOpenLevel)
    return engine::Format(VHStringTable::Get(95614_str), VHPCUtil::GetLevelText(Row->mOpenLevel));
  const auto isShort = [this](int kind) { return Material(kind) && Held(kind) < Needed(kind); };
  // The first reason that applies wins, so the order decides what the player reads. A special try
  // skips the second material and needs its own item instead. Entry 4 of mMaterial is the silver
  // price, behind the two pairs of item and amount.
  const int reason = isShort(0) || (!isSpecial && isShort(1))                 ? 95611_str
                     : !VHInvenUtil::HaveEnoughSilverMoney(Row->mMaterial[4]) ? 10528_str
                     : IsComplete()                                           ? 95612_str
                     : Tries >= Row->mMaxStep[0]                              ? 95613_str
                     : isSpecial && HeldSpecial() <= 0                        ? 95611_str
                                                                              : 0;
  return reason ? VHStringTable::Get(reason) : "";
}

std::string VHQigongPage::ReasonNotToReset() const {
  if (!VHInvenUtil::HaveEnoughGoldMoney(Row->mPrice[0])) return VHStringTable::Get(10527_str);
  return IsComplete() ? VHStringTable::Get(95612_str) : "";
}
