/*
 * Checks which ability lines an item shows and how enhancement, refinement and weapon collections
 * raise them. A line holds the ability, the number of its name, the base value, the growth and the
 * share from collections. Three lists are built from the same item and differ in which bonuses
 * they show. Growth prepares the tables so that the shares are simple fractions, and the last case
 * uses the plain rig for skill bonuses.
 */
#include "client/VHDataTable/VHItemEnhanceDataTable.h"
#include "client/VHDataTable/VHItemRefineDataTable.h"
#include "client/VHDataTable/VHPetDataTable.h"
#include "client/VHDataTable/VHWeaponCollectionDataTable.h"
#include "client/VHUtils/VHContentUtils/VHItemUtil.h"
#include "tests/client/VHUtils/VHContentUtils/RulesRig.h"

using Ability = VHEnum::E_ITEM_ABITITY;
using Sort = VHEnum::E_ITEM_SORT;
using U = VHItemUtil;
using Lines = std::vector<VHItemAbility>;

namespace {

// At level 3 growth adds a half, at refine step 2 a quarter; complete collections an eighth.
struct Growth : RulesRig {
  // Level 3 reads row 4 and step 2 reads row 3, one above the value in the item. The units differ:
  // 500 is per thousand, 250'000 per million and 1250 per ten thousand.
  const ITEM_FACTOR item{.mIndex = 1, .mImprove = 3, .mMelt = 2};
  Growth() {
    Load<VHItemDataTable>({{.mIndex = 1, .mType = VHEnum::E_ITEM_GRADE::GRADE_4}});
    Load<VHItemEnhanceDataTable>({{.mIndex = 4, .mLevelUpValue = 500}});
    Load<VHItemRefineDataTable>({{.mIndex = 3, .mTier_2 = {0, 0, 250'000}}});
    Load<VHWeaponCollectionDataTable>(
        {{.mIndex = 1, .mListInfo = {1}, .mBonusRate = {1250, 1250, 1250, 1250, 1250, 1250}}});
    // Collection 1 asks for item 1 alone, and this entry marks it as owned, which completes the
    // collection.
    avatar.mWeaponCollection[0] = {1, {1}};
  }
};

}  // namespace

TEST_CASE_FIXTURE(Growth, "growth raises only what belongs to the sort of item") {
  // For cloth only health grows: 100 * (1/2 + 1/4) = 75. Ki and attack keep their base value and
  // so are missing from the improvement list. The collection adds nothing, as cloth is no weapon.
  const VH_ITEM_DATA cloth{.mSort = Sort::CLOTH, .mKi = 20, .mAttackPower = 8, .mHealth = 100};
  CHECK(U::GetItemAbilityList(item, cloth) == Lines{{Ability::E13_HEALTH, 10165, 100, 75},
                                                    {Ability::E2_KI, 10401, 20},
                                                    {Ability::E5_ATTACK_POWER, 10394, 8}});
  CHECK(U::GetItemImproveAbilityList(item, cloth) == Lines{{Ability::E13_HEALTH, 10165, 100, 75}});

  // A weapon's attack gets both shares: 200 * 3/4 = 150 from growth and 200 / 8 = 25 from the
  // collection, 175 together.
  const VH_ITEM_DATA saber{.mSort = Sort::SAPA_SABER, .mAttackPower = 200, .mCritical = 5};
  const VHItemAbility attack = U::GetItemAbilityList(item, saber).at(0);
  CHECK(attack.Growth == 150);
  CHECK(attack.Collection == 25);
  CHECK(attack.Bonus() == 175);
  CHECK(U::GetItemAbilityList(item, VH_ITEM_DATA{}).empty());
  CHECK(U::GetItemAbilityList(item, 1234).empty());
  CHECK(U::GetItemImproveAbilityList(item, 1234).empty());
}

TEST_CASE_FIXTURE(Growth, "the first decoration shows its bonus in each list differently") {
  // The plain list shows the base 40 only, the divided one adds the growth of 30, and the
  // improvement list adds the collection's 40 / 8 = 5 as well.
  const VH_ITEM_DATA ornament{.mSort = Sort::DECORATION_01, .mElementAttackPower = 40};
  const Ability kind = Ability::E9_ELEMENTAL_POWER;
  CHECK(U::GetItemAbilityList(item, ornament) == Lines{{kind, 11408, 40}});
  CHECK(U::GetItemAbilityList_DevideImprove(item, ornament) == Lines{{kind, 11408, 40, 30}});
  CHECK(U::GetItemImproveAbilityList(item, ornament) == Lines{{kind, 11408, 40, 30, 5}});
}

TEST_CASE_FIXTURE(Growth, "jewels and pets have abilities of their own") {
  // The item is at level 3, yet a jewel's values don't grow. Its health has an ability and a name
  // apart from those of cloth, and the mana of 0 makes no line.
  const VH_ITEM_DATA jewel{
      .mSort = Sort::JEWEL, .mAttackPower = 3, .mSkillStun = 7, .mHealth = 50, .mMana = 0};
  CHECK(U::GetItemAbilityList(item, jewel) == Lines{{Ability::E5_ATTACK_POWER, 10394, 3},
                                                    {Ability::E23_HEALTH, 90031, 50},
                                                    {Ability::E18_SKILL_STUN, 90026, 7}});
  CHECK(U::GetSpecialItemAbilityScription(Ability::E22_SKILL_CRI_DOWN) == "130247_!S");
  CHECK(U::GetSpecialItemAbilityScription(Ability::E23_HEALTH).empty());

  const VH_ITEM_DATA pet{.mSort = Sort::MYSTIC};
  // The table has no row for pet 9 yet, so there is nothing to list.
  CHECK(U::GetItemAbilityList({.mIndex = 9}, pet).empty());
  // With 50 of 1000 experience a pet gives a twentieth, rounded down: 99 gives 4 and 250 gives 12.
  // Health would give 4 too, but its flag in mUseStat is 0.
  Load<VHPetDataTable>({{.mIndex = 9,
                         .mItemIndex = 9,
                         .mMaxExp = 1000,
                         .mUseStat = {1, 1, 0, 1},
                         .mAddAtk = {0, 99},
                         .mAddHp = {0, 99},
                         .mAddMp = {0, 250}}});
  CHECK(U::GetItemAbilityList({.mIndex = 9, .mExperience = 50}, pet) ==
        Lines{{Ability::E5_ATTACK_POWER, 10394, 4}, {Ability::E14_MANA, 10166, 12}});
}

TEST_CASE_FIXTURE(RulesRig, "skill levels that an item adds") {
  // Skill 30 is listed twice; its size is that of the first entry, 2, not the sum of 6. The bonus
  // for all skills is asked for separately, so skill 32 gets 0.
  Load<VHItemDataTable>({{.mIndex = 1,
                          .mBonusSkillNumber = {30, 31, 30},
                          .mBonusSkillSize = {2, 3, 4},
                          .mBonusAllSkillSize = 5}});
  CHECK(U::GET_BONUS_SIKLL_NUMBER(1, 31) == 1);
  CHECK(U::GET_BONUS_SKILL_SIZE(1, 30) == 2);
  CHECK(U::GET_BONUS_SKILL_SIZE(1, 32) == 0);
  CHECK(U::GET_BOUNS_ALL_SKILL_SIZE(1) == 5);
  // A missing item gives -1 where a position is asked for, but 0 where a size is.
  CHECK(U::GET_BONUS_SIKLL_NUMBER(2, 30) == -1);
  CHECK(U::GET_BOUNS_ALL_SKILL_SIZE(2) == 0);
}
