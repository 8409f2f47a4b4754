/*
 * Covers the way into the game: the mark for how full a world is, the single platform login, and
 * the developer's panel with its account and country. The first is a plain calculation; the other
 * two run against recorded services, with updates or frames driven by hand. Both change static
 * settings, which they put back at the end for the cases that follow.
 */
#include <doctest/doctest.h>

#include "client/VHApp/VHAppDef.h"
#include "client/VHApp/VHAppOption.h"
#include "client/VHAsset/VHAssetServer.h"
#include "client/VHDefine/VHPPK.h"
#include "client/VHGame/VHGameDef/VHGameDef.h"
#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHLocalization/VHStringTable.h"
#include "client/VHPlatformManager/VHPlatformManager.h"
#include "client/VHUI/VHUILogin/VHUILogin.h"
#include "client/VHUI/VHUIServerSelect/VHUIServerSelect.h"
#include "engine/assets/Resources.h"
#include "engine/base/Log.h"
#include "engine/services/Preferences.h"
#include "engine/services/RecordedServices.h"

using VHEnum::E_LOGIN_TYPE;

TEST_CASE("how full a world is") {
  const auto state = [](int active, int present, int limit) {
    return VHUIServerSelect::GetServerState(
        {.mActiveState = active, .mPlayerLimitNum = limit, .mPlayerPresentNum = present});
  };
  CHECK(state(0, 5, 10) == 0);
  CHECK(state(1, 5, 10) == 1);
  CHECK(state(4, 5, 10) == 0);
  // The mark rises exactly at three tenths and at seven tenths of the limit: 3 of 10 is already 3,
  // and 7 of 10 is 4.
  CHECK(state(2, 2, 10) == 2);
  CHECK(state(2, 3, 10) == 3);
  CHECK(state(2, 7, 10) == 4);
  // Active state 3 uses the same steps with marks three higher: 699 of 1000 gives 3 + 3 = 6, and
  // 700 gives 4 + 3 = 7.
  CHECK(state(3, 699, 1000) == 6);
  CHECK(state(3, 700, 1000) == 7);
  // A limit of 0 still has to give a mark: the lowest with nobody present, the fullest with one
  // player.
  CHECK(state(2, 0, 0) == 2);
  CHECK(state(3, 1, 0) == 7);
}

TEST_CASE("the platform has one login at a time") {
  engine::RecordedServices services;
  engine::LogCapture log;
  VHAppDef::PLATFORM_LOGIN_PWD = "secret";
  VHPlatformManager::Initialize();
  // One digit per answer in the order they come, so a missing or doubled answer shows too.
  std::string answers;
  const auto sign_in = [&](E_LOGIN_TYPE type) {
    VHPlatformManager::LogIn(type, [&](bool success) { answers += success ? '1' : '0'; });
  };
  // The provider's answer arrives during updates, not within the call to LogIn.
  const auto frames = [&] {
    for (int i = 0; i < 3; ++i) services.Update();
  };
  sign_in(E_LOGIN_TYPE::GOOGLE);
  frames();
  const auto login = VHPlatformManager::PlatformLogin;
  REQUIRE(login);
  CHECK(login->UserID == "player@example.com");
  CHECK(login->SocialID == "provider");
  // The login at hand is used again: the same object, an answer of 1, and no call to the services.
  sign_in(E_LOGIN_TYPE::GOOGLE);
  frames();
  CHECK(VHPlatformManager::PlatformLogin == login);
  CHECK(services.calls.empty());

  // Both are answered with 0 at once, before any update. The earlier login is signed out a single
  // time and is gone afterwards.
  sign_in(E_LOGIN_TYPE::APPLE);
  sign_in(E_LOGIN_TYPE::GUEST);
  CHECK(answers == "1100");
  CHECK(services.calls == std::vector<std::string>{"sign out"});
  CHECK(!VHPlatformManager::PlatformLogin);

  // Signing out while the sign-in is still under way: its callback must not run during the later
  // updates.
  sign_in(E_LOGIN_TYPE::GOOGLE);
  VHPlatformManager::LogOut();
  frames();
  CHECK(answers == "1100");  // whoever signed out stays out
  VHAppDef::PLATFORM_LOGIN_PWD.clear();
}

TEST_CASE("the developer's panel remembers the account and chooses the country") {
  engine::MemoryPreferences preferences;
  engine::UsePreferences(&preferences);
  engine::RecordedServices services;
  engine::Engine engine;
  engine::UseResources("content/builtin");
  VHAssetServer::Initialize(engine);
  // Shown in the panel because the preferences hold no account name yet.
  VHAppDef::DEV_LOGIN_ID = "preset";
  preferences.SetString(VHPPK::LOGIN_PWD, "old");  // as earlier versions kept it
  engine.LoadScene("04_Login", engine::LoadMode::Single);
  // The scene needs this frame to come up before its Instance is used.
  engine.Frame();
  VHUILogin& scene = *VHUILogin::Instance;
  VHUIDevLoginPanel& panel = *scene.DevLoginPanel;
  panel.Owner().SetActive(true);
  CHECK(panel.IdInput->Get() == "preset");
  CHECK(panel.PwdInput->Get() == "old");
  // The stored password is moved into the input and then deleted from the preferences.
  CHECK(!preferences.HasKey(VHPPK::LOGIN_PWD));

  // This name is refused: a message window opens and no user is set.
  panel.IdInput->Set("한");
  panel._Country[1]->Set(true);
  panel.LoginBtn->OnPointerClick({});
  CHECK(scene.NotiWndParent->GetComponentInChildren<VHUICommonMsg>()->Owner().IsActive());
  CHECK(VH_GLOBAL_DATA::USER_ID.empty());

  panel.IdInput->Set("me");
  panel.LoginBtn->OnPointerClick({});
  // One accepted name fills both the id and the email, and is saved for the next start.
  CHECK(VH_GLOBAL_DATA::USER_ID == "me");
  CHECK(VH_GLOBAL_DATA::USER_EMAIL == "me");
  // The second country button stands for Thailand, which also brings a nickname limit of 20 and
  // the Thai texts.
  CHECK(VHCountry::COUNTRY_CODE == E_COUNTRY_CODE::THAI);
  CHECK(VHGameDef::MAX_NICKNAME_LENGTH == 20);
  CHECK(VHStringTable::Get(1) == "ใช่");
  CHECK(preferences.GetString(VHPPK::LOGIN_ID) == "me");

  VHCountry::COUNTRY_CODE = E_COUNTRY_CODE::NONE;
  VHAppOption::Language = 0;
  VHAppDef::DEV_LOGIN_ID.clear();
  VH_GLOBAL_DATA::Initialize();
  // The preferences are a local object, so the engine must let go of them before the case ends.
  engine::UsePreferences(nullptr);
}
