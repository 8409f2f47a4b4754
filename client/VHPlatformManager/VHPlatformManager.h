#pragma once

#include "client/VHPlatformManager/VHPlatformLogin.h"

// The one login of the process through a platform account. It outlives scenes and resets.
class VHPlatformManager {
 public:
  static void Initialize();  // nobody signs in before
  // Reports once, possibly at once. A failure leaves no login.
  static void LogIn(VHEnum::E_LOGIN_TYPE loginType, VHPlatformLogin::Callback loginCallback);
  static void LogOut();

  static inline std::shared_ptr<VHPlatformLogin> PlatformLogin;  // or none

 private:
  static void OnLogIn(bool success);

  static inline bool _Initialized = false;
  static inline int _Attempt = 0;  // the answers to earlier ones come too late
  static inline VHPlatformLogin::Callback _LoginCallback;
};
