/*
 * Times the character rules on a heavily equipped avatar. Champion fills the design tables with
 * generated rows, then the global avatar with items, jewels, collections and qigong that refer to
 * them. AllStats builds one VHPCStats and asks it for many values, while OneStat asks VHPCUtil for
 * a single one, so the two show what a full set costs beside one lookup.
 */
#include <benchmark/benchmark.h>

#include "client/VHDataTable/VHItemEnhanceDataTable.h"
#include "client/VHDataTable/VHItemRefineDataTable.h"
#include "client/VHDataTable/VHLevelDataTable.h"
#include "client/VHDataTable/VHPetDataTable.h"
#include "client/VHDataTable/VHQigongDataTable.h"
#include "client/VHDataTable/VHStatDataTable.h"
#include "client/VHDataTable/VHWeaponCollectionDataTable.h"
#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHUtils/VHContentUtils/VHPCUtil.h"
#include "client/VHUtils/VHContentUtils/VHRules.h"
#include "tests/client/VHDataTable/Tables.h"

namespace {

// A character that has everything: 12 items with 5 jewels each, 200 complete collections, 50
// complete pages of qigong, a pet and buffs.
struct Champion {
  // A reference to the global avatar: what the constructor sets stays there after the Champion is
  // gone.
  G_AVATAR_INFO& avatar = VH_GLOBAL_DATA::CUR_AVATAR();
  G_OBJECT_FOR_AVATAR player;

  Champion() {
    Tables tables;
    std::vector<VH_ITEM_DATA> items;
    for (int i = 1; i <= 5000; ++i) {
      items.push_back({.mIndex = i, .mType = VHEnum::E_ITEM_GRADE::GRADE_4, .mAttackPower = i});
    }
    tables.Put(VHItemDataTable::File, items);
    VHItemDataTable::PreloadItemInfo(1);
    // Loading goes on over repeated calls until one returns true; the benchmark needs the whole
    // table before it starts.
    while (!VHItemDataTable::LoadItemInfo()) {
    }
    Load<VHLevelDataTable, VH_LEVEL_DATA>(tables, 150);
    Load<VHItemEnhanceDataTable, VH_ITEM_ENHANCE_DATA>(tables, 41);
    Load<VHItemRefineDataTable, VH_ITEM_REFINE_DATA>(tables, 13);
    Load<VHWeaponCollectionDataTable, VH_WEAPON_COLLECTION_DATA>(tables, 200);
    Load<VHQigongDataTable, VH_QIGONG_DATA>(tables, 50);
    Load<VHStatDataTable, VH_STAT_DATA>(tables, 6);
    Load<VHPetDataTable, VH_PET_DATA>(tables, 10);

    avatar.mLevel = 150;
    avatar.mTribe[0] = 1;
    // Item indexes run from 1 to 3301 and jewel indexes from 2 to 11 * 397 + 4 * 41 + 2 = 4533, so
    // all of them are among the 5000 rows above.
    for (int i = 0; i < 12; ++i) {
      ITEM_FACTOR& item = avatar.mEquipInfo[i] = {
          .mIndex = i * 300 + 1, .mImprove = 40, .mMelt = 12, .mSocketCount = 5};
      for (int k = 0; k < 5; ++k) item.mSocketInfo[k] = i * 397 + k * 41 + 2;
    }
    for (int i = 0; i < 200; ++i) avatar.mWeaponCollection[i].mIndex = i + 1;
    avatar.mQigongInfo.fill({20, 30});
    // The callback keeps this object's address, so the destructor must clear it before player goes
    // away.
    TheRulesScene.MyPlayer = [this] { return &player; };
  }
  ~Champion() { TheRulesScene = {}; }

  // Rows get the indexes 1 to count and otherwise their default values. The file has to be put in
  // place before Setup runs.
  template <class Table, class Row>
  static void Load(Tables& tables, int count) {
    std::vector<Row> rows(count);
    for (int i = 0; i < count; ++i) rows[i].mIndex = i + 1;
    tables.Put(Table::File, rows);
    Table::Setup();
  }
};

void AllStats(benchmark::State& state) {
  const Champion champion;
  using R = VH_ITEM_DATA;
  for (auto _ : state) {
    // Built anew in each iteration, so the cost of gathering the stats is part of the measurement.
    const VHPCStats stats(champion.avatar);
    int sum = 0;
    for (int i = 1; i <= 8; ++i) sum += stats.Get(static_cast<VHPCStats::Stat>(i), true);
    float others = stats.GetCritical(true) + stats.GetCriticalDefense();
    // Pointers to members choose the item column whose resistance is asked for.
    for (const auto column : {&R::mSkillNoPotion, &R::mSkillStun, &R::mSkillSlow, &R::mSkillAttDown,
                              &R::mSkillDefDown, &R::mSkillCriDown}) {
      others += stats.GetResistance(column);
    }
    // Keeps the compiler from dropping sums that nothing else reads.
    benchmark::DoNotOptimize(sum);
    benchmark::DoNotOptimize(others);
  }
}
BENCHMARK(AllStats)->Unit(benchmark::kMicrosecond);

void OneStat(benchmark::State& state) {
  const Champion champion;
  for (auto _ : state) {
    benchmark::DoNotOptimize(VHPCUtil::GET_ATTACK_POWER_FROM_MY_CHAR(champion.avatar, true));
  }
}
BENCHMARK(OneStat)->Unit(benchmark::kMicrosecond);

}  // namespace
