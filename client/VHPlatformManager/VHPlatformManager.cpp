/*
 * Keeps at most one platform login and passes its answer on to the caller. LogIn creates or reuses
 * the login object, and OnLogIn takes the answer and hands it to the stored callback. Initialize
 * must come first, or LogIn reports false at once.
 */
#include "client/VHPlatformManager/VHPlatformManager.h"

#include <utility>

#include "client/VHPlatformManager/VHGoogleLogin.h"
#include "engine/base/Log.h"

using VHEnum::E_LOGIN_TYPE;

namespace {

std::shared_ptr<VHPlatformLogin> MakeLogin(E_LOGIN_TYPE type) {
  if (type == E_LOGIN_TYPE::GOOGLE) return std::make_shared<VHGoogleLogin>();
  if (type == E_LOGIN_TYPE::APPLE) return std::make_shared<VHAppleLogin>();
  return nullptr;
}

}  // namespace

void VHPlatformManager::Initialize() {
  VHGoogleLogin::Initialize();
  _Initialized = true;
}

void VHPlatformManager::LogIn(E_LOGIN_TYPE loginType, VHPlatformLogin::Callback loginCallback) {
  if (!_Initialized) return loginCallback(false);
  if (PlatformLogin && PlatformLogin->LoginType() != loginType) LogOut();
  if (!PlatformLogin) PlatformLogin = MakeLogin(loginType);
  if (!PlatformLogin) return loginCallback(false);
  // Stored before the login starts, because the answer can come within the call.
  _LoginCallback = std::move(loginCallback);
  // An answer counts only while its number is current: if attempt 1 is pending and LogOut raises
  // the counter to 2, the answer to 1 is dropped.
  PlatformLogin->LogIn([attempt = ++_Attempt](bool success) {
    if (attempt == _Attempt) OnLogIn(success);
  });
}

void VHPlatformManager::OnLogIn(bool success) {
  if (!success) {
    engine::LogError("Failed to LogIn!!");
    LogOut();
  }
  // Emptied before the call, so that a callback which starts another LogIn doesn't lose the new
  // one.
  const auto callback = std::exchange(_LoginCallback, nullptr);
  if (!callback) return;
  try {
    callback(success);
  } catch (const std::exception& error) {
    engine::LogError(error.what());
  }
}

void VHPlatformManager::LogOut() {
  ++_Attempt;
  if (const auto login = std::exchange(PlatformLogin, nullptr)) login->LogOut();
}
