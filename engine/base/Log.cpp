/*
 * Passes messages to one sink shared by the whole program. Each capture puts back the sink it
 * found, so nested captures must end in reverse order.
 */
#include "engine/base/Log.h"

#include <cstdio>
#include <utility>

namespace engine {
namespace {

// Created on first use, so globals can log while they are being constructed.
LogSink& Sink() {
  static LogSink sink = [](std::string_view message) {
    std::fprintf(stderr, "%.*s\n", static_cast<int>(message.size()), message.data());
  };
  return sink;
}

}  // namespace

void LogError(std::string_view message) {
  // An empty sink silences the log; calling it would throw.
  if (Sink()) Sink()(message);
}

LogSink SetLogSink(LogSink sink) { return std::exchange(Sink(), std::move(sink)); }

LogCapture::LogCapture()
    : earlier_(SetLogSink([this](std::string_view m) { lines_.emplace_back(m); })) {}

LogCapture::~LogCapture() { SetLogSink(std::move(earlier_)); }

bool LogCapture::Contains(std::string_view text) const {
  for (const auto& line : lines_)
    if (line.find(text) != std::string::npos) return true;
  return false;
}

}  // namespace engine
