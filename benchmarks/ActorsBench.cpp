/*
 * Times one frame of the game's actors in a zone whose crowd is picked by a bit mask, and the
 * burst of work when fifty players appear at once. FullZone fills the actor slots when it is
 * built; its Frame runs the engine and the object updates, then plays the server and hands out new
 * orders. ActorsFrame lets the zone settle first, so that its time and allocation count are those
 * of a steady frame.
 */
#include <benchmark/benchmark.h>

#include <algorithm>
#include <chrono>

#include "benchmarks/GameZone.h"
#include "client/VHGlobalData/VH_GLOBAL_DATA.h"

using engine::Vec3;

extern int g_allocations;  // of the whole program

namespace {

// Bits of the mask that ActorsFrame takes as its argument; kAll is 1 + 2 + 4 + 8 + 16 = 31.
// Bullets need kMonsters too, as Shoot fires from monster slot 0.
enum Parts { kMonsters = 1, kNPCs = 2, kBullets = 4, kEffects = 8, kPlayers = 16, kAll = 31 };

void PlayersArrive(benchmark::State& state);

// A zone as full as it can be. Its server lets one monster in three shoot at the local player; all
// others run or walk about.
class FullZone : public GameZone {
 public:
  // The base and the constant members are ready before this body runs, so AddMonster can use
  // kShooter and kWalkers. Players start at slot 1 because slot 0 is the local player.
  explicit FullZone(int parts) : parts_(parts) {
    const VHGame& game = Game();
    for (int i = 0; parts & kMonsters && i < game.Objects.Monsters.Size(); ++i) AddMonster(i);
    for (int i = 1; parts & kPlayers && i < game.Objects.Players.Size(); ++i) AddPlayer(i);
    for (int i = 0; parts & kNPCs && i < game.Objects.NPCs.Size(); ++i) AddNPC(i);
  }

  // The orders come after the updates, so the updates first see them in the next frame.
  void Frame(float seconds = 1 / 60.f) {
    VHWorldObjects& objects = Game().Objects;
    world_.engine.Frame(seconds);
    objects.UpdatePlayers_1(seconds);
    objects.UpdatePlayers_2();
    Game().PCLoad.LoadPendingPC();
    objects.UpdateNPCs(seconds);
    objects.UpdateMonsters(seconds);
    objects.UpdateBullets(seconds);
    objects.UpdateEffects();
    if (parts_ & kMonsters) Serve();
    if (parts_ & kPlayers) Lead();
    if (parts_ & kBullets) Shoot();
    for (int i = 0; parts_ & kEffects && i < 3; ++i)
      Game().Fx.CreateEffect(300 + i, Vec3{static_cast<float>(i), 2, 0}, 0);
  }
  template <class Table>
  static int Count(const Table& table) {
    int count = 0;
    table.ForEachValid([&](const auto&) { ++count; });
    return count;
  }

 private:
  // The goal lies on a circle of radius 20 about the middle, wherever the walk starts. Turn 5
  // heads for 5 * 77 % 360 = 25 degrees; as 77 and 360 share no factor, 360 turns in a row give
  // 360 different headings.
  static G_ACTION_INFO Walk(Vec3 from, int turn) {
    G_ACTION_INFO walk{.mIndex = 3, .mFront = static_cast<float>(turn * 77 % 360), .mSpeed = 3};
    Vec3 to = VHMath::DirOfFront(walk.mFront) * 20;
    to.y = HeightAt(to);
    walk.mCoord_1 = Coord(from);
    walk.mCoord_2 = Coord(to);
    return walk;
  }
  // They run from place to place, all over the ground.
  static G_ACTION_INFO Run(Vec3 from, int turn) {
    G_ACTION_INFO run = Walk(from, turn);
    run.mIndex = 6;
    run.mSpeed = 5;
    return run;
  }
  friend void PlayersArrive(benchmark::State& state);
  static void AddPlayer(int slot) { GameZone::AddPlayer(slot, Run(PlaceOf(slot), slot)); }
  // ClientIndex shifts the turns, so the reports don't all fall into one frame: index 5 is due at
  // frame_ 235, index 6 at 234.
  void Lead() {
    constexpr int kFrames = 240;  // between two reports of the same player
    Game().Objects.Players.ForEachValid([&](VHPlayerActor& player) {
      if (!player.IsMyPlayer() && (frame_ + player.ClientIndex) % kFrames == 0)
        player.R_G_ACTION_INFO_OK(Run(player.GetCoord1(), ++turns_));
    });
    ++frame_;
  }
  void AddMonster(int slot) {
    G_OBJECT_FOR_MONSTER record;
    // Slot 0, from which Shoot fires, is a shooter. Slot 5 isn't a multiple of 3 and gets
    // kWalkers[5 % 4], the second walker.
    record.mIndex = (slot % 3 == 0 ? kShooter : kWalkers[slot % 4]);
    record.mLifeInfo = {10, 10};
    record.mG_ACTION_INFO = Walk(PlaceOf(slot), slot);
    Game().Objects.Monsters[slot].Set(100 + slot, 1, record);
  }
  void AddNPC(int slot) {
    G_OBJECT_FOR_NPC record;
    record.mIndex = kHerald;
    record.mG_ACTION_INFO.mIndex = 1;
    const Vec3 at = PlaceOf(slot * 3);
    record.mG_ACTION_INFO.mCoord_1 = Coord(at);
    VHNPCActor& npc = Game().Objects.NPCs[slot];
    npc.Owner().SetLocalPosition(at);
    npc.Set(500 + slot, 1, record);
  }
  void Serve() {
    Game().Objects.Monsters.ForEachValid([&](VHMonsterActor& monster) {
      if (monster.MonsterInfo.mG_ACTION_INFO.mIndex != 2) return;
      G_ACTION_INFO next = Walk(monster.GetCoord1(), ++turns_);
      // The target numbers 1 and 1 are those with which GameZone set the local player.
      if (monster.ClientIndex % 3 == 0) {
        next.mIndex = 5;
        next.mTargetObjectSort = next.mTargetObjectServerIndex = next.mTargetObjectUniqueNumber = 1;
      }
      monster.R_G_ACTION_INFO_OK(next);
    });
  }
  void Shoot() {
    const VHMonsterActor& shooter = Game().Objects.Monsters[0];
    G_ACTION_INFO shot = Walk({0, 2, 0}, ++turns_);
    shot.mTargetObjectSort = shot.mTargetObjectServerIndex = shot.mTargetObjectUniqueNumber = 1;
    if (shooter.ValidState)
      Game().Fx.CREATE_BULLET_OBJECT(0, 3, shooter.ObjectIndex, shooter.UniqueNumber, shot);
  }

