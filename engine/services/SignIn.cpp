#include "engine/services/SignIn.h"

#include "engine/services/Services.h"

namespace engine {
namespace {
const SignInResult kLocal{SignInResult::kDone, "player@localhost", "local", "local", 0, ""};
}

SignIn::Completion SignIn::OnMainThread(Completion done) {
  return [done = std::move(done), &dispatcher = TheServices().dispatcher](const SignInResult& r) {
    dispatcher.Post([done, r] { done(r); });
  };
}

void SignIn::StartPickAccount(Completion done) {
  done(kLocal);
}
void SignIn::StartAuthenticate(const std::string&, Completion done) {
  done(kLocal);
}

}  // namespace engine
