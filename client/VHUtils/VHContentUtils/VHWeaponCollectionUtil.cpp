/*
 * Works out what a collection set asks for, looks for it in the bag and adds up the bonuses of
 * complete sets. GetItemFactor turns a slot of a set into an item record, which the two searches
 * compare with the bag of the current avatar. GetBonusRates works on whichever avatar it is given,
 * and GET_BOUNUS_ABILITY picks one of its rates for the current one.
 */
#include "client/VHUtils/VHContentUtils/VHWeaponCollectionUtil.h"

#include <algorithm>
#include <cmath>

#include "client/VHDataTable/VHPetDataTable.h"
#include "client/VHDataTable/VHWeaponCollectionDataTable.h"
#include "client/VHDefine/VHStrID.h"
#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHUtils/VHContentUtils/VHRules.h"
#include "client/VHUtils/VHContentUtils/VH_ITEM_DATA_EXTENSIONS.h"

int VHWeaponCollectionUtil::GetBonusStrID(int bonusIndex) {
  constexpr int kTexts[] = {99800_str, 99801_str, 99802_str, 99803_str, 99804_str, 99805_str};
  return ElementOr(kTexts, bonusIndex, kTexts[0]);
}

// Unused slots hold 0, so a set with two zeros has 6 - 2 = 4 items.
int VHWeaponCollectionUtil::GET_EXIST_SLOT_COUNT(const VH_WEAPON_COLLECTION_DATA& data) {
  return MAX_ITEMS - static_cast<int>(std::ranges::count(data.mListInfo, 0));
}

ITEM_FACTOR VHWeaponCollectionUtil::GetItemFactor(int slotIndex,
                                                  const VH_WEAPON_COLLECTION_DATA& collectionData) {
  ITEM_FACTOR item;
  if (!IsBetween(slotIndex, 0, MAX_ITEMS - 1)) return item;
  const auto& [improve, melt, pet_percent] = collectionData.mEnhanceInfo;
  item.mIndex = collectionData.mListInfo[slotIndex];
  item.mImprove = improve;
  item.mMelt = melt;
  const VH_PET_DATA* pet = nullptr;
  // Only pets get experience: a percentage of their maximum, rounded up. With a maximum of 250 and
  // 33 percent, 82.5 becomes 83.
  if (pet_percent > 0 && VHPetDataTable::TRY_GET_PET_DATA(item.mIndex, pet)) {
    item.mExperience = Truncated(
        std::ceil(static_cast<float>(pet->mMaxExp) * 0.01f * static_cast<float>(pet_percent)));
  }
  return item;
}

static bool FindInBag(const ITEM_FACTOR& asked, int& slotIndex,
                      bool (*fits)(const ITEM_FACTOR&, const ITEM_FACTOR&)) {
  const auto& bag = VH_GLOBAL_DATA::CUR_AVATAR().mInventoryInfo;
  // Empty slots have index 0 and are skipped. The bag's item goes first into the comparison,
  // because the two sides are not treated alike.
  const ITEM_FACTOR* found =
      FirstRow(bag, [&](const ITEM_FACTOR& item) { return item.mIndex != 0 && fits(item, asked); });
  slotIndex = found ? static_cast<int>(found - bag.data()) : -1;
  return found;
}

bool VHWeaponCollectionUtil::IsRealExistCollectionItem(const ITEM_FACTOR& itemFactor,
                                                       int& slotIndex) {
  return FindInBag(itemFactor, slotIndex,
                   VH_ITEM_DATA_EXTENSIONS::IsCollectionEqualItem_With_Melt_Improve);
}

bool VHWeaponCollectionUtil::IsHasMaterialExistCollectionItem(const ITEM_FACTOR& itemFactor,
                                                              int& slotIndex) {
  return FindInBag(itemFactor, slotIndex,
                   VH_ITEM_DATA_EXTENSIONS::IsCollectionEqualItem_None_Melt_Improve);
}

VHWeaponCollectionUtil::Rates VHWeaponCollectionUtil::GetBonusRates(const G_AVATAR_INFO& avatar) {
  Rates rates{};
  for (const WEAPON_COLLECTION& entry : avatar.mWeaponCollection) {
    const VH_WEAPON_COLLECTION_DATA* row = nullptr;
    if (entry.mIndex == 0 ||
        !VHWeaponCollectionDataTable::TRY_GET_WEAPON_COLLECTION_DATA(entry.mIndex, row)) {
      continue;
    }
    // Compares counts: a slot that asks for an item adds 1 and a registered socket takes 1 off.
    // Four items with four sockets give 0; with three sockets 1 is left and the set adds nothing.
    int missing = 0;
    for (int i = 0; i < MAX_ITEMS; ++i)
      missing += (row->mListInfo[i] != 0) - (entry.mSocket[i] == 1);
    if (missing != 0) continue;
    for (std::size_t i = 0; i < rates.size(); ++i) {
      // The table counts in ten-thousandths: 250 adds 0.025. Complete sets add up.
      rates[i] += static_cast<float>(row->mBonusRate[i]) * 0.0001f;
    }
  }
  return rates;
}

float VHWeaponCollectionUtil::GET_BOUNUS_ABILITY(VHEnum::E_ENHANCE_BOUNS_ABILITY ability) {
  return ability == VHEnum::E_ENHANCE_BOUNS_ABILITY::NONE
             ? 0
             : ElementOr(GetBonusRates(VH_GLOBAL_DATA::CUR_AVATAR()), static_cast<int>(ability));
}