  static constexpr int kHerald = 210;
  const int parts_;
  const int kShooter = MonsterWithModel(14);
  const int kWalkers[4] = {MonsterWithModel(1), MonsterWithModel(2), MonsterWithModel(3),
                           MonsterWithModel(5)};
  int turns_ = 0, frame_ = 0;

  // Gives the first row with this mDataSortNumber, or 0 if there is none.
  static int MonsterWithModel(int model) {
    for (const auto& row : VHMonsterDataTable::MonsterDataDic)
      if (row.mDataSortNumber == model) return row.mIndex;
    return 0;
  }
};

void ActorsFrame(benchmark::State& state) {
  FullZone zone(static_cast<int>(state.range(0)));
  // 900 frames are 15 seconds of play; the turn of each player comes round every 240 frames, so at
  // least three times.
  for (int i = 0; i < 900; ++i) zone.Frame();
  const int earlier = g_allocations;
  for (auto _ : state) zone.Frame();
  state.counters["allocations"] =
      benchmark::Counter(g_allocations - earlier, benchmark::Counter::kAvgIterations);
  const VHWorldObjects& objects = zone.Game().Objects;
  state.counters["players"] = zone.Count(objects.Players);
  state.counters["monsters"] = zone.Count(objects.Monsters);
  state.counters["NPCs"] = zone.Count(objects.NPCs);
  state.counters["bullets"] = zone.Count(objects.Bullets);
  state.counters["effects"] = zone.Count(objects.Effects);
}
// With 0 the local player is alone; the difference from that row is the cost of one kind of actor.
BENCHMARK(ActorsFrame)
    ->Arg(0)
    ->Arg(kMonsters)
    ->Arg(kNPCs)
    ->Arg(kEffects)
    ->Arg(kPlayers)
    ->Arg(kAll)
    ->Unit(benchmark::kMicrosecond);

// Fifty players come into view in the same moment: how long the longest frame loads their models.
void PlayersArrive(benchmark::State& state) {
  using Clock = std::chrono::steady_clock;
  const auto time = [](auto work) {  // in milliseconds
    const auto start = Clock::now();
    work();
    return std::chrono::duration<double, std::milli>(Clock::now() - start).count();
  };
  double arrival = 0, longest = 0;
  for (auto _ : state) {
    // Building the zone is part of the benchmark's own time but not of the two counters.
    FullZone zone(0);
    // Each iteration overwrites arrival, so the last one is reported, while longest is the maximum
    // of all 3 * 60 calls.
    arrival = time([&] {
      for (int slot = 1; slot <= 50; ++slot) zone.AddPlayer(slot);
    });
    for (int frame = 0; frame < 60; ++frame)
      longest = std::max(longest, time([&] { zone.Game().PCLoad.LoadPendingPC(); }));
  }
  state.counters["arrival_ms"] = arrival;
  state.counters["longest_ms"] = longest;
}
BENCHMARK(PlayersArrive)->Iterations(3)->Unit(benchmark::kMillisecond);

}  // namespace
