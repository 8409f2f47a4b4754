/*
 * Checks which bag items a list shows and in what order, and how a remembered slot notices that
 * its item has changed. BagRig fills the table and the first 13 slots with a fixed mixture that
 * the list cases share. Lists are compared as text: the slot numbers in order, with "E" before a
 * worn one.
 */
#include "client/VHUtils/VHContentUtils/VHBagList.h"

#include "client/VHDataTable/VHItemEnhanceDataTable.h"
#include "client/VHUtils/VHContentUtils/VHSlotRef.h"
#include "tests/client/VHUtils/VHContentUtils/RulesRig.h"

using enum VHEnum::E_ITEM_SORT;
using Forge = VHEnum::E_FORGE_TYPE;
using Grade = VHEnum::E_ITEM_GRADE;

namespace {

enum : int {
  kSword = 1,
  kFineSword,
  kRobe,
  kRing,
  kPotion,
  kBook,
  kJewel,
  kCloak,
  kBoundSword,
  kAlien
};

struct BagRig : RulesRig {
  BagRig() {
    const auto g = [](int grade) { return static_cast<Grade>(grade); };
    Load<VHItemDataTable>({
        {.mIndex = kSword, .mType = g(2), .mSort = JUNG_SWORD, .mLevel = 50, .mEquipTribe = 2},
        {.mIndex = kFineSword, .mType = g(4), .mSort = JUNG_SWORD, .mLevel = 50, .mEquipTribe = 2},
        {.mIndex = kRobe, .mType = g(3), .mSort = CLOTH, .mLevel = 20, .mEquipTribe = 2},
        {.mIndex = kRing, .mType = g(3), .mSort = RING, .mLevel = 50, .mEquipTribe = 1},
        {.mIndex = kPotion, .mType = g(1), .mSort = POTION},
        {.mIndex = kBook, .mType = g(1), .mSort = SKILL_BOOK},
        {.mIndex = kJewel, .mType = g(3), .mSort = JEWEL},
        {.mIndex = kCloak, .mType = g(4), .mSort = CLOAK, .mLevel = 50, .mEquipTribe = 2},
        {.mIndex = kBoundSword,
         .mType = g(4),
         .mSort = JUNG_SWORD,
         .mLevel = 50,
         .mEquipTribe = 2,
         .mBoundItemState = 2},
        {.mIndex = kAlien, .mType = g(4), .mSort = SAPA_KNIFE, .mLevel = 50, .mEquipTribe = 3},
        {.mIndex = 99672, .mType = g(4), .mSort = SUB_ITEM},
    });
    avatar.mTribe = {1, 0};
    int slot = 0;
    // The slot numbers in the expected texts follow from this order: the potion is 0, the fine
    // sword 4, the last item 12. Item 777 in slot 2 has no row in the table and must not turn up
    // in a list. The casts to int are needed because a braced list in a loop must have one type.
    for (const int item :
         {int{kPotion}, int{kSword}, 777, int{kBook}, int{kFineSword}, int{kRobe}, int{kRing},
          int{kPotion}, int{kJewel}, int{kCloak}, int{kBoundSword}, int{kAlien}, 99672})
      avatar.mInventoryInfo[slot++] = {.mIndex = item, .mDuplication = 1};
    avatar.mEquipInfo[5] = {.mIndex = kFineSword};
  }
  static std::string Slots(const VHBagList::Entries& entries) {
    std::string text;
    for (const auto& entry : entries)
      text += (entry.IsWorn ? "E" : "") + std::to_string(entry.Slot) + ' ';
    return text;
  }
};

}  // namespace

TEST_CASE_FIXTURE(BagRig, "the tabs of the bag, the best first, equals by slot") {
  const auto tabs = VHBagList::ByTab(VHBagList::All());
  // Slots 4, 10 and 11 are all of grade 4 and stay in slot order; the sword of grade 2 comes last
  // although its slot is the first. The worn sword is not part of the bag.
  CHECK(Slots(tabs[VHBagList::WEAPON]) == "4 10 11 1 ");
  CHECK(Slots(tabs[VHBagList::ARMOR]) == "9 5 ");
  CHECK(Slots(tabs[VHBagList::ACCESSORIE]) == "6 ");
  // Grade comes first, but the slot decides just between items of one kind: the book in 3 precedes
  // the potions in 0 and 7, which have the same grade.
  CHECK(Slots(tabs[VHBagList::ETC]) == "12 8 3 0 7 ");
  // Slot 10 holds the bound sword.
  CHECK(Slots(VHBagList::Tradable()).find("10 ") == std::string::npos);
}

TEST_CASE_FIXTURE(BagRig, "what each tab of the forge lists") {
  // Worn gear comes first and the rest follows by slot, not by quality as in the tabs. The bound
  // sword in 10 can be enhanced, melted and set with jewels, but it is missing from UpWard,
  // DownWard, WAKEUP and TRANSFER. The sword of grade 2 in slot 1 appears for ENHANCE alone.
  const std::pair<Forge, const char*> tabs[] = {
      {Forge::ENHANCE, "E5 1 4 5 6 9 10 11 "},
      {Forge::MELT, "E5 4 5 6 9 10 11 12 "},
      {Forge::UpWard, "E5 4 5 "},
      {Forge::DownWard, "E5 4 5 "},
      {Forge::JEWEL, "E5 4 5 6 8 10 11 "},
      {Forge::WAKEUP, "E5 4 6 11 "},
      {Forge::TRANSFER, "E5 4 9 11 "},
  };
  for (const auto& [tab, slots] : tabs) {
    CAPTURE(static_cast<int>(tab));
    CHECK(Slots(VHBagList::ForForge(tab)) == slots);
  }
}

TEST_CASE_FIXTURE(BagRig, "a slot remembers the item that was seen in it") {
  const VHSlotRef seen = VHSlotRef::InBag(0, avatar.mInventoryInfo[0]);
  // The count may change without making it another item, and CountNow reads the bag as it is now,
  // not as it was seen.
  avatar.mInventoryInfo[0].mDuplication = 7;
  CHECK(seen.StillThere());
  CHECK(seen.CountNow() == 7);
  avatar.mInventoryInfo[0].mUniqueNumber = 9;  // another of the same kind
  CHECK(!seen.StillThere());
  CHECK(seen.CountNow() == 0);
  // One past the last slot of the bag, so it has to be refused before the bag is read.
  CHECK(!VHSlotRef::InBag(100, {}).StillThere());
  CHECK(!VHSlotRef::InBag(50, {}).StillThere());  // an empty slot holds nothing that could be spent
}
