/*
 * Times the opening of a full inventory and its redraw after one item has changed. FullBag builds
 * the scene for dialogs and fills the global avatar's bag with weapons; Open then brings up the
 * dialog on the weapon tab and checks that all the slots are there.
 */
#include <benchmark/benchmark.h>

#include <stdexcept>

#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHUI/VHStartClient.h"
#include "client/VHUI/VHUICommon/VHUIScene.h"
#include "client/VHUI/VHUIGame/VHUIInventory/VHUIInventoryDlg.h"
#include "client/VHUtils/VHContentUtils/VHItemRow.h"
#include "engine/scene/Layout.h"
#include "tests/tools/content/PackedWorld.h"

namespace {

// A bag of 100 weapons that nothing else is like, all on one tab.
struct FullBag {
  PackedWorld world;
  engine::Ref<VHUIScene> scene;
  // Refers to the global avatar, so a change made here is what the dialog reads.
  std::array<ITEM_FACTOR, 100>& bag = VH_GLOBAL_DATA::CUR_AVATAR().mInventoryInfo;

  FullBag() {
    world.engine.BuildInto(*world.engine.ActiveScene(), [&] {
      std::vector<std::string> problems;
      scene = engine::BuildLayout(engine::ParseJson(R"({"use": "ui/scene_ui", "VHUIScene": {}})"),
                                  problems)
                  .GetComponent<VHUIScene>();
    });
    VH_GLOBAL_DATA::CUR_AVATAR().mLevel = 100;
    int slot = 0;
    // Each index is used at most once, so no item repeats. Slot 45 gets mImprove 5 and mMelt 9;
    // that pair would recur only after 120 slots, more than the bag has.
    for (int index = 10'000; slot < 100 && index < 30'000; ++index)
      if (VHBagList::TabOf(index) == VHBagList::WEAPON)
        bag[slot++] = {
            .mIndex = index, .mDuplication = 1, .mImprove = slot % 40, .mMelt = slot % 12};
    if (slot < 100) throw std::runtime_error("the content has too few weapons");
  }
  VHUIInventoryDlg& Open() {
    auto* dlg = dynamic_cast<VHUIInventoryDlg*>(scene->OpenDlgBox(VHEnum::E_DLG_ID::INVENTORY));
    if (!dlg) throw std::runtime_error("the bag doesn't open");
    dlg->_InventoryBag->OnBagMenuBtnClick(VHBagList::WEAPON, true);
    // The first and last cells stand for the rest: a list that made only its visible cells would
    // fail here instead of giving a time that is too short.
    if (!dlg->_InventoryBag->CellOf(0) || !dlg->_InventoryBag->CellOf(99))
      throw std::runtime_error("the bag doesn't show all its slots");
    return *dlg;
  }
};

void OpenFullBag(benchmark::State& state) {
  FullBag full;
  for (auto _ : state) {
    full.Open();
    full.world.engine.Frame();
    state.PauseTiming();
    // Closing isn't timed. The frame after it lets the engine finish the removal before the next
    // opening.
    full.scene->DestroyAllDlgBoxes();
    full.world.engine.Frame();
    state.ResumeTiming();
  }
}
BENCHMARK(OpenFullBag)->Unit(benchmark::kMillisecond);

void RedrawFullBag(benchmark::State& state) {
  FullBag full;
  VHUIInventoryDlg& dlg = full.Open();
  full.world.engine.Frame();
  for (auto _ : state) {
    // Changes one item before each redraw, so the bag never matches what is on show.
    ++full.bag[50].mImprove;
    dlg.InitializeOrResetBag();
  }
}
BENCHMARK(RedrawFullBag)->Unit(benchmark::kMicrosecond);

}  // namespace
