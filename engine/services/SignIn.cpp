/*
 * Signs in with a made-up local account when no platform service takes over, and brings
 * completions back through the dispatcher.
 */
#include "engine/services/SignIn.h"

#include "engine/base/Random.h"
#include "engine/services/Preferences.h"
#include "engine/services/Services.h"

namespace engine {
namespace {

// An account of its own for each installation, which its preferences remember.
SignInResult LocalAccount() {
  constexpr std::string_view kKey = "LOCAL_ACCOUNT";
  std::string email = ThePreferences().GetString(kKey);
  if (email.empty()) {
    const auto number = [] { return std::to_string(RandomInt(100'000'000, 1'000'000'000)); };
    email = "player-" + number() + number() + "@localhost";
    // Stored at once, so both steps of a sign-in, and later ones, give the same address.
    ThePreferences().SetString(kKey, email);
  }
  return {SignInResult::kDone, email, "local", "local", 0, ""};
}

}  // namespace

SignIn::Completion SignIn::OnMainThread(Completion done) {
  // The dispatcher is looked up when the step starts, not when the answer comes, so it must
  // outlive the step. The result is copied, since the reference may be gone by the time the posted
  // call runs.
  return [done = std::move(done), &dispatcher = TheServices().dispatcher](const SignInResult& r) {
    dispatcher.Post([done, r] { done(r); });
  };
}

void SignIn::StartPickAccount(Completion done) {
  done(LocalAccount());
}
void SignIn::StartAuthenticate(const std::string&, Completion done) {
  done(LocalAccount());
}

}  // namespace engine
