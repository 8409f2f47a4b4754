/*
 * Builds the rows of the tables by which items are improved, merged, collected and opened, and
 * hands each finished list to World under its table's file name. Many rows come from loops that
 * turn a level, tier or grade into prices and chances. MakeItemGrowth runs the four builders,
 * which share nothing but the World that they fill. The rows name items by index, and these
 * numbers must agree with those that MakeItems gives out, above all where both work them out
 * through GearIndex, kFirstJewel, kFirstOtherSort or SkillBookIndex.
 */
#include "client/VHDataTable/VHEventComposeDataTable.h"
#include "client/VHDataTable/VHGachaDataTable.h"
#include "client/VHDataTable/VHGemComposeDataTable.h"
#include "client/VHDataTable/VHItemDownwardDataTable.h"
#include "client/VHDataTable/VHItemEnhanceDataTable.h"
#include "client/VHDataTable/VHItemRefineDataTable.h"
#include "client/VHDataTable/VHItemSocketDataTable.h"
#include "client/VHDataTable/VHItemUpwardDataTable.h"
#include "client/VHDataTable/VHItemWakeUpDataTable.h"
#include "client/VHDataTable/VHPetComposeTable.h"
#include "client/VHDataTable/VHWeaponCollectionDataTable.h"
#include "client/VHDataTable/VHWeaponComposeDataTable.h"
#include "tools/content/Characters.h"
#include "tools/content/Items.h"
#include "tools/content/World.h"

// The forge counts its chances against this, so 18'000 is 1.8 percent.
constexpr int kMillion = 1'000'000;
// Both tables get one row more than this, which holds the ability of the last level.
constexpr int kMaxEnhance = 50, kMaxRefine = 30;

// The first steps give so much that a beginner's weapon shows it.
static int Raise(int steps, int each) {
  // The extra 60 stops growing after five steps: with each = 20, 3 steps give 60 + 180 = 240 and
  // 10 give 200 + 300 = 500. No steps give 0, which is what the first row of a table gets.
  return steps * each + std::min(steps, 5) * 60;
}

