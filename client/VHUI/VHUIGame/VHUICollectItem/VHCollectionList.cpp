/*
 * Works out how far the player has come with each item set, and sorts, filters and sums the sets
 * for display. Build reads the table and the avatar into entries, which are snapshots: after a
 * registration Renew must read that set again. Shown and Renew return pointers into the list, so
 * they hold only until the next Build or Sort.
 */
#include "client/VHUI/VHUIGame/VHUICollectItem/VHCollectionList.h"

#include <algorithm>
#include <tuple>

#include "client/VHDataTable/VHWeaponCollectionDataTable.h"
#include "client/VHDefine/VHStrID.h"
#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHUtils/VHContentUtils/VHItemRow.h"
#include "client/VHUtils/VHContentUtils/VHRules.h"

using Util = VHWeaponCollectionUtil;

VHCollectionEntry VHCollectionEntry::Of(const VH_WEAPON_COLLECTION_DATA& row) {
  VHCollectionEntry entry{&row};
  // Null if the player has no row for this set; then every slot counts as unregistered.
  const auto* own = FirstRow(VH_GLOBAL_DATA::CUR_AVATAR().mWeaponCollection,
                             [&](const auto& each) { return each.mIndex == row.mIndex; });
  for (int slot = 0; slot < Util::MAX_ITEMS; ++slot) {
    entry.IsCollectItem[slot] = own && own->mSocket[slot] == 1;
    // Slots that the set doesn't use, and those already registered, keep both bag flags false, so
    // they don't raise the set in the sorting.
    if (row.mListInfo[slot] == 0 || entry.IsCollectItem[slot]) continue;
    const ITEM_FACTOR wanted = Util::GetItemFactor(slot, row);
    int found;
    entry.HasItem[slot] = Util::IsRealExistCollectionItem(wanted, found);
    // Having the item itself counts as having the material, so HasMaterial is true wherever
    // HasItem is.
    entry.HasMaterial[slot] =
        entry.HasItem[slot] || Util::IsHasMaterialExistCollectionItem(wanted, found);
  }
  return entry;
}

bool VHCollectionEntry::IsAllComplete() const {
  // Compared with the slots in use and not with MAX_ITEMS: a set of three is complete with three
  // flags.
  return std::ranges::count(IsCollectItem, true) == Util::GET_EXIST_SLOT_COUNT(*Data);
}

void VHCollectionList::Build() {
  constexpr int kEveryTribe = 3;
  _All.clear();
  const int tribe = VH_GLOBAL_DATA::CUR_AVATAR().RealTribe() - 1;
  for (const auto& row : VHWeaponCollectionDataTable::WeaponCollectionDic)
    if (IsOneOf(row.mCollectionInfo[0], kEveryTribe, tribe))
      _All.push_back(VHCollectionEntry::Of(row));
  Sort();
}

void VHCollectionList::Sort() {
  const auto key = [](const VHCollectionEntry& entry) {
    // Negated, so that ascending order puts the larger count first: -2 comes before -1. On equal
    // counts unfinished sets precede complete ones, as false sorts before true; full ties keep
    // their order.
    return std::tuple(-std::ranges::count(entry.HasItem, true),
                      -std::ranges::count(entry.HasMaterial, true), entry.IsAllComplete());
  };
  std::ranges::stable_sort(_All, {}, key);
}

const VHCollectionEntry* VHCollectionList::Renew(int index) {
  const auto known =
      std::ranges::find(_All, index, [](const auto& entry) { return entry.Data->mIndex; });
  // The entry is overwritten in place and not sorted again, so the set doesn't jump away under the
  // player.
  if (known == _All.end()) return nullptr;
  *known = VHCollectionEntry::Of(*known->Data);
  return &*known;
}

int VHCollectionList::CompleteCount() const {
  return static_cast<int>(std::ranges::count_if(_All, &VHCollectionEntry::IsAllComplete));
}

std::array<int, 6> VHCollectionList::TotalStat() const {
  std::array<int, 6> total{};
  for (const VHCollectionEntry& entry : _All)
    for (int i = 0; i < 6 && entry.IsAllComplete(); ++i)
      total[i] += std::max(entry.Data->mBonusRate[i], 0);
  return total;
}

std::vector<const VHCollectionEntry*> VHCollectionList::Shown(E_SORT_TYPE sort, int grade) const {
  std::vector<const VHCollectionEntry*> shown;
  for (const VHCollectionEntry& entry : _All)
    if ((grade == EVERY_GRADE || entry.Data->mCollectionInfo[1] == grade) &&
        (sort == ALL || (sort != NONE && entry.IsAllComplete() == (sort == COMPLETE))))
      shown.push_back(&entry);
  return shown;
}

int VHCollectionList::WhyNotRegister(const VHCollectionEntry& entry, int socket, int& bagSlot) {
  // The bag is searched first, which also fills bagSlot. After that a slot already registered is
  // refused, and the fallback of true has a socket out of range refused as well.
  if (!Util::IsRealExistCollectionItem(Util::GetItemFactor(socket, *entry.Data), bagSlot))
    return 99718_str;
  return ElementOr(entry.IsCollectItem, socket, true) ? 99806_str : 0;
}

bool VHCollectionList::IsValuable(int bagSlot) {
  constexpr int kImprove = 14, kMelt = 3, kFamed = 3;
  const ITEM_FACTOR& item = VH_GLOBAL_DATA::CUR_AVATAR().mInventoryInfo[bagSlot];
  // One reason is enough: an mImprove of 15, an mMelt of 4 or a grade of 3. An item with 14, 3 and
  // grade 2 is not valuable.
  return item.mImprove > kImprove || item.mMelt > kMelt || VHItemRow(item).Grade() >= kFamed;
}
