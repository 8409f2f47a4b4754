/*
 * Answers without an outside service: events are dropped, and the completions of Prepare and
 * SubscribeTopic are posted to the dispatcher, so they come later, not inside the call.
 */
#include "engine/services/Analytics.h"

#include "engine/services/Services.h"

namespace engine {

void Analytics::Prepare(std::function<void(const std::string&)> done) {
  TheServices().dispatcher.Post([done = std::move(done)] { done(""); });
}

void Analytics::LogEvent(std::string_view, std::span<const EventParameter>) {}

void Analytics::SubscribeTopic(std::string_view, bool, std::function<void()> done) {
  TheServices().dispatcher.Post(std::move(done));
}

}  // namespace engine
