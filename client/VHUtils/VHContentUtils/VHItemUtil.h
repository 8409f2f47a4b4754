#pragma once

#include <string>
#include <vector>

#include "client/VHUtils/VHContentUtils/VHItemAbility.h"
#include "client/VHUtils/VHContentUtils/VHItemRow.h"
#include "client/VHUtils/VHContentUtils/VHRules.h"
#include "engine/base/Math.h"

// Facts about items. What is said of an item without a row is "no", 0 or an empty text.
class VHItemUtil {
 public:
  // Each of these has a twin with the same effect.
  static constexpr int ReNameItem = 99194, ReNameItem_NA = 99703;
  static constexpr int ReTribeItem = 99195, ReTribeItem_NA = 99704;
  static constexpr int ReAvatarItem = 99196, ReAvatarItem_NA = 99705;

  // ---- Sorts
  static bool IsWeaponItem(VHEnum::E_ITEM_SORT sort);
  static bool IsArmorItem(VHEnum::E_ITEM_SORT sort);
  static bool IsAccessorieItem(VHEnum::E_ITEM_SORT sort);
  static bool IsEquipItem(VHEnum::E_ITEM_SORT sort);
  static bool IsAbleToEnhanceItem(VHEnum::E_ITEM_SORT sort);
  static bool IsJewelItem(VHEnum::E_ITEM_SORT sort) { return sort == VHEnum::E_ITEM_SORT::JEWEL; }
  static bool IsGaChaItem(VHEnum::E_ITEM_SORT sort);
  static int GetItemEquipmentSlotIndex(VHEnum::E_ITEM_SORT sort);  // -1: can't be worn
  static int GetWeaponType(VHEnum::E_ITEM_SORT sort);              // 1 to 3; 0: no weapon

  // ---- Rows
  static bool IsBindItem(VHItemRow item) { return item && item->mBoundItemState == 2; }
  static bool IsDuplicateItem(VHItemRow item) { return item && item->mStacking == 1; }
  static bool IsAbleToEquipBy_Level(VHItemRow item);  // by the current avatar
  static bool IsAbleToEquipBy_Tribe(VHItemRow item);

  // ---- Special items
  static bool IsSuhobu(int i) { return IsOneOf(i, 99153, 99303); }        // guardian charm
  static bool IsZoneMoveItem(int i) { return IsOneOf(i, 99154, 99307); }  // scroll
  static bool IsReturnHomeItem(int i) { return IsOneOf(i, 150, 99266); }  // scroll
  static bool IsBalSukCar(int i) { return IsBetween(i, 128, 130); }       // siege cart
  static bool IsHPRecoveryItem(int i) {
    return IsBetween(i, 23, 25) || IsOneOf(i, 99265, 99289, 99308);
  }
  static bool IsMPRecoveryItem(int i) {
    return IsBetween(i, 29, 31) || IsOneOf(i, 99267, 99290, 99309);
  }
  static bool IsTatongMatItem(int i) {  // material of a qigong breakthrough
    return IsBetween(i, 90033, 90035) || IsBetween(i, 99339, 99341) ||
           IsOneOf(i, 99323, 99325, 90335, 90336);
  }
  static bool IsStatItem(int itemIndex);  // potion that raises the character for good
  static bool IsGaChaDragonItem(int itemIndex);

  // How many first-grade potions of a kind the avatar drank; 0 for any other item.
  static int GetStatPotion(int itemIndex);
  // 0 allows the use. 1: no more of the first grade; the second grade wants 100 potions before it
  // (2: not yet) and ends at 200 (3).
  static int IsPossibleToUseStatPotion(int itemIndex);

  // ---- Names and colours
  static std::string GetItemName(VHItemRow item);
  static std::string GetCountedName(VHItemRow item, int count);  // "name ×10"; one has no number
  static std::string GetItemTypeName(VHEnum::E_ITEM_SORT sort);
  static std::string GetItemGradeName(VHEnum::E_ITEM_GRADE grade);
  static std::string GetItemTribeName(VHItemRow item);
  static std::string GetItemTribeNameWithColor(VHItemRow item);
  static engine::Color GetItemGradeBorderColor(VHItemRow item);

  // What the current avatar wears in a slot; an empty record for a slot that isn't there.
  static ITEM_FACTOR GetEquipItemFactor(int slot);

  // ---- Scrolls. A refusal is shown on the banner.
  static bool TryUseIfZoneMoveItem(int itemIndex);    // true: the use ends here
  static bool TryUseIfReturnHomeItem(int itemIndex);  // true: the use may go on

  // What a box can give, as lines in a text.
  static std::string GetGachaBoxItemDescList(VHItemRow box);
  static std::string GetGachaBoxItemDescList_V2(VHItemRow box) {
    return GetGachaBoxItemDescList(box);
  }

  // ---- Abilities, in the order in which they are shown
  static std::vector<VHItemAbility> GetItemAbilityList(const ITEM_FACTOR& item, VHItemRow row);
  static std::vector<VHItemAbility> GetItemAbilityList_DevideImprove(const ITEM_FACTOR& item,
                                                                     VHItemRow row);
  // Only those that growth raises on this sort of item.
  static std::vector<VHItemAbility> GetItemImproveAbilityList(const ITEM_FACTOR& item,
                                                              VHItemRow row);
  // What an item's enhancement and refining, or the current avatar's collections, add to an
  // ability.
  static float GetSum_ImproveMelt(int itemAbility, const ITEM_FACTOR& item);
  static float GetSum_ImproveMelt_With_Collect(int itemAbility, const ITEM_FACTOR& item,
                                               VHEnum::E_ENHANCE_BOUNS_ABILITY ability);
  static bool IsSpecialItemAbility(VHEnum::E_ITEM_ABITITY ability);  // of a jewel
  static std::string GetSpecialItemAbilityScription(VHEnum::E_ITEM_ABITITY ability);

  // ---- Skill levels that an item adds
  static int GET_BONUS_SIKLL_NUMBER(VHItemRow item, int skillIndex);  // its place, or -1
  static int GET_BONUS_SKILL_SIZE(VHItemRow item, int skillIndex);
  static int GET_BOUNS_ALL_SKILL_SIZE(VHItemRow item) {
    return item ? item->mBonusAllSkillSize : 0;
  }
};
