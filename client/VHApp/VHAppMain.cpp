#include "client/VHApp/VHAppMain.h"

#include "client/VHApp/VHApp.h"
#include "client/VHApp/VHAppOption.h"
#include "client/VHApp/VHSceneLoader.h"
#include "client/VHApp/VHSceneName.h"
#include "client/VHDefine/E_COUNTRY_CODE.h"
#include "client/VHGame/VHGameDef/VHGameDef.h"
#include "client/VHLocalization/VHLocalization.h"
#include "client/VHUtils/VHResolutionUtil.h"
#include "engine/services/Services.h"

COMPONENT(VHAppMain);

namespace {

struct ServiceCountry {
  int language;
  E_COUNTRY_CODE code;
  int maxNicknameLength;
};
constexpr ServiceCountry kCountries[] = {
    {VHLocalization::KOREAN, E_COUNTRY_CODE::KR, 12},
    {VHLocalization::THAI, E_COUNTRY_CODE::THAI, 20},
    {VHLocalization::ENGLISH, E_COUNTRY_CODE::PH, 12},  // and all other languages
};

const ServiceCountry& CountryOf(int systemLanguage) {
  for (const ServiceCountry& country : kCountries)
    if (country.language == systemLanguage) return country;
  return std::end(kCountries)[-1];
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
  const ServiceCountry& country = CountryOf(engine::TheServices().device->system_language);
  VHCountry::COUNTRY_CODE = country.code;
  VHAppOption::Language = country.language;
  VHGameDef::MAX_NICKNAME_LENGTH = country.maxNicknameLength;
  VHApp::ExplicitInit();
}

void VHAppMain::OnFirstFrame() {
  StartTask(FitScreen());
}
