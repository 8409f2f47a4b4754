/*
 * Starts the client, resets it and ends it. OnCreated hooks up the device and the options, creates
 * what lasts for the whole process, and finishes with the first ResetApp; later resets reuse those
 * objects.
 */
#include "client/VHApp/VHApp.h"

#include <charconv>

#include "client/VHApp/VHAppCfg.h"
#include "client/VHApp/VHAppOption.h"
#include "client/VHApp/VHSceneLoader.h"
#include "client/VHApp/VHSceneName.h"
#include "client/VHCommon/VHObjectPool/VHGlobalObjPool.h"
#include "client/VHCommon/VHUpperRooms.h"
#include "client/VHFirebaseManager/VHFirebaseManager.h"
#include "client/VHLocalization/VHLocalization.h"
#include "engine/services/Services.h"

using engine::TheServices;

namespace {

// The whole text must be a number: "105" gives 105, while "1.2", an empty text or one too large
// for an int gives 0.
int WholeNumber(const std::string& text) {
  int number = 0;
  const char* end = text.data() + text.size();
  const auto result = std::from_chars(text.data(), end, number);
  return result.ec == std::errc() && result.ptr == end ? number : 0;
}

}  // namespace

void VHApp::OnCreated() {
  TheServices().device->OnQuitting(OnAppQuitting);
  VHAppCfg::APP_VERSION = WholeNumber(TheServices().device->application_version);
  VHAppOption::Load();
  // Loading an option doesn't call OnChanged, so these handlers hear only of later changes.
  VHAppOption::FrameRateIndex.OnChanged = [](int) { ResetTargetFrameRate(); };
  VHAppOption::EnablePush.OnChanged = [](bool on) {
    VHFirebaseManager::StartCheckPushEnableAsync(true, on);
  };
  VHAppOption::EnableNightPush.OnChanged = [](bool on) {
    VHFirebaseManager::StartCheckPushEnableAsync(false, on);
  };

  VHUpperRooms::CreateNetwork();
  VHGlobalObjPool::ExplicitInit();
  VHUpperRooms::CreateSounds();
  // Comes last, since it closes the network and initializes the pool that the lines above create.
  ResetApp();
}

void VHApp::ResetApp() {
  ResetTargetFrameRate();
  TheServices().background.StopAll();
  VHUpperRooms::CloseNetwork();
  VHUpperRooms::ClearAssets();
  VHLocalization::Initialize();
  VHGlobalObjPool::Instance().Initialize();
  VHUpperRooms::InitGlobalData();
}

void VHApp::GotoStartScene() {
  VHSceneLoader::LoadScene(VHSceneName::LOGO);
}

void VHApp::GotoStorePage() {
  TheServices().device->OpenUrl(VHAppDef::MARKET_GOOGLE);
  QuitApp();
}

void VHApp::QuitApp() {
  IsQuitting = true;
  TheServices().device->Quit();
}

void VHApp::ResetTargetFrameRate() {
  SetTargetFrameRateByIndex(VHAppOption::FrameRateIndex);
}

// Index 1 gives 60, POWER_SAVE 15, and any other number 30.
void VHApp::SetTargetFrameRateByIndex(int index) {
  TheServices().device->target_frame_rate = index == 1 ? 60 : index == POWER_SAVE ? 15 : 30;
}

// Also covers a quit that didn't begin in QuitApp. The flag is set before the network closes, so
// that the closing already counts as part of quitting.
void VHApp::OnAppQuitting() {
  IsQuitting = true;
  VHUpperRooms::CloseNetwork();
}
