#include "client/VHUtils/VHContentUtils/VHItemUtil.h"

#include <algorithm>

#include "client/VHDataTable/VHContentDataTable.h"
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

enum Family : std::uint8_t { kArmor = 1, kEnhanced = 2, kGacha = 4 };

struct SortFacts {
  Sort sort = Sort::NONE;
  int name = 11818;  // string id
  std::uint8_t families = 0;
  std::int8_t slot = -1;
  std::uint8_t weapon = 0;
};

constexpr SortFacts kSortFacts[] = {
    {Sort::GAME_MONEY, 11597},
    {Sort::POTION, 11315},
    {Sort::QUEST, 233029},
    {Sort::SKILL_BOOK, 11819},
    {Sort::NECKLACE, 10062, kEnhanced, 3},
    {Sort::CLOAK, 10063, kEnhanced | kArmor, 1},
    {Sort::CLOTH, 10084, kEnhanced | kArmor, 2},
    {Sort::GLOVES, 10066, kEnhanced | kArmor, 4},
    {Sort::RING, 10067, kEnhanced, 8},
    {Sort::BOOTS, 10068, kEnhanced | kArmor, 6},
    {Sort::JUNG_SWORD, 10070, kEnhanced, 5, 1},
    {Sort::JUNG_KNIFE, 10071, kEnhanced, 5, 2},
    {Sort::JUNG_MANDOLIN, 10072, kEnhanced, 5, 3},
    {Sort::SAPA_SABER, 10073, kEnhanced, 5, 2},  // this tribe has the two the other way round
    {Sort::SAPA_KNIFE, 10074, kEnhanced, 5, 1},
    {Sort::SAPA_MANDOLIN, 10075, kEnhanced, 5, 3},
    {Sort::MAKYO_SABER, 10076, kEnhanced, 5, 1},
    {Sort::MAKYO_KNIFE, 10077, kEnhanced, 5, 2},
    {Sort::MAKYO_MANDOLIN, 10078, kEnhanced, 5, 3},
    {Sort::MYSTIC, 10080, 0, 0},
    {Sort::COSTUME, 10838, 0, 7},
    {Sort::GET_GRADE_4, 11818, kGacha},
    {Sort::MOTOO, 11818, kGacha},
    {Sort::NOK_SAN_DO, 201566},
    {Sort::LEVEL_JUMP, 99926},
    {Sort::TUSIN_TICKET, 201512},
    {Sort::JEWEL, 99712},
    {Sort::INSTANCE_DUNGEON, 98300},
    {Sort::DECORATION_01, 10838, kEnhanced, 9},
    {Sort::DECORATION_02, 10838, 0, 10},
    {Sort::DECORATION_03, 10838, 0, 11},
    {Sort::SUPER_BOUNDARY, 201168},
    {Sort::PRIMIUM_DUNGEON, 99112},
    {Sort::JIGAKSU, 98302},
    {Sort::YOUNG_GONG_DAN, 232957},
    {Sort::MONEY_BAG, 98301, kGacha},
    {Sort::LUCKY_TICKET, 11818, kGacha},
    {Sort::GACHA, 11818, kGacha},
};

constexpr auto kFactsBySort = [] {
  std::array<SortFacts, 256> all;  // a sort is one byte, whatever the table says
  for (const SortFacts& facts : kSortFacts) all[static_cast<int>(facts.sort)] = facts;
  return all;
}();

constexpr const SortFacts& FactsOf(Sort sort) {
  return kFactsBySort[static_cast<std::uint8_t>(sort)];
}

std::string Text(int id) {
  return VHStringTable::Get(id);
}

// The potions come in fours of series, each with one potion for every counter.
struct StatPotion {
  int grade = 0;  // 0: no such potion
  int drunk = 0;
};
StatPotion FindStatPotion(int itemIndex) {
  using A = G_AVATAR_INFO;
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

constexpr int kAnyTribe = 11417;

bool Refuse(int message) {
  TheRulesScene.ShowCommonMsg(Text(message));
  return false;
}

// The state tells the weapon of an avatar by what it holds.
[[maybe_unused]] const bool kAnswers = [] {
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
  return IsEquipItem(sort) && !IsWeaponItem(sort) && !IsArmorItem(sort);
}
bool VHItemUtil::IsEquipItem(Sort sort) {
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
    return has(content->mIParams1) || has(content->mIParams2);
  }
  return itemIndex == 99314 || IsBetween(itemIndex, 99624, 99629);
}

int VHItemUtil::GetStatPotion(int itemIndex) {
  const StatPotion potion = FindStatPotion(itemIndex);
  return potion.grade == 1 ? potion.drunk : 0;
}

int VHItemUtil::IsPossibleToUseStatPotion(int itemIndex) {
  const auto [grade, drunk] = FindStatPotion(itemIndex);
  if (grade == 2) return drunk < 100 ? 2 : drunk < 200 ? 0 : 3;
  return grade == 1 && drunk < 100 ? 0 : 1;
}

std::string VHItemUtil::GetItemName(VHItemRow item) {
  return item ? Text(item->mNameID) : "";
}
std::string VHItemUtil::GetItemTypeName(Sort sort) {
  return Text(FactsOf(sort).name);
}

std::string VHItemUtil::GetItemGradeName(E_ITEM_GRADE grade) {
  const int above_first = static_cast<int>(grade) - 1;
  return Text(11648 + (IsBetween(above_first, 1, 3) ? above_first : 0));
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
    Refuse(98101);
  } else if (TheRulesScene.IsMyPlayerInBattle()) {
    Refuse(100676);
  } else {
    TheRulesScene.OpenZoneInfoDlg();
  }
  return true;
}

bool VHItemUtil::TryUseIfReturnHomeItem(int itemIndex) {
  if (!IsReturnHomeItem(itemIndex)) return true;
  if (VHZoneUtil::IsWorldWarZone()) return Refuse(98101);
  if (TheRulesScene.IsMyPlayerStunned()) return Refuse(11988);
  if (VH_GLOBAL_DATA::AUTO_MOVE_INFO.IsAutoMoveState) return Refuse(12814);
  return true;
}

std::string VHItemUtil::GetGachaBoxItemDescList(VHItemRow box) {
  const VH_GACHA_DATA* draw = box ? VHGachaTableUtil::FindDraw(box->mIndex) : nullptr;
  std::string lines;
  for (std::size_t i = 0; draw && i < std::size(draw->mReward); ++i) {
    const int count = draw->mItemCount[i];
    if (draw->mReward[i] <= 0 || count < 1) break;
    const VHItemRow reward = draw->mReward[i];
    if (!reward) continue;
    if (!lines.empty()) lines += '\n';
    lines += count == 1 ? GetItemName(reward) : Format("{0}x{1}", GetItemName(reward), count);
  }
  return Format(Text(!draw || draw->mSelectCount[0] == 1 ? 233303 : 233304), lines);
}
