/*
 * Brings the client from its first scene to the logo scene: country and application when the
 * component is created, then the screen, spread over several frames by a task.
 */
#include "client/VHApp/VHAppMain.h"

#include "client/VHApp/VHApp.h"
#include "client/VHApp/VHSceneLoader.h"
#include "client/VHApp/VHSceneName.h"
#include "client/VHApp/VHServiceCountry.h"
#include "client/VHUtils/VHResolutionUtil.h"
#include "engine/services/Services.h"

COMPONENT(VHAppMain);

namespace {

// The first entry with this language wins; with no match the last one serves, so the table must
// not be empty.
const VHServiceCountry& CountryOf(int systemLanguage) {
  for (const VHServiceCountry& country : kServiceCountries)
    if (country.language == systemLanguage) return country;
  return std::end(kServiceCountries)[-1];
}

// A step a frame: the new resolution is in force one frame after it was asked for.
engine::Task<> FitScreen() {
  VHResolutionUtil::GetDeviceScreenSize();
  co_await engine::NextFrame();
  VHResolutionUtil::GetDeviceSafeArea();
  co_await engine::NextFrame();
  VHResolutionUtil::SetScreenResolution(VHResolutionUtil::CalcRenderResolution());
  co_await engine::NextFrame();
  VHResolutionUtil::ResetScreenInfo();
  co_await engine::NextFrame();
  VHSceneLoader::LoadScene(VHSceneName::LOGO, engine::LoadMode::Single, VHSceneLoader::FROM_START);
}

}  // namespace

void VHAppMain::OnCreated() {
  // The country comes before the application, whose first reset already initializes the
  // localization.
  CountryOf(engine::TheServices().device->system_language).Apply();
  VHApp::ExplicitInit();
  VHResolutionUtil::FollowDevice();
}

void VHAppMain::OnFirstFrame() {
  StartTask(FitScreen());
}
