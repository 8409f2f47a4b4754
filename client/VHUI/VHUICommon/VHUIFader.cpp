/*
 * Fades an image in unscaled time: fading in takes its alpha from 1 to 0 and then deactivates it,
 * fading out goes from 0 to 1 and leaves it covering.
 */
#include "client/VHUI/VHUICommon/VHUIFader.h"

COMPONENT(VHUIFader);

engine::Task<> VHUIFader::StartFade(engine::Color color, bool isFadeIn, float fadeDuration) {
  const float start = isFadeIn ? 1 : 0, target = 1 - start;
  FadeImage->Owner().SetActive(true);
  FadeImage->color = {color.r, color.g, color.b, start};
  FadeImage->hit_target = !isFadeIn;  // what can be seen can be tapped
  for (float elapsed = 0; elapsed < fadeDuration;) {
    co_await engine::NextFrame();
    elapsed += engine::TheClock().UnscaledDeltaTime();
    FadeImage->color.a = start + (target - start) * std::min(elapsed / fadeDuration, 1.f);
  }
  // Sets the end value even when a duration of 0 skips the loop.
  FadeImage->color.a = target;
  if (isFadeIn) FadeImage->Owner().SetActive(false);
}