// A row prices the attempt from the level below it, and gives the ability of that level.
static void MakeForge(World& world) {
  std::vector<VH_ITEM_ENHANCE_DATA> enhance;
  for (int level = 1; level <= kMaxEnhance; ++level) {
    // The chance is certain at level 1 and falls to 118'000 at level 50. With kMaxEnhance above 56
    // it would drop below zero.
    const int chance = kMillion - (level - 1) * 18'000, price = 1'000 * level;
    // 99251 doubles the chance, capped at certainty: level 28 has 514'000 and is cut to a million,
    // level 29 has 496'000 and gets 992'000. mDestroyRate is 0 up to level 20, then grows by 5'000
    // a level to 150'000.
    enhance.push_back({.mIndex = level,
                       .mStep = level,
                       .mComplete = 1,
                       .mLevelUpValue = Raise(level - 1, 20),
                       .mMaterial_1 = {138, chance, price},
                       .mMaterial_2 = {139, chance, price * 2},
                       .mMaterial_3 = {99251, std::min(chance * 2, kMillion), price * 4},
                       // No items for these yet: the simulations reckon with them.
                       .mMaterial_4 = {0, chance, price * 8},
                       .mMaterial_5 = {0, chance, price * 16},
                       .mDestroyRate = level > 20 ? (level - 20) * 5'000 : 0});
  }
  // Each row holds the ability of the level below it, so level 50 needs a row 51. It sets no price
  // or chance, as nothing is left to attempt; its value is 50 * 20 + 300 = 1'300.
  enhance.push_back({.mIndex = kMaxEnhance + 1, .mLevelUpValue = Raise(kMaxEnhance, 20)});
  world.Put(VHItemEnhanceDataTable::File, enhance);

  std::vector<VH_ITEM_REFINE_DATA> refine;
  // Row 31 carries the ability of step 30 and is the one whose mComplete is false.
  for (int step = 1; step <= kMaxRefine + 1; ++step) {
    // Row 2 gets a raise of (10 + 60) * 1000 = 70'000; mTier_2 doubles it at half the chance.
    const int chance = kMillion - (step - 1) * 30'000, raise = Raise(step - 1, 10) * 1000;
    refine.push_back({.mIndex = step,
                      .mStep = step,
                      .mComplete = step <= kMaxRefine,
                      .mTier_1 = {chance, 5'000 * step, raise, 100'000},
                      .mTier_2 = {chance / 2, 20'000 * step, raise * 2, 200'000}});
  }
  world.Put(VHItemRefineDataTable::File, refine);

  // The numbers by which the simulations find a level. They know none below 40, or 100.
  constexpr int kUpwardRows[][kNumTiers - 1] = {
      {41, 42, 43, 44, 1, 2, 3, 4, 5, 6, 7, 8, 10, 14},
      {51, 52, 53, 54, 55, 56, 57, 58, 59, 60, 20, 21, 24, 27}};
  std::vector<VH_ITEM_UPWARD_DATA> upward;
  // The top tier gets no row, since each row leads to the tier above its own.
  for (int tier = 0; tier + 1 < kNumTiers; ++tier) {
    for (int high = 0; high <= 1; ++high) {
      // A new tier needs a new number in both lists of kUpwardRows. The price grows with both
      // loops: tier 2 with high = 1 costs 50'000 * 3 * 2 = 300'000.
      upward.push_back({.mIndex = kUpwardRows[high][tier],
                        .mTier = high,
                        .mItemLevel = TierLevel(tier),
                        .mComplete = 1,
                        .mReward = {TierLevel(tier + 1), 50'000 * (tier + 1) * (high + 1)},
                        .mMaterial = {99251, 900'000},
                        .mMaterial_2 = {139, 600'000}});
    }
  }
  world.Put(VHItemUpwardDataTable::File, upward);

  std::vector<VH_ITEM_DOWNWARD_DATA> downward;
  // Tier 0 is left out, as there is no tier below it to go down to.
  for (int tier = 1; tier < kNumTiers; ++tier) {
    // A band ends one level before the next tier begins, so that no level falls into two bands or
    // between them; the top band runs to kMaxLevel.
    const int last = tier + 1 == kNumTiers ? kMaxLevel : TierLevel(tier + 1) - 1;
    const int target = TierLevel(tier - 1), price = 10'000 * tier;
    downward.push_back({.mIndex = tier,
                        .mUserLevel = {TierLevel(tier), last},
                        .mReward1 = {target, price, 0, 139, 99251},
                        .mReward2 = {target, price * 4, 0, 139, 99251}});
  }
  world.Put(VHItemDownwardDataTable::File, downward);

  world.Put(VHItemWakeUpDataTable::File, {{.mIndex = 1, .mMeans = {99251, 1, 500'000}},
                                          {.mIndex = 2, .mMeans = {99338, 0, 100}}});
  world.Put(VHItemSocketDataTable::File,
            {{.mIndex = 1,
              .mPrice = {100'000, 50, 10'000, 20'000, 30},
              .mSocketPiercing = {
                  {1, 900'000}, {2, 700'000}, {3, 500'000}, {4, 300'000}, {5, 100'000}}}});
}

// Ranges of score that follow each other, so that every list of four finds a recipe.
static void MakeRecipes(World& world) {
  std::vector<VH_GEM_COMPOSE_DATA> gems;
  for (int grade = 1; grade <= 4; ++grade) {
    // Doubles with the grade, which gives the ranges 4 to 7, 8 to 15, 16 to 31, and 32 alone.
    const int least = 4 << (grade - 1);
    // Jewels are numbered eight to a grade, so + 8 is the first jewel of the second grade. Without
    // std::min the last recipe would give + 32, one past the last jewel.
    gems.push_back({.mIndex = grade,
                    .wTierCondition = {least, grade == 4 ? 32 : least * 2 - 1},
                    .mPrice = 10'000 * grade,
                    .mReward = kFirstJewel + std::min(grade, 3) * 8});
  }
  world.Put(VHGemComposeDataTable::File, gems);

  // Recipes 3 and 4 share wTier 2 and are told apart by wEnhancePoint, whose ranges must meet
  // without a gap: 0 to 39, then from 40 on.
  world.Put(VHWeaponComposeDataTable::File,
            {{.mIndex = 1,
              .wTier = 0,
              .wEnhancePoint = {0, 0, 900'000},
              .mPrice = 5'000,
              .wReward = {GearIndex(3, 1, kRing), GearIndex(3, 1, kCloak)}},
             {.mIndex = 2,
              .wTier = 1,
              .wEnhancePoint = {0, 0, 500'000},
              .mPrice = 20'000,
              .wReward = {GearIndex(6, 2, kRing), GearIndex(6, 2, kCloak)}},
             {.mIndex = 3,
              .wTier = 2,
              .wEnhancePoint = {0, 39, 100'000},
              .mPrice = 100'000,
              .wReward = {GearIndex(9, 3, kRing), GearIndex(9, 3, kCloak)}},
             {.mIndex = 4,
              .wTier = 2,
              .wEnhancePoint = {40, 100'000, 300'000},
              .mPrice = 300'000,
              .wReward = {GearIndex(12, 3, kRing), GearIndex(12, 3, kCloak)}}});

  world.Put(VHEventComposeDataTable::File, {{.mIndex = 1,
                                             .mMaterialID = {2501, 2502, 2503, 2094},
                                             .mTierCondition = {4, 32},
                                             .mPrice = {1, 10'000},
                                             .mRewardItem = {90011, 99314},
                                             .mRewardProb = {900'000, 100'000}}});

  std::vector<VH_PET_COMPOSE_DATA> pets;
  for (int tier = 0; tier <= 1; ++tier) {
    for (int step = 0; step < 2; ++step) {
      // cExpCondition splits each tier at 100. The probabilities add up to a million in both
      // tiers: the 50'000 for 90185 in tier 1 come out of the third pet's share, which falls from
      // 200'000 to 150'000.
      pets.push_back(
          {.mIndex = tier * 2 + step + 1,
           .mTier = tier,
           .mStepNo = step,
           .cExpCondition = {step * 100, step == 0 ? 99 : 1'000'000},
           .mPrice = 100'000 * (tier + 1),
           .cReward = {kPets[3], kPets[4], kPets[5], tier == 1 ? 90185 : 0},
           .cProbablity = {500'000, 300'000, tier == 1 ? 150'000 : 200'000, tier == 1 ? 50'000 : 0},
           .cJackpot = {0, 1, 10}});
    }
  }
  world.Put(VHPetComposeTable::File, pets);
}

static void MakeCollections(World& world) {
  std::vector<VH_WEAPON_COLLECTION_DATA> rows;
  for (int tier = 1; tier < kNumTiers; tier += 2) {
    for (int tribe = 0; tribe < 3; ++tribe) {
      VH_WEAPON_COLLECTION_DATA row;
      // Read before the row is added, so numbers start at 1; a row put in the middle shifts those
      // after it.
      row.mIndex = static_cast<int>(rows.size()) + 1;
      row.mTitle = world.Text({std::to_string(TierLevel(tier)) + "성 장비",
                               "Equipment of " + std::to_string(TierLevel(tier)) + " Star",
                               "อุปกรณ์ " + std::to_string(TierLevel(tier)) + " ดาว"});
      row.mCollectionInfo[0] = tribe;
      row.mCollectionInfo[1] = 1 + tier / 5;
      // Weapons and clothes are laid out in threes, one three for each tribe: tribe 1 gets pieces
      // 3 to 5 of either group.
      for (int i = 0; i < 3; ++i) {
        row.mListInfo[i] = GearIndex(tier, 2, kWeapons + tribe * 3 + i);
        row.mListInfo[3 + i] = GearIndex(tier, 2, kClothes + tribe * 3 + i);
      }
      row.mEnhanceInfo[0] = tier;
      for (int& rate : row.mBonusRate) rate = 50 * tier;
      rows.push_back(row);
    }
  }
  VH_WEAPON_COLLECTION_DATA pets;
  pets.mIndex = static_cast<int>(rows.size()) + 1;
  pets.mTitle = world.Text({"영물보", "Menagerie", "สวนสัตว์วิเศษ"});
  // The tribes use 0 to 2 here, so 3 keeps the pets apart from them.
  pets.mCollectionInfo[0] = 3;
  pets.mCollectionInfo[1] = 3;
  std::copy_n(kPets, 4, pets.mListInfo);
  pets.mEnhanceInfo[2] = 50;
  pets.mBonusRate[0] = 500;
  rows.push_back(pets);
  world.Put(VHWeaponCollectionDataTable::File, rows);
}

static void MakeBoxes(World& world) {
  std::vector<VH_GACHA_DATA> rows;
  // Adds one box, numbered by its place in the list. Rewards that don't fit into the row are
  // dropped from the end.
  const auto box = [&](int item, int count, std::vector<std::pair<int, int>> rewards) {
    VH_GACHA_DATA row;
    row.mIndex = static_cast<int>(rows.size()) + 1;
    row.mUseItemIndex = item;
    row.mSelectCount[0] = count == 1;
    row.mSelectCount[1] = count;
    for (std::size_t i = 0; i < std::min(rewards.size(), std::size(row.mReward)); ++i) {
      std::tie(row.mReward[i], row.mItemCount[i]) = rewards[i];
    }
    rows.push_back(row);
  };
  for (const int dragon : {99314, 99624, 99625, 99626, 99627, 99628, 99629}) {
    box(dragon, 1,
        {{90185, 1},
         {GearIndex(10, 3, kRing), 1},
         {99251, 10},
         {139, 50},
         {138, 50},
         {99323, 5},
         {25, 200},
         {31, 200}});
  }
  for (int chest = 90265; chest <= 90272; ++chest) box(chest, 2, {{138, 20}, {139, 5}, {25, 100}});
  for (int chest = 90310; chest <= 90318; ++chest) box(chest, 3, {{138, 30}, {139, 10}, {31, 100}});
  // Must give the same index as the lambda of this name in FixedItems, or the box would belong to
  // another item or to none.
  const auto other = [](VHEnum::E_ITEM_SORT sort) {
    return kFirstOtherSort + static_cast<int>(sort);
  };
  using enum VHEnum::E_ITEM_SORT;
  box(other(GET_GRADE_4), 1,
      {{GearIndex(6, 3, kRing), 1}, {GearIndex(6, 3, kCloak), 1}, {GearIndex(6, 3, kNecklace), 1}});
  box(other(MOTOO), 2, {{138, 10}, {139, 3}});
  box(other(MONEY_BAG), 1, {{1, 100'000}});
  box(other(LUCKY_TICKET), 1, {{99251, 1}, {139, 5}, {2094, 1}});
  // What compositions give.
  box(99326, 1, {{90033, 20}, {90034, 15}, {90035, 20}, {99323, 5}});
  box(90343, 1, {{90033, 40}, {90034, 30}, {90035, 40}, {99323, 10}});
  box(99543, 1, {{99251, 5}, {139, 30}, {1, 500'000}, {GearIndex(8, 2, kRing), 1}});
  std::vector<std::pair<int, int>> manuals;  // that anybody can read
  for (const Skill& skill : Skills())
    if (skill.tribe == 0) manuals.emplace_back(SkillBookIndex(skill.index), 1);
  box(99327, 1, manuals);
  constexpr int kOfFieldEvent = 252;  // by place; no item opens them
  for (int place = 0; place < 4; ++place) {
    box(0, 1, {{138, 40 - place * 10}});
    // Replaces the number that box has just given. The 32 boxes before these keep 1 to 32; a list
    // that grew to 252 would clash with the places.
    rows.back().mIndex = kOfFieldEvent + place;
  }
  world.Put(VHGachaDataTable::File, rows);
}

void MakeItemGrowth(World& world) {
  MakeForge(world);
  MakeRecipes(world);
  MakeCollections(world);
  MakeBoxes(world);
}
