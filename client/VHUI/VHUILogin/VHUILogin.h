#pragma once

#include "client/VHUI/VHUICommon/VHUIScene.h"
#include "client/VHUI/VHUILogin/VHUIDevLoginPanel.h"
#include "client/VHUI/VHUILogin/VHUISocialLoginPanel.h"

// Where the player signs in, with an account of the platform or, in a build without them, with an
// id and a password.
class VHUILogin : public VHUIScene {
 public:
  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;
  void OnDestroyed() override;

  // The account with which the client will log in to a world; goes on to their list.
  void OnLogin(VHEnum::E_LOGIN_TYPE loginType, const std::string& userID,
               const std::string& userPwd, const std::string& socialID,
               const std::string& userEmail);
  void GotoServerSelectScene();

  static inline engine::Ref<VHUILogin> Instance;

  engine::Ref<VHUIDevLoginPanel> DevLoginPanel;
  engine::Ref<VHUISocialLoginPanel> SocialLoginPanel;
  std::vector<engine::Ref<engine::GameObject>> _Titles;  // by country
};
