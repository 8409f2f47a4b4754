/*
 * Measures fights by playing out blows, and holds the results against bounds. A hero is built from
 * the content tables, its avatar and buffs become Strengths, and the average of many settled blows
 * against a monster or another hero gives the damage. Life divided by that damage tells how many
 * blows somebody stands. The cases use this to compare a grown hero with a plain one, to walk
 * through the levels of three tribes, and to set players against each other. The tables have to be
 * loaded first, which the Tables fixture does.
 */
#include <doctest/doctest.h>

#include <cmath>
#include <cstdlib>
#include <filesystem>
#include <functional>
#include <string>
#include <tuple>

#include "client/VHDataTable/VHMonsterDataTable.h"
#include "client/VHGlobalData/AvatarRecords.h"
#include "client/VHUtils/VHContentUtils/VHBuffUtil.h"
#include "server/practice/FightRules.h"
#include "server/practice/Gear.h"
#include "server/practice/PracticeRealm.h"

using enum VHEnum::E_ITEM_SORT;

namespace {

// Found from the place of the executable, so that the tests run from any working directory. As a
// fixture it is built before the body of the case, which looks up gear and monsters at once.
struct Tables {
  Tables() {
    LoadTables(std::filesystem::read_symlink("/proc/self/exe").parent_path() / "../content");
  }
};

// Strengths and life are worked out anew at each call, so a copy can be changed in any field and
// simply measured again.
struct Hero {
  G_AVATAR_INFO avatar;
  G_OBJECT_FOR_AVATAR player;  // its buffs

  // The bare hero: whatever its level, it has 10 points in each attribute and the weapon of level
  // 1. Equip turns it into an ordinary one.
  Hero(int tribe, int level) {
    avatar.mTribe[0] = tribe;
    avatar.mLevel = level;
    avatar.mVitality = avatar.mKi = avatar.mStrength = avatar.mWisdom = 10;
    Wear(5, WeaponSort(tribe, 1), 1);
  }
  // Replaces the whole item, so improvements, jewels and refining of the former one are gone.
  void Wear(int slot, VHEnum::E_ITEM_SORT sort, int level) {
    avatar.mEquipInfo[slot] = {FindGear(sort, avatar.mTribe[0], level), 1};
  }
  // The plainest of its level, and all points spent evenly.
  Hero& Equip() {
    // Five points for each level after the first, split over four attributes. Multiplying before
    // dividing loses less to rounding: level 60 gives 10 + 295 / 4 = 83, level 2 gives 11, level 1
    // stays at 10.
    const int level = avatar.mLevel, points = 10 + 5 * (level - 1) / 4;
    avatar.mVitality = avatar.mKi = avatar.mStrength = avatar.mWisdom = points;
    Wear(1, CLOAK, level);
    Wear(2, CLOTH, level);
    Wear(3, NECKLACE, level);
    Wear(4, GLOVES, level);
    Wear(5, WeaponSort(avatar.mTribe[0], 1), level);
    Wear(6, BOOTS, level);
    Wear(8, RING, level);
    // Allows Hero(1, 60).Equip() in one expression. The result has to be copied or used there,
    // since the temporary hero ends with the expression.
    return *this;
  }
  Strengths Fights() const { return Strengths::Of(avatar, player); }
  // From the avatar alone: a buff changes what Fights gives, but not this.
  float Life() const { return static_cast<float>(FightRules::VitalsOf(avatar).life); }
};

// On average, with all misses and critical hits.
float Damage(const Strengths& by, const Strengths& on, const Technique& technique = {}) {
  // So many blows that chance hardly moves the average, as the bounds below are only a few percent
  // wide.
  constexpr int kBlows = 10'000;
  Dice dice;
  double sum = 0;
  for (int i = 0; i < kBlows; ++i) sum += Settle(by, on, technique, dice).damage;
  return static_cast<float>(sum / kBlows);
}

// Of those that a player of this level finds.
Prey PreyFor(int level, bool boss) {
  // Takes the monster whose level is nearest, above or below, and on a tie the one that comes
  // first in the table. The result can thus be above the asked level, which the boss fights have
  // to check.
  const VH_MONSTER_DATA* nearest = nullptr;
  for (const VH_MONSTER_DATA& monster : VHMonsterDataTable::MonsterDataDic) {
    if (monster.mTribe != 0 || FightRules::PreyOf(monster.mIndex).is_boss != boss) continue;
    if (!nearest || std::abs(monster.mLevel - level) < std::abs(nearest->mLevel - level))
      nearest = &monster;
  }
  REQUIRE(nearest);
  return FightRules::PreyOf(nearest->mIndex);
}

}  // namespace

