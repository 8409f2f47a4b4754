#pragma once

#include <coroutine>
#include <exception>
#include <functional>
#include <memory>
#include <optional>
#include <utility>
#include <vector>

#include "engine/base/Clock.h"
#include "engine/scene/Ref.h"

namespace engine {

class Component;

// One started task with all that it awaits. The scheduler asks `ready` once a frame.
struct TaskRun {
  std::coroutine_handle<> root, leaf;
  bool (*ready)(void*) = nullptr;
  void* awaiter = nullptr;
  const Component* owner = nullptr;  // whose end is its own
  bool running = false, stopped = false, done = false;
};

namespace detail {

struct PromiseBase {
  TaskRun* run = nullptr;
  std::coroutine_handle<> parent;
  std::exception_ptr error;

  std::suspend_always initial_suspend() noexcept { return {}; }
  void unhandled_exception() noexcept { error = std::current_exception(); }

  struct BackToParent {
    bool await_ready() noexcept { return false; }
    template <typename P>
    std::coroutine_handle<> await_suspend(std::coroutine_handle<P> self) noexcept {
      const auto parent = self.promise().parent;
      return parent ? parent : std::noop_coroutine();
    }
    void await_resume() noexcept {}
  };
  BackToParent final_suspend() noexcept { return {}; }
};

template <typename T>
struct Promise : PromiseBase {
  std::optional<T> result;
  std::coroutine_handle<Promise> get_return_object() {
    return std::coroutine_handle<Promise>::from_promise(*this);
  }
  template <typename U>
  void return_value(U&& value) {
    result.emplace(std::forward<U>(value));
  }
  T Take() { return std::move(*result); }
};
template <>
struct Promise<void> : PromiseBase {
  std::coroutine_handle<Promise> get_return_object() {
    return std::coroutine_handle<Promise>::from_promise(*this);
  }
  void return_void() {}
  void Take() {}
};

}  // namespace detail

// A function that runs over several frames:
//   Task<> Blink() { co_await Seconds(2); co_await NextFrame(); co_await Until([&] { return ...;
//   }); }
// It may await other tasks and gets their results and exceptions. It does nothing until it is
// started or awaited. Its parameters must be values or outlive it. (GCC 12 frees owned temporaries
// of a co_await expression twice: give a lambda that captures more than references and numbers a
// name.)
template <typename T = void>
class [[nodiscard]] Task {
 public:
  using promise_type = detail::Promise<T>;

  Task(std::coroutine_handle<promise_type> handle) : handle_(handle) {}
  Task(Task&& other) noexcept : handle_(std::exchange(other.handle_, nullptr)) {}
  Task& operator=(Task&& other) noexcept {
    std::swap(handle_, other.handle_);
    return *this;
  }
  ~Task() {
    if (handle_) handle_.destroy();
  }

  struct Awaiter {
    std::coroutine_handle<promise_type> child;
    bool await_ready() { return false; }
    template <typename P>
    std::coroutine_handle<> await_suspend(std::coroutine_handle<P> self) {
      child.promise().parent = self;
      child.promise().run = self.promise().run;
      return child;
    }
    T await_resume() {
      if (child.promise().error) std::rethrow_exception(child.promise().error);
      return child.promise().Take();
    }
  };
  Awaiter operator co_await() && { return {handle_}; }
  std::coroutine_handle<promise_type> Release() { return std::exchange(handle_, nullptr); }

 private:
  std::coroutine_handle<promise_type> handle_;
};

// A started task. Empty handles and those of ended tasks do nothing.
class TaskHandle {
 public:
  TaskHandle() = default;
  explicit TaskHandle(std::weak_ptr<TaskRun> run) : run_(std::move(run)) {}
  bool IsRunning() const {
    const auto run = run_.lock();
    return run && !run->done && !run->stopped;
  }
  void Stop();

 private:
  std::weak_ptr<TaskRun> run_;
};

namespace detail {
// An awaitable whose Ready() is asked at once if kAskNow is set, then on every later frame.
template <typename Self, bool kAskNow>
struct FrameWait {
  std::int64_t frame = TheClock().FrameCount();
  bool await_ready() { return kAskNow && static_cast<Self*>(this)->Ready(); }
  template <typename P>
  void await_suspend(std::coroutine_handle<P> self) {
    TaskRun& run = *self.promise().run;
    run.leaf = self;
    run.awaiter = static_cast<Self*>(this);
    run.ready = [](void* awaiter) {
      Self* wait = static_cast<Self*>(awaiter);
      return TheClock().FrameCount() > wait->frame && wait->Ready();
    };
  }
  void await_resume() {}
};
}  // namespace detail

struct NextFrame : detail::FrameWait<NextFrame, false> {
  NextFrame() {}
  bool Ready() { return true; }
};

// Game time.
struct Seconds : detail::FrameWait<Seconds, false> {
  explicit Seconds(double seconds) : due(TheClock().Time() + seconds) {}
  bool Ready() { return TheClock().Time() >= due; }
  double due;
};

struct UnscaledSeconds : detail::FrameWait<UnscaledSeconds, false> {
  explicit UnscaledSeconds(double seconds) : due(TheClock().UnscaledTime() + seconds) {}
  bool Ready() { return TheClock().UnscaledTime() >= due; }
  double due;
};

// Goes on at once if the condition holds already.
template <typename Predicate>
struct Until : detail::FrameWait<Until<Predicate>, true> {
  explicit Until(Predicate p) : predicate(std::move(p)) {}
  bool Ready() { return predicate(); }
  Predicate predicate;
};

// Waits for a task that was started on its own, or for a tween. The handle needs a name.
template <typename Handle>
struct Ended : detail::FrameWait<Ended<Handle>, true> {
  explicit Ended(const Handle& h) : handle(&h) {}
  explicit Ended(Handle&&) = delete;
  bool Ready() { return !handle->IsRunning(); }
  const Handle* handle;
};

// Resumes the started tasks, once a frame.
class TaskScheduler {
 public:
  ~TaskScheduler();
  TaskHandle Start(Task<> task, const Component* owner = nullptr);
  void Tick();
  void StopOf(const Component& owner);
  void StopAll();

 private:
  void Resume(TaskRun& run);
  void Free(TaskRun& run);
  void Sweep();
  std::vector<std::shared_ptr<TaskRun>> runs_;
  bool ticking_ = false;
};

}  // namespace engine
