/*
 * Wraps a button so that one call bars or frees it, drawing the bar and stopping clicks together,
 * where the bar and the label may be absent.
 */
#include "client/VHUI/VHUIGame/VHUIRank/VHUIBlockerButton.h"

COMPONENT(VHUIBlockerButton);

void VHUIBlockerButton::Fields(engine::FieldVisitor& f) {
  f(FIELD(_ThisButton));
  f(FIELD(_BlockerImage), engine::optional);
  f(FIELD(_ButtonLabel), engine::optional);
}

void VHUIBlockerButton::RegisterButtonEvent(std::function<void()> clickaction) {
  _ThisButton->onClick = std::move(clickaction);
}

void VHUIBlockerButton::SetActivaeBlocker(bool isBlock) {
  if (_BlockerImage) _BlockerImage->SetEnabled(isBlock);
  _ThisButton->SetInteractable(!isBlock);
  // Barred or free, the button becomes visible here.
  ActiveButton(true);
}

void VHUIBlockerButton::SetButtonLabel(std::string_view text) {
  if (_ButtonLabel) _ButtonLabel->Set(text);
}
