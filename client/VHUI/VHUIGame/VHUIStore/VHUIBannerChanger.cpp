/*
 * Cycles the pictures of a banner, fading out and in between them. Being enabled shows the first
 * picture and starts the routine. The fades act on the AlphaGroup that OnCreated finds or adds, so
 * that must have run before.
 */
#include "client/VHUI/VHUIGame/VHUIStore/VHUIBannerChanger.h"

#include <algorithm>
#include <cmath>

COMPONENT(VHUIBannerChanger);

void VHUIBannerChanger::Fields(engine::FieldVisitor& f) {
  f(FIELD(BannerImage));
  f(FIELD(bannerSprites), engine::optional);
  f(FIELD(m_ChangeInterval));
  f(FIELD(m_FadeDuration));
}

void VHUIBannerChanger::OnCreated() {
  engine::GameObject& banner = BannerImage->Owner();
  _Group = banner.GetComponent<engine::AlphaGroup>();
  if (!_Group) _Group = &banner.AddComponent<engine::AlphaGroup>();
}

void VHUIBannerChanger::OnEnabled() {
  // With no pictures the routine would take a remainder by zero.
  if (bannerSprites.empty()) return;
  BannerImage->sprite = bannerSprites[0];
  StartTask(BannerChangeRoutine());  // ends when it is hidden
}

engine::Task<> VHUIBannerChanger::BannerChangeRoutine() {
  for (std::size_t current = 0;;) {
    co_await engine::Seconds(m_ChangeInterval);
    // Wraps around: three pictures go 0, 1, 2, 0. The swap waits for the fade-out, so it isn't
    // seen.
    current = (current + 1) % bannerSprites.size();
    co_await Fade(1, 0);
    BannerImage->sprite = bannerSprites[current];
    co_await Fade(0, 1);
  }
}

engine::Task<> VHUIBannerChanger::Fade(float from, float to) {
  for (float elapsed = 0; elapsed < m_FadeDuration; co_await engine::NextFrame()) {
    elapsed += engine::TheClock().DeltaTime();
    // Capped at 1, so a long frame can't overshoot the target. At 0.25 of 0.5 seconds the fade is
    // halfway.
    _Group->alpha = std::lerp(from, to, std::min(1.f, elapsed / m_FadeDuration));
  }
  // With a duration of 0 the loop is skipped, and this line alone sets the result.
  _Group->alpha = to;
}
