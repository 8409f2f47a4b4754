#pragma once

#include <cstdint>
#include <functional>
#include <span>
#include <string>
#include <string_view>
#include <variant>

namespace engine {

struct EventParameter {
  std::string name;
  std::variant<std::string, double, std::int64_t> value;
};

// The outside service for analytics events and push topics. This one is always ready and tells
// nobody anything. Completions come on the main thread, never inside the call.
class Analytics {
 public:
  virtual ~Analytics() = default;
  // Reports what is missing, empty when the service can be used.
  virtual void Prepare(std::function<void(const std::string& problem)> done);
  virtual void LogEvent(std::string_view name, std::span<const EventParameter> parameters);
  virtual void SubscribeTopic(std::string_view topic, bool subscribe, std::function<void()> done);
};

}  // namespace engine
