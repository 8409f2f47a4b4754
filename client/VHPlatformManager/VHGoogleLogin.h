#pragma once

#include "client/VHPlatformManager/VHPlatformLogin.h"

// The player picks an account, whose token then signs its user in.
class VHGoogleLogin : public VHPlatformLogin {
 public:
  static void Initialize();
  VHEnum::E_LOGIN_TYPE LoginType() const override { return VHEnum::E_LOGIN_TYPE::GOOGLE; }
  void LogIn(Callback loginCallback) override;
  void LogOut() override;
};
