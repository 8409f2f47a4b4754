#pragma once

#include <functional>
#include <mutex>
#include <vector>

namespace engine {

// Carries work from any thread to the main one.
class Dispatcher {
 public:
  void Post(std::function<void()> work);  // from any thread; never runs inside this call
  void Run();                             // on the main thread: all that was posted before

 private:
  std::mutex mutex_;
  std::vector<std::function<void()>> posted_;
};

}  // namespace engine
