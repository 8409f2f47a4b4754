/*
 * Runs the stepwise load of the data tables and checks the number of steps, the progress each one
 * returns and what the item table holds afterwards. The item file is written anew for each load;
 * the other files stay missing, which is logged but stops nothing.
 */
#include "client/VHDataTable/VHTableLoad.h"

#include <doctest/doctest.h>

#include "client/VHDataTable/VHItemDataTable.h"
#include "engine/base/Log.h"
#include "tests/client/VHDataTable/Tables.h"

// Steps through a load with this many items, the last of them perhaps bad.
static std::vector<float> Load(Tables& tables, int items, bool bad = false) {
  std::vector<VH_ITEM_DATA> rows(items);
  for (int i = 0; i < items; ++i) rows[i].mIndex = i + 1;
  // Repeats the first index, so a bad load needs at least two items.
  if (bad) rows.back().mIndex = 1;
  tables.Put(VHItemDataTable::File, rows);
  VHTableLoad load;
  std::vector<float> progress;
  while (!load.IsDone()) progress.push_back(load.Step());
  return progress;
}

TEST_CASE("the load goes on in equal steps, whatever is missing") {
  engine::LogCapture capture;  // every other file is missing
  Tables tables;
  const std::vector<float> progress = Load(tables, 1000);
  // A thousand items take 250 steps, four at a time. Progress counts in 368ths, so the 317th step
  // gives 317/368 and the 318th, being the last, jumps to 1.
  REQUIRE(progress.size() == 68 + 250);
  CHECK(progress.front() == 1 / 368.f);
  CHECK(progress[316] == 317 / 368.f);
  CHECK(progress.back() == 1);
  const VH_ITEM_DATA* item;
  CHECK(VHItemDataTable::TRY_GET_ITEM_DATA(1000, item));

  // Three at a time: 200 steps take 600 items and one more takes the last. Without items there is
  // still one step.
  CHECK(Load(tables, 601).size() == 68 + 201);
  CHECK(Load(tables, 10).size() == 68 + 10);
  CHECK(Load(tables, 0).size() == 68 + 1);
  // The empty load has also removed the items of the earlier ones.
  CHECK_FALSE(VHItemDataTable::TRY_GET_ITEM_DATA(1, item));
  CHECK(Load(tables, 5, true).back() == 1);
  CHECK(
      capture.Contains("VHItemDataTable.LoadItemInfo> ERROR(6)!! VHItemDataTable.LoadItemInfo> "
                       "Index(1) already exist!!"));
  CHECK(VHItemDataTable::TRY_GET_ITEM_DATA(4, item));

  tables.Remove("item_info");
  VHTableLoad::LoadData();
  CHECK(capture.Contains("VHItemDataTable.PreloadItemInfo> Failed to load data file!!"));
}
