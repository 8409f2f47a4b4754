/*
 * Switches automatic hunting at a click, while the glow follows the message about the mode and not
 * the click itself.
 */
#include "client/VHUI/VHUIGame/VHUIGameHUD/VHUIHotKeyPanel/VHUIAutoHuntButton.h"

#include "client/VHGame/VHGame.h"
#include "client/VHUI/VHUICommon/VHUIButton.h"

COMPONENT(VHUIAutoHuntButton);

void VHUIAutoHuntButton::Fields(engine::FieldVisitor& f) {
  f(FIELD(AutoBtnFx));
}

void VHUIAutoHuntButton::OnCreated() {
  if (auto* button = Owner().GetComponent<VHUIButton>())
    button->onClick = [] { VHGame::Instance->AutoHunt.ToggleAutoHuntMode(); };
}

void VHUIAutoHuntButton::OnEnabled() {
  VHUIPanel::OnEnabled();
  // The message tells only of changes, so the present mode is shown here; without a game it counts
  // as off.
  AUTO_HUNT_MODE_CHANGED(VHGame::Instance && VHGame::Instance->AutoHunt.IsAutoHuntMode);
}

void VHUIAutoHuntButton::RegisterMsgListeners(VHMsnLRT val) {
  VHMessenger<bool>::RegisterListener(val, VHMsgID::AUTO_HUNT_MODE_CHANGED,
                                      {this, &VHUIAutoHuntButton::AUTO_HUNT_MODE_CHANGED});
}
