/*
 * Names item records and compares them for the auction, the forge and the weapon collection. Both
 * collection comparisons start from IsSameKind and differ in how they treat growth: one wants
 * improve and melt to be equal, the other accepts an item that can still get there. In both, the
 * first item is the player's and the second the one asked for, and they can't be swapped.
 */
#include "client/VHUtils/VHContentUtils/VH_ITEM_DATA_EXTENSIONS.h"

#include <algorithm>

#include "client/VHDataTable/VHPetDataTable.h"
#include "client/VHUtils/VHContentUtils/VHItemUtil.h"
#include "engine/base/Format.h"

using VHEnum::E_ITEM_SORT;

std::string VH_ITEM_DATA_EXTENSIONS::GetItemName(const ITEM_FACTOR& item) {
  return VHItemUtil::GetItemName(item);
}

std::string VH_ITEM_DATA_EXTENSIONS::GetReinforcedName(const ITEM_FACTOR& item) {
  const std::string name = GetItemName(item);
  const int improve = item.mImprove, melt = item.mMelt;
  // With improve 12 and melt 0 the name becomes "+12 name", with 0 and 3 "(3) name". A negative
  // value in either leaves the bare name.
  if (improve > 0 && melt == 0) return engine::Format("+{0} {1}", improve, name);
  if (improve > 0 && melt > 0) return engine::Format("+{0}({1}) {2}", improve, melt, name);
  if (improve == 0 && melt > 0) return engine::Format("({0}) {1}", melt, name);
  return name;
}

bool VH_ITEM_DATA_EXTENSIONS::IsAuctionEqualItem(const ITEM_FACTOR& myItem,
                                                 const ITEM_FACTOR& objectItem) {
  // Works on a copy that takes over my count and experience, so that == can only differ in the
  // other fields.
  ITEM_FACTOR other = objectItem;
  other.mDuplication = myItem.mDuplication;
  other.mExperience = myItem.mExperience;
  return myItem == other;
}

bool VH_ITEM_DATA_EXTENSIONS::IsDownWardItem(const ITEM_FACTOR& item) {
  return item.mIndex != 0 && item.mSocketInfo == decltype(item.mSocketInfo){};
}

bool VH_ITEM_DATA_EXTENSIONS::IsUnlockSocketItem(const ITEM_FACTOR& item) {
  // Entries below 0 count as empty here too, and the socket count must be 0 as well.
  return item.mSocketCount == 0 &&
         std::ranges::all_of(item.mSocketInfo, [](int i) { return i < 1; });
}

namespace {

// What both comparisons ask, apart from growth.
bool IsSameKind(const ITEM_FACTOR& mine, const ITEM_FACTOR& asked) {
  const VHItemRow my_row = mine, asked_row = asked;
  // Only my own item is tested for being bound, as the asked one is just a description.
  if (!my_row || !asked_row || VHItemUtil::IsBindItem(my_row) ||
      my_row->mSort != asked_row->mSort || my_row->mType != asked_row->mType) {
    return false;
  }
  // Pets must match by index and leave here, so the socket and random counts below don't matter
  // for them.
  if (my_row->mSort == E_ITEM_SORT::MYSTIC) return mine.mIndex == asked.mIndex;
  return my_row->mLevel == asked_row->mLevel && my_row->mEquipTribe == asked_row->mEquipTribe &&
         mine.mSocketCount == 0 && asked.mSocketCount == 0 && mine.mRandomCount == 0 &&
         asked.mRandomCount == 0;
}

bool IsPet(const ITEM_FACTOR& item) {
  return VHItemRow(item).Sort() == E_ITEM_SORT::MYSTIC;
}

}  // namespace

bool VH_ITEM_DATA_EXTENSIONS::IsCollectionEqualItem_With_Melt_Improve(
    const ITEM_FACTOR& myItem, const ITEM_FACTOR& objectItem) {
  if (myItem.mImprove != objectItem.mImprove || myItem.mMelt != objectItem.mMelt ||
      !IsSameKind(myItem, objectItem)) {
    return false;
  }
  const VH_PET_DATA* pet = nullptr;
  // A pet may have more experience than asked, but not less, and needs a row in the pet table.
  return !IsPet(myItem) || (VHPetDataTable::TRY_GET_PET_DATA(myItem.mIndex, pet) &&
                            myItem.mExperience >= objectItem.mExperience);
}

bool VH_ITEM_DATA_EXTENSIONS::IsCollectionEqualItem_None_Melt_Improve(
    const ITEM_FACTOR& myItem, const ITEM_FACTOR& objectItem) {
  if (!IsSameKind(myItem, objectItem)) return false;
  if (IsPet(myItem)) return true;
  const int improve = std::max(objectItem.mImprove, 0), melt = std::max(objectItem.mMelt, 0);
  // A slot that asks for no growth takes any as material.
  return (improve == 0 && melt == 0) || (myItem.mImprove <= improve && myItem.mMelt <= melt);
}
