/*
 * Keeps a table of sorts for each market category and answers from these tables whether a sort is
 * traded, which one is chosen and whether an item fits the player's filter. Each table is paired
 * with a pointer to the member that holds its category's choice, so one loop serves the five
 * categories. A sort added to a table is therefore traded and filtered without further code.
 */
#include "client/VHUI/VHUIGame/VHUIAuction/ItemFilter.h"

#include <algorithm>

#include "client/VHDefine/VHStrID.h"
#include "client/VHLocalization/VHStringTable.h"
#include "client/VHUtils/VHContentUtils/VHItemUtil.h"

using enum VHEnum::E_ITEM_SORT;
using Sort = VHEnum::E_ITEM_SORT;

static constexpr Sort WEAPON_SORT[] = {NONE,        JUNG_SWORD,    JUNG_KNIFE,    JUNG_MANDOLIN,
                                       SAPA_KNIFE,  SAPA_SABER,    SAPA_MANDOLIN, MAKYO_SABER,
                                       MAKYO_KNIFE, MAKYO_MANDOLIN};
static constexpr Sort ARMOR_SORT[] = {NONE, CLOTH, GLOVES, BOOTS, CLOAK};
static constexpr Sort DECO_SORT[] = {NONE, NECKLACE, RING};
static constexpr Sort POTION_SORT[] = {NONE, MYSTIC, YOUNG_GONG_DAN, SUB_ITEM, LEVEL_JUMP};
static constexpr Sort ETC_SORT[] = {
    NONE,           POTION,     SKILL_BOOK,       JEWEL,        JIGAKSU,    MONEY_BAG,
    SUPER_BOUNDARY, SINGONGDAN, INSTANCE_DUNGEON, TUSIN_TICKET, NOK_SAN_DO, LUCKY_TICKET};

static constexpr ItemFilter::Category kCategories[] = {{WEAPON_SORT, &ItemFilter::WeaponSort},
                                                       {ARMOR_SORT, &ItemFilter::ArmorSort},
                                                       {DECO_SORT, &ItemFilter::DecoSort},
                                                       {ETC_SORT, &ItemFilter::ETCSort},
                                                       {POTION_SORT, &ItemFilter::PotionSort}};
const std::span<const ItemFilter::Category> ItemFilter::Categories = kCategories;

std::string ItemFilter::GetAuctionSortName(Sort sort) {
  return sort == LUCKY_TICKET ? VHStringTable::Get(200081_str) : VHItemUtil::GetItemTypeName(sort);
}

bool ItemFilter::IsTraded(Sort sort) {
  return sort != NONE && std::ranges::any_of(kCategories, [sort](const Category& category) {
           return std::ranges::count(category.Sorts, sort) > 0;
         });
}

// With JUNG_SWORD chosen, an item of sort JUNG_KNIFE passes too, because WEAPON_SORT holds both,
// while a RING fails. The tables share no sort but NONE, so choices in two categories at once
// would turn away every traded item.
bool ItemFilter::IsFilterItem(VHItemRow data) const {
  if (!data) return false;
  for (const Category& category : kCategories)
    if (this->*category.Chosen != NONE && !std::ranges::count(category.Sorts, data.Sort()))
      return false;
  // An empty SearchStr is found at position 0 of whatever name there is, so it filters nothing.
  return (Grade == VHEnum::E_ITEM_GRADE::NONE || data->mType == Grade) &&
         VHItemUtil::GetItemName(data).find(SearchStr) != std::string::npos;
}

// The first choice in the order of kCategories wins, which puts ETCSort before PotionSort.
Sort ItemFilter::GetCurrFilterSort() const {
  for (const Category& category : kCategories)
    if (this->*category.Chosen != NONE) return this->*category.Chosen;
  return NONE;
}

// Grade and SearchStr stay as they are, unlike in ClearFilter.
void ItemFilter::ClearSortOption() {
  for (const Category& category : kCategories) this->*category.Chosen = NONE;
}
