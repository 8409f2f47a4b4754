#pragma once

#include <functional>
#include <map>

namespace engine {

// Regular calls that go on while the app is paused, always on the main thread.
class BackgroundRunner {
 public:
  using Callback = std::function<void(int id)>;

  int Start(int interval_ms, Callback on_invoke);  // returns the id, above 0
  void Stop(int id);
  void StopAll() { tasks_.clear(); }
  void Update();  // one call for each task that is due, however late it is

 private:
  struct Task {
    double interval, next;
    Callback on_invoke;
  };
  std::map<int, Task> tasks_;
  int last_id_ = 0;
};

}  // namespace engine
