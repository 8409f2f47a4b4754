#pragma once

#include <functional>
#include <optional>
#include <string>

namespace engine {

struct SignInSettings {
  std::string web_client_id;
  bool request_email = true, request_id_token = true;
};

struct SignInResult {
  enum Outcome { kDone, kFailed, kCancelled } outcome = kFailed;
  std::string email, id_token;  // of the account
  std::string provider_id;      // who vouches for it
  int error_code = 0;
  std::string error;
};

// The platform's accounts: first the user picks one, then its token is exchanged for a signed-in
// user. Whatever thread the platform answers on, `done` runs on the main one, after the call.
class SignIn {
 public:
  using Completion = std::function<void(const SignInResult&)>;

  virtual ~SignIn() = default;
  std::optional<SignInSettings> settings;

  void PickAccount(Completion done) { StartPickAccount(OnMainThread(std::move(done))); }
  void Authenticate(const std::string& id_token, Completion done) {
    StartAuthenticate(id_token, OnMainThread(std::move(done)));
  }
  virtual void SignOut() {}

 protected:
  // Without an outside service there is one account, that of this installation.
  virtual void StartPickAccount(Completion done);
  virtual void StartAuthenticate(const std::string& id_token, Completion done);

 private:
  static Completion OnMainThread(Completion done);
};

}  // namespace engine
