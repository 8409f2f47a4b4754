/*
 * Signs the player in in two steps: the sign-in service lets them pick an account, then Firebase
 * takes that account's id token. LogIn chains the two through callbacks, and the login fields are
 * filled only after Firebase succeeds. Initialize supplies the client id before that and keeps
 * settings that are already there.
 */
#include "client/VHPlatformManager/VHGoogleLogin.h"

#include "client/VHApp/VHAppDef.h"
#include "client/VHFirebaseManager/VHFirebaseManager.h"
#include "engine/base/Format.h"
#include "engine/base/Log.h"
#include "engine/services/Services.h"

using engine::SignInResult;

void VHGoogleLogin::Initialize() {
  auto& settings = engine::TheServices().sign_in->settings;
  if (!settings) settings = {.web_client_id = VHAppDef::GOOGLE_CLIENT_ID};
}

void VHGoogleLogin::LogIn(Callback loginCallback) {
  if (VHAppDef::PLATFORM_LOGIN_PWD.empty()) {
    engine::LogError("Platform sign-in is refused: PLATFORM_LOGIN_PWD is not set.");
    return loginCallback(false);
  }
  // Holding `self` keeps this object alive until Firebase answers, even if the manager has dropped
  // it. shared_from_this() needs an object owned by a shared_ptr, which is how MakeLogin creates
  // it.
  const auto onUser = [self = shared_from_this(), loginCallback](const SignInResult& user) {
    if (user.outcome == SignInResult::kFailed)
      engine::LogError("Firebase Sign-In failed: " + user.error);
    // An outcome that is neither done nor failed reports false without a log line.
    if (user.outcome != SignInResult::kDone) return loginCallback(false);
    // The fields are filled before the callback runs, so it can read them.
    self->UserID = self->UserEmail = user.email;
    self->UserPwd = VHAppDef::PLATFORM_LOGIN_PWD;
    self->SocialID = user.provider_id;
    loginCallback(true);
  };
  engine::TheServices().sign_in->PickAccount([onUser, loginCallback](const SignInResult& account) {
    if (account.outcome == SignInResult::kDone && !account.id_token.empty())
      return VHFirebaseManager::FirebaseSignIn(account.id_token, onUser);
    if (account.outcome == SignInResult::kDone)
      engine::LogError("Google Sign-In failed: IdToken is null or empty.");
    else if (account.outcome == SignInResult::kFailed && account.error_code != 0)
      engine::LogError(
          engine::Format("Google Sign-In Error: {0} - {1}", account.error_code, account.error));
    else if (account.outcome == SignInResult::kFailed)
      engine::LogError("Unexpected Exception: " + account.error);
    loginCallback(false);
  });
}

void VHGoogleLogin::LogOut() {
  engine::TheServices().sign_in->SignOut();
}
