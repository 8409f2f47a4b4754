#pragma once

#include "client/VHDefine/E_LOGIN_TYPE.h"
#include "client/VHUI/VHUICommon/VHUIButton.h"

// Signs in with an account of the platform. A failure leads back to the start.
class VHUIPlatformLoginPanel : public engine::Component {
 public:
  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;

  engine::Ref<VHUIButton> GoogleLoginBtn, AppleLoginBtn;

 private:
  void LogIn(VHEnum::E_LOGIN_TYPE type);
  void OnLogIn(bool success);

  VHEnum::E_LOGIN_TYPE _LoginType{};
};