TEST_CASE_FIXTURE(Tables, "all that makes a character grow counts in a fight") {
  constexpr int kLevel = 60, kWeapon = 5, kLifeJewel = 30'200, kTiger = 30'304;
  using Buff = VHEnum::E_SERVER_BUFF_IDX;
  // These helpers return functions that keep their arguments by value, as the rows call them long
  // after the helper has returned.
  const auto improve = [](int ITEM_FACTOR::*growth, int steps) {
    return [=](Hero& hero) {
      for (ITEM_FACTOR& item : hero.avatar.mEquipInfo) item.*growth = steps;
    };
  };
  const auto with_buff = [](Buff buff, int strength) {
    return [=](Hero& hero) { hero.player.mSkillBuffInfo[static_cast<int>(buff)][0] = strength; };
  };
  // Adds to what the hero has, while the two helpers above set a value.
  const auto number = [](int G_AVATAR_INFO::*of_avatar, int more) {
    return [=](Hero& hero) { hero.avatar.*of_avatar += more; };
  };
  // Each row changes a fresh copy of the plain hero, so rows don't build on each other. The
  // numbers are lower bounds: 13 and 0 ask for at least 13 % more damage, and for no loss in the
  // blows survived.
  const struct {
    std::string growth;
    std::function<void(Hero&)> grow;
    int deals, stands;  // at least so many percent more damage done, and blows survived
  } kRows[] = {
      {"level", number(&G_AVATAR_INFO::mLevel, 10), 9, 14},
      {"weapon +10", [](Hero& hero) { hero.avatar.mEquipInfo[kWeapon].mImprove = 10; }, 13, 0},
      {"all +10", improve(&ITEM_FACTOR::mImprove, 10), 20, 33},
      {"all +40", improve(&ITEM_FACTOR::mImprove, 40), 45, 80},
      {"all of the third line",
       [](Hero& hero) {
         // An empty place has index 0 and must stay empty. Without the check it would turn into
         // item 200.
         for (ITEM_FACTOR& item : hero.avatar.mEquipInfo)
           if (item.mIndex) item.mIndex += 200;
       },
       38, 65},
      {"... and refined ten times",
       [](Hero& hero) {
         // The comma keeps both changes under the one condition. The 200 is added here too, as the
         // row above worked on another copy.
         for (ITEM_FACTOR& item : hero.avatar.mEquipInfo)
           if (item.mIndex) item.mIndex += 200, item.mMelt = 10;
       },
       65, 120},
      {"50 points of strength", number(&G_AVATAR_INFO::mStrength, 50), 10, 0},
      {"50 points of wisdom", number(&G_AVATAR_INFO::mWisdom, 50), 5, 3},
      {"50 points of vitality", number(&G_AVATAR_INFO::mVitality, 50), 0, 15},
      {"50 points of ki", number(&G_AVATAR_INFO::mKi, 50), 0, 1},
      {"100 strength pills", number(&G_AVATAR_INFO::mStrengthPotion, 100), 30, 0},
      {"100 wisdom pills", number(&G_AVATAR_INFO::mWisdomPotion, 100), 0, 13},
      {"100 life pills", number(&G_AVATAR_INFO::mLifePotion, 100), 0, 22},
      {"100 element attack pills", number(&G_AVATAR_INFO::mElementAttackPotion, 100), 30, 0},
      {"100 element defence pills", number(&G_AVATAR_INFO::mElementDefensePotion, 100), 0, 9},
      {"a jewel of life in each piece",
       [](Hero& hero) {
         for (ITEM_FACTOR& item : hero.avatar.mEquipInfo)
           item.mSocketCount = 1, item.mSocketInfo[0] = kLifeJewel;
       },
       0, 13},
      {"a grown tiger",
       [](Hero& hero) {
         hero.avatar.mEquipInfo[0] = {.mIndex = kTiger, .mExperience = 2'000'000'000};
       },
       30, 55},
      {"four pages of breath",
       [](Hero& hero) {
         for (int page = 0; page < 4; ++page) hero.avatar.mQigongInfo[page] = {20, 30};
       },
       6, 7},
      {"a complete collection",
       [](Hero& hero) {
         hero.avatar.mWeaponCollection[0] = {19, {1, 1, 1, 1, 1, 1}};
       },
       2, 2},
      {"buff of attack", with_buff(Buff::ATTACK, 250), 20, 0},
      {"buff of defence", with_buff(Buff::DEFENSE, 250), 0, 11},
      {"buff of evasion", with_buff(Buff::DOTGE, 250), 0, 5},
      {"buff of critical hits", with_buff(Buff::CRITICAL, 100), 8, 0},
      {"shield", with_buff(Buff::HOSIN, 300), 0, 40},
      {"charged blow", with_buff(Buff::CHARGING, 150), 45, 0},
  };
  // The same foe for all rows, so that a difference can only come from the hero.
  const Strengths foe = PreyFor(kLevel, false).strengths;
  // Gives the damage of a blow, and the number of blows that the hero stands. Life of 1000 against
  // blows of 50 makes 20, so more life and better defence both show in the second number.
  const auto measure = [&](const Hero& hero) {
    const Strengths strengths = hero.Fights();
    return std::pair{Damage(strengths, foe), hero.Life() / Damage(foe, strengths)};
  };
  const Hero plain = Hero(1, kLevel).Equip();
  const auto [damage, blows] = measure(plain);
  for (const auto& [growth, grow, deals, stands] : kRows) {
    CAPTURE(growth);
    Hero grown = plain;
    grow(grown);
    const auto [more_damage, more_blows] = measure(grown);
    // As percent over the plain hero: damage of 120 against 100 gives 20, and 27 blows against 20
    // give 35.
    const float dealt = 100 * (more_damage / damage - 1), stood = 100 * (more_blows / blows - 1);
    MESSAGE(growth << ": deals " << std::lround(dealt) << " % more, stands " << std::lround(stood)
                   << " % more");
    CHECK(dealt >= static_cast<float>(deals));
    CHECK(stood >= static_cast<float>(stands));
  }
}

TEST_CASE_FIXTURE(Tables, "fights are won at every level, and none is over at once") {
  constexpr float kMyPause = 1, kTheirPause = 1.5f;  // seconds between blows
  constexpr float kPotions = 0.06f;                  // of all life each second: 30 % every five
  // Gives the blows needed, the share of life lost until the prey falls, and the share lost each
  // second. Example: 1000 life against blows of 100 takes 10 blows, or 10 seconds. Blows that cost
  // a tenth of the hero's life every 1.5 seconds take 0.067 a second, so 0.67 in all.
  const auto fight = [&](const Hero& hero, const Prey& prey) {
    const Strengths mine = hero.Fights();
    const float blows = static_cast<float>(prey.life) / Damage(mine, prey.strengths);
    const float lost = Damage(prey.strengths, mine) / hero.Life() / kTheirPause;  // each second
    return std::tuple{blows, lost * blows * kMyPause, lost};
  };
  for (int tribe = 1; tribe <= 3; ++tribe) {
    for (int level = 1; level <= 145; ++level) {
      CAPTURE(tribe);
      CAPTURE(level);
      const Prey prey = PreyFor(level, false), boss = PreyFor(level, true);
      // With nothing but the first weapon, and potions.
      const auto [slow, hardly, bare] = fight({tribe, level}, prey);
      CHECK(slow < 15);
      // Potions may make up for part of the loss, but what remains must be less than one whole
      // life. Within the 15 blows allowed above they give back at most 0.9 of it.
      CHECK(hardly - kPotions * slow * kMyPause < 1);
      const auto [fast, easily, plain] = fight(Hero(tribe, level).Equip(), prey);
      // Above 1.5 blows on average, so that an equipped hero doesn't end the usual fight with a
      // single one.
      CHECK(fast > 1.5f);
      CHECK(fast < 8);
      // Counted without potions, unlike the bare hero and the boss.
      CHECK(easily < 0.3f);
      // On low levels even the nearest boss can be above the hero, and nobody has to win that
      // fight yet.
      if (boss.level > level) continue;
      const auto [long_one, dearly, of_boss] = fight(Hero(tribe, level).Equip(), boss);
      CHECK(long_one < 40);
      CHECK(dearly - kPotions * long_one * kMyPause < 1);
      // Reports one level in 24, such as 1, 25 and 49, as a line for each would bury the output.
      if (level % 24 == 1)
        MESSAGE("level " << level << ", tribe " << tribe << ": " << slow << " blows and "
                         << 100 * hardly << " % of life bare, " << fast << " and " << 100 * easily
                         << " equipped, boss " << long_one << " and " << 100 * dearly);
    }
  }
}

TEST_CASE_FIXTURE(Tables, "equal players fight for a while, and growth decides") {
  for (const int level : {1, 20, 60, 100, 145}) {
    CAPTURE(level);
    const Hero plain = Hero(1, level).Equip();
    Hero grown = plain;
    for (ITEM_FACTOR& item : grown.avatar.mEquipInfo) item.mImprove = 20;
    // How many blows the first needs to bring down the second.
    const auto blows = [](const Hero& by, const Hero& on) {
      return on.Life() / Damage(by.Fights(), on.Fights());
    };
    CHECK(blows(plain, plain) > 4);
    CHECK(blows(plain, plain) < 30);
    // Both sides of the growth count here: if the grown hero needs 10 blows to win, the plain one
    // must need more than 13.
    CHECK(blows(plain, grown) > 1.3f * blows(grown, plain));
  }
}
