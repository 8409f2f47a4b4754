/*
 * Keeps repeating calls by id and, on each Update, makes those whose real time has come.
 */
#include "engine/services/BackgroundRunner.h"

#include <utility>
#include <vector>

#include "engine/base/Clock.h"
#include "engine/base/Log.h"

namespace engine {

int BackgroundRunner::Start(int interval_ms, Callback on_invoke) {
  const double interval = interval_ms / 1000.0;
  tasks_[++last_id_] = {interval, TheClock().RealTime() + interval, std::move(on_invoke)};
  return last_id_;
}

void BackgroundRunner::Stop(int id) {
  tasks_.erase(id);
}

void BackgroundRunner::Update() {
  const double now = TheClock().RealTime();
  // Ids are collected first, since a callback may start or stop tasks and change the map.
  std::vector<int> due;
  for (const auto& [id, task] : tasks_)
    if (task.next <= now) due.push_back(id);
  for (const int id : due) {
    const auto task = tasks_.find(id);
    if (task == tasks_.end()) continue;  // stopped by an earlier one
    // Counted from now, so missed turns are dropped: 5 s late at an interval of 1 s gives one
    // call, not five.
    task->second.next = now + task->second.interval;
    const Callback call = task->second.on_invoke;  // outlives a task that stops itself
    CallSafely("BackgroundRunner", [&] { call(id); });
  }
}

}  // namespace engine
