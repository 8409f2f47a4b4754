/*
 * Checks what can be said about an item from its sort, its table row and the player: family and
 * slot, who may wear it, names and colours, and whether potions, scrolls and boxes can be used.
 * The first case needs no rows and walks through all sorts. The others load the few items they ask
 * about and usually ask for a missing one too, which must yield an empty or negative answer. The
 * scroll and box cases change globals and strings, and undo it at their end.
 */
#include "client/VHDataTable/VHContentDataTable.h"
#include "client/VHDataTable/VHGachaDataTable.h"
#include "client/VHDataTable/VHZoneDataTable.h"
#include "client/VHLocalization/VHStringTable.h"
#include "client/VHUtils/VHContentUtils/VHItemUtil.h"
#include "client/VHUtils/VHContentUtils/VH_ITEM_DATA_EXTENSIONS.h"
#include "tests/client/VHUtils/VHContentUtils/RulesRig.h"

using engine::Color;
using VHEnum::E_ITEM_GRADE;
using Sort = VHEnum::E_ITEM_SORT;
using U = VHItemUtil;
using X = VH_ITEM_DATA_EXTENSIONS;

TEST_CASE("every sort of item has its families, slot, weapon kind and name") {
  // All 256 values of a byte are tried, so a sort that slips into a family by mistake is noticed.
  for (int i = 0; i < 256; ++i) {
    CAPTURE(i);
    const Sort sort = static_cast<Sort>(i);
    const bool weapon = i >= 13 && i <= 21, armor = i == 8 || i == 9 || i == 10 || i == 12;
    const bool equip = (i >= 7 && i <= 22) || i == 28 || (i >= 90 && i <= 92);
    CHECK(U::IsWeaponItem(sort) == weapon);
    CHECK(U::IsArmorItem(sort) == armor);
    CHECK(U::IsEquipItem(sort) == equip);
    // Accessories are what remains of the equipment: 7, 11, 22, 28 and 90 to 92.
    CHECK(U::IsAccessorieItem(sort) == (equip && !weapon && !armor));
    // Not all equipment can be enhanced: 22, 28, 91 and 92 can't.
    CHECK(U::IsAbleToEnhanceItem(sort) == ((i >= 7 && i <= 21) || i == 90));
    CHECK(U::IsGaChaItem(sort) == (i == 76 || i == 78 || (i >= 98 && i <= 100)));
    CHECK((U::GetItemEquipmentSlotIndex(sort) >= 0) == equip);
  }
  const int slots[][2] = {{22, 0}, {8, 1},  {9, 2},  {7, 3},  {10, 4},  {21, 5},
                          {12, 6}, {28, 7}, {11, 8}, {90, 9}, {91, 10}, {92, 11}};
  for (const auto& [sort, slot] : slots) {
    CHECK(U::GetItemEquipmentSlotIndex(static_cast<Sort>(sort)) == slot);
  }
  // The kinds of sorts 13 to 21 follow no regular pattern, so each is written out; their names do
  // run on from string 10070.
  const int weapons[] = {1, 2, 3, 2, 1, 3, 1, 2, 3};
  for (int i = 0; i < 9; ++i) {
    CHECK(U::GetWeaponType(static_cast<Sort>(13 + i)) == weapons[i]);
    CHECK(U::GetItemTypeName(static_cast<Sort>(13 + i)) == VHStringTable::Get(10070 + i));
  }
  CHECK(VH_GLOBAL_DATA::AskWeaponType(16) == 2);
  // Cut to a byte, 269 would be 13 and give kind 1. A number outside the range must give 0.
  CHECK(VH_GLOBAL_DATA::AskWeaponType(13 + 256) == 0);
  CHECK(U::GetItemTypeName(Sort::JEWEL) == VHStringTable::Get(99712));
  // Unknown sorts and grades get a fallback name, not an empty one.
  CHECK(U::GetItemTypeName(static_cast<Sort>(200)) == VHStringTable::Get(11818));
  CHECK(U::GetItemGradeName(E_ITEM_GRADE::GRADE_4) == VHStringTable::Get(11651));
  CHECK(U::GetItemGradeName(static_cast<E_ITEM_GRADE>(9)) == VHStringTable::Get(11648));
}

