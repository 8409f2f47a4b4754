/*
 * Runs coroutines over many frames. Start resumes a task up to its first wait; Tick then asks each
 * run's `ready` and, once it agrees, resumes the leaf, the innermost coroutine that waits.
 * Stopping sets a flag, and the coroutine is destroyed only while its run isn't `running`. Ended
 * runs keep their place in the list until Sweep, so the indices in Tick hold.
 */
#include "engine/scene/Task.h"

#include "engine/base/Log.h"

namespace engine {

void TaskHandle::Stop() {
  if (const auto run = run_.lock()) run->stopped = true;  // freed by the scheduler, not from inside
}

TaskScheduler::~TaskScheduler() {
  StopAll();
}

TaskHandle TaskScheduler::Start(Task<> task, const Component* owner) {
  auto run = std::make_shared<TaskRun>();
  const auto handle = task.Release();
  // Must be set before the first resume: waits find their run through the promise, and awaited
  // tasks copy it from their parent.
  handle.promise().run = run.get();
  run->root = run->leaf = handle;
  run->owner = owner;
  runs_.push_back(run);
  Resume(*run);
  return TaskHandle(run);
}

void TaskScheduler::Resume(TaskRun& run) {
  run.ready = nullptr;
  run.running = true;
  run.leaf.resume();
  run.running = false;
  if (run.root.done()) {
    run.done = true;
    // Start accepts only Task<>, so the root's promise is a Promise<void> and the untyped handle
    // may be turned back.
    const auto root =
        std::coroutine_handle<detail::Promise<void>>::from_address(run.root.address());
    if (const auto error = root.promise().error)
      CallSafely("Task", [&] { std::rethrow_exception(error); });
  }
  if (run.done || run.stopped) Free(run);
}

void TaskScheduler::Free(TaskRun& run) {
  if (run.running) return;  // it stopped itself: freed once it has returned to Resume
  // Cleared before destroying, so a destructor in the coroutine that stops the same run finds
  // nothing left to free.
  if (run.root) std::exchange(run.root, nullptr).destroy();
}

void TaskScheduler::Tick() {
  ticking_ = true;
  const std::size_t count = runs_.size();  // tasks started meanwhile wait for the next frame
  for (std::size_t i = 0; i < count; ++i) {
    // A copy, since a task started meanwhile may make the vector move its elements.
    const std::shared_ptr<TaskRun> run = runs_[i];
    if (run->stopped) {
      Free(*run);
    } else if (!run->done && !run->running && run->ready) {
      bool failed = true, go = false;
      run->running = true;  // a condition may end its own task
      CallSafely("Task", [&] {
        go = run->ready(run->awaiter);
        failed = false;
      });
      run->running = false;
      if (failed) run->stopped = true;  // a condition that fails ends its task
      if (run->stopped)
        Free(*run);
      else if (go)
        Resume(*run);
    }
  }
  ticking_ = false;
  Sweep();
}

void TaskScheduler::Sweep() {
  std::erase_if(runs_, [](const auto& run) { return !run->root && !run->running; });
}

void TaskScheduler::StopOf(const Component& owner) {
  for (std::size_t i = 0; i < runs_.size(); ++i) {
    const std::shared_ptr<TaskRun> run = runs_[i];
    if (run->owner != &owner) continue;
    run->stopped = true;
    Free(*run);
  }
}

void TaskScheduler::StopAll() {
  for (std::size_t i = 0; i < runs_.size(); ++i) {
    const std::shared_ptr<TaskRun> run = runs_[i];
    run->stopped = true;
    Free(*run);
  }
  if (!ticking_) Sweep();
}

}  // namespace engine
