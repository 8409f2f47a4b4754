/*
 * Checks what an avatar gains from collections, qigong and pets, and which items of the bag can
 * serve a collection. Definitions come from the loaded tables and progress from the fixture's
 * avatar, and the utilities combine the two on each call. The tests therefore alter the avatar
 * between checks and expect the next answer to follow.
 */
#include <cmath>

#include "client/VHDataTable/VHPetDataTable.h"
#include "client/VHDataTable/VHQigongDataTable.h"
#include "client/VHDataTable/VHWeaponCollectionDataTable.h"
#include "client/VHUtils/VHContentUtils/VHPetUtil.h"
#include "client/VHUtils/VHContentUtils/VHQigongUtil.h"
#include "client/VHUtils/VHContentUtils/VHWeaponCollectionUtil.h"
#include "client/VHUtils/VHContentUtils/VH_ITEM_DATA_EXTENSIONS.h"
#include "tests/client/VHUtils/VHContentUtils/RulesRig.h"

using Sort = VHEnum::E_ITEM_SORT;
using Bonus = VHEnum::E_ENHANCE_BOUNS_ABILITY;
using Stat = VHEnum::E_QIQONG_STAT_TYPE;

TEST_CASE_FIXTURE(RulesRig, "complete collections add up") {
  using U = VHWeaponCollectionUtil;
  Load<VHWeaponCollectionDataTable>(
      {{.mIndex = 1, .mListInfo = {5, 5, 0, 5, 5}, .mBonusRate = {300}},
       {.mIndex = 2, .mListInfo = {5}, .mBonusRate = {200, 7}},
       {.mIndex = 3, .mListInfo = {5}, .mBonusRate = {900}}});
  // Completeness goes by number, not by position. Row 1 lists four items and four sockets are set,
  // though not the same places, and row 2 needs one and has one. Collection 6 has none set, and 99
  // has no row.
  avatar.mWeaponCollection[3] = {1, {1, 1, 1, 0, 1, 0}};
  avatar.mWeaponCollection[5] = {2, {0, 0, 1}};
  avatar.mWeaponCollection[6] = {3, {}};
  avatar.mWeaponCollection[7] = {99, {1}};
  // Rates are in ten-thousandths: 300 and 200 give 0.03 + 0.02. With three of four sockets set,
  // the first drops out below and 0.02 remains.
  CHECK(U::GET_BOUNUS_ABILITY(Bonus::WEAPON) == doctest::Approx(0.05));
  avatar.mWeaponCollection[3].mSocket = {1, 1, 1};
  CHECK(U::GET_BOUNUS_ABILITY(Bonus::WEAPON) == doctest::Approx(0.02));
  CHECK(U::GET_BOUNUS_ABILITY(static_cast<Bonus>(6)) == 0);
  CHECK(U::GetBonusStrID(5) == 99805);
  // Numbers without a text of their own fall back to the base, 99800.
  CHECK(U::GetBonusStrID(9) == 99800);
}

