/*
 * Answers questions about items from three sources: the item's sort, its index and its table row,
 * often measured against the current avatar. Questions about a sort end in FactsOf, which reads
 * one entry of a table that is built at compile time, so a new sort needs just a new row in
 * kSortFacts. The permanent potions share FindStatPotion in the same way. Names and colours turn
 * rows into text ids, while the scroll methods may also show a refusal or open a dialog.
 */
#include "client/VHUtils/VHContentUtils/VHItemUtil.h"

#include <algorithm>

#include "client/VHDataTable/VHContentDataTable.h"
#include "client/VHDefine/VHStrID.h"
#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHLocalization/VHStringTable.h"
#include "client/VHUtils/VHContentUtils/VHGachaTableUtil.h"
#include "client/VHUtils/VHContentUtils/VHTribeUtil.h"
#include "client/VHUtils/VHContentUtils/VHZoneUtil.h"
#include "client/VHUtils/VHContentUtils/VH_AVATAR_EXTENSIONS.h"
#include "engine/base/Format.h"

using engine::Color;
using engine::Format;
using VHEnum::E_ITEM_GRADE;
using Sort = VHEnum::E_ITEM_SORT;

namespace {

// Each value is a bit of its own, so that one sort can be in several families: a cloak has
// kEnhanced | kArmor, which is 3.
enum Family : std::uint8_t { kArmor = 1, kEnhanced = 2, kGacha = 4 };

// The defaults describe a sort without a row in the table below: it has the general name, belongs
// to no family, can't be worn and is no weapon.
struct SortFacts {
  Sort sort = Sort::NONE;
  int name = 11818_str;  // string id
  std::uint8_t families = 0;
  std::int8_t slot = -1;
  std::uint8_t weapon = 0;
};

// The columns are sort, name, families, slot and weapon type; what a row leaves out keeps its
// default. The rows may stand in any order because each names its sort, but of two rows for one
// sort the later would win.
constexpr SortFacts kSortFacts[] = {
    {Sort::GAME_MONEY, 11597_str},
    {Sort::POTION, 11315_str},
    {Sort::QUEST, 233029_str},
    {Sort::SKILL_BOOK, 11819_str},
    {Sort::NECKLACE, 10062_str, kEnhanced, 3},
    {Sort::CLOAK, 10063_str, kEnhanced | kArmor, 1},
    {Sort::CLOTH, 10084_str, kEnhanced | kArmor, 2},
    {Sort::GLOVES, 10066_str, kEnhanced | kArmor, 4},
    {Sort::RING, 10067_str, kEnhanced, 8},
    {Sort::BOOTS, 10068_str, kEnhanced | kArmor, 6},
    {Sort::JUNG_SWORD, 10070_str, kEnhanced, 5, 1},
    {Sort::JUNG_KNIFE, 10071_str, kEnhanced, 5, 2},
    {Sort::JUNG_MANDOLIN, 10072_str, kEnhanced, 5, 3},
    {Sort::SAPA_SABER, 10073_str, kEnhanced, 5, 2},  // this tribe has the two the other way round
    {Sort::SAPA_KNIFE, 10074_str, kEnhanced, 5, 1},
    {Sort::SAPA_MANDOLIN, 10075_str, kEnhanced, 5, 3},
    {Sort::MAKYO_SABER, 10076_str, kEnhanced, 5, 1},
    {Sort::MAKYO_KNIFE, 10077_str, kEnhanced, 5, 2},
    {Sort::MAKYO_MANDOLIN, 10078_str, kEnhanced, 5, 3},
    {Sort::MYSTIC, 10080_str, 0, 0},
    {Sort::COSTUME, 10838_str, 0, 7},
    {Sort::GET_GRADE_4, 11818_str, kGacha},
    {Sort::MOTOO, 11818_str, kGacha},
    {Sort::NOK_SAN_DO, 201566_str},
    {Sort::LEVEL_JUMP, 99926_str},
    {Sort::TUSIN_TICKET, 201512_str},
    {Sort::JEWEL, 99712_str},
    {Sort::INSTANCE_DUNGEON, 98300_str},
    {Sort::DECORATION_01, 10838_str, kEnhanced, 9},
    {Sort::DECORATION_02, 10838_str, 0, 10},
    {Sort::DECORATION_03, 10838_str, 0, 11},
    {Sort::SUPER_BOUNDARY, 201168_str},
    {Sort::PRIMIUM_DUNGEON, 99112_str},
    {Sort::JIGAKSU, 98302_str},
    {Sort::YOUNG_GONG_DAN, 232957_str},
    {Sort::MONEY_BAG, 98301_str, kGacha},
    {Sort::LUCKY_TICKET, 11818_str, kGacha},
    {Sort::GACHA, 11818_str, kGacha},
};

constexpr auto kFactsBySort = [] {
  // With an entry for each value of a byte, a lookup needs neither a search nor a test for a
  // missing sort.
  std::array<SortFacts, 256> all;  // a sort is one byte, whatever the table says
  for (const SortFacts& facts : kSortFacts) all[static_cast<int>(facts.sort)] = facts;
  return all;
}();

constexpr const SortFacts& FactsOf(Sort sort) {
  // The cast to a byte keeps the index within the 256 entries, even for a value that has no name
  // in the enum.
  return kFactsBySort[static_cast<std::uint8_t>(sort)];
}

std::string Text(int id) {
  return VHStringTable::Get(id);
}

// The potions come in fours of series, each with one potion for every counter.
struct StatPotion {
  int grade = 0;  // 0: no such potion
  // The counter belongs to the kind of potion, not to the series: potions at the same place in all
  // four series read the same one.
  int drunk = 0;
};
// The distance from the start of a series picks the counter. Item 99346 is 2 past 99344, so it has
// grade 1 and reads mElementAttackPotion; 99710 is 3 past 99707, so it has grade 2 and reads
// mElementDefensePotion.
StatPotion FindStatPotion(int itemIndex) {
  using A = G_AVATAR_INFO;
  // This order must be that of the potions within a series, and the range test below must span as
  // many indices as there are counters here.
  static constexpr int A::*kCounters[] = {&A::mStrengthPotion,      &A::mWisdomPotion,
                                          &A::mElementAttackPotion, &A::mElementDefensePotion,
                                          &A::mLifePotion,          &A::mManaPotion};
  static constexpr struct {
    int first, grade;
  } kSeries[] = {{132, 1}, {99344, 1}, {99707, 2}, {99713, 2}};
  for (const auto& [first, grade] : kSeries) {
    if (IsBetween(itemIndex, first, first + 5)) {
      return {grade, VH_GLOBAL_DATA::CUR_AVATAR().*kCounters[itemIndex - first]};
    }
  }
  return {};
}

constexpr int kAnyTribe = 11417_str;

// Returns false so that a caller can show the message and give up in one statement.
bool Refuse(int message) {
  TheRulesScene.ShowCommonMsg(Text(message));
  return false;
}

// The state tells the weapon of an avatar by what it holds.
[[maybe_unused]] const bool kAnswers = [] {
  // Set while the program's static objects are initialised; the constant itself serves just to run
  // this. The range is tested before the cast, since FactsOf would otherwise cut a larger number
  // to a byte and might take it for a weapon.
  VH_GLOBAL_DATA::AskWeaponType = [](int sort) {
    return IsBetween(sort, 0, 255) ? VHItemUtil::GetWeaponType(static_cast<Sort>(sort)) : 0;
  };
  return true;
}();

}  // namespace

