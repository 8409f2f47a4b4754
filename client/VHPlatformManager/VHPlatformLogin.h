#pragma once

#include <functional>
#include <memory>
#include <string>

#include "client/VHDefine/E_LOGIN_TYPE.h"

// An account of the platform, and what it gives the client to log in with. This one has none: every
// sign-in fails.
class VHPlatformLogin : public std::enable_shared_from_this<VHPlatformLogin> {
 public:
  using Callback = std::function<void(bool success)>;

  virtual ~VHPlatformLogin() = default;
  virtual VHEnum::E_LOGIN_TYPE LoginType() const { return VHEnum::E_LOGIN_TYPE::EDITOR; }
  virtual void LogIn(Callback loginCallback) { loginCallback(false); }
  virtual void LogOut() {}

  std::string UserID, UserPwd, SocialID, UserEmail;
};

// Not offered on this platform.
class VHAppleLogin : public VHPlatformLogin {
 public:
  VHEnum::E_LOGIN_TYPE LoginType() const override { return VHEnum::E_LOGIN_TYPE::APPLE; }
};
