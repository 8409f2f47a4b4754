/*
 * Queues work under a lock until the main thread runs it in order.
 */
#include "engine/services/Dispatcher.h"

#include <utility>

#include "engine/base/Log.h"

namespace engine {

void Dispatcher::Post(std::function<void()> work) {
  const std::lock_guard lock(mutex_);
  posted_.push_back(std::move(work));
}

void Dispatcher::Run() {
  std::vector<std::function<void()>> ready;
  {
    const std::lock_guard lock(mutex_);
    // Work runs without the lock, so it may post more, which waits for the next Run.
    ready.swap(posted_);
  }
  for (const auto& work : ready) CallSafely("Dispatcher.Run", work);
}

}  // namespace engine