TEST_CASE_FIXTURE(RulesRig, "who may wear an item, and its names and colours") {
  // mEquipTribe is one above the tribe it wants: 3 is for tribe 2 and 5 would need tribe 4. The 1
  // of item 5 wants no certain tribe, so tribe 1 may wear it.
  Load<VHItemDataTable>({
      {.mIndex = 5, .mNameID = 700, .mType = E_ITEM_GRADE::GRADE_4, .mLevel = 50, .mEquipTribe = 1},
      {.mIndex = 6, .mType = E_ITEM_GRADE::GRADE_4, .mEquipTribe = 3, .mSinStep = {2}},
      {.mIndex = 7, .mType = E_ITEM_GRADE::GRADE_2, .mEquipTribe = 5, .mBoundItemState = 2},
  });
  avatar.mLevel = 49;
  avatar.mTribe[0] = 1;
  CHECK_FALSE(U::IsAbleToEquipBy_Level(5));
  // The required level itself is enough.
  avatar.mLevel = 50;
  CHECK(U::IsAbleToEquipBy_Level(5));
  CHECK(U::IsAbleToEquipBy_Tribe(5));
  CHECK_FALSE(U::IsAbleToEquipBy_Tribe(6));
  avatar.mTribe[0] = 2;
  CHECK(U::IsAbleToEquipBy_Tribe(6));
  avatar.mTribe[0] = 3;
  CHECK_FALSE(U::IsAbleToEquipBy_Tribe(7));  // nobody is of the fourth tribe
  CHECK(U::IsBindItem(7));
  CHECK_FALSE(U::IsBindItem(1234));
  CHECK_FALSE(U::IsAbleToEquipBy_Level(1234));

  CHECK(U::GetItemTribeName(7) == "12192_!S");
  CHECK(U::GetItemTribeNameWithColor(7) == "11417_!S");
  // Only a text with a colour of its own is wrapped in a tag; the one for item 7 stays plain.
  CHECK(U::GetItemTribeNameWithColor(6) == "<color=#C7B6FFFF>10519_!S</color>");
  CHECK(U::GetItemTribeName(1234).empty());
  CHECK(U::GetItemGradeBorderColor(5) == Color{181 / 255.f, 35 / 255.f, 215 / 255.f, 1});
  // Items 5 and 6 are of the same grade, but the first value of mSinStep gives item 6 another
  // border.
  CHECK(U::GetItemGradeBorderColor(6) == Color{243 / 255.f, 29 / 255.f, 29 / 255.f, 1});
  CHECK(U::GetItemGradeBorderColor(7) == Color{88 / 255.f, 164 / 255.f, 59 / 255.f, 1});
  CHECK(U::GetItemGradeBorderColor(1234) == Color{});

  // The level comes first with a plus, then the refine step in brackets, then the name. A part
  // that isn't above 0 is left out along with its sign, as with the step of -1.
  const struct {
    int improve, melt;
    const char* name;
  } names[] = {{0, 0, "700_!S"},
               {12, 3, "+12(3) 700_!S"},
               {12, 0, "+12 700_!S"},
               {0, 3, "(3) 700_!S"},
               {0, -1, "700_!S"}};
  for (const auto& [improve, melt, name] : names) {
    CHECK(X::GetReinforcedName({.mIndex = 5, .mImprove = improve, .mMelt = melt}) == name);
  }
  CHECK(X::GetItemName({.mIndex = 1234}).empty());

  avatar.mEquipInfo[11].mIndex = 6;
  CHECK(U::GetEquipItemFactor(11).mIndex == 6);
  // The slots end at 11. Past either end an empty item comes back, so callers need no range check
  // of their own.
  CHECK(U::GetEquipItemFactor(12) == ITEM_FACTOR{});
  CHECK(U::GetEquipItemFactor(-1) == ITEM_FACTOR{});
}

TEST_CASE_FIXTURE(RulesRig, "stat potions: 100 of the first grade, then up to 200 of the second") {
  avatar.mStrengthPotion = 1, avatar.mManaPotion = 6;
  CHECK(U::GetStatPotion(132) == 1);
  CHECK(U::GetStatPotion(99349) == 6);
  CHECK(U::GetStatPotion(99713) == 0);
  // The answer 0 allows the potion, and the others are reasons against it. First-grade 132 works
  // at 99 and gets 1 at 100. Second-grade 99707 gets 2 at 40, is allowed at 100 and gets 3 at 200.
  // Item 5 is no stat potion and also gets 1.
  const struct {
    int item, drunk, answer;
  } cases[] = {{99713, 150, 0}, {99713, 250, 3}, {99707, 40, 2}, {99707, 100, 0}, {99707, 200, 3},
               {132, 100, 1},   {132, 99, 0},    {99344, 99, 0}, {5, 0, 1}};
  for (const auto& [item, drunk, answer] : cases) {
    avatar.mStrengthPotion = drunk;
    CHECK(U::IsPossibleToUseStatPotion(item) == answer);
    CHECK(U::IsStatItem(item) == (item != 5));
  }
}

