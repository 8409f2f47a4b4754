/*
 * Receives the account from a login panel, stores it for later starts and for the session, and
 * goes on to the server selection. The panels reach the scene through Instance, which is set on
 * creation and cleared on destruction. Creation also moves a password found in the preferences to
 * the secret store.
 */
#include "client/VHUI/VHUILogin/VHUILogin.h"

#include "client/VHApp/VHAppDef.h"
#include "client/VHApp/VHSceneLoader.h"
#include "client/VHApp/VHSceneName.h"
#include "client/VHDefine/VHPPK.h"
#include "client/VHFirebaseManager/VHFirebaseManager.h"
#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHUtils/VHExtentions.h"
#include "engine/services/Preferences.h"
#include "engine/services/Services.h"

COMPONENT(VHUILogin);

namespace {

// Earlier versions kept the password in the plain preferences.
void ProtectOldPassword() {
  const engine::Preferences& preferences = engine::ThePreferences();
  if (!preferences.HasKey(VHPPK::LOGIN_PWD)) return;
  // Runs once the secret store has answered. The old copy goes only after a successful write;
  // after a failed one it stays, and the next creation of the scene tries again.
  const auto forget = [](bool isSafe) {
    if (!isSafe) return;
    engine::ThePreferences().DeleteKey(VHPPK::LOGIN_PWD);
    engine::ThePreferences().Save();
  };
  const std::string password = preferences.GetString(VHPPK::LOGIN_PWD);
  // With an empty password there is nothing to move, so the key is dropped at once.
  if (password.empty()) return forget(true);
  engine::TheServices().secrets->Set(std::string(VHPPK::LOGIN_PWD), password, forget);
}

}  // namespace

void VHUILogin::Fields(engine::FieldVisitor& f) {
  f(FIELD(DevLoginPanel));
  f(FIELD(SocialLoginPanel));
  f(FIELD(_Titles), 2, engine::optional);
}

void VHUILogin::OnCreated() {
  VHUIScene::OnCreated();
  Instance = this;
  ProtectOldPassword();
  VHRegionUtil::SetCountryConditionImage(_Titles);
  // The two conditions are opposites, so one panel shows and the other is hidden.
  SetActiveEx(DevLoginPanel, !VHAppDef::USE_SOCIAL_LOGIN);
  SetActiveEx(SocialLoginPanel, VHAppDef::USE_SOCIAL_LOGIN);
}

void VHUILogin::OnDestroyed() {
  // A newer login scene may have put itself into Instance already, and must stay there.
  if (Instance == this) Instance = nullptr;
  VHUIScene::OnDestroyed();
}

void VHUILogin::OnLogin(VHEnum::E_LOGIN_TYPE loginType, const std::string& userID,
                        const std::string& userPwd, const std::string& socialID,
                        const std::string& userEmail) {
  engine::ThePreferences().SetString(VHPPK::LOGIN_ID, userID);
  engine::TheServices().secrets->Set(std::string(VHPPK::LOGIN_PWD), userPwd);
  VH_GLOBAL_DATA::SetLoginInfo(loginType, userID, userPwd, socialID, userEmail);
  VHFirebaseManager::LogEvent_Login(loginType);
  GotoServerSelectScene();
}

void VHUILogin::GotoServerSelectScene() {
  VHSceneLoader::LoadScene(VHSceneName::SERVER_SELECT);
}