bool VHItemUtil::IsWeaponItem(Sort sort) {
  return FactsOf(sort).weapon > 0;
}
bool VHItemUtil::IsArmorItem(Sort sort) {
  return FactsOf(sort).families & kArmor;
}
bool VHItemUtil::IsAccessorieItem(Sort sort) {
  // Whatever can be worn but is neither weapon nor armor: necklace, ring, mystic, costume and the
  // decorations.
  return IsEquipItem(sort) && !IsWeaponItem(sort) && !IsArmorItem(sort);
}
bool VHItemUtil::IsEquipItem(Sort sort) {
  // Slot 0 is a real slot, that of MYSTIC, so the test must include it.
  return FactsOf(sort).slot >= 0;
}
bool VHItemUtil::IsAbleToEnhanceItem(Sort sort) {
  return FactsOf(sort).families & kEnhanced;
}
bool VHItemUtil::IsGaChaItem(Sort sort) {
  return FactsOf(sort).families & kGacha;
}
int VHItemUtil::GetItemEquipmentSlotIndex(Sort sort) {
  return FactsOf(sort).slot;
}
int VHItemUtil::GetWeaponType(Sort sort) {
  return FactsOf(sort).weapon;
}

bool VHItemUtil::IsAbleToEquipBy_Level(VHItemRow item) {
  return item && VH_GLOBAL_DATA::CUR_AVATAR().mLevel >= item->mLevel;
}

