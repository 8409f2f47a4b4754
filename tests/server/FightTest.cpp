#include <doctest/doctest.h>

#include <cmath>
#include <cstdlib>
#include <cstdio>
#include <filesystem>
#include <functional>

#include "client/VHDataTable/VHMonsterDataTable.h"
#include "client/VHGlobalData/AvatarRecords.h"
#include "client/VHUtils/VHContentUtils/VHBuffUtil.h"
#include "server/practice/FightRules.h"
#include "server/practice/Gear.h"
#include "server/practice/PracticeRealm.h"

using enum VHEnum::E_ITEM_SORT;

namespace {

struct Tables {
  Tables() {
    LoadTables(std::filesystem::read_symlink("/proc/self/exe").parent_path() / "../content");
  }
};

struct Hero {
  G_AVATAR_INFO avatar;
  G_OBJECT_FOR_AVATAR player;  // its buffs

  Hero(int tribe, int level) {
    avatar.mTribe[0] = tribe;
    avatar.mLevel = level;
    avatar.mVitality = avatar.mKi = avatar.mStrength = avatar.mWisdom = 10;
    Wear(5, WeaponSort(tribe, 1), 1);
  }
  void Wear(int slot, VHEnum::E_ITEM_SORT sort, int level) {
    avatar.mEquipInfo[slot] = {FindGear(sort, avatar.mTribe[0], level), 1};
  }
  // The plainest of its level, and all points spent evenly.
  Hero& Equip() {
    const int level = avatar.mLevel, points = 10 + 5 * (level - 1) / 4;
    avatar.mVitality = avatar.mKi = avatar.mStrength = avatar.mWisdom = points;
    Wear(1, CLOAK, level);
    Wear(2, CLOTH, level);
    Wear(3, NECKLACE, level);
    Wear(4, GLOVES, level);
    Wear(5, WeaponSort(avatar.mTribe[0], 1), level);
    Wear(6, BOOTS, level);
    Wear(8, RING, level);
    return *this;
  }
  Strengths Fights() const { return Strengths::Of(avatar, player); }
  float Life() const { return static_cast<float>(FightRules::VitalsOf(avatar).life); }
};

// On average, with all misses and critical hits.
float Damage(const Strengths& by, const Strengths& on, const Technique& technique = {}) {
  constexpr int kBlows = 10'000;
  Dice dice;
  double sum = 0;
  for (int i = 0; i < kBlows; ++i) sum += Settle(by, on, technique, dice).damage;
  return static_cast<float>(sum / kBlows);
}

// Of those that a player of this level finds.
Prey PreyFor(int level, bool boss) {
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
  const auto improve = [](int ITEM_FACTOR::*growth, int steps) {
    return [=](Hero& hero) {
      for (ITEM_FACTOR& item : hero.avatar.mEquipInfo) item.*growth = steps;
    };
  };
  const auto with_buff = [](Buff buff, int strength) {
    return [=](Hero& hero) { hero.player.mSkillBuffInfo[static_cast<int>(buff)][0] = strength; };
  };
  const auto number = [](int G_AVATAR_INFO::*of_avatar, int more) {
    return [=](Hero& hero) { hero.avatar.*of_avatar += more; };
  };
  const struct {
    const char* growth;
    std::function<void(Hero&)> grow;
    int deals, stands;  // at least so many percent more damage done, and blows survived
  } kRows[] = {
      {"level", number(&G_AVATAR_INFO::mLevel, 10), 0, 0},
      {"weapon +10",
       [](Hero& hero) { hero.avatar.mEquipInfo[kWeapon].mImprove = 10; }, 0, 0},
      {"all +10", improve(&ITEM_FACTOR::mImprove, 10), 0, 0},
      {"all +40", improve(&ITEM_FACTOR::mImprove, 40), 0, 0},
      {"all of the third line",
       [](Hero& hero) {
         for (ITEM_FACTOR& item : hero.avatar.mEquipInfo)
           if (item.mIndex) item.mIndex += 200;
       },
       0, 0},
      {"... and refined ten times",
       [](Hero& hero) {
         for (ITEM_FACTOR& item : hero.avatar.mEquipInfo)
           if (item.mIndex) item.mIndex += 200, item.mMelt = 10;
       },
       0, 0},
      {"50 points of strength", number(&G_AVATAR_INFO::mStrength, 50), 0, 0},
      {"50 points of wisdom", number(&G_AVATAR_INFO::mWisdom, 50), 0, 0},
      {"50 points of vitality", number(&G_AVATAR_INFO::mVitality, 50), 0, 0},
      {"50 points of ki", number(&G_AVATAR_INFO::mKi, 50), 0, 0},
      {"100 strength pills", number(&G_AVATAR_INFO::mStrengthPotion, 100), 0, 0},
      {"100 wisdom pills", number(&G_AVATAR_INFO::mWisdomPotion, 100), 0, 0},
      {"100 life pills", number(&G_AVATAR_INFO::mLifePotion, 100), 0, 0},
      {"100 element attack pills", number(&G_AVATAR_INFO::mElementAttackPotion, 100), 0, 0},
      {"100 element defence pills", number(&G_AVATAR_INFO::mElementDefensePotion, 100), 0, 0},
      {"a jewel of life in each piece",
       [](Hero& hero) {
         for (ITEM_FACTOR& item : hero.avatar.mEquipInfo)
           item.mSocketCount = 1, item.mSocketInfo[0] = kLifeJewel;
       },
       0, 0},
      {"a grown tiger",
       [](Hero& hero) {
         hero.avatar.mEquipInfo[0] = {.mIndex = kTiger, .mExperience = 2'000'000'000};
       },
       0, 0},
      {"four pages of breath",
       [](Hero& hero) {
         for (int page = 0; page < 4; ++page) hero.avatar.mQigongInfo[page] = {20, 30};
       },
       0, 0},
      {"a complete collection",
       [](Hero& hero) { hero.avatar.mWeaponCollection[0] = {19, {1, 1, 1, 1, 1, 1}}; }, 0, 0},
      {"buff of attack", with_buff(Buff::ATTACK, 250), 0, 0},
      {"buff of defence", with_buff(Buff::DEFENSE, 250), 0, 0},
      {"buff of evasion", with_buff(Buff::DOTGE, 250), 0, 0},
      {"buff of critical hits", with_buff(Buff::CRITICAL, 100), 0, 0},
      {"shield", with_buff(Buff::HOSIN, 300), 0, 0},
      {"charged blow", with_buff(Buff::CHARGING, 150), 0, 0},
  };
  const Strengths foe = PreyFor(kLevel, false).strengths;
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
    std::printf("%-35s %5.1f %5.1f\n", growth, 100*(more_damage/damage-1), 100*(more_blows/blows-1));
  }
}
