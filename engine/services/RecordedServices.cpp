/*
 * Stands in for the outside services and turns calls to them into lines of text. The recorders
 * share the `calls` list of their owner by reference, so lines from different services keep the
 * order in which they were made. The sign-in recorder refers to the whole owner, because it also
 * reads the prepared answers there.
 */
#include "engine/services/RecordedServices.h"

#include "engine/base/Format.h"

namespace engine {
namespace {

using Calls = std::vector<std::string>;

struct RecordedDevice : Device {
  explicit RecordedDevice(Calls& calls) : calls(calls) {}
  bool OpenUrl(std::string_view url) override {
    calls.push_back(Format("open {0}", url));
    return true;
  }
  void ShowToast(std::string_view text) override { calls.push_back(Format("toast {0}", text)); }
  Calls& calls;
};

// Parameters are appended in the order given, so the same ones in another order make a different
// line.
struct RecordedAnalytics : Analytics {
  explicit RecordedAnalytics(Calls& calls) : calls(calls) {}
  void LogEvent(std::string_view name, std::span<const EventParameter> parameters) override {
    std::string line = Format("event {0}", name);
    for (const auto& p : parameters)
      std::visit([&](const auto& value) { line += Format(" {0}={1}", p.name, value); }, p.value);
    calls.push_back(line);
  }
  void SubscribeTopic(std::string_view topic, bool subscribe, std::function<void()> done) override {
    calls.push_back(Format("{0} {1}", subscribe ? "subscribe" : "unsubscribe", topic));
    // The line is written first; what becomes of `done` is left to the base class.
    Analytics::SubscribeTopic(topic, subscribe, std::move(done));
  }
  Calls& calls;
};

// The answers are read at each call, so a test can change `account` or `user` between two steps.
// Only signing out leaves a line; the two steps don't.
struct RecordedSignIn : SignIn {
  explicit RecordedSignIn(RecordedServices& services) : services(services) {}
  void StartPickAccount(Completion done) override { done(services.account); }
  void StartAuthenticate(const std::string&, Completion done) override { done(services.user); }
  void SignOut() override { services.calls.push_back("sign out"); }
  RecordedServices& services;
};

struct RecordedWebView : WebView {
  explicit RecordedWebView(Calls& calls) : calls(calls) {}
  bool Show(const WebPage& page) override {
    calls.push_back(Format("web {0} {1}x{2}", page.url, page.area.width, page.area.height));
    return true;
  }
  void Close() override { calls.push_back("web closed"); }
  Calls& calls;
};

}  // namespace

// UseServices puts this object in place and returns the one before, which the destructor puts
// back. Nested instances must therefore end in reverse order. The recorders hold references into
// this object, so it must stay where it is.
RecordedServices::RecordedServices()
    : account{SignInResult::kDone, "player@example.com", "token", "", 0, ""},
      user{SignInResult::kDone, "player@example.com", "", "provider", 0, ""},
      earlier_(UseServices(this)) {
  device = std::make_unique<RecordedDevice>(calls);
  analytics = std::make_unique<RecordedAnalytics>(calls);
  sign_in = std::make_unique<RecordedSignIn>(*this);
  web_view = std::make_unique<RecordedWebView>(calls);
}

}  // namespace engine
