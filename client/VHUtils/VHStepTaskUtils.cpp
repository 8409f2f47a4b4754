/*
 * Coroutines for polling a condition and for passing a task's exception on to a callback.
 */
#include "client/VHUtils/VHStepTaskUtils.h"

using engine::Task;

Task<> VHStepTaskUtils::WaitUntilSuccess(std::function<bool()> predicate, float timeout,
                                         float interval, std::function<void(bool)> callback) {
  const double start = engine::TheClock().Time();
  // With a timeout of 0 the predicate isn't asked at all. The last wait isn't cut short, so the
  // end may come up to an interval late.
  while (engine::TheClock().Time() - start < timeout) {
    if (predicate()) {
      if (callback) callback(true);
      co_return;
    }
    co_await engine::Seconds(interval);
  }
  if (callback) callback(false);
}

Task<> VHStepTaskUtils::RunThrowingIterator(Task<> routine, Done done) {
  std::exception_ptr failure;
  try {
    co_await std::move(routine);
  } catch (...) {
    failure = std::current_exception();
  }
  // Outside the try block, so that an exception from `done` isn't taken for the routine's. The
  // pointer is null on success.
  done(failure);
}

engine::TaskHandle VHStepTaskUtils::StartThrowingStepTask(engine::Component& component,
                                                          Task<> routine, Done done) {
  return component.StartTask(RunThrowingIterator(std::move(routine), std::move(done)));
}