TEST_CASE_FIXTURE(RulesRig, "scrolls are refused where they can't be used") {
  int opened = 0;
  TheRulesScene.OpenZoneInfoDlg = [&] { ++opened; };
  VH_ZONE_DATA zone;
  // The global keeps a pointer to a local variable, so it must be cleared before this case
  // returns.
  VH_GLOBAL_DATA::CUR_ZONE_DATA = &zone;
  // The two methods answer in opposite senses. TryUseIfZoneMoveItem returns true when it has dealt
  // with the item, even by refusing it. TryUseIfReturnHomeItem returns false on a refusal and true
  // when the use may go on, also for an item that is no such scroll.
  CHECK_FALSE(U::TryUseIfZoneMoveItem(5));
  CHECK(U::TryUseIfReturnHomeItem(5));
  CHECK(U::TryUseIfZoneMoveItem(99154));
  CHECK(opened == 1);
  CHECK(U::TryUseIfReturnHomeItem(150));

  VH_GLOBAL_DATA::AUTO_MOVE_INFO.IsAutoMoveState = true;
  CHECK_FALSE(U::TryUseIfReturnHomeItem(150));
  // Auto move stays on, so from here several obstacles hold at once and the banners below show
  // which one is named.
  TheRulesScene.IsMyPlayerStunned = TheRulesScene.IsMyPlayerInBattle = [] { return true; };
  CHECK_FALSE(U::TryUseIfReturnHomeItem(99266));
  CHECK(U::TryUseIfZoneMoveItem(99307));

  // In a world war the use ends as well: no request may follow the refusal.
  zone.mZoneType = static_cast<decltype(zone.mZoneType)>(16);
  CHECK_FALSE(U::TryUseIfReturnHomeItem(150));
  CHECK(U::TryUseIfZoneMoveItem(99154));
  // One banner for each refusal, in order. The last two show that the zone is named before the
  // auto move and the stun that still hold.
  CHECK(banners ==
        std::vector<std::string>{"12814_!S", "11988_!S", "100676_!S", "98101_!S", "98101_!S"});
  CHECK(opened == 1);
  VH_GLOBAL_DATA::CUR_ZONE_DATA = nullptr;
  VH_GLOBAL_DATA::AUTO_MOVE_INFO = {};
}

TEST_CASE_FIXTURE(RulesRig, "what a box can give") {
  // Texts with a place for the list are put in, so heading and entries can be checked together;
  // Init at the end restores the table.
  VHStringTable::Set(233303, "one of:\n{0}");
  VHStringTable::Set(233304, "all of:\n{0}");
  Load<VHItemDataTable>({{.mIndex = 5, .mNameID = 700}, {.mIndex = 6, .mNameID = 701}});
  // Item 99 has no row and is skipped, nothing after the 0 is listed, and a count is written only
  // when it is above 1.
  Load<VHGachaDataTable>({
      {.mIndex = 1,
       .mUseItemIndex = 5,
       .mSelectCount = {1},
       .mReward = {5, 99, 6, 0, 6},
       .mItemCount = {1, 1, 20, 1, 1}},
      {.mIndex = 2, .mUseItemIndex = 6},
  });
  CHECK(U::GetGachaBoxItemDescList(5) == "one of:\n700_!S\n701_!S ×20");
  CHECK(U::GetGachaBoxItemDescList_V2(6) == "all of:\n");
  CHECK(U::GetGachaBoxItemDescList(1234) == "one of:\n");

  CHECK(U::IsGaChaDragonItem(99629));
  // Item 99629 counts only until row 71 is active. From then on that row's two lists decide, and 8
  // is the second entry of the second list.
  Load<VHContentDataTable>(
      {{.mIndex = 71, .mActive = true, .mIParams1 = {5}, .mIParams2 = {7, 8}}});
  CHECK_FALSE(U::IsGaChaDragonItem(99629));
  CHECK(U::IsGaChaDragonItem(8));
  VHStringTable::Init();
}

TEST_CASE("the same item, count and experience aside") {
  const ITEM_FACTOR mine{.mIndex = 5, .mDuplication = 1, .mSocketInfo = {1, 2}, .mExperience = 3};
  ITEM_FACTOR other = mine;
  other.mDuplication = 9, other.mExperience = 9;
  CHECK(X::IsAuctionEqualItem(mine, other));
  // Sockets are part of what makes two items equal, so one different jewel is enough.
  other.mSocketInfo[1] = 3;
  CHECK_FALSE(X::IsAuctionEqualItem(mine, other));
}
