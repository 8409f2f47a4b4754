/*
 * Counts the time since it was enabled and shows the indicator once that passes SHOW_DELAY; from
 * then on it turns it, keeping the angle between 0 and 360.
 */
#include "client/VHUI/VHUICommon/VHUINetProcessPanel.h"

COMPONENT(VHUINetProcessPanel);

void VHUINetProcessPanel::OnEnabled() {
  _ElapTime = 0;
  IndicatorObj->SetActive(false);
}

void VHUINetProcessPanel::OnUpdate() {
  const float delta = engine::TheClock().DeltaTime();
  if (!IndicatorObj->IsActiveSelf()) {
    _ElapTime += delta;
    if (_ElapTime > SHOW_DELAY) IndicatorObj->SetActive(true);
    return;
  }
  _RotZ -= ROT_SPEED * delta;
  while (_RotZ < 0) _RotZ += 360;
  IndicatorObj->SetLocalRotation(engine::Quat::AngleAxis(_RotZ, {0, 0, 1}));
}
