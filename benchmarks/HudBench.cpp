/*
 * Times the player's screen over a crowd, quiet or in a fight, and the first opening of the
 * dialogs reached from it. CrowdedScreen sets up the zone and avatar data, starts the HUD and then
 * fills the player slots. Its Frame runs the work of the screen and the engine but not the updates
 * of the actors, so their cost stays out. Fight is called before Frame and adds the rising texts.
 */
#include <benchmark/benchmark.h>

#include <algorithm>
#include <chrono>
#include <stdexcept>

#include "benchmarks/GameZone.h"
#include "client/VHGame/VHGameObjPool/VHGameObjPool.h"
#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHUI/VHStartClient.h"
#include "client/VHUI/VHUIGame/VHUIGame/VHUIGame.h"
#include "client/VHUI/VHUIGame/VHUIZoneInfo/VHUIZoneInfo.h"

extern int g_allocations;  // of the whole program

namespace {

using State = VH_GLOBAL_DATA;

// The player's screen over a crowd: 22 buffs in their last seconds, a name over each of 300 players,
// 20 texts that rise over a fight.
class CrowdedScreen : public GameZone {
 public:
  static constexpr int kBuffs = 22;

  CrowdedScreen() {
    const VH_ZONE_DATA* zone = nullptr;
    if (!VHZoneDataTable::TRY_GET_ZONE_DATA(2, zone)) throw std::runtime_error("no zone 2");
    // The zone and avatar go into the global data before Initialize and the start calls, so the
    // HUD finds them when it starts.
    State::SetCurZoneInfo(2, "", 0, *zone);
    State::CUR_AVATAR().mTribe = {1, 1};
    State::CUR_AVATAR().mLevel = 20;
    if (!Screen().Initialize()) throw std::runtime_error("the screen has no HUD");
    // Looks the player up at each call, so it keeps no pointer from the moment of setup.
    TheRulesScene.MyPlayer = [] { return &Game().MyPlayer->AvatarInfo; };
    Screen().PrepareGame();
    Screen().OnStartGame();
    Screen().HUD->PostStartGame();
    for (int slot = 1; slot < Game().Objects.Players.Size(); ++slot)
      AddPlayer(slot, {.mIndex = 2, .mCoord_1 = Coord(PlaceOf(slot))});
    for (int report = 0; report < 2; ++report)
      for (int buff = 0; buff < kBuffs; ++buff) Screen().UpdateBuffIcon(buff, 9);
  }
  static VHUIGame& Screen() { return *VHUIGame::Instance; }

  // What the screen costs in a frame of the game.
  void Frame() {
    // The bars over the players are moved before UpdateEx and the engine's frame, so this frame
    // already uses their new places.
    Screen().ProcessTouches();
    Game().Objects.Players.ForEachValid([](VHPlayerActor& p) { p.View.UpdateInfoBarPos(); });
    Screen().UpdateEx();
    world_.engine.Frame(1 / 60.f);
  }
  // As many texts of each kind as there can be; who is done makes room for the next.
  void Fight() {
    using enum IVHGameUI::BattleFx;
    // Repeats make the mix: three hits, two critical hits, two of damage and one of each other
    // kind in ten texts.
    constexpr IVHGameUI::BattleFx kKinds[] = {Hit,  CriticalHit, Damage, Hit,         Exp,
                                              Miss, Kill,        Hit,    CriticalHit, Damage};
    constexpr int kFramesBetween = 2;
    if (++frame_ % kFramesBetween != 0) return;
    // Frame 14 gives number 7: a Hit with the value 107 at place 7. Places repeat after 40 texts,
    // values after 800.
    const int number = frame_ / kFramesBetween;
    Screen().ShowBattleFx(kKinds[number % std::size(kKinds)],
                          static_cast<float>(100 + number % 800), PlaceOf(number % 40));
  }
  // Pooled widgets that aren't in use also hang under the parent, so only active ones are counted.
  template <class Widget>
  static int Shown(const engine::Ref<engine::GameObject>& parent) {
    std::vector<Widget*> all;
    parent->CollectComponents(all);
    return static_cast<int>(std::ranges::count_if(all, &Widget::IsActive));
  }

 private:
  int frame_ = 0;
};

void HudFrame(benchmark::State& state) {
  CrowdedScreen screen;
  const bool is_fight = state.range(0);
  const auto frame = [&] {
    if (is_fight) screen.Fight();
    screen.Frame();
  };
  // Five seconds of frames, so that the texts of a fight come and go before allocations are
  // counted.
  for (int i = 0; i < 300; ++i) frame();
  const int earlier = g_allocations;
  for (auto _ : state) frame();
  state.counters["allocations"] =
      benchmark::Counter(g_allocations - earlier, benchmark::Counter::kAvgIterations);
  const VHGameObjPool& pool = *VHGameObjPool::Instance;
  state.counters["names"] = screen.Shown<VHUIPCInfoBar>(pool.UIDynamicInfoParent);
  state.counters["texts"] = screen.Shown<VHUIBattleFx>(pool.BattleFxParent);
}
BENCHMARK(HudFrame)->Arg(0)->Arg(1)->Unit(benchmark::kMicrosecond);

// The first opening of each dialog that the HUD leads to, with its first frame.
void HudOpens(benchmark::State& state) {
  using enum VHEnum::E_DLG_ID;
  using Clock = std::chrono::steady_clock;
  constexpr std::pair<VHEnum::E_DLG_ID, const char*> kDialogs[] = {
      {BATTLE, "wars"},   {BUFF, "buffs"},    {HOT_KEY_REGISTER, "slots"},
      {REVIVE, "revive"}, {TUTORIAL, "tour"}, {INVENTORY, "bag"}};
  for (auto _ : state) {
    // A new screen in each iteration makes every opening a first one again.
    CrowdedScreen screen;
    // One frame beforehand, so that the first dialog isn't charged with the first frame of the HUD
    // itself.
    screen.Frame();
    const auto measure = [&](const char* name, auto open) {
      const auto start = Clock::now();
      open();
      screen.Frame();
      const std::chrono::duration<double, std::milli> took = Clock::now() - start;
      // A new counter starts at 0, so after three iterations it holds the longest of three
      // openings.
      auto& longest = state.counters[std::string(name) + "_ms"];
      longest = std::max<double>(longest, took.count());
    };
    for (const auto& [id, name] : kDialogs) {
      measure(name, [id = id] { CrowdedScreen::Screen().OpenDlgBox(id, 0); });
      // Closing, and the frame after it, lie outside measure, so one dialog's end isn't added to
      // the next one's time.
      screen.Screen().DestroyAllDlgBoxes();
      screen.Frame();
    }
    measure("map", [] { CrowdedScreen::Screen().OpenZoneInfoDlg(); });
  }
}
BENCHMARK(HudOpens)->Iterations(3)->Unit(benchmark::kMillisecond);

}  // namespace