TEST_CASE_FIXTURE(RulesRig, "which item of the bag fills a slot, and which could be grown to") {
  using U = VHWeaponCollectionUtil;
  using X = VH_ITEM_DATA_EXTENSIONS;
  // The asked item is 5. Item 6 can stand in for it, having the same sort and level. Item 7
  // differs in level, 8 in its bound state, and 999 is unknown.
  Load<VHItemDataTable>({{.mIndex = 5, .mSort = Sort::RING, .mLevel = 10},
                         {.mIndex = 6, .mSort = Sort::RING, .mLevel = 10},
                         {.mIndex = 7, .mSort = Sort::RING, .mLevel = 11},
                         {.mIndex = 8, .mSort = Sort::RING, .mLevel = 10, .mBoundItemState = 2},
                         {.mIndex = 9, .mSort = Sort::MYSTIC},
                         {.mIndex = 10, .mSort = Sort::MYSTIC}});
  // To fit, both values must equal what is asked. To be grown to it, neither may exceed it: +3 can
  // still become +5, but +6 or a melt of 1 is too much. If nothing is asked, even +9 passes as
  // growable.
  const struct {
    int item, improve, melt;
    int asked_improve, asked_melt;
    bool fits, grows;
  } cases[] = {
      {6, 5, 0, 5, 0, true, true},   {6, 3, 0, 5, 0, false, true},  {6, 3, 1, 5, 0, false, false},
      {6, 6, 0, 5, 0, false, false}, {6, 0, 0, 0, 0, true, true},   {6, 9, 9, 0, 0, false, true},
      {7, 5, 0, 5, 0, false, false}, {8, 5, 0, 5, 0, false, false}, {999, 5, 0, 5, 0, false, false},
  };
  for (const auto& c : cases) {
    CAPTURE(c.item);
    CAPTURE(c.improve);
    const ITEM_FACTOR mine{.mIndex = c.item, .mImprove = c.improve, .mMelt = c.melt};
    const ITEM_FACTOR asked{.mIndex = 5, .mImprove = c.asked_improve, .mMelt = c.asked_melt};
    CHECK(X::IsCollectionEqualItem_With_Melt_Improve(mine, asked) == c.fits);
    CHECK(X::IsCollectionEqualItem_None_Melt_Improve(mine, asked) == c.grows);
  }

  Load<VHPetDataTable>({{.mIndex = 9, .mItemIndex = 9, .mMaxExp = 999}});
  // The 50 is a percentage of the pet's mMaxExp. Half of 999 is 499.5, which becomes 500. Slot 6
  // lies outside the row and gives an empty item.
  const VH_WEAPON_COLLECTION_DATA row{.mListInfo = {9, 5}, .mEnhanceInfo = {0, 0, 50}};
  const ITEM_FACTOR asked = U::GetItemFactor(0, row);
  CHECK(asked == ITEM_FACTOR{.mIndex = 9, .mExperience = 500});
  CHECK(U::GetItemFactor(1, row).mExperience == 0);
  CHECK(U::GetItemFactor(6, row) == ITEM_FACTOR{});
  int slot = 0;
  CHECK_FALSE(U::IsRealExistCollectionItem(asked, slot));
  CHECK(slot == -1);
  // Bag slot 2 holds another pet, slot 3 is one point short and slot 4 has just enough. The exact
  // search must therefore pass over the first two, while the search for a material to grow stops
  // at slot 3.
  avatar.mInventoryInfo[2] = {.mIndex = 10, .mExperience = 500};
  avatar.mInventoryInfo[3] = {.mIndex = 9, .mExperience = 499};
  avatar.mInventoryInfo[4] = {.mIndex = 9, .mExperience = 500};
  CHECK(U::IsRealExistCollectionItem(asked, slot));
  CHECK(slot == 4);
  CHECK(U::IsHasMaterialExistCollectionItem(asked, slot));
  CHECK(slot == 3);
}

TEST_CASE_FIXTURE(RulesRig, "qigong: opened steps add abilities, complete pages a skill") {
  using U = VHQigongUtil;
  VH_QIGONG_DATA page{.mIndex = 1, .mMaxStep = {20, 2}};
  // Thirty opened steps give 10 each and the last one 1000 more, so a complete page is worth 1300
  // and one with 29 steps 290.
  for (auto& step : page.mGetAbility_1) step[1] = 3, step[2] = 10;
  page.mGetAbility_2[29][1] = 3, page.mGetAbility_2[29][2] = 1000;
  page.mGetAbility_3[0][1] = 3, page.mGetAbility_3[0][2] = 5000;  // a grid that isn't used
  page.mBonusSkill[5][1] = 77, page.mBonusSkill[5][2] = 4;
  // The copy is made after the page is filled, so both rows grant the same abilities and skill.
  VH_QIGONG_DATA second = page;
  second.mIndex = 2;
  Load<VHQigongDataTable>({page, second});

  avatar.mTribe[0] = 2, avatar.mWeapon = 9;  // the third weapon's line
  avatar.mQigongInfo[0] = {5, 30};
  avatar.mQigongInfo[1] = {5, 29};
  avatar.mQigongInfo[2] = {5, 30};  // without a row
  CHECK(U::GetAbilityForQigong(Stat::LIFE) == 300 + 1000 + 290);
  CHECK(U::GetAbilityForQigong(Stat::MANA) == 0);
  // The second page would grant the same skill but lacks one step, so 4 isn't doubled.
  CHECK(U::GetSkillBounsForQiqong(77) == 4);
  // A count above the limit is read as 30, which makes the second page complete: twice 1300.
  avatar.mQigongInfo[1][1] = 99;  // no page has that many
  CHECK(U::GetAbilityForQigong(Stat::LIFE) == 2 * 1300);
}

