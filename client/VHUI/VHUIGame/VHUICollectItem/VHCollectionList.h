#pragma once

#include <array>
#include <vector>

#include "client/VHUtils/VHContentUtils/VHWeaponCollectionUtil.h"

// A set of items with what the player has of it.
struct VHCollectionEntry {
  using Flags = std::array<bool, VHWeaponCollectionUtil::MAX_ITEMS>;

  const VH_WEAPON_COLLECTION_DATA* Data = nullptr;
  Flags IsCollectItem{};  // registered
  Flags HasItem{};        // in the bag, as it is asked for
  Flags HasMaterial{};    // in the bag, or what can be grown into it

  static VHCollectionEntry Of(const VH_WEAPON_COLLECTION_DATA& row);
  bool IsAllComplete() const;
};

// The sets of the player's tribe. Those that can be filled at once come first.
class VHCollectionList {
 public:
  enum E_SORT_TYPE { NONE = -1, ALL = 0, COMPLETE = 1, UN_COMPLETE = 2 };
  static constexpr int EVERY_GRADE = -1;

  void Build();
  void Sort();
  // Reads the set anew, where it stands, after a registration; null for one that isn't listed.
  const VHCollectionEntry* Renew(int index);

  int Count() const { return static_cast<int>(_All.size()); }
  int CompleteCount() const;
  std::array<int, 6> TotalStat() const;  // what the complete sets add, in hundredths
  std::vector<const VHCollectionEntry*> Shown(E_SORT_TYPE sort, int grade) const;

  // Why the item of the bag that fits can't be registered; 0: it can, and lies in `bagSlot`.
  static int WhyNotRegister(const VHCollectionEntry& entry, int socket, int& bagSlot);
  static bool IsValuable(int bagSlot);

 private:
  std::vector<VHCollectionEntry> _All;
};
