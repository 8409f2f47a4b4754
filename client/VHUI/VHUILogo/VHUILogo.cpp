/*
 * Stops the music, resets or initializes the app unless the client has just started, and runs
 * ShowLogos from the first frame. IPARAM is read once, into _FromStartScene, which decides both on
 * the reset and on the logos. Either way the patch scene comes next.
 */
#include "client/VHUI/VHUILogo/VHUILogo.h"

#include "client/VHApp/VHApp.h"
#include "client/VHApp/VHSceneLoader.h"
#include "client/VHApp/VHSceneName.h"
#include "client/VHDefine/E_COUNTRY_CODE.h"
#include "client/VHSoundManager/VHSoundManager.h"
#include "engine/base/Random.h"

COMPONENT(VHUILogo);

void VHUILogo::Fields(engine::FieldVisitor& f) {
  f(FIELD(LogoSprite));
  f(FIELD(BgImage));
  f(FIELD(LogoImage));
  f(FIELD(MakerLogo));
}

void VHUILogo::OnCreated() {
  VHSoundManager::STOP_BGM();
  _FromStartScene = VHSceneLoader::IPARAM == VHSceneLoader::FROM_START;
  if (!_FromStartScene) {
    if (VHApp::IsValid())
      VHApp::Instance().ResetApp();
    else
      VHApp::ExplicitInit();
  }
  LogoImage->Owner().SetActive(false);
}

void VHUILogo::OnFirstFrame() {
  StartTask(ShowLogos());
}

engine::Task<> VHUILogo::ShowLogos() {
  if (_FromStartScene) {
    if (VHCountry::COUNTRY_CODE == E_COUNTRY_CODE::KR) {
      LogoImage->Owner().SetActive(true);
      co_await engine::Seconds(3);
      LogoImage->Owner().SetActive(false);
    }
    const int count = static_cast<int>(LogoSprite.size());
    // With an empty list no random number is drawn, and BgImage keeps the texture it has.
    if (const auto picture = count ? LogoSprite[engine::RandomInt(0, count)].Get() : nullptr)
      BgImage->texture = picture->texture;
    BgImage->Owner().SetActive(true);
    MakerLogo->Owner().SetActive(true);
    co_await engine::Seconds(4);
    co_await Fade();
  }
  VHSceneLoader::LoadScene(VHSceneName::PATCH);
}

engine::Task<> VHUILogo::Fade() {
  const double start = engine::TheClock().Time();
  for (float alpha = 1; alpha > 0; co_await engine::NextFrame()) {
    alpha -= engine::TheClock().DeltaTime();
    // Alpha ends at exactly 0, when it falls below or when a second has passed, so both pictures
    // finish fully transparent. Frames of 0.25 seconds give 0.75, 0.5, 0.25 and 0.
    if (alpha < 0 || engine::TheClock().Time() - start >= 1) alpha = 0;
    BgImage->color = MakerLogo->color = {1, 1, 1, alpha};
  }
}