bool VHItemUtil::IsAbleToEquipBy_Tribe(VHItemRow item) {
  if (!item) return false;
  const G_AVATAR_INFO& avatar = VH_GLOBAL_DATA::CUR_AVATAR();
  const int tribe = item->mEquipTribe - 1;
  // Less 1, a column of 1 becomes 0, which fits everybody, and 3 becomes tribe 2. Tribe 4 is
  // matched by IsNangin as well as by the pure tribe.
  return tribe == 0 || tribe == avatar.PureTribe() ||
         (tribe == 4 && VH_AVATAR_EXTENSIONS::IsNangin(avatar));
}

bool VHItemUtil::IsStatItem(int itemIndex) {
  return FindStatPotion(itemIndex).grade > 0;
}

bool VHItemUtil::IsGaChaDragonItem(int itemIndex) {
  const VH_CONTENT_DATA* content = nullptr;
  if (VHContentDataTable::TRY_GET_CONTENT_DATA(VH_CONTENT_KEY::USE_DRAGON_GACHA, content) &&
      content->mActive) {
    const auto has = [&](const std::vector<int>& list) {
      return std::find(list.begin(), list.end(), itemIndex) != list.end();
    };
    // While the content is active its two lists alone decide. The fixed indices below count only
    // if the content has no data or is switched off.
    return has(content->mIParams1) || has(content->mIParams2);
  }
  return itemIndex == 99314 || IsBetween(itemIndex, 99624, 99629);
}

int VHItemUtil::GetStatPotion(int itemIndex) {
  const StatPotion potion = FindStatPotion(itemIndex);
  // A potion of the second grade gives 0 too, although it shares its counter with the first.
  return potion.grade == 1 ? potion.drunk : 0;
}

int VHItemUtil::IsPossibleToUseStatPotion(int itemIndex) {
  const auto [grade, drunk] = FindStatPotion(itemIndex);
  // For the second grade 99 drunk gives 2, 100 to 199 give 0, and 200 gives 3. For the first grade
  // 99 gives 0 and 100 gives 1. An item that is no such potion has grade 0 and also ends at 1.
  if (grade == 2) return drunk < 100 ? 2 : drunk < 200 ? 0 : 3;
  return grade == 1 && drunk < 100 ? 0 : 1;
}

std::string VHItemUtil::GetItemName(VHItemRow item) {
  return item ? Text(item->mNameID) : "";
}

std::string VHItemUtil::GetCountedName(VHItemRow item, int count) {
  return count == 1 ? GetItemName(item) : Format("{0} ×{1:n0}", GetItemName(item), count);
}
std::string VHItemUtil::GetItemTypeName(Sort sort) {
  return Text(FactsOf(sort).name);
}

std::string VHItemUtil::GetItemGradeName(E_ITEM_GRADE grade) {
  // The four names have consecutive ids: grade 3 gives 2 and so the text 11650. A grade outside 2
  // to 4 gets the first name.
  const int above_first = static_cast<int>(grade) - 1;
  return Text(11648_str + (IsBetween(above_first, 1, 3) ? above_first : 0));
}