TEST_CASE_FIXTURE(RulesRig, "qigong: whether a try is possible") {
  using U = VHQigongUtil;
  avatar.mLevel = 112;
  // The second number is the count of opened steps, and 30 completes a page. At level 112 eight
  // complete pages leave nothing to try, whereas ISQiqongAllClear is met below with twenty filled.
  for (int i = 0; i < 8; ++i) avatar.mQigongInfo[i][1] = 30;
  CHECK(U::IsAbleToTryQigong());  // nothing is left to try
  avatar.mQigongInfo[2][1] = 10;
  CHECK_FALSE(U::IsAbleToTryQigong());
  avatar.mInventoryInfo[0] = {.mIndex = U::QiqongMaterial_Bon, .mDuplication = 1};
  avatar.mInventoryInfo[1] = {.mIndex = U::QiqongMaterial_Myung, .mDuplication = 1};
  CHECK(U::IsAbleToTryQigong());
  // With the tries used up and the level at 113, one Bon and one Myung are no longer enough. Two
  // Bo and two Myung are.
  avatar.mQigongInfo[2][0] = 20;  // its tries are used up
  avatar.mLevel = 113;
  CHECK_FALSE(U::IsAbleToTryQigong());
  avatar.mInventoryInfo[0] = {.mIndex = U::QiqongMaterial_Bo, .mDuplication = 2};
  avatar.mInventoryInfo[1].mDuplication = 2;
  CHECK(U::IsAbleToTryQigong());

  CHECK_FALSE(U::ISQiqongAllClear());
  for (int i = 0; i < 20; ++i) avatar.mQigongInfo[i][1] = 30;
  CHECK(U::ISQiqongAllClear());
}

TEST_CASE_FIXTURE(RulesRig, "pets grow") {
  using U = VHPetUtil;
  using Ability = VHEnum::E_ITEM_ABITITY;
  Load<VHPetDataTable>(
      {{.mIndex = 9, .mItemIndex = 9, .mMaxExp = 1000, .mUseStat = {1}, .mAddAtk = {7, 200, 50}},
       {.mIndex = 10, .mItemIndex = 10, .mMaxExp = 100'000}});
  const auto attack = [](int experience) {
    return U::GetPetAbility(Ability::E5_ATTACK_POWER, {.mIndex = 9, .mExperience = experience});
  };
  // Attack is a share of 200 by experience, with at least 1% of it: 2 at the start, 100 halfway.
  // Full experience adds the last number on top, 200 + 50.
  CHECK(attack(0) == 2);
  CHECK(attack(500) == 100);
  CHECK(attack(1000) == 250);
  CHECK(U::GetPetAbility(Ability::E6_DEFENCE, {.mIndex = 9}) == 0);

  // The percentage is cut to two decimals, not rounded. 99.995 must not show as 100 before the pet
  // is fully grown.
  CHECK(U::GetPetExpPer(10, 99'995) == 99.99f);
  CHECK(U::GetPetExpPer(10, 99'980) < 99.985f);
  CHECK(U::GetPetExpPer(10, 100'000) == 100);
  CHECK(U::GetPetGrowth(11, 5) == 0);
  // The model changes with each 25 percent, and the fifth is kept for full growth. A negative
  // growth also gives 5.
  const std::pair<float, int> models[] = {{0, 1},     {24.9f, 1}, {25, 2},
                                          {99.9f, 4}, {100, 5},   {-1, 5}};
  for (const auto& [growth, model] : models) CHECK(U::GetMysticModelNo(growth) == model);
  // With a most of 1000, going from 249 to 250 moves from 24.9 to 25 percent and crosses into the
  // second model. The next point stays within it.
  CHECK(U::IsChangeMysticModel(9, 249, 250));
  CHECK_FALSE(U::IsChangeMysticModel(9, 250, 251));
}
