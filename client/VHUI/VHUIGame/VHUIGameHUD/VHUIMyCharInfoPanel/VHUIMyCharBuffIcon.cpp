/*
 * Shows one buff as an icon that blinks when its end is near. UpdateBuffInfo picks the state from
 * the seconds reported, and UpdateEx moves the alpha up and down in each frame until a longer time
 * or the end is reported.
 */
#include "client/VHUI/VHUIGame/VHUIGameHUD/VHUIMyCharInfoPanel/VHUIMyCharBuffIcon.h"

#include <algorithm>

#include "client/VHUtils/VHContentUtils/VHUIUtil.h"
#include "engine/base/Clock.h"

COMPONENT(VHUIMyCharBuffIcon);

static constexpr int kLastSeconds = 10;
// A fade from full to nothing takes about 0.67 seconds.
static constexpr float kBlinkSpeed = 1.5f;  // of its alpha, a second

void VHUIMyCharBuffIcon::Init() {
  IsValid = false;
  _State = STEADY;
  Owner().SetActive(false);
}

void VHUIMyCharBuffIcon::SetIcon(int iconID) {
  VHUIUtil::SetImageSprite(Owner().GetComponent<engine::Image>(), iconID);
}

// The first report only shows the buff, however short it is.
void VHUIMyCharBuffIcon::UpdateBuffInfo(int seconds) {
  // Has to be read before IsValid is set. After Init the next report counts as the first again.
  const bool isNew = !IsValid;
  if (seconds <= 0) return Init();
  IsValid = true;
  if (isNew || seconds > kLastSeconds) {
    _State = STEADY;
    SetAlpha(1);
  } else if (_State == STEADY) {
    // Only a steady icon starts to fade, so reports during the blinking don't break its rhythm.
    _State = FADING_OUT;
  }
  Owner().SetActive(true);
}

void VHUIMyCharBuffIcon::UpdateEx() {
  if (!IsValid || _State == STEADY) return;
  const float step = kBlinkSpeed * engine::TheClock().DeltaTime();
  SetAlpha(std::clamp(_Alpha + (_State == FADING_IN ? step : -step), 0.f, 1.f));
  // Exact comparisons work because the clamp ends on just 0 or 1.
  if (_Alpha == 0) _State = FADING_IN;
  if (_Alpha == 1) _State = FADING_OUT;
}

void VHUIMyCharBuffIcon::SetAlpha(float alpha) {
  _Alpha = alpha;
  if (auto* image = Owner().GetComponent<engine::Image>()) image->color = {1, 1, 1, alpha};
}