// The column tells the tribe plus 1; 1 is any.
std::string VHItemUtil::GetItemTribeName(VHItemRow item) {
  if (!item) return "";
  return IsBetween(item->mEquipTribe, 2, 5) ? VHTribeUtil::GetTribeName(item->mEquipTribe - 1)
                                            : Text(kAnyTribe);
}

std::string VHItemUtil::GetItemTribeNameWithColor(VHItemRow item) {
  if (!item || !IsBetween(item->mEquipTribe, 2, 4)) return item ? Text(kAnyTribe) : "";
  return VHTribeUtil::GetTribeColorWithName(item->mEquipTribe - 1, GetItemTribeName(item));
}

Color VHItemUtil::GetItemGradeBorderColor(VHItemRow item) {
  constexpr Color kGrades[] = {Color(), Color::Rgb(0x858585), Color::Rgb(0x58A43B),
                               Color::Rgb(0xAD8421), Color::Rgb(0xB523D7)};
  if (!item) return {};
  // The step goes before the grade: 1 and 2 have colours of their own, and with any other value
  // the grade picks from the list, whose first entry is for grade 0.
  switch (item->mSinStep[0]) {
    case 1:
      return Color::Rgb(0xB523D7);
    case 2:
      return Color::Rgb(0xF31D1D);
    default:
      return ElementOr(kGrades, item.Grade());
  }
}

ITEM_FACTOR VHItemUtil::GetEquipItemFactor(int slot) {
  return ElementOr(VH_GLOBAL_DATA::CUR_AVATAR().mEquipInfo, slot);
}

bool VHItemUtil::TryUseIfZoneMoveItem(int itemIndex) {
  if (!IsZoneMoveItem(itemIndex)) return false;
  // A refused scroll is dealt with too: the caller must not send its use.
  if (VHZoneUtil::IsWorldWarZone()) {
    Refuse(VHStrID::NOT_IN_WORLD_WAR);
  } else if (TheRulesScene.IsMyPlayerInBattle()) {
    Refuse(VHStrID::NOT_WHILE_FIGHTING);
  } else {
    TheRulesScene.OpenZoneInfoDlg();
  }
  return true;
}

bool VHItemUtil::TryUseIfReturnHomeItem(int itemIndex) {
  // Unlike in the method above, an item that is no such scroll gives true, as nothing here stands
  // in its way. Of several reasons to refuse, the first alone is shown.
  if (!IsReturnHomeItem(itemIndex)) return true;
  if (VHZoneUtil::IsWorldWarZone()) return Refuse(VHStrID::NOT_IN_WORLD_WAR);
  if (TheRulesScene.IsMyPlayerStunned()) return Refuse(VHStrID::NOT_WHILE_STUNNED);
  if (VH_GLOBAL_DATA::AUTO_MOVE_INFO.IsAutoMoveState) return Refuse(VHStrID::NOT_WHILE_TRAVELLING);
  return true;
}

std::string VHItemUtil::GetGachaBoxItemDescList(VHItemRow box) {
  const VH_GACHA_DATA* draw = box ? VHGachaTableUtil::FindDraw(box->mIndex) : nullptr;
  std::string lines;
  // Without a draw the loop doesn't run, and the text below is filled with an empty list.
  for (std::size_t i = 0; draw && i < std::size(draw->mReward); ++i) {
    const int count = draw->mItemCount[i];
    // Rewards fill the arrays from the front, so the first empty place ends the list.
    if (draw->mReward[i] <= 0 || count < 1) break;
    const VHItemRow reward = draw->mReward[i];
    // A reward without a row is passed over and leaves no blank line, because the line break is
    // added only between two names.
    if (!reward) continue;
    if (!lines.empty()) lines += '\n';
    lines += GetCountedName(reward, count);
  }
  // The test for a missing draw must come first, since it guards the access to mSelectCount.
  return Format(Text(!draw || draw->mSelectCount[0] == 1 ? 233303_str : 233304_str), lines);
}
