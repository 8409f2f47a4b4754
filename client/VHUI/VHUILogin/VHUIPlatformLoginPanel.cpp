/*
 * Runs a login at the platform: a button blocks touches, notes the login type and calls
 * VHPlatformManager, whose answer comes back to OnLogIn and lifts the block. On success the
 * account is read from PlatformLogin and handed to VHUILogin. On failure a message box leads to
 * the start scene.
 */
#include "client/VHUI/VHUILogin/VHUIPlatformLoginPanel.h"

#include "client/VHApp/VHApp.h"
#include "client/VHDefine/VHStrID.h"
#include "client/VHLocalization/VHStringTable.h"
#include "client/VHPlatformManager/VHPlatformManager.h"
#include "client/VHUI/VHUILogin/VHUILogin.h"

COMPONENT(VHUIPlatformLoginPanel);

using VHEnum::E_LOGIN_TYPE;

void VHUIPlatformLoginPanel::Fields(engine::FieldVisitor& f) {
  // A layout may lack either button, which is why OnCreated tests each before it sets a handler.
  f(FIELD(GoogleLoginBtn), engine::optional);
  f(FIELD(AppleLoginBtn), engine::optional);
}

void VHUIPlatformLoginPanel::OnCreated() {
  if (GoogleLoginBtn) GoogleLoginBtn->onClick = [this] { LogIn(E_LOGIN_TYPE::GOOGLE); };
  if (AppleLoginBtn) AppleLoginBtn->onClick = [this] { LogIn(E_LOGIN_TYPE::APPLE); };
}

void VHUIPlatformLoginPanel::LogIn(E_LOGIN_TYPE type) {
  VHUILogin::Instance->ActivateTouchBlockObj(true);
  // The answer carries a success flag only, so the type is kept here for OnLogIn.
  _LoginType = type;
  // The player may have left the scene by the time the platform answers.
  VHPlatformManager::LogIn(type, [self = engine::Ref(this)](bool success) {
    if (self && VHUILogin::Instance) self->OnLogIn(success);
  });
}

void VHUIPlatformLoginPanel::OnLogIn(bool success) {
  VHUILogin& scene = *VHUILogin::Instance;
  scene.ActivateTouchBlockObj(false);
  if (success) {
    const VHPlatformLogin& login = *VHPlatformManager::PlatformLogin;
    scene.OnLogin(_LoginType, login.UserID, login.UserPwd, login.SocialID, login.UserEmail);
  } else {
    scene.OpenOKMsgBox(VHStringTable::Get(VHStrID::NET_ERR_LOGIN_FAIL), 0,
                       [](VHUIMsgBox&, int) { VHApp::GotoStartScene(); });
  }
}
