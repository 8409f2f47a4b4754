/*
 * Checks the client's options and its deployment settings. The options are static and outlive a
 * test, so the option tests run on a FreshDevice, which puts an empty store in memory behind them
 * and loads them again. One test follows values between options and store, the next lays an
 * avatar's values over them, and the last reads settings from a text and then puts back what it
 * changed.
 */
#include <doctest/doctest.h>

#include <utility>

#include "client/VHApp/VHAppDef.h"
#include "client/VHApp/VHAppOption.h"
#include "engine/base/Log.h"
#include "engine/services/Services.h"

namespace {

struct FreshDevice {
  FreshDevice() {
    engine::UsePreferences(&preferences);
    VHAppOption::Load();
  }
  ~FreshDevice() {
    // A test's handler refers to locals of that test, which are gone by now, while the option
    // lives on.
    VHAppOption::EnablePush.OnChanged = nullptr;
    engine::UsePreferences(nullptr);
  }
  engine::MemoryPreferences preferences;
};

struct Avatar {
  int mCommunityOptionInfo[4] = {2, 1, 0, 1};
  int mGuildFlagState = 0, mCostumeViewState = 1, mWeapon = 2;
  int mAutoHuntInfo[12] = {10, 11, 12, 13, 14, 15, 1, 60};
};

}  // namespace

TEST_CASE_FIXTURE(FreshDevice, "options are stored when they change, as integers") {
  CHECK_FALSE(VHAppOption::EnablePush);
  CHECK(VHAppOption::EnableShadow);
  CHECK(VHAppOption::FrameRateIndex == 1);
  CHECK(VHAppOption::ReceiveWisperRequest == 1);
  CHECK(VHAppOption::AutoHuntType == 0);

  // The option is already true, so this is no change and nothing is stored.
  VHAppOption::EnableShadow = true;
  CHECK_FALSE(preferences.HasKey("OPT_ENABLE_SHADOW"));
  int told = -1;
  VHAppOption::EnablePush.OnChanged = [&](bool on) { told = on; };
  VHAppOption::EnablePush = true;
  CHECK(told == 1);
  CHECK(preferences.GetInt("OPT_ENABLE_PUSH") == 1);

  // A stored 2 reads as false although it isn't zero. The push option is still stored as 1, so
  // loading leaves it as it is and its handler isn't told.
  preferences.SetInt("OPT_ENABLE_SHADOW", 2);
  told = -1;
  VHAppOption::Load();
  CHECK_FALSE(VHAppOption::EnableShadow);
  CHECK(VHAppOption::EnablePush);
  CHECK(told == -1);

  int& system_language = engine::TheServices().device->system_language;
  const int before = std::exchange(system_language, 22);
  VHAppOption::LoadLanguageOptions();
  CHECK(VHAppOption::Language == 23);
  system_language = 36;
  VHAppOption::LoadLanguageOptions();
  CHECK(VHAppOption::Language == 36);
  system_language = before;
}

TEST_CASE_FIXTURE(FreshDevice, "the avatar's options count in the game, and are not stored") {
  VHAppOption::ResetFromCurAvatarInfo(Avatar());
  CHECK(VHAppOption::ReceiveWisperRequest == 2);
  CHECK(VHAppOption::ReceiveBimuRequest);
  CHECK_FALSE(VHAppOption::ReceiveTradeRequest);
  CHECK_FALSE(VHAppOption::ShowGuildFlag);
  // The numbers differ so that a mixed-up index would show: 12 is element 2 of mAutoHuntInfo, 13
  // is element 3 and 60 the last.
  CHECK(VHAppOption::SingleTargetAttackSkillIndex == 12);
  CHECK(VHAppOption::MultiTargetAttackSkillIndex == 13);
  CHECK(VHAppOption::MultiTargetSkillActiveCondition == 60);
  CHECK(VHAppOption::IsHuntInPlaceMode());
  CHECK_FALSE(preferences.HasKey("OPT_AUTO_HUNT_TYPE"));
}

TEST_CASE("deployment settings") {
  const std::string address = VHAppDef::IP_ADDRESS;
  engine::LogCapture log;
  VHAppDef::LoadSettings(
      "# where the servers are\n  IP_ADDRESS =  10.0.0.7 \r\n\nHOME_URL=page#part=1\n"
      "PLATFORM_LOGIN_PW = secret\nsecret\n");
  CHECK(VHAppDef::IP_ADDRESS == "10.0.0.7");
  // Only the first = divides a line, and a # within a value starts no comment.
  CHECK(VHAppDef::HOME_URL == "page#part=1");
  CHECK(log.Lines().size() == 2);
  CHECK(log.Contains("PLATFORM_LOGIN_PW"));
  // Neither a refused value nor a line without a name may be repeated in the log.
  CHECK_FALSE(log.Contains("secret"));
  VHAppDef::IP_ADDRESS = address;
  VHAppDef::HOME_URL.clear();
}
