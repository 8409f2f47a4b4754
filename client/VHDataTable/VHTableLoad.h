#pragma once

#include <span>

// Loads every design table, a little at each step, so that the frames go on meanwhile:
//
//   VHTableLoad load;
//   while (!load.IsDone()) { ShowProgress(load.Step()); co_await NextFrame(); }
class VHTableLoad {
 public:
  using Loader = void (*)();

  // The tables in the order they need each other; the item table comes after them.
  static std::span<const Loader> GetTableLoadFuncList();
  static void LoadData();  // all at once

  float Step();  // the progress after it, from 0 to 1
  bool IsDone() const { return _IsDone; }

 private:
  static constexpr int kItemSteps = 300;

  int _NumSteps = 0;
  bool _IsDone = false;
};
