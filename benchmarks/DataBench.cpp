/*
 * Times the loading of the data tables and the lookup of single items in a large one.
 * UseLargeTables builds the table files in memory and puts them behind the hook from which bundle
 * texts are read; both benchmarks call it before they load.
 */
#include <benchmark/benchmark.h>

#include <algorithm>
#include <chrono>

#include "client/VHCommon/VHUpperRooms.h"
#include "client/VHDataTable/TableFile.h"
#include "client/VHDataTable/VHItemDataTable.h"
#include "client/VHDataTable/VHMonsterDataTable.h"
#include "client/VHDataTable/VHSkillDataTable.h"
#include "client/VHDataTable/VHTableLoad.h"
#include "engine/base/Log.h"

constexpr int kItems = 50'000;

template <class Row>
static std::string Numbered(const TableFile<Row>& file, int count, auto fill) {
  std::vector<Row> rows(count);
  for (int i = 0; i < count; ++i) {
    // Indexes run from 1 without gaps. They are set before fill runs, because fill may derive
    // other fields from them.
    rows[i].mIndex = i + 1;
    fill(rows[i]);
  }
  return WriteTable(file, rows);
}

// Large files for the largest tables; the others are missing.
static void UseLargeTables() {
  // Static, so the texts are built once however often this is called, and the hook below can use
  // them without a capture.
  static const std::string items = Numbered(VHItemDataTable::File, kItems, [](VH_ITEM_DATA& row) {
    row.mNameID = row.mDescribe = 100000 + row.mIndex;
    row.mBuyCost = row.mSellCost = 1234567;
    row.mAttackPower = row.mDefensePower = row.mHealth = 4321;
  });
  static const std::string monsters =
      Numbered(VHMonsterDataTable::File, 5000,
               [](VH_MONSTER_DATA& row) { row.mDataSortNumber = row.mIndex % 300; });
  static const std::string skills = Numbered(VHSkillDataTable::File, 500, [](auto&) {});
  VHUpperRooms::BundleText = [](auto, std::string_view asset) -> std::optional<std::string> {
    if (asset == "item_info") return items;
    if (asset == "monster_info") return monsters;
    if (asset == "skill_info") return skills;
    return std::nullopt;
  };
}

static void LoadTables(benchmark::State& state) {
  UseLargeTables();
  // Takes in the log messages about the missing tables for as long as it lives.
  engine::LogCapture missing;
  double longest = 0;
  for (auto _ : state) {
    VHTableLoad load;
    while (!load.IsDone()) {
      const auto start = std::chrono::steady_clock::now();
      // Timed step by step, since the longest single step is what could hold up a frame.
      load.Step();
      const std::chrono::duration<double, std::milli> time =
          std::chrono::steady_clock::now() - start;
      longest = std::max(longest, time.count());
    }
  }
  state.counters["longest_step_ms"] = longest;
}
BENCHMARK(LoadTables)->Unit(benchmark::kMillisecond);

static void FindItems(benchmark::State& state) {
  UseLargeTables();
  engine::LogCapture missing;
  VHTableLoad::LoadData();
  int index = 0;
  for (auto _ : state) {
    const VH_ITEM_DATA* item;
    // 7919 shares no factor with 50,000, so the lookups jump about and reach every item once
    // before any repeats. The first asks for item 7920; adding 1 keeps the index within 1 to
    // 50,000.
    index = (index + 7919) % kItems;
    benchmark::DoNotOptimize(VHItemDataTable::TRY_GET_ITEM_DATA(index + 1, item));
    benchmark::DoNotOptimize(item);
  }
}
BENCHMARK(FindItems);
