#pragma once

#include <functional>
#include <utility>

// Requests that go out one by one, each after the reply to the one before: opening ten boxes,
// selling a choice of items. A refusal ends the run. However it ends, `ended` runs exactly once, so
// that whatever was locked or covered for the run is free again.
class VHRequestRun {
 public:
  enum class Step { SENT, NOTHING_LEFT, REFUSED };
  using Next = std::function<Step()>;
  using Ended = std::function<void(bool done)>;  // false: refused, or given up

  // Sends the first request at once. A run that was still going on is given up.
  void Start(Next next, Ended ended) {
    Stop();
    _Next = std::move(next);
    _Ended = std::move(ended);
    Go();
  }
  bool IsRunning() const { return _Next != nullptr; }

  // The reply to the request that went out last; without a run it is someone else's.
  void OnReply(bool success) {
    if (!IsRunning()) return;
    success ? Go() : End(false);
  }
  void Stop() {
    if (IsRunning()) End(false);
  }

 private:
  void Go() {
    const Next next = _Next;  // it may end the run itself
    const Step step = next();
    if (IsRunning() && step != Step::SENT) End(step == Step::NOTHING_LEFT);
  }
  void End(bool done) {
    _Next = nullptr;
    if (const Ended ended = std::exchange(_Ended, nullptr)) ended(done);
  }

  Next _Next;
  Ended _Ended;
};
