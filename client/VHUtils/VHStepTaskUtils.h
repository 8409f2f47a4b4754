#pragma once

#include <exception>
#include <functional>

#include "engine/scene/Component.h"

struct VHStepTaskUtils {
  // Asks every `interval` seconds of game time until the answer is yes. After `timeout` seconds it
  // no longer asks. The callback hears how it ended.
  static engine::Task<> WaitUntilSuccess(std::function<bool()> predicate, float timeout,
                                         float interval, std::function<void(bool)> callback = {});

  // Runs the task and hands its failure, or none, to `done`. Other tasks only log theirs.
  using Done = std::function<void(std::exception_ptr failure)>;
  static engine::Task<> RunThrowingIterator(engine::Task<> routine, Done done);
  static engine::TaskHandle StartThrowingStepTask(engine::Component& component,
                                                  engine::Task<> routine, Done done);
};
