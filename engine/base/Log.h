#pragma once

#include <exception>
#include <functional>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

// Only errors reach the log: a message names the class and the method, then ">" and the text.
void LogError(std::string_view message);

// Calls something that must not stop its caller: what it throws is logged and that's all.
template <typename Call>
void CallSafely(std::string_view where, const Call& call) {
  try {
    call();
  } catch (const std::exception& e) {
    LogError(std::string(where) + "> " + e.what());
  } catch (...) {
    LogError(std::string(where) + "> failed");
  }
}

// Replaces where messages go (standard error at first) and returns the earlier sink.
using LogSink = std::function<void(std::string_view)>;
LogSink SetLogSink(LogSink sink);

// While it lives, collects what is logged instead of printing it.
class LogCapture {
 public:
  LogCapture();
  ~LogCapture();
  LogCapture(const LogCapture&) = delete;
  LogCapture& operator=(const LogCapture&) = delete;

  const std::vector<std::string>& Lines() const { return lines_; }
  bool Contains(std::string_view text) const;

 private:
  std::vector<std::string> lines_;
  LogSink earlier_;
};

}  // namespace engine
