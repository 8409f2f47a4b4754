#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

// Only errors reach the log: a message names the class and the method, then ">" and the text.
void LogError(std::string_view message);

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
